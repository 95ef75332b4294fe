#pragma once

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::Saving::Cloud {

/// The shipped values keep everything on the device, until the server says otherwise in this run.
class CloudConfiguration : public Configurations::Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "CloudSaving"; }
    bool IsCacheEnabled() const override { return false; }

    bool IsEnabled() const { return _enabled; }
    /// The account service may make an account for a player who has none.
    bool DistributesNewIDs() const { return _distributeNewIDs; }
    /// In seconds.
    float GetBatchTime() const { return _batchTime; }
    /// So many changes don't wait for the time.
    int GetBatchLimit() const { return _batchLimit; }
    const std::string& GetTargetUrl() const { return _targetUrl; }
    const std::string& GetAccountTable() const { return _accountTable; }

protected:
    void ReadFields(Configurations::ConfigurationReader& read) override {
        read("Enabled", _enabled);
        read("DistributeNewIDs", _distributeNewIDs);
        read("BatchTime", _batchTime);
        read("BatchLimit", _batchLimit);
        read("Url", _targetUrl);
        read("AccountTable", _accountTable);
    }

private:
    bool _enabled = false;
    bool _distributeNewIDs = false;
    float _batchTime = 30;
    int _batchLimit = 5;
    std::string _targetUrl;
    std::string _accountTable = "VexlyAccountIDs";
};

}  // namespace Vexly::Saving::Cloud
