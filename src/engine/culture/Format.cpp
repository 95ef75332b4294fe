/*
 * Fills the placeholders of a text with values written for a culture. Format walks the text once
 * and hands what stands between two braces to Fill, which picks the value and passes it to
 * NumberAs when it is a number with a form, or else to TextOf. The digits come from Numbers, and
 * money from the culture. A placeholder or form that can't be read ends in Refuse, which throws.
 */
#include "engine/culture/Format.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/culture/Numbers.h"

namespace Engine {

std::string TextOf(const Value& value, const Culture& culture) {
    switch (value.GetKind()) {
        case Value::Kind::None:
            return {};
        case Value::Kind::Bool:
            return value.Get<bool>() ? "True" : "False";
        case Value::Kind::Int:
            return std::to_string(value.Get<std::int32_t>());
        case Value::Kind::Long:
            return std::to_string(value.Get<std::int64_t>());
        case Value::Kind::Float:
            return Numbers::General(value.Get<float>(), culture);
        case Value::Kind::Double:
            return Numbers::General(value.Get<double>(), culture);
        case Value::Kind::Text:
            return value.Get<std::string>();
        default:
            return value.KindName();
    }
}

namespace {

// As it never returns, callers may use their optionals right behind the check.
[[noreturn]] void Refuse(std::string_view format) {
    throw FormatError("Not a valid format: \"" + std::string(format) + "\"");
}

std::string NumberAs(double number, std::string_view form, const Culture& culture) {
    // Zeros alone say by their count how many digits to write: 6.5 as "00" rounds to 7 and gives
    // "07". This goes first, as the switch below knows only letters.
    bool isAllZeros = form.find_first_not_of('0') == std::string_view::npos;
    if (isAllZeros) return Numbers::Padded(std::llround(number), static_cast<int>(form.size()));
    auto digits = Numbers::Parse<std::int32_t>(form.substr(1), NumberStyle::Whole);
    // A letter alone leaves `digits` empty and takes the default of its case, so "F" writes two
    // decimals. Whatever follows the letter must be a number from 0 to 99.
    if (form.size() > 1 && (!digits || *digits < 0 || *digits > 99)) Refuse(form);
    switch (form[0]) {
        case 'D':
            return Numbers::Padded(std::llround(number), digits.value_or(1));
        case 'F':
            return Numbers::Fixed(number, digits.value_or(2), culture);
        case 'N':
            return Numbers::Grouped(number, digits.value_or(2), culture);
        case 'X':
            return fmt::format("{:0{}X}", std::llround(number), digits.value_or(1));
        case 'R':
            return Numbers::RoundTrip(number, culture);
        case 'C':
            return culture.FormatCurrency(number);
        default:
            Refuse(form);
    }
}

/// What stands between the braces: an index and, behind a colon, the form.
std::string Fill(std::string_view placeholder, std::initializer_list<Value> values, const Culture& culture) {
    std::size_t colon = placeholder.find(':');
    auto index = Numbers::Parse<std::int32_t>(placeholder.substr(0, colon), NumberStyle::Whole);
    // "{}" has no index and is refused as well. The sign is tested before the cast, which would
    // turn -1 into a huge index.
    if (!index || *index < 0 || static_cast<std::size_t>(*index) >= values.size()) Refuse(placeholder);
    const Value& value = values.begin()[*index];
    bool hasForm = colon != std::string_view::npos && colon + 1 < placeholder.size();
    // A form is passed over when the value is no number, and "{0:}" counts as "{0}".
    if (!hasForm || !value.IsNumber()) return TextOf(value, culture);
    return NumberAs(value.AsNumber(), placeholder.substr(colon + 1), culture);
}

}  // namespace

std::string Format(std::string_view format, std::initializer_list<Value> values, const Culture& culture) {
    std::string text;
    for (std::size_t i = 0; i < format.size(); ++i) {
        char c = format[i];
        bool isDoubled = i + 1 < format.size() && format[i + 1] == c;
        if (c != '{' && c != '}') {
            text += c;
        } else if (isDoubled) {
            text += c;
            ++i;
        } else {
            // The first closing brace ends the placeholder, so a form can't contain one. A closing
            // brace that comes here itself has no partner.
            std::size_t end = format.find('}', i);
            if (c == '}' || end == std::string_view::npos) Refuse(format);
            text += Fill(format.substr(i + 1, end - i - 1), values, culture);
            i = end;
        }
    }
    return text;
}

}  // namespace Engine
