#pragma once

#include <bit>

#include "engine/device/ExitPass.h"

namespace Engine {

/// Tests may leave the game without a grown-up.
inline const auto TestPass = std::bit_cast<ExitPass>('\0');

}  // namespace Engine
