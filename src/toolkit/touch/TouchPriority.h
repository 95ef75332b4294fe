/*
 * Ranks touch handlers by the order in which the enumerators are written, and gives each rank the
 * name it goes by as text.
 */
#pragma once

#include "engine/base/EnumNames.h"

namespace Vexly::TouchInput {

/// Who is offered a touch first: the lower value.
enum class TouchPriority {
    // No enumerator has an explicit value, so position alone decides: Critical is 0, Interface1 is
    // 1, High is 7 and Lowest is 12. A new rank put in between raises the number of each one after
    // it.
    Critical,
    Interface1,
    Interface2,
    Interface3,
    Interface4,
    Interface5,
    Interface6,
    High,
    High2,
    Medium,
    Low,
    Low2,
    Lowest
};
// The parameter is unnamed because its type alone selects this overload. A new enumerator needs
// its own row here, as the compiler doesn't ask for it.
constexpr auto EnumNames(TouchPriority) {
    using enum TouchPriority;
    return std::to_array<Engine::EnumName<TouchPriority>>({{Critical, "Critical"},
                                                           {Interface1, "Interface1"},
                                                           {Interface2, "Interface2"},
                                                           {Interface3, "Interface3"},
                                                           {Interface4, "Interface4"},
                                                           {Interface5, "Interface5"},
                                                           {Interface6, "Interface6"},
                                                           {High, "High"},
                                                           {High2, "High2"},
                                                           {Medium, "Medium"},
                                                           {Low, "Low"},
                                                           {Low2, "Low2"},
                                                           {Lowest, "Lowest"}});
}

}  // namespace Vexly::TouchInput
