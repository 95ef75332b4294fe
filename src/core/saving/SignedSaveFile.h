#pragma once

#include <mutex>
#include <optional>
#include <vector>

#include "core/saving/ISaveFile.h"
#include "engine/base/Event.h"

namespace Vexly::Saving::FileStorage {

/// The values of secure keys in one JSON document, signed together with texts that only this device knows. An
/// edited file, or one from another device, is not accepted.
class SignedSaveFile : public ISaveFile, public Engine::Tracked {
public:
    /// Starts with an empty document.
    SignedSaveFile(Engine::Path filePath, std::vector<std::string> salts);

    Engine::Event<SignedSaveFile&> FileLoaded;
    Engine::Event<SignedSaveFile&> FileSaved;
    Engine::Event<SignedSaveFile&, const std::string&> KeyRemoved;
    Engine::Event<SignedSaveFile&, const std::string&> ValueSet;

    Engine::Path GetFilePath() const override { return _filePath; }
    /// Whether the signature held when the document was last read, or was made by writing it.
    bool IsTrusted() const { return _isTrusted; }
    /// Version of the document's format; 0 when the document names none.
    int GetVersion() const { return GetVersion(_content); }

    bool ContainsKey(std::string_view key) const override;
    /// An InvalidSignatureException, or an IoError, leaves the document as it was. So does a file that is
    /// missing or holds no document; that is no error.
    void Load() override { LoadFrom(_filePath); }
    /// The same from a copy of the file.
    void LoadFrom(const Engine::Path& copy);
    float Load(std::string_view key, float defaultValue) const override;
    int Load(std::string_view key, int defaultValue) const override;
    std::string Load(std::string_view key, const std::string& defaultValue) const override;

    void Save(std::string_view key, const Engine::Value& value) override;
    void Remove(std::string_view key) override;
    void Clear();
    /// Replaces all values.
    void SetSignedData(const Engine::Table& data);
    /// Signs the document and writes it; whatever happens, the file is either the old one or the new one.
    bool Save() override;

private:
    static int GetVersion(const Engine::TablePtr& content);
    static Engine::TablePtr GetSignedData(const Engine::TablePtr& content);
    static std::optional<Engine::Bytes> GetEmbeddedSignature(const Engine::TablePtr& content);

    bool IsSignatureValid(const Engine::TablePtr& content) const;
    Engine::Bytes ComputeSignature(const Engine::TablePtr& content) const;
    bool UpgradeFormat(const Engine::TablePtr& content);
    void Write();

    Engine::Path _filePath;
    std::vector<std::string> _salts;
    Engine::TablePtr _content;
    bool _isTrusted = false;
    mutable std::mutex _mutex;
};

}  // namespace Vexly::Saving::FileStorage
