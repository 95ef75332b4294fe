#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// The calendar's time, as the device tells it.
namespace Clock {

using Instant = std::chrono::sys_time<std::chrono::microseconds>;

Instant UtcNow();
/// What a clock on the wall shows at that time.
Instant ToLocal(Instant utc);
inline Instant LocalNow() {
    return ToLocal(UtcNow());
}
/// Seconds on a clock that nobody can set, and that goes on while the game is in the background.
double Uptime();

/// From now on it is this time, moving on with the game's frames; none brings the real clock back.
void Pretend(std::optional<Instant> now);

/// By the letters of strftime, "%d/%m/%Y", the same in every language.
std::string Format(Instant time, const char* format);
/// None unless the text is exactly what Format gives for some time.
std::optional<Instant> Parse(std::string_view text, const char* format);

}  // namespace Clock

}  // namespace Engine
