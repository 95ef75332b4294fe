#include "online/cloud/CloudKeys.h"

#include <algorithm>

#include "engine/culture/Format.h"

namespace Vexly::Saving::Cloud {

using KeyValue = TableKey::KeyValue;

void KeyValue::Fields(Engine::FieldVisitor& f) {
    f("KeyName", KeyName);
    f("Type", Type);
    f("IsEncrypted", IsEncrypted);
    f("ForceSend", ForceSend);
    f("CancelRead", CancelRead);
    f("Undeclared", Undeclared);
    f("IsWildcard", IsWildcard);
    f("CanBeUploaded", CanBeUploaded);
}

std::string KeyValue::ToString() const {
    return Engine::Format("\"{0}\", \"{1}\", \"{2}\", \"IsEncrypted\": \"{3}\"",
                          {KeyName, Type, Value.value_or(""), IsEncrypted});
}

void TableKey::Fields(Engine::FieldVisitor& f) {
    f("TableName", TableName);
    f("SaveKeys", SaveKeys);
}

const KeyValue* TableKey::GetKeyValue(std::string_view keyName) const {
    auto entry = std::ranges::find(SaveKeys, keyName, &KeyValue::KeyName);
    return entry == SaveKeys.end() ? nullptr : &*entry;
}

KeyValue* TableKey::GetKeyValue(std::string_view keyName) {
    return const_cast<KeyValue*>(static_cast<const TableKey*>(this)->GetKeyValue(keyName));
}

const KeyValue* TableKey::GetWildcardKeyValue(std::string_view keyName) const {
    auto entry = std::ranges::find_if(SaveKeys, [&](const KeyValue& each) {
        return each.IsWildcard && IsKeyWildcardValid(each.KeyName, keyName);
    });
    return entry == SaveKeys.end() ? nullptr : &*entry;
}

void TableKey::Remove(std::string_view keyName) {
    std::erase_if(SaveKeys, [&](const KeyValue& entry) { return entry.KeyName == keyName; });
}

bool TableKey::IsKeyWildcardValid(std::string_view wildcard, std::string_view keyName) {
    if (!IsWildcard(wildcard)) return false;
    std::string stem(wildcard);
    std::erase(stem, WildcardCharacter);
    return (wildcard.ends_with(WildcardCharacter) && keyName.starts_with(stem)) ||
           (wildcard.starts_with(WildcardCharacter) && keyName.ends_with(stem));
}

std::string TableKey::ToString() const {
    std::string text = "\"Table\": \"" + TableName + "\"";
    if (!SaveKeys.empty()) text += ", \"Keys\": ";
    for (const KeyValue& entry : SaveKeys) text += ", " + entry.ToString();
    return text;
}

void ICloudKey::Fields(Engine::FieldVisitor& f) {
    f("_keyName", KeyName);
    f("_isEncrypted", IsEncrypted);
}

void CloudKeys::Fields(Engine::FieldVisitor& f) {
    f("_tableKeys", _tableKeys);
    f("_iCloudKeys", _iCloudKeys);
}

bool CloudKeys::IsICloudKey(std::string_view keyName) const {
    return std::ranges::find(_iCloudKeys, keyName, &ICloudKey::KeyName) != _iCloudKeys.end();
}

}  // namespace Vexly::Saving::Cloud
