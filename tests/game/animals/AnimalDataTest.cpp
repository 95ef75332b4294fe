/*
 * Checks what an animal's data remembers: its progress, the picture and the sound that the player
 * made for it, and what a reset leaves of them. Most tests reach the fox through Fox(), which
 * builds a new record on each call, so whatever a later call finds has to come from what an
 * earlier one stored outside the object. The disk is part of several tests: files are damaged,
 * kept from being written or looked for right after a pause.
 */
#include "engine/files/FaultyDisk.h"
#include "game/GameFixture.h"
#include "game/animals/AnimalDataManager.h"
#include "game/animals/GameConstants.h"
#include "game/menu/GenericFunctions.h"

namespace Vexly::Gameplay {
namespace {

using Engine::Color32;
using Saving::SaveManager;

TEST(AnimalNames, FollowTheEnumeration) {
    // An underscore vanishes and the letter after it stays a capital: TOP_LEFT gives TopLeft. The
    // doubled one in SEARCH__COUNT adds nothing more.
    const std::pair<const char*, const char*> cases[] = {
        {"ELEPHANT", "Elephant"}, {"TOP_LEFT", "TopLeft"}, {"SEARCH__COUNT", "SearchCount"}, {"", ""}};
    for (const auto& [name, assetName] : cases) EXPECT_EQ(EnumToAssetName(name), assetName);
    EXPECT_EQ(FindAnimal("Owl"), eAnimal::OWL);
    // The lookup heeds capitals, and a name it doesn't know gives NONE.
    EXPECT_EQ(FindAnimal("owl"), eAnimal::NONE);
}

class AnimalDataTest : public GameTest {
protected:
    // The static pointer gives up the former record here, so a reference from an earlier call must
    // not be used after the next one, unless something else shares that record.
    static AnimalData& Fox() {
        static std::shared_ptr<AnimalData> fox;
        fox = std::make_shared<AnimalData>(eAnimal::FOX);
        return *fox;
    }
};

TEST_F(AnimalDataTest, AllRecordsOfAnAnimalAgreeOnItsProgress) {
    auto& manager = AnimalDataManager::GetInstance();
    manager.LoadAnimalData();
    auto kept = manager.GetAnimalData(eAnimal::FOX);
    EXPECT_EQ(kept, manager.GetAnimalData(eAnimal::FOX));
    kept->SetIsCompleted(true);
    kept->SetOutlineSpriteNames({"", "FoxTail", ""});

    manager.UnloadAnimalData();
    auto fresh = manager.GetAnimalData(eAnimal::FOX);
    EXPECT_TRUE(fresh->IsCompleted());
    // Completing an animal doesn't discover it: the two flags are stored apart, and just one was
    // set.
    EXPECT_FALSE(fresh->IsDiscovered());
    EXPECT_THAT(fresh->GetOutlineSpriteNames(), testing::ElementsAre("", "FoxTail", ""));
}

TEST_F(AnimalDataTest, NobodyIsNoAnimalToComplete) {
    // Sets the flag of NONE by hand, as if it were an animal. The count has to stay 0.
    SaveManager::GetInstance().Save("COMPLETED_None", true);
    EXPECT_EQ(AnimalData::NumberOfAnimalsCompleted(), 0);
    AnimalData::SetAllCompleted(true);
    // With this flag off again, the next check holds only if NONE is left out there too.
    SaveManager::GetInstance().Save("COMPLETED_None", false);
    EXPECT_TRUE(AnimalData::AreAllAnimalsCompleted());
}

TEST_F(AnimalDataTest, ThePictureKeepsWhatIsTransparent) {
    EXPECT_EQ(Fox().GetUserTexture(), nullptr);
    Engine::Texture picture(2, 1);
    picture.SetPixel(0, 0, {255, 0, 0, 0});
    picture.SetPixel(1, 0, {0, 255, 0, 255});
    Fox().SetUserTexture(picture);
    auto loaded = Fox().GetUserTexture();
    ASSERT_TRUE(loaded);
    EXPECT_EQ(loaded->GetPixel(0, 0).a, 0);
    EXPECT_EQ(loaded->GetPixel(1, 0), Color32(0, 255, 0));
}

TEST_F(AnimalDataTest, ADamagedPictureHasASecondCopy) {
    Fox().SetUserTexture(Engine::Texture(2, 1));
    ASSERT_TRUE(Fox().GetUserTexture());
    // Four bytes of text take the place of the picture, so this file can't be decoded any more.
    Engine::Files::Replace(GameConstants::GetAnimalImagesPath() / "Fox", "torn");
    EXPECT_TRUE(Fox().GetUserTexture());
}

TEST_F(AnimalDataTest, APictureWaitsForRoomOnTheDisk) {
    {
        Engine::FaultyDisk disk(GameConstants::GetAnimalImagesPath());
        disk.SetFreeSpace(10);
        Fox().SetUserTexture(Engine::Texture(2, 1));
        EXPECT_TRUE(Fox().GetUserTexture()) << "the child sees it meanwhile";
    }
    const Engine::Path file = GameConstants::GetAnimalImagesPath() / "Fox";
    // The block above has ended the life of the faulty disk, but nothing has tried to write again
    // yet.
    EXPECT_FALSE(Engine::Files::Exists(file));
    PlaySeconds(11);
    Fox().GetUserTexture();
    EXPECT_TRUE(Engine::Files::Exists(file));
}

TEST_F(AnimalDataTest, APictureIsOnTheDiskBeforeTheProgramMayEnd) {
    Fox().SetUserTexture(Engine::Texture(512, 512));
    // No frame is played after this call, so the file must be there by the time it returns.
    AnimalDataManager::GetInstance().OnAppPaused(true);
    EXPECT_TRUE(Engine::Files::Exists(GameConstants::GetAnimalImagesPath() / "Fox.backup"));
}

TEST_F(AnimalDataTest, ThePlayersOwnSoundTakesTheBuiltInOnesPlace) {
    Engine::Files::CreateFolder(GameConstants::GetAnimalSoundsPath());
    // 4800 samples at 48000 a second last 0.1 seconds, the length expected at the end.
    Engine::WriteWavFile(GameConstants::GetAnimalSoundsPath() / "Fox",
                         Engine::AudioClip("Fox", 4800, 1, 48000));
    AnimalData& fox = Fox();
    EXPECT_FALSE(fox.IsSoundEffectRecorded());
    Play(3);
    ASSERT_TRUE(fox.IsSoundEffectRecorded());
    EXPECT_NEAR(fox.GetSoundEffect()->GetLength(), 0.1f, 0.001f);
}

TEST_F(AnimalDataTest, AResetForgetsWhatWasPlayedAndPaintedAlone) {
    AnimalData& fox = Fox();
    fox.SetIsCompleted(true);
    fox.SetDrawPathCompleted(true);
    fox.SetUserTexture(Engine::Texture(1, 1));
    GameplayManager::GetInstance().SetLastFunFactPlayedIndex("Fox", 2);
    SaveManager::GetInstance().Save("SeenFinalPayoff", true);

    GenericFunctions::ResetProgression();
    EXPECT_FALSE(fox.IsCompleted());
    EXPECT_FALSE(fox.IsDrawPathCompleted());
    // Fox() replaces the record behind fox, so this comes after the last use of that reference.
    EXPECT_EQ(Fox().GetUserTexture(), nullptr);
    // The second argument is true, so a false can't have come from it.
    EXPECT_FALSE(SaveManager::GetInstance().Load("SeenFinalPayoff", true));
    EXPECT_EQ(GameplayManager::GetInstance().GetLastFunFactPlayedIndex("Fox"), 2);
}

}  // namespace
}  // namespace Vexly::Gameplay
