#include "localisation_audio/audio/PlayerLocale.h"

namespace Vexly::Audio {

std::string GetActiveLocaleID() {
    return {};
}

std::vector<std::string> GetFallbackLocaleIdentifiers() {
    return {};
}

}  // namespace Vexly::Audio
