#include "online/cloud/CloudFailures.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"

namespace Vexly::Saving::Cloud {

namespace {

constexpr struct {
    const char* Name;
    const char* TooLong;
    /// Less may have to be sent by then.
    bool RepeatsTooLong;
} Operations[] = {{"validation", "-CloudSaving- Validation user error. URI/Payload too long/large.", true},
                  {"read", "-CloudSaving- Read error. URI/Payload too long/large. Error code: {0}", false},
                  {"update", "-CloudSaving- Update error. URI/Payload too long/large.", true}};

enum class Failure { Passing, TooLong, OfServer, Unknown };

Failure Classify(const CloudRequestError& error) {
    const int status = error.ResponseCode;
    if (error.IsNetworkError) return Failure::Passing;
    if (status == 413 || status == 414 || status == 431) return Failure::TooLong;
    return status < 500 ? Failure::Passing : status < 600 ? Failure::OfServer : Failure::Unknown;
}

}  // namespace

CloudReaction ReactTo(CloudOperation operation, const CloudRequestError& error) {
    const auto& [name, tooLong, repeatsTooLong] = Operations[static_cast<std::size_t>(operation)];
    const Failure failure = Classify(error);
    const std::string status = std::to_string(error.ResponseCode);
    if (failure == Failure::TooLong) Debugging::Devevid::LogErrorFormat("CloudSaving", tooLong, {status});
    if (failure == Failure::TooLong || failure == Failure::OfServer)
        Vexly::Analytics::VexlyTelemetry::LogEvent("CloudSavingHttpError",
                                                   {{"http_error_code", status}, {"location", name}});
    return {failure == Failure::Passing || (failure == Failure::TooLong && repeatsTooLong),
            failure == Failure::OfServer};
}

}  // namespace Vexly::Saving::Cloud
