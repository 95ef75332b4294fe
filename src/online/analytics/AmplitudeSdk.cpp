#include "online/analytics/AmplitudeSdk.h"

#include "core/debugging/Devevid.h"
#include "core/json/VexlyJson.h"
#include "online/cloud/PersistentData.h"

namespace Vexly::Analytics::Amplitude::Sdk {

using Engine::Value;
using Saving::Cloud::PersistentData;

namespace {

template <class Values>
Value TableOf(const Values& values) {
    auto table = Engine::MakeTable();
    for (const auto& [key, value] : values) table->Set(key, value);
    return table;
}

void Write(const char* call, std::initializer_list<Engine::Table::Entry> arguments) {
    auto line = Engine::MakeTable({{"call", call}});
    for (const auto& [key, value] : arguments) line->Set(key, value);
    std::string text = Json::VexlyJson::JSONEncode(line);
    // Whoever knows this name could write to the player's account.
    const std::string& id = PersistentData::GetPrivateId();
    for (std::size_t at = id.empty() ? text.npos : text.find(id); at != text.npos; at = text.find(id))
        text.replace(at, id.size(), PersistentData::Shorten(id));
    Vexly::Debugging::Devevid::Log("AmplitudeSdk", text);
}

}  // namespace

void init(const std::string& apiKey) {
    Write("init", {{"apiKey", PersistentData::Shorten(apiKey)}});
}
void init(const std::string& apiKey, const std::string& userId) {
    Write("init", {{"apiKey", PersistentData::Shorten(apiKey)}, {"userId", userId}});
}
void setTrackingOptions(const std::map<std::string, bool>& trackingOptions) {
    Write("setTrackingOptions", {{"trackingOptions", TableOf(trackingOptions)}});
}
void enableCoppaControl() {
    Write("enableCoppaControl", {});
}
void setServerUrl(const std::string& serverUrl) {
    Write("setServerUrl", {{"serverUrl", serverUrl}});
}
void setLogging(bool enabled) {
    Write("setLogging", {{"enabled", enabled}});
}
void trackSessionEvents(bool enabled) {
    Write("trackSessionEvents", {{"enabled", enabled}});
}
void setOnceUserProperty(const std::string& property, const std::string& value) {
    Write("setOnceUserProperty", {{"property", property}, {"value", value}});
}
void addUserProperty(const std::string& property, int value) {
    Write("addUserProperty", {{"property", property}, {"value", value}});
}
void addUserProperty(const std::string& property, const TelemetryParameters& values) {
    Write("addUserProperty", {{"property", property}, {"values", TableOf(values)}});
}
void appendUserProperty(const std::string& property, const TelemetryParameters& values) {
    Write("appendUserProperty", {{"property", property}, {"values", TableOf(values)}});
}
void setUserProperties(const TelemetryParameters& properties) {
    Write("setUserProperties", {{"properties", TableOf(properties)}});
}
void logEvent(const std::string& event) {
    Write("logEvent", {{"evt", event}});
}
void logEvent(const std::string& event, const TelemetryParameters& properties) {
    Write("logEvent", {{"evt", event}, {"properties", TableOf(properties)}});
}

}  // namespace Vexly::Analytics::Amplitude::Sdk
