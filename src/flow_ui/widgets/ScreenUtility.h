#pragma once

#include "engine/base/Vector.h"

namespace Vexly::UI::Utilities {

/// What the GUI camera sees, in world units, as it was when somebody first asked.
class ScreenUtility {
public:
    static float GetScreenHeight() { return GetScreenSize().y; }
    static float GetScreenWidth() { return GetScreenSize().x; }
    static float GetHalfScreenHeight() { return GetScreenHeight() / 2; }
    static float GetHalfScreenWidth() { return GetScreenWidth() / 2; }

    /// With a margin around the screen, or inside it when it is negative.
    static bool IsPointOnScreen(Engine::Vector3 point, float edgeBuffer);

private:
    static Engine::Vector2 GetScreenSize();
};

}  // namespace Vexly::UI::Utilities
