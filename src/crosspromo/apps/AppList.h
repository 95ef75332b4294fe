#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Vexly::VexlyNetwork::Hub {

/// Codes of the maker's apps, in the order in which they are promoted.
using AppList = std::vector<std::string>;

/// What the hub, its button and the drawer do with their lists.
namespace AppLists {

/// Takes out the apps that pass the test, and returns them in their order.
AppList TakeOut(AppList& apps, const std::function<bool(const std::string&)>& test);
void Append(AppList& apps, const AppList& others);

/// Apps that the player has already are left out, or else come last if asked for.
void ArrangeInstalled(AppList& apps, bool showInstalled, bool installedLast);
/// Leaves out what isn't available in the player's country.
void KeepAvailable(AppList& apps);
/// 0 keeps all, and less than that none.
void Limit(AppList& apps, int maximum);
/// The app "PIN" has a place of its own: the fifth, or the last one of a short list.
void Pin(AppList& apps);
/// The list goes round until the app at this place comes first.
void StartWith(AppList& apps, int index);

}  // namespace AppLists

}  // namespace Vexly::VexlyNetwork::Hub
