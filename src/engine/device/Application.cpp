/*
 * Sets up the folders, device id and preferences below one home folder, and reports requests to
 * leave the program as log messages and events, on which listeners act.
 */
#include "engine/device/Application.h"

#include "engine/base/Log.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/Preferences.h"

namespace Engine::Application {

void UseHome(const Path& folder) {
    HomeFolder = folder;
    DataFolder = folder / "files";
    ExternalFolder = folder / "external";
    TemporaryFolder = folder / "cache";
    for (const Path& each : {DataFolder, ExternalFolder, TemporaryFolder}) Files::CreateFolder(each);
    // Both lie beside the cache folder, not in it, so emptying that keeps them.
    DeviceInfo::UniqueId = DeviceInfo::LoadUniqueId(folder / "device-id");
    Preferences::Open(folder / "preferences.json");
}

void OpenUrl(const std::string& url, const ExitPass& pass) {
    Log::Message("Opened the address " + url);
    UrlOpened(url, pass);
}

void GoToBackground() {
    Log::Message("Went to the background");
    WentToBackground();
}

}  // namespace Engine::Application
