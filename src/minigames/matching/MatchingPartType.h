#pragma once

#include "engine/base/EnumNames.h"

namespace Vexly::Gameplay {

inline namespace Matching {

/// What every animal is put together from. Legs belong to whatever they are drawn with.
enum class eAnimalPartType { HEAD, BODY, TAIL };
constexpr auto EnumNames(eAnimalPartType) {
    using enum eAnimalPartType;
    return std::to_array<Engine::EnumName<eAnimalPartType>>({{HEAD, "HEAD"}, {BODY, "BODY"}, {TAIL, "TAIL"}});
}

}  // namespace Matching

}  // namespace Vexly::Gameplay
