#pragma once

#include <string>
#include <string_view>

#include "localisation_audio/localisation/Locale.h"

namespace Vexly::Localization::Processors {

/// Writes Hindi for the font Kruti Dev 010, which is older than Unicode: it has its glyphs where a typewriter
/// has them on its keys. In the font that ships they stand 0xD000 higher, so that Latin letters stay
/// readable. For whoever shows texts in that font; others need no processing.
class HindiProcessor {
public:
    static constexpr char32_t Offset = 0xD000;

    static bool IsSupported(const Locales::Locale& locale);
    static std::string Process(std::string_view value);
    /// Back to Unicode, except for the two letters that the font draws out of order.
    static std::string Revert(std::string_view value);
};

}  // namespace Vexly::Localization::Processors
