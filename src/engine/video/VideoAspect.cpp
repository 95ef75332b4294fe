/*
 * Works out the size at which a picture is shown, with one function for each `VideoAspect`, picked
 * from a table by `GetMethod`.
 */
#include "engine/video/VideoAspect.h"

namespace Engine::ScalingMethods {

float GetAspectRatio(Vector2 size) {
    return size.x == 0 || size.y == 0 ? 0 : size.x / size.y;
}

namespace {

Vector2 NoScaling(Vector2 source, Vector2) {
    return source;
}
Vector2 FitVertically(Vector2 source, Vector2 target) {
    return {source.x * target.y / source.y, target.y};
}
Vector2 FitHorizontally(Vector2 source, Vector2 target) {
    return {target.x, source.y * target.x / source.x};
}
// The smaller scale wins: 1920 by 1080 in 800 by 800 becomes 800 by 450.
Vector2 FitInside(Vector2 source, Vector2 target) {
    bool isWider = source.x / source.y > target.x / target.y;
    return source * (isWider ? target.x / source.x : target.y / source.y);
}
// Covers the target: for 800 by 800, a source of 1600 by 800 stays so, and 400 by 800 becomes 800
// by 1600.
Vector2 FitOutside(Vector2 source, Vector2 target) {
    float aspect = GetAspectRatio(source);
    float wanted = GetAspectRatio(target);
    if (aspect > wanted) return {aspect * target.y, target.y};
    return {wanted * target.y, wanted * target.y / aspect};
}
Vector2 Stretch(Vector2, Vector2 target) {
    return target;
}

}  // namespace

ScalingMethod GetMethod(VideoAspect aspect) {
    // Has to keep the order of `VideoAspect`, whose value is the index. A negative value turns
    // into a large unsigned one and gives null.
    constexpr ScalingMethod scalings[] = {NoScaling, FitVertically, FitHorizontally,
                                          FitInside, FitOutside,    Stretch};
    auto index = static_cast<unsigned>(aspect);
    return index < std::size(scalings) ? scalings[index] : nullptr;
}

}  // namespace Engine::ScalingMethods
