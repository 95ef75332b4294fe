#pragma once

#include "ads/services/AdHandler.h"

namespace Vexly::VexlyNetwork::Hub {

/// Carries out one request with the hub. The game is quiet while the hub is open.
class VexlyNetworkHubAdHandler : public Advertising::AdHandler {
public:
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    void LoadInterstitialAd(const std::string& id) override;
    void LoadVideoAd(const std::string& id) override { LoadInterstitialAd(id); }
    void LoadHubButtonAd(const std::string& id) override { LoadInterstitialAd(id); }
    void CallService() override;
    void OnCallbackReceived(Advertising::Services::AdStatusListener& adService) override;
    void OnDisplayed() override;
    void OnDismissed() override;

private:
    void OnAdStatusReceived(Status status);
    bool IsForButton() const { return GetAdType() == Advertising::AdConfig::AdType::HubButton; }
};

}  // namespace Vexly::VexlyNetwork::Hub
