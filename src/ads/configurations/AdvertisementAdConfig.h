#pragma once

#include <string>
#include <vector>

#include "engine/base/EnumNames.h"
#include "engine/base/Value.h"

namespace Vexly::Advertising::Configurations {

class AdvertisementAdConfig {
public:
    /// What grown-ups see before a child may see advertisements.
    enum class eWarningViewAction { NONE, AGE_GATE, MESSAGE_BOX, MESSAGE_BOX_AGE_GATE, AGE_GATE_MESSAGE_BOX };

    /// Once something was shown at one of the first places, only white-listed advertisements are shown at the
    /// second ones.
    struct ConditionalRule {
        std::vector<std::string> LocationsCheckedForCondition{"LocationName1"};
        std::vector<std::string> SkipDisplayForTheseLocations{"LocationName2"};
        /// Those that the rule applies to, in upper case; all when empty.
        std::vector<std::string> ServicesToCheck{"DefaultService1", "DefaultService2"};

        static ConditionalRule FromHashtable(const Engine::Table& table);
    };
};

constexpr auto EnumNames(AdvertisementAdConfig::eWarningViewAction) {
    using enum AdvertisementAdConfig::eWarningViewAction;
    return std::to_array<Engine::EnumName<AdvertisementAdConfig::eWarningViewAction>>(
        {{NONE, "NONE"},
         {AGE_GATE, "AGE_GATE"},
         {MESSAGE_BOX, "MESSAGE_BOX"},
         {MESSAGE_BOX_AGE_GATE, "MESSAGE_BOX_AGE_GATE"},
         {AGE_GATE_MESSAGE_BOX, "AGE_GATE_MESSAGE_BOX"}});
}

}  // namespace Vexly::Advertising::Configurations
