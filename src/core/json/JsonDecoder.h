#pragma once

#include <cstddef>
#include <string>
#include <string_view>

#include "engine/base/Value.h"

namespace Vexly::Json {

/// Deeper documents are damage or an attack: they would exhaust the stack.
inline constexpr int MaximumNesting = 256;

/// Reads the one value at the start of a text. Commas are optional, and what follows the value is ignored.
class JsonDecoder {
public:
    explicit JsonDecoder(std::string_view json)
        : _begin(json.data()), _at(json.data()), _end(json.data() + json.size()) {}

    /// False for a malformed value.
    bool Read(Engine::Value& value);
    /// Where reading stopped, in bytes.
    std::size_t GetPosition() const { return static_cast<std::size_t>(_at - _begin); }

private:
    void SkipBlanks();
    void SkipBlanksAndCommas();
    /// Up to a quotation mark, a backslash or a broken character.
    void SkipPlainText();
    char32_t ReadCharacter();
    bool ReadWord(std::string_view word, Engine::Value meaning, Engine::Value& value);
    bool ReadObject(Engine::Value& value);
    bool ReadArray(Engine::Value& value);
    bool ReadNumber(Engine::Value& value);
    /// With a sign at the end, or too close to 0 for the standard library.
    bool ReadUnusualNumber(Engine::Value& value);
    /// The text is valid until the next one is read.
    bool ReadText(std::string_view& text);
    bool ReadTextWithEscapes(const char* start, std::string_view& text);
    bool ReadEscape();
    bool ReadCharacterCode();
    bool ReadUnit(unsigned& unit);

    const char* _begin;
    const char* _at;
    const char* _end;
    int _nesting = 0;
    std::string _unescaped;
};

}  // namespace Vexly::Json
