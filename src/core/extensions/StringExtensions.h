#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/extensions/EnumExtensions.h"

namespace Vexly::Extensions {

inline namespace StringExtensions {

/// The same as ParseEnum; on failure the result is the member with the value 0.
template <Engine::NamedEnum E>
bool TryParse(std::string_view self, bool ignoreCase, E& result) {
    auto member = ParseEnum<E>(self, ignoreCase);
    result = member.value_or(E{});
    return member.has_value();
}

/// "new YORK" to "New York", for a blank as delimiter. None for an empty text.
std::optional<std::string> ToTitleCaseInvariant(std::string_view self, char32_t delimiter);

}  // namespace StringExtensions

}  // namespace Vexly::Extensions
