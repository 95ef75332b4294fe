/*
 * Tells whether an app's code is in the user's list of installed apps.
 */
#include "network/user/AppFilter.h"

#include "network/service/VexlyNetworkService.h"

namespace Vexly::VexlyNetwork::Extensions {

bool IsAppInstalled(std::string_view app) {
    auto* user = Services::VexlyNetworkService::GetUser();
    if (!user || app.empty()) return false;
    // Commas around both texts make only whole codes match: "SEA" is found in "MUS,SEA", but "SE"
    // isn't.
    auto surrounded = [](std::string_view text) { return "," + std::string(text) + ","; };
    return surrounded(user->GetUserTelemetry().ListOfInstalledApps).find(surrounded(app)) !=
           std::string::npos;
}

}  // namespace Vexly::VexlyNetwork::Extensions
