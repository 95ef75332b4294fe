#pragma once

namespace Vexly::Extensions {

inline namespace EnumerableExtensions {

/// An error in the action ends the walk and reaches the caller.
template <class Sequence, class Action>
void ForEach(Sequence&& sequence, const Action& action) {
    for (auto&& element : sequence) action(element);
}

}  // namespace EnumerableExtensions

}  // namespace Vexly::Extensions
