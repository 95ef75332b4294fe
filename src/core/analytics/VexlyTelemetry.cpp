/*
 * Takes events, timed events and user properties from the game, hands them to
 * TelemetryServiceManager, and then raises an event of its own for tools that watch. A single
 * event is queued, logged or left out for each active service, or kept by the manager while there
 * is no service at all. Initialize connects the sources whose changes alter user properties and
 * loads the event names of earlier runs. The configuration is created at its first use, which may
 * be before Initialize.
 */
#include "core/analytics/VexlyTelemetry.h"

#include "core/analytics/EventService.h"
#include "core/analytics/TelemetryServiceManager.h"
#include "core/analytics/TelemetrySources.h"
#include "core/configurations/DataServerClient.h"
#include "core/debugging/Devevid.h"
#include "core/json/VexlyJson.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/projects/ProjectMetadata.h"
#include "core/saving/SaveManager.h"
#include "core/services/CoreServices.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Application.h"

namespace Vexly::Analytics {

using Configurations::VexlyTelemetryWrapperConfiguration;
using Networking::VexlyInternetReachability;
using Services::TelemetryService;
using Services::TelemetryServiceManager;
using Vexly::Configurations::DataServerClient;
using Vexly::Configurations::DataServerClientLocale;

namespace {

void TellWhereTheDeviceIs(DataServerClientLocale& locale) {
    VexlyTelemetry::SetUserProperty("DATA_SERVER_COUNTRY", locale.GetCountryCode());
    VexlyTelemetry::SetUserProperty("DATA_SERVER_REGION", locale.GetRegionCode());
}

/// "2.23.2_1.2.0-dev": the wrapped SDK's version, if any, and the module's own.
std::string GetVersions(const Projects::ModuleMetadata& module) {
    std::string sdk = module.GetSdkVersion() ? module.GetSdkVersion()->ToString() : "";
    return (sdk.empty() ? "" : sdk + "_") + module.GetVersion().ToString();
}

void TellPackageVersions() {
    const auto* project = Projects::ProjectMetadata::GetInstance();
    if (!project) return;
    for (const std::string& id : VexlyTelemetry::GetConfiguration().PackagesUserProperties) {
        // A package that the project doesn't contain gives an empty text and so sets no property
        // at all, rather than one with an empty value.
        const Projects::ModuleMetadata* module = project->GetModuleMetadata(id);
        std::string versions = module ? GetVersions(*module) : "";
        if (!versions.empty()) VexlyTelemetry::SetUserProperty("PACKAGE_" + module->GetName(), versions);
    }
}

/// "A..B" becomes "A.UNKNOWN.B".
std::string FillGaps(const std::string& eventName) {
    // Only two dots in a row count as a gap, so "A." and ".B" pass unchanged.
    if (eventName.find("..") == std::string::npos) return eventName;
    std::string filled;
    // Each part is written with a dot before it; substr(1) then takes off the very first one.
    for (const std::string& part : Engine::Unicode::Split(eventName + '.', '.'))
        filled += '.' + (part.empty() ? "UNKNOWN" : part);
    return filled.substr(1);
}

/// An event waits while the service may still learn from the network whether to send it.
bool MustWait(const TelemetryService& service) {
    // A disabled service always waits. An enabled one waits only if it can queue and the internet
    // is reachable; offline it gets the event at once, if CanLogEvent agrees.
    return !service.IsEnabled() ||
           (service.CanQueueEvents() && VexlyInternetReachability::GetInstance().IsInternetReachable());
}

}  // namespace

void VexlyTelemetry::Initialize() {
    if (s_isInitialized) return;
    // Set before the work starts, so that a call from one of the steps below returns at once.
    s_isInitialized = true;
    Core::CoreServices::Set<Services::IEventService>(std::make_shared<Services::EventService>());
    DataServerClient::LocaleUpdated.Add(TellWhereTheDeviceIs);
    // The listener above serves later updates; this call records what is known by now.
    TellWhereTheDeviceIs(DataServerClient::GetLocale());
    // Sending the properties again also asks their functions again, which is how texts that depend
    // on the language get renewed.
    TelemetrySources::Changed.Add(UpdateUserProperties);
    LoadLoggedEvents();
    InstallReferrerRequested();
    SetUserProperty("ICLOUD_ENABLED", Saving::SaveManager::GetInstance().IsCloudEnabled() ? "True" : "False");
    TellPackageVersions();
}

VexlyTelemetryWrapperConfiguration& VexlyTelemetry::GetConfiguration() {
    static Engine::Ref<VexlyTelemetryWrapperConfiguration> configuration;
    if (!configuration) {
        // The reference is set before Load runs, so a call to GetConfiguration during loading gets
        // this same object and doesn't create another.
        configuration =
            Vexly::Configurations::DynamicConfiguration::Create<VexlyTelemetryWrapperConfiguration>();
        configuration->Load();
    }
    return *configuration;
}

std::string VexlyTelemetry::GetAppName() {
    return TelemetrySources::LocalizedText(GetConfiguration().AppNameLocalizationKey);
}

void VexlyTelemetry::LogEvent(const std::string& eventName, const TelemetryParameters& parameters,
                              bool ignoreWhitelist) {
    SaveEventName(eventName, ignoreWhitelist);
    std::string name = FillGaps(eventName);
    // Without services the list below is empty, so the event is kept here and not sent twice. If
    // there are services but none is active, it is not kept.
    if (!TelemetryServiceManager::HasServices())
        TelemetryServiceManager::KeepForFirstService(name, parameters);
    for (const auto& service : TelemetryServiceManager::GetListOfServices()) {
        if (MustWait(*service))
            service->QueueEvent(name, parameters);
        else if (service->CanLogEvent(name))
            service->LogEvent(name, parameters);
    }
    // Raised even if no service took the event, and with the filled name, while SaveEventName gets
    // the name as it came.
    EventLogged(name, parameters);
}

void VexlyTelemetry::LogDebug(const std::string& typeName, TelemetryParameters parameters) {
    // A "TYPE" that the caller has already put in stays as it is.
    parameters.try_emplace("TYPE", typeName);
    LogEvent("DEBUG", parameters, true);
}

void VexlyTelemetry::StartTimedEvent(const std::string& eventName, const TelemetryParameters& parameters,
                                     bool ignoreWhitelist) {
    SaveEventName(eventName, ignoreWhitelist);
    // MustWait and CanLogEvent are not asked here: the manager passes the call to all services,
    // active or not.
    TelemetryServiceManager::StartTimedEvent(eventName, parameters);
    TimedEventStarted(eventName, parameters);
}

void VexlyTelemetry::EndTimedEvent(const std::string& eventName, const TelemetryParameters& parameters,
                                   bool ignoreWhitelist) {
    SaveEventName(eventName, ignoreWhitelist);
    TelemetryServiceManager::EndTimedEvent(eventName, parameters);
    TimedEventEnded(eventName, parameters);
}

Engine::Path VexlyTelemetry::GetTelemetryEventsFilePath() {
    return Engine::Application::DataFolder / "TelemetryEvents.json";
}

void VexlyTelemetry::LoadLoggedEvents() {
    Engine::Path file = GetTelemetryEventsFilePath();
    if (!Engine::Files::Exists(file)) return;
    // SaveEventName writes the whole table back, so the earlier names must be in it first, or the
    // next save would lose them.
    s_eventNames = Json::VexlyJsonExtensions::HashtableFromJson(Engine::Files::ReadText(file));
    for (const auto& [name, ignored] : *s_eventNames) EventLoaded(name);
}

void VexlyTelemetry::SaveEventName(const std::string& eventName, bool ignoreWhitelist) {
    if (!GetConfiguration().IsEventNameCollectionEnabled) return;
    // A name that comes again keeps one entry, with the flag of its latest call. The whole file is
    // written anew for each event.
    s_eventNames->Set(eventName, ignoreWhitelist ? 1 : 0);
    Engine::Files::Replace(GetTelemetryEventsFilePath(), Json::VexlyJson::JSONEncode(s_eventNames, true));
}

void VexlyTelemetry::StartContext(std::shared_ptr<TelemetryContext> context) {
    s_contextStack.push_back(std::move(context));
}

void VexlyTelemetry::EndContext() {
    if (s_contextStack.empty()) return;
    // The context logs while it is still on the stack, so GetFullContext still includes its name.
    // ClearContext drops contexts without this step.
    s_contextStack.back()->LogEvents();
    s_contextStack.pop_back();
}

TelemetryContext* VexlyTelemetry::GetCurrentContext() {
    // The stack keeps its share of the ownership, so the pointer shouldn't be held beyond
    // EndContext or ClearContext.
    if (!s_contextStack.empty()) return s_contextStack.back().get();
    Debugging::Devevid::LogError("VexlyTelemetry", "There is no context on the stack");
    return nullptr;
}

std::string VexlyTelemetry::GetFullContext() {
    std::string names;
    for (const auto& context : s_contextStack) names += context->GetContextName() + ".";
    return names;
}

void VexlyTelemetry::SetUserProperty(const std::string& key, std::optional<std::string> value) {
    TelemetryServiceManager::SetUserProperty(key, value);
    // For a missing value listeners get an empty text, while the stored property reads "null".
    // They also get the key in its original letter case.
    UserPropertyUpdated(key, value.value_or(""), {});
}

void VexlyTelemetry::SetUserProperty(const std::string& key, std::function<std::string()> value) {
    TelemetryServiceManager::SetUserProperty(key, value);
    // The function is asked here once more, besides any call made while sending, so it should be
    // cheap and bear repeated calls.
    UserPropertyUpdated(key, value ? value() : "", {});
}

void VexlyTelemetry::SetUserProperties(const TelemetryParameters& properties) {
    TelemetryServiceManager::SetUserProperties(properties);
    for (const auto& [key, value] : properties) UserPropertyUpdated(key, value, {});
}

void VexlyTelemetry::AddUserProperty(const std::string& key, const TelemetryParameters& parameters) {
    TelemetryServiceManager::AddUserProperty(key, parameters);
    UserPropertyUpdated(key, "", parameters);
}

void VexlyTelemetry::AppendUserProperty(const std::string& key, const TelemetryParameters& parameters) {
    TelemetryServiceManager::AppendUserProperty(key, parameters);
    UserPropertyUpdated(key, "", parameters);
}

void VexlyTelemetry::UpdateUserProperties() {
    TelemetryServiceManager::UpdateUserProperties();
}

}  // namespace Vexly::Analytics
