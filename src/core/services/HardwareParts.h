#pragma once

#include "core/services/IHardwareService.h"

namespace Vexly::Hardware {

// No inventory finds these; who asks for them has to get on without.

class ICamera : public IHardwareDevice {
public:
    virtual std::vector<Engine::Vector2> GetAvailableResolutions() const = 0;
    virtual std::string GetDepthCameraName() const = 0;
    virtual bool IsAutoFocusPointSupported() const = 0;
    virtual bool IsFrontFacing() const = 0;
    virtual std::string GetKind() const = 0;
    virtual std::string GetName() const = 0;
};

class ICpu : public IHardwareDevice {
public:
    virtual int GetCount() const = 0;
    /// In megahertz.
    virtual int GetFrequency() const = 0;
    virtual std::string GetName() const = 0;
};

class IGpu : public IHardwareDevice {
public:
    virtual int GetID() const = 0;
    virtual bool IsMultiThreaded() const = 0;
    /// In megabytes.
    virtual int GetMemorySize() const = 0;
    virtual std::string GetName() const = 0;
    virtual int GetShaderLevel() const = 0;
    /// The graphics interface that the program draws with.
    virtual std::string GetType() const = 0;
    virtual bool UvStartsAtTop() const = 0;
    virtual std::string GetVendor() const = 0;
    virtual int GetVendorID() const = 0;
    virtual std::string GetVersion() const = 0;
};

class INetworkAdapter : public IHardwareDevice {
public:
    virtual bool IsInternetAvailable() const = 0;
    virtual Engine::NetworkState GetReachability() const = 0;
};

}  // namespace Vexly::Hardware
