/*
 * Reads which question gates ask, by default and by place, and keeps the one configuration that
 * they share. GetConfiguration loads it on first use and passes its updates on to a static event.
 * Reading fills the plain fields first and then the table of places, whose keys are in upper case,
 * so lookups have to use upper case, too.
 */
#include "grownup/gate/AgeGateConfiguration.h"

#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "engine/culture/Unicode.h"
#include "flow_ui/effects/VUIConfiguration.h"

namespace Vexly::AgeGates {

using Debugging::Devevid;

namespace Configurations {

// The pointer leads into the map and is good only until the overrides are read again, so use it at
// once.
const AgeGateChallengeType* AgeGateConfiguration::FindLocationOverride(std::string_view location) const {
    auto place = _locationOverrides.find(location);
    return place == _locationOverrides.end() ? nullptr : &place->second;
}

AgeGateChallengeType AgeGateConfiguration::GetLocationOverride(std::string_view location) const {
    const AgeGateChallengeType* type = FindLocationOverride(location);
    return type ? *type : DefaultChallengeType;
}

void AgeGateConfiguration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    read("MaximumAge", MaximumAge);
    read("MinimumAge", MinimumAge);
    read("ShowCloseButton", ShowCloseButton);
    read("AgeEnteredDelay", AgeEnteredDelay);
    read("FullScreenCloseButtonEnabled", FullScreenCloseButtonEnabled);
    read("ShowESRBLogoInExitGate", ShowESRBLogoInExitGate);
    read("ExitGateImages", ExitGateImages);
    // The types arrive as text and have to be turned into enum values, so they are taken from the
    // raw values.
    DefaultChallengeType =
        GetChallengeType(Extensions::GetValue(read.GetValues(), "DefaultAgeGateChallengeType", ""));
    ReadLocationOverrides(read.GetValues());
}

void AgeGateConfiguration::ReadLocationOverrides(const Engine::TablePtr& values) {
    auto overrides = Extensions::GetValue<Engine::ListPtr>(values, "AgeGateOverrides", nullptr);
    // Without a list the earlier overrides stay; an empty list removes them all.
    if (!overrides) return;
    _locationOverrides.clear();
    for (const Engine::Value& entry : *overrides) {
        // Anything but a table is passed over silently, whereas a table lacking its place or type
        // is logged. Either way the remaining entries are still read.
        if (!entry.As<Engine::TablePtr>()) continue;
        const Engine::Value* location = entry.Find("Location");
        const Engine::Value* type = entry.Find("OverrideChallengeType");
        if (!location) {
            Devevid::LogWarning("AgeGateConfiguration", "Attempting to override Age Gate without a location");
        } else if (!type) {
            Devevid::LogWarning("AgeGateConfiguration",
                                "Attempting to override Age Gate without an overriden Challenge Type");
        } else {
            // "MainMenu" is stored as "MAINMENU". Entries that differ only in case share a key,
            // and the last one wins.
            _locationOverrides[Engine::Unicode::ToUpper(Extensions::Convert<std::string>(*location).value_or(
                ""))] = GetChallengeType(Extensions::Convert<std::string>(*type).value_or(""));
        }
    }
}

}  // namespace Configurations

const Configurations::AgeGateConfiguration& Initialization::AgeGateInitializer::GetConfiguration() {
    // Returning here also keeps the handler below from being added on each call, which would
    // announce an update several times.
    if (s_configuration) return *s_configuration;
    auto& configuration =
        Vexly::UI::Initialization::VUIInitializer::Load<AgeGateConfiguration>(ConfigurationPath);
    s_configuration = configuration;
    configuration.Updated.Add([&configuration](auto&) { ConfigurationUpdated(configuration); });
    return configuration;
}

}  // namespace Vexly::AgeGates
