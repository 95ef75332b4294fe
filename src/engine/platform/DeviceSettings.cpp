/*
 * Sets up the simulated device from the run options. A table maps each key to a line of help and
 * to a function that parses the text and stores the result in DeviceInfo, Screen, Mixer or
 * Application. ApplyDeviceSettings first writes defaults that follow from the window and then
 * applies the given pairs, which may replace them. A single pair takes the same way through
 * ApplyDeviceSetting. Unknown keys and values that can't be parsed end in an ArgumentError. The
 * language is handled apart, by ApplyLocale.
 */
#include "engine/platform/DeviceSettings.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <charconv>

#include "engine/base/Errors.h"
#include "engine/culture/Culture.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/Screen.h"
#include "engine/platform/Desktop.h"
#include "engine/sound/Mixer.h"

namespace Engine {

namespace {

struct Setting {
    const char* key;
    const char* meaning;
    // A plain function pointer, so the lambdas in the table can't capture anything and the table
    // can be constexpr.
    void (*apply)(const std::string& value);
};

double ToNumber(std::string_view text) {
    double number = 0;
    auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text has to be used up: "12px" stops at the p and is refused, as is an empty text.
    // from_chars ignores the locale, so the decimal sign is a point in any language.
    if (problem != std::errc() || end != text.data() + text.size())
        throw ArgumentError(fmt::format("\"{}\" is no number", text));
    return number;
}

std::set<std::string> ToSet(const std::string& text) {
    auto parts = Unicode::Split(text, ',');
    // The set drops duplicates and the order in which the parts were given.
    return {parts.begin(), parts.end()};
}

void SetNetwork(const std::string& value) {
    if (value == "none")
        DeviceInfo::SetNetwork(NetworkState::None);
    else if (value == "carrier")
        DeviceInfo::SetNetwork(NetworkState::Carrier);
    else if (value == "lan")
        DeviceInfo::SetNetwork(NetworkState::Lan);
    else
        throw ArgumentError("a network is none, carrier or lan");
}

void SetCharging(const std::string& value) {
    auto names = EnumNames(BatteryStatus());
    // The comparison is exact, so upper and lower case matter.
    auto status = std::ranges::find(names, value, &EnumName<BatteryStatus>::name);
    if (status == names.end()) throw ArgumentError("a battery is Charging, Discharging, NotCharging or Full");
    DeviceInfo::Battery = status->value;
}

template <std::size_t Count>
std::array<float, Count> ToNumbers(const std::string& text, const char* meaning) {
    auto parts = Unicode::Split(text, ',');
    // This has to come before the transform, which writes one number for each part into an array
    // of just Count places. The caller's description of the format serves as the error's text.
    if (parts.size() != Count) throw ArgumentError(meaning);
    std::array<float, Count> numbers;
    std::ranges::transform(parts, numbers.begin(),
                           [](const std::string& part) { return static_cast<float>(ToNumber(part)); });
    return numbers;
}

void SetCoveredEdges(const std::string& value) {
    // The names follow the order of the text, and the line below hands them on in the same order:
    // "0,0,0,80" covers 80 pixels at the top.
    auto [left, bottom, right, top] =
        ToNumbers<4>(value, "covered edges are four numbers: left,bottom,right,top");
    Screen::Covered = {left, bottom, right, top};
}

Vector3 ToVector(const std::string& value) {
    auto [x, y, z] = ToNumbers<3>(value, "a direction is three numbers: x,y,z");
    return {x, y, z};
}

/// In inches, of a small tablet. More pixels make its picture finer, not larger.
constexpr float UsualScreenHeight = 4;

// The lookup takes the first row with a matching key, so keys must stay unique, and the help lists
// the rows in this order. For the switches only "on" turns something on; any other text, such as
// "true" or "ON", turns it off. Where a whole number is stored, the cast drops the fraction:
// "512.9" megabytes become 512.
constexpr Setting Settings[] = {
    {"model", "the device's model", [](const std::string& v) { DeviceInfo::Model = v; }},
    {"name", "what its owner calls it", [](const std::string& v) { DeviceInfo::Name = v; }},
    {"id", "its unique id", [](const std::string& v) { DeviceInfo::UniqueId = v; }},
    {"os", "the version of its Android, such as 8.1.0",
     [](const std::string& v) { DeviceInfo::SystemVersion = v; }},
    {"apps", "identifiers of what else is installed, such as com.example.app,…",
     [](const std::string& v) { DeviceInfo::InstalledApps = ToSet(v); }},
    {"referrer", "what the store says of the link that led here, in JSON",
     [](const std::string& v) { DeviceInfo::InstallReferrer = v; }},
    {"tester", "on when the maker's own check takes it for a test device",
     [](const std::string& v) { DeviceInfo::IsTestDevice = v == "on"; }},
    {"store", "the country of its app store, such as CA",
     [](const std::string& v) { DeviceInfo::StoreCountry = v; }},
    {"memory", "in megabytes",
     [](const std::string& v) { DeviceInfo::MemoryMegabytes = static_cast<int>(ToNumber(v)); }},
    {"storage", "free bytes",
     [](const std::string& v) { DeviceInfo::FreeStorage = static_cast<std::int64_t>(ToNumber(v)); }},
    {"disk", "bytes that it could hold in all",
     [](const std::string& v) { DeviceInfo::TotalStorage = static_cast<std::int64_t>(ToNumber(v)); }},
    {"volume", "from 0 to 1, of everything that is heard",
     [](const std::string& v) { Mixer::SetVolume(static_cast<float>(ToNumber(v))); }},
    {"speaker", "where its sound comes out, such as Headphones",
     [](const std::string& v) { DeviceInfo::AudioOutput = v; }},
    {"battery", "from 0 to 1, or -1 without one",
     [](const std::string& v) { DeviceInfo::BatteryLevel = static_cast<float>(ToNumber(v)); }},
    {"charging", "Charging, Discharging, NotCharging or Full", SetCharging},
    {"network", "none, carrier or lan", SetNetwork},
    {"acceleration", "in g: to the right, up, away from the player; 0,-1,0 held upright and still",
     [](const std::string& v) { DeviceInfo::Acceleration = ToVector(v); }},
    {"heading", "degrees from north",
     [](const std::string& v) { DeviceInfo::Heading = static_cast<float>(ToNumber(v)); }},
    {"turning", "radians per second about the same three axes",
     [](const std::string& v) { DeviceInfo::RotationRate = ToVector(v); }},
    {"permissions", "those already granted, such as android.permission.RECORD_AUDIO,…",
     [](const std::string& v) { DeviceInfo::GrantedPermissions = ToSet(v); }},
    {"refused", "permissions that the player refuses when asked; all others are granted",
     [](const std::string& v) { DeviceInfo::RefusedPermissions = ToSet(v); }},
    {"dpi", "dots per inch of the screen; else it is four inches high",
     [](const std::string& v) { Screen::Dpi = static_cast<float>(ToNumber(v)); }},
    {"covered", "pixels below notches: left,bottom,right,top", SetCoveredEdges},
    {"movies", "on or off, as they are off screen; else they would hold up every script",
     [](const std::string& v) { DeviceInfo::ShowsMovies = v == "on"; }},
    {"version", "the program's version", [](const std::string& v) { Application::Version = v; }},
};

/// Off screen it is the same on every machine.
std::string FindLocale(const RunOptions& options) {
    // A locale from the options wins, even off screen. Next comes the desktop's choice, which
    // isn't asked for when headless, and "en-US" is the last resort.
    if (!options.Locale.empty()) return options.Locale;
    std::string desktop = options.IsHeadless ? "" : FindDesktopLocale();
    return desktop.empty() ? "en-US" : desktop;
}

}  // namespace

void ApplyLocale(const RunOptions& options) {
    DeviceInfo::Locale = FindLocale(options);
    // Reads the locale that was stored just above, so the order of the two lines matters.
    Culture::SetCurrent(Culture::Get(DeviceInfo::Locale));
}

void ApplyDeviceSettings(const RunOptions& options) {
    // The values from here to the Dpi are defaults and have to be written before the loop. That
    // way "movies" set to "on" still works in a headless run.
    DeviceInfo::ShowsMovies = !options.IsHeadless;
    Screen::Width = options.Width;
    Screen::Height = options.Height;
    // A picture 1280 pixels high gets 1280 / 4 = 320 dots per inch. A "dpi" setting replaces this.
    Screen::Dpi = static_cast<float>(options.Height) / UsualScreenHeight;
    // An error leaves the loop at once, and the settings applied before it stay in force.
    for (const auto& [key, value] : options.Device) ApplyDeviceSetting(key, value);
}

void ApplyDeviceSetting(const std::string& key, const std::string& value) {
    // The key is a std::string, so this compares the text and not the pointers in the table.
    auto setting = std::ranges::find(Settings, key, &Setting::key);
    if (setting == std::end(Settings))
        throw ArgumentError(fmt::format("there is no device setting \"{}\"", key));
    setting->apply(value);
}

std::string DescribeDeviceSettings() {
    std::string text;
    // Keys are padded to 24 characters so that the meanings line up: "dpi" is followed by 21
    // spaces and the one in the format.
    for (const Setting& setting : Settings) text += fmt::format("  {:24} {}\n", setting.key, setting.meaning);
    return text;
}

}  // namespace Engine
