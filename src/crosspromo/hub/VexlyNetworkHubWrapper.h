#pragma once

#include "ads/services/AdWrapper.h"
#include "core/initialization/ModuleInitializer.h"

namespace Vexly::VexlyNetwork::Hub {

/// What opened the hub.
enum class eHubTrigger { NONE, AUTOMATIC, HUB_BUTTON_TAPPED };

/// The hub as one of the game's advertisement services, and in fact the only one.
class VexlyNetworkHubWrapper : public Advertising::AdWrapper {
public:
    static constexpr const char* MODULE_KEY = "VEXLYNETWORKHUB";

    static inline eHubTrigger HubTrigger = eHubTrigger::NONE;

    static void Load() { RegisterService<VexlyNetworkHubWrapper>(MODULE_KEY); }

    void Initialize() override;
    void CreateInstance() override;
    LoadState IsInterstitialLoaded(const AdEntry& entry) override;
    LoadState IsVideoAdLoaded(const AdEntry& entry) override { return IsInterstitialLoaded(entry); }
    LoadState IsHubButtonAdLoaded(const AdEntry& entry) override { return IsInterstitialLoaded(entry); }
    /// With advertisements that have a reward it counts as somebody else's.
    bool IsAdsSDK() override;

protected:
    AdWrapperConfiguration* GetWrapperConfiguration() override;

private:
    void OnSDKInitializeComplete();
};

class VexlyNetworkHubInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;

private:
    /// The hub is drawn there, above all else.
    static void CheckForHubLayer();
};

}  // namespace Vexly::VexlyNetwork::Hub
