#include "engine/video/VideoAspect.h"

namespace Engine {

namespace {

float AspectOf(Vector2 size) {
    return size.x == 0 || size.y == 0 ? 0 : size.x / size.y;
}

Vector2 NoScaling(Vector2 source, Vector2) {
    return source;
}
Vector2 FitVertically(Vector2 source, Vector2 target) {
    return {source.x * target.y / source.y, target.y};
}
Vector2 FitHorizontally(Vector2 source, Vector2 target) {
    return {target.x, source.y * target.x / source.x};
}
Vector2 FitInside(Vector2 source, Vector2 target) {
    bool isWider = source.x / source.y > target.x / target.y;
    return source * (isWider ? target.x / source.x : target.y / source.y);
}
Vector2 FitOutside(Vector2 source, Vector2 target) {
    float aspect = AspectOf(source);
    float wanted = AspectOf(target);
    if (aspect > wanted) return {aspect * target.y, target.y};
    return {wanted * target.y, wanted * target.y / aspect};
}
Vector2 Stretch(Vector2, Vector2 target) {
    return target;
}

}  // namespace

VideoScaling GetScaling(VideoAspect aspect) {
    constexpr VideoScaling scalings[] = {NoScaling, FitVertically, FitHorizontally,
                                         FitInside, FitOutside,    Stretch};
    auto index = static_cast<unsigned>(aspect);
    return index < std::size(scalings) ? scalings[index] : nullptr;
}

}  // namespace Engine
