#pragma once

#include <string>

#include "core/ntp/NtpClient.h"
#include "core/ntp/ValidatedTimeConfiguration.h"
#include "core/patterns/SingletonComponent.h"

namespace Vexly::Ntp {

/// The clock to use where a changed device clock would do harm. It begins with the device's time, follows the
/// network as soon as that answers, and from there on counts the real seconds. Whether it can be trusted
/// carries over between runs.
class ValidatedTime : public Patterns::Singleton::SingletonComponent<ValidatedTime> {
public:
    using Instant = Engine::Clock::Instant;

    struct SaveManagerKeys {
        static constexpr const char* UtcServerTime = "UtcServerTime";
        static constexpr const char* SecondsSinceServerResponse = "SecondsSinceServerResponse";
    };

    static inline Engine::Event<bool> TrustChanged;

    static Instant GetUtcTime();
    static Instant GetLocalTime() { return Engine::Clock::ToLocal(GetUtcTime()); }
    /// The last network time is near, by the calendar and by the running time since.
    static bool IsTrusted();

    std::string ToString() const;

    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;
    void OnAppPaused(bool isPaused) override;

protected:
    void Initialize() override;

private:
    /// Asks the network again.
    void Refresh();
    void SetUtcTime(Instant time);
    bool IsClientTimeTrusted(Instant serverTime, std::chrono::seconds drift) const;
    void OnInternetTimeReceived(Instant time);
    void OnReachabilityChanged(bool isReachable);

    NtpClient _ntpClient;
    Engine::Ref<ValidatedTimeConfiguration> _configuration;
    bool _hasReceivedServerResponse = false;
    Instant _referenceTime;
    /// The device's uptime in seconds when _referenceTime was taken.
    double _referenceTimestamp = 0;
    /// Which of the intervals since the start was counted last.
    int _lastInterval = -1;
};

}  // namespace Vexly::Ntp
