#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Event.h"
#include "engine/device/Bridge.h"

namespace Vexly::Analytics::GooglePlay {

/// Through which link the game was installed, and when. Seconds count from 1970, in universal time.
struct GooglePlayInstallReferrerDetails {
    /// The store ran it without installing it.
    bool GooglePlayInstant = false;
    std::int64_t InstallBeginTimestampSeconds = 0;
    std::string InstallReferrer;
    std::int64_t ReferrerClickTimestampSeconds = 0;

    /// None when the text is no JSON object. The case of names doesn't count.
    static std::optional<GooglePlayInstallReferrerDetails> Read(const std::string& json);
    std::string ToString() const;
};

/// Asks the store until it has answered once, and remembers that for all later runs.
class GooglePlayInstallReferrerClient : public Engine::BridgeProxy {
public:
    static constexpr const char* ReferrerDetailsJson = "GooglePlayInstallReferrerClientReferrerDetailsJson";

    GooglePlayInstallReferrerClient();

    Engine::Event<const GooglePlayInstallReferrerDetails&> DetailsReceived;

    /// Details that are known already are received at once.
    void RequestDetails();
    /// None before the store's first answer.
    const std::optional<GooglePlayInstallReferrerDetails>& GetDetails() const { return _details; }

    // The way to the store, which is only open while it is asked.

    bool IsConnected() const { return _store.Call("isConnected").Get<bool>(); }
    void Connect();
    void Disconnect();
    /// Empty without a connection.
    std::string GetReferrerDetailsJson() const;
    void RefreshReferrerDetails();
    void OnPluginCall(const std::string& method, const Engine::List& arguments) override;

private:
    const Engine::BridgeObject _store;
    std::optional<GooglePlayInstallReferrerDetails> _details;
    bool _isConnecting = false;
};

/// Tells telemetry in each run how the game came to the device.
class GooglePlayTelemetry : public Engine::Tracked {
public:
    void LogInstallReferrerDetails();

private:
    void OnDetailsReceived(const GooglePlayInstallReferrerDetails& details);

    GooglePlayInstallReferrerClient _client;
};

}  // namespace Vexly::Analytics::GooglePlay
