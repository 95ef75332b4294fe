#pragma once

#include <memory>

#include "core/configurations/FilterableConfiguration.h"
#include "crosspromo/apps/AppCycle.h"
#include "crosspromo/apps/AppList.h"

namespace Vexly::VexlyNetwork::Hub::Configurations {

/// Which apps are promoted at which places of the game.
class VexlyNetworkHubCampaignConfiguration
    : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    struct LocationEntry {
        /// The campaign's name.
        std::string Type;
        std::vector<std::string> Locations;
        AppList Apps;
        /// One passed gate opens all further ways out of the same popup.
        bool SuppressExitGate = true;
        AppCycle Cycle;

        /// The one whose turn it is. Only with apps.
        const std::string& GetApp() const { return Apps.at(static_cast<std::size_t>(Cycle.Index)); }
        /// The next one's turn comes.
        void SaveAppCyclePosition();
    };
    /// A popup keeps its campaign when a newer document comes.
    using Campaign = std::shared_ptr<LocationEntry>;

    std::string GetKey() const override { return "VexlyNetworkHubCampaign"; }
    /// In the order of the document.
    const std::vector<Campaign>& GetLocations() const { return _locations; }
    /// The first that serves the place, or none.
    Campaign FindServing(const std::string& location) const;
    /// By its name; none when the latest document doesn't have it.
    Campaign GetLocationByType(const std::string& locationType) const;

protected:
    void ReadFields(Vexly::Configurations::ConfigurationReader& read) override;

private:
    Campaign ReadCampaign(const std::string& name, const Engine::TablePtr& table) const;

    std::vector<Campaign> _locations;
    bool _rePrioritizeInstalledApps = true;
    bool _showInstalledApps = false;
};

}  // namespace Vexly::VexlyNetwork::Hub::Configurations
