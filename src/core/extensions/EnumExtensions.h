#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/EnumNames.h"
#include "engine/culture/Numbers.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Extensions {

/// The member of that name or number, blanks around it ignored.
template <Engine::NamedEnum E>
std::optional<E> ParseEnum(std::string_view text, bool ignoreCase = false) {
    text = Engine::Unicode::Trim(text);
    auto number = Engine::Numbers::Parse<std::int64_t>(text, Engine::NumberStyle::Whole);
    for (const auto& member : EnumNames(E{})) {
        bool isNamed =
            ignoreCase ? Engine::Unicode::EqualIgnoringCase(text, member.name) : text == member.name;
        if (isNamed || number == static_cast<std::int64_t>(member.value)) return member.value;
    }
    return {};
}

inline namespace EnumExtensions {

/// "myAsset2" to "MY_ASSET_2": the form of the flow's keys and the game's enumerations.
std::string AssetNameToEnum(std::string_view name);

}  // namespace EnumExtensions

}  // namespace Vexly::Extensions
