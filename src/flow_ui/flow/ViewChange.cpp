#include "flow_ui/flow/ViewChange.h"

#include <algorithm>

namespace Vexly::Flow {

namespace {

/// The number of views when it isn't open.
std::size_t FindPlace(const OpenViews& views, const std::string& key) {
    return static_cast<std::size_t>(std::ranges::find(views, key) - views.begin());
}

}  // namespace

ClosingStep PlanClosingStep(const OpenViews& views, const ActionNode& action) {
    std::string destination = action.GetDestination();
    bool isOpen = FindPlace(views, destination) < views.size();
    bool isUnstacking = action.UnstackAllPopup || action.UnstackPreviousPopup;
    // A new screen in the place of several takes them away without a word to them. Screens rely on it.
    if (!isOpen && views.size() > 1 && !action.Popup && action.View && !isUnstacking) return {};

    ClosingStep step;
    for (std::size_t place = CountRemainingViews(views, action, destination); place < views.size(); ++place)
        step.ClosingViews.push_back(place);
    step.IsFocusLost =
        step.ClosingViews.empty() && !destination.empty() && !views.empty() && views.back() != destination;
    return step;
}

std::size_t CountRemainingViews(const OpenViews& views, const ActionNode& action,
                                const std::string& destination) {
    std::size_t count = views.size();
    if (count == 0) return 0;
    if (destination.empty()) return count - 1;
    std::size_t place = FindPlace(views, destination);
    if (place < count) return action.Reload ? place : place + 1;
    if (!action.Popup) return 0;
    if (action.UnstackAllPopup) return 1;
    return action.UnstackPreviousPopup && count > 1 ? count - 1 : count;
}

}  // namespace Vexly::Flow
