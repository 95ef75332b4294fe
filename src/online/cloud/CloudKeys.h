#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Fields.h"
#include "engine/objects/SettingsAsset.h"

namespace Vexly::Saving::Cloud {

/// A named group of save keys. It travels whole.
class TableKey {
public:
    static constexpr char WildcardCharacter = '*';

    struct KeyValue {
        enum class eType { INT = 0, FLOAT = 1, STRING = 2 };

        /// The save key, or a pattern that stands for many.
        std::string KeyName;
        /// The name of an eType. Answers may also say "UNKNOWN".
        std::string Type = "INT";
        /// In the invariant form of numbers.
        std::optional<std::string> Value = {};
        bool IsEncrypted = false;
        /// Goes to the cloud though the value looks unchanged.
        bool ForceSend = false;
        /// The player's first change counts for more than what the cloud has.
        bool CancelRead = true;
        /// The device has no value yet.
        bool Undeclared = true;
        bool IsWildcard = false;
        bool CanBeUploaded = true;

        void Fields(Engine::FieldVisitor& f);
        /// Whether who knows this entry has yet to learn of the value.
        bool IsDifferent(const std::optional<std::string>& value) const {
            return ForceSend || Undeclared || Value != value;
        }
        std::string ToString() const;
    };

    std::string TableName;
    std::vector<KeyValue> SaveKeys;

    void Fields(Engine::FieldVisitor& f);

    /// None when the table doesn't have it.
    KeyValue* GetKeyValue(std::string_view keyName);
    const KeyValue* GetKeyValue(std::string_view keyName) const;
    bool ContainsKey(std::string_view keyName) const { return GetKeyValue(keyName) != nullptr; }
    const KeyValue* GetWildcardKeyValue(std::string_view keyName) const;
    void Remove(std::string_view keyName);

    static bool IsWildcard(std::string_view keyName) {
        return keyName.find(WildcardCharacter) != keyName.npos;
    }
    /// "Animal*" stands for all names that begin so, "*Animal" for those that end so.
    static bool IsKeyWildcardValid(std::string_view wildcard, std::string_view keyName);

    std::string ToString() const;
};

constexpr auto EnumNames(TableKey::KeyValue::eType) {
    using enum TableKey::KeyValue::eType;
    return std::to_array<Engine::EnumName<TableKey::KeyValue::eType>>(
        {{INT, "INT"}, {FLOAT, "FLOAT"}, {STRING, "STRING"}});
}

/// A key that belongs to the cloud, but to no table.
struct ICloudKey {
    std::string KeyName;
    bool IsEncrypted = false;

    void Fields(Engine::FieldVisitor& f);
};

/// What of the player's saved values the cloud keeps.
class CloudKeys : public Engine::SettingsAsset {
public:
    void Fields(Engine::FieldVisitor& f) override;

    const std::vector<TableKey>& GetKeys() const { return _tableKeys; }
    const std::vector<ICloudKey>& GetICloudKeys() const { return _iCloudKeys; }
    bool IsICloudKey(std::string_view keyName) const;

private:
    std::vector<TableKey> _tableKeys;
    std::vector<ICloudKey> _iCloudKeys;
};

}  // namespace Vexly::Saving::Cloud
