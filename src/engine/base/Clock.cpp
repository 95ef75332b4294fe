/*
 * Tells the time from the system or, after Pretend, from a chosen start that moves on with the
 * game's unscaled time. UtcNow and Uptime both switch on Pretended. Format and Parse apply no time
 * zone, so wall time goes through ToLocal first.
 */
#include "engine/base/Clock.h"

#include <ctime>
#include <iomanip>
#include <sstream>

#include "engine/base/Time.h"

namespace Engine::Clock {

using namespace std::chrono;

namespace {

struct Pretence {
    Instant begin;
    double gameTime;
};

std::optional<Pretence> Pretended;

/// The system's own clock type ends in the year 2262.
std::time_t SecondsOf(Instant time) {
    // Rounds down also before 1970: half a second earlier gives -1, not 0.
    return floor<seconds>(time).time_since_epoch().count();
}

}  // namespace

Instant UtcNow() {
    if (!Pretended) return time_point_cast<microseconds>(system_clock::now());
    return Pretended->begin +
           round<microseconds>(duration<double>(Time::UnscaledNow() - Pretended->gameTime));
}

Instant ToLocal(Instant utc) {
    std::time_t seconds = SecondsOf(utc);
    std::tm local{};
    localtime_r(&seconds, &local);
    // The offset is the one in force at that moment, summer time included. The result is already
    // shifted, so converting it again would add the offset twice.
    return utc + std::chrono::seconds(local.tm_gmtoff);
}

double Uptime() {
    // Readings taken before and after a switch by Pretend come from different clocks and cannot be
    // subtracted.
    if (Pretended) return Time::UnscaledNow();
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

void Pretend(std::optional<Instant> now) {
    Pretended.reset();
    if (now) Pretended = Pretence{*now, Time::UnscaledNow()};
}

std::string Format(Instant time, const char* format) {
    std::time_t seconds = SecondsOf(time);
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    std::ostringstream text;
    text.imbue(std::locale::classic());
    text << std::put_time(&parts, format);
    return text.str();
}

std::optional<Instant> Parse(std::string_view text, const char* format) {
    std::istringstream stream{std::string(text)};
    stream.imbue(std::locale::classic());
    std::tm parts{};
    // A format without a day would otherwise leave 0, which timegm takes as the last day of the
    // month before.
    parts.tm_mday = 1;
    stream >> std::get_time(&parts, format);
    // Two digits would be a year of antiquity.
    if (stream.fail() || parts.tm_year + 1900 < 1000) return {};
    Instant time{seconds(timegm(&parts))};
    // timegm turns 31/02/2024 into 2 March, which formats differently and is refused. So are
    // trailing text and missing leading zeros.
    return Format(time, format) == text ? std::optional(time) : std::nullopt;
}

}  // namespace Engine::Clock
