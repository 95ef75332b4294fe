/*
 * Answers plug-in calls about the network, web pages, folders and files from the simulated device.
 * DeviceClasses builds one table of class, member and function: its own rows first, then those of
 * the four other lists. A function reads its arguments by position through BridgeCall::Get, which
 * throws when one is missing. It answers with its return value or, for news that comes later,
 * through Bridge::SendMessage.
 */
#include "engine/device/DeviceClasses.h"

#include "engine/base/Log.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/objects/Scene.h"

namespace Engine {

namespace {

/// Reports the network's state to the object of this name, now and after every change.
Value WatchNetwork(const BridgeCall& call) {
    std::string name = call.Get<std::string>(0);
    auto report = [name](NetworkState state) {
        Bridge::SendMessage(name, "InternetIsReachableCallback",
                            state == NetworkState::None ? "false" : "true");
    };
    // The object is looked up before the handler is added, so an unknown name throws and leaves no
    // handler behind.
    const SceneObject* watcher = FindObject(name);
    if (!watcher) throw ArgumentError("There is no object " + name + " to report to");
    DeviceInfo::NetworkChanged.Add(report, watcher);
    // NetworkChanged fires only when the state changes, so the present one has to be reported
    // here.
    report(DeviceInfo::GetNetwork());
    return {};
}

/// The system's browser shows the page over the game. It doesn't tell when the page is left, so that counts
/// as closed at once.
Value ShowWebView(const BridgeCall& call) {
    const auto& url = call.Get<std::string>(0);
    const auto& pass = call.Get<ExitPass>(1);
    auto notify = [](const char* notice) {
        Bridge::SendMessage("NativeWebViewManager", "HandleWebViewCallback", notice);
    };
    // Without a network two messages go out, Timeout and then Close. With one, the page opens and
    // Close alone follows.
    if (DeviceInfo::GetNetwork() == NetworkState::None)
        notify("Timeout");
    else
        Application::OpenUrl(url, pass);
    notify("Close");
    return {};
}

Value CreateExternalFile(const BridgeCall& call) {
    // A permission that isn't granted, a folder that Inside turns down and an IoError all end in
    // the same answer, false.
    if (!DeviceInfo::GrantedPermissions.contains("android.permission.WRITE_EXTERNAL_STORAGE")) return false;
    auto folder = Files::Inside(Application::ExternalFolder, call.Get<std::string>(0));
    if (!folder) return false;
    try {
        Files::CreateFolder(*folder);
        Files::Replace(*folder / Files::ToName(call.Get<std::string>(1)), call.Get<std::string>(2));
        return true;
    } catch (const IoError& error) {
        Log::Exception("An external file", error);
        return false;
    }
}

Value GoToBackground(const BridgeCall&) {
    Application::GoToBackground();
    return true;
}

Value GetApplicationInfo(const BridgeCall&) {
    return BridgeObject("android.content.pm.ApplicationInfo",
                        MakeTable({{"dataDir", Application::HomeFolder.string()}}));
}

// The path was noted by the constructor's Keep. With the error code passed in, exists answers
// false instead of throwing when the file system can't tell.
Value DoesFileExist(const BridgeCall& call) {
    std::error_code ignored;
    return std::filesystem::exists(call.fields["path"].Get<std::string>(), ignored);
}

Value IsPackedFile(const BridgeCall& call) {
    return Files::Exists(call.Get<std::string>(0));
}

// The folder is captured by reference: a call gives the value it has at that moment, not the one
// from when the table was built. It must outlive the function.
Bridge::Function Answer(const Path& folder) {
    return [&folder](const BridgeCall&) { return folder.string(); };
}

}  // namespace

std::vector<BridgeEntry> DeviceClasses() {
    std::vector<BridgeEntry> classes{
        {"android.app.Activity", "getApplicationInfo", GetApplicationInfo},
        {"android.app.Activity", "moveTaskToBack", GoToBackground},
        {"com.vexly.downloads.AssetDownloader", "fileExists", IsPackedFile},
        {"com.vexly.networking.NetworkReachability", "InitializeReachabilityWrapper", WatchNetwork},
        {"com.vexly.saving.AndroidFileStorage", "getExternalFilesDir", Answer(Application::ExternalFolder)},
        {"com.vexly.saving.AndroidFileStorage", "getFilesDir", Answer(Application::DataFolder)},
        {"com.vexly.saving.Saving", "createLocalFile", CreateExternalFile},
        {"com.vexly.saving.Saving", "getPersistentDataPath", Answer(Application::DataFolder)},
        {"com.vexly.webviews.NativeWebViewController", "ShowWebView", ShowWebView},
        {"java.io.File", Bridge::Constructor, Keep({"path"})},
        {"java.io.File", "exists", DoesFileExist},
    };
    for (auto get : {DialogClasses, HardwareClasses, PermissionClasses, PlatformClasses})
        std::ranges::move(get(), std::back_inserter(classes));
    return classes;
}

}  // namespace Engine
