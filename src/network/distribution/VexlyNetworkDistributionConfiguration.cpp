#include "network/distribution/VexlyNetworkDistributionConfiguration.h"

#include <algorithm>

#include "core/configurations/DataServerClient.h"

namespace Vexly::VexlyNetwork::Distribution {

namespace {

template <class T>
const T* FindAs(const Engine::Value& table, std::string_view key) {
    const Engine::Value* value = table.Find(key);
    return value ? value->As<T>() : nullptr;
}

}  // namespace

void VexlyNetworkDistributionConfiguration::ReadFields(Configurations::ConfigurationReader& read) {
    const Engine::Value document(read.GetValues());
    if (auto table = FindAs<Engine::TablePtr>(document, "APP_BRANDS")) _appBrands = *table;
    if (auto table = FindAs<Engine::TablePtr>(document, "BRAND_BLOCKED")) _brandBlocked = *table;
}

bool VexlyNetworkDistributionConfiguration::IsAppAvailable(std::string_view appCode,
                                                           const std::string& countryCode) const {
    auto brand = FindAs<std::string>(_appBrands, appCode);
    auto countries = brand && !brand->empty() ? FindAs<Engine::ListPtr>(_brandBlocked, *brand) : nullptr;
    return !countries || std::ranges::find(**countries, Engine::Value(countryCode)) == (*countries)->end();
}

}  // namespace Vexly::VexlyNetwork::Distribution

namespace Vexly::VexlyNetwork::Utilities {

using Distribution::VexlyNetworkDistributionConfiguration;

void VexlyNetworkDistributionUtility::LoadConfiguration(
    std::function<void(Configurations::DynamicConfiguration&)> callback) {
    if (s_configuration) return;
    auto& configuration =
        VexlyNetworkDistributionConfiguration::Create<VexlyNetworkDistributionConfiguration>();
    s_configuration = configuration;
    configuration.ServerResponseReceived.Add(callback);
    configuration.DataServerError.Add(std::move(callback));
    configuration.Load();
}

bool VexlyNetworkDistributionUtility::IsAppAvailable(std::string_view appCode) {
    return !s_configuration ||
           s_configuration->IsAppAvailable(appCode, Configurations::DataServerClient::GetClientCountryCode());
}

}  // namespace Vexly::VexlyNetwork::Utilities
