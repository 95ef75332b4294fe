#pragma once

#include <string>

namespace Vexly::Platforms::Applications {

/// What the program tells about itself. The platforms' module registers one.
class IApplicationService {
public:
    virtual ~IApplicationService() = default;

    /// The number of the build.
    virtual std::string GetRevision() const = 0;
};

}  // namespace Vexly::Platforms::Applications
