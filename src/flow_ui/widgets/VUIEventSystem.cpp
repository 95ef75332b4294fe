/*
 * Turns a length in inches into the drag threshold, which buttons compare with the way a finger
 * has moved, and gives static access to the selection.
 */
#include "flow_ui/widgets/VUIEventSystem.h"

#include "engine/device/Screen.h"

namespace Vexly::UI {

namespace Screen = Engine::Screen;

void VUIEventSystem::Fields(Engine::FieldVisitor& f) {
    EventSystem::Fields(f);
    f("_canvas", _canvas);
    f("_thresholdInches", _thresholdInches);
}

void VUIEventSystem::SetPhysicalDragThreshold(const Engine::UICanvas* canvas, float thresholdInches) {
    const Engine::Camera* camera = canvas ? canvas->GetWorldCamera() : nullptr;
    if (!camera || Screen::Height <= 0 || Screen::Dpi <= 0) return;
    SetPixelDragThreshold(InchesToPixels(camera->GetOrthographicSize(), thresholdInches));
}

int VUIEventSystem::InchesToPixels(float orthographicSize, float inches) {
    // A size of 400 and 0.5 inches on a screen 1600 pixels high with 400 dpi, thus 4 inches, give
    // 400 * 0.5 / 4 = 50. Fractions are cut off.
    return static_cast<int>(orthographicSize * inches / (static_cast<float>(Screen::Height) / Screen::Dpi));
}

void VUIEventSystem::SetSelectedSceneNode(Engine::SceneObject* selected) {
    if (EventSystem* events = GetCurrent()) events->SetSelected(selected);
}

}  // namespace Vexly::UI
