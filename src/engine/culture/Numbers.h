#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/culture/Culture.h"

namespace Engine {

/// What a text may hold besides digits to be read as a number.
enum class NumberStyle {
    /// Blanks around, a sign in front.
    Whole,
    /// Also groups, a decimal point and an exponent.
    Decimal,
    /// Also a sign behind, parentheses for less than zero, and the currency symbol.
    Any,
};

/// Numbers as text and back. Unless a culture is given, in the invariant form.
namespace Numbers {

/// The shorter of 15 and 17 significant digits that reads back as the same number: "0.1", "1E-05", "1E+20".
std::string RoundTrip(double number, const Culture& culture = Culture::Invariant());
/// Up to 15 significant digits, 7 for a float.
std::string General(double number, const Culture& culture = Culture::Invariant());
std::string General(float number, const Culture& culture = Culture::Invariant());
/// "1234.50"
std::string Fixed(double number, int decimals, const Culture& culture = Culture::Invariant());
/// "1,234.50"
std::string Grouped(double number, int decimals, const Culture& culture = Culture::Invariant());
/// At least so many digits: "007", "-007".
std::string Padded(std::int64_t number, int digits);

/// The number that the whole text stands for, or none when it is no number or too large for the type. Reads
/// std::int32_t, std::int64_t, float and double; "7.0" and "1E3" are whole numbers where the style allows
/// them.
template <class T>
std::optional<T> Parse(std::string_view text, NumberStyle style,
                       const Culture& culture = Culture::Invariant());

}  // namespace Numbers

}  // namespace Engine
