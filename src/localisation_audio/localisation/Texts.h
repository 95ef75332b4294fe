#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/base/Value.h"

namespace Vexly::Localization {

using Texts = std::map<std::string, std::string, std::less<>>;

/// Takes all texts of a document's table, also in place of earlier ones. Other values are left out.
inline void AddTexts(Texts& texts, const Engine::Table& table) {
    for (const auto& [key, value] : table) {
        if (auto text = value.As<std::string>()) texts[key] = *text;
    }
}

inline void ReplaceAll(std::string& text, std::string_view old, std::string_view replacement) {
    for (std::size_t place = 0; (place = text.find(old, place)) != std::string::npos;
         place += replacement.size())
        text.replace(place, old.size(), replacement);
}

}  // namespace Vexly::Localization
