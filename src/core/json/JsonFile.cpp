/*
 * Loads a JSON document into a shared table and answers typed look-ups by key. Initialize picks
 * the source by the path's prefix, and it and ParseFromString both end in ParseData, which
 * replaces the whole table. Until something is parsed or set there is no table: the look-ups then
 * give their defaults, while GetValues makes one.
 */
#include "core/json/JsonFile.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "core/debugging/Devevid.h"
#include "core/json/CharacterReferences.h"
#include "core/json/VexlyJson.h"
#include "core/projects/UniqueProjectIdentifier.h"
#include "engine/content/Resources.h"

namespace Vexly::Json {

using Debugging::Devevid;
using Engine::TablePtr;
using Engine::TextAsset;
using Engine::Value;
using Projects::UniqueProjectIdentifier;

std::optional<std::string> JsonFile::DefaultPathWithKey(std::string_view key, bool appendPlatform) {
    std::string path = std::string(ResourcesFilePath) + std::string(key);
    std::string identifier = UniqueProjectIdentifier::GetGlobalIdentifier();
    // With the key "shop" and the identifier "x1" this is "Configs/shop_GooglePlay_x1". If that is
    // missing, the next candidate is "Configs/shop", not the platform's name without the
    // identifier.
    std::string forPlatform = path + "_GooglePlay" + (identifier.empty() ? "" : "_" + identifier);
    if (appendPlatform && CheckResourcesFileExists(forPlatform)) return forPlatform;
    if (CheckResourcesFileExists(path)) return path;
    return {};
}

bool JsonFile::CheckResourcesFileExists(std::string_view path) {
    // Finds out by loading the asset, so a check costs as much as a load.
    return Engine::Resources::Load<TextAsset>(path) != nullptr;
}

void JsonFile::Initialize(const std::string& filePath) {
    if (filePath.empty()) return;
    // Set before loading, because both loaders read it. The path and the file key change even when
    // no document is found; the values then stay.
    _dataFilePath = filePath;
    std::string name = Engine::Path(filePath).stem();
    // "Configs/shop_GooglePlay_x1" gives "shop". Without an underscore find returns npos, and the
    // whole name is the key.
    _fileKey = name.substr(0, name.find('_'));
    if (filePath.starts_with(ResourcesFilePath))
        LoadFromResources();
    else
        LoadFromFile();
}

void JsonFile::LoadFromResources() {
    auto asset = Engine::Resources::Load<TextAsset>(_dataFilePath);
    if (asset)
        ParseData(asset->text);
    else
        Devevid::Log(DevevidTag, "There is no document \"" + _dataFilePath + "\"");
}

void JsonFile::LoadFromFile() {
    if (Engine::Files::Exists(_dataFilePath))
        ParseData(Engine::Files::ReadText(_dataFilePath));
    else
        Debugging::Devevid::Log("JsonFile", "Could not Load json Data File: " + _dataFilePath);
}

void JsonFile::ParseFromString(std::string_view json) {
    if (!json.empty()) ParseData(json);
}

// The plain form comes first because references may stand for the document's own quotation marks,
// as in {&#34;a&#34;:1}. In {"a":"say &#34;hi&#34;"} they belong to the text instead: the plain
// form breaks off after "say ", and only the escaped form can be read.
void JsonFile::ParseData(std::string_view json) {
    LastJsonDataBeforeParse = json;
    // Keeps the plain form even when the table comes from the escaped one.
    LastJsonDataAfterParse = DecodeChars(json);
    Value document = VexlyJson::JSONDecode(LastJsonDataAfterParse);
    auto table = document.As<TablePtr>();
    // The plain characters may have ended a text too early.
    _values = table ? *table : VexlyJsonExtensions::HashtableFromJson(DecodeCharsAsJson(json));
}

// The new table is kept, so what a caller adds to it belongs to this document.
const TablePtr& JsonFile::GetValues() {
    if (!_values) _values = Engine::MakeTable();
    return _values;
}

std::optional<std::string> JsonFile::GetStringValue(std::string_view key,
                                                    std::optional<std::string> defaultValue) const {
    const Value* value = Find(key);
    if (!value) return defaultValue;
    // A null in the document answers nullopt, not the default.
    return value->IsNone() ? std::nullopt : std::optional(value->Get<std::string>());
}

std::int32_t JsonFile::GetIntValue(std::string_view key, std::int32_t defaultValue) const {
    using Int = std::numeric_limits<std::int32_t>;
    double number = GetDoubleValue(key, defaultValue);
    // Casting NaN or a number out of range to an integer is undefined, so both are dealt with
    // first: 3e9 gives 2147483647, and -2.9 gives -2.
    return std::isnan(number) ? 0
                              : static_cast<std::int32_t>(std::clamp<double>(number, Int::min(), Int::max()));
}

float JsonFile::GetFloatValue(std::string_view key, float defaultValue) const {
    return static_cast<float>(GetDoubleValue(key, defaultValue));
}

double JsonFile::GetDoubleValue(std::string_view key, double defaultValue) const {
    const Value* value = Find(key);
    if (!value) return defaultValue;
    // Numbers of any kind are converted. For the rest, Get<double> is called for its error.
    return value->IsNumber() ? value->AsNumber() : value->Get<double>();
}

bool JsonFile::GetBoolValue(std::string_view key, bool defaultValue) const {
    const Value* value = Find(key);
    return value ? value->Get<bool>() : defaultValue;
}

Value JsonFile::GetObjectValue(std::string_view key, Value defaultValue) const {
    const Value* value = Find(key);
    return value ? *value : defaultValue;
}

std::vector<std::string> JsonFile::GetAllKeys() const {
    std::vector<std::string> keys;
    if (!_values) return keys;
    for (const auto& entry : *_values) keys.push_back(entry.key);
    return keys;
}

std::string JsonFile::ToJson(bool sortKeysAlphabetically) const {
    // Also empty when the encoder refuses the table, for instance for its depth.
    return _values ? VexlyJsonExtensions::ToJson(_values, sortKeysAlphabetically) : std::string();
}

}  // namespace Vexly::Json
