/*
 * Turns an object's name into the point of the screen where a finger would meet it. It chooses a
 * middle for the object, then asks the running cameras in turn and returns the point from the
 * first that shows it. Whether something else covers the object isn't looked at.
 */
#include "engine/platform/ScreenPlaces.h"

#include <algorithm>
#include <string>

#include "engine/base/Errors.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Renderer.h"
#include "engine/objects/Scene.h"
#include "engine/physics/Collider.h"

namespace Engine {

namespace {

/// Fingers meet colliders, whatever the object looks like.
Vector3 FindMiddle(const SceneObject& object) {
    if (auto* collider = object.Get<Collider>(); collider && collider->IsRunning())
        return collider->GetWorldBounds().Center();
    if (auto* renderer = object.Get<Renderer>()) return renderer->GetBounds().Center();
    return object.GetTransform().GetPosition();
}

bool Shows(const Camera& camera, const SceneObject& object, Vector3 onScreen) {
    // A camera that draws into a texture puts nothing on the screen itself, and a point with z of
    // 0 or less isn't in front of it.
    return !camera.GetTargetTexture() && camera.GetCullingMask().Contains(object.GetLayer()) &&
           onScreen.z > 0 && camera.GetPixelRect().Contains(onScreen.XY());
}

}  // namespace

Vector2 FindOnScreen(std::string_view name) {
    SceneObject* object = FindObject(name);
    if (!object) throw Error("there is no active object \"" + std::string(name) + "\"");
    Vector3 middle = FindMiddle(*object);
    std::vector<Camera*> cameras = Camera::GetRunning();
    // The main camera is asked first; the others keep their order.
    std::ranges::stable_partition(cameras, &Camera::IsMain);
    for (const Camera* camera : cameras) {
        Vector3 onScreen = camera->WorldToScreen(middle);
        if (Shows(*camera, *object, onScreen)) return onScreen.XY();
    }
    throw Error("no camera shows \"" + std::string(name) + "\"");
}

}  // namespace Engine
