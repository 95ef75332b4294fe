#pragma once

#include <deque>
#include <map>
#include <mutex>
#include <string>
#include <string_view>

#include "core/patterns/SingletonComponent.h"
#include "core/saving/CloudStorage.h"
#include "core/saving/SecureValues.h"

namespace Vexly::Saving {

/// The system's one store of values that outlive a run. Ordinary keys lie among the device's preferences;
/// those registered as secure lie in a signed file, which is written when the game pauses, quits or asks for
/// it. No trouble with saving stops the game: it is queued as a telemetry event.
class SaveManager : public Patterns::Singleton::SingletonComponent<SaveManager> {
public:
    static constexpr const char* SaveFileDirectoryName = "SaveManager";
    static constexpr const char* EncryptedSaveFileName = "appSaveFile";
    static constexpr const char* SignedSaveFileExtension = ".ssf";
    static constexpr const char* SignedSaveFileBackupExtension = ".ssfbackup";

    /// Run by every Load(). Subscribe with AddOnce.
    Engine::Event<> OnLoad;
    Engine::Event<> LoadImpl;
    /// Run by every Save(), before the file is written.
    Engine::Event<> SaveImpl;
    /// What a read of these keys answers, whatever is stored.
    std::map<std::string, Engine::Value, std::less<>> Overrides;

    /// True for the whole first run.
    bool IsFirstLaunch() const { return _isFirstLaunch; }
    bool IsCloudEnabled() const;

    void Load();
    void Save();

    int Load(std::string_view key, int defaultValue);
    float Load(std::string_view key, float defaultValue);
    std::string Load(std::string_view key, const std::string& defaultValue);
    std::string Load(std::string_view key, const char* defaultValue) {
        return Load(key, std::string(defaultValue));
    }
    bool Load(std::string_view key, bool defaultValue) { return Load(key, defaultValue ? 1 : 0) > 0; }

    /// Reads the stored value, even for a key that has an override.
    int LoadLocal(std::string_view key, int defaultValue);
    float LoadLocal(std::string_view key, float defaultValue);
    std::string LoadLocal(std::string_view key, const std::string& defaultValue);

    void Save(std::string_view key, int value, bool allowICloud = true);
    void Save(std::string_view key, float value, bool allowICloud = true);
    void Save(std::string_view key, const std::string& value, bool allowICloud = true);
    void Save(std::string_view key, const char* value) { Save(key, std::string(value)); }
    void Save(std::string_view key, bool value) { Save(key, value ? 1 : 0); }
    /// From any thread. The value is saved in one of the next frames, or when the game pauses.
    void SaveThreadSafe(std::string key, Engine::Value value);

    /// The key's value lives in the signed file from now on.
    void AddEncryptedKey(const std::string& key) { _secureValues.AddKey(key); }
    void AddCloudKey(const std::string& key, bool useEncryption) {
        if (useEncryption) AddEncryptedKey(key);
    }
    // Every value goes to the cloud when it is saved, and nothing is kept there for this manager alone.

    void PushCloudValues() {}
    void SyncCloudService() {}
    void DebugClearCloudStorage() {}
    /// True for every secure key, even for one without a value.
    bool ContainsKey(std::string_view keyName) const;
    bool ContainsEncryptedKey(std::string_view key) const { return _secureValues.IsInFile(key); }
    void Remove(std::string_view key);
    /// Forgets all ordinary keys.
    void Reset();
    void ClearDevicePrefs();

    void OnFrame() override;
    void OnAppPaused(bool isPaused) override;
    void OnAppQuit() override;

protected:
    void Initialize() override;
    void Clear() override;

private:
    struct QueuedSave {
        std::string key;
        Engine::Value value;
    };

    template <class T>
    T LoadTyped(std::string_view key, T defaultValue);
    template <class T>
    void SaveTyped(std::string_view key, const T& value);
    template <class T>
    bool TryLoadOverride(std::string_view key, T& value) const;

    bool SaveNextQueued();
    void SaveAll();

    SecureValues _secureValues;
    std::mutex _queueMutex;
    std::deque<QueuedSave> _saveQueue;
    Cloud::CloudStorage _cloudStorage;
    bool _isFirstLaunch = true;
    bool _isLoading = false;
    bool _isSaving = false;
};

}  // namespace Vexly::Saving
