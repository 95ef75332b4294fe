#pragma once

#include <map>
#include <memory>

#include "core/configurations/FilterableConfiguration.h"
#include "crosspromo/apps/AppCycle.h"
#include "crosspromo/apps/AppList.h"

namespace Vexly::CrossPromo {

/// The edge of the screen at which the drawer stands.
enum class eScreenPosition { BOTTOM, TOP };
constexpr auto EnumNames(eScreenPosition) {
    using enum eScreenPosition;
    return std::to_array<Engine::EnumName<eScreenPosition>>({{BOTTOM, "BOTTOM"}, {TOP, "TOP"}});
}

/// What a place's rules count.
enum class FrequencyType { LAUNCHES, GAME_LOOPS };
constexpr auto EnumNames(FrequencyType) {
    using enum FrequencyType;
    return std::to_array<Engine::EnumName<FrequencyType>>(
        {{LAUNCHES, "LAUNCHES"}, {GAME_LOOPS, "GAME_LOOPS"}});
}

/// When the drawer appears at one place of the game, and how.
struct CrossPromoLocation {
    bool Enabled = true;
    /// How many launches go by without the drawer.
    int SkipUntilSessionCount = 0;
    FrequencyType FrequencyCountType = FrequencyType::LAUNCHES;
    /// Below this count it waits closed, behind its handle.
    int TrayClosedUntilCount = 0;
    /// Below this count nothing is seen of it.
    int TrayHiddenUntilCount = 2;
    /// Every how many counts it starts open; never with 0.
    int TrayOpenFrequency = 1;
    // In one run; 0 for no limit.

    int MaxCountOpen = 0;
    int MaxCountAvailable = 0;
    bool AllowTrayToClose = false;
    eScreenPosition TrayOrientation = eScreenPosition::BOTTOM;

    // In this run.

    int CurrentCountTrayStartedOpen = 0;
    int CurrentCountTrayWasAvailable = 0;

    static CrossPromoLocation FromHashtable(const Engine::TablePtr& table);
    bool TrayCanStartOpen() const { return MaxCountOpen == 0 || CurrentCountTrayStartedOpen < MaxCountOpen; }
    bool TrayIsAvailable() const {
        return MaxCountAvailable == 0 || CurrentCountTrayWasAvailable < MaxCountAvailable;
    }
};

/// Which of the maker's apps the drawer shows, where, and how it behaves.
class CrossPromoConfiguration : public Configurations::Filtering::FilterableConfiguration {
public:
    enum class eAdTextPosition { LEFT, RIGHT };
    friend constexpr auto EnumNames(eAdTextPosition) {
        using enum eAdTextPosition;
        return std::to_array<Engine::EnumName<eAdTextPosition>>({{LEFT, "LEFT"}, {RIGHT, "RIGHT"}});
    }

    bool Enabled = true;
    bool SkipLandingPage = false;
    /// A grown-up has to agree before a store's page opens.
    bool ShowAgeGate = true;
    bool ShowAgeGateImage = true;
    float AgeGateMessageDisplayDelay = 1;
    /// One passed gate opens all further ways out until the drawer goes.
    bool SuppressExitGate = true;
    /// A closed drawer opens by itself after so many seconds; never with 0.
    float AutoOpenTime = 15;
    float CrossPromoSceneFadeInTime = 1;
    /// Of a screen on which the drawer has the size that it was drawn with.
    float TrayTargetAspectRatio = 1.333333f;
    float TrayScaler = 1;
    std::string AdTextLocalizationKey = "AD_WORD";
    std::string AdText = "AD";
    eAdTextPosition AdTextPosition = eAdTextPosition::LEFT;
    /// Pictures that cut out each icon, and lie over it; empty for none.
    std::string Mask;
    std::string Highlight;
    bool HideTrayIfNoContent = false;
    float TrayPopUpTime = 0.3f;
    bool DisableAppButtonUntilLoaded = false;
    bool AutoScrollingEnabled = true;
    /// A drawer that was left is gone for good.
    bool DestroyCrossPromoOnDisable = true;
    /// In pixels, on a screen of usual density.
    int StandardImageResolution = 128;
    // For stores that count campaigns by these.

    std::string AppCampaignToken;
    std::string ProviderToken;
    /// Only those that the creatives describe.
    VexlyNetwork::Hub::AppList Apps;

    std::string GetKey() const override { return "VexlyNetworkDrawer"; }
    /// None for a place that the document doesn't name.
    std::shared_ptr<CrossPromoLocation> FindLocation(const std::string& name) const;
    std::vector<std::string> GetRemoteTextureUris() const;
    /// So that the next run begins with the next app.
    void SaveAppCycleSettings();

protected:
    void ReadFields(Configurations::ConfigurationReader& read) override;

private:
    void ReadLocations(const Engine::Table& locations);
    void ArrangeApps(VexlyNetwork::Hub::AppList apps);

    std::map<std::string, std::shared_ptr<CrossPromoLocation>> _locations;
    VexlyNetwork::Hub::AppCycle _cycle{VexlyNetwork::Hub::VexlyNetworkHubCycle::eType::NoCycle,
                                       "VexlyNetworkDrawerAppPosition"};
    bool _reprioritizeInstalledApps = true;
    bool _showInstalledApps = false;
    int _maxNbIconToShow = 0;
};

}  // namespace Vexly::CrossPromo
