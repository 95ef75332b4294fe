/*
 * Checks the order, the lookup and the highlighting in the data behind a list. Four items with the
 * ids 0 to 3 are made for each test, and the order is read as one string of ids.
 */
#include "ScrollerFixture.h"

namespace Vexly::UI::Scrollers {
namespace {

class ScrollDataTest : public ScrollerTest {
protected:
    std::string GetIds() const {
        std::string ids;
        for (const auto& item : List.ComponentList) ids += item->GetItemID();
        return ids;
    }
    // The id must exist, since the result is dereferenced unchecked.
    ScrollDataItem& Get(const std::string& id) { return *List.GetScrollDataItemItemByItemID(id); }

    ScrollData& List = CreateItems(4);
};

TEST_F(ScrollDataTest, CollectsItemsByName) {
    // Only the object is renamed, the id stays. Without sorting the order is kept, and by name
    // this item comes last.
    Get("0").GetObject().SetName("ItemZ");
    List.Initialization(false);
    EXPECT_EQ(GetIds(), "0123");
    List.Initialization(true);
    EXPECT_EQ(GetIds(), "1230");
    EXPECT_FALSE(Get("2").ToBeDisplayed->IsActive());
    EXPECT_EQ(List.GetIndex("Nobody"), -1);
}

TEST_F(ScrollDataTest, MovesItems) {
    List.InsertBefore(Get("3"), &Get("1"));
    EXPECT_EQ(GetIds(), "0312");
    // With no neighbour, inserting before means the end of the list, and inserting after means its
    // beginning.
    List.InsertBefore(Get("0"), nullptr);
    EXPECT_EQ(GetIds(), "3120");
    List.InsertAfter(Get("3"), &Get("2"));
    EXPECT_EQ(GetIds(), "1230");
    List.InsertAfter(Get("0"), nullptr);
    EXPECT_EQ(GetIds(), "0123");
}

TEST_F(ScrollDataTest, HighlightsOneIdAtATime) {
    for (const auto& item : List.ComponentList) List.SetComponentVisible(*item, item != &Get("3"));
    List.HighlightItem("1");
    List.HighlightItem("");
    EXPECT_TRUE(Get("1").IsHighlighted());
    // Item 3 is not visible yet. Item 1 loses the highlight at once, but item 3 shows it only when
    // it becomes visible.
    List.HighlightItem("3");
    EXPECT_FALSE(Get("1").IsHighlighted());
    EXPECT_FALSE(Get("3").IsHighlighted());
    List.SetComponentVisible(Get("3"), true);
    EXPECT_TRUE(Get("3").IsHighlighted());
    List.UnHighlightItem();
    EXPECT_FALSE(Get("3").IsHighlighted());
}

}  // namespace
}  // namespace Vexly::UI::Scrollers
