/*
 * Turns the plug-in's messages about search advertisements into user properties for telemetry.
 * Once the server's configuration has arrived and enables it, each property gets a placeholder. A
 * later message with details is decoded, stripped of empty entries and set under the same kind of
 * names. The token and the tracking limit go straight to telemetry without asking that switch.
 */
#include "online/analytics/SearchAdAttributionDetailsListener.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"
#include "engine/culture/Format.h"

namespace Vexly::Analytics::iOS {

using Engine::TablePtr;

namespace {

constexpr const char* AttributionProperties[] = {
    "iad-adgroup-id",    "iad-adgroup-name", "iad-attributes-version", "iad-attribution", "iad-campaign-id",
    "iad-campaign-name", "iad-click-date",   "iad-conversion-date",    "iad-creative-id", "iad-creative-name",
    "iad-keyword",       "iad-lineitem-id",  "iad-lineitem-name",      "iad-org-name"};

}  // namespace

// The strings are the names under which the methods are registered, so a renamed method must keep
// its string.
void SearchAdAttributionDetailsListener::Fields(Engine::FieldVisitor& f) {
    using Listener = SearchAdAttributionDetailsListener;
    SingletonComponent::Fields(f);
    f.Operation("AttributionTokenReceived", this, &Listener::AttributionTokenReceived);
    f.Operation("AdAttributionDetailsJson", this, &Listener::AdAttributionDetailsJson);
    f.Operation("UserLimitedAdTracking", this, &Listener::UserLimitedAdTracking);
}

void SearchAdAttributionDetailsListener::Initialize() {
    SingletonComponent::Initialize();
    auto& configuration = VexlyTelemetry::GetConfiguration();
    // A response that came before this component was ready is handled here; the event covers those
    // that follow.
    if (configuration.DidReceiveServerResponse()) OnServerResponseReceived(configuration);
    configuration.ServerResponseReceived.Add(this,
                                             &SearchAdAttributionDetailsListener::OnServerResponseReceived);
}

/// What arrives later takes the place of these.
void SearchAdAttributionDetailsListener::OnServerResponseReceived(
    Vexly::Configurations::DynamicConfiguration&) {
    if (!VexlyTelemetry::IsSearchAdAttributesEnabled()) return;
    VexlyTelemetry::SetUserProperties(CreateUserProperties("Unknown"));
}

TelemetryParameters SearchAdAttributionDetailsListener::CreateUserProperties(
    const std::string& defaultValue) {
    TelemetryParameters properties;
    // Each name gets the same value: "Unknown" gives fourteen entries that all read "Unknown".
    for (const char* property : AttributionProperties) properties[property] = defaultValue;
    return properties;
}

void SearchAdAttributionDetailsListener::AttributionTokenReceived(const std::string& token) {
    VexlyTelemetry::AttributionToken = token;
}

void SearchAdAttributionDetailsListener::UserLimitedAdTracking(const std::string& isLimited) {
    VexlyTelemetry::SetUserProperty("iad-adtracking-limited", isLimited);
    Debugging::Devevid::Log("SearchAdAttributionDetailsListener",
                            "SearchAdAttributionDetailsListener: User has limited ad tracking.");
}

void SearchAdAttributionDetailsListener::AdAttributionDetailsJson(const std::string& attributionJson) {
    auto log = [](const std::string& message) {
        Vexly::Debugging::Devevid::Log("SearchAdAttributionDetailsListener", message);
    };
    // This also ends the call when the configuration has the feature switched off, whatever the
    // message holds.
    if (attributionJson.empty() || !VexlyTelemetry::IsSearchAdAttributesEnabled())
        return log("Attribution Details were null!");
    const Engine::Value document = Json::VexlyJson::JSONDecode(attributionJson);
    auto versions = document.As<TablePtr>();
    if (!versions) return log("Could not decode attributionJason data");
    // The details must be wrapped in a single entry whose key is the version, as in {"v1": {...}}.
    // An empty table is refused too, so begin() below has an entry to point at.
    if ((*versions)->Count() != 1)
        return log("Unknown Search Ad Attribution Data format: " + attributionJson);
    const auto& [version, value] = *(*versions)->begin();
    auto details = value.As<TablePtr>();
    details ? TakeDetails(version, *details) : log("Attribution Data is null!");
}

// Keys are gathered first and removed by RemoveKeys afterwards, so the table isn't changed while
// it is being walked.
std::vector<std::string> SearchAdAttributionDetailsListener::GetKeysForValue(const Engine::Table& dictionary,
                                                                             const Engine::Value& value) {
    std::vector<std::string> keys;
    for (const auto& entry : dictionary) {
        if (entry.value == value) keys.push_back(entry.key);
    }
    return keys;
}

void SearchAdAttributionDetailsListener::RemoveKeys(Engine::Table& dictionary,
                                                    const std::vector<std::string>& keys) {
    for (const std::string& key : keys) dictionary.Remove(key);
}

// Drops null and empty entries from the table itself, in two passes, so that telemetry gets no
// blank properties and listeners of Result see the shortened table too.
void SearchAdAttributionDetailsListener::TakeDetails(const std::string& version, const TablePtr& details) {
    for (const Engine::Value& nothing : {Engine::Value(), Engine::Value("")})
        RemoveKeys(*details, GetKeysForValue(*details, nothing));
    TelemetryParameters properties;
    for (const auto& [key, value] : *details) properties[key] = Engine::TextOf(value);
    // Set after the copying, so the wrapping key wins over an entry of the same name. Only the
    // copy for telemetry gets it, not the table that Result passes on.
    properties["iad-attributes-version"] = version;
    VexlyTelemetry::SetUserProperties(properties);
    // A missing entry counts as false, and then Result stays silent although telemetry has been
    // told.
    if (Extensions::GetValue(details, "iad-attribution", false)) Result(details, true);
}

}  // namespace Vexly::Analytics::iOS
