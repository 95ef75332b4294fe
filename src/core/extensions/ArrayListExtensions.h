#pragma once

#include <vector>

#include "engine/base/Errors.h"
#include "engine/base/Value.h"

namespace Vexly::Extensions {

inline namespace ArrayListExtensions {

/// An element that is no T is an InvalidCastError; none is an empty text, table or list.
template <class T>
std::vector<T> ToList(const Engine::ListPtr& list) {
    constexpr bool mayBeNone = !std::is_arithmetic_v<T>;
    if (!list) throw Engine::ArgumentNullError("list");
    std::vector<T> result;
    result.reserve(list->size());
    for (const Engine::Value& element : *list) {
        result.push_back(mayBeNone && element.IsNone() ? T() : element.Get<T>());
    }
    return result;
}

}  // namespace ArrayListExtensions

}  // namespace Vexly::Extensions
