/*
 * Decides whether a program may be promoted in a country, by going from its code to its brand and
 * from the brand to the blocked countries. The utility keeps one configuration for the whole
 * program and asks it with the player's country. Whatever is unknown along the way counts as
 * available.
 */
#include "network/distribution/VexlyNetworkDistributionConfiguration.h"

#include <algorithm>

#include "core/configurations/DataServerClient.h"

namespace Vexly::VexlyNetwork::Distribution {

void VexlyNetworkDistributionConfiguration::ReadFields(Configurations::ConfigurationReader& read) {
    const Engine::Table& document = *read.GetValues();
    // Each table is replaced as a whole, so brands absent from a newer table are forgotten.
    if (const auto* table = document.FindAs<Engine::TablePtr>("APP_BRANDS")) _appBrands = *table;
    if (const auto* table = document.FindAs<Engine::TablePtr>("BRAND_BLOCKED")) _brandBlocked = *table;
}

bool VexlyNetworkDistributionConfiguration::IsAppAvailable(std::string_view appCode,
                                                           const std::string& countryCode) const {
    const auto* brand = _appBrands->FindAs<std::string>(appCode);
    const auto* countries =
        brand && !brand->empty() ? _brandBlocked->FindAs<Engine::ListPtr>(*brand) : nullptr;
    // With "OWL" in "Birds" and "Birds" blocked in "FR", the answer is false for "FR" and true for
    // "KE". A code without a brand, or a brand without a list, is available everywhere.
    return !countries || std::ranges::find(**countries, Engine::Value(countryCode)) == (*countries)->end();
}

}  // namespace Vexly::VexlyNetwork::Distribution

namespace Vexly::VexlyNetwork::Utilities {

using Distribution::VexlyNetworkDistributionConfiguration;

void VexlyNetworkDistributionUtility::LoadConfiguration(
    std::function<void(Configurations::DynamicConfiguration&)> callback) {
    // A later call returns here, and its callback is dropped without ever running.
    if (s_configuration) return;
    auto& configuration =
        VexlyNetworkDistributionConfiguration::Create<VexlyNetworkDistributionConfiguration>();
    s_configuration = configuration;
    // Both events get the callback before Load, so that no answer can come too early for it. It is
    // copied here because the next line moves it away.
    configuration.ServerResponseReceived.Add(callback);
    configuration.DataServerError.Add(std::move(callback));
    configuration.Load();
}

bool VexlyNetworkDistributionUtility::IsAppAvailable(std::string_view appCode) {
    return !s_configuration ||
           s_configuration->IsAppAvailable(appCode, Configurations::DataServerClient::GetClientCountryCode());
}

}  // namespace Vexly::VexlyNetwork::Utilities
