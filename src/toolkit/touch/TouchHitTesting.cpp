/*
 * Finds the registered objects under a finger. GetTouchHits goes through the active cameras that
 * show the position, CollectHits searches for colliders through each of them, and AddHit keeps
 * those whose object has a handler. The sorted result is the order in which the manager offers the
 * touch. The camera list is kept here too, as is the access to the hits stored for a finger.
 */
#include <algorithm>
#include <tuple>

#include "core/debugging/Devevid.h"
#include "engine/culture/Format.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Camera.h"
#include "engine/objects/SceneObject.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::TouchInput {

using Engine::Camera;

namespace {

/// A camera's texture is shown on the whole screen.
bool Shows(const Camera& camera, Engine::Vector2 position) {
    Engine::Rect area = camera.GetPixelRect();
    if (camera.GetTargetTexture())
        area = {0, 0, static_cast<float>(Engine::Screen::Width), static_cast<float>(Engine::Screen::Height)};
    return area.Contains(position);
}

/// Through a camera whose texture is shown on the whole screen.
Engine::Ray MakeRayThroughTexture(const Camera& camera, Engine::Vector2 position) {
    auto width = static_cast<float>(Engine::Screen::Width);
    auto height = static_cast<float>(Engine::Screen::Height);
    float seenHeight = 2 * camera.GetOrthographicSize();
    // On a screen of 800 by 600 with an orthographic size of 3, seenHeight is 6. A finger at (800,
    // 300) then gives x = 0.5 * 6 * 800 / 600 = 4 and y = 0, the middle of the right edge.
    Engine::Vector3 start{(position.x / width - 0.5f) * seenHeight * width / height,
                          (position.y / height - 0.5f) * seenHeight, 0};
    return {camera.GetTransform().ToWorld(start), camera.GetTransform().GetForward()};
}

}  // namespace

std::string TouchHit::ToString() const {
    return Engine::Format(
        "[sTouchHit: CT={0}, D={1}, FId={2}]",
        {ColliderTransform ? ColliderTransform->GetObject().GetName() : "NULL", Distance, FingerId});
}

void TouchManager::AddCamera(Camera& camera) {
    // A camera that was listed twice would yield each of its hits twice.
    if (!HasCamera(camera)) _cameras.push_back(camera);
}

bool TouchManager::HasCamera(const Camera& camera) const {
    return std::ranges::any_of(_cameras, [&](const auto& known) { return known == &camera; });
}

void TouchManager::RemoveCamera(Camera& camera) {
    std::erase(_cameras, &camera);
}

bool TouchManager::IsTouchWithinCameraBounds(Engine::Vector2 position) const {
    // An entry can be empty, so each is checked before it is used.
    return std::ranges::any_of(_cameras,
                               [&](const auto& camera) { return camera && Shows(*camera, position); });
}

const std::vector<TouchHit>& TouchManager::GetRaycastHitsList(int fingerId) const {
    // The caller gets a reference to the stored list, which the finger's next beginning or held
    // move overwrites. Whoever needs the hits for longer has to copy them.
    auto place = _previousTouchHits.find(fingerId);
    if (place != _previousTouchHits.end()) return place->second;
    throw Engine::KeyNotFoundError("Finger " + std::to_string(fingerId) + " never came down");
}

std::vector<TouchHit> TouchManager::GetTouchHits(const TouchEvent& evt) const {
    std::vector<TouchHit> hits;
    for (const auto& camera : _cameras) {
        if (camera && camera->GetObject().IsActiveInScene() && Shows(*camera, evt.Position))
            CollectHits(evt, *camera, hits);
    }
    // The smallest priority value comes first at any distance; within one priority a hit at 5
    // comes before one at 12. Hits that are equal in both keep the order in which they were
    // collected, and so that of the cameras.
    std::ranges::stable_sort(hits, {},
                             [](const TouchHit& hit) { return std::tuple(hit.Priority, hit.Distance); });
    return hits;
}

void TouchManager::CollectHits(const TouchEvent& evt, const Camera& camera,
                               std::vector<TouchHit>& hits) const {
    if (camera.GetTargetTexture()) {
        // MakeRayThroughTexture derives the start from the orthographic size and sends parallel
        // rays, which wouldn't fit a perspective view.
        if (!camera.IsOrthographic()) {
            Debugging::Devevid::LogWarning(
                "TouchHitTesting", "Touches don't reach through \"" + camera.GetName() +
                                       "\": a camera that draws into a texture has to be orthographic");
            return;
        }
        for (const auto& hit : Engine::Physics::CastRay(MakeRayThroughTexture(camera, evt.Position)))
            AddHit(evt, *hit.collider, hit.distance, hits);
        return;
    }
    Engine::LayerMask layers = camera.GetCullingMask();
    // Two searches feed the same list: the ray finds colliders along its way, and FindAt those at
    // the finger's x and y.
    for (const auto& hit : Engine::Physics::CastRay(camera.ScreenToRay(evt.Position), layers))
        AddHit(evt, *hit.collider, hit.distance, hits);
    float depth = camera.GetTransform().GetPosition().z;
    // FindAt is given no depth, so the distance is taken along z to be comparable with that of the
    // rays: a camera at z=-10 and a collider at z=5 give 15.
    for (const auto* collider : Engine::Physics::FindAt(camera.ScreenToWorld(evt.Position).XY(), layers))
        AddHit(evt, *collider, collider->GetTransform().GetPosition().z - depth, hits);
}

void TouchManager::AddHit(const TouchEvent& evt, const Engine::Collider& collider, float distance,
                          std::vector<TouchHit>& hits) const {
    // A collider whose object has no registered handler is left out, so it doesn't keep touches
    // from what lies behind it. An object with two colliders can appear twice.
    if (const Handler* handler = FindHandler(collider.GetObject()))
        hits.push_back({collider.GetTransform(), distance, evt.FingerId, (*handler)->Priority});
}

}  // namespace Vexly::TouchInput
