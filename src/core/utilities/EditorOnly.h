#pragma once

#include "engine/objects/SceneObject.h"

namespace Vexly::Utilities {

/// Marks objects that help while a scene is made and are gone as soon as it runs.
class EditorOnly : public Engine::Component {
public:
    void OnCreated() override { DestroyNow(GetObject()); }
};

}  // namespace Vexly::Utilities
