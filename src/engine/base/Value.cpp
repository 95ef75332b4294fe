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
            if (_entries[i].key == key) return i;
        }
        return NotFound;
    }
    std::size_t mask = _slots.size() - 1;
    for (std::size_t slot = HashOf(key) & mask; _slots[slot] != 0; slot = (slot + 1) & mask) {
        if (_entries[_slots[slot] - 1].key == key) return _slots[slot] - 1;
    }
    return NotFound;
}

const Value* Table::Find(std::string_view key) const {
    std::size_t index = IndexOf(key);
    return index == NotFound ? nullptr : &_entries[index].value;
}

void Table::Set(std::string_view key, Value value) {
    std::size_t index = IndexOf(key);
    if (index != NotFound)
        _entries[index].value = std::move(value);
    else
        Append(key, std::move(value));
}

Value& Table::operator[](std::string_view key) {
    std::size_t index = IndexOf(key);
    if (index != NotFound) return _entries[index].value;
    Append(key, {});
    return _entries.back().value;
}

void Table::Append(std::string_view key, Value value) {
    _entries.push_back({std::string(key), std::move(value)});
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
        std::size_t slot = HashOf(_entries[i].key) & mask;
        while (_slots[slot] != 0) slot = (slot + 1) & mask;
        _slots[slot] = static_cast<std::uint32_t>(i + 1);
    }
}

namespace {

/// Those behind it in its run move up, so that each is still found from its own place on.
void TakeOutSlot(std::vector<std::uint32_t>& slots, const std::vector<Table::Entry>& entries,
                 std::size_t index) {
    std::size_t mask = slots.size() - 1;
    std::size_t gap = HashOf(entries[index].key) & mask;
    while (slots[gap] != index + 1) gap = (gap + 1) & mask;
    for (std::size_t slot = (gap + 1) & mask; slots[slot] != 0; slot = (slot + 1) & mask) {
        std::size_t home = HashOf(entries[slots[slot] - 1].key) & mask;
        if (((slot - home) & mask) < ((slot - gap) & mask)) continue;
        slots[gap] = slots[slot];
        gap = slot;
    }
    slots[gap] = 0;
    for (std::uint32_t& entry : slots) entry -= entry > index + 1;
}

}  // namespace

bool Table::Remove(std::string_view key) {
    std::size_t index = IndexOf(key);
    if (index == NotFound) return false;
    if (!_slots.empty()) TakeOutSlot(_slots, _entries, index);
    _entries.erase(_entries.begin() + static_cast<std::ptrdiff_t>(index));
    return true;
}

void Table::Clear() {
    _entries.clear();
    _slots.clear();
}

}  // namespace Engine
