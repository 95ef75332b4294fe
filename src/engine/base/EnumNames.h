#pragma once

#include <array>
#include <string_view>
#include <type_traits>

namespace Engine {

/// A row of an enumeration's table of names, which stands beside the enumeration:
///     constexpr auto EnumNames(Axis) { return std::to_array<EnumName<Axis>>({{Axis::X, "X"}, …}); }
template <class E>
struct EnumName {
    E value;
    std::string_view name;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E e) {
    EnumNames(e);
};

/// Empty for a number that is no member.
template <NamedEnum E>
constexpr std::string_view NameOf(E value) {
    for (const auto& row : EnumNames(E{})) {
        if (row.value == value) return row.name;
    }
    return {};
}

}  // namespace Engine
