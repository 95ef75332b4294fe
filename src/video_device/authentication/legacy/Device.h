#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"

namespace Vexly::Authentication::Legacy {

class NetworkFileRequest;

/// A device that may be one of the maker's own.
class IDevice {
public:
    virtual ~IDevice() = default;
    virtual bool IsInternal() const = 0;
    virtual void SetInternal(bool isInternal) = 0;
    /// Whether having seen the maker's network counts, too.
    virtual bool UseNetworkValidation() const = 0;
    virtual std::string GetName() const = 0;
    virtual void Log(const std::string& message) const = 0;
};

/// What the device's plug-in tells of it. The maker's own devices have the maker's name in theirs, or a file
/// in a hidden folder.
class AndroidDevice : public IDevice {
public:
    static std::string GetDeviceName();
    static bool HasInternalFile(const std::string& folder, const std::string& fileName);
    /// In the maker's hidden folder.
    static bool HasVexlyGameFile(const std::string& fileName);

    bool IsInternal() const override;
    /// Always an InvalidOperationError: what this device is can't be chosen.
    void SetInternal(bool isInternal) override;
    bool UseNetworkValidation() const override { return true; }
    std::string GetName() const override { return GetDeviceName(); }
    void Log(const std::string& message) const override;
    std::string ToString() const;
};

/// The device that the program runs on. It also counts as the maker's own once it was seen in the maker's own
/// network.
class Device {
public:
    static inline Engine::Event<> FileRequestComplete;

    static bool IsInternal();
    static void SetInternal(bool isInternal) { s_device->SetInternal(isInternal); }
    /// Looks for the maker's network, unless it was seen before. One look at a time.
    static void UpdateStatus();

private:
    static void LogStatus();
    static void OnRequestComplete(bool isSuccess);

    static inline const std::unique_ptr<IDevice> s_device = std::make_unique<AndroidDevice>();
    static inline bool s_isInNetwork = false;
    static inline std::shared_ptr<NetworkFileRequest> s_request;
};

}  // namespace Vexly::Authentication::Legacy
