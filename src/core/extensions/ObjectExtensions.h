#pragma once

#include "engine/base/Errors.h"
#include "engine/objects/Object.h"

namespace Vexly::Extensions {

/// To be named in full: the engine's own Destroy does nothing for an object that isn't there.
namespace ObjectExtensions {

/// After the updates of this frame. An object that isn't there is an ArgumentNullError.
template <class T>
void Destroy(const Engine::Ref<T>& self) {
    if (!self) throw Engine::ArgumentNullError("self");
    Engine::Destroy(*self);
}

}  // namespace ObjectExtensions

}  // namespace Vexly::Extensions
