#pragma once

#include "engine/base/Vector.h"
#include "engine/canvas/EventSystem.h"
#include "engine/objects/SceneObject.h"
#include "toolkit/touch/TouchLock.h"

namespace Vexly::Advertising::Debugging {

/// A window for developers over the game. Fingers on it don't reach what lies below.
class GUIWindow : public Engine::Component {
public:
    void OnCreated() override;
    void OnDestroyed() override { EnableTouches(); }
    void OnDrawGui() override;

protected:
    virtual void DrawConsoleWindow(Engine::Rect window);
    virtual void EnableTouches();
    virtual void DisableTouches();

private:
    void SetTouchesBlocked(bool isBlocked);

    /// In pixels from the upper left corner of the screen.
    Engine::Rect _window;
    Engine::Ref<Engine::EventSystem> _eventSystem;
    bool _isBlockingTouches = false;
    TouchInput::TouchLock _noTouches{TouchInput::TouchLock::Reach::EveryScreen};
};

}  // namespace Vexly::Advertising::Debugging
