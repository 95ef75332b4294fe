/*
 * Finds, repairs and writes the signed save file together with the backup beside it. Load() tries
 * the main file, then the backup, and afterwards merges the values of an older encrypted file into
 * the result. Save() writes the main file first and copies it second. Standard exceptions end here
 * as telemetry events, so callers see a null pointer or false instead.
 */
#include "core/saving/SecureFileStore.h"

#include "core/debugging/Devevid.h"
#include "core/json/VexlyJson.h"
#include "core/saving/AndroidFileStorage.h"
#include "core/saving/EncryptedSaveFile.h"
#include "core/saving/SaveManager.h"
#include "core/saving/SaveManagerTelemetry.h"
#include "engine/device/CheckedFile.h"
#include "engine/device/DeviceInfo.h"

namespace Vexly::Saving::SecureFileStore {

using Analytics::SaveManagerTelemetry;
using Android::AndroidFileStorage;
using FileStorage::EncryptedSaveFile;
using FileStorage::SignedSaveFile;
using enum Analytics::SavingTelemetryEventType;

namespace {

constexpr const char* SignedFileTag = "SignedSaveFile";

Engine::Path GetSignedSaveFilePath() {
    Engine::Path name =
        std::string(SaveManager::EncryptedSaveFileName) + SaveManager::SignedSaveFileExtension;
    return AndroidFileStorage::GetInternalFilesPath() / SaveManager::SaveFileDirectoryName / name;
}

Engine::Path GetBackupPath(Engine::Path file) {
    return file.replace_extension(SaveManager::SignedSaveFileBackupExtension);
}

/// From the file itself or a copy of it. None when what is there can't be trusted.
std::unique_ptr<SignedSaveFile> LoadSignedSaveFile(const Engine::Path& file, const Engine::Path& copy) {
    // The object keeps the main file's path even when it reads the backup, so a later Save()
    // writes to the main file.
    auto loaded = std::make_unique<SignedSaveFile>(file, std::vector{Engine::DeviceInfo::UniqueId});
    try {
        // A missing file raises nothing here: the caller then gets an object whose IsTrusted() is
        // false. A null pointer means that reading or the signature check failed. LoadTrusted()
        // relies on this difference.
        loaded->LoadFrom(copy);
        return loaded;
    } catch (const Exceptions::InvalidSignatureException& error) {
        SaveManagerTelemetry::LogException(SignedFileTag, error);
    } catch (const std::exception& error) {
        SaveManagerTelemetry::LogException(SignedFileTag, SaveFileReadException, error);
    }
    return nullptr;
}

// A failed copy is just logged, since the values have already been read from the backup into
// memory.
void RestoreFromBackup(const Engine::Path& file) {
    try {
        Engine::Files::Copy(GetBackupPath(file), file);
    } catch (const Engine::IoError& error) {
        SaveManagerTelemetry::LogException(SignedFileTag, SaveFileWriteException, error);
    }
}

bool IsDocument(const Engine::Path& file) {
    return Json::VexlyJson::JSONDecode(Engine::Files::ReadText(file)).As<Engine::TablePtr>();
}

// The main file wins if its signature holds, otherwise the backup, which then also replaces the
// main file. If neither holds and at least one attempt gave null, the result is null. On a device
// with no files both attempts give an empty object, and the first of them is returned.
std::unique_ptr<SignedSaveFile> LoadTrusted() {
    Engine::Path file = GetSignedSaveFilePath();
    auto loaded = LoadSignedSaveFile(file, file);
    if (loaded && loaded->IsTrusted()) return loaded;
    auto restored = LoadSignedSaveFile(file, GetBackupPath(file));
    if (restored && restored->IsTrusted()) {
        RestoreFromBackup(file);
        return restored;
    }
    if (!loaded || !restored) {
        Debugging::Devevid::LogError(
            "SecureFileStore",
            "Neither " + file.string() + " nor its copy can be trusted: what they hold is not used");
        return nullptr;
    }
    // Damaged copies may go: the next save writes both again.
    for (const Engine::Path& copy : {file, GetBackupPath(file)}) {
        // A missing file is skipped, and one that decodes to a table stays where it is.
        if (Engine::Files::Exists(copy) && !IsDocument(copy)) Engine::CheckedFile::SetAside(copy);
    }
    return loaded;
}

std::unique_ptr<EncryptedSaveFile> LoadEncryptedSaveFile() {
    Engine::Path name = Engine::Path(SaveManager::SaveFileDirectoryName) /
                        (std::string(SaveManager::EncryptedSaveFileName) + EncryptedSaveFile::FileExtension);
    auto external = AndroidFileStorage::GetExternalFilesPath();
    // The external folder is optional, so it is tested before it is dereferenced.
    bool isThere = AndroidFileStorage::FileExists(AndroidFileStorage::GetInternalFilesPath() / name) ||
                   (external && AndroidFileStorage::FileExists(*external / name));
    if (!isThere) return nullptr;
    auto file = std::make_unique<EncryptedSaveFile>(SaveManager::SaveFileDirectoryName,
                                                    SaveManager::EncryptedSaveFileName);
    try {
        file->Load();
    } catch (const std::exception& error) {
        // The object is returned even after a failed read; AttemptFileFormatUpgrade() leaves the
        // old file alone if it holds no values.
        SaveManagerTelemetry::LogException(EncryptedSaveFile::LogType, SaveFileReadException, error);
    }
    return file;
}

/// Values that the signed file has already are newer than those of the old one. True once all are on the
/// disk, in both copies.
bool MoveValues(const Engine::Table& old, SignedSaveFile& file) {
    // With a=1 and b=2 in the old file and b=5 in the signed one, a=1 is added and b stays 5.
    for (const auto& [key, value] : old) {
        if (!file.ContainsKey(key)) file.Save(key, value);
    }
    file.Save();
    // Reading the file back replaces the values in memory, so the final key check looks at what
    // was written. An exception here or in the copy keeps the old file from being deleted.
    file.Load();
    Engine::Files::Copy(file.GetFilePath(), GetBackupPath(file.GetFilePath()));
    return std::ranges::all_of(old, [&](const auto& entry) { return file.ContainsKey(entry.key); });
}

void AttemptFileFormatUpgrade(EncryptedSaveFile& source, SignedSaveFile* destination) {
    Engine::TablePtr old = source.CopyData();
    // A file that can't be read today may be readable another day.
    if (old->Count() == 0) return;
    try {
        if (destination && MoveValues(*old, *destination)) {
            SaveManagerTelemetry::LogEvent(SignedFileTag, ModuleUpdateSuccess);
            // The old file goes last, after MoveValues() has found each of its keys in the file
            // read back.
            source.Delete();
            return;
        }
    } catch (const std::exception& error) {
        SaveManagerTelemetry::LogException(SignedFileTag, ModuleUpdateFailure, error);
    }
    // Reached without a destination, with a key missing after the read-back, or after an
    // exception, which thus leaves two events. The old file's values can be tried again on the
    // next Load().
    SaveManagerTelemetry::LogEvent(SignedFileTag, ModuleUpdateFailure);
}

}  // namespace

std::unique_ptr<SignedSaveFile> Load() {
    try {
        auto file = LoadTrusted();
        // This runs even when there is no signed file: the old file then stays, and the failed
        // move is logged.
        if (auto old = LoadEncryptedSaveFile()) AttemptFileFormatUpgrade(*old, file.get());
        return file;
    } catch (const std::exception& error) {
        SaveManagerTelemetry::LogException(SignedFileTag, SaveFileReadException, error);
        return nullptr;
    }
}

bool Save(SignedSaveFile* file) {
    try {
        // Thrown into the handler below, so that a missing file is logged and answered with false
        // like a failed write.
        if (!file) throw Engine::IoError("There is no save file that can be trusted");
        file->Save();
        // Copied after the write has succeeded; if writing throws, the backup still holds the
        // previous state.
        Engine::Files::Copy(file->GetFilePath(), GetBackupPath(file->GetFilePath()));
        return true;
    } catch (const std::exception& error) {
        SaveManagerTelemetry::LogException(SignedFileTag, SaveFileWriteException, error);
        return false;
    }
}

}  // namespace Vexly::Saving::SecureFileStore
