#pragma once

#include "engine/culture/Unicode.h"
#include "flow_ui/widgets/VUIText.h"

namespace Vexly::AgeGates::AgeGateUtilities {

/// The key itself when it has no translation.
inline std::string GetLocalizedText(const std::string& key) {
    return Vexly::UI::VUIText::GetLocalizedText(Engine::Unicode::ToUpper(key), key);
}

}  // namespace Vexly::AgeGates::AgeGateUtilities
