#pragma once

#include "core/analytics/VexlyTelemetry.h"
#include "grownup/gate/AgeGateTypes.h"

namespace Vexly::AgeGates {

/// What is told of gates. Everybody who takes part puts what they know into one store, and each event takes
/// its share out of it. Values stay from gate to gate until they are replaced or cleared.
class AgeGateTelemetry {
public:
    struct Keys {
        static constexpr const char* EntryPoint = "entry_point";
        static constexpr const char* EntryPointDetails = "entry_point_details";
        static constexpr const char* AppName = "app_name";
        static constexpr const char* HubType = "hub_type";
        static constexpr const char* CreativeName = "creative_name";
        static constexpr const char* AppCurrentlyInstalled = "app_currently_installed";
        static constexpr const char* CloseReason = "close_reason";
        static constexpr const char* Duration = "duration";
        static constexpr const char* Attempts = "attempts";
        static constexpr const char* Attempt1CorrectAnswer = "attempt1_correct_answer";
        static constexpr const char* Attempt2CorrectAnswer = "attempt2_correct_answer";
        static constexpr const char* Attempt1Images = "attempt1_images";
        static constexpr const char* Attempt2Images = "attempt2_images";
        static constexpr const char* AttemptImages = "attempt_images";
        static constexpr const char* AttemptCorrectAnswer = "attempt_correct_answer";
        static constexpr const char* GateType = "gate_type";
        static constexpr const char* AttemptResult = "attempt_result";
        static constexpr const char* ParentPositionNumber = "parent_position_number";
    };
    struct Values {
        static constexpr const char* NotCrossPromo = "NotCrossPromo";
        static constexpr const char* NotAvailable = "N/A";
        static constexpr const char* Unknown = "Unknown";
        static constexpr const char* Settings = "Settings";
        static constexpr const char* Store = "Store";
    };

    /// After each "AttemptGate", with the number of attempts.
    static inline Engine::Event<const std::string&> OnAttemptGateEvent;

    static void AddProperty(const std::string& key, std::string value) { s_store[key] = std::move(value); }
    static void ClearAgeGateTelemetry() { s_store.clear(); }
    /// The codes of the maker's apps on this device, with commas between them.
    static void SetListOfInstalledApps(std::string list) { s_installedApps = std::move(list); }

    static void OpenExitGate();
    static void CloseExitGate();
    static void AttemptAgeGate();

private:
    static void AddDefault(const char* key, const char* value) { s_store.try_emplace(key, value); }
    /// None when nobody has told.
    static const std::string* Find(const char* key);
    static const char* IsAppInstalled();
    static void LogEvent(const char* name, std::initializer_list<const char*> keys);

    static inline Analytics::TelemetryParameters s_store;
    static inline std::string s_installedApps;
};

namespace Telemetry {

/// The results of gates, for whoever shows gates of their own.
class TelemetryEvents {
public:
    static constexpr const char* MixedGateTelemetrySent = "MixedGateTelemetrySent";

    /// The first answer about the player's age tells once for ever whether it is a child.
    static void LogResult(const std::string& contextName, const std::string& location,
                          AgeGateChallengeType challengeType, AgeGateChallengeResult result,
                          int failedAttempts, const std::string& telemetryLocation);
    static void LogResultEvent(const std::string& contextName, const std::string& location,
                               AgeGateChallengeType challengeType, const std::string& result,
                               int failedAttempts, const std::string& telemetryLocation);
    static void LogMixedGateEvents();
};

/// "MAINMENU.AgeGate.Shape.Open"; without a location "AgeGate.Shape.Open".
std::string GetEventName(const std::string& location, AgeGateChallengeType challengeType,
                         std::string_view what);

}  // namespace Telemetry

}  // namespace Vexly::AgeGates
