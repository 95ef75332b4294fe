/*
 * Decides whether the device is one of the maker's own, by its name, by a marker file or by having
 * reached the maker's network. AndroidDevice asks the plug-in for the first two, while Device adds
 * the network result and keeps it in static state for the whole program. UpdateStatus starts the
 * network request and OnRequestComplete takes in its result.
 */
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

bool AndroidDevice::IsInternal() const {
    // The name is put in lower case first, so MakerName must be lower case too: "My VEXLY Tablet"
    // matches. The file is looked for only if the name doesn't match.
    return Engine::Unicode::ToLower(GetDeviceName()).find(MakerName) != std::string::npos ||
           HasVexlyGameFile(MarkerFile);
}

void AndroidDevice::SetInternal(bool) {
    throw Engine::InvalidOperationError("Whether an Android device is internal can't be set");
}

void AndroidDevice::Log(const std::string& message) const {
    Debugging::Devevid::Log("AndroidDevice", message);
}

std::string AndroidDevice::ToString() const {
    return "AndroidDevice (Name=\"" + GetDeviceName() + "\", IsInternal=" + TextOf(IsInternal()) +
           ", InternalFile=" + TextOf(HasVexlyGameFile(MarkerFile)) + ")";
}

bool Device::IsInternal() {
    return s_device->IsInternal() || (s_device->UseNetworkValidation() && s_isInNetwork);
}

void Device::LogStatus() {
    s_device->Log(std::string("Internal - Device: ") + TextOf(s_device->IsInternal()) +
                  ", Network: " + TextOf(s_isInNetwork));
}

void Device::UpdateStatus() {
    LogStatus();
    // A request under way will raise FileRequestComplete itself.
    if (s_request) return;
    // Nothing to ask the network, but listeners still get their event and can read name and file
    // afresh.
    if (s_isInNetwork || !s_device->UseNetworkValidation()) return FileRequestComplete();
    // Send may complete at once, which clears s_request.
    auto request = s_request = std::make_shared<NetworkFileRequest>();
    request->RequestComplete.Add(OnRequestComplete);
    // The local pointer keeps the request alive until Send returns.
    request->Send();
}

void Device::OnRequestComplete(bool isSuccess) {
    LogStatus();
    // Result and request are settled before the event, so that listeners read the new state and
    // may call UpdateStatus again.
    s_isInNetwork = isSuccess;
    s_request = nullptr;
    FileRequestComplete();
}

}  // namespace Vexly::Authentication::Legacy
