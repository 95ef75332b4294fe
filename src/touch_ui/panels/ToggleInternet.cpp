/*
 * Sets its object active or inactive from the current reachability, then again on each change
 * event; without a reachability instance it doesn't subscribe and leaves the object as it is.
 */
#include "touch_ui/panels/ToggleInternet.h"

#include "core/networking/VexlyInternetReachability.h"

using Vexly::Networking::VexlyInternetReachability;

void ToggleInternet::OnCreated() {
    if (VexlyInternetReachability::IsInstanceNull()) return;
    auto& reachability = VexlyInternetReachability::GetInstance();
    reachability.ReachabilityChanged.Add(this, &ToggleInternet::OnNetworkReachabilityChanged);
    GetObject().SetActive(reachability.IsInternetReachable());
}

void ToggleInternet::OnNetworkReachabilityChanged(bool isReachable) {
    GetObject().SetActive(isReachable);
}
