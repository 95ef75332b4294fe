/*
 * Combines a flag that the device reports with the network state asked from the device, and lets
 * preferences replace that state or make some answers fail. Reports arrive as text in
 * InternetIsReachableCallback, which raises ReachabilityChanged only when the flag really changes.
 * SetNetworkReachability sends its pretended state down the same path, so listeners hear of it as
 * well.
 */
#include "core/networking/VexlyInternetReachability.h"

#include "engine/base/Random.h"
#include "engine/device/Bridge.h"
#include "engine/device/Preferences.h"

namespace Vexly::Networking {

using Engine::NetworkState;
namespace Preferences = Engine::Preferences;

void VexlyInternetReachability::Fields(Engine::FieldVisitor& f) {
    SingletonComponent::Fields(f);
    f.Operation("InternetIsReachableCallback", this, &VexlyInternetReachability::InternetIsReachableCallback);
}

void VexlyInternetReachability::Initialize() {
    SingletonComponent::Initialize();
    KeepAcrossScenes();
    // The flag starts as true, so it is lowered before reports are asked for: the first "true"
    // then counts as a change and reaches the listeners.
    s_isInternetReachable = false;
    Engine::Bridge::CallStatic("com.vexly.networking.NetworkReachability", "InitializeReachabilityWrapper",
                               {GetName()});
}

void VexlyInternetReachability::Clear() {
    SingletonComponent::Clear();
    StopRoutines();
    ReachabilityChanged.Clear();
}

bool VexlyInternetReachability::IsInternetReachable() const {
    bool isOnline = s_isInternetReachable || GetNetworkReachability() != NetworkState::None;
    float failRate = GetFailRate();
    // With a rate of 0.25 the answer is yes only when the drawn number is above 0.25. A rate of 0
    // or less draws nothing.
    return isOnline && (failRate <= 0 || failRate < Engine::Random::Value());
}

NetworkState VexlyInternetReachability::GetNetworkReachability() const {
    if (!Preferences::Has(InternetReachabilityEditorStatusKey)) return Engine::DeviceInfo::GetNetwork();
    return static_cast<NetworkState>(Preferences::GetInt(InternetReachabilityEditorStatusKey));
}

void VexlyInternetReachability::SetNetworkReachability(NetworkState state) {
    Preferences::SetInt(InternetReachabilityEditorStatusKey, static_cast<int>(state));
    // Comes after the preference is stored, so that a listener asking GetNetworkReachability
    // already gets the new state.
    InternetIsReachableCallback(state == NetworkState::None ? "false" : "true");
}

float VexlyInternetReachability::GetFailRate() const {
    return Preferences::GetFloat(InternetReachabilityFailRateKey);
}

void VexlyInternetReachability::SetFailRate(float rate) {
    Preferences::SetFloat(InternetReachabilityFailRateKey, rate);
}

void VexlyInternetReachability::InternetIsReachableCallback(const std::string& isReachable) {
    bool isNowReachable = isReachable == "true";
    if (isNowReachable == s_isInternetReachable) return;
    s_isInternetReachable = isNowReachable;
    ReachabilityChanged(isNowReachable);
}

}  // namespace Vexly::Networking
