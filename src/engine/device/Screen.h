#pragma once

#include "engine/base/Bounds.h"

namespace Engine {

enum class ScreenOrientation { Unknown, Portrait, LandscapeLeft };

/// The part of the system's surface that the game draws on, in pixels. The program and tests write these
/// values, everybody else reads.
namespace Screen {

inline int Width = 1024;
inline int Height = 768;
/// Dots per inch; 0 when unknown.
inline float Dpi = 160;

inline float GetAspect() {
    return static_cast<float>(Width) / static_cast<float>(Height);
}

/// How much of each edge lies below a notch or a rounded corner.
struct Edges {
    float left = 0;
    float bottom = 0;
    float right = 0;
    float top = 0;
};
inline Edges Covered;
inline Rect GetSafeArea() {
    return {Covered.left, Covered.bottom, static_cast<float>(Width) - Covered.left - Covered.right,
            static_cast<float>(Height) - Covered.bottom - Covered.top};
}

inline ScreenOrientation GetOrientation() {
    return Width < Height ? ScreenOrientation::Portrait : ScreenOrientation::LandscapeLeft;
}

/// Seconds without a touch after which the screen goes dark, or one of these. A desktop has its own number.
inline constexpr int NeverSleep = -1;
inline constexpr int SystemSleep = -2;
inline int SleepTimeout = SystemSleep;

}  // namespace Screen

}  // namespace Engine
