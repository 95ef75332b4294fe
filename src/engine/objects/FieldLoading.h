#pragma once

#include <string_view>
#include <vector>

#include "engine/objects/Fields.h"

namespace Engine {

/// Sets an object's fields from a table of a document.
class FieldLoader : public FieldVisitor {
public:
    FieldLoader(const Table& table, FieldReader& reader) : _table(table), _reader(reader) {}

    /// A name that no field has is a mistake in the document.
    void ComplainAboutTheRest() const;
    /// Names that the document may use beside the fields.
    void Accept(std::string_view name) override {
        if (!_table.Contains(name)) return;
        ++_found;
        _known.push_back(name);
    }

private:
    void Visit(std::string_view name, void* field, const FieldKind& kind) override;

    const Table& _table;
    FieldReader& _reader;
    std::size_t _found = 0;
    std::vector<std::string_view> _known;
};

}  // namespace Engine
