/*
 * Routes each value by its key: secure keys go to _secureValues, the others to the preferences,
 * and the cloud is then told of what was saved. Keyed loads look at Overrides first. Load and Save
 * without a key take up the secure file and run the LoadImpl, OnLoad and SaveImpl hooks, with two
 * flags against nested passes. SaveThreadSafe only queues a value; OnFrame saves one of them at a
 * time, and a pause or the end of the program saves the rest.
 */
#include "core/saving/SaveManager.h"

#include "core/debugging/Devevid.h"
#include "core/extensions/Convert.h"
#include "core/saving/ICloudSaving.h"
#include "core/saving/SaveManagerTelemetry.h"
#include "core/services/CoreServices.h"
#include "core/utilities/Busy.h"
#include "engine/base/Try.h"
#include "engine/device/Preferences.h"

namespace Vexly::Saving {

using Debugging::Devevid;
using Engine::Value;
using Utilities::Busy;
namespace Preferences = Engine::Preferences;

namespace {

// Read and Write have one overload for each stored type, so the templates below can call them
// without knowing T.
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

/// The value is saved already, whatever becomes of it there.
template <class T>
void TellCloud(std::string_view key, const T& value, bool isSecure) {
    auto cloud = Core::CoreServices::Get<Cloud::ICloudSaving>();
    if (cloud) Engine::Try("Cloud saving", [&] { cloud->Save(std::string(key), value, isSecure); });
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
    // Comes last, because the hooks that it runs may rely on the set-up above.
    Load();
}

void SaveManager::Clear() {
    SingletonComponent::Clear();
    _secureValues = {};
}

void SaveManager::Load() {
    // A Load from inside a hook skips the pass and only refreshes _isFirstLaunch.
    if (!_isLoading && !_isSaving) {
        Busy busy(_isLoading);
        _secureValues.TakeUpFile();
        LoadImpl();
        OnLoad();
    }
    // Without a stored entry or an override the default makes this a first launch.
    _isFirstLaunch = Load(Analytics::SaveManagerTelemetry::FirstLaunchEvent, true);
}

void SaveManager::Save() {
    if (_isLoading || _isSaving) return;
    Busy busy(_isSaving);
    _secureValues.TakeUpFile();
    try {
        SaveImpl();
    } catch (...) {
        // The program may be ending: one hook's trouble mustn't cost the values of all others.
        _secureValues.WriteFile();
        // Reached only once the file is written; an exception from WriteFile would go out in place
        // of the hook's.
        throw;
    }
    _secureValues.WriteFile();
}

template <class T>
bool SaveManager::TryLoadOverride(std::string_view key, T& value) const {
    auto place = Overrides.find(key);
    // An empty key gets no override, even if the table has an entry for it.
    if (key.empty() || place == Overrides.end()) return false;
    auto converted = Extensions::Convert<T>(place->second);
    if (converted)
        value = *converted;
    else
        Devevid::LogWarningFormat("SaveManager", "Override {0} is invalid!", {key});
    // An override that can't be converted counts as none, so Load goes on to the saved value.
    return converted.has_value();
}

template <class T>
T SaveManager::LoadTyped(std::string_view key, T defaultValue) {
    // The key alone decides on the store. SaveTyped asks the same question, which keeps reads and
    // writes of a key in one place.
    return _secureValues.IsSecure(key) ? _secureValues.Load(key, defaultValue) : Read(key, defaultValue);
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
    // Only a stand-by: it is returned solely after TryLoadOverride has filled it.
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
    // One answer serves both the choice of the store and the flag for the cloud, so the two agree.
    bool isSecure = _secureValues.IsSecure(key);
    if (isSecure)
        _secureValues.Save(key, value);
    else
        Write(key, value);
    // Comes after the local write, so the cloud isn't told of a value whose saving threw.
    TellCloud(key, value, isSecure);
}

// The unnamed flag has no effect here or in the overloads below: whether a value is secured
// depends on its key.
void SaveManager::Save(std::string_view key, int value, bool) {
    SaveTyped(key, value);
}
void SaveManager::Save(std::string_view key, float value, bool) {
    SaveTyped(key, value);
}
void SaveManager::Save(std::string_view key, const std::string& value, bool) {
    SaveTyped(key, value);
}

// Takes its own key and value, as the queue may keep them long after the call. Load doesn't see
// the value until SaveNextQueued has saved it.
void SaveManager::SaveThreadSafe(std::string key, Value value) {
    std::lock_guard lock(_queueMutex);
    _saveQueue.push_back({std::move(key), std::move(value)});
}

/// False when nothing waits.
bool SaveManager::SaveNextQueued() {
    QueuedSave save;
    {
        // The lock covers only the removal from the queue, so threads that add values don't wait
        // for the saving.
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
    // Tells that an entry was taken out, not that its kind was one of the four above, so SaveAll's
    // loop goes on to the next.
    return true;
}

/// One a frame, so that a burst doesn't cost a frame.
void SaveManager::OnFrame() {
    // Ten waiting values take ten frames, in the order they came.
    SaveNextQueued();
}

/// Doesn't spread the work over frames: the program may end right after this.
void SaveManager::SaveAll() {
    // The queue goes first, so that secure values from it are already set when Save writes the
    // file.
    while (SaveNextQueued()) {
    }
    Save();
}

void SaveManager::OnAppPaused(bool isPaused) {
    // Coming back from a pause saves nothing.
    if (isPaused) SaveAll();
}

void SaveManager::OnAppQuit() {
    SaveAll();
}

bool SaveManager::ContainsKey(std::string_view keyName) const {
    return _secureValues.IsSecure(keyName) || Preferences::Has(keyName);
}

void SaveManager::Remove(std::string_view key) {
    // A secure key may have left a plain value behind that has yet to move.
    Preferences::Delete(key);
    _secureValues.Remove(key);
}

void SaveManager::Reset() {
    ClearDevicePrefs();
    // Runs the hooks again; for plain keys without an override they now get their defaults.
    Load();
}

void SaveManager::ClearDevicePrefs() {
    Preferences::DeleteAll();
}

}  // namespace Vexly::Saving
