#pragma once

#include <string>

namespace Vexly::VexlyNetwork::Data {

namespace PlayerDefinition {

/// In what kind of market the player's store is, such as "T1EU".
std::string CountryTierByLocale();

}  // namespace PlayerDefinition

namespace RevenueDefinition {

/// How much the player has spent, in steps from "P00" to "P30".
std::string GetPlayerSpendingTier(float totalSpent);

}  // namespace RevenueDefinition

}  // namespace Vexly::VexlyNetwork::Data
