/*
 * Reads, stores and removes texts by key through static methods of one Java class. Nothing is
 * cached here, so each call crosses the bridge, and Save and Remove drop whatever the Java side
 * returns.
 */
#include "video_device/platforms/GoogleBackupInterop.h"

#include "engine/device/Bridge.h"

namespace Vexly::Platforms::Android::Google::Backup {

namespace {

constexpr const char* Plugin = "com.vexly.platforms.android.google.backup.VexlyGoogleBackup";

}  // namespace

std::string GoogleBackupInterop::Load(const std::string& key) {
    return Engine::Bridge::CallStatic(Plugin, "LoadFromKeyValuePair", {key}).Get<std::string>();
}

void GoogleBackupInterop::Save(const std::string& key, const std::string& value) {
    Engine::Bridge::CallStatic(Plugin, "SaveToKeyValuePair", {key, value});
}

void GoogleBackupInterop::Remove(const std::string& key) {
    Engine::Bridge::CallStatic(Plugin, "RemoveKey", {key});
}

}  // namespace Vexly::Platforms::Android::Google::Backup
