#pragma once

#include "engine/frame/Tween.h"
#include "flow_ui/widgets/CanvasElementEvents.h"
#include "flow_ui/widgets/CanvasKinds.h"

namespace Vexly::UI {

/// Grows and shrinks between two sizes. What it contains is active only while it isn't closed.
class VUIExpandableLayoutElement : public VUILayoutElement {
public:
    /// With less memory, in megabytes, sizes change at once.
    static constexpr int RamThresholdForAnimations = 1024;

    Engine::Event<> Closed;
    Engine::Event<> OpenStarted;
    Engine::Event<> Opened;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnAfterFrame() override;

    /// Always grows from the closed size, even if a movement is under way.
    void Open();
    /// Always shrinks from the open size.
    void Close();
    bool IsOpen() const { return GetPreferredHeight() > 0 && GetPreferredHeight() == _openedSize.y; }
    bool IsClosed() const {
        return GetPreferredHeight() == NoPreference || GetPreferredHeight() == _closedSize.y;
    }
    /// Whoever changes the content calls this: an open size may follow it.
    void UpdateConstraints();

private:
    void MatchContent();
    void SetPreferred(Engine::Vector2 size);
    Engine::Tween Resize(float from, float to, float seconds, Engine::Ease ease);
    void SetContentActive(bool isActive);
    void OnCloseCompleted();
    void OnLayoutCompleted() { _wasLayoutRebuilt = true; }

    bool _matchContentWidth = false;
    bool _matchContentHeight = false;
    Engine::Ease _closeEaseType = Engine::Ease::InQuad;
    float _closeDuration = 0.25f;
    Engine::Vector2 _closedSize{300, 0};
    Engine::Ease _openEaseType = Engine::Ease::OutQuad;
    float _openDuration = 0.25f;
    Engine::Vector2 _openedSize{300, 300};
    std::vector<Engine::Ref<Engine::SceneObject>> _toggleObjects;
    Engine::Ref<Utilities::CanvasElementEvents> _canvasElementEvents;
    bool _wasLayoutRebuilt = false;
};

}  // namespace Vexly::UI
