#include "core/configurations/DataServerClientCache.h"

#include "core/configurations/RsaVerifier.h"
#include "core/debugging/Devevid.h"
#include "core/networking/ReceivedContent.h"
#include "core/services/CoreServices.h"
#include "engine/culture/Format.h"
#include "engine/device/Application.h"
#include "engine/device/Preferences.h"

namespace Vexly::Configurations {

using Debugging::Devevid;
using Engine::Files::ToName;

namespace {

constexpr std::string_view Tag = "DataServerClientCache";

bool IsSound(const std::string& copy) {
    return RsaVerifier::VerifyData(copy) && Networking::ReceivedContent::IsDocument(copy);
}

template <class Work>
void Logged(const char* problem, Work work) {
    try {
        work();
    } catch (const std::exception& error) {
        Devevid::LogExceptionFormat(Tag, problem, {error.what()});
    }
}

}  // namespace

DataServerClientCache::DataServerClientCache(Engine::Path path, DataServerClientLocale& locale)
    : _path(std::move(path)), _locale(locale) {
    if (_path.empty()) throw Engine::ArgumentError("Path cannot be null/empty.");
    CreateRootFolder();
}

void DataServerClientCache::CreateRootFolder() const {
    try {
        Engine::Files::CreateFolder(_path);
    } catch (const Engine::IoError&) {
        std::string problem = "Could not create new directory.";
        auto hardware = Core::CoreServices::Get<Hardware::IHardwareService>();
        std::int64_t megabytes = hardware ? GetAvailableFreeSpace(hardware.get()) / (1024 * 1024) : -1;
        if (hardware && megabytes <= MinRequiredDiskSpace)
            problem = Engine::Format("{0} Available disk space: {1} MB.", {problem, megabytes});
        Devevid::LogException(Tag, problem);
    }
}

Engine::Path DataServerClientCache::GetKeyFolder(std::string_view key) const {
    return _path / ToName(Engine::Application::Version) / ToName(key);
}

/// Older versions kept the copy here.
Engine::Path DataServerClientCache::GetLegacyFilePath(std::string_view key) const {
    return _path / ToName(key);
}

std::optional<Engine::Path> DataServerClientCache::GetFilePath(std::string_view key) const {
    if (key.empty()) return {};
    // The codes come from the server's unsigned words: none of them may lead to another folder.
    Engine::Path folder =
        GetKeyFolder(key) / ToName(_locale.GetCountryCode()) / ToName(_locale.GetRegionCode());
    return folder / Engine::Path(ToName(key)).replace_extension(CacheFileExtension);
}

std::string DataServerClientCache::Read(std::string_view key) {
    std::string content;
    Logged("Unable to read config from disk: {0}", [&] {
        auto file = GetFilePath(key);
        if (file && Engine::Files::Exists(*file)) content = Engine::Files::ReadText(*file);
    });
    if (content.empty() || IsSound(content)) return content;
    Delete(key);
    return {};
}

void DataServerClientCache::Write(std::string_view key, const std::string& content) {
    _usedCountryCodes.erase(std::string(key));
    Logged("Unable to save config to disk: {0}", [&] {
        auto file = GetFilePath(key);
        if (!file) return;
        if (Engine::Files::Exists(GetLegacyFilePath(key))) Engine::Files::Delete(GetLegacyFilePath(key));
        Engine::Files::CreateFolder(file->parent_path());
        Engine::Files::Replace(*file, content);
    });
}

void DataServerClientCache::Delete(std::string_view key) {
    _usedCountryCodes.erase(std::string(key));
    auto file = GetFilePath(key);
    if (!file) {
        Devevid::LogError(Tag, Engine::Format("Unable to delete config from disk. Key: {0}", {key}));
        return;
    }
    Logged("Unable to delete config from disk: {0}", [&] {
        if (Engine::Files::Exists(GetLegacyFilePath(key))) Engine::Files::Delete(GetLegacyFilePath(key));
        Engine::Files::Delete(*file);
    });
}

void DataServerClientCache::Delete() {
    _usedCountryCodes.clear();
    try {
        Engine::Files::DeleteFolder(_path);
    } catch (const Engine::IoError& error) {
        Devevid::LogException(Tag, error);
    }
}

void DataServerClientCache::CheckVersion() {
    constexpr const char* key = "CONFIG_VERSION";
    const std::string& version = Engine::Application::Version;
    if (version.empty()) return;
    if (Engine::Preferences::GetText(key) != version) Delete();
    Engine::Preferences::SetText(key, version);
    Engine::Preferences::Save();
}

const std::vector<std::string>& DataServerClientCache::GetUsedCountryCodes(std::string_view key) {
    auto place = _usedCountryCodes.find(key);
    if (place == _usedCountryCodes.end())
        place = _usedCountryCodes.emplace(key, FindUsedCountryCodes(key)).first;
    return place->second;
}

std::vector<std::string> DataServerClientCache::FindUsedCountryCodes(std::string_view key) const {
    std::vector<std::string> codes;
    Engine::Path folder = GetKeyFolder(key);
    std::error_code isMissing;
    if (!std::filesystem::is_directory(folder, isMissing)) return codes;
    for (const Engine::Path& file : Engine::Files::List(folder, CacheFileExtension))
        codes.push_back(*file.lexically_relative(folder).begin());
    return codes;
}

std::int64_t DataServerClientCache::GetAvailableFreeSpace(const Hardware::IHardwareService* service) {
    if (!service) throw Engine::ArgumentNullError("service");
    auto storage = service->GetDevice<Hardware::IStorage>();
    return storage ? storage->GetAvailableFreeSpace() : -1;
}

}  // namespace Vexly::Configurations
