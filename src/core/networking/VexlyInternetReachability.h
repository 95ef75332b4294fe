#pragma once

#include "core/patterns/SingletonComponent.h"
#include "engine/device/DeviceInfo.h"

namespace Vexly::Networking {

/// Tells whether the internet is reachable, and when that changes.
class VexlyInternetReachability : public Patterns::Singleton::SingletonComponent<VexlyInternetReachability> {
public:
    /// Preferences by which developers pretend another network.
    static constexpr const char* InternetReachabilityFailRateKey = "VexlyInternetReachability:FailRate";
    static constexpr const char* InternetReachabilityEditorStatusKey =
        "VexlyInternetReachability:NetworkStatus";

    Engine::Event<bool> ReachabilityChanged;

    void Fields(Engine::FieldVisitor& f) override;

    /// Asked anew each time: with a fail rate, the same network answers now yes, now no.
    bool IsInternetReachable() const;

    Engine::NetworkState GetNetworkReachability() const;
    void SetNetworkReachability(Engine::NetworkState state);
    float GetFailRate() const;
    void SetFailRate(float rate);

    /// The device's report: "true", or anything else.
    void InternetIsReachableCallback(const std::string& isReachable);

protected:
    void Initialize() override;
    void Clear() override;

private:
    static inline bool s_isInternetReachable = true;
};

}  // namespace Vexly::Networking
