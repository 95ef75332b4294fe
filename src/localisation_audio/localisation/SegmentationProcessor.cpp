/*
 * Turns visible break marks into zero-width spaces for languages written without blanks.
 */
#include "localisation_audio/localisation/SegmentationProcessor.h"

#include <algorithm>

#include "localisation_audio/localisation/Texts.h"

namespace Vexly::Localization::Processors {

bool SegmentationProcessor::IsSupported(const Locales::Locale& locale) {
    constexpr Locales::LanguageCodes::ISO6391::Alpha2 languages[] = {"JA", "KO", "TH", "ZH"};
    // Only the two-letter language code counts, so region and script make no difference: Chinese
    // matches in either script.
    return std::ranges::find(languages, locale.GetLanguage().Alpha2) != std::end(languages);
}

std::string SegmentationProcessor::Process(std::string value) {
    constexpr std::string_view spaceControl = "\u2420";
    constexpr std::string_view zeroWidthSpace = "\u200B";
    // Both characters take three bytes in UTF-8, so the length stays the same.
    ReplaceAll(value, spaceControl, zeroWidthSpace);
    return value;
}

}  // namespace Vexly::Localization::Processors
