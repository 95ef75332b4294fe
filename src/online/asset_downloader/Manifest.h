#pragma once

#include <map>
#include <string>

#include "engine/base/Value.h"
#include "engine/files/Files.h"
#include "engine/objects/Routine.h"

namespace Vexly::Downloads::Manifest {

/// What a manifest says of one file.
struct ManifestData {
    /// As CryptographyHelper::Md5 gives it.
    std::string Hash;
    // Only the device's own manifest has these.
    bool Downloading = false;
    bool Exists = false;

    /// Takes over the server's version, if that is known.
    void Update(const ManifestData& data);
    Engine::TablePtr ToHashtable() const;
    static ManifestData ParseHashtable(const Engine::TablePtr& table);
    std::string ToString() const;
    /// The same version of the file.
    bool operator==(const ManifestData& other) const { return Hash == other.Hash; }
};

/// Files by their relative paths.
class Manifest {
public:
    Manifest() = default;
    /// Damaged entries of the document are left out.
    explicit Manifest(const Engine::Value& document);

    bool Contains(const std::string& path) const { return _files.contains(path); }
    /// None when it doesn't know the file.
    const ManifestData* Find(const std::string& path) const;
    /// Empty when it doesn't know the file.
    std::string GetHash(const std::string& path) const;
    const std::map<std::string, ManifestData>& GetFiles() const { return _files; }

protected:
    std::map<std::string, ManifestData> _files;
};

/// What the server has.
class ServerManifest : public Manifest {
public:
    static constexpr const char* LocalFileName = "Manifest.json";
    using Manifest::Manifest;
};

/// What this device has.
class LocalManifest : public Manifest {
public:
    static constexpr const char* LocalFileName = "Local.json";
    using Manifest::Manifest;

    /// An ArgumentError when it knows the file already.
    void Add(const std::string& path, const ManifestData& data, bool saveImmediate);
    /// Nothing happens for a file that the server doesn't know.
    void AddFromServerManifest(const std::string& path, bool saveImmediate);
    /// A file counts as existing from its first update on.
    void Update(const std::string& path, const ManifestData& data, bool saveImmediate);
    std::string ToJson() const;
    /// Unless nothing has changed.
    void Save();

private:
    void TakeChange(bool saveImmediate);

    bool _cacheChanged = false;
};

/// The two manifests, for all downloads.
class ManifestManager {
public:
    /// Reads what the device has, and asks the server for what it has. Without a server, its last answer
    /// holds.
    static void Initialize();
    static bool IsInitialized() { return s_isInitialized; }
    /// Whether a routine has to wait for them; not when nobody has asked for them.
    static bool IsInitializing() { return s_isInitializing; }
    /// Brings everything that the server has.
    static void SynchronizeFiles();
    static bool IsSynchronized() {
        return s_isInitialized && (!s_synchronization || s_synchronization->IsDone());
    }
    static Engine::Path GetPersistentDataPath();

    static const ServerManifest& GetServerManifest() { return s_serverManifest; }
    static LocalManifest& GetLocalManifest() { return s_localManifest; }
    /// For a file that has just come.
    static void Record(const std::string& path);

private:
    static void TakeServerManifest();

    static inline bool s_isInitialized = false;
    static inline bool s_isInitializing = false;
    static inline ServerManifest s_serverManifest;
    static inline LocalManifest s_localManifest;
    static inline std::shared_ptr<Engine::Waitable> s_synchronization;
};

// For routines to wait.

class WaitForInitialization : public Engine::Waitable {
public:
    bool IsDone() override { return !ManifestManager::IsInitializing(); }
};

class WaitForFileSynchronization : public Engine::Waitable {
public:
    bool IsDone() override { return ManifestManager::IsSynchronized(); }
};

}  // namespace Vexly::Downloads::Manifest
