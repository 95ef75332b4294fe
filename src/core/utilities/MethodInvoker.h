#pragma once

#include <string_view>

#include "engine/base/Value.h"
#include "engine/objects/Object.h"

namespace Vexly::Utilities {

class MethodInvoker {
public:
    /// Calls every operation of the object that content could call and whose name has this part, in the order
    /// in which its class lists them.
    static void CallMethodWithNameContaining(Engine::Object& instance, std::string_view methodName,
                                             const Engine::Value& parameter = {});
};

}  // namespace Vexly::Utilities
