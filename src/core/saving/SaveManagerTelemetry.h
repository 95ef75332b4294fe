#pragma once

#include <deque>
#include <map>
#include <string>

#include "core/saving/InvalidSignatureException.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Event.h"

namespace Vexly::Saving::Analytics {

enum class SavingTelemetryEventType {
    MismatchedHash = 0,
    MismatchedLegacyHash = 1,
    HashWriteException = 2,
    SaveFileWriteException = 3,
    HashReadException = 4,
    SaveFileReadException = 5,
    ModuleUpdateSuccess = 6,
    ModuleUpdateFailure = 7,
    LegacyLoadingFailure = 8,
};

constexpr auto EnumNames(SavingTelemetryEventType) {
    using enum SavingTelemetryEventType;
    return std::to_array<Engine::EnumName<SavingTelemetryEventType>>({
        {MismatchedHash, "MismatchedHash"},
        {MismatchedLegacyHash, "MismatchedLegacyHash"},
        {HashWriteException, "HashWriteException"},
        {SaveFileWriteException, "SaveFileWriteException"},
        {HashReadException, "HashReadException"},
        {SaveFileReadException, "SaveFileReadException"},
        {ModuleUpdateSuccess, "ModuleUpdateSuccess"},
        {ModuleUpdateFailure, "ModuleUpdateFailure"},
        {LegacyLoadingFailure, "LegacyLoadingFailure"},
    });
}

struct TelemetryEvent {
    bool IsWhitelistIgnored = false;
    std::string Name;
    std::map<std::string, std::string> Parameters;
};

/// Keeps what went wrong with saving until somebody can send it: saving works long before telemetry does.
class SaveManagerTelemetry {
public:
    using Parameters = std::map<std::string, std::string>;

    /// The name of the first launch's event, and the key that remembers it.
    static constexpr const char* FirstLaunchEvent = "FirstLaunch";
    static constexpr const char* DateFormat = "dd/MM/yyyy";

    static inline Engine::Event<> EventQueued;
    /// Whoever sends the events takes them out, the oldest first.
    static inline std::deque<TelemetryEvent> QueuedEvents;

    /// There is no cloud that could be switched on.
    static bool IsCloudEnabled() { return false; }

    static void LogEvent(const std::string& logType, SavingTelemetryEventType eventType,
                         Parameters parameters = {});
    static void LogException(const std::string& logType, SavingTelemetryEventType eventType,
                             const std::exception& exception);
    static void LogException(const std::string& logType,
                             const Exceptions::InvalidSignatureException& exception);
};

}  // namespace Vexly::Saving::Analytics
