#pragma once

#include "game/narrator/CustomVOAnimation.h"
#include "game/narrator/VOController.h"

namespace Vexly::Gameplay {

/// The narrator of this game slides in to speak, and out again afterwards, except on the main menu.
class CustomVOController : public VOController {
public:
    using Action = std::function<void()>;

    /// None when the narrator is of another kind, or when there is none.
    static CustomVOController* FindInstance();

    void PlayVO(const sVOInfo& vo, OnQueuedVOEnded onQueuedVOsEnded = {},
                bool clearCallbacks = true) override;

    using VOController::CreateWindow;
    using VOController::RemoveWindow;
    /// Calls back once, when the narrator stands in their place.
    void CreateWindow(Action onDisplayingEnded, bool forceOpen);
    /// Calls back once, when the narrator is gone: at once if they aren't there.
    void RemoveWindow(Action onHidingEnded, bool useHideTransition, bool stayHidden);
    /// The next use builds a new window.
    void DestroyVOAnimation();
    /// None without a window.
    CustomVOAnimation* GetCustomVOAnimation() const {
        return dynamic_cast<CustomVOAnimation*>(GetVOAnimation());
    }
    /// The window is shown.
    bool IsActive() const { return IsWindowActive(); }

protected:
    void OnDisplayingEnded() override;
    void OnHidingEnded() override;

private:
    void OnQueuedAnimatedVOEndedCallback();

    Action m_OnVOAnimationDisplayingEnded;
    Engine::Event<> m_OnVOAnimationHidingEnded;
};

}  // namespace Vexly::Gameplay
