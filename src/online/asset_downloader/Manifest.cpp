#include "online/asset_downloader/Manifest.h"

#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"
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

template <class T>
T ReadManifest() {
    Path file = ManifestPath(T::LocalFileName);
    return T(Engine::Files::Exists(file) ? VexlyJson::JSONDecode(Engine::Files::ReadText(file))
                                         : Engine::Value());
}

const char* ToText(bool flag) {
    return flag ? "True" : "False";
}

}  // namespace

Engine::TablePtr ManifestData::ToHashtable() const {
    auto table = Engine::MakeTable({{"downloading", ToText(Downloading)}, {"exists", ToText(Exists)}});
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
    if (!files) return;
    for (const auto& [path, data] : **files) {
        if (const auto* table = data.As<Engine::TablePtr>())
            _files[path] = ManifestData::ParseHashtable(*table);
    }
}

std::string Manifest::GetHash(const std::string& path) const {
    auto file = _files.find(path);
    return file == _files.end() ? "" : file->second.Hash;
}

void LocalManifest::Update(const std::string& path, const std::string& hash) {
    auto [file, isNew] = _files.try_emplace(path);
    // Older versions count a file as existing from its first update on.
    file->second.Exists = !isNew;
    if (!hash.empty()) file->second.Hash = hash;
    Save();
}

std::string LocalManifest::ToJson() const {
    auto document = Engine::MakeTable();
    for (const auto& [path, data] : _files) document->Set(path, data.ToHashtable());
    return VexlyJson::JSONEncode(document, true, true);
}

void LocalManifest::Save() const {
    Path file = ManifestPath(LocalFileName);
    Engine::Files::CreateFolder(file.parent_path());
    Engine::Files::Replace(file, ToJson());
    Debugging::Devevid::Log("LocalManifest", "Saving");
}

void ManifestManager::Initialize() {
    if (s_isInitialized || s_isInitializing) return;
    s_isInitializing = true;
    s_localManifest = ReadManifest<LocalManifest>();
    auto request = std::make_shared<Requests::AssetDownloadRequest>(ServerManifest::LocalFileName);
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
    auto request = std::make_shared<Requests::BulkRequest>(ServerManifest::LocalFileName, paths, false);
    s_synchronization = request;
    request->StartDownload();
}

Path ManifestManager::GetPersistentDataPath() {
    return FileIO::Files::Persistent.GetPath();
}

void ManifestManager::Record(const std::string& path) {
    if (s_isInitialized && s_serverManifest.Contains(path))
        s_localManifest.Update(path, s_serverManifest.GetHash(path));
}

}  // namespace Vexly::Downloads::Manifest
