/*
 * Starts the achievement manager on small XML documents and checks locking, rewards, requirements
 * and the handling of mistakes. `Start` stands for a new run of the program: it writes the
 * document, restarts and fetches the manager, while saved progress stays in the test's home.
 * Content comes from a folder below that home, so the static root of the resources is changed for
 * the test and put back afterwards.
 */
#include "grownup/achievements/AchievementManager.h"

#include "core/saving/SavingFixture.h"

namespace Vexly::Achievements {
namespace {

/// A program with achievements of its own, as often as a test starts it.
class AchievementManagerTest : public Saving::SavingTest {
protected:
    AchievementManagerTest() { Engine::Resources::SetRoot(Home / "content"); }
    ~AchievementManagerTest() override { Engine::Resources::SetRoot(_oldRoot); }

    AchievementManager& Start(const std::string& categories) {
        // The document of the last start is forgotten.
        Engine::Resources::ReleaseUnused();
        Play(1);
        // Has to be in place before the manager is fetched below, as that is when a faulty
        // document makes itself felt.
        Home.Write("content/XML/Achievements.xml", "<Achievements>" + categories + "</Achievements>");
        Restart();
        AchievementManager::GetInstance().Clear();
        // Asked for anew after `Clear`, so that nothing depends on the reference from before it.
        return AchievementManager::GetInstance();
    }

private:
    // Members are set up before the constructor's body runs, so this still holds the root from
    // before the change.
    const Engine::Path _oldRoot = Engine::Resources::GetRoot();
};

// Savanna unlocks Ocean in its own category and Drum in another one. Savanna and Ocean both give
// the Hat, but just Savanna's has an icon, which lets a test tell the two rewards apart.
constexpr const char* Journey = R"(
    <AchievementCategory name="Journey">
        <Achievement name="Savanna" isRepeatable="True"><Reward rewardName="Hat" iconPath="Hat"/></Achievement>
        <Achievement name="Ocean" unlockedBy="Savanna">
            <Requirement type="Animal" value="Dolphin"/><Requirement type="Animal" value="Fish"/>
            <Reward rewardName="Hat"/>
        </Achievement>
    </AchievementCategory>
    <AchievementCategory name="Music"><Achievement name="Drum" unlockedBy="Savanna"/></AchievementCategory>)";

TEST_F(AchievementManagerTest, CompletingOneUnlocksThoseThatFollowInEveryCategoryAndIsKept) {
    AchievementManager& manager = Start(Journey);
    Achievement* next = manager.FindNextIncompleteAchievement("Journey");
    ASSERT_TRUE(next);
    EXPECT_EQ(next->Name, "Savanna") << "what is locked comes later";
    EXPECT_TRUE(manager.IsAchievementLocked("Ocean"));
    next->SetCompleted(true);
    EXPECT_FALSE(manager.IsAchievementLocked("Ocean"));
    EXPECT_FALSE(manager.IsAchievementLocked("Drum"));
    // Writes the completion down before the next `Start`, which has to find it again.
    Saving::SaveManager::GetInstance().Save();

    AchievementManager& later = Start(Journey);
    EXPECT_TRUE(later.IsAchievementCompleted("Savanna"));
    // Locks aren't just set once: Drum is open here because Savanna was loaded as completed.
    EXPECT_EQ(later.FindNextIncompleteAchievement("Music")->Name, "Drum");
    later.ResetAchievements();
    EXPECT_FALSE(later.IsAchievementCompleted("Savanna"));
    EXPECT_TRUE(later.IsAchievementLocked("Drum"));
}

TEST_F(AchievementManagerTest, OnlyTheFirstGiverOfARewardCounts) {
    AchievementManager& manager = Start(Journey);
    // By name, the ocean comes first.
    manager.GetAchievements("Journey")->at("Savanna")->SetCompleted(true);
    // Ocean is the first giver of the Hat and isn't completed, so completing Savanna doesn't earn
    // it, though the Hat still counts as a reward of Savanna.
    EXPECT_FALSE(manager.IsRewardEarned("Hat"));
    EXPECT_TRUE(manager.IsRewardOfAchievement("Hat", "Savanna"));
    // The reward comes from Ocean, which names no icon; Savanna's would give "Hat".
    EXPECT_EQ(manager.GetReward("Hat").IconPath, "");
    // An unknown reward comes back without a name rather than as an error.
    EXPECT_FALSE(manager.GetReward("Crown").RewardName);
}

TEST_F(AchievementManagerTest, RequirementsAreMetOneByOne) {
    Achievement& ocean = *Start(Journey).GetAchievements("Journey")->at("Ocean");
    ocean.SetRequirementCompleted("Dolphin", "Animal", true);
    // Value and type both have to fit, so a Fish of type Plant meets nothing and one requirement
    // stays open.
    ocean.SetRequirementCompleted("Fish", "Plant", true);
    EXPECT_FALSE(ocean.AreAllRequirementsMet());
    ocean.SetRequirementCompleted("Fish", "Animal", true);
    EXPECT_TRUE(ocean.AreAllRequirementsMet());
}

TEST_F(AchievementManagerTest, MistakesAreNamed) {
    AchievementManager& manager = Start(R"(
        <AchievementCategory name="A">
            <Achievement name="One"/><Achievement name="One"/><Achievement name="Two" classType="Nothing"/>
        </AchievementCategory>
        <AchievementCategory/><AchievementCategory name="B"/>)");
    // The second One and the Two of an unknown class are left out, and reading goes on after both.
    EXPECT_EQ(manager.GetAchievements("A")->size(), 1u);
    // A category without achievements has no entry at all.
    EXPECT_FALSE(manager.GetAchievements("B"));
    for (const char* problem : {"same name : One", "type : Nothing could not", "category needs a name"})
        EXPECT_TRUE(Logged.HasProblem(problem)) << problem;
    // Two categories of one name are worse than the mistakes above: they end the start with an
    // exception, and no half-read instance stays behind.
    EXPECT_THROW(Start(R"(<AchievementCategory name="A"/><AchievementCategory name="A"/>)"),
                 Engine::FormatError);
    EXPECT_TRUE(AchievementManager::IsInstanceNull());
}

}  // namespace
}  // namespace Vexly::Achievements
