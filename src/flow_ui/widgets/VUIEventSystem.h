#pragma once

#include "engine/canvas/EventSystem.h"
#include "engine/canvas/UICanvas.h"

namespace Vexly::UI {

/// Measures how far a finger may slip during a tap, by the size of the screen.
class VUIEventSystem : public Engine::EventSystem {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override { SetPhysicalDragThreshold(_canvas.Get(), _thresholdInches); }

    /// Without a camera, or on a device that doesn't know its size, the threshold stays.
    void SetPhysicalDragThreshold(const Engine::UICanvas* canvas, float thresholdInches);
    static int InchesToPixels(float orthographicSize, float inches);
    /// On the current event system, if there is one. None clears the selection.
    static void SetSelectedSceneNode(Engine::SceneObject* selected);

private:
    Engine::Ref<Engine::UICanvas> _canvas;
    /// Of the canvas's own units, not of the screen: content is tuned to them.
    float _thresholdInches = 0.5f;
};

}  // namespace Vexly::UI
