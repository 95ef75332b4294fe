/*
 * Plugs the hub into the game's advertisement system and gets it ready. VexlyNetworkHubInitializer
 * checks the layer, registers the wrapper through Load and reports success at once. The wrapper's
 * own Initialize starts VexlyNetworkHubAdService, and SetInitComplete follows only when that
 * service raises OnInitialized. Questions about loaded advertisements go straight to the service.
 */
#include "crosspromo/hub/VexlyNetworkHubWrapper.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "crosspromo/hub/VexlyNetworkHubAdHandler.h"
#include "crosspromo/hub/VexlyNetworkHubAdService.h"
#include "crosspromo/hub/VexlyNetworkHubConfiguration.h"
#include "engine/objects/Layers.h"

namespace Vexly::VexlyNetwork::Hub {

using Services::VexlyNetworkHubAdService;

void VexlyNetworkHubWrapper::Initialize() {
    AdWrapper::Initialize();
    // Unless the configuration is enabled and IsUpdatedFromServer is true, the service isn't
    // started from here.
    if (!GetConfiguration()->Enabled || !IsUpdatedFromServer()) return;
    // Subscribed before Initialize, which may finish within the call.
    VexlyNetworkHubAdService::OnInitialized.AddOnce(this, &VexlyNetworkHubWrapper::OnSDKInitializeComplete);
    VexlyNetworkHubAdService::Initialize();
}

void VexlyNetworkHubWrapper::OnSDKInitializeComplete() {
    VexlyNetworkHubAdService::OnInitialized.Remove(this, &VexlyNetworkHubWrapper::OnSDKInitializeComplete);
    SetInitComplete();
}

void VexlyNetworkHubWrapper::CreateInstance() {
    GetHandlerInstance<VexlyNetworkHubAdHandler>();
}

VexlyNetworkHubWrapper::LoadState VexlyNetworkHubWrapper::IsInterstitialLoaded(const AdEntry& entry) {
    return VexlyNetworkHubAdService::IsAdCached(entry);
}

bool VexlyNetworkHubWrapper::IsAdsSDK() {
    // An entry counts only when it is both of type Reward and enabled; a disabled Reward entry
    // alone, or no configuration, gives false.
    auto hasReward = [](const AdEntry& entry) { return entry.Type == "Reward" && entry.Enabled; };
    return GetConfiguration() && std::ranges::any_of(GetConfiguration()->Locations, hasReward);
}

VexlyNetworkHubWrapper::AdWrapperConfiguration* VexlyNetworkHubWrapper::GetWrapperConfiguration() {
    return &Vexly::Configurations::DynamicConfiguration::Create<
        Configurations::VexlyNetworkHubConfiguration>();
}

void VexlyNetworkHubInitializer::CheckForHubLayer() {
    constexpr const char* layer = "VexlyNetworkHub";
    // A wrong or missing layer is only logged; InitializeModule goes on and registers the wrapper
    // all the same.
    if (Engine::Layers::IndexOf(layer) == 31) return;
    Debugging::Devevid::LogErrorFormat("VNW",
                                       "\"{0}\" can't be found at the correct position in your list of "
                                       "layers. Please add it at position 31.",
                                       {layer});
}

void VexlyNetworkHubInitializer::InitializeModule() {
    CheckForHubLayer();
    VexlyNetworkHubWrapper::Load();
    OnSuccess();
}

bool VexlyNetworkHubInitializer::IsModuleInitialized() {
    return Advertising::AdWrapper::IsInitialized<VexlyNetworkHubWrapper>();
}

}  // namespace Vexly::VexlyNetwork::Hub
