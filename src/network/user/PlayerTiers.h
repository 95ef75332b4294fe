#pragma once

#include <string>
#include <string_view>

namespace Vexly::VexlyNetwork::Data {

/// In what kind of market the player's store is; two upper-case letters name its country.
std::string GetCountryTier(std::string_view countryCode);
/// How much the player has spent, in steps from "P00" to "P30".
std::string GetSpendingTier(float totalSpent);

}  // namespace Vexly::VexlyNetwork::Data
