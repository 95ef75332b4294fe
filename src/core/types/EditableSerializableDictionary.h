#pragma once

#include <map>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/objects/Fields.h"

namespace Vexly::Types {

template <class TKey, class TValue>
struct SerializableKeyValuePair {
    TKey Key{};
    TValue Value{};

    void Fields(Engine::FieldVisitor& f) {
        f("key", Key);
        f("value", Value);
    }
};

/// A dictionary of plain values, not of references, that scenes and settings can hold as a list of pairs.
template <class TKey, class TValue, class TKeyValuePair = SerializableKeyValuePair<TKey, TValue>>
class EditableSerializableDictionary {
public:
    virtual ~EditableSerializableDictionary() = default;

    bool ContainsKey(const TKey& key) const { return _values.contains(key); }
    /// None for a missing key.
    const TValue* Find(const TKey& key) const {
        auto place = _values.find(key);
        return place == _values.end() ? nullptr : &place->second;
    }
    /// A missing key is a KeyNotFoundError.
    const TValue& Get(const TKey& key) const {
        if (const TValue* value = Find(key)) return *value;
        throw Engine::KeyNotFoundError("The given key was not present in the dictionary");
    }
    void Set(const TKey& key, TValue value) { _values.insert_or_assign(key, std::move(value)); }
    /// A key that is there already is an ArgumentError.
    void Add(const TKey& key, TValue value) {
        bool isNew = _values.try_emplace(key, std::move(value)).second;
        if (!isNew) throw Engine::ArgumentError("An element with the same key already exists");
    }
    bool Remove(const TKey& key) { return _values.erase(key) > 0; }
    void Clear() { _values.clear(); }
    std::size_t Count() const { return _values.size(); }
    auto begin() const { return _values.begin(); }
    auto end() const { return _values.end(); }

    // Hooks around storage.

    virtual void OnBeforeStoring() {
        KeyValuePairList.clear();
        for (const auto& [key, value] : _values) {
            TKeyValuePair& pair = KeyValuePairList.emplace_back();
            pair.Key = key;
            pair.Value = value;
        }
    }
    /// The list is read. Of several pairs with one key the first counts.
    virtual void OnLoaded() {
        _values.clear();
        for (const TKeyValuePair& pair : KeyValuePairList) _values.try_emplace(pair.Key, pair.Value);
    }

    /// The stored form. Changes reach it when the dictionary is stored.
    std::vector<TKeyValuePair> KeyValuePairList;

private:
    std::map<TKey, TValue> _values;
};

}  // namespace Vexly::Types

namespace Engine {

template <class T>
concept StoredDictionary = requires(T& dictionary) {
    dictionary.KeyValuePairList;
    dictionary.OnLoaded();
};

template <StoredDictionary T>
struct FieldTraits<T> {
    static void Read(T& field, const Value& value, FieldReader& reader) {
        FieldReading::Record(
            value, [&](FieldVisitor& visitor) { visitor("KeyValuePairList", field.KeyValuePairList); },
            reader);
        field.OnLoaded();
    }
};

}  // namespace Engine
