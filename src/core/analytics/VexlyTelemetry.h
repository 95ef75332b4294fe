#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/analytics/TelemetryContext.h"
#include "core/analytics/VexlyTelemetryWrapperConfiguration.h"
#include "engine/base/Event.h"

namespace Vexly::Analytics {

/// The way by which the game tells what happens in it:
///     VexlyTelemetry::LogEvent("MiniGame.Completed", {{"result", "Won"}});
/// It works from the first moment on; what the services can't take yet waits for them.
class VexlyTelemetry {
public:
    // For tools that show what is told.

    static inline Engine::Event<const std::string&, const TelemetryParameters&> EventLogged;
    /// Once for each name that an earlier run has collected.
    static inline Engine::Event<const std::string&> EventLoaded;
    static inline Engine::Event<const std::string&, const TelemetryParameters&> TimedEventStarted;
    static inline Engine::Event<const std::string&, const TelemetryParameters&> TimedEventEnded;
    /// With the property's value, or with parameters that were added to it.
    static inline Engine::Event<const std::string&, const std::string&, const TelemetryParameters&>
        UserPropertyUpdated;

    /// Whoever knows through which link the program was installed logs it now.
    static inline Engine::Event<> InstallReferrerRequested;

    /// The analytics module's start. Only the first call counts.
    static void Initialize();

    static Configurations::VexlyTelemetryWrapperConfiguration& GetConfiguration();
    /// In the current language; empty when nobody knows it.
    static std::string GetAppName();
    static const std::string& GetEmailRecipient() { return GetConfiguration().EmailRecipient; }
    static bool IsConsoleEnabled() { return GetConfiguration().IsConsoleEnabled; }
    static bool IsSearchAdAttributesEnabled() { return GetConfiguration().IsSearchAdAttributesEnabled; }
    static int GetTimerCutoffThreshold() { return GetConfiguration().TimerCutoff; }
    /// Tells which advertisement led to the program.
    static inline std::string AttributionToken;

    // "ignoreWhitelist" is only remembered beside the collected names.

    static void LogEvent(const std::string& eventName, const TelemetryParameters& parameters = {},
                         bool ignoreWhitelist = false);
    static void LogEvent(const TelemetryEvent& telemetryEvent, bool ignoreWhitelist = false) {
        LogEvent(telemetryEvent.GetEventName(), telemetryEvent.GetParameters(), ignoreWhitelist);
    }
    /// For the maker's eyes: the event "DEBUG" of this type.
    static void LogDebug(const std::string& typeName, TelemetryParameters parameters = {});
    static void StartTimedEvent(const std::string& eventName, const TelemetryParameters& parameters = {},
                                bool ignoreWhitelist = false);
    static void EndTimedEvent(const std::string& eventName, const TelemetryParameters& parameters = {},
                              bool ignoreWhitelist = false);

    /// The names of all events so far, each with 1 if it was to ignore the whitelist, else 0.
    static const Engine::TablePtr& GetTelemetryEventNames() { return s_eventNames; }
    static int GetTotalEventCounts() { return static_cast<int>(s_eventNames->Count()); }
    static Engine::Path GetTelemetryEventsFilePath();
    /// All are: what a service doesn't want, it leaves out itself.
    static bool IsEventWhitelisted(const std::string&, bool /*ignoreWhitelist*/ = false) { return true; }

    // Contexts lie one upon the other, as screens do.

    static void StartContext(std::shared_ptr<TelemetryContext> context);
    /// Logs what the context has collected.
    static void EndContext();
    static void ClearContext() { s_contextStack.clear(); }
    /// None, and an error in the log, when there is no context.
    static TelemetryContext* GetCurrentContext();
    /// "MainMenu.Settings."
    static std::string GetFullContext();

    static void SetUserProperty(const std::string& key, std::optional<std::string> value);
    /// The function is asked each time that the properties are sent.
    static void SetUserProperty(const std::string& key, std::function<std::string()> value);
    static void SetUserProperties(const TelemetryParameters& properties);
    static void AddUserProperty(const std::string& key, const TelemetryParameters& parameters);
    static void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters);
    static void UpdateUserProperties();

private:
    static void LoadLoggedEvents();
    static void SaveEventName(const std::string& eventName, bool ignoreWhitelist);

    static inline bool s_isInitialized = false;
    static inline Engine::TablePtr s_eventNames = Engine::MakeTable();
    static inline std::vector<std::shared_ptr<TelemetryContext>> s_contextStack;
};

}  // namespace Vexly::Analytics
