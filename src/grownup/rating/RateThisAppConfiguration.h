#pragma once

#include "core/configurations/FilterableConfiguration.h"
#include "core/configurations/UrlMap.h"

namespace Vexly::Ratings::Configurations {

/// When to ask for a rating, and where it is given.
class RateThisAppConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "RateThisApp"; }

    /// The store's page for products, without what names one. Empty when there is none.
    std::string GetUrl() const { return GetBaseUri(_platformUrl); }
    /// Only grown-ups get to the store.
    bool UseAgeGate = true;
    /// How many animals have to be played to their end before, and how often the question comes.
    int MinLoopsSession = 2;
    int MinLoopsLifetime = 6;
    int MaxPerSession = 1;

    static std::string GetBaseUri(const Vexly::Configurations::Json::UrlMap& platformUrl);

protected:
    void ReadFields(Vexly::Configurations::ConfigurationReader& read) override;

private:
    static Engine::TablePtr GetStoreUrls();

    Vexly::Configurations::Json::PlatformSpecificUrl _platformUrl{GetStoreUrls()};
};

}  // namespace Vexly::Ratings::Configurations
