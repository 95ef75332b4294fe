/*
 * Keeps a scaled and an unscaled clock, which Advance moves together once per frame.
 */
#include "engine/base/Time.h"

#include <algorithm>
#include <cmath>

namespace Engine::Time {

namespace {

struct {
    float unscaledDelta = 0;
    float scale = 1;
    double now = 0;
    double unscaledNow = 0;
    std::uint64_t frame = 0;
} Clock;

}  // namespace

float Delta() {
    return Clock.unscaledDelta * Clock.scale;
}
float UnscaledDelta() {
    return Clock.unscaledDelta;
}
double Now() {
    return Clock.now;
}
double UnscaledNow() {
    return Clock.unscaledNow;
}
float GetScale() {
    return Clock.scale;
}
void SetScale(float scale) {
    Clock.scale = scale < 0 ? 0 : scale;
}
float ToStep(float passed, float stepsPerSecond) {
    if (stepsPerSecond <= 0) return passed;
    // Steps lie on the game clock, not on the motion's start. At 10 steps a second, now 5.04 and
    // passed 0.37 give 0.33; a motion younger than the last step gives 0.
    double sinceStep = std::fmod(Clock.now, 1.0 / stepsPerSecond);
    // Whole milliseconds, as the two clocks differ by a hair.
    return static_cast<float>(std::max(0.0, std::round((passed - sinceStep) * 1000)) / 1000);
}
std::uint64_t Frame() {
    return Clock.frame;
}

void Advance(float seconds) {
    Clock.unscaledDelta = seconds;
    Clock.unscaledNow += seconds;
    // Delta reads unscaledDelta, so that must be set first.
    Clock.now += Delta();
    ++Clock.frame;
}

}  // namespace Engine::Time
