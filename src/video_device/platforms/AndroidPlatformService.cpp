/*
 * Answers questions about the device and passes requests on to the system. Some answers come from
 * a static Java field or from the engine; the others go through one helper to static methods of a
 * single Java class, so the method names and the order of arguments here have to match that class.
 * Empty addresses and identifiers are refused with an exception before the call leaves C++.
 */
#include "video_device/platforms/AndroidPlatformService.h"

#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "video_device/platforms/AndroidNativeDialog.h"

namespace Vexly::Platforms {

void EngineUriHandler::Open(const std::string& uri, const Engine::ExitPass& pass) {
    if (uri.empty()) throw Engine::ArgumentNullError("uri");
    Engine::Application::OpenUrl(uri, pass);
}

namespace Android {

namespace {

Engine::Value CallPlugin(std::string_view method, const Engine::List& arguments = {}) {
    return Engine::Bridge::CallStatic("com.vexly.platforms.android.AndroidPlatform", method, arguments);
}

}  // namespace

std::optional<Projects::Version> AndroidPlatformService::GetVersion() const {
    auto release = Engine::Bridge::GetStatic("android.os.Build$VERSION", "RELEASE").Get<std::string>();
    // The release is free text from the system. One that Parse rejects with a FormatError becomes
    // an empty optional, so callers have to allow for an unknown version; other exceptions still
    // reach them.
    try {
        return Projects::Version::Parse(release);
    } catch (const Engine::FormatError&) {
        return {};
    }
}

std::shared_ptr<INativeDialog> AndroidPlatformService::CreateNativeDialog() {
    return std::make_shared<AndroidNativeDialog>();
}

bool AndroidPlatformService::IsInstalled(const std::string& id) const {
    if (id.empty()) throw Engine::ArgumentNullError("id");
    return CallPlugin("isInstalled", {id}).Get<bool>();
}

std::string AndroidPlatformService::GetName() const {
    return Engine::DeviceInfo::GetOperatingSystem();
}

std::shared_ptr<AndroidNativeSpinner> AndroidPlatformService::CreateNativeSpinner() {
    return std::make_shared<AndroidNativeSpinner>();
}

void AndroidPlatformService::LogNative(const std::string& tag, const std::string& message) {
    CallPlugin("logNative", {tag, message});
}

void AndroidPlatformService::ClearData() {
    CallPlugin("clearData", {Engine::Application::Identifier});
}

std::string AndroidPlatformService::GetExternalStorageDirectory() const {
    return CallPlugin("GetExternalStorageDirectory").Get<std::string>();
}

}  // namespace Android

}  // namespace Vexly::Platforms
