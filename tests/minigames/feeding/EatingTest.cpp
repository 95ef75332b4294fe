/*
 * Plays catches from the tap until the insect is gone, for the frog and the fish, and for insects
 * on a path and standing ones. FeedingTest builds the game; the tests tap an insect or the zone
 * beside them and then follow the eating context, which stops listening to fingers while a catch
 * lasts. Other tests cover the hint for an idle child and a moving target.
 */
#include "minigames/feeding/FeedingFixture.h"

namespace Vexly::Gameplay {
namespace {

using Engine::Vector2;

/// A finger comes down on the insect.
void Touch(Food& food) {
    // No OnButtonFire follows, so a catch can't depend on a completed tap.
    food.OnButtonDown();
    food.OnButtonCancel();
}

// Insect is the start of the path if there is one, and otherwise the place to which the first
// insect is moved.
struct Catch {
    const char* Animal;
    bool HasPath;
    Vector2 Insect;
};
class CatchTest : public FeedingTest, public testing::WithParamInterface<Catch> {};

TEST_P(CatchTest, EndsInTheMouthAndLeavesTheNextTapFree) {
    const auto& [animal, hasPath, place] = GetParam();
    Begin(animal, hasPath, place);
    Generator().SpawnInitialFood();
    Play(2);
    Food& food = *Generator().GetFoodOnScreen().front();
    Food& other = *Generator().GetFoodOnScreen().back();
    // Begin uses the place only for the path, so a standing insect has to be moved by hand.
    if (!hasPath) food.GetTransform().SetPosition(place);
    Touch(food);
    EXPECT_FALSE(AreFingersHeard());
    // This tap falls into the running catch and must not replace its insect. The same tap works
    // further down, once fingers are heard again.
    Touch(other);
    EXPECT_EQ(Eating().Food, &food);
    PlaySeconds(1.5f);
    EXPECT_TRUE(AreFingersHeard());
    EXPECT_FALSE(food.GetObject().IsActive());
    EXPECT_TRUE(other.GetObject().IsActive());
    Touch(other);
    PlaySeconds(1.5f);
    EXPECT_FALSE(other.GetObject().IsActive());
}

// The mouth is at the origin, so the last cases have a distance of almost nothing or zero, where a
// direction towards the insect is hard to come by.
INSTANTIATE_TEST_SUITE_P(All, CatchTest,
                         testing::Values(Catch{"FROG", true, {-300, 200}}, Catch{"FROG", false, {200, 300}},
                                         Catch{"FISH", true, {-300, 200}}, Catch{"FISH", false, {200, 300}},
                                         // Nearer than a jet is long, and in the mouth itself.
                                         Catch{"FISH", false, {20, 10}}, Catch{"FISH", false, {0, 0}},
                                         Catch{"FROG", false, {0, 0}}));

class EatingTest : public FeedingTest {};

// A miss goes through the eating states as well and has to give the fingers back, though no insect
// is caught.
TEST_F(EatingTest, ATapBesideAllInsectsEndsToo) {
    for (const char* animal : {"FROG", "FISH"}) {
        Begin(animal, true);
        auto& zone = *Controller().GetTappableMissZone();
        zone.OnButtonDown();
        zone.OnButtonFire();
        EXPECT_TRUE(Eating().IsEating) << animal;
        PlaySeconds(1.5f);
        EXPECT_FALSE(Eating().IsEating) << animal;
        EXPECT_TRUE(AreFingersHeard()) << animal;
    }
}

TEST_F(EatingTest, AChildWhoDoesNothingIsShownTheWishedInsect) {
    Begin("FROG", false);
    Generator().SpawnInitialFood();
    // Time for more insects to arrive, so that the hint has several to choose from.
    PlaySeconds(7);
    ASSERT_GT(Generator().GetFoodOnScreen().size(), 1u);
    Controller().StartInactivityTimer();
    // The hand needs 0.5 seconds for its way, so it has had time to arrive.
    PlaySeconds(0.7f);
    for (int time = 0; time < 5; ++time) {
        PlaySeconds(5);
        const auto hand = Game->FindChild("Hint/Hand")->GetTransform().GetPosition();
        // Checked five times, 5 seconds apart: the hand has to stay with a wished insect and not
        // just visit it once.
        EXPECT_LT(Distance(hand.XY(), FindGoal()->GetTransform().GetPosition().XY()), 10);
    }
}

TEST_F(EatingTest, TheTongueMeetsAnInsectThatFliesOn) {
    Begin("FROG", true, {-300, 400});
    Generator().SpawnInitialFood();
    Play(2);
    Food& food = *Generator().GetFoodOnScreen().front();
    Touch(food);
    while (food.GetObject().GetParent() != &Eating().Animal->GetTongueTipAnchor().GetObject()) Play(1);
    // A caught insect becomes a child of the tip but could still be drawn far from it. A small
    // distance shows that the tongue reached it where it had flown, not where it was tapped.
    const auto tip = Eating().Animal->GetTongueTipAnchor().GetPosition().XY();
    EXPECT_LT(Distance(food.GetTransform().GetPosition().XY(), tip), 10);
}

}  // namespace
}  // namespace Vexly::Gameplay
