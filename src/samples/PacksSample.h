#pragma once

#include <map>

#include "engine/objects/Component.h"
#include "engine/objects/SceneObject.h"

/// Shapes that each come out of a pack of their own when their sign is tapped, and go when it is tapped
/// again.
namespace PacksSample {

/// The buttons below its object bear the names of the shapes.
class PackedShapes : public Engine::Component {
public:
    void OnFirstFrame() override;

private:
    void Toggle(const std::string& shape);
    Engine::Routine Load(std::string shape);

    std::map<std::string, Engine::Ref<Engine::SceneObject>> _loadedInstances;
};

void Register();

}  // namespace PacksSample
