/*
 * Measures the view of the GUI camera once and tests points against it, taking the world's origin
 * as the middle of the screen.
 */
#include "flow_ui/widgets/ScreenUtility.h"

#include "toolkit/cameras/CameraManager.h"

namespace Vexly::UI::Utilities {

Engine::Vector2 ScreenUtility::GetScreenSize() {
    // If this throws, the value stays unset and the next call tries again.
    static const Engine::Vector2 size = [] {
        const Engine::Camera* camera = Cameras::CameraManager::GetInstance().GetGUICamera();
        if (!camera) throw Engine::InvalidOperationError("There is no GUI camera to measure the screen");
        // The orthographic size is half the height: a size of 5 with an aspect of 1.5 gives 15 by
        // 10.
        float height = camera->GetOrthographicSize() * 2;
        return Engine::Vector2{camera->GetAspect() * height, height};
    }();
    return size;
}

bool ScreenUtility::IsPointOnScreen(Engine::Vector3 point, float edgeBuffer) {
    return std::abs(point.x) <= GetHalfScreenWidth() + edgeBuffer &&
           std::abs(point.y) <= GetHalfScreenHeight() + edgeBuffer;
}

}  // namespace Vexly::UI::Utilities
