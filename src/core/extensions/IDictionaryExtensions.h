#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/extensions/ArrayListExtensions.h"
#include "core/extensions/Convert.h"
#include "engine/base/Errors.h"
#include "engine/base/Value.h"
#include "engine/culture/Format.h"

namespace Vexly::Extensions {

inline namespace IDictionaryExtensions {

/// The value under the key as a T, see Convert; the default when it is missing or means nothing as a T.
template <class T>
T GetValue(const Engine::TablePtr& self, std::string_view key, T defaultValue) {
    if (!self) throw Engine::ArgumentNullError("self");
    const Engine::Value* value = self->Find(key);
    return value ? Convert<T>(*value).value_or(std::move(defaultValue)) : defaultValue;
}
inline std::string GetValue(const Engine::TablePtr& self, std::string_view key, const char* defaultValue) {
    return GetValue<std::string>(self, key, defaultValue);
}

/// The elements are not converted: one that is no T is an InvalidCastError.
template <class T>
std::vector<T> GetArray(const Engine::TablePtr& self, std::string_view key, std::vector<T> defaultValue) {
    auto list = GetValue<Engine::ListPtr>(self, key, nullptr);
    return list ? ToList<T>(list) : defaultValue;
}

/// Without overwriting, a key that is there already is an ArgumentError; what came before it stays added.
template <class Map>
void AddRange(Map& self, const Map& values, bool overwriteExisting) {
    for (const auto& [key, value] : values) {
        if (!overwriteExisting && self.contains(key)) {
            throw Engine::ArgumentError(Engine::Format(
                "An element with the same key already exists in the Dictionary<TKey, TValue>: {0}", {key}));
        }
        self[key] = value;
    }
}

}  // namespace IDictionaryExtensions

}  // namespace Vexly::Extensions
