#pragma once

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::VexlyNetwork::Distribution {

/// Where the maker's programs may not be promoted. Each belongs to a brand:
///     {"APP_BRANDS": {"OWL": "Birds"}, "BRAND_BLOCKED": {"Birds": ["FR"]}}
class VexlyNetworkDistributionConfiguration : public Configurations::Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "VexlyNetworkDistribution"; }

    bool IsAppAvailable(std::string_view appCode, const std::string& countryCode) const;

    /// The server has answered with an error, which nobody would hear of otherwise.
    Engine::Event<DynamicConfiguration&> DataServerError;

protected:
    void ReadFields(Configurations::ConfigurationReader& read) override;
    void OnServerResponseError(Configurations::DataServerRequest&) override { DataServerError(*this); }

private:
    // A later document replaces only what it has.
    Engine::TablePtr _appBrands = Engine::MakeTable();
    Engine::TablePtr _brandBlocked = Engine::MakeTable();
};

}  // namespace Vexly::VexlyNetwork::Distribution

namespace Vexly::VexlyNetwork::Utilities {

class VexlyNetworkDistributionUtility {
public:
    /// The callback runs whenever the configuration server answers, also with an error. Only the first call
    /// counts.
    static void LoadConfiguration(std::function<void(Configurations::DynamicConfiguration&)> callback);
    /// In the player's country. So is every program as long as nothing else is known.
    static bool IsAppAvailable(std::string_view appCode);

private:
    static inline Engine::Ref<Distribution::VexlyNetworkDistributionConfiguration> s_configuration;
};

}  // namespace Vexly::VexlyNetwork::Utilities
