#include "crosspromo/apps/AppList.h"

#include <algorithm>

#include "network/distribution/VexlyNetworkDistributionConfiguration.h"
#include "network/user/AppFilter.h"

namespace Vexly::VexlyNetwork::Hub {

AppList AppLists::TakeOut(AppList& apps, const std::function<bool(const std::string&)>& test) {
    auto rest = std::ranges::stable_partition(apps, [&](const std::string& app) { return !test(app); });
    AppList taken(rest.begin(), rest.end());
    apps.erase(rest.begin(), rest.end());
    return taken;
}

void AppLists::Append(AppList& apps, const AppList& others) {
    apps.insert(apps.end(), others.begin(), others.end());
}

void AppLists::ArrangeInstalled(AppList& apps, bool showInstalled, bool installedLast) {
    if (showInstalled && !installedLast) return;
    AppList installed = TakeOut(apps, Extensions::IsAppInstalled);
    if (showInstalled) Append(apps, installed);
}

void AppLists::KeepAvailable(AppList& apps) {
    std::erase_if(apps, [](const std::string& app) {
        return !VexlyNetwork::Utilities::VexlyNetworkDistributionUtility::IsAppAvailable(app);
    });
}

void AppLists::Limit(AppList& apps, int maximum) {
    auto count = static_cast<std::size_t>(std::max(maximum, 0));
    if (maximum != 0 && count < apps.size()) apps.resize(count);
}

void AppLists::Pin(AppList& apps) {
    constexpr std::size_t place = 4;
    auto pinned = std::ranges::find(apps, "PIN");
    if (pinned == apps.end()) return;
    auto target = apps.begin() + static_cast<std::ptrdiff_t>(std::min(place, apps.size() - 1));
    pinned < target ? std::rotate(pinned, pinned + 1, target + 1) : std::rotate(target, pinned, pinned + 1);
}

void AppLists::StartWith(AppList& apps, int index) {
    std::ranges::rotate(apps, apps.begin() + index);
}

}  // namespace Vexly::VexlyNetwork::Hub
