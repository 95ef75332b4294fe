#include "engine/base/Value.h"

#include <functional>
#include <utility>

namespace Engine {

double Value::AsNumber(double fallback) const {
    switch (GetKind()) {
        case Kind::Int:
            return std::get<std::int32_t>(_data);
        case Kind::Long:
            return static_cast<double>(std::get<std::int64_t>(_data));
        case Kind::Float:
            return std::get<float>(_data);
        case Kind::Double:
            return std::get<double>(_data);
        default:
            return fallback;
    }
}

const Value* Value::Find(std::string_view key) const {
    auto table = As<TablePtr>();
    return table ? std::as_const(**table).Find(key) : nullptr;
}

const char* Value::KindName() const {
    constexpr const char* names[] = {"none",     "a bool", "an int", "a long",  "a float",
                                     "a double", "a text", "a list", "a table", "an object"};
    return names[_data.index()];
}

bool Value::operator==(const Value& other) const {
    if (_data.index() != other._data.index()) return false;
    if (auto list = As<ListPtr>()) return *list == *other.As<ListPtr>() || **list == **other.As<ListPtr>();
    if (auto table = As<TablePtr>()) {
        const Table& mine = **table;
        const Table& theirs = **other.As<TablePtr>();
        if (&mine == &theirs) return true;
        if (mine.Count() != theirs.Count()) return false;
        for (const auto& [key, value] : mine) {
            const Value* counterpart = theirs.Find(key);
            if (!counterpart || !(*counterpart == value)) return false;
        }
        return true;
    }
    return _data == other._data;
}

namespace {

constexpr std::size_t LargestSearchedInOrder = 8;

std::size_t HashOf(std::string_view key) {
    return std::hash<std::string_view>{}(key);
}

}  // namespace

std::size_t Table::IndexOf(std::string_view key) const {
    if (_slots.empty()) {
        for (std::size_t i = 0; i < _entries.size(); ++i) {
            if (_entries[i].entry.key == key) return i;
        }
        return NotFound;
    }
    std::size_t mask = _slots.size() - 1;
    for (std::size_t slot = HashOf(key) & mask; _slots[slot] != 0; slot = (slot + 1) & mask) {
        const Place& place = _entries[_slots[slot] - 1];
        if (!place.isRemoved && place.entry.key == key) return _slots[slot] - 1;
    }
    return NotFound;
}

const Value* Table::Find(std::string_view key) const {
    std::size_t index = IndexOf(key);
    return index == NotFound ? nullptr : &_entries[index].entry.value;
}

void Table::Set(std::string_view key, Value value) {
    std::size_t index = IndexOf(key);
    if (index != NotFound)
        _entries[index].entry.value = std::move(value);
    else
        Append(key, std::move(value));
}

Value& Table::operator[](std::string_view key) {
    std::size_t index = IndexOf(key);
    if (index != NotFound) return _entries[index].entry.value;
    Append(key, {});
    return _entries.back().entry.value;
}

void Table::Append(std::string_view key, Value value) {
    _entries.push_back({{std::string(key), std::move(value)}});
    if (_entries.size() <= LargestSearchedInOrder) return;
    if (_entries.size() * 2 > _slots.size()) {
        RebuildSlots(_slots.empty() ? LargestSearchedInOrder * 4 : _slots.size() * 2);
        return;
    }
    std::size_t mask = _slots.size() - 1;
    std::size_t slot = HashOf(key) & mask;
    while (_slots[slot] != 0) slot = (slot + 1) & mask;
    _slots[slot] = static_cast<std::uint32_t>(_entries.size());
}

void Table::RebuildSlots(std::size_t slotCount) {
    _slots.assign(slotCount, 0);
    std::size_t mask = slotCount - 1;
    for (std::size_t i = 0; i < _entries.size(); ++i) {
        if (_entries[i].isRemoved) continue;
        std::size_t slot = HashOf(_entries[i].entry.key) & mask;
        while (_slots[slot] != 0) slot = (slot + 1) & mask;
        _slots[slot] = static_cast<std::uint32_t>(i + 1);
    }
}

bool Table::Remove(std::string_view key) {
    std::size_t index = IndexOf(key);
    if (index == NotFound) return false;
    if (_slots.empty()) {
        _entries.erase(_entries.begin() + static_cast<std::ptrdiff_t>(index));
        return true;
    }
    _entries[index] = {.entry = {}, .isRemoved = true};
    if (++_removedCount * 2 > _entries.size()) ForgetRemoved();
    return true;
}

void Table::ForgetRemoved() {
    std::erase_if(_entries, &Place::isRemoved);
    _removedCount = 0;
    _entries.size() > LargestSearchedInOrder ? RebuildSlots(_slots.size()) : _slots.clear();
}

void Table::Clear() {
    _entries.clear();
    _removedCount = 0;
    _slots.clear();
}

}  // namespace Engine
