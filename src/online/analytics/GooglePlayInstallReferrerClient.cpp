#include "online/analytics/GooglePlayInstallReferrerClient.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "core/extensions/Convert.h"
#include "engine/base/Log.h"
#include "engine/culture/Format.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Preferences.h"
#include "engine/files/Json.h"

namespace Vexly::Analytics::GooglePlay {

using Engine::LogSeverity;
namespace Preferences = Engine::Preferences;

namespace {

template <class T>
void TakeMember(const Engine::Table& object, std::string_view name, T& field) {
    for (const auto& [key, value] : object) {
        if (Engine::Unicode::EqualIgnoringCase(key, name))
            field = Extensions::Convert<T>(value).value_or(T());
    }
}

}  // namespace

std::optional<GooglePlayInstallReferrerDetails> GooglePlayInstallReferrerDetails::Read(
    const std::string& json) {
    Engine::Value document;
    try {
        document = Engine::ParseJson(json);
    } catch (const Engine::FormatError&) {
        return {};
    }
    auto object = document.As<Engine::TablePtr>();
    if (!object) return {};
    GooglePlayInstallReferrerDetails details;
    TakeMember(**object, "GooglePlayInstant", details.GooglePlayInstant);
    TakeMember(**object, "InstallBeginTimestampSeconds", details.InstallBeginTimestampSeconds);
    TakeMember(**object, "InstallReferrer", details.InstallReferrer);
    TakeMember(**object, "ReferrerClickTimestampSeconds", details.ReferrerClickTimestampSeconds);
    return details;
}

std::string GooglePlayInstallReferrerDetails::ToString() const {
    return Engine::Format(
        "\"GooglePlayInstallReferrerDetails\" (GooglePlayInstant=\"{0}\" "
        "InstallBeginTimestampSeconds=\"{1}\" "
        "InstallReferrer=\"{2}\" ReferrerClickTimestampSeconds=\"{3}\")",
        {GooglePlayInstant, InstallBeginTimestampSeconds, InstallReferrer, ReferrerClickTimestampSeconds});
}

GooglePlayInstallReferrerClient::GooglePlayInstallReferrerClient()
    : _store(Engine::Bridge::Create("com.vexly.analytics.GooglePlayInstallReferrerClient", {AsArgument()})),
      _details(GooglePlayInstallReferrerDetails::Read(Preferences::GetText(ReferrerDetailsJson))) {}

void GooglePlayInstallReferrerClient::RequestDetails() {
    if (_details) return DetailsReceived(*_details);
    if (!IsConnected()) Connect();
}

void GooglePlayInstallReferrerClient::Connect() {
    if (!std::exchange(_isConnecting, true)) _store.Call("connect");
}

void GooglePlayInstallReferrerClient::Disconnect() {
    if (_isConnecting || IsConnected()) _store.Call("disconnect");
}

void GooglePlayInstallReferrerClient::OnPluginCall(const std::string& method, const Engine::List&) {
    struct {
        const char* method;
        LogSeverity severity;
        const char* response;
    } static constexpr calls[] = {{"OnServiceConnected", LogSeverity::Message, "OK"},
                                  {"OnServiceDisconnected", LogSeverity::Message, "SERVICE_DISCONNECTED"},
                                  {"OnServiceUnavailable", LogSeverity::Warning, "SERVICE_UNAVAILABLE"},
                                  {"OnFeatureUnsupported", LogSeverity::Message, "FEATURE_NOT_SUPPORTED"},
                                  {"OnDeveloperError", LogSeverity::Error, "DEVELOPER_ERROR"}};
    _isConnecting = false;
    for (const auto& call : calls) {
        if (method == call.method)
            Vexly::Debugging::Devevid::Log(
                "GooglePlayInstallReferrerClient",
                std::string("InstallReferrerClient.InstallReferrerResponse.") + call.response, {},
                call.severity);
    }
    if (method != "OnServiceConnected") return;
    RefreshReferrerDetails();
    Disconnect();
}

std::string GooglePlayInstallReferrerClient::GetReferrerDetailsJson() const {
    return IsConnected() ? _store.Call("getReferrerDetailsJSON").Get<std::string>() : "";
}

void GooglePlayInstallReferrerClient::RefreshReferrerDetails() {
    const std::string json = GetReferrerDetailsJson();
    if (json.empty()) return;
    Preferences::SetText(ReferrerDetailsJson, json);
    _details = GooglePlayInstallReferrerDetails::Read(json);
    if (_details) DetailsReceived(*_details);
}

void GooglePlayTelemetry::LogInstallReferrerDetails() {
    _client.DetailsReceived.AddOnce(this, &GooglePlayTelemetry::OnDetailsReceived);
    _client.RequestDetails();
}

void GooglePlayTelemetry::OnDetailsReceived(const GooglePlayInstallReferrerDetails& details) {
    VexlyTelemetry::LogEvent(
        "InstallReferral",
        {{"InstallBeginTimestampSeconds", std::to_string(details.InstallBeginTimestampSeconds)},
         {"InstallReferrer", details.InstallReferrer},
         {"ReferrerClickTimestampSeconds", std::to_string(details.ReferrerClickTimestampSeconds)}});
}

}  // namespace Vexly::Analytics::GooglePlay
