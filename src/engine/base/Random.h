#pragma once

#include <cstddef>
#include <cstdint>

namespace Engine {

/// The program's one source of chance. The same seed plays the same game.
namespace Random {

void Seed(std::uint64_t seed);
std::uint64_t GetState();
void SetState(std::uint64_t state);

/// From 0 to 1, both ends included.
float Value();
/// Both ends included.
float Range(float low, float high);
/// The upper end is excluded; an empty range gives its lower end.
int Range(int low, int high);
/// Any place in a list of this length.
std::size_t Index(std::size_t count);

}  // namespace Random

}  // namespace Engine
