#pragma once

#include <optional>

#include "core/configurations/FilterableConfiguration.h"
#include "crosspromo/apps/AppCycle.h"
#include "crosspromo/apps/AppList.h"

namespace Vexly::VexlyNetwork::Hub::Button {

/// Where the hub's button appears, and whose icons it shows.
class VexlyNetworkHubButtonConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    struct LocationEntry {
        /// How long each icon stays, in seconds. With 0 the first one stays for good.
        int AppCycleTimeInSecs = 5;
        /// Before the first change, once in each showing.
        int CycleStartDelayInSecs = 10;
        bool EnabledForFreeUser = false;
        /// The button appears only with this.
        bool EnabledForPaidUser = false;
        /// How far it moves in from its place, in percents of that: "x,y".
        std::string ButtonOffsetPercentage = "0,0";
        /// The family of animations for each showing, in turn.
        std::vector<std::string> ButtonTypes{"Complex"};

        /// A value of another kind is an InvalidCastError.
        static LocationEntry FromHashtable(const Engine::Table& table);
        bool operator==(const LocationEntry&) const = default;
    };

    bool ShowExitGate = true;
    /// A grown-up has to open the hub.
    bool UseButtonAgeGate = false;
    VexlyNetworkHubCycle::eType CycleType = VexlyNetworkHubCycle::eType::NoCycle;
    /// In pixels, on a screen of usual density.
    int StandardImageResolution = 128;
    /// At least 1.
    int FetchFromServerInHours = 24;
    /// Pictures that are laid over each icon; empty for none.
    std::string Mask;
    std::string Outline;
    AppList Apps;
    /// They name the button's templates.
    std::vector<std::string> SimpleAnimations{"Icon_Sparkle"};
    std::vector<std::string> ComplexAnimations{"Blurb_Wave"};

    std::string GetKey() const override { return "VexlyNetworkHubButton"; }
    /// None when the button has no business there, or the entry is damaged.
    std::optional<LocationEntry> FindLocation(const std::string& location) const;
    std::vector<std::string> GetTextureUris() const;

protected:
    void ReadFields(Vexly::Configurations::ConfigurationReader& read) override;
    /// A button that is there goes when the server takes away all places.
    void ApplyOverrides(const Json::JsonFilePtr& document, const Engine::TablePtr& overrides) override;

private:
    void ReadApps(const Engine::ListPtr& apps);

    /// None without a document that says any.
    Engine::TablePtr _locations;
    int _maxNbIconToShow = 0;
    bool _reprioritizeInstalledApps = true;
    int _iconCountToReprioritizeInstalledApps = 5;
};

}  // namespace Vexly::VexlyNetwork::Hub::Button
