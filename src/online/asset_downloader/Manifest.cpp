/*
 * Keeps two lists of files with their hashes: the server's, fetched as an ordinary download, and
 * the device's own, stored as JSON. Initialize reads the local list and requests the server's;
 * when that request completes, TakeServerManifest loads it and opens the way for Record. From then
 * on Record copies the server's hash into the local list for a file that has come, and saves.
 * SynchronizeFiles needs the server's list to be loaded, since it takes its paths from there.
 */
#include "online/asset_downloader/Manifest.h"

#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"
#include "core/networking/ReceivedContent.h"
#include "engine/culture/Format.h"
#include "online/asset_downloader/AssetDirectory.h"
#include "online/asset_downloader/BulkRequest.h"

namespace Vexly::Downloads::Manifest {

using Engine::Path;
using Json::VexlyJson;

namespace {

Path ManifestPath(const char* name) {
    return ManifestManager::GetPersistentDataPath() / name;
}

/// So that the server is asked for another, even if it has the same.
void DeleteUnreadable(const Path& file) {
    const bool isThere = Engine::Files::Exists(file);
    // A readable file stays, so that the last answer is still there to fall back on.
    if (isThere && !Networking::ReceivedContent::IsDocument(Engine::Files::ReadText(file)))
        Engine::Files::Delete(file);
}

// A missing file gives an empty value, from which the constructor makes a manifest without files.
template <class T>
T ReadManifest() {
    Path file = ManifestPath(T::LocalFileName);
    return T(Engine::Files::Exists(file) ? VexlyJson::JSONDecode(Engine::Files::ReadText(file))
                                         : Engine::Value());
}

}  // namespace

// Only the hash is taken; Downloading and Exists describe this device and stay.
void ManifestData::Update(const ManifestData& data) {
    if (!data.Hash.empty()) Hash = data.Hash;
}

Engine::TablePtr ManifestData::ToHashtable() const {
    auto table =
        Engine::MakeTable({{"downloading", Engine::TextOf(Downloading)}, {"exists", Engine::TextOf(Exists)}});
    // An unknown hash is left out, and ParseHashtable reads the missing entry back as an empty
    // one.
    if (!Hash.empty()) table->Set("hash", Hash);
    return table;
}

ManifestData ManifestData::ParseHashtable(const Engine::TablePtr& table) {
    using Extensions::GetValue;
    return {GetValue(table, "hash", ""), GetValue(table, "downloading", false),
            GetValue(table, "exists", false)};
}

std::string ManifestData::ToString() const {
    std::string text = "[ManifestData";
    for (const auto& [name, value] : *ToHashtable()) text += Engine::Format("\n  {0} = {1}", {name, value});
    return text + "]";
}

Manifest::Manifest(const Engine::Value& document) {
    const auto* files = document.As<Engine::TablePtr>();
    // A document that isn't a table leaves the manifest empty instead of failing.
    if (!files) return;
    for (const auto& [path, data] : **files) {
        if (const auto* table = data.As<Engine::TablePtr>())
            _files[path] = ManifestData::ParseHashtable(*table);
    }
}

// Points into the map: adding other files doesn't disturb it, but replacing the whole manifest
// does.
const ManifestData* Manifest::Find(const std::string& path) const {
    auto file = _files.find(path);
    return file == _files.end() ? nullptr : &file->second;
}

std::string Manifest::GetHash(const std::string& path) const {
    const ManifestData* data = Find(path);
    return data ? data->Hash : "";
}

void LocalManifest::Add(const std::string& path, const ManifestData& data, bool saveImmediate) {
    Debugging::Devevid::Log("LocalManifest", "Adding " + path);
    // An existing entry is left as it was, and the exception comes before anything is marked as
    // changed.
    if (!_files.emplace(path, data).second)
        throw Engine::ArgumentError("The manifest knows the file already: " + path);
    TakeChange(saveImmediate);
}

// Copies the server's entry with its flags, so Exists isn't set here as it is in Update.
void LocalManifest::AddFromServerManifest(const std::string& path, bool saveImmediate) {
    if (const ManifestData* data = ManifestManager::GetServerManifest().Find(path))
        Add(path, *data, saveImmediate);
}

void LocalManifest::Update(const std::string& path, const ManifestData& data, bool saveImmediate) {
    // Replaces the whole entry, so callers who want to keep old values must start from a copy, as
    // Record does.
    ManifestData& file = _files[path] = data;
    file.Exists = true;
    TakeChange(saveImmediate);
}

// Without an immediate save the change stays in memory until the next Save, which writes all
// changes together.
void LocalManifest::TakeChange(bool saveImmediate) {
    _cacheChanged = true;
    if (saveImmediate) Save();
}

std::string LocalManifest::ToJson() const {
    auto document = Engine::MakeTable();
    for (const auto& [path, data] : _files) document->Set(path, data.ToHashtable());
    return VexlyJson::JSONEncode(document, true, true);
}

void LocalManifest::Save() {
    if (!_cacheChanged) return;
    Path file = ManifestPath(LocalFileName);
    Engine::Files::CreateFolder(file.parent_path());
    Engine::Files::Replace(file, ToJson());
    Debugging::Devevid::Log("LocalManifest", "Saving");
    // Cleared only after the file has been replaced, so that a write that throws leaves the change
    // to be saved later.
    _cacheChanged = false;
}

void ManifestManager::Initialize() {
    // Further calls do nothing, whether the first is still waiting or has finished.
    if (s_isInitialized || s_isInitializing) return;
    s_isInitializing = true;
    s_localManifest = ReadManifest<LocalManifest>();
    // Has to happen before the request starts, because the request deals with the same file.
    DeleteUnreadable(ManifestPath(ServerManifest::LocalFileName));
    auto request = std::make_shared<Requests::AssetDownloadRequest>(ServerManifest::LocalFileName);
    // Added before the start, so that the completion can't be missed.
    request->OnCompleted.Add([](Requests::AssetDownloadRequest&) { TakeServerManifest(); });
    request->StartDownload();
}

void ManifestManager::TakeServerManifest() {
    s_serverManifest = ReadManifest<ServerManifest>();
    s_isInitializing = false;
    s_isInitialized = true;
}

void ManifestManager::SynchronizeFiles() {
    std::vector<std::string> paths;
    for (const auto& [path, data] : s_serverManifest.GetFiles()) paths.push_back(path);
    // The manifest's file name serves as the tag by which the downloader can find this request. A
    // file that fails doesn't stop the others.
    auto request = std::make_shared<Requests::BulkRequest>(ServerManifest::LocalFileName, paths, false);
    // Kept so that IsSynchronized can tell when the request is done.
    s_synchronization = request;
    request->StartDownload();
}

Path ManifestManager::GetPersistentDataPath() {
    return FileIO::Files::Persistent.GetPath();
}

// Does nothing before initialization or for a file the server doesn't list, the manifest itself
// included if it has no entry.
void ManifestManager::Record(const std::string& path) {
    const ManifestData* known = s_serverManifest.Find(path);
    if (!s_isInitialized || !known) return;
    const ManifestData* own = s_localManifest.Find(path);
    // The first record only adds the entry; a later one goes through Update and sets Exists.
    if (!own) return s_localManifest.AddFromServerManifest(path, true);
    // Works on a copy that keeps the device's flags. With "a1" here and "b2" on the server, "b2"
    // is saved; an empty server hash leaves "a1".
    ManifestData data = *own;
    data.Update(*known);
    s_localManifest.Update(path, data, true);
}

}  // namespace Vexly::Downloads::Manifest
