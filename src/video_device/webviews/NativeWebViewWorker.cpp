/*
 * Passes web view calls to the Android plug-in by way of a static call into its controller class.
 * Only OpenURL reaches the device. The other methods log a warning with their name and drop their
 * argument, so scripts, domain lists, scrolling and zooming change nothing about a page here.
 */
#include "video_device/webviews/NativeWebViewWorker.h"

#include "core/debugging/Devevid.h"
#include "engine/device/Bridge.h"

namespace Vexly::WebViews::Android {

namespace {

void WarnNotImplemented(const char* operation) {
    Debugging::Devevid::LogWarningFormat("NativeWebViewWorker(Android)",
                                         "Method {0} is not implemented on this platform", {operation});
}

}  // namespace

void NativeWebViewWorker::OpenURL(const std::string& url, const Engine::ExitPass& pass) {
    Engine::Bridge::CallStatic("com.vexly.webviews.NativeWebViewController", "ShowWebView",
                               {url, Engine::Value::Object(pass)});
}

// The result is empty whatever page is open, so callers can't use it to find out whether there is
// one.
std::string NativeWebViewWorker::GetCurrentURL() {
    WarnNotImplemented("GetCurrentURL");
    return "";
}

void NativeWebViewWorker::SetupPageLoadJavascript(const std::string&) {
    WarnNotImplemented("SetupPageLoadJavascript");
}
void NativeWebViewWorker::SetupDomainBlacklist(const std::string&) {
    WarnNotImplemented("SetupDomainBlacklist");
}
void NativeWebViewWorker::SetupDomainWhitelist(const std::string&) {
    WarnNotImplemented("SetupDomainWhitelist");
}
void NativeWebViewWorker::SetupAllowScrolling(bool) {
    WarnNotImplemented("SetupAllowScrolling");
}
void NativeWebViewWorker::SetupAllowZooming(bool) {
    WarnNotImplemented("SetupAllowZooming");
}

}  // namespace Vexly::WebViews::Android
