/*
 * Writes numbers as text and reads them back. Writing first makes an invariant text with
 * std::to_chars or fmt, which Localized then fits to the culture; NaN and the infinities leave
 * earlier under fixed names. Reading goes the other way: NumberReader strips blanks, signs, groups
 * and currency down to a plain text of digits, and Convert turns that into the type asked for.
 * Parse joins the two and adds the special names for floating types and the range check for whole
 * ones.
 */
#include "engine/culture/Numbers.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Engine::Numbers {

namespace {

/// Puts the culture's separators into an invariant text, and groups of three before the point where asked
/// for.
std::string Localized(std::string text, const Culture& culture, bool hasGroups = false) {
    // A number that rounds to nothing has no sign.
    if (text.starts_with('-') && text.find_first_of("123456789I") == std::string::npos) text.erase(0, 1);
    // The point is found while the text is still invariant. Groups then go in from right to left,
    // so that the places still to come don't shift: "-1234567.50" has its point at 8, gets a
    // separator at 5 and then at 2, and becomes "-1,234,567.50".
    std::size_t point = text.find('.');
    if (point != std::string::npos) text.replace(point, 1, culture.GetDecimalSeparator());
    if (!hasGroups) return text;
    std::size_t firstDigit = text.starts_with('-') ? 1 : 0;
    std::size_t end = point == std::string::npos ? text.size() : point;
    while (end > firstDigit + 3) text.insert(end -= 3, culture.GetGroupSeparator());
    return text;
}

/// The texts of what has no digits are the same in every culture.
const char* SpecialName(double number) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
    return nullptr;
}

// The general form turns to an exponent below 1E-4 or when the whole part needs more than `digits`
// digits: with 7 digits, 12345678 becomes "1.234568E+07". With at most 17 digits, sign, point and
// exponent included, the text stays well within the 32 characters.
std::string WithDigits(double number, int digits, const Culture& culture) {
    if (const char* name = SpecialName(number)) return name;
    char text[32];
    char* end =
        std::to_chars(std::begin(text), std::end(text), number, std::chars_format::general, digits).ptr;
    std::replace(text, end, 'e', 'E');
    return Localized({text, end}, culture);
}

}  // namespace

std::string RoundTrip(double number, const Culture& culture) {
    // The shortest text that reads back tells which form is needed: one of up to 15 digits always reads back.
    double size = std::abs(number);
    // In this range the general form with 15 digits writes no exponent either, so both ways out of
    // this method look alike. Zero, NaN and the infinities fall outside, count no digits below and
    // go to WithDigits with 15.
    bool isWrittenPlain = size >= 1e-4 && size < 1e15;
    char shortest[32];
    char* end = std::to_chars(std::begin(shortest), std::end(shortest), number,
                              isWrittenPlain ? std::chars_format::fixed : std::chars_format::scientific)
                    .ptr;
    // Counts significant digits: zeros in front don't count, nor does the exponent. 0.00123 has 3,
    // and 0.1 + 0.2, which is 0.30000000000000004, has 17.
    const char* first = std::find_if(shortest, end, [](char c) { return c >= '1' && c <= '9'; });
    auto digits = std::count_if(first, std::find<const char*>(first, end, 'e'),
                                [](char c) { return c >= '0' && c <= '9'; });
    // It is that form itself unless it has 16 digits, which are not always the first of the 17.
    if (isWrittenPlain && digits != 16) return Localized({shortest, end}, culture);
    return WithDigits(number, digits <= 15 ? 15 : 17, culture);
}

std::string General(double number, const Culture& culture) {
    return WithDigits(number, 15, culture);
}
std::string General(float number, const Culture& culture) {
    // As a double, 0.1f is 0.10000000149...; seven digits cut off that tail and give "0.1".
    return WithDigits(number, 7, culture);
}

std::string Fixed(double number, int decimals, const Culture& culture) {
    // Has to come before the formatting, whose own names for these differ from those that Parse
    // knows.
    if (const char* name = SpecialName(number)) return name;
    return Localized(fmt::format("{:.{}f}", number, decimals), culture);
}

std::string Grouped(double number, int decimals, const Culture& culture) {
    // Without this, grouping would also cut "Infinity" into threes, as it has no point to stop at.
    if (const char* name = SpecialName(number)) return name;
    return Localized(fmt::format("{:.{}f}", number, decimals), culture, true);
}

std::string Padded(std::int64_t number, int digits) {
    // The width of fmt includes the sign, so a negative number gets one more: -7 with 3 digits has
    // width 4 and gives "-007".
    return fmt::format("{:0{}}", number, number < 0 ? digits + 1 : digits);
}

namespace {

/// Reads a text from the front and brings it to the form that std::from_chars takes.
class NumberReader {
public:
    NumberReader(std::string_view text, NumberStyle style, const Culture& culture)
        : _rest(text), _style(style), _culture(culture) {}

    /// Empty when the text is no number.
    std::string Read() {
        // The order is fixed: surroundings, digits, exponent, surroundings. Whatever is left over
        // then, or a parenthesis still open as in "(5", makes the whole text no number.
        ReadSurroundings(true);
        if (!ReadDigits() || !ReadExponent()) return {};
        ReadSurroundings(false);
        if (!_rest.empty() || _isInParentheses) return {};
        return _isNegative ? "-" + _digits : _digits;
    }

private:
    static bool IsDigit(char c) { return c >= '0' && c <= '9'; }
    static bool IsBlank(char c) { return c == ' ' || (c >= '\t' && c <= '\r'); }

    // An empty token is never taken. Otherwise a culture with an empty group separator would keep
    // the loop in ReadDigits going forever.
    bool Take(std::string_view token) {
        if (token.empty() || !_rest.starts_with(token)) return false;
        _rest.remove_prefix(token.size());
        return true;
    }

    /// Blanks, sign, parenthesis and currency symbol, in any order, each but the blanks once.
    void ReadSurroundings(bool isInFront) {
        while (!_rest.empty() &&
               (TakeBlank() || TakeSign(isInFront) || TakeParenthesis(isInFront) || TakeCurrency()))
            ;
    }
    bool TakeBlank() {
        if (!IsBlank(_rest[0])) return false;
        _rest.remove_prefix(1);
        return true;
    }
    bool TakeSign(bool isInFront) {
        if (_hasSign || (!isInFront && _style != NumberStyle::Any)) return false;
        // This can't undo the minus of a parenthesis, because that sets _hasSign too and the check
        // above returns first. For the same reason "-(5)" and "(-5)" are no numbers.
        _isNegative = _rest[0] == '-';
        return _hasSign = Take("-") || Take("+");
    }
    bool TakeParenthesis(bool isInFront) {
        if (!isInFront) {
            if (!_isInParentheses || !Take(")")) return false;
            _isInParentheses = false;
            return true;
        }
        if (_style != NumberStyle::Any || _hasSign || !Take("(")) return false;
        return _hasSign = _isNegative = _isInParentheses = true;
    }
    bool TakeCurrency() {
        if (_style != NumberStyle::Any || _hasCurrency) return false;
        // The culture's own symbol is tried first, then the invariant one. Front and back share
        // the flag, so a symbol on both sides is refused.
        return _hasCurrency =
                   Take(_culture.GetCurrencySymbol()) || Take(Culture::Invariant().GetCurrencySymbol());
    }

    void TakeDigits() {
        while (!_rest.empty() && IsDigit(_rest[0])) {
            _digits += _rest[0];
            _rest.remove_prefix(1);
        }
    }
    bool TakeGroupSeparator() {
        const std::string& separator = _culture.GetGroupSeparator();
        if (Take(separator)) return true;
        // Nobody types the no-break blanks that some cultures group with.
        bool isNoBreakBlank = separator == "\u00A0" || separator == "\u202F";
        // A plain blank counts as a separator only with a digit behind it; the one at the end of
        // "1 234 " is left to ReadSurroundings.
        return isNoBreakBlank && _rest.size() > 1 && IsDigit(_rest[1]) && Take(" ");
    }
    // Groups are dropped without counting their digits. ".5" becomes "0.5" and "5." becomes "5",
    // but a point with no digit on either side is refused.
    bool ReadDigits() {
        TakeDigits();
        if (_style == NumberStyle::Whole) return !_digits.empty();
        while (!_digits.empty() && TakeGroupSeparator()) TakeDigits();
        std::size_t wholeDigits = _digits.size();
        if (!Take(_culture.GetDecimalSeparator())) return wholeDigits > 0;
        if (wholeDigits == 0) _digits = "0";
        _digits += '.';
        std::size_t withPoint = _digits.size();
        TakeDigits();
        if (_digits.size() == withPoint) _digits.pop_back();
        return wholeDigits > 0 || _digits.size() > withPoint;
    }
    bool ReadExponent() {
        // In the Whole style an "e" stays in the rest, and Read then refuses the text.
        if (_style == NumberStyle::Whole || !(Take("e") || Take("E"))) return true;
        _digits += 'e';
        if (Take("-"))
            _digits += '-';
        else
            Take("+");
        std::size_t before = _digits.size();
        TakeDigits();
        // An "e" without digits behind it, as in "1e", spoils the number.
        return _digits.size() > before;
    }

    std::string_view _rest;
    NumberStyle _style;
    const Culture& _culture;
    // Digits, with '.' and 'e' whatever the culture; the sign is kept apart until Read returns.
    std::string _digits;
    bool _hasSign = false;
    bool _isNegative = false;
    // True only while an opened parenthesis waits for its partner.
    bool _isInParentheses = false;
    bool _hasCurrency = false;
};

// For floating types the text must not be empty: std::strtod would read it as 0. Parse sees to
// that.
template <class T>
std::optional<T> Convert(const std::string& digits) {
    T number{};
    auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    if (end != digits.data() + digits.size()) return {};
    if (error == std::errc{}) return number;
    // What is too small for the type is reported like what is too large, but stands for nearly nothing.
    if constexpr (std::is_floating_point_v<T>) {
        // "1e-400" comes out as 0 or nearly so and is returned, whereas "1e400" gives infinity,
        // fails the test and yields none.
        double nearest = std::strtod(digits.c_str(), nullptr);
        if (std::abs(nearest) < 1) return static_cast<T>(nearest);
    }
    return {};
}

template <class T>
std::optional<T> FindSpecial(std::string_view text) {
    while (text.starts_with(' ')) text.remove_prefix(1);
    while (text.ends_with(' ')) text.remove_suffix(1);
    using Limits = std::numeric_limits<T>;
    // The same spellings that SpecialName writes, so these values read back. Case matters.
    if (text == "NaN") return Limits::quiet_NaN();
    if (text == "Infinity") return Limits::infinity();
    if (text == "-Infinity") return -Limits::infinity();
    return {};
}

}  // namespace

template <class T>
std::optional<T> Parse(std::string_view text, NumberStyle style, const Culture& culture) {
    std::string digits = NumberReader(text, style, culture).Read();
    if constexpr (std::is_floating_point_v<T>) {
        return digits.empty() ? FindSpecial<T>(text) : Convert<T>(digits);
    } else {
        // Plain digits go straight to the type. By way of a double, 9007199254740993 would lose
        // its last digit, as doubles hold every whole number only up to 2 to the power of 53.
        if (digits.find_first_of(".e") == std::string::npos) return Convert<T>(digits);
        auto number = Convert<double>(digits);
        // 2 to the power of the type's digits: the first number too large, and exact as a double.
        const double limit = std::ldexp(1.0, std::numeric_limits<T>::digits);
        // Must come before the cast, which is undefined for a number out of range. For
        // std::int32_t the limit is 2147483648: "-2147483648.0" passes, "2147483648.0" doesn't,
        // and neither does "7.5".
        if (!number || *number != std::floor(*number) || *number < -limit || *number >= limit) return {};
        return static_cast<T>(*number);
    }
}

// The template's body is only in this file, so each type that callers use needs its line here.
template std::optional<std::int32_t> Parse(std::string_view, NumberStyle, const Culture&);
template std::optional<std::int64_t> Parse(std::string_view, NumberStyle, const Culture&);
template std::optional<float> Parse(std::string_view, NumberStyle, const Culture&);
template std::optional<double> Parse(std::string_view, NumberStyle, const Culture&);

}  // namespace Engine::Numbers
