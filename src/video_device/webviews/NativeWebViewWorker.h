#pragma once

#include <string>

#include "engine/device/ExitPass.h"

namespace Vexly::WebViews::Android {

/// The device's web view, through its plug-in. It shows pages; whatever else is asked of it ends in a
/// warning.
class NativeWebViewWorker {
public:
    /// The device's notices go to the object of the NativeWebViewManager.
    static void OpenURL(const std::string& url, const Engine::ExitPass& pass);
    static std::string GetCurrentURL();

    static void SetupPageLoadJavascript(const std::string& source);
    static void SetupDomainBlacklist(const std::string& csv);
    static void SetupDomainWhitelist(const std::string& csv);
    static void SetupAllowScrolling(bool isAllowed);
    static void SetupAllowZooming(bool isAllowed);
};

}  // namespace Vexly::WebViews::Android
