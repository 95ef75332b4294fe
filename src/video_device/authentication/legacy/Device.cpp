#include "video_device/authentication/legacy/Device.h"

#include "core/debugging/Devevid.h"
#include "engine/culture/Format.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Bridge.h"
#include "video_device/authentication/legacy/NetworkFileRequest.h"

namespace Vexly::Authentication::Legacy {

using Engine::TextOf;

namespace {

constexpr const char* MakerName = "vexly";
constexpr const char* MarkerFolder = ".Vexly";
constexpr const char* MarkerFile = "InternalDevice.json";

Engine::Value CallPlugin(std::string_view method, const Engine::List& arguments = {}) {
    return Engine::Bridge::CallStatic("com.vexly.authentication.legacy.AndroidDevice", method, arguments);
}

}  // namespace

std::string AndroidDevice::GetDeviceName() {
    return CallPlugin("GetDeviceName").Get<std::string>();
}

bool AndroidDevice::HasInternalFile(const std::string& folder, const std::string& fileName) {
    return CallPlugin("HasInternalFile", {folder, fileName}).Get<bool>();
}

bool AndroidDevice::HasVexlyGameFile(const std::string& fileName) {
    return HasInternalFile(MarkerFolder, fileName);
}

bool AndroidDevice::IsInternal() {
    return Engine::Unicode::ToLower(GetDeviceName()).find(MakerName) != std::string::npos ||
           HasVexlyGameFile(MarkerFile);
}

std::string AndroidDevice::ToString() {
    return "AndroidDevice (Name=\"" + GetDeviceName() + "\", IsInternal=" + TextOf(IsInternal()) +
           ", InternalFile=" + TextOf(HasVexlyGameFile(MarkerFile)) + ")";
}

bool Device::IsInternal() {
    return AndroidDevice::IsInternal() || s_isInNetwork;
}

void Device::LogStatus() {
    Debugging::Devevid::LogFormat("AndroidDevice", "Internal - Device: {0}, Network: {1}",
                                  {AndroidDevice::IsInternal(), s_isInNetwork});
}

void Device::UpdateStatus() {
    LogStatus();
    if (s_request) return;
    if (s_isInNetwork) return FileRequestComplete();
    // It may be forgotten before Send returns.
    auto request = s_request = std::make_shared<NetworkFileRequest>();
    request->RequestComplete.Add(OnRequestComplete);
    request->Send();
}

void Device::OnRequestComplete(bool isSuccess) {
    LogStatus();
    s_isInNetwork = isSuccess;
    s_request = nullptr;
    FileRequestComplete();
}

}  // namespace Vexly::Authentication::Legacy
