#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "engine/base/Value.h"
#include "engine/culture/Culture.h"

namespace Engine {

/// Any value as people read it: "True", "7", "1.5"; none is empty.
std::string TextOf(const Value& value, const Culture& culture = Culture::Invariant());

/// Puts the values into "{0}", "{1}" and so on; "{{" is a brace. A number may say how it is written: {0:00}
/// and {0:D2} for so many digits, {0:F2} for decimals, {0:N6} for decimals and groups, {0:X2} for hexadecimal
/// digits, {0:R} for all digits, {0:C} for money. A broken text or a value that isn't there is a FormatError.
std::string Format(std::string_view format, std::initializer_list<Value> values,
                   const Culture& culture = Culture::Invariant());

}  // namespace Engine
