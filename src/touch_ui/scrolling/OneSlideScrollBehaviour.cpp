/*
 * Moves a list by one item at most for each drag. OnScrollTouchStart remembers the selected item
 * and OnScrollTouchEnd compares it with the present one. If the drag itself has changed the
 * selection, no page is added; otherwise its speed, or for a slow drag its distance, decides the
 * turn, which ScrollTo then runs.
 */
#include "touch_ui/scrolling/OneSlideScrollBehaviour.h"

#include <cmath>

#include "touch_ui/scrolling/ScrollItemController.h"
#include "touch_ui/scrolling/ScrollTouchController.h"

namespace Vexly::UI::Scrollers::Behaviours {

OneSlideScrollBehaviour::OneSlideScrollBehaviour(ScrollItemController& scroller)
    : ScrollBehaviour(scroller),
      AreLimitItemsCentered(scroller.AreLimitItemsCentered),
      VelocityThreshold(scroller.GetVelocityThreshold()) {
    SetScrollThreshold(scroller.GetScrollThreshold());
}

void OneSlideScrollBehaviour::SetScrollThreshold(float share) {
    // Zero or less becomes 0.01, and 0.8 is cut to 0.5.
    _scrollThreshold = share <= 0 ? MinScrollThreshold : std::min(share, MaxScrollThreshold);
}

bool OneSlideScrollBehaviour::OnScrollTouchStart(ScrollTouchController& touch) {
    _scroller.FindSelectedComponent();
    _startContainerIndex = _scroller.SelectedIndex;
    _startItemIndex = GetCurrentItem();
    return ScrollBehaviour::OnScrollTouchStart(touch);
}

void OneSlideScrollBehaviour::OnScrollTouchEnd(ScrollTouchController& touch) {
    _scroller.FindSelectedComponent();
    bool hasTurned = _scroller.SelectedIndex != _startContainerIndex || GetCurrentItem() != _startItemIndex;
    // Zero pages still start a run, which brings the current item to the centre. An empty result
    // starts none.
    if (auto pages = hasTurned ? 0 : GetTurn(touch))
        ScrollTo(ScrollVelocity, GetCurrentItem() + *pages, true, false);
    Notify(touch);
}

std::optional<int> OneSlideScrollBehaviour::GetTurn(const ScrollTouchController& touch) const {
    float velocity = GetReleaseVelocity(touch);
    if (std::abs(velocity) < VelocityThreshold) {
        int pages = GetSlowTurn(touch);
        return CanTurn(pages) ? pages : 0;
    }
    // The velocity follows the world's axis. In a vertical list a flick up at 900 turns into -900
    // along the list, so the next item comes.
    int pages = GetAxis().Turn(velocity) < 0 ? 1 : -1;
    return CanTurn(pages) ? std::optional(pages) : std::nullopt;
}

int OneSlideScrollBehaviour::GetSlowTurn(const ScrollTouchController& touch) const {
    float place = GetAxis().Along(touch.GetDragPositionOffSet());
    float threshold = _scroller.GetSelectedItemSpace() * _scrollThreshold;
    // In a horizontal list with an item space of 200 and a threshold of 0.5, a drag to -100 gives
    // 1, one to 100 gives -1, and one to 60 gives 0.
    if (std::abs(place) <= touch.GetDragTolerance()) return 0;
    if (place >= threshold) return -1;
    return place <= (_scroller.IsVertical ? _scroller.GetCenter() : 0) - threshold ? 1 : 0;
}

bool OneSlideScrollBehaviour::CanTurn(int pages) const {
    int target = GetCurrentItem() + pages;
    return _scroller.IsLoopable || (target >= 0 && target < _scroller.GetItemCount());
}

std::optional<float> OneSlideScrollBehaviour::GetWayToLimit(bool upwards) const {
    if (!AreLimitItemsCentered) return ScrollBehaviour::GetWayToLimit(upwards);
    const ItemContainer* last = FindLastContainer(upwards);
    // With the centre at 100, a limit item at 300 still has -200 to go, and 0 once it is centred.
    return last ? std::optional(_scroller.GetCenter() - _scroller.GetPlace(*last)) : std::nullopt;
}

}  // namespace Vexly::UI::Scrollers::Behaviours
