#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <string>

#include "engine/base/EnumNames.h"
#include "engine/base/Event.h"
#include "engine/base/Vector.h"
#include "engine/files/FileSystem.h"

namespace Engine {

enum class NetworkState { None, Carrier, Lan };
enum class BatteryStatus { Unknown, Charging, Discharging, NotCharging, Full };
constexpr auto EnumNames(BatteryStatus) {
    using enum BatteryStatus;
    return std::to_array<EnumName<BatteryStatus>>({{Unknown, "Unknown"},
                                                   {Charging, "Charging"},
                                                   {Discharging, "Discharging"},
                                                   {NotCharging, "NotCharging"},
                                                   {Full, "Full"}});
}

/// The phone that the program believes to run on. Run options and tests write these values, everybody else
/// reads.
namespace DeviceInfo {

/// The same for as long as the program stays installed.
inline std::string UniqueId = "00000000000000000000000000000000";
/// Reads the identity from the file. A new device gets a random one, which is stored there.
std::string LoadUniqueId(const Path& file);

inline std::string Model = "Desktop";
inline std::string Name = "desktop";
/// Of its Android.
inline std::string SystemVersion = "8.1.0";
inline std::string GetOperatingSystem() {
    return "Android OS " + SystemVersion + " / desktop";
}
/// Language and country, as in "fr-CA".
inline std::string Locale = "en-US";
/// Of the account of its app store, as in "CA"; the locale's own when empty.
inline std::string StoreCountry;
inline int MemoryMegabytes = 4096;
/// 0 to 1, or -1 without a battery.
inline float BatteryLevel = 1;
inline BatteryStatus Battery = BatteryStatus::Full;
/// In bytes. Without a value the real disk answers.
inline std::optional<std::int64_t> FreeStorage;
inline std::optional<std::int64_t> TotalStorage;
/// Where its sound comes out.
inline std::string AudioOutput = "Speaker";
/// In g, to the right of its screen, up, and away from who looks. At first it is held upright and still.
inline Vector3 Acceleration{0, -1, 0};
/// Where it points to, in degrees from north.
inline float Heading = 0;
/// How it is being turned, in radians per second.
inline Vector3 RotationRate;
/// The permissions that the player refuses when asked. All others are granted then.
inline std::set<std::string> RefusedPermissions;
/// Names such as "android.permission.RECORD_AUDIO".
inline std::set<std::string> GrantedPermissions;
/// Identifiers of the other programs on the device.
inline std::set<std::string> InstalledApps;
/// What its app store says of the link by which this program was installed, in JSON; empty when it says
/// nothing.
inline std::string InstallReferrer;
/// What the maker's own check says of it.
inline bool IsTestDevice = false;
/// Else its movie player reports every movie's end at once.
inline bool ShowsMovies = true;

NetworkState GetNetwork();
void SetNetwork(NetworkState state);
inline Event<NetworkState> NetworkChanged;

}  // namespace DeviceInfo

}  // namespace Engine
