/*
 * Turns trouble with saving into telemetry events and queues them for a later sender. Both
 * LogException() overloads reduce their exception to text parameters and hand over to LogEvent(),
 * which adds the type fields, appends to the shared static QueuedEvents and then raises
 * EventQueued.
 */
#include "core/saving/SaveManagerTelemetry.h"

#include "engine/crypto/Base64.h"
#include "engine/crypto/Digest.h"
#include "engine/objects/Types.h"

namespace Vexly::Saving::Analytics {

namespace {

/// Tells two texts apart without showing what a child has saved.
std::string Summary(const std::optional<std::string>& text) {
    // A missing text gives "null", an empty one "0 bytes" and its digest, so the two stay
    // distinct.
    if (!text) return "null";
    return std::to_string(text->size()) + " bytes, SHA-256 " +
           Engine::ToHex(Engine::Digest(Engine::DigestKind::Sha256, *text));
}

}  // namespace

void SaveManagerTelemetry::LogEvent(const std::string& logType, SavingTelemetryEventType eventType,
                                    Parameters parameters) {
    // These two assignments replace entries of the same names that a caller has passed.
    parameters["eventType"] = Engine::NameOf(eventType);
    parameters["TYPE"] = logType;
    QueuedEvents.push_back(
        {.IsWhitelistIgnored = true, .Name = "DEBUG", .Parameters = std::move(parameters)});
    // Raised after the push, so that a subscriber already finds the new event in the queue.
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
              {"signedData", Summary(exception.SignedData)}});
}

}  // namespace Vexly::Saving::Analytics
