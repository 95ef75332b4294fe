#include "engine/crypto/Guid.h"

#include <fmt/format.h>

#include <random>

namespace Engine {

std::string MakeGuid() {
    std::random_device random;
    // Two places tell that it is a random one.
    std::uint32_t second = (random() & 0xffff0fff) | 0x4000;
    std::uint32_t third = (random() & 0x3fffffff) | 0x80000000;
    return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", random(), second >> 16, second & 0xffff,
                       third >> 16, third & 0xffff, random());
}

}  // namespace Engine
