#pragma once

#include <string>
#include <vector>

#include "grownup/gate/AgeGateTypes.h"

namespace Vexly::Advertising::Helpers {

/// Who may see advertisements, where, and what grown-ups are asked before.
class AdEligibility {
public:
    static constexpr const char* BIRTHYEAR = "BIRTHYEAR";

    /// False while a request is being worked on.
    static bool CanShowAdvertisement(const std::string& location, bool ignoreTimer);
    /// Whether the settings offer to switch advertisements off.
    static bool CanToggleAdvertisement();

    /// Counts an attempt at the location being shown, and tells whether it is time for the warning.
    static bool ShouldShowAdvertisementWarning();
    /// The flow's action that opens the configured gate.
    static const char* GetFlowAction();
    static bool IsAdvertisementMixedAudienceGateEnabledByCountry();

    /// Players whose year of birth nobody knows count as just born.
    static bool IsUnderage();
    static void UpdateUnderageStatus();

    /// At the location being shown. The new count, or 0 without a location.
    static int IncreaseAttempt();
    static int GetAttemptCount(const std::string& location);
    static void LoadAttempt(const std::string& locationName);
    static void SaveAttempt(const std::string& locationName);
    /// At all locations that were counted in this run.
    static void ResetAttemptCount();
    static bool IsUnknownCountryCode(const std::string& countryCode);
    /// Other countries have other rules: in a new one, what players were asked counts no more.
    static void CheckCountryChange(const std::string& newCountry);
    static std::vector<std::string> CountriesFilteredByAction(std::string_view action);
    /// Counts one more advertisement with a reward.
    static void UpdateAdsShownToday();
};

}  // namespace Vexly::Advertising::Helpers
