/*
 * Reads document values into fields. A FieldLoader is passed to an object's Fields; for each name
 * Visit looks up the value and lets the field's kind read it, with the functions of FieldReading
 * throwing when the value has the wrong form. Visit turns such an error into a complaint with the
 * field's name, and the other fields still load. ComplainAboutTheRest has to come after all
 * visits, as it reports the names that none of them asked for.
 */
#include "engine/objects/Fields.h"

#include <strings.h>
#include <cmath>

#include "engine/objects/FieldLoading.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

namespace FieldReading {

bool Bool(const Value& value) {
    if (auto flag = value.As<bool>()) return *flag;
    throw FormatError(std::string("expected true or false, found ") + value.KindName());
}

double Number(const Value& value) {
    if (value.IsNumber()) return value.AsNumber();
    throw FormatError(std::string("expected a number, found ") + value.KindName());
}

const std::string& Text(const Value& value) {
    if (auto text = value.As<std::string>()) return *text;
    throw FormatError(std::string("expected a text, found ") + value.KindName());
}

const List& ListOf(const Value& value) {
    if (auto list = value.As<ListPtr>()) return **list;
    throw FormatError(std::string("expected a list, found ") + value.KindName());
}

// A list may stop early, but not before the least count: with room for 4 and a least of 3, three
// numbers leave the fourth as it was. An entry that is no number throws after those before it have
// been written.
void Numbers(const Value& value, std::span<float> numbers, std::size_t least) {
    const List& list = ListOf(value);
    if (list.size() < least || list.size() > numbers.size()) {
        throw FormatError("expected " + std::to_string(numbers.size()) + " numbers, found " +
                          std::to_string(list.size()));
    }
    for (std::size_t i = 0; i < list.size(); ++i) numbers[i] = static_cast<float>(Number(list[i]));
}

std::size_t NameIndex(const std::string& name, std::size_t count,
                      const std::function<std::string_view(std::size_t)>& nameAt) {
    for (std::size_t i = 0; i < count; ++i) {
        std::string_view candidate = nameAt(i);
        // The sizes are compared first, as otherwise a name would also match a longer one that
        // begins with it; upper and lower case count as equal.
        if (candidate.size() == name.size() && strncasecmp(candidate.data(), name.data(), name.size()) == 0)
            return i;
    }
    throw FormatError("\"" + name + "\" is not one of its names");
}

Component* FirstComponent(Object& found, bool (*matches)(Component&)) {
    auto* object = dynamic_cast<SceneObject*>(&found);
    // Null both when the found object is no scene object and when none of its components match.
    if (!object) return nullptr;
    for (const auto& component : object->GetComponents()) {
        if (matches(*component)) return component.get();
    }
    return nullptr;
}

void Record(const Value& value, const std::function<void(FieldVisitor&)>& fields, FieldReader& reader) {
    auto table = value.As<TablePtr>();
    if (!table) throw FormatError(std::string("expected a table, found ") + value.KindName());
    // Inner fields get a loader of their own with the same reader, so a bad one is reported by
    // itself and the rest of the record is still read.
    FieldLoader loader(**table, reader);
    fields(loader);
    loader.ComplainAboutTheRest();
}

}  // namespace FieldReading

void FieldLoader::Visit(std::string_view name, void* field, const FieldKind& kind) {
    const Value* value = _table.Find(name);
    // A field that the document leaves out keeps the value it has.
    if (!value) return;
    // Counted before reading, so that a field with a bad value isn't also reported as unknown.
    ++_found;
    if (_known.size() < _table.Count()) _known.push_back(name);
    try {
        kind.read(field, *value, _reader);
    } catch (const Error& error) {
        _reader.Complain("field \"" + std::string(name) + "\": " + error.what());
    }
}

void FieldLoader::ComplainAboutTheRest() const {
    // Saves the search when every name was found. With three names in the table and two of them
    // found, the third gets the complaint.
    if (_found == _table.Count()) return;
    for (const auto& [name, value] : _table) {
        if (std::ranges::find(_known, name) == _known.end()) {
            _reader.Complain("there is no field \"" + name + "\"");
        }
    }
}

}  // namespace Engine
