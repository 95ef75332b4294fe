#pragma once

#include <string>

namespace Vexly::Platforms::Applications {

/// The files that came with the program.
class IStreamingAssets {
public:
    virtual ~IStreamingAssets() = default;
    virtual bool FileExists(const std::string& uri) const = 0;
};

/// What the program tells about itself. The platforms' module registers one.
class IApplicationService {
public:
    virtual ~IApplicationService() = default;

    /// The number of the build.
    virtual std::string GetRevision() const = 0;
    virtual const IStreamingAssets& GetStreamingAssets() const = 0;
    virtual std::string GetVersion() const = 0;
};

}  // namespace Vexly::Platforms::Applications
