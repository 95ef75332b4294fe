#pragma once

#include <optional>

#include "core/saving/ISaveFile.h"

namespace Vexly::Saving::FileStorage {

/// The save file of older versions: plain JSON, with a hash file beside it that nobody reads any more. Its
/// values move into the signed file.
class EncryptedSaveFile : public ISaveFile {
public:
    static constexpr const char* FileKey = "AppSaveFile";
    static constexpr const char* FileExtension = ".vxesf";
    static constexpr const char* HashExtension = ".sfh";
    static constexpr const char* LogType = "EncryptedSaveFile";

    EncryptedSaveFile(Engine::Path folder, std::string name)
        : _folder(std::move(folder)), _name(std::move(name)), _table(Engine::MakeTable()) {}
    explicit EncryptedSaveFile(std::string name) : EncryptedSaveFile(FileKey, std::move(name)) {}

    /// The copy on external storage, once that one was read.
    Engine::Path GetFilePath() const override { return GetPath(FileExtension); }
    Engine::TablePtr CopyData() const { return std::make_shared<Engine::Table>(*_table); }
    /// Deletes the file and the hash file beside it.
    void Delete();

    bool ContainsKey(std::string_view key) const override { return _table->Contains(key); }
    /// Trouble is reported and reads as an empty file; JSON that is no object is a FormatError.
    void Load() override;
    float Load(std::string_view key, float defaultValue) const override;
    int Load(std::string_view key, int defaultValue) const override;
    std::string Load(std::string_view key, const std::string& defaultValue) const override;
    void Remove(std::string_view key) override;
    void Save(std::string_view key, const Engine::Value& value) override;
    /// False for a file without entries. Also leaves a copy on external storage where that is allowed.
    bool Save() override;

private:
    static Engine::Path GetPersistentDataPath();
    static bool CreateLocalFile(const std::string& folder, const std::string& name, const std::string& text);

    Engine::Path GetPath(const char* extension) const;
    std::string ReadSaveData();
    std::string ReadExternalCopy();
    bool WriteSaveData(const std::string& text) const;

    Engine::Path _folder;
    std::string _name;
    Engine::TablePtr _table;
    std::optional<Engine::Path> _externalFolder;
};

}  // namespace Vexly::Saving::FileStorage
