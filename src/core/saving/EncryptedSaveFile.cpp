/*
 * Keeps the values as a table in memory and writes the whole table as JSON whenever a key is saved
 * or removed. Load fills the table from the main file or, when that gives no text, from the copy
 * on external storage. Once that copy was read, _externalFolder redirects GetPath, so later writes
 * and deletes go there. Exceptions from reading and from replacing the file go to telemetry.
 */
#include "core/saving/EncryptedSaveFile.h"

#include "core/debugging/Devevid.h"
#include "core/json/VexlyJson.h"
#include "core/saving/AndroidFileStorage.h"
#include "core/saving/SaveManagerTelemetry.h"
#include "core/saving/SavedNumber.h"
#include "engine/culture/Format.h"
#include "engine/device/Bridge.h"

namespace Vexly::Saving::FileStorage {

using Analytics::SaveManagerTelemetry;
using Analytics::SavingTelemetryEventType;
using Android::AndroidFileStorage;
using Json::VexlyJson;

namespace {

constexpr std::string_view SavingClass = "com.vexly.saving.Saving";

// Gives an empty text when the read throws. That is also the answer for a missing file, so
// ReadSaveData goes on to its next source in both cases.
std::string ReadReported(const std::function<std::string()>& read) {
    try {
        return read();
    } catch (const std::exception& error) {
        SaveManagerTelemetry::LogException(EncryptedSaveFile::LogType,
                                           SavingTelemetryEventType::SaveFileReadException, error);
        return {};
    }
}

}  // namespace

Engine::Path EncryptedSaveFile::GetPersistentDataPath() {
    return Engine::Bridge::CallStatic(SavingClass, "getPersistentDataPath").Get<std::string>();
}

Engine::Path EncryptedSaveFile::GetPath(const char* extension) const {
    // With the folder "AppSaveFile" and the name "main", the save file is AppSaveFile/main.vxesf
    // below the persistent path. An external folder already includes _folder, so it isn't added
    // again.
    Engine::Path folder = _externalFolder ? *_externalFolder : GetPersistentDataPath() / _folder;
    return folder / (_name + extension);
}

void EncryptedSaveFile::Delete() {
    Engine::Files::Delete(GetPath(FileExtension));
    Engine::Files::Delete(GetPath(HashExtension));
    _table = Engine::MakeTable();
}

void EncryptedSaveFile::Load() {
    // Emptied first, so that a FormatError below leaves no entries of an earlier load.
    _table = Engine::MakeTable();
    Engine::Value document = VexlyJson::JSONDecode(ReadSaveData());
    // A document without a value counts as an empty file, while a bare number, say, is refused.
    if (auto table = document.As<Engine::TablePtr>())
        _table = *table;
    else if (!document.IsNone())
        throw Engine::FormatError("The old save file holds " + std::string(document.KindName()));
}

std::string EncryptedSaveFile::ReadSaveData() {
    std::string text = ReadReported([&] {
        Engine::Path file = GetFilePath();
        // A missing file is no trouble: it gives an empty text without a report.
        return Engine::Files::Exists(file) ? Engine::Files::ReadText(file) : std::string();
    });
    return text.empty() ? ReadReported([&] { return ReadExternalCopy(); }) : text;
}

std::string EncryptedSaveFile::ReadExternalCopy() {
    auto files = AndroidFileStorage::GetExternalFilesPath();
    // ReadSaveData catches this and reports it, so Load goes on with an empty text.
    if (!files) throw Engine::IoError("There is no external storage");
    std::string text = Engine::Files::ReadText(*files / _folder / (_name + FileExtension));
    // Set only when the copy had text, so that an empty copy doesn't draw later writes away from
    // the main folder.
    if (!text.empty()) _externalFolder = *files / _folder;
    return text;
}

float EncryptedSaveFile::Load(std::string_view key, float defaultValue) const {
    const Engine::Value* value = _table->Find(key);
    // Goes through text whatever kind the entry has, so a value saved as an int can be asked for
    // as a float.
    return value ? ReadNumber<float>(Engine::TextOf(*value, Engine::Culture::GetCurrent()), defaultValue)
                 : defaultValue;
}

int EncryptedSaveFile::Load(std::string_view key, int defaultValue) const {
    const Engine::Value* value = _table->Find(key);
    return value ? ReadNumber<int>(Engine::TextOf(*value, Engine::Culture::GetCurrent()), defaultValue)
                 : defaultValue;
}

std::string EncryptedSaveFile::Load(std::string_view key, const std::string& defaultValue) const {
    const Engine::Value* value = _table->Find(key);
    return value ? Engine::TextOf(*value, Engine::Culture::GetCurrent()) : defaultValue;
}

void EncryptedSaveFile::Remove(std::string_view key) {
    _table->Remove(key);
    Save();
}

void EncryptedSaveFile::Save(std::string_view key, const Engine::Value& value) {
    _table->Remove(key);
    _table->Set(key, value);
    Save();
}

bool EncryptedSaveFile::Save() {
    // An empty table isn't written, so the file on the disk stays as it was.
    if (_name.empty() || _table->Count() == 0) return false;
    Engine::Files::CreateFolder(GetPersistentDataPath() / _folder);
    std::string text = VexlyJson::JSONEncode(_table);
    // Without the permission the copy counts as done, or Save would fail on devices that forbid
    // it.
    bool isCopied =
        !AndroidFileStorage::IsExternalStorageWritable() || CreateLocalFile(".VexlyGameFiles", "Data", text);
    // WriteSaveData stands first because && stops at a false: the main file is written even when
    // the copy failed.
    return WriteSaveData(text) && isCopied;
}

bool EncryptedSaveFile::CreateLocalFile(const std::string& folder, const std::string& name,
                                        const std::string& text) {
    bool isCreated =
        Engine::Bridge::CallStatic(SavingClass, "createLocalFile", {folder, name, text}).Get<bool>();
    if (!isCreated)
        Debugging::Devevid::LogError(
            "EncryptedSaveFile",
            Engine::Format("Failed to create file (\"{0}\"). Check WRITE_EXTERNAL_STORAGE permission!",
                           {(Engine::Path(folder) / name).string()}));
    return isCreated;
}

bool EncryptedSaveFile::WriteSaveData(const std::string& text) const {
    try {
        // An empty text is skipped and still counts as a success.
        if (!text.empty()) Engine::Files::Replace(GetFilePath(), text);
        return true;
    } catch (const std::exception& error) {
        SaveManagerTelemetry::LogException(LogType, SavingTelemetryEventType::SaveFileWriteException, error);
        return false;
    }
}

}  // namespace Vexly::Saving::FileStorage
