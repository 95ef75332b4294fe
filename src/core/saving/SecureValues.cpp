/*
 * Routes secure values to the signed file when there is one, and to EncryptedDevicePrefs when
 * there is none. TakeUpFile() obtains the file and carries waiting values into it in memory, and
 * WriteFile() puts them on the disk. The originals are deleted after a successful write, so a
 * failed one loses nothing.
 */
#include "core/saving/SecureValues.h"

#include "core/saving/EncryptedDevicePrefs.h"
#include "core/saving/SavedNumber.h"
#include "core/saving/SecureFileStore.h"
#include "engine/culture/Format.h"
#include "engine/device/Preferences.h"

namespace Vexly::Saving {

namespace Preferences = Engine::Preferences;

void SecureValues::AddKey(const std::string& key) {
    _keys.insert(key);
    // Without a file the key is just registered, and TakeUpFile() moves its preference later.
    if (_file && MovePreference(key)) WriteFile();
}

/// False when there is no such preference.
bool SecureValues::MovePreference(const std::string& key) {
    if (!Preferences::Has(key)) return false;
    // Needs _file, which both callers check first.
    _file->Save(key, Preferences::Get(key));
    _movedPreferences.insert(key);
    return true;
}

// Without a file each value lies there as text, so numbers are parsed, and text that is no number
// gives the default.
template <class T>
T SecureValues::Load(std::string_view key, T defaultValue) const {
    if (_file) return _file->Load(key, defaultValue);
    auto text = EncryptedDevicePrefs::GetValue(key);
    if constexpr (std::is_same_v<T, std::string>)
        return text.value_or(defaultValue);
    else
        return text ? ReadNumber(*text, defaultValue) : defaultValue;
}
// The template's body is in this source file, so each type used elsewhere needs an instantiation
// here.
template int SecureValues::Load(std::string_view, int) const;
template float SecureValues::Load(std::string_view, float) const;
template std::string SecureValues::Load(std::string_view, std::string) const;

void SecureValues::Save(std::string_view key, const Engine::Value& value) {
    if (_file) return _file->Save(key, value);
    EncryptedDevicePrefs::SetValue(key, Engine::TextOf(value));
    _savedWithoutFile.emplace(key);
}

void SecureValues::Remove(std::string_view key) {
    auto place = _keys.find(key);
    if (place == _keys.end()) return;
    // Otherwise ForgetMoved() would delete a plain preference saved under this key later. It comes
    // before the next line because that ends the life of *place.
    _movedPreferences.erase(*place);
    _keys.erase(place);
    if (_file)
        _file->Remove(key);
    else
        EncryptedDevicePrefs::RemoveKey(key);
}

/// What was saved while there was no file is newer than what is in it.
void SecureValues::TakeUpFile() {
    if (_file) return;
    _file = SecureFileStore::Load();
    if (!_file) return;
    // Preferences go first so that the second loop overwrites them: a key found in both places
    // ends with the value saved without a file.
    for (const std::string& key : _keys) MovePreference(key);
    for (const std::string& key : _savedWithoutFile) {
        if (auto text = EncryptedDevicePrefs::GetValue(key)) _file->Save(key, *text);
    }
}

void SecureValues::WriteFile() {
    // True means that the file and its backup are both written. On false the two sets stay as they
    // are, and the next WriteFile() tries again.
    if (SecureFileStore::Save(_file.get())) ForgetMoved();
}

/// At once and on the disk, or the next run would take them for values that have yet to move.
void SecureValues::ForgetMoved() {
    if (_movedPreferences.empty() && _savedWithoutFile.empty()) return;
    // The exchange empties the set as it is read, so the next successful write doesn't delete
    // these keys again.
    for (const std::string& key : std::exchange(_movedPreferences, {})) Preferences::Delete(key);
    for (const std::string& key : std::exchange(_savedWithoutFile, {})) EncryptedDevicePrefs::RemoveKey(key);
    Preferences::Save();
}

}  // namespace Vexly::Saving
