#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <type_traits>

#include "core/extensions/EnumExtensions.h"
#include "engine/base/Value.h"

namespace Vexly::Extensions {

namespace Conversion {

std::optional<bool> ToBool(const Engine::Value& value);
std::optional<std::int32_t> ToInt(const Engine::Value& value);
std::optional<std::int64_t> ToLong(const Engine::Value& value);
std::optional<double> ToDouble(const Engine::Value& value);
std::optional<std::string> ToText(const Engine::Value& value);

/// A text names the member or gives its number; a number is its position in the order of the members' values.
template <Engine::NamedEnum E>
std::optional<E> ToEnum(const Engine::Value& value) {
    if (auto text = value.As<std::string>()) return ParseEnum<E>(*text);
    auto position = ToInt(value);
    auto members = EnumNames(E{});
    if (!position || *position < 0 || static_cast<std::size_t>(*position) >= members.size()) return {};
    std::ranges::sort(members, {}, [](const auto& member) {
        return static_cast<std::make_unsigned_t<std::underlying_type_t<E>>>(member.value);
    });
    return members[static_cast<std::size_t>(*position)].value;
}

}  // namespace Conversion

/// What a value of a document means as a T, or none when it means nothing. Whole numbers are rounded, halves
/// to the even neighbour. Numbers are read from texts in the invariant form, and written as texts in the form
/// of the device's language. A stored none is an empty text, table or list, and no number or bool.
template <class T>
std::optional<T> Convert(const Engine::Value& value) {
    if constexpr (std::is_same_v<T, Engine::Value>) {
        return value;
    } else if constexpr (std::is_same_v<T, bool>) {
        return Conversion::ToBool(value);
    } else if constexpr (std::is_same_v<T, std::int32_t>) {
        return Conversion::ToInt(value);
    } else if constexpr (std::is_same_v<T, std::int64_t>) {
        return Conversion::ToLong(value);
    } else if constexpr (std::is_floating_point_v<T>) {
        auto number = Conversion::ToDouble(value);
        return number ? std::optional(static_cast<T>(*number)) : std::nullopt;
    } else if constexpr (std::is_same_v<T, std::string>) {
        return Conversion::ToText(value);
    } else if constexpr (std::is_same_v<T, std::optional<std::string>>) {
        if (value.IsNone()) return T();
        auto text = Conversion::ToText(value);
        return text ? std::optional<T>(text) : std::nullopt;
    } else if constexpr (std::is_enum_v<T>) {
        return Conversion::ToEnum<T>(value);
    } else {
        static_assert(!std::is_arithmetic_v<T>, "documents are read as bool, 32 or 64 bits, float or double");
        if (value.IsNone()) return T();
        const T* held = value.As<T>();
        return held ? std::optional(*held) : std::nullopt;
    }
}

}  // namespace Vexly::Extensions
