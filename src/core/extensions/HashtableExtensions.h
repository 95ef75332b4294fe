/*
 * Copies an engine table into a map ordered by key, passing each value through a converter.
 */
#pragma once

#include <map>
#include <string>

#include "engine/base/Errors.h"
#include "engine/base/Value.h"

namespace Vexly::Extensions {

inline namespace HashtableExtensions {

template <class T, class Converter>
std::map<std::string, T> ToDictionary(const Engine::TablePtr& hashtable, const Converter& valueConverter) {
    // A table that isn't there is an error, while an empty one gives an empty map.
    if (!hashtable) throw Engine::ArgumentNullError("hashtable");
    std::map<std::string, T> result;
    for (const auto& [key, value] : *hashtable) result.emplace(key, valueConverter(value));
    return result;
}

}  // namespace HashtableExtensions

}  // namespace Vexly::Extensions
