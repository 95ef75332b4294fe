#pragma once

#include <map>
#include <string>

#include "engine/device/Application.h"

namespace Vexly::VexlyNetwork {

using PackageMap = std::map<std::string, std::string, std::less<>>;

/// The codes of the maker's apps by their package names. The network's document adds those that came later.
namespace VexlyStudiosAndroidPackageIds {

inline PackageMap DEFAULT_PACKAGE_MAPPING{{Engine::Application::Identifier, "ANI"},
                                          {"com.vexly.animalband", "MUS"},
                                          {"com.vexly.buildabot", "BOT"},
                                          {"com.vexly.ladybirdgarden", "GRD"},
                                          {"com.vexly.littletrain", "TRN"},
                                          {"com.vexly.nightbats", "BAT"},
                                          {"com.vexly.whalesong", "SEA"}};

}  // namespace VexlyStudiosAndroidPackageIds

/// Finds out which of the maker's apps are on the device.
class AppsQueryService {
public:
    /// The codes of all that are, each once, with commas between them.
    static std::string GetListOfInstalledApps();
    /// The same for those of the map.
    static std::string QuerySchemeToAppAcronym(const PackageMap& map);
    /// The device can't be asked for a single app.
    static bool CheckAppInstalled(const std::string& /*app*/) { return false; }
};

}  // namespace Vexly::VexlyNetwork
