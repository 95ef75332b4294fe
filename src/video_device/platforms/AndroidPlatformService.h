#pragma once

#include "core/services/IPlatformService.h"
#include "core/utilities/PlatformDirectoryResolver.h"
#include "video_device/platforms/AndroidNativeSpinner.h"

namespace Vexly::Platforms {

class EngineUriHandler : public IUriHandler {
public:
    void Open(const std::string& uri, const Engine::ExitPass& pass) override;
};

namespace Android {

/// The operating system, through its plug-in.
class AndroidPlatformService : public IPlatformService {
public:
    EngineUriHandler& GetUriHandler() override { return _uriHandler; }
    std::optional<Projects::Version> GetVersion() const override;
    std::shared_ptr<INativeDialog> CreateNativeDialog() override;
    bool IsInstalled(const std::string& id) const override;

    std::string GetFamily() const { return "Android"; }
    // Children play here: nobody may follow them, so nothing reads the device's identifier.
    std::string GetAdvertisingIdentifier() const { return ""; }
    bool IsAdvertisingTrackingEnabled() const { return false; }
    /// As the system itself tells it, with its version.
    std::string GetName() const;
    RuntimePlatform GetType() const { return RuntimePlatform::Android; }
    std::shared_ptr<AndroidNativeSpinner> CreateNativeSpinner();
    /// Into the system's own log.
    void LogNative(const std::string& tag, const std::string& message);
    /// Deletes all that the program saved, and ends it at once.
    void ClearData();
    std::string GetExternalStorageDirectory() const;

private:
    EngineUriHandler _uriHandler;
};

}  // namespace Android

}  // namespace Vexly::Platforms
