/*
 * Checks, without any scenes, the planning of which open views an action closes and how many it
 * leaves. Each case gives a stack and an action; PlanClosingStep must name the views to close and
 * say whether the top one merely loses its focus, and CountRemainingViews must say how many stay.
 * The stack is listed from the bottom up.
 */
#include "flow_ui/flow/ViewChange.h"

#include <gtest/gtest.h>

#include <ostream>

namespace Vexly::Flow {
namespace {

// The flags are pointers to members, and a null one is skipped. To({}) leaves the view unset while
// To("") sets an empty name, and the cases "Close" and "CloseWithEmptyView" show that the two are
// planned differently.
ActionNode To(std::optional<std::string> view, bool ActionNode::*flag = nullptr,
              bool ActionNode::*other = nullptr) {
    ActionNode action;
    action.View = std::move(view);
    if (flag) action.*flag = true;
    if (other) action.*other = true;
    return action;
}

struct ChangeCase {
    const char* name;
    OpenViews open;
    ActionNode action;
    // Positions in the stack, with 0 at the bottom.
    std::vector<std::size_t> closing;
    bool isFocusLost;
    std::size_t remaining;
};
// GoogleTest finds this by its name and argument, and then prints the case's name instead of its
// bytes.
void PrintTo(const ChangeCase& testCase, std::ostream* out) {
    *out << testCase.name;
}

class ViewChangeTest : public testing::TestWithParam<ChangeCase> {};

TEST_P(ViewChangeTest, ClosesAndRemovesTheRightViews) {
    const ChangeCase& change = GetParam();
    ClosingStep step = PlanClosingStep(change.open, change.action);
    EXPECT_EQ(step.ClosingViews, change.closing);
    EXPECT_EQ(step.IsFocusLost, change.isFocusLost);
    EXPECT_EQ(CountRemainingViews(change.open, change.action, change.action.GetDestination()),
              change.remaining);
}

constexpr auto Popup = &ActionNode::Popup;
constexpr auto Reload = &ActionNode::Reload;
constexpr auto UnstackAll = &ActionNode::UnstackAllPopup;
constexpr auto UnstackPrevious = &ActionNode::UnstackPreviousPopup;

// Closing and remaining are separate answers. Going from A, B, C to A closes 1 and 2 and keeps 1
// view. A new view over A and B keeps none, yet names none to close. The names must consist of
// letters and digits, as GoogleTest builds the test names from them.
INSTANTIATE_TEST_SUITE_P(
    Actions, ViewChangeTest,
    testing::Values(
        ChangeCase{"NewViewOverOne", {"A"}, To("N"), {0}, false, 0},
        ChangeCase{"NewViewOverSeveral", {"A", "B"}, To("N"), {}, false, 0},
        ChangeCase{"ViewOnTheStack", {"A", "B", "C"}, To("A"), {1, 2}, false, 1},
        ChangeCase{"ViewOnTop", {"A"}, To("A"), {}, false, 1},
        ChangeCase{"NewPopup", {"A", "B"}, To("N", Popup), {}, true, 2},
        ChangeCase{"PopupOnTheStack", {"A", "B", "C"}, To("B", Popup), {2}, false, 2},
        ChangeCase{"PopupInPlaceOfTheLast", {"A", "B", "C"}, To("N", Popup, UnstackPrevious), {2}, false, 2},
        ChangeCase{"PopupInPlaceOfNone", {"A"}, To("N", Popup, UnstackPrevious), {}, true, 1},
        ChangeCase{"PopupInPlaceOfAll", {"A", "B", "C"}, To("N", Popup, UnstackAll), {1, 2}, false, 1},
        ChangeCase{"TopPopupInPlaceOfAll", {"A", "B", "C"}, To("C", Popup, UnstackAll), {}, false, 3},
        ChangeCase{"PopupOnTopAsAView", {"A", "B", "C"}, To("C"), {}, false, 3},
        ChangeCase{"Close", {"A", "B"}, To({}), {1}, false, 1},
        ChangeCase{"CloseWithEmptyView", {"A", "B"}, To(""), {}, false, 1},
        ChangeCase{"Reload", {"A", "B"}, To("A", Reload), {0, 1}, false, 0}),
    [](const auto& change) { return change.param.name; });

}  // namespace
}  // namespace Vexly::Flow
