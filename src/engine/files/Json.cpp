/*
 * Turns JSON text into a Value. The parser of nlohmann/json reports each piece to ValueBuilder,
 * which puts it straight into the innermost open list or table, so no second tree is built. _open
 * holds the way from the root to there. Damaged text and too deep nesting end in a FormatError.
 */
#include "engine/files/Json.h"

#include <limits>
#include <nlohmann/json.hpp>

namespace Engine {

namespace {

/// Deeper nesting is damage, and would exhaust the stack when the values are freed.
constexpr std::size_t MaximumDepth = 256;

class ValueBuilder : public nlohmann::json_sax<nlohmann::json> {
public:
    Value Root;

    bool null() override { return Place({}); }
    bool boolean(bool value) override { return Place(value); }
    bool number_integer(number_integer_t value) override {
        using Int = std::numeric_limits<std::int32_t>;
        if (value >= Int::min() && value <= Int::max()) return Place(static_cast<std::int32_t>(value));
        return Place(static_cast<std::int64_t>(value));
    }
    bool number_unsigned(number_unsigned_t value) override {
        // The parser reports whole numbers without a minus sign here. 7 ends up with 32 bits and
        // 3000000000 with 64; from 2^63 on only a double has the range, at the cost of exact
        // digits.
        if (value > static_cast<number_unsigned_t>(std::numeric_limits<std::int64_t>::max())) {
            return Place(static_cast<double>(value));
        }
        return number_integer(static_cast<number_integer_t>(value));
    }
    bool number_float(number_float_t value, const string_t&) override { return Place(value); }
    bool string(string_t& value) override { return Place(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Open(MakeTable()); }
    bool key(string_t& value) override {
        _open.back().key = std::move(value);
        return true;
    }
    bool end_object() override { return Close(); }
    bool start_array(std::size_t) override { return Open(MakeList()); }
    bool end_array() override { return Close(); }
    bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception& error) override {
        throw FormatError(error.what());
    }

private:
    // Exactly one of list and table is set, and points to what the parent or Root already owns.
    // The key is the one under which a table puts its next value.
    struct Level {
        List* list;
        Table* table;
        std::string key;
    };

    bool Place(Value value) {
        if (_open.empty())
            Root = std::move(value);
        else if (_open.back().list)
            _open.back().list->push_back(std::move(value));
        else
            _open.back().table->Set(_open.back().key, std::move(value));
        return true;
    }
    bool Open(ListPtr list) {
        // The pointer is taken before the list moves into its parent, as the list can't be reached
        // through the argument afterwards.
        Level level{list.get(), nullptr, {}};
        return Place(std::move(list)) && Enter(level);
    }
    bool Open(TablePtr table) {
        Level level{nullptr, table.get(), {}};
        return Place(std::move(table)) && Enter(level);
    }
    bool Enter(const Level& level) {
        // Up to 256 levels may be open at once; the 257th is refused.
        if (_open.size() == MaximumDepth) throw FormatError("the document is nested too deeply");
        _open.push_back(level);
        return true;
    }
    bool Close() {
        _open.pop_back();
        return true;
    }

    std::vector<Level> _open;
};

}  // namespace

Value ParseJson(std::string_view text) {
    ValueBuilder builder;
    nlohmann::json::sax_parse(text.begin(), text.end(), &builder);
    return std::move(builder.Root);
}

}  // namespace Engine
