/*
 * Sorts players into coarse groups with two tables: the country of the store gives a market tier,
 * and the amount spent gives a spending tier. Both lookups take the first row that fits and end in
 * a fixed text when none does.
 */
#include "network/user/PlayerTiers.h"

#include <limits>

#include "localisation_audio/localisation/StoreLocalization.h"

namespace Vexly::VexlyNetwork::Data {

namespace {

constexpr struct {
    std::string_view countries;
    const char* tier;
} CountryTiers[] = {{"US", "T1US"}, {"AU,CA,GB", "T1EN"}, {"DE,FR,IT", "T1EU"}, {"CN,HK,MO,TW", "T1ZH"}};

constexpr struct {
    float minimum;
    float maximum;
    const char* tier;
} SpendingTiers[] = {{0, 0, "P00"},
                     {0.01f, 9.99f, "P01"},
                     {10, 19.99f, "P10"},
                     {20, 29.99f, "P20"},
                     {30, std::numeric_limits<float>::max(), "P30"}};

}  // namespace

std::string PlayerDefinition::CountryTierByLocale() {
    const std::string& countryCode =
        Purchasing::Localization::StoreLocalization::GetLocale().GetCountryCode();
    for (const auto& row : CountryTiers) {
        // A row holds all its codes in one text, so this is a search within it: "FR" is found in
        // "DE,FR,IT" and gives "T1EU".
        if (row.countries.find(countryCode) != std::string_view::npos) return row.tier;
    }
    return "TROW";
}

std::string RevenueDefinition::GetPlayerSpendingTier(float totalSpent) {
    for (const auto& row : SpendingTiers) {
        if (row.minimum <= totalSpent && totalSpent <= row.maximum) return row.tier;
    }
    // A negative sum fits no row and ends here.
    return "P00";
}

}  // namespace Vexly::VexlyNetwork::Data
