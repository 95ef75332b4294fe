/*
 * Plays the camouflage game by moving the magnifying glass. The parameterised test finds every fox
 * in turn and expects the menu afterwards; the others look at how the glass finds, glides and
 * avoids the tray, and at the hints.
 */
#include "minigames/camouflage/CamouflageFixture.h"

namespace Vexly::Gameplay {
namespace {

struct Search {
    int Foxes;
    int Trays;
    // How many foxes can be searched for in the scene.
    std::size_t Wanted;
};
class SearchTest : public CamouflageTest, public testing::WithParamInterface<Search> {};

TEST_P(SearchTest, EndsWithTheLastAnimalThatThereIsAndThatTheTrayShows) {
    Begin(GetParam().Foxes, GetParam().Trays);
    const auto foxes = Foxes();
    ASSERT_EQ(foxes.size(), GetParam().Wanted);
    for (const SearchCountItem* fox : foxes) {
        EXPECT_FALSE(IsOver());
        EXPECT_TRUE(HoldGlassOn(*fox, 1));
    }
    PlaySeconds(2);
    EXPECT_TRUE(IsOver());
}

// Four is the limit when there is plenty of both. With 3 foxes the animals run out first, and with
// 2 trays the largest layout has just two slots.
INSTANTIATE_TEST_SUITE_P(All, SearchTest, testing::Values(Search{6, 6, 4}, Search{3, 6, 3}, Search{6, 2, 2}));

class GlassTest : public CamouflageTest {};

// Touching the fox itself does nothing. Two holds of 0.3 s don't add up to a find, because lifting
// the glass starts the count again.
TEST_F(GlassTest, OnlyAGlassThatStaysFindsAnAnimal) {
    Begin(1, 1);
    SearchCountItem& fox = *Foxes().front();
    EXPECT_FALSE(fox.OnTouchBegan(At({})));
    EXPECT_FALSE(HoldGlassOn(fox, 0.3f));
    EXPECT_FALSE(HoldGlassOn(fox, 0.3f));
    EXPECT_TRUE(HoldGlassOn(fox, 0.8f));
}

TEST_F(GlassTest, AGlassThatIsTakenWhileItGlidesFollowsTheFinger) {
    Begin(1, 1);
    Glass().OnTouchBegan(At({}));
    PlaySeconds(0.2f);
    Glass().OnTouchEnded(At({}));
    // One step is enough for the released glass to begin its glide, which must not pull against
    // the new touch.
    Play(1);
    Glass().OnTouchBegan(At({100, 50}));
    PlaySeconds(0.2f);
    const Engine::Vector2 center = Glass().GetCenterPosition();
    EXPECT_NEAR(center.x, 100, 0.1f);
    EXPECT_NEAR(center.y, 50, 0.1f);
}

TEST_F(GlassTest, AGlassThatIsDroppedBehindTheTrayComesOutBelowIt) {
    Begin(1, 1);
    const float tray = Game().GetBelow<SearchCountTray>()->GetTransform().GetPosition().y;
    Glass().OnTouchBegan(At({20, tray}));
    PlaySeconds(0.2f);
    EXPECT_NEAR(Glass().GetCenterPosition().y, tray, 1);
    Glass().OnTouchEnded(At({20, tray}));
    PlaySeconds(0.5f);
    // The glass moves down by more than 100 but keeps its x of 20.
    EXPECT_LT(Glass().GetCenterPosition().y, tray - 100);
    EXPECT_NEAR(Glass().GetCenterPosition().x, 20, 1);
}

TEST_F(GlassTest, AChildWhoFindsAnAnimalBeforeAnythingIsExplainedGetsHints) {
    Ship("FindThem", 8);
    Begin(4, 4);
    HoldGlassOn(*Foxes().front(), 1);
    const auto& hint = *Game().GetBelow<SearchCountHint>();
    // Looks once a second and stops when a hint shows, after 17 seconds at most.
    for (int second = 0; second < 17 && hint.GetHintState() == SearchCountHint::eHintState::HIDDEN; ++second)
        PlaySeconds(1);
    EXPECT_NE(hint.GetHintState(), SearchCountHint::eHintState::HIDDEN);
}

}  // namespace
}  // namespace Vexly::Gameplay
