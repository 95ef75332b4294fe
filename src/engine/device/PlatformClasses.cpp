/*
 * Stands in for plug-ins of the system and the maker: installed programs, store, backups, mail,
 * device check, log and the clearing of data. Functions take arguments by position and the state
 * of their object from call.fields, where constructors and setters have noted it. Most results are
 * returned directly, but the store connection and the device check answer through the noted proxy,
 * in the next frame. Mail and store pages leave the game through Application::OpenUrl and need an
 * ExitPass.
 */
#include "engine/base/Log.h"
#include "engine/base/Url.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceClasses.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/Preferences.h"
#include "engine/sound/Mixer.h"

namespace Engine {

namespace {

Value IsInstalled(const BridgeCall& call) {
    return DeviceInfo::InstalledApps.contains(call.Get<std::string>(0));
}

Value ListInstalled(const BridgeCall&) {
    // InstalledApps is a std::set, so the names come out sorted and without duplicates.
    auto names = MakeList();
    for (const std::string& name : DeviceInfo::InstalledApps) names->push_back(name);
    return names;
}

Value ConnectToStore(const BridgeCall& call) {
    // An empty InstallReferrer plays a device without the store's service: isConnected becomes
    // false and the proxy gets OnFeatureUnsupported. The field is set before the callback is sent,
    // so the proxy finds it up to date.
    bool isThere = !DeviceInfo::InstallReferrer.empty();
    call.fields["isConnected"] = isThere;
    Bridge::CallProxy(call.fields["proxy"], isThere ? "OnServiceConnected" : "OnFeatureUnsupported");
    return {};
}

Value LogNatively(const BridgeCall& call) {
    Log::Message(call.Get<std::string>(0) + ": " + call.Get<std::string>(1));
    return true;
}

Value ClearData(const BridgeCall& call) {
    // The identifier of another program clears nothing.
    if (call.Get<std::string>(0) != Application::Identifier) return {};
    for (const Path& folder :
         {Application::DataFolder, Application::ExternalFolder, Application::TemporaryFolder})
        Files::DeleteFolder(folder);
    // DeleteAll marks the table as changed, without which Save would write nothing. Save, unlike
    // SaveBeside, has finished writing when it returns; _Exit would cut off a write on another
    // thread.
    Preferences::DeleteAll();
    Preferences::Save();
    // The system gives nobody the time to save again.
    std::_Exit(0);
}

/// Also of a folder, which is what a bundle is here.
Value DoesAssetExist(const BridgeCall& call) {
    // An error while looking counts as a missing asset.
    std::error_code ignored;
    return std::filesystem::exists(Application::AssetsFolder / call.Get<std::string>(0), ignored);
}

// Loading, saving and removing all find their file here, so a key means the same file to each of
// them.
Path FindBackup(const BridgeCall& call) {
    return Application::HomeFolder / "backup" / Files::ToName(call.Get<std::string>(0));
}

Value LoadBackup(const BridgeCall& call) {
    Path file = FindBackup(call);
    // A key without a backup reads as an empty JSON object, so the caller gets a document either
    // way.
    return Files::Exists(file) ? Files::ReadText(file) : "{}";
}

Value SaveBackup(const BridgeCall& call) {
    Path file = FindBackup(call);
    // Nothing else here makes the backup folder, so each save sees to it first.
    Files::CreateFolder(file.parent_path());
    Files::Replace(file, call.Get<std::string>(1));
    return {};
}

Value RemoveBackup(const BridgeCall& call) {
    Files::Delete(FindBackup(call));
    return {};
}

/// Mail programs take a draft as an address. It has no place for the attachment's shown name and kind, nor
/// for whether the text is HTML.
Value SendEmail(const BridgeCall& call) {
    // Percent-encoding keeps an & inside a text from starting a new field: the subject "A&B"
    // travels as A%26B.
    auto field = [&](std::size_t i) { return PercentEncode(call.Get<std::string>(i)); };
    std::string draft = "mailto:?to=" + field(0) + "&subject=" + field(1) + "&body=" + field(2);
    // Argument 3 tells whether there is an attachment, and 4 is read only then. Arguments 5 to 7
    // are skipped; the pass is number 8.
    if (call.Get<bool>(3)) draft += "&attach=" + field(4);
    Application::OpenUrl(draft, call.Get<ExitPass>(8));
    return {};
}

/// The maker may leave a mark on a device.
Value HasInternalFile(const BridgeCall& call) {
    auto folder = Files::Inside(Application::ExternalFolder, call.Get<std::string>(0));
    // When Inside gives no folder, the && answers false before the folder is used.
    return folder && Files::Exists(*folder / Files::ToName(call.Get<std::string>(1)));
}

Value CheckDevice(const BridgeCall& call) {
    // setProxy has to come before refreshStatus, since the result goes to the noted proxy and not
    // to the caller.
    Bridge::CallProxy(call.fields["proxy"], "OnStatusRefreshed", {DeviceInfo::IsTestDevice});
    return {};
}

/// The store's program shows the same pages as its web site.
Value OpenStore(const BridgeCall& call) {
    Application::OpenUrl(call.Get<std::string>(0), call.Get<ExitPass>(1));
    return {};
}

#ifdef __aarch64__
constexpr const char* Architecture = "arm64-v8a";
#else
// Every build that isn't for 64-bit ARM gives this answer.
constexpr const char* Architecture = "x86_64";
#endif

}  // namespace

std::vector<BridgeEntry> PlatformClasses() {
    constexpr const char* authenticator = "com.vexly.authentication.AndroidDeviceAuthenticator";
    constexpr const char* backup = "com.vexly.platforms.android.google.backup.VexlyGoogleBackup";
    constexpr const char* device = "com.vexly.authentication.legacy.AndroidDevice";
    constexpr const char* network = "com.vexly.VexlyNetwork.VexlyNetworkNativeUtilities";
    constexpr const char* referrer = "com.vexly.analytics.GooglePlayInstallReferrerClient";
    constexpr const char* platform = "com.vexly.platforms.android.AndroidPlatform";
    // VERSION_CODE and RELEASE are static fields, answered by functions just as methods are. The
    // first class name is put together here, from the Identifier of this moment. In the referrer's
    // rows, isConnected compares with a true Value, so anything but a stored true counts as not
    // connected.
    return {
        {Application::Identifier + ".BuildConfig", "VERSION_CODE",
         [](const BridgeCall&) { return Application::Revision; }},
        {"android.os.Build$VERSION", "RELEASE", [](const BridgeCall&) { return DeviceInfo::SystemVersion; }},
        {authenticator, Bridge::Constructor, Keep({})},
        {authenticator, "refreshStatus", CheckDevice},
        {authenticator, "setProxy", Keep<Ref<BridgeProxy>>({"proxy"})},
        {backup, "LoadFromKeyValuePair", LoadBackup},
        {backup, "RemoveKey", RemoveBackup},
        {backup, "SaveToKeyValuePair", SaveBackup},
        {device, "GetDeviceName", [](const BridgeCall&) { return DeviceInfo::Name; }},
        {device, "HasInternalFile", HasInternalFile},
        {network, "GetDeviceArchitecture", [](const BridgeCall&) { return Architecture; }},
        {network, "GetDeviceVolume", [](const BridgeCall&) { return Mixer::GetVolume(); }},
        {network, "OpenGoogleStoreWithURL", OpenStore},
        {platform, "GetExternalStorageDirectory",
         [](const BridgeCall&) { return Application::ExternalFolder.string(); }},
        {platform, "clearData", ClearData},
        {platform, "isInstalled", IsInstalled},
        {platform, "logNative", LogNatively},
        {referrer, Bridge::Constructor, Keep<Ref<BridgeProxy>>({"proxy"})},
        {referrer, "connect", ConnectToStore},
        {referrer, "disconnect", [](const BridgeCall& call) { return call.fields["isConnected"] = false; }},
        {referrer, "getReferrerDetailsJSON", [](const BridgeCall&) { return DeviceInfo::InstallReferrer; }},
        {referrer, "isConnected",
         [](const BridgeCall& call) { return call.fields["isConnected"] == Value(true); }},
        {"com.vexly.analytics.AndroidAppSecurity", "getInstalledPackageNames", ListInstalled},
        {"com.vexly.email.SharingManager", "SendEmail", SendEmail},
        {"com.vexly.platforms.android.AndroidStreamingAssets", "fileExists", DoesAssetExist},
    };
}

}  // namespace Engine
