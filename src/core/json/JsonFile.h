#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Value.h"

namespace Vexly::Json {

/// One JSON document, read from a text that ships with the program, a file or a server's answer. Whoever
/// takes its table shares it.
class JsonFile {
public:
    /// The key under which a server's copy carries the hash of its content.
    static constexpr std::string_view HashKey = ":hash";
    static constexpr std::string_view DevevidTag = "JsonFile";
    static constexpr std::string_view ResourcesFilePath = "Configs/";

    JsonFile() = default;
    JsonFile(const JsonFile&) = delete;
    JsonFile& operator=(const JsonFile&) = delete;

    /// Where the document of this key ships: preferably the one for this platform and project, if asked for.
    static std::optional<std::string> DefaultPathWithKey(std::string_view key, bool appendPlatform);
    static bool CheckResourcesFileExists(std::string_view path);

    /// Paths below "Configs/" ship with the program, others are files. What can't be found changes nothing.
    void Initialize(const std::string& filePath);
    /// A text that is no JSON object gives an empty table, an empty text changes nothing.
    void ParseFromString(std::string_view json);

    /// Never none: a missing table is made.
    const Engine::TablePtr& GetValues();
    void SetValues(Engine::TablePtr values) { _values = std::move(values); }
    const std::string& GetFileKey() const { return _fileKey; }
    void SetFileKey(std::string key) { _fileKey = std::move(key); }

    // The default answers for a missing key alone. A value of another kind is an InvalidCastError; the
    // look-ups of IDictionaryExtensions convert instead.

    std::optional<std::string> GetStringValue(std::string_view key,
                                              std::optional<std::string> defaultValue) const;
    /// Cuts fractions off.
    std::int32_t GetIntValue(std::string_view key, std::int32_t defaultValue) const;
    float GetFloatValue(std::string_view key, float defaultValue) const;
    double GetDoubleValue(std::string_view key, double defaultValue) const;
    bool GetBoolValue(std::string_view key, bool defaultValue) const;
    Engine::Value GetObjectValue(std::string_view key, Engine::Value defaultValue) const;
    std::string GetHash() const { return GetStringValue(HashKey, "").value_or(""); }

    std::vector<std::string> GetAllKeys() const;
    bool ContainsKey(std::string_view key) const { return Find(key) != nullptr; }
    /// Empty when there is no table.
    std::string ToJson(bool sortKeysAlphabetically = false) const;

    /// Replaces a value in the tables below: "rows.price" in all rows, "rows[2].price" in the third. The new
    /// value takes the type of the old one, and a list is read from a text with commas. Nothing is added.
    static void SetNestedValue(std::string_view keyPath, const Engine::TablePtr& dictionary,
                               const Engine::Value& value);

    std::string LastJsonDataBeforeParse;
    std::string LastJsonDataAfterParse;

private:
    void LoadFromResources();
    void LoadFromFile();
    void ParseData(std::string_view json);
    const Engine::Value* Find(std::string_view key) const { return _values ? _values->Find(key) : nullptr; }

    std::string _dataFilePath;
    std::string _fileKey;
    Engine::TablePtr _values;
};

using JsonFilePtr = std::shared_ptr<JsonFile>;

}  // namespace Vexly::Json
