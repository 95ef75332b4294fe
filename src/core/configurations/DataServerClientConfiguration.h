#pragma once

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::Configurations {

/// The client's own configuration: where the server is.
class DataServerClientConfiguration : public Filtering::FilterableConfiguration {
public:
    DataServerClientConfiguration();

    std::string GetKey() const override { return "DataServerClient"; }
    bool IsCacheEnabled() const override { return false; }
    const std::string& GetProductionURL() const { return _productionURL; }
    const std::string& GetDevelopmentURL() const { return _developmentURL; }

protected:
    void ReadFields(ConfigurationReader& read) override;

private:
    std::string _productionURL;
    std::string _developmentURL;
};

}  // namespace Vexly::Configurations
