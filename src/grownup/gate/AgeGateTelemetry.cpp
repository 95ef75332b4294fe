/*
 * Gathers what is known of a gate in one static store and sends events from it. Callers add their
 * properties first and then ask for an event, which fills gaps with defaults, works out whether
 * the app is installed and picks its keys from the store. Defaults are written into the store as
 * well and stay there until replaced or cleared. The results in the Telemetry namespace don't use
 * the store: they get their values as arguments.
 */
#include "grownup/gate/AgeGateTelemetry.h"

#include "grownup/gate/UserInfo.h"

namespace Vexly::AgeGates {

using Analytics::TelemetryEvent;
using Analytics::TelemetryParameters;
using Analytics::VexlyTelemetry;

const std::string* AgeGateTelemetry::Find(const char* key) {
    auto place = s_store.find(key);
    return place == s_store.end() ? nullptr : &place->second;
}

// An app that is unknown or empty counts as not installed. The check for empty text matters: with
// an empty list, the search for two commas would otherwise succeed.
const char* AgeGateTelemetry::IsAppInstalled() {
    const std::string* app = Find(Keys::AppName);
    if (!app || app->empty()) return "false";
    // Commas around both sides make only whole codes match, also at either end: in "CAT,DOG",
    // "DOG" is found but "DO" isn't.
    bool isListed = ("," + s_installedApps + ",").find("," + *app + ",") != std::string::npos;
    return isListed ? "true" : "false";
}

// An event carries each key it was asked for, with "Unknown" where nobody has given a value.
void AgeGateTelemetry::LogEvent(const char* name, std::initializer_list<const char*> keys) {
    TelemetryParameters parameters;
    for (const char* key : keys) {
        const std::string* value = Find(key);
        parameters[key] = value ? *value : Values::Unknown;
    }
    VexlyTelemetry::LogEvent(name, parameters);
}

void AgeGateTelemetry::OpenExitGate() {
    // Worked out anew each time, since the stored answer may belong to an earlier gate's app.
    AddProperty(Keys::AppCurrentlyInstalled, IsAppInstalled());
    LogEvent("OpenExitGate", {Keys::EntryPoint, Keys::EntryPointDetails, Keys::AppName, Keys::HubType,
                              Keys::CreativeName, Keys::AppCurrentlyInstalled});
}

void AgeGateTelemetry::CloseExitGate() {
    // Defaults only fill gaps and never replace a value that is already in the store.
    AddDefault(Keys::ParentPositionNumber, "0");
    AddDefault(Keys::Attempts, "0");
    AddProperty(Keys::AppCurrentlyInstalled, IsAppInstalled());
    LogEvent("CloseExitGate",
             {Keys::EntryPoint, Keys::EntryPointDetails, Keys::AppName, Keys::HubType, Keys::CreativeName,
              Keys::Attempts, Keys::Attempt1CorrectAnswer, Keys::Attempt1Images, Keys::Attempt2CorrectAnswer,
              Keys::Attempt2Images, Keys::ParentPositionNumber, Keys::AppCurrentlyInstalled, Keys::Duration,
              Keys::CloseReason});
}

void AgeGateTelemetry::AttemptAgeGate() {
    AddDefault(Keys::Attempts, "0");
    AddDefault(Keys::EntryPointDetails, Values::NotAvailable);
    for (const char* key :
         {Keys::AttemptImages, Keys::AttemptCorrectAnswer, Keys::HubType, Keys::CreativeName, Keys::AppName})
        AddDefault(key, Values::NotCrossPromo);
    // The loop above has made sure of an entry, so this is never empty for want of one.
    const std::string& app = s_store[Keys::AppName];
    // The game's own settings and store are no apps that could be installed, so "Settings" gives
    // "N/A", while other names are looked up in the list.
    bool isOwnPlace = app == Values::Settings || app == Values::Store;
    AddProperty(Keys::AppCurrentlyInstalled, isOwnPlace ? Values::NotAvailable : IsAppInstalled());
    LogEvent("AttemptGate",
             {Keys::EntryPoint, Keys::EntryPointDetails, Keys::GateType, Keys::AppName, Keys::Attempts,
              Keys::AttemptImages, Keys::AttemptCorrectAnswer, Keys::HubType, Keys::CreativeName,
              Keys::AppCurrentlyInstalled, Keys::Duration, Keys::AttemptResult});
    // Passes a copy, because a handler may change or clear the store while the event is being
    // raised.
    OnAttemptGateEvent(std::string(s_store[Keys::Attempts]));
}

namespace Telemetry {

// The dot after the location comes only with a location. "STORE", Age and "Closed" give
// "STORE.AgeGate.Age.Closed".
std::string GetEventName(const std::string& location, AgeGateChallengeType challengeType,
                         std::string_view what) {
    std::string name = location.empty() ? "" : location + ".";
    return name.append("AgeGate.").append(Engine::NameOf(challengeType)).append(".").append(what);
}

void TelemetryEvents::LogResult(const std::string& contextName, const std::string& location,
                                AgeGateChallengeType challengeType, AgeGateChallengeResult result,
                                int failedAttempts, const std::string& telemetryLocation) {
    // A cancelled gate is reported as "Closed"; other results go by their enum names.
    bool isClosed = result == AgeGateChallengeResult::Cancelled;
    std::string name(isClosed ? "Closed" : Engine::NameOf(result));
    LogResultEvent(contextName, location, challengeType, name, failedAttempts, telemetryLocation);
    auto& saves = Saving::SaveManager::GetInstance();
    // The saved mark outlasts the session, so the events about age are sent once. Gates of other
    // types neither check nor set it.
    if (challengeType != AgeGateChallengeType::Age || saves.ContainsKey(MixedGateTelemetrySent)) return;
    saves.Save(MixedGateTelemetrySent, true);
    LogMixedGateEvents();
}

void TelemetryEvents::LogResultEvent(const std::string& contextName, const std::string& location,
                                     AgeGateChallengeType challengeType, const std::string& result,
                                     int failedAttempts, const std::string& telemetryLocation) {
    // Contexts with "AgeGate" anywhere in their name are gathered under that one event name;
    // others keep their own.
    TelemetryEvent event(contextName.find("AgeGate") != std::string::npos ? "AgeGate" : contextName);
    if (!location.empty()) event.AddParameter("Location", location);
    if (!result.empty()) event.AddParameter("Age Gate Result", result);
    event.AddParameter("Failed Attempts", std::to_string(failedAttempts));
    event.AddParameter("Challenge Type", std::string(Engine::NameOf(challengeType)));
    // The same parameters go out twice, first under the detailed name and then under the
    // context's. The telemetry location appears only in the detailed name, the plain location only
    // among the parameters.
    VexlyTelemetry::LogEvent(GetEventName(telemetryLocation, challengeType, result), event.GetParameters(),
                             true);
    VexlyTelemetry::LogEvent(event, true);
}

// Asks UserInfo at this moment, so the player's age has to be stored before. The answer is sent
// once as part of the event's name and once as a parameter: a child gives "MixedGate.UnderAge" and
// then "MixedGate" with "True".
void TelemetryEvents::LogMixedGateEvents() {
    bool isUnderage = UserInfo::GetShared().IsUnderage();
    VexlyTelemetry::LogEvent(isUnderage ? "MixedGate.UnderAge" : "MixedGate.OverAge", {}, true);
    VexlyTelemetry::LogEvent("MixedGate", {{"IsUnderage", isUnderage ? "True" : "False"}}, true);
}

}  // namespace Telemetry

}  // namespace Vexly::AgeGates
