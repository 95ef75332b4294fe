#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/configurations/DataServerClientLocale.h"
#include "core/services/IHardwareService.h"

namespace Vexly::Configurations {

/// The last verified copy of each configuration, one for each version of the program, country and region, in
/// folders of these names. Trouble with the disk is logged and reads as no copy.
class DataServerClientCache {
public:
    static constexpr const char* CacheFileExtension = ".json";
    /// In megabytes; with less, a folder that can't be made is the disk's fault.
    static constexpr std::int64_t MinRequiredDiskSpace = 5;

    DataServerClientCache(Engine::Path path, DataServerClientLocale& locale);

    /// Where the key's copy belongs now; none for an empty key.
    std::optional<Engine::Path> GetFilePath(std::string_view key) const;
    /// As the server sent it, signature included. A copy that was changed or can't be read is deleted, so
    /// that the server is asked for another.
    std::string Read(std::string_view key);
    void Write(std::string_view key, const std::string& content);
    void Delete(std::string_view key);
    void Delete();
    /// Starts afresh after an update of the program, to which the copies may mean something else.
    void CheckVersion();

    /// The countries for which there are copies of the key, with repeats.
    const std::vector<std::string>& GetUsedCountryCodes(std::string_view key);
    /// In bytes, -1 when the device has no storage.
    static std::int64_t GetAvailableFreeSpace(const Hardware::IHardwareService* service);

private:
    Engine::Path GetKeyFolder(std::string_view key) const;
    Engine::Path GetLegacyFilePath(std::string_view key) const;
    void CreateRootFolder() const;
    std::vector<std::string> FindUsedCountryCodes(std::string_view key) const;

    Engine::Path _path;
    DataServerClientLocale& _locale;
    /// By key, for those that somebody has asked for: every request and every answer does.
    std::map<std::string, std::vector<std::string>, std::less<>> _usedCountryCodes;
};

}  // namespace Vexly::Configurations
