#pragma once

#include <cstdint>
#include <string_view>

#include "localisation_audio/localisation/CodeLists.h"

namespace Vexly::Localization::Locales {

/// One code of a published list, or none.
template <const std::string_view& List>
class Code {
public:
    constexpr Code() = default;
    /// A mistyped code doesn't compile.
    consteval Code(const char* name) : Code(Find(name)) {
        if (!*this) throw "The list has no such code";
    }

    /// None for a text that is no code of the list. Letter case doesn't matter.
    static constexpr Code Find(std::string_view name) {
        Code code;
        if (name.size() != Length) return code;
        for (std::size_t place = 0; place < List.size(); place += Length + 1) {
            if (IsAt(place, name)) code._place = static_cast<std::uint16_t>(place + 1);
        }
        return code;
    }

    constexpr explicit operator bool() const { return _place != 0; }
    /// In upper case; empty for none.
    constexpr std::string_view GetName() const {
        return _place ? List.substr(_place - 1u, Length) : std::string_view();
    }

    friend constexpr bool operator==(const Code&, const Code&) = default;

private:
    static constexpr std::size_t Length = List.find(' ');

    static constexpr bool IsAt(std::size_t place, std::string_view name) {
        for (std::size_t i = 0; i < Length; ++i) {
            bool isLower = name[i] >= 'a' && name[i] <= 'z';
            if (List[place + i] != (isLower ? name[i] - 'a' + 'A' : name[i])) return false;
        }
        return true;
    }

    /// One more than the code's place in the list, so that 0 can stand for no code.
    std::uint16_t _place = 0;
};

namespace LanguageCodes {

struct ISO6391 {
    using Alpha2 = Code<CodeLists::Languages2>;
};
struct ISO6392 {
    /// Bibliographic codes, which all languages have.
    using Alpha3B = Code<CodeLists::Languages3B>;
    /// Terminology codes, where they differ.
    using Alpha3T = Code<CodeLists::Languages3T>;
};

}  // namespace LanguageCodes

namespace RegionCodes {

struct ISO31662 {
    using Alpha2 = Code<CodeLists::Countries2>;
    using Alpha3 = Code<CodeLists::Countries3>;
};
struct Unm49 {
    /// Countries and larger areas: "_419" is Latin America.
    using Numeric = Code<CodeLists::Areas>;
};

}  // namespace RegionCodes

namespace ScriptCodes {

struct ISO15924 {
    using Alpha4 = Code<CodeLists::Scripts>;
};

}  // namespace ScriptCodes

}  // namespace Vexly::Localization::Locales
