#pragma once

#include <string_view>

namespace Vexly::VexlyNetwork::Extensions {

/// Whether the app of the maker with this code is on the device.
bool IsAppInstalled(std::string_view app);

}  // namespace Vexly::VexlyNetwork::Extensions
