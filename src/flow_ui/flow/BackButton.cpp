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
    if (Engine::Input::WentDown(Engine::Key::Back))
        Pressed();
    else if (Engine::Input::WentUp(Engine::Key::Back))
        Released();
}

}  // namespace Vexly::Platforms::Android
