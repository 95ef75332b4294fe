#pragma once

#include <string>

#include "engine/device/Bridge.h"
#include "engine/device/ExitPass.h"

namespace Vexly::VexlyNetwork::Utilities {

/// What the network's plug-in does and knows on the device.
class VexlyNetworkNativeUtilities {
public:
    /// Nothing opens for an empty address.
    static void OpenGoogleStore(const std::string& url, const Engine::ExitPass& pass) {
        if (!url.empty())
            Engine::Bridge::CallStatic(JavaClassName, "OpenGoogleStoreWithURL",
                                       {url, Engine::Value::Object(pass)});
    }
    /// The plug-in knows no such store.
    static void OpenAmazonStore(const std::string&, const Engine::ExitPass&) {}
    static void CloseStore() {}
    /// 0 to 1.
    static float GetDeviceVolume() {
        return Engine::Bridge::CallStatic(JavaClassName, "GetDeviceVolume").Get<float>();
    }
    /// As in "arm64-v8a".
    static std::string GetAndroidDeviceArchitecture() {
        return Engine::Bridge::CallStatic(JavaClassName, "GetDeviceArchitecture").Get<std::string>();
    }

private:
    static constexpr const char* JavaClassName = "com.vexly.VexlyNetwork.VexlyNetworkNativeUtilities";
};

}  // namespace Vexly::VexlyNetwork::Utilities
