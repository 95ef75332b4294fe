#pragma once

#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "core/saving/SignedSaveFile.h"

namespace Vexly::Saving {

/// The values of secure keys. They belong into the signed file. While there is none that can be trusted, they
/// lie obscured among the preferences, and join the file when there is one again.
class SecureValues {
public:
    bool IsSecure(std::string_view key) const { return _keys.contains(key); }
    /// From now on the key is secure. If it has a plain value, that moves.
    void AddKey(const std::string& key);
    /// For secure keys only. T is a number or a text.
    template <class T>
    T Load(std::string_view key, T defaultValue) const;
    void Save(std::string_view key, const Engine::Value& value);
    /// The key isn't secure any more.
    void Remove(std::string_view key);

    bool IsInFile(std::string_view key) const { return _file && _file->ContainsKey(key); }
    /// Looks for a file that can be trusted, unless there is one already.
    void TakeUpFile();
    /// Trouble is reported, and the values stay in memory.
    void WriteFile();

private:
    bool MovePreference(const std::string& key);
    void ForgetMoved();

    std::set<std::string, std::less<>> _keys;
    std::unique_ptr<FileStorage::SignedSaveFile> _file;
    /// Keys that this run saved while there was no file.
    std::set<std::string, std::less<>> _savedWithoutFile;
    /// Preferences whose values are in the signed file, but perhaps not yet on the disk.
    std::set<std::string, std::less<>> _movedPreferences;
};

}  // namespace Vexly::Saving
