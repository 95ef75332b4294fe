#pragma once

#include <functional>
#include <initializer_list>

#include "crosspromo/apps/AppList.h"
#include "crosspromo/apps/AppPictures.h"

namespace Vexly::VexlyNetwork::Hub {

/// The icons by which the hub's button and the drawer show the maker's apps.
namespace AppIcons {

/// Where all icons of the apps are, and the other pictures whose paths aren't empty.
std::vector<std::string> GetUris(const AppList& apps, std::initializer_list<std::string> others);
/// Brings them to the device, in place of pictures that nobody shows any more.
void Download(std::vector<std::string> uris, std::function<void()> done);
/// Whether an icon of this app has been downloaded.
bool IsThere(const std::string& app);
/// One of the app's downloaded icons, or none.
AppPictures::Picture Draw(const std::string& app);

}  // namespace AppIcons

}  // namespace Vexly::VexlyNetwork::Hub
