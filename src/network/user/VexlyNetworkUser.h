#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Value.h"
#include "network/user/VexlyNetworkTracking.h"

namespace Vexly::VexlyNetwork::Data {

class IVexlyNetworkUser : public Engine::Tracked {
public:
    /// The random name of this installation.
    virtual const std::string& GetVexlyNetworkID() const = 0;
};

/// The player as the maker's network knows them. Nothing of it names a person.
class VexlyNetworkUser : public IVexlyNetworkUser {
public:
    /// Begins with the values that were saved.
    VexlyNetworkUser();

    const std::string& GetVexlyNetworkID() const override { return _vexlyNetworkID; }
    void SetVexlyNetworkID(std::string id) { _vexlyNetworkID = std::move(id); }

    Telemetry::VexlyNetworkTracking& GetUserTelemetry() { return _userTelemetry; }
    /// By the country of the store, such as "T1EU".
    std::string GetPlayerTierByLocale() const;
    /// From "P00" to "P30".
    std::string GetPlayerSpendingTier() const;

    /// Counts this start of the program.
    void InitializeUserTelemetry(const std::string& projectID);
    void SaveTelemetry() const;

    static void SetUserProperty(const std::string& key, const Engine::Value& value);
    void BuildUserProperties() const;
    /// The installation at once, the launch a little later.
    void LogInitEvents();

    void OnSearchAdResultReceived(const Engine::TablePtr& attributionData, bool userClickedSearchAd);
    /// The player has seen an advertisement for another app of the maker that nobody asked for.
    void OnAdSeenByUser();

private:
    void LoadTelemetryData();
    void LogLaunch();

    std::string _vexlyNetworkID;
    Telemetry::VexlyNetworkTracking _userTelemetry;
};

}  // namespace Vexly::VexlyNetwork::Data
