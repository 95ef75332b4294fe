#pragma once

#include "ads/services/AdStatusListener.h"
#include "crosspromo/hub/VexlyNetworkHubMoreVexly.h"

namespace Vexly::VexlyNetwork::Hub::Services {

/// Has at most one popup, and tells how it fares.
class VexlyNetworkHubMoreVexlyAdService : public Engine::Tracked {
public:
    using Status = Advertising::Services::AdvertisementServiceStatus;

    Engine::Event<Status> StatusChanged;
    /// Fingers don't reach the popup any more.
    Engine::Event<const IconMetadata&> ButtonTapped;
    Engine::Event<> AdDismissed;

    /// In place of the last popup, which is closed first.
    void Cache(const CachedAdPtr& ad);
    /// Everything that the popup shows is there.
    bool IsReady() const { return _popup && _popup->IsReady(); }
    void Show() { _popup->Show(); }
    bool IsShowing() const { return _popup && _popup->IsShowing(); }
    /// None between two advertisements.
    VexlyNetworkHubMoreVexly* GetMoreVexlyHub() const { return _popup.Get(); }
    /// Nothing happens without a popup.
    void SetTouchable(bool isTouchable);
    void UnLoadPopup();

private:
    static VexlyNetworkHubMoreVexly* LoadPopup(const CachedAd& ad);
    void OnAdDismissed();
    void OnDownloadTapped(const IconMetadata& metadata);

    Engine::Ref<VexlyNetworkHubMoreVexly> _popup;
};

}  // namespace Vexly::VexlyNetwork::Hub::Services
