#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/base/Value.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Advertising::Configurations {

/// The texts of a list; elements of another kind are left out. Anything but a list has none.
inline std::vector<std::string> GetTexts(const Engine::Value& value) {
    std::vector<std::string> texts;
    const Engine::ListPtr* list = value.As<Engine::ListPtr>();
    if (!list) return texts;
    for (const Engine::Value& element : **list) {
        if (auto text = element.As<std::string>()) texts.push_back(*text);
    }
    return texts;
}

inline std::vector<std::string> InUpperCase(std::vector<std::string> texts) {
    for (std::string& text : texts) text = Engine::Unicode::ToUpper(text);
    return texts;
}

inline bool Contains(const std::vector<std::string>& texts, std::string_view text) {
    return std::ranges::find(texts, text) != texts.end();
}

}  // namespace Vexly::Advertising::Configurations
