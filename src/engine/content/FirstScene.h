#pragma once

#include <string_view>

#include "engine/base/Event.h"
#include "engine/objects/Scene.h"

namespace Engine {

/// How every run begins.
namespace FirstScene {

/// Before anything of the first scene exists, and when all of it is awake.
inline Event<> Loading;
inline Event<> Loaded;

/// As a single load by SceneLoader, with the two events around it.
Scene* Load(std::string_view name);

}  // namespace FirstScene

}  // namespace Engine
