/*
 * Checks where items stand before anything scrolls, which containers hold them and what happens to
 * both when the list changes. Items are 100 long with gaps of 50 unless a test says otherwise, and
 * ten containers serve lists with more items than that. Tests change the tray or its data and then
 * call ResetScrollController, which lays the list out anew. Places are centres, so 50 is taken off
 * or added where a test means the beginning or the end of an item.
 */
#include <gmock/gmock.h>

#include "ScrollerFixture.h"

namespace Vexly::UI::Scrollers {
namespace {

using testing::ElementsAre;

struct Spacing {
    const char* Name;
    int ItemCount;
    float ViewLength;
    const char* Settings;
    bool IsScrollable;
    /// Where the items begin, from the beginning of the view on.
    std::vector<float> Begins;
};

class ScrollSpacingTest : public ScrollerTest,
                          public testing::WithParamInterface<std::tuple<Spacing, bool>> {};

TEST_P(ScrollSpacingTest, PlacesItemsFromTheBeginningOn) {
    const auto& [spacing, isVertical] = GetParam();
    CreateTray(spacing.ItemCount, spacing.ViewLength,
               (isVertical ? R"("IsVertical": true, )" : "") + std::string(spacing.Settings));
    // A list scrolls when its items, each with one gap, are longer than the view: 3 * 150 = 450
    // fits in 450 but not in 449.
    EXPECT_EQ(Tray->IsScrollable(), spacing.IsScrollable);
    for (int i = 0; i < spacing.ItemCount; ++i)
        EXPECT_FLOAT_EQ(Tray->GetSpan(*Tray->ItemContainers[i]).Begin - Tray->GetView().Begin,
                        spacing.Begins[i]);
}

const char* Uneven = R"("EvenlySpaceNonScrollable": false, )";
const char* Spread = R"("EvenlySpaceNonScrollable": false, "UseFixedSpacing": false, )";
const char* Wide = R"("FixedColliderSize": [200, 200], )";
// Even shares the free room among all gaps, with one at each end: (600 - 300) / 4 = 75. Spread
// puts an equal gap before each item but none behind the last: (500 - 200) / 2 = 150. Wide takes
// its length from the collider, so items begin 250 apart.
INSTANTIATE_TEST_SUITE_P(
    All, ScrollSpacingTest,
    testing::Combine(testing::Values(Spacing{"Fixed", 3, 600, Uneven, false, {50, 200, 350}},
                                     Spacing{"JustShort", 3, 450, Uneven, false, {50, 200, 350}},
                                     Spacing{"JustLong", 3, 449, Uneven, true, {50, 200, 350}},
                                     Spacing{"Even", 3, 600, "", false, {75, 250, 425}},
                                     Spacing{"Spread", 2, 500, Spread, false, {150, 400}},
                                     Spacing{"Wide", 3, 600, Wide, true, {50, 300, 550}}),
                     testing::Bool()),
    [](const auto& info) {
        return std::string(std::get<0>(info.param).Name) +
               (std::get<1>(info.param) ? "Vertical" : "Horizontal");
    });

TEST_F(ScrollerTest, ItemsStandOnTheirSideOfTheLine) {
    CreateTray(3, 600);
    ScrollDataItem& item = *Tray->GetScrollData()->ComponentList[1];
    item.AlignmentPadding = 10;
    // The height is the padding plus half the item: 10 + 50 = 60. At twice the scale the item
    // grows but the padding does not: 10 + 100 = 110.
    for (auto [alignment, scale, height] : {std::tuple{ScrollDataItemAlignment::LeftOrBottom, 1.0f, 60.0f},
                                            {ScrollDataItemAlignment::RightOrTop, 1.0f, -60.0f},
                                            {ScrollDataItemAlignment::LeftOrBottom, 2.0f, 110.0f}}) {
        item.Alignment = alignment;
        Tray->GetTransform().SetLocalScale({scale, scale, 1});
        Tray->ResetScrollController();
        EXPECT_FLOAT_EQ(Tray->ItemContainers[1]->GetTransform().GetPosition().y, height);
    }
}

TEST_F(ScrollerTest, ContainersAreFoundOnBothSidesOfAPlace) {
    for (const char* settings : {"", R"("IsVertical": true, )"}) {
        CreateTray(4, 700, settings);
        const Engine::Vector3 place = Tray->ItemContainers[2]->GetTransform().GetPosition();
        EXPECT_THAT(Tray->GetItemContainersBefore(place),
                    ElementsAre(Tray->ItemContainers[0].Get(), Tray->ItemContainers[1].Get()));
        EXPECT_THAT(Tray->GetItemContainersAfter(place), ElementsAre(Tray->ItemContainers[3].Get()));
        EXPECT_EQ(Tray->GetItemContainerBefore(place, "")->GetItemID(), "1");
        // The id given here is passed over, so the search goes on to the next container, or finds
        // none if that was the last.
        EXPECT_EQ(Tray->GetItemContainerBefore(place, "1")->GetItemID(), "0");
        EXPECT_FALSE(Tray->GetItemContainerAfter(place, "3"));
    }
}

TEST_F(ScrollerTest, ItemsAndTheEndsOfTheViewAreFoundByTheirPlaces) {
    CreateTray(20, 700);
    Tray->SnapToItem(7);
    EXPECT_EQ(Tray->ItemContainers[Tray->GetTopIndex()]->GetItemID(), "7");
    // Ten containers from item 7 on end with item 16.
    EXPECT_EQ(Tray->ItemContainers[Tray->GetBottomIndex()]->GetItemID(), "16");
    EXPECT_EQ(Tray->GetItemIndexByItemId("12"), 12);
    EXPECT_EQ(Tray->GetItemIndexByScrollDataItem(*Tray->GetScrollData()->ComponentList[12]), 12);
    // An unknown id gives 0 here, not -1 as ScrollData::GetIndex does, so the result alone does
    // not tell it from the first item.
    EXPECT_EQ(Tray->GetItemIndexByItemId("Nobody"), 0);
}

TEST_F(ScrollerTest, HiddenContainersComeBackWithTheList) {
    CreateTray(3, 600);
    Tray->EnableItemContainers(false);
    EXPECT_FALSE(Tray->ItemContainers[1]->GetObject().IsActive());
    // A reset also turns the containers on again.
    Tray->ResetScrollController();
    EXPECT_TRUE(Tray->ItemContainers[1]->GetObject().IsActive());
}

TEST_F(ScrollerTest, AHiddenItemLeavesOnlyAGap) {
    CreateTray(3, 440, R"("EvenlySpaceNonScrollable": false, )");
    Tray->GetScrollData()->ComponentList[1]->ShowInTray = false;
    Tray->ResetScrollController();
    EXPECT_FALSE(Tray->IsScrollable());
    // The hidden item has no length but keeps its gap: 50 + 100 of items and two gaps of 50 make
    // 200. The list needs less than 440 now and no longer scrolls.
    EXPECT_FLOAT_EQ(PlaceOf(2) - PlaceOf(0), 200);
    EXPECT_FALSE(Tray->ItemContainers[1]->GetItem()->IsActive());
}

TEST_F(ScrollerTest, ItemsGrowWithTheirTrayOnce) {
    CreateTray(3, 600, R"("EvenlySpaceNonScrollable": false, )");
    // The second scale must not build on the first. At 0.5 an item is 50 long, and the distance is
    // 150 + 150 = 300, as gaps do not scale.
    for (float scale : {2.0f, 0.5f}) {
        Tray->GetTransform().SetLocalScale({scale, scale, 1});
        Tray->ResetScrollController();
        EXPECT_FLOAT_EQ(Tray->GetSpan(*Tray->ItemContainers[1]).Length(), 100 * scale);
        EXPECT_FLOAT_EQ(PlaceOf(1) - PlaceOf(0), 100 * scale + 50);
        EXPECT_FLOAT_EQ(Tray->CalculateScrollerDistance(), 300 * scale + 150);
    }
}

TEST_F(ScrollerTest, AListThatBeginsAnewShowsItsItemsAgain) {
    CreateTray(12, 700);
    Tray->SnapToItem(2);
    Tray->Initialize(true);
    // The list was at item 2 and must go back to its first ten items.
    EXPECT_THAT(GetItems(), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8, 9));
    EXPECT_TRUE(Tray->ItemContainers[0]->GetItem()->IsActiveInScene());
}

TEST_F(ScrollerTest, AListWithoutContainersShowsNothing) {
    // A count of zero and a negative one both give no containers, and commands and touches must
    // cope with that.
    for (const char* count : {"0", "-1"}) {
        CreateTray(3, 400, std::string(R"("NbItemContainer": )") + count + ", ");
        Tray->SnapToItem(1);
        Tray->ScrollToNext();
        Press(1, {100, 0});
        Move(1, {-100, 0});
        Release(1, {-100, 0});
        EXPECT_EQ(Tray->GetContainerCount(), 0);
    }
}

TEST_F(ScrollerTest, ADestroyedItemTakesItsPictureAlong) {
    CreateTray(12, 700);
    Engine::Ref<Engine::SceneObject> shown = Tray->ItemContainers[1]->GetItem();
    // Item 1 is on show and item 10 is not, so both kinds of loss are covered.
    for (int item : {1, 10}) Engine::Destroy(Tray->GetScrollData()->ComponentList[item]->GetObject());
    Play(1);
    EXPECT_FALSE(shown);
    // The scroll passes the places of the destroyed items before the reset has closed the gaps.
    Tray->ScrollTo(1000, 11, false, false);
    Wait();
    Tray->ResetScrollController();
    EXPECT_EQ(Tray->ItemContainers[1]->GetItemID(), "2");
    EXPECT_EQ(Tray->GetItemCount(), 10);
    EXPECT_TRUE(Logged.Problems.empty());
}

TEST_F(ScrollerTest, AListWithoutVisibleItemsStaysUsable) {
    CreateTray(2, 500, R"("UseFixedSpacing": false, "EvenlySpaceNonScrollable": false, )");
    // The first round resets a list with nothing to show, and the second must lay it out as if
    // that had not happened: 150 from the beginning at -250, with the centre at -50.
    for (bool isShown : {false, true}) {
        for (const auto& item : Tray->GetScrollData()->ComponentList) item->ShowInTray = isShown;
        Tray->ResetScrollController();
    }
    EXPECT_FLOAT_EQ(PlaceOf(0), -50);
}

TEST_F(ScrollerTest, NeedsNoMoreContainersThanItems) {
    CreateTray(4, 700);
    EXPECT_THAT(GetItems(), ElementsAre(0, 1, 2, 3));
    // The number of containers grows with the new data, but only to ten. Item 12 has none, so its
    // picture is off.
    Tray->SetScrollData(&CreateItems(20));
    EXPECT_EQ(Tray->GetContainerCount(), 10);
    EXPECT_EQ(Tray->GetScrollData()->ComponentList[12]->ToBeDisplayed->IsActive(), false);
}

TEST_F(ScrollerTest, SnapsToAnyItem) {
    CreateTray(20, 700);
    Tray->SnapToItem(15);
    // The containers would reach past item 19, so they begin at item 10 instead of 15.
    EXPECT_THAT(GetItems(), ElementsAre(10, 11, 12, 13, 14, 15, 16, 17, 18, 19));
    EXPECT_FLOAT_EQ(PlaceOf(15) - 50, -300);
    Tray->SnapToItem(17);
    // With item 17 at the beginning the list would end at 100, so it stops where item 19 ends at
    // 300.
    EXPECT_FLOAT_EQ(PlaceOf(19) + 50, 300) << "The end of the list is the end of the way";
    Tray->SnapToItem(3);
    EXPECT_FLOAT_EQ(PlaceOf(3) - 50, -300);
    // An index past the end and an unknown name leave the list where it is.
    Tray->SnapToItem(20);
    Tray->SnapToItem("Nobody");
    EXPECT_FLOAT_EQ(PlaceOf(3) - 50, -300);
    EXPECT_TRUE(Logged.HasProblem("requested name was: Nobody"));
    // From here on a snap puts the item in the middle instead of at the beginning.
    Tray->FirstItemAtBegin = false;
    Tray->SnapToItem("7");
    EXPECT_FLOAT_EQ(PlaceOf(7), 0);
    EXPECT_EQ(Tray->GetSelectedComponentIndex(), 7);
}

TEST_F(ScrollerTest, ALoopSurroundsItsFirstItem) {
    CreateTray(12, 700, R"("IsLoopable": true, )");
    Tray->SnapToItem(8);
    // The containers go on with item 0 after item 11.
    EXPECT_THAT(GetItems(), ElementsAre(8, 9, 10, 11, 0, 1, 2, 3, 4, 5));
    Tray->FirstItemAtBegin = false;
    Tray->SnapToItem(0);
    EXPECT_FLOAT_EQ(PlaceOf(0), 0);
    // The last item stands right before the first, one length and one gap away.
    EXPECT_FLOAT_EQ(PlaceOf(11), -150);
    EXPECT_FLOAT_EQ(PlaceOf(2), 300);
}

}  // namespace
}  // namespace Vexly::UI::Scrollers
