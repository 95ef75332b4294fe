#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UICanvas.h"

namespace Vexly::UI {

/// Shows the canvas beside it through the GUI camera, and lets fingers through to it or not.
class VUICanvas : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("_renderModeOnEnable", _renderModeOnEnable); }
    void OnCreated() override;
    void OnEnabled() override;

    /// Without a canvas group it always is.
    bool IsTouchable() const { return !_canvasGroup || _canvasGroup->BlocksRaycasts(); }
    void SetIsTouchable(bool isTouchable);
    void SetDepth(float depth);
    static Engine::Camera* GetCamera();

private:
    Engine::CanvasRenderMode _renderModeOnEnable = Engine::CanvasRenderMode::World;
    Engine::Ref<Engine::UICanvas> _canvas;
    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
};

}  // namespace Vexly::UI
