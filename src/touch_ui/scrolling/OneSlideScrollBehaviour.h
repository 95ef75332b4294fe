#pragma once

#include "touch_ui/scrolling/ScrollBehaviour.h"

namespace Vexly::UI::Scrollers::Behaviours {

/// Turns page by page: a drag leads to the next item at most.
class OneSlideScrollBehaviour : public ScrollBehaviour {
public:
    static constexpr float MinScrollThreshold = 0.01f;
    static constexpr float MaxScrollThreshold = 0.5f;

    /// The first and the last item stop on the centre point.
    bool AreLimitItemsCentered;
    /// From this speed on a drag is a flick, in units per second.
    float VelocityThreshold;

    explicit OneSlideScrollBehaviour(ScrollItemController& scroller);

    /// How much of an item a slower drag has to pass to turn the page.
    float GetScrollThreshold() const { return _scrollThreshold; }
    void SetScrollThreshold(float share);

    void StopScroll() override { Settle(true); }
    bool OnScrollTouchStart(ScrollTouchController& touch) override;
    void OnScrollTouchEnd(ScrollTouchController& touch) override;

protected:
    std::optional<float> GetWayToLimit(bool upwards) const override;

private:
    /// How many pages the drag turns: one back, none or one on. None at all for a flick beyond the list's
    /// ends.
    std::optional<int> GetTurn(const ScrollTouchController& touch) const;
    int GetSlowTurn(const ScrollTouchController& touch) const;
    bool CanTurn(int pages) const;

    int _startContainerIndex = 0;
    int _startItemIndex = 0;
    float _scrollThreshold = 0;
};

}  // namespace Vexly::UI::Scrollers::Behaviours
