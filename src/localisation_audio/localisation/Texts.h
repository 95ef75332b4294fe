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
    std::string replaced;
    std::size_t done = 0;
    for (std::size_t place; (place = text.find(old, done)) != std::string::npos; done = place + old.size())
        replaced.append(text, done, place - done).append(replacement);
    text = std::move(replaced.append(text, done));
}

}  // namespace Vexly::Localization
