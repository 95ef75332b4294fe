/*
 * Matches the packages installed on the device against a map from package names to app codes, and
 * joins the codes found into one text.
 */
#include "network/service/AppsQueryService.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "online/analytics/AndroidAppSecurity.h"

namespace Vexly::VexlyNetwork {

std::string AppsQueryService::GetListOfInstalledApps() {
    return QuerySchemeToAppAcronym(VexlyStudiosAndroidPackageIds::DEFAULT_PACKAGE_MAPPING);
}

std::string AppsQueryService::QuerySchemeToAppAcronym(const PackageMap& map) {
    std::vector<std::string> codes;
    for (const std::string& package : Analytics::Android::AndroidAppSecurity::GetInstalledPackages()) {
        auto app = map.find(package);
        // Two packages with the same code add it once. The order is that of the installed
        // packages, not of the map, and without a match the text is empty.
        if (app != map.end() && !std::ranges::count(codes, app->second)) codes.push_back(app->second);
    }
    return fmt::format("{}", fmt::join(codes, ","));
}

}  // namespace Vexly::VexlyNetwork
