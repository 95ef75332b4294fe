#pragma once

#include <string>
#include <string_view>

#include "engine/base/Value.h"

namespace Vexly::Json {

/// Writes compact JSON, in ASCII only, into one growing text.
class JsonEncoder {
public:
    explicit JsonEncoder(bool sortKeys) : _sortKeys(sortKeys) { _text.reserve(2000); }

    /// False for a value that no document can hold; the text is incomplete then.
    bool Write(const Engine::Value& value);
    std::string TakeText() { return std::move(_text); }

private:
    bool WriteTable(const Engine::Table& table);
    bool WriteList(const Engine::List& list);
    void WriteText(std::string_view text);
    void WriteNumber(double number);

    std::string _text;
    bool _sortKeys;
    int _nesting = 0;
};

}  // namespace Vexly::Json
