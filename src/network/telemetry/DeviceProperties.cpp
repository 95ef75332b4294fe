/*
 * Collects facts about the device as texts and sets each as a user property of telemetry.
 * SetHardwareInfoProperties walks through a table of names and functions and asks every function
 * anew, so a second call tells the values of that moment. Most functions fall back to "Unknown"
 * when the device can't tell.
 */
#include "network/telemetry/DeviceProperties.h"

#include <fmt/format.h>

#include "core/analytics/VexlyTelemetry.h"
#include "core/ntp/ValidatedTime.h"
#include "core/services/IHardwareService.h"
#include "network/utilities/VexlyNetworkHardwareSettings.h"
#include "network/utilities/VexlyNetworkNativeUtilities.h"

namespace Vexly::VexlyNetwork::Telemetry {

namespace {

constexpr const char* Unknown = "Unknown";

template <class T>
std::shared_ptr<T> GetDevice() {
    // Null when the hardware service isn't registered or gives no such device, so callers have to
    // check.
    auto hardware = Core::CoreServices::Get<Hardware::IHardwareService>();
    return hardware ? hardware->GetDevice<T>() : nullptr;
}

/// In the precision in which the device tells it: 0.29 is 29%.
std::string ToPercentage(float share) {
    // The cast cuts off the fraction, so 0.999 gives "99%". The product has to stay a float: there
    // 0.29 * 100 rounds to 29, while in double it would be just below and be cut to 28.
    return std::to_string(static_cast<int>(share * 100)) + "%";
}

std::string GetMemory() {
    int megabytes = Engine::DeviceInfo::MemoryMegabytes;
    return megabytes < 1 ? Unknown : std::to_string(megabytes);
}

std::string GetArchitecture() {
    std::string name = Utilities::VexlyNetworkNativeUtilities::GetAndroidDeviceArchitecture();
    return name.empty() ? Unknown : name;
}

// In MiB.

std::int64_t GetTotalStorage() {
    auto storage = GetDevice<Hardware::IStorage>();
    // Shifting by 20 divides by 1,048,576: 3,221,225,472 bytes give 3072.
    return storage ? storage->GetTotalSize() >> 20 : 0;
}

std::int64_t GetFreeStorage() {
    auto storage = GetDevice<Hardware::IStorage>();
    return storage ? storage->GetAvailableFreeSpace() >> 20 : 0;
}

std::string DescribeTotalStorage() {
    std::int64_t total = GetTotalStorage();
    return total > 0 ? std::to_string(total) : Unknown;
}

std::string DescribeRemainingStorage() {
    std::int64_t total = GetTotalStorage();
    // The check for a total above 0 also prevents a division by zero. With 16,000 of 64,000 MiB
    // free the share is 0.25, told as "25%".
    return total > 0 ? ToPercentage(static_cast<float>(GetFreeStorage()) / static_cast<float>(total))
                     : Unknown;
}

std::string GetTimezone() {
    auto utc = Ntp::ValidatedTime::GetUtcTime();
    // The local time less UTC is the offset, with daylight saving included where it applies.
    auto offset = std::chrono::round<std::chrono::seconds>(Engine::Clock::ToLocal(utc) - utc);
    std::chrono::hh_mm_ss time(offset);
    // hh_mm_ss holds the parts without a sign, so the minus is written separately. Five and a half
    // hours ahead gives "UTC05:30:00", three and a half behind "UTC-03:30:00".
    return fmt::format("UTC{}{:02}:{:02}:{:02}", time.is_negative() ? "-" : "", time.hours().count(),
                       time.minutes().count(), time.seconds().count());
}

std::string GetBatteryState() {
    using Engine::BatteryStatus;
    namespace Device = Engine::DeviceInfo;
    // A battery that still charges at level 1 is reported as full.
    bool isFull = Device::Battery == BatteryStatus::Charging && Device::BatteryLevel == 1;
    return std::string(Engine::NameOf(isFull ? BatteryStatus::Full : Device::Battery));
}

std::string GetBatteryLevel() {
    float level = Engine::DeviceInfo::BatteryLevel;
    // The level -1 stands for a device without a battery and must not become "-100%".
    return level == -1 ? "NoBattery" : ToPercentage(level);
}

std::string GetVolumeSource() {
    auto speaker = GetDevice<Hardware::ISpeaker>();
    std::string source = speaker ? speaker->GetAudioSource() : "";
    if (source.empty()) return Unknown;
    if (source == "Speaker" || source == "Speakers") return "Device";
    // The first kind found wins, so "Bluetooth Headphones" is told as "Bluetooth". A name that
    // fits none is passed on as it is.
    for (const char* kind : {"Bluetooth", "Headphone"}) {
        if (source.find(kind) != std::string::npos) return kind;
    }
    return source;
}

std::string GetVolumeLevel() {
    auto speaker = GetDevice<Hardware::ISpeaker>();
    return speaker ? ToPercentage(speaker->GetVolumeRatio()) : Unknown;
}

// One row for each property; a new one needs only a row here. The functions take no arguments and
// the lambda captures nothing, so all fit a plain function pointer. Free storage is told as "0",
// not "Unknown", when there is no storage device.
constexpr struct {
    const char* key;
    std::string (*get)();
} Properties[] = {
    {"DEVICE_RAM", GetMemory},
    {"DEVICE_ARCHITECTURE", GetArchitecture},
    {"DEVICE_TOTAL_STORAGE", DescribeTotalStorage},
    {"DEVICE_CURRENT_STORAGE", [] { return std::to_string(GetFreeStorage()); }},
    {"DEVICE_REMAINING_STORAGE", DescribeRemainingStorage},
    {"DEVICE_TIMEZONE", GetTimezone},
    {"DEVICE_BATTERY_STATE", GetBatteryState},
    {"DEVICE_BATTERY_LEVEL", GetBatteryLevel},
    {"DEVICE_ASPECTRATIO", Hub::Utilities::VexlyNetworkHardwareSettings::GetAspectRatio},
    {"DEVICE_VOLUME_SOURCE", GetVolumeSource},
    {"DEVICE_VOLUME_LEVEL", GetVolumeLevel},
};

}  // namespace

void SetHardwareInfoProperties() {
    for (const auto& [key, get] : Properties) Analytics::VexlyTelemetry::SetUserProperty(key, get());
}

}  // namespace Vexly::VexlyNetwork::Telemetry
