/*
 * Draws numbers by stepping one shared 64-bit state and scrambling the result. Restoring a state
 * from GetState therefore repeats the same draws, provided the calls come in the same order.
 */
#include "engine/base/Random.h"

namespace Engine::Random {

namespace {

std::uint64_t State = 0x9e3779b97f4a7c15u;

std::uint64_t Next() {
    std::uint64_t z = (State += 0x9e3779b97f4a7c15u);
    z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9u;
    z = (z ^ (z >> 27)) * 0x94d049bb133111ebu;
    return z ^ (z >> 31);
}

}  // namespace

void Seed(std::uint64_t seed) {
    State = seed;
}
std::uint64_t GetState() {
    return State;
}
void SetState(std::uint64_t state) {
    State = state;
}

float Value() {
    // The top 24 bits fit a float exactly; dividing by 16777215 makes 1 reachable.
    return static_cast<float>(Next() >> 40) / static_cast<float>((1 << 24) - 1);
}

float Range(float low, float high) {
    return low + (high - low) * Value();
}

int Range(int low, int high) {
    if (high <= low) return low;
    // Subtracting in 64 bits keeps wide ranges from overflowing int.
    auto width = static_cast<std::uint64_t>(static_cast<std::int64_t>(high) - low);
    return static_cast<int>(low + static_cast<std::int64_t>(Next() % width));
}

std::size_t Index(std::size_t count) {
    return count == 0 ? 0 : Next() % count;
}

}  // namespace Engine::Random
