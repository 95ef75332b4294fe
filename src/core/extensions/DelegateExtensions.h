#pragma once

#include <utility>

namespace Vexly::Extensions {

inline namespace DelegateExtensions {

/// Does nothing when the callback is not set.
template <class Callback, class... Arguments>
void SafeInvoke(const Callback& callback, Arguments&&... arguments) {
    if (callback) callback(std::forward<Arguments>(arguments)...);
}

}  // namespace DelegateExtensions

}  // namespace Vexly::Extensions
