#pragma once

#include <string>
#include <vector>

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

/// One thing that happens when a control is used: {"target": "#Menu", "operation": "Open", "argument": 3}.
struct ControlCall {
    Ref<SceneObject> Target;
    std::string Operation;
    Value Argument;

    void Fields(FieldVisitor& f);
};

/// What content binds to a control, in this order. Unlike a handler in code, it goes along into copies.
using ControlEvent = std::vector<ControlCall>;

/// Calls whose target is gone are left out.
void Raise(const ControlEvent& event);

}  // namespace Engine
