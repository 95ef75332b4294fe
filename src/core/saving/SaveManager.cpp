#include "core/saving/SaveManager.h"

#include "core/debugging/Devevid.h"
#include "core/extensions/Convert.h"
#include "core/saving/EncryptedDevicePrefs.h"
#include "core/saving/ICloudSaving.h"
#include "core/saving/SaveManagerTelemetry.h"
#include "core/saving/SavedNumber.h"
#include "core/saving/SecureFileStore.h"
#include "core/services/CoreServices.h"
#include "engine/culture/Format.h"
#include "engine/device/Preferences.h"

namespace Vexly::Saving {

using Debugging::Devevid;
using Engine::Value;
namespace Preferences = Engine::Preferences;

namespace {

constexpr std::string_view Tag = "SaveManager";

/// Keeps Load and Save out of each other, however they end.
class Busy {
public:
    explicit Busy(bool& flag) : _flag(flag) { _flag = true; }
    ~Busy() { _flag = false; }
    Busy(const Busy&) = delete;
    Busy& operator=(const Busy&) = delete;

private:
    bool& _flag;
};

int Read(std::string_view key, int defaultValue) {
    return Preferences::GetInt(key, defaultValue);
}
float Read(std::string_view key, float defaultValue) {
    return Preferences::GetFloat(key, defaultValue);
}
std::string Read(std::string_view key, const std::string& defaultValue) {
    return Preferences::GetText(key, defaultValue);
}

void Write(std::string_view key, int value) {
    Preferences::SetInt(key, value);
}
void Write(std::string_view key, float value) {
    Preferences::SetFloat(key, value);
}
void Write(std::string_view key, const std::string& value) {
    Preferences::SetText(key, value);
}

template <class T>
T FromText(const std::string& text, const T& defaultValue) {
    if constexpr (std::is_same_v<T, std::string>)
        return text;
    else
        return ReadNumber(text, defaultValue);
}

/// The value is saved already, whatever becomes of it there.
template <class T>
void TellCloud(std::string_view key, const T& value, bool isSecure) {
    auto cloud = Core::CoreServices::Get<Cloud::ICloudSaving>();
    if (!cloud) return;
    try {
        cloud->Save(std::string(key), value, isSecure);
    } catch (const std::exception& error) {
        Devevid::LogException(Tag, error);
    }
}

}  // namespace

bool SaveManager::IsCloudEnabled() const {
    return Analytics::SaveManagerTelemetry::IsCloudEnabled();
}

void SaveManager::Initialize() {
    // A scene may bring another one, but two would write over each other's values.
    if (!IsInstanceNull() && &GetInstance() != this) return Destroy(*this);
    SingletonComponent::Initialize();
    KeepAcrossScenes();
    Load();
}

void SaveManager::Clear() {
    SingletonComponent::Clear();
    _secureKeys.clear();
    _secureSaveFile.reset();
}

void SaveManager::Load() {
    if (!_isLoading && !_isSaving) {
        Busy busy(_isLoading);
        if (!_secureSaveFile) TakeUpSecureFile();
        LoadImpl();
        OnLoad();
    }
    _isFirstLaunch = Load(Analytics::SaveManagerTelemetry::FirstLaunchEvent, true);
}

void SaveManager::Save() {
    if (_isLoading || _isSaving) return;
    Busy busy(_isSaving);
    if (!_secureSaveFile) TakeUpSecureFile();
    try {
        SaveImpl();
    } catch (...) {
        // The program may be ending: one hook's trouble mustn't cost the values of all others.
        WriteSecureFile();
        throw;
    }
    WriteSecureFile();
}

/// What was saved while there was no file is newer than what is in it.
void SaveManager::TakeUpSecureFile() {
    _secureSaveFile = SecureFileStore::Load();
    if (!_secureSaveFile) return;
    for (const std::string& key : _secureKeys) MovePreference(key);
    for (const std::string& key : _savedWithoutFile) {
        if (auto text = EncryptedDevicePrefs::GetValue(key)) _secureSaveFile->Save(key, *text);
    }
}

bool SaveManager::MovePreference(const std::string& key) {
    if (!Preferences::Has(key)) return false;
    _secureSaveFile->Save(key, Preferences::Get(key));
    _movedPreferences.insert(key);
    return true;
}

void SaveManager::WriteSecureFile() {
    if (SecureFileStore::Save(_secureSaveFile.get())) ForgetMovedPreferences();
}

/// At once and on the disk, or the next run would take them for values that have yet to move.
void SaveManager::ForgetMovedPreferences() {
    if (_movedPreferences.empty() && _savedWithoutFile.empty()) return;
    for (const std::string& key : std::exchange(_movedPreferences, {})) Preferences::Delete(key);
    for (const std::string& key : std::exchange(_savedWithoutFile, {})) EncryptedDevicePrefs::RemoveKey(key);
    try {
        Preferences::Save();
    } catch (const Engine::IoError& error) {
        Devevid::LogException(Tag, error);
    }
}

template <class T>
bool SaveManager::TryLoadOverride(std::string_view key, T& value) const {
    auto place = Overrides.find(key);
    if (key.empty() || place == Overrides.end()) return false;
    auto converted = Extensions::Convert<T>(place->second);
    if (converted)
        value = *converted;
    else
        Devevid::LogWarningFormat(Tag, "Override {0} is invalid!", {key});
    return converted.has_value();
}

template <class T>
T SaveManager::LoadTyped(std::string_view key, T defaultValue) {
    if (!IsSecure(key)) return Read(key, defaultValue);
    if (_secureSaveFile) return _secureSaveFile->Load(key, defaultValue);
    auto text = EncryptedDevicePrefs::GetValue(key);
    return text ? FromText(*text, defaultValue) : defaultValue;
}

int SaveManager::LoadLocal(std::string_view key, int defaultValue) {
    return LoadTyped(key, defaultValue);
}
float SaveManager::LoadLocal(std::string_view key, float defaultValue) {
    return LoadTyped(key, defaultValue);
}
std::string SaveManager::LoadLocal(std::string_view key, const std::string& defaultValue) {
    return LoadTyped(key, defaultValue);
}

int SaveManager::Load(std::string_view key, int defaultValue) {
    int value = 0;
    return TryLoadOverride(key, value) ? value : LoadLocal(key, defaultValue);
}
float SaveManager::Load(std::string_view key, float defaultValue) {
    float value = 0;
    return TryLoadOverride(key, value) ? value : LoadLocal(key, defaultValue);
}
std::string SaveManager::Load(std::string_view key, const std::string& defaultValue) {
    std::string value;
    return TryLoadOverride(key, value) ? value : LoadLocal(key, defaultValue);
}

template <class T>
void SaveManager::SaveTyped(std::string_view key, const T& value) {
    bool isSecure = IsSecure(key);
    if (!isSecure) {
        Write(key, value);
    } else if (_secureSaveFile) {
        _secureSaveFile->Save(key, value);
    } else {
        EncryptedDevicePrefs::SetValue(key, Engine::TextOf(value));
        _savedWithoutFile.emplace(key);
    }
    TellCloud(key, value, isSecure);
}

void SaveManager::Save(std::string_view key, int value, bool) {
    SaveTyped(key, value);
}
void SaveManager::Save(std::string_view key, float value, bool) {
    SaveTyped(key, value);
}
void SaveManager::Save(std::string_view key, const std::string& value, bool) {
    SaveTyped(key, value);
}

void SaveManager::SaveThreadSafe(std::string key, Value value) {
    std::lock_guard lock(_queueMutex);
    _saveQueue.push_back({std::move(key), std::move(value)});
}

/// False when nothing waits.
bool SaveManager::SaveNextQueued() {
    QueuedSave save;
    {
        std::lock_guard lock(_queueMutex);
        if (_saveQueue.empty()) return false;
        save = std::move(_saveQueue.front());
        _saveQueue.pop_front();
    }
    if (auto number = save.value.As<int>())
        Save(save.key, *number);
    else if (auto real = save.value.As<float>())
        Save(save.key, *real);
    else if (auto flag = save.value.As<bool>())
        Save(save.key, *flag);
    else if (auto text = save.value.As<std::string>())
        Save(save.key, *text);
    return true;
}

/// One a frame, so that a burst doesn't cost a frame.
void SaveManager::OnFrame() {
    SaveNextQueued();
}

/// The program may end without another word.
void SaveManager::SaveAll() {
    while (SaveNextQueued()) {
    }
    Save();
}

void SaveManager::OnAppPaused(bool isPaused) {
    if (isPaused) SaveAll();
}

void SaveManager::OnAppQuit() {
    SaveAll();
}

void SaveManager::AddEncryptedKey(const std::string& key) {
    _secureKeys.insert(key);
    if (_secureSaveFile && MovePreference(key)) WriteSecureFile();
}

bool SaveManager::ContainsKey(std::string_view keyName) const {
    return IsSecure(keyName) || Preferences::Has(keyName);
}

bool SaveManager::ContainsEncryptedKey(std::string_view key) const {
    return _secureSaveFile && _secureSaveFile->ContainsKey(key);
}

void SaveManager::Remove(std::string_view key) {
    // A secure key may have left a plain value behind that has yet to move.
    Preferences::Delete(key);
    auto secure = _secureKeys.find(key);
    if (secure == _secureKeys.end()) return;
    _movedPreferences.erase(*secure);
    _secureKeys.erase(secure);
    if (_secureSaveFile)
        _secureSaveFile->Remove(key);
    else
        EncryptedDevicePrefs::RemoveKey(key);
}

void SaveManager::Reset() {
    ClearDevicePrefs();
    Load();
}

void SaveManager::ClearDevicePrefs() {
    Preferences::DeleteAll();
}

}  // namespace Vexly::Saving
