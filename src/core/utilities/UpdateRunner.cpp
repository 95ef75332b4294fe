#include "core/utilities/UpdateRunner.h"

#include "engine/objects/Scene.h"

namespace Vexly::Utilities {

void UpdateRunner::CreateInstance() {
    if (s_instance) return;
    s_instance = Engine::FindComponent<UpdateRunner>();
    if (s_instance) return;
    Engine::SceneObject& object = Engine::SceneObject::Create("Update Runner");
    Engine::Scenes::KeepAcrossScenes(object);
    s_instance = object.Add<UpdateRunner>();
}

UpdateRunner& UpdateRunner::GetInstance() {
    CreateInstance();
    return *s_instance;
}

}  // namespace Vexly::Utilities
