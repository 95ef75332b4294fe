#pragma once

#include <cstdint>

namespace Engine {

/// The game's clocks, in seconds. The frame loop moves them.
namespace Time {

/// Length of the current frame, slowed or stopped by the scale.
float Delta();
/// Length of the current frame as it was, however long.
float UnscaledDelta();
/// Game time since the start; stands still at scale 0.
double Now();
/// Real time since the start.
double UnscaledNow();

float GetScale();
void SetScale(float scale);

/// The moment of a motion that is shown now if it moves in few steps, which draws less and looks the same
/// where little moves. All that take as many steps move in the same frames; 0 steps are one in every frame.
float ToStep(float passed, float stepsPerSecond);

/// Counts from 1; 0 before the first frame.
std::uint64_t Frame();

/// For the frame loop alone.
void Advance(float seconds);

}  // namespace Time

}  // namespace Engine
