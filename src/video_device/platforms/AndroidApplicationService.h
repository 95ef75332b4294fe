#pragma once

#include "core/services/IApplicationService.h"

namespace Vexly::Platforms::Android::Applications {

class AndroidStreamingAssets : public Platforms::Applications::IStreamingAssets {
public:
    bool FileExists(const std::string& uri) const override;
};

class AndroidApplicationService : public Platforms::Applications::IApplicationService {
public:
    std::string GetRevision() const override;
    const AndroidStreamingAssets& GetStreamingAssets() const override { return _streamingAssets; }
    std::string GetVersion() const override;
    /// As its users know it.
    std::string GetName() const;

private:
    AndroidStreamingAssets _streamingAssets;
};

}  // namespace Vexly::Platforms::Android::Applications
