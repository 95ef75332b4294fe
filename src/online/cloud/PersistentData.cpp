/*
 * Finds the private id of this installation or makes one, reads the public id beside it, and keeps
 * a list of the public ids that came before. LoadData drives the search: it asks the possible
 * places in turn, stores the result under the current key and then releases the waiting handlers.
 * Ids and load flags are static, so callers share one state. SavePublicId builds the list from the
 * id in memory, so LoadData must have run before it.
 */
#include "online/cloud/PersistentData.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"
#include "core/saving/SaveManager.h"
#include "engine/crypto/Guid.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Preferences.h"
#include "video_device/platforms/GoogleBackupInterop.h"

namespace Vexly::Saving::Cloud {

using Debugging::Devevid;

namespace {

constexpr std::string_view IdTag = "CloudSaving";
constexpr const char* NetworkRecordKey = "VexlyNetwork";

// An empty JSON object counts as nothing stored, so callers need only test for an empty text.
std::string LoadFromBackup(const std::string& key) {
    std::string text = Platforms::Android::Google::Backup::GoogleBackupInterop::Load(key);
    return text == "{}" ? "" : text;
}

}  // namespace

void PersistentData::LoadData(std::function<void()> loadComplete) {
    // Added before the test, so a handler that arrives during loading is kept and called when the
    // outer call reaches its end.
    LoadComplete.Add(std::move(loadComplete));
    // Whoever hears of a value that is saved here may ask for the ids.
    if (s_isLoading) return;
    if (!s_isLoaded) {
        s_isLoading = true;
        s_privateId = FindPrivateId();
        s_isNewPrivateId = s_privateId.empty();
        if (s_isNewPrivateId) s_privateId = Engine::MakeGuid();
        // The stored text differs when the id was just made or came from another place; otherwise
        // nothing is written.
        if (LoadString(PrivateSaveKey) != s_privateId) {
            SaveString(PrivateSaveKey, s_privateId);
            // With another name, the next run would be a stranger to the account.
            Engine::Preferences::Save();
        }
        s_publicId = LoadString(PublicSaveKey);
        // A new id is random, and would make the logs of first runs differ for no reason.
        if (!s_isNewPrivateId)
            Devevid::Log(IdTag, "-CloudSaving- Loaded Private ID is: " + Shorten(s_privateId));
        if (!s_publicId.empty())
            Devevid::Log(IdTag, "-CloudSaving- Loaded Public ID is: " + Shorten(s_publicId));
        s_isLoading = false;
        s_isLoaded = true;
    }
    // The handlers are taken out before they run, so a handler that calls LoadData again adds to a
    // fresh event and none is called twice.
    std::exchange(LoadComplete, {})();
}

void PersistentData::Forget() {
    s_privateId = s_publicId = "";
    s_isLoaded = s_isNewPrivateId = false;
    LoadComplete.Clear();
}

/// Older versions kept it elsewhere.
std::string PersistentData::FindPrivateId() {
    // The first place that yields an id wins, and the later ones are not asked.
    std::string id = TakeFromSignedFile();
    if (id.empty()) id = LoadString(PrivateSaveKey);
    if (!id.empty()) return id;
    id = FindInNetworkRecord();
    if (!id.empty()) {
        Devevid::Log(
            IdTag,
            "-CloudSaving- Detected Vexly Network persistent data hashtable. Moving the private ID to "
            "current saved location as part of an update.");
        return id;
    }
    id = LoadFromBackup(PrivateSaveKey);
    if (!id.empty())
        Devevid::Log(
            IdTag,
            "-CloudSaving- Detected SharedPreferences private ID under the VEXLY_UNIQUE_USER_ID key. "
            "Moving the private ID to current saved location as part of an update.");
    return id;
}

std::string PersistentData::TakeFromSignedFile() {
    auto& manager = SaveManager::GetInstance();
    if (!manager.ContainsEncryptedKey(PrivateSaveKey)) return "";
    // The order matters: the key is registered as encrypted before it is read, and removed only
    // after that. The caller must then save the returned id again, as LoadData does.
    manager.AddEncryptedKey(PrivateSaveKey);
    std::string id = LoadString(PrivateSaveKey);
    manager.Remove(PrivateSaveKey);
    if (!id.empty())
        Devevid::Log(IdTag, "-CloudSaving- Loaded Private ID from old source (encrypted save file) is: " +
                                Shorten(id));
    return id;
}

std::string PersistentData::FindInNetworkRecord() {
    std::string record = LoadString(NetworkRecordKey);
    if (record.empty()) record = LoadFromBackup(NetworkRecordKey);
    const Engine::Value document = Json::VexlyJson::JSONDecode(record);
    auto table = document.As<Engine::TablePtr>();
    return table ? Extensions::GetValue(*table, "VexlyID", "") : "";
}

std::vector<std::string> PersistentData::LoadFormerPublicIds() {
    return Engine::Unicode::Split(LoadString(FormerPublicSaveKey), '\n');
}

bool PersistentData::IsFormerPublicId(const std::string& id) {
    return std::ranges::count(LoadFormerPublicIds(), id) > 0;
}

void PersistentData::SavePublicId(const std::string& id) {
    // With the list A, B, the current id C and the new id B, the stored list becomes A, C.
    // Dropping the new id keeps it from being current and former at once, and the test for empty
    // texts covers an installation that had no public id yet.
    std::vector<std::string> formerIds = LoadFormerPublicIds();
    formerIds.push_back(s_publicId);
    std::string lines;
    for (const std::string& former : formerIds) {
        if (!former.empty() && former != id) lines += former + "\n";
    }
    SaveString(FormerPublicSaveKey, lines);
    SaveString(PublicSaveKey, id);
    s_publicId = id;
}

std::string PersistentData::LoadString(const std::string& key) {
    return SaveManager::GetInstance().Load(key, "");
}

void PersistentData::SaveString(const std::string& key, const std::string& value) {
    SaveManager::GetInstance().Save(key, value);
}

void PersistentData::Remove(const std::string& key) {
    SaveManager::GetInstance().Remove(key);
}

}  // namespace Vexly::Saving::Cloud
