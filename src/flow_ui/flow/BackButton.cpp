/*
 * Turns the device's back key into Pressed and Released events, looked up in each frame. Press and
 * Release can also be called directly, and they too stay silent while IsEnabled is false.
 */
#include "flow_ui/flow/BackButton.h"

#include "engine/objects/Scene.h"
#include "engine/platform/Input.h"

namespace Vexly::Platforms::Android {

BackButton& BackButton::Create() {
    Engine::SceneObject& object = Engine::SceneObject::Create("BackButton");
    Engine::Scenes::KeepAcrossScenes(object);
    return object.Add<BackButton>();
}

void BackButton::OnFrame() {
    // A quick press begins and ends in one frame.
    if (Engine::Input::WentDown(Engine::Key::Back)) Press();
    if (Engine::Input::WentUp(Engine::Key::Back)) Release();
}

void BackButton::Press() {
    if (IsEnabled) Pressed();
}

void BackButton::Release() {
    if (IsEnabled) Released();
}

}  // namespace Vexly::Platforms::Android
