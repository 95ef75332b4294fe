/*
 * Runs the food generator for simulated seconds and looks at what is on screen, mostly both with
 * and without a path. The tests begin a game, spawn the initial food and then let time pass, since
 * the insect in the wished colour comes only after a delay. FindGoal gives that insect, or null
 * while there is none.
 */
#include <set>

#include "minigames/feeding/FeedingFixture.h"

namespace Vexly::Gameplay {
namespace {

class FoodGeneratorTest : public FeedingTest {};

TEST_F(FoodGeneratorTest, AWishedColourComesHoweverFullTheScreenIs) {
    for (bool hasPath : {true, false}) {
        Begin("FROG", hasPath);
        // Repeated calls must not pile up insects: after four of them there are still six, none of
        // them in the wished colour.
        for (int i = 0; i < 4; ++i) Generator().SpawnInitialFood();
        EXPECT_EQ(Generator().GetFoodOnScreen().size(), 6u);
        EXPECT_EQ(FindGoal(), nullptr);
        PlaySeconds(13);
        EXPECT_NE(FindGoal(), nullptr) << hasPath;
    }
}

TEST_F(FoodGeneratorTest, AWishedInsectStaysUntilItIsEaten) {
    for (bool hasPath : {true, false}) {
        Begin("FROG", hasPath);
        Generator().SpawnInitialFood();
        PlaySeconds(6);
        Food* goal = FindGoal();
        ASSERT_NE(goal, nullptr);
        PlaySeconds(30);
        // An interruption brings no second one.
        Generator().SpawnInitialFood();
        // The same pointer has to come back after the second spawn, so the waiting insect is
        // neither replaced nor joined by another that was found.
        PlaySeconds(10);
        EXPECT_EQ(FindGoal(), goal);
        EXPECT_TRUE(goal->GetObject().IsActive());
        EXPECT_EQ(Generator().GetNumberOfColorsFound(), 1);
    }
}

TEST_F(FoodGeneratorTest, EveryInsectIsThereOnce) {
    Begin("FROG", false);
    Generator().SpawnInitialFood();
    for (int second = 0; second < 60; ++second) {
        PlaySeconds(1);
        const auto& foods = Generator().GetFoodOnScreen();
        std::set<const Food*> different;
        for (const auto& food : foods) different.insert(food.Get());
        // A set drops repeated pointers, so equal sizes mean that no insect is listed twice.
        EXPECT_EQ(different.size(), foods.size());
        EXPECT_LE(foods.size(), 6u);
        EXPECT_GE(foods.size(), 1u);
    }
}

TEST_F(FoodGeneratorTest, WishesComeOneByOneUntilAllAreFulfilled) {
    Begin("FROG", true, {-300, 300});
    Generator().SpawnInitialFood();
    for (std::size_t wish = 0; wish < GoalCount; ++wish) {
        PlaySeconds(8);
        Food* goal = FindGoal();
        ASSERT_NE(goal, nullptr) << wish;
        EXPECT_EQ(goal->GetCurrentColorRamp(), Generator().GetGoalColorRamps()[wish]);
        // The eaten insect goes first and the timer is resumed after it. The next pass of the loop
        // then gives the following wish eight seconds to appear.
        Generator().DestroyFood(goal);
        Generator().ResumeGoalColorTimer();
    }
    EXPECT_TRUE(Generator().HasSpawnedAllGoalColors());
    // With every goal colour spawned and destroyed, no further one may turn up, however long the
    // game goes on.
    PlaySeconds(20);
    EXPECT_EQ(FindGoal(), nullptr);
}

}  // namespace
}  // namespace Vexly::Gameplay
