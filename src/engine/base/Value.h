#pragma once

#include <any>
#include <cstdint>
#include <initializer_list>
#include <list>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <variant>
#include <vector>

#include "engine/base/Errors.h"

namespace Engine {

class Table;
class Value;
using List = std::vector<Value>;
using ListPtr = std::shared_ptr<List>;
using TablePtr = std::shared_ptr<Table>;

/// The one dynamic value: documents, parameters, notifications. Lists and tables are shared by reference:
/// whoever holds a document sees what others change in it.
class Value {
public:
    enum class Kind { None, Bool, Int, Long, Float, Double, Text, List, Table, Object };

    Value() = default;
    Value(std::nullptr_t) {}
    Value(bool v) : _data(v) {}
    Value(std::int32_t v) : _data(v) {}
    Value(std::int64_t v) : _data(v) {}
    Value(float v) : _data(v) {}
    Value(double v) : _data(v) {}
    Value(std::string v) : _data(std::move(v)) {}
    Value(std::string_view v) : _data(std::string(v)) {}
    Value(const char* v) : _data(std::string(v)) {}
    Value(ListPtr v) {
        if (v) _data = std::move(v);
    }
    Value(TablePtr v) {
        if (v) _data = std::move(v);
    }
    /// Anything else: callbacks, references, records. Read back with exactly the type it was made from.
    template <class T>
    static Value Object(T v) {
        Value value;
        value._data = std::make_shared<const std::any>(std::move(v));
        return value;
    }

    Kind GetKind() const { return static_cast<Kind>(_data.index()); }
    bool IsNone() const { return GetKind() == Kind::None; }
    bool IsNumber() const { return GetKind() >= Kind::Int && GetKind() <= Kind::Double; }

    /// The value when it has exactly this type, else none.
    template <class T>
    const T* As() const {
        if constexpr (IsHeldDirectly<T>)
            return std::get_if<T>(&_data);
        else {
            auto object = std::get_if<ObjectPtr>(&_data);
            return object ? std::any_cast<T>(object->get()) : nullptr;
        }
    }
    /// The same, but another type is an InvalidCastError.
    template <class T>
    const T& Get() const {
        if (const T* value = As<T>()) return *value;
        throw InvalidCastError("The value is " + std::string(KindName()) +
                               ", which is not the type asked for");
    }
    /// Any number as a double, else the fallback.
    double AsNumber(double fallback = 0) const;
    /// What a table holds under the key, or none; anything else holds nothing.
    const Value* Find(std::string_view key) const;
    const char* KindName() const;

    /// By content; lists and tables element by element, objects by identity.
    bool operator==(const Value& other) const;

private:
    using ObjectPtr = std::shared_ptr<const std::any>;
    template <class T>
    static constexpr bool IsHeldDirectly =
        std::is_same_v<T, bool> || std::is_same_v<T, std::int32_t> || std::is_same_v<T, std::int64_t> ||
        std::is_same_v<T, float> || std::is_same_v<T, double> || std::is_same_v<T, std::string> ||
        std::is_same_v<T, ListPtr> || std::is_same_v<T, TablePtr>;

    std::variant<std::monostate, bool, std::int32_t, std::int64_t, float, double, std::string, ListPtr,
                 TablePtr, ObjectPtr>
        _data;
};

/// Text keys to values, in the order in which they came. A value stays where it is until it is removed.
class Table {
public:
    struct Entry {
        std::string key;
        Value value;
    };
    using Iterator = std::list<Entry>::const_iterator;

    Table() = default;
    Table(std::initializer_list<Entry> entries) {
        for (const Entry& entry : entries) Set(entry.key, entry.value);
    }
    Table(const Table& other) {
        for (const Entry& entry : other) Append(entry.key, entry.value);
    }
    Table(Table&&) = default;
    Table& operator=(Table other) {
        _entries.swap(other._entries);
        _places.swap(other._places);
        return *this;
    }

    /// The value under the key, or none; a stored none is found too.
    const Value* Find(std::string_view key) const;
    Value* Find(std::string_view key) {
        return const_cast<Value*>(static_cast<const Table*>(this)->Find(key));
    }
    /// None also when the value is no T.
    template <class T>
    const T* FindAs(std::string_view key) const {
        const Value* value = Find(key);
        return value ? value->As<T>() : nullptr;
    }
    bool Contains(std::string_view key) const { return Find(key) != nullptr; }
    /// Replaces a value in its place, or adds it at the end.
    void Set(std::string_view key, Value value) { (*this)[key] = std::move(value); }
    Value& operator[](std::string_view key);
    bool Remove(std::string_view key);
    void Clear();

    std::size_t Count() const { return _entries.size(); }
    Iterator begin() const { return _entries.begin(); }
    Iterator end() const { return _entries.end(); }

private:
    Iterator FindEntry(std::string_view key) const;
    Value& Append(std::string_view key, Value value);

    std::list<Entry> _entries;
    /// Kept only for tables too large to search in order.
    std::unordered_map<std::string_view, Iterator> _places;
};

inline TablePtr MakeTable(std::initializer_list<Table::Entry> entries = {}) {
    return std::make_shared<Table>(entries);
}
inline ListPtr MakeList(std::initializer_list<Value> values = {}) {
    return std::make_shared<List>(values);
}

}  // namespace Engine
