/*
 * Keeps the list of enabled cameras and converts between the world, the camera's own space, shares
 * of its picture and pixels of its target. The conversions rest on two values: the pixel
 * rectangle, which follows the size of the texture or screen, and the reach, half of what is seen
 * at a distance. Both are worked out at each call, so a resized target or a changed setting counts
 * at once.
 */
#include "engine/drawing/Camera.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "engine/drawing/Display.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

namespace {

// Holds the cameras in the order in which they were enabled, without owning them. OnDisabled has
// to take each one out before it is destroyed.
std::vector<Camera*>& Running() {
    static std::vector<Camera*> running;
    return running;
}

}  // namespace

void Camera::Fields(FieldVisitor& f) {
    f("isMain", _isMain);
    f("depth", _depth);
    f("isOrthographic", _isOrthographic);
    f("orthographicSize", _orthographicSize);
    f("fieldOfView", _fieldOfView);
    f("near", _near);
    f("far", _far);
    f("cullingMask", _cullingMask);
    f("clear", _clear);
    f("background", _background);
    f("viewport", _viewport);
    f("aspect", _aspect);
    f("targetTexture", _targetTexture);
}

void Camera::OnEnabled() {
    Running().push_back(this);
}

void Camera::OnDisabled() {
    std::erase(Running(), this);
}

// If several are marked, the one enabled first wins; null if none is.
Camera* Camera::GetMain() {
    auto place = std::ranges::find_if(Running(), &Camera::IsMain);
    return place == Running().end() ? nullptr : *place;
}

// Sorts a copy, so the caller may enable or disable cameras while going through it. Those of equal
// depth keep the order in which they were enabled.
std::vector<Camera*> Camera::GetRunning() {
    auto cameras = Running();
    std::ranges::stable_sort(cameras, {}, &Camera::_depth);
    return cameras;
}

Rect Camera::GetPixelRect() const {
    auto width = static_cast<float>(_targetTexture ? _targetTexture->GetWidth() : Screen::Width);
    auto height = static_cast<float>(_targetTexture ? _targetTexture->GetHeight() : Screen::Height);
    return {_viewport.x * width, _viewport.y * height, _viewport.width * width, _viewport.height * height};
}

float Camera::GetAspect() const {
    if (_aspect) return *_aspect;
    Rect pixels = GetPixelRect();
    return pixels.height > 0 ? pixels.width / pixels.height : 1;
}

Matrix Camera::GetPlacement() const {
    return Matrix::FromPlacement(GetTransform().GetPosition(), GetTransform().GetRotation(), {1, 1, 1});
}

// An orthographic camera ignores the distance. With a field of view of 60 degrees, a distance of
// 100 gives tan(30°) * 100, about 57.7 upwards, and an aspect of 4:3 makes that about 77 sideways.
Vector2 Camera::GetReach(float distance) const {
    float up = _isOrthographic ? _orthographicSize : std::tan(_fieldOfView * DegreesToRadians / 2) * distance;
    return {up * GetAspect(), up};
}

// Rounds edges instead of sizes, so that neighbours meet without a gap or an overlap. On a width
// of 1023, two halves both round their shared edge of 511.5 to 512.
PixelRect Camera::GetBorders() const {
    Rect pixels = GetPixelRect();
    auto round = [](float place) { return static_cast<int>(std::lround(place)); };
    return {round(pixels.x), round(pixels.y), round(pixels.x + pixels.width),
            round(pixels.y + pixels.height)};
}

PixelRect Camera::FindOnTarget(const Bounds& box) const {
    if (box.max.z < _near || box.min.z > _far) return {};
    // Its near side may look larger, its far side may reach further towards the middle.
    PixelRect found;
    // A box from 50 to 60 in x, with a reach of 100 at its near side and 200 at its far side,
    // covers shares of 0.5 to 0.6 and 0.25 to 0.3. Both are needed to span 0.25 to 0.6. Distances
    // start at the near plane, since a box may extend behind the camera.
    for (float distance : {std::max(box.min.z, _near), std::max(box.max.z, _near)}) {
        Vector2 reach = GetReach(distance);
        Rect pixels = GetPixelRect();
        // A pixel more on each side, as the graphics card rounds in its own way.
        auto place = [](float start, float length, float share, float margin) {
            // The clamp keeps far-off places within the range of an int; what lies beyond the
            // picture is cut off at the end. Right and top edges lie past their last pixel, so
            // their margin is 2: one for the pixel that floor cuts into, one to spare.
            float pixel = start + std::clamp((share + 1) / 2, -1.0f, 2.0f) * length;
            return static_cast<int>(std::floor(pixel) + margin);
        };
        found = found.Around({place(pixels.x, pixels.width, box.min.x / reach.x, -1),
                              place(pixels.y, pixels.height, box.min.y / reach.y, -1),
                              place(pixels.x, pixels.width, box.max.x / reach.x, 2),
                              place(pixels.y, pixels.height, box.max.y / reach.y, 2)});
    }
    return found.Inside(GetBorders());
}

Vector3 Camera::ViewportToWorld(Vector3 position) const {
    Vector2 reach = GetReach(position.z);
    return GetPlacement().Point({(position.x * 2 - 1) * reach.x, (position.y * 2 - 1) * reach.y, position.z});
}

// Behind a perspective camera the reach is negative, which mirrors x and y, so callers have to
// look at the sign of z.
Vector3 Camera::WorldToViewport(Vector3 position) const {
    Vector3 seen = GetPlacement().Inverse().Point(position);
    Vector2 reach = GetReach(seen.z);
    // In the plane of a perspective camera the reach is 0, and the division below would have no
    // usable result.
    if (reach.x == 0 || reach.y == 0) return {0.5f, 0.5f, seen.z};
    return {(seen.x / reach.x + 1) / 2, (seen.y / reach.y + 1) / 2, seen.z};
}

Vector3 Camera::ScreenToViewport(Vector3 position) const {
    Rect pixels = GetPixelRect();
    return {(position.x - pixels.x) / pixels.width, (position.y - pixels.y) / pixels.height, position.z};
}

Vector3 Camera::WorldToScreen(Vector3 position) const {
    Vector3 share = WorldToViewport(position);
    Rect pixels = GetPixelRect();
    return {pixels.x + share.x * pixels.width, pixels.y + share.y * pixels.height, share.z};
}

// Two points under the same pixel, one unit of depth apart, give the direction. This makes
// parallel rays for an orthographic camera and spreading ones for a perspective camera.
Ray Camera::ScreenToRay(Vector2 position) const {
    Vector3 start = ScreenToWorld({position, _near});
    return {start, (ScreenToWorld({position, _near + 1}) - start).Normalized()};
}

Matrix Camera::GetViewMatrix() const {
    Matrix projection = _isOrthographic ? Matrix::Orthographic(GetReach(0).x, GetReach(0).y, _near, _far)
                                        : Matrix::Perspective(_fieldOfView, GetAspect(), _near, _far);
    // Read from the right: the world is first brought into the camera's space, then projected.
    return projection * GetPlacement().Inverse();
}

RenderTexture& Camera::GetTarget() const {
    return _targetTexture ? *_targetTexture : Display::GetScreen();
}

}  // namespace Engine
