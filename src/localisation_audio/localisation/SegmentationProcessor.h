#pragma once

#include <string>

#include "localisation_audio/localisation/Locale.h"

namespace Vexly::Localization::Processors {

/// Translators of languages without blanks mark where a line may break with the visible character U+2420. On
/// the screen it becomes an invisible one.
class SegmentationProcessor {
public:
    static bool IsSupported(const Locales::Locale& locale);
    static std::string Process(std::string value);
};

}  // namespace Vexly::Localization::Processors
