#include "core/saving/SaveManagerTelemetry.h"

#include "engine/crypto/Base64.h"
#include "engine/objects/Types.h"

namespace Vexly::Saving::Analytics {

void SaveManagerTelemetry::LogEvent(const std::string& logType, SavingTelemetryEventType eventType,
                                    Parameters parameters) {
    parameters["eventType"] = Engine::NameOf(eventType);
    parameters["TYPE"] = logType;
    QueuedEvents.push_back(
        {.IsWhitelistIgnored = true, .Name = "DEBUG", .Parameters = std::move(parameters)});
    EventQueued();
}

void SaveManagerTelemetry::LogException(const std::string& logType, SavingTelemetryEventType eventType,
                                        const std::exception& exception) {
    std::string text = Engine::FullTypeName(typeid(exception)) + ": " + exception.what();
    LogEvent(logType, eventType, {{"EXCEPTION", text}});
}

void SaveManagerTelemetry::LogException(const std::string& logType,
                                        const Exceptions::InvalidSignatureException& exception) {
    const auto& expected = exception.ExpectedSignature;
    LogEvent(logType, SavingTelemetryEventType::MismatchedHash,
             {{"expectedSignature", expected ? Engine::ToBase64(*expected) : "null"},
              {"signature", Engine::ToBase64(exception.Signature)},
              {"signedData", exception.SignedData.value_or("null")}});
}

}  // namespace Vexly::Saving::Analytics
