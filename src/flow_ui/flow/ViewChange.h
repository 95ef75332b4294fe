#pragma once

#include <string>
#include <vector>

#include "flow_ui/flow/FlowGraph.h"

namespace Vexly::Flow {

/// The keys of the open views, the bottom one first.
using OpenViews = std::vector<std::string>;

/// What happens to the open views before an action shows its own.
struct ClosingStep {
    /// Places of those that close, the lowest first.
    std::vector<std::size_t> ClosingViews;
    /// The one on top will be covered.
    bool IsFocusLost = false;
};
ClosingStep PlanClosingStep(const OpenViews& views, const ActionNode& action);

/// How many views, from the bottom, are left when the destination appears. With an empty destination the one
/// on top goes.
std::size_t CountRemainingViews(const OpenViews& views, const ActionNode& action,
                                const std::string& destination);

}  // namespace Vexly::Flow
