#pragma once

#include "online/cloud/CloudRequest.h"

namespace Vexly::Saving::Cloud {

enum class CloudOperation { Validation, Read, Update };

/// What follows from a failure.
struct CloudReaction {
    /// The same request may succeed later.
    bool IsRepeated;
    /// What the service answers next may be older than what is here.
    bool IsServerError;
};

/// The log and telemetry hear of whatever the maker can do something about.
CloudReaction ReactTo(CloudOperation operation, const CloudRequestError& error);

}  // namespace Vexly::Saving::Cloud
