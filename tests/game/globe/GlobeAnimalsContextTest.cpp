/*
 * Plays the globe's states from the first reveal to the final payoff and checks which animal is
 * next, what is painted on the map, what the narrator says and which marker asks for a tap. A test
 * mostly stores progress first, then opens the menu, sets a state by hand and lets seconds pass.
 * Paint is judged by the red of single pixels, either on the canvas or on the material of the
 * sphere. Some tests change the copied content or delete saved pictures, and then load or
 * initialize again to see what is recovered.
 */
#include <regex>

#include "core/configurations/ConfigurationManager.h"
#include "engine/sound/SoundFiles.h"
#include "game/animals/GameConstants.h"
#include "game/globe/GlobeCameraManager.h"
#include "game/globe/GlobeFixture.h"
#include "game/globe/UpdateGlobeRenderer.h"
#include "game/narrator/NotedNarrator.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {
namespace {

using enum eAnimal;

// One state of progress and the three animals that the context should name for it. Name becomes
// part of the test's name, so it must be unique and made of letters and digits.
struct Progress {
    const char* Name;
    std::vector<eAnimal> Completed;
    eAnimal First, Current, Next;
};

class PlayOrderTest : public GlobeTest, public testing::WithParamInterface<Progress> {};

TEST_P(PlayOrderTest, FollowsThePlayersProgress) {
    for (eAnimal animal : GetParam().Completed) Complete({animal});
    OpenMenu();
    EXPECT_EQ(Context().GetFirstAnimal(), GetParam().First);
    EXPECT_EQ(Context().GetCurrentAnimal(), GetParam().Current);
    EXPECT_EQ(Context().GetNextAnimal(), GetParam().Next);
}

std::vector<eAnimal> GetAll() {
    std::vector<eAnimal> all;
    for (auto [animal, name] : EnumNames(eAnimal{})) {
        // NONE is a value of the enumeration but stands for no animal, so it can't be completed.
        if (animal != NONE) all.push_back(animal);
    }
    return all;
}

// In WithAGap the frog is the current animal, yet the next is the crocodile, which was left out,
// and not one beyond the frog. Once everything is finished, the next is the first again.
INSTANTIATE_TEST_SUITE_P(All, PlayOrderTest,
                         testing::Values(Progress{"Nothing", {}, ELEPHANT, ELEPHANT, ELEPHANT},
                                         Progress{"WithAGap", {ELEPHANT, FROG}, ELEPHANT, FROG, CROCODILE},
                                         Progress{"Everything", GetAll(), ELEPHANT, COBRA, ELEPHANT}),
                         [](const auto& progress) { return progress.param.Name; });

class GlobeAnimalsContextTest : public GlobeTest {};

TEST_F(GlobeAnimalsContextTest, ADownloadedOrderWithMistakesLosesNoAnimal) {
    // Of these six entries two count: Unicorn is unknown, one is empty, Owl comes twice and None
    // is no animal. Owl and Wolf remain.
    Folder.Write("content/Configs/Configurations.json",
                 R"({"AnimalsUnlockOrderString": "Owl, Unicorn,,Owl,None,Wolf"})");
    Configurations::ConfigurationManager::GetInstance().LoadConfiguration();
    // With both listed animals finished, the next one has to come from those that the list leaves
    // out.
    Complete({OWL, WOLF});
    OpenMenu();
    EXPECT_TRUE(Logged.HasProblem("Unicorn"));
    EXPECT_EQ(Context().GetFirstAnimal(), OWL);
    EXPECT_EQ(Context().GetNextAnimal(), ELEPHANT) << "those left out follow in their usual order";
}

TEST_F(GlobeAnimalsContextTest, AMisspeltComponentIsNamedAndTheGlobeTurnsOn) {
    for (const auto& [file, type] : {std::pair{"Scenes/MainMenu.json", "MeshRenderer"},
                                     std::pair{"Prefabs/MainMenu/AnimalMarker.json", "VexlySprite"}}) {
        const Path path = Folder / "content" / file;
        const std::string text = Files::ReadText(path);
        // The quotes belong to the pattern, so a longer name that contains this one stays as it
        // is.
        Folder.Write("content/" + std::string(file),
                     std::regex_replace(text, std::regex("\"" + std::string(type) + "\""), "\"Misspelt\""));
        // Content that was loaded before must not stand in for the changed file.
        Resources::Clear();
        OpenMenu();
        EXPECT_TRUE(Logged.HasProblem("Misspelt")) << file;
        UpdateGlobeRenderer::TakePicture();
        Context().SetCurrentState(eGlobeAnimalsStateId::LAUNCH_INITIAL_STATE);
        PlaySeconds(8);
        EXPECT_TRUE(Context().IsCurrentState(eGlobeAnimalsStateId::IDLE_STATE)) << file;
        // Puts the right text back, so that the second round has one misspelling and not two.
        Folder.Write("content/" + std::string(file), text);
    }
}

TEST_F(GlobeAnimalsContextTest, AChildMayTapTheFirstAnimalAsSoonAsItIsThere) {
    OpenMenu();
    Context().SetCurrentState(eGlobeAnimalsStateId::LAUNCH_INITIAL_STATE);
    // Stops at the frame in which the animal is discovered, or after 600 frames, which are ten
    // seconds. One more frame is granted before touches have to be let in.
    for (int frame = 0; frame < 600 && !Context().IsNextAnimalDiscovered(); ++frame) Play(1);
    Play(1);
    EXPECT_TRUE(TouchInput::TouchManager::GetInstance().IsHandlingTouches());
}

TEST_F(GlobeAnimalsContextTest, AFingerThatAPayoffCancelsDoesNotEndThePayoff) {
    OpenMenu();
    FindComponent<GlobeRotationTouchComponent>()->RegisterTouchComponent();
    Context().SetCurrentState(eGlobeAnimalsStateId::IDLE_STATE);
    Play(1);
    Input::Press(1, {100, 400});
    Play(1);
    EXPECT_TRUE(Context().IsCurrentState(eGlobeAnimalsStateId::USER_INPUT_STATE));
    // The finger is still down here. If the change of state cancels it, that must not lead back to
    // idle as a lifted finger would.
    Context().SetCurrentState(eGlobeAnimalsStateId::CURRENT_ANIMAL_REVEAL_PAYOFF_STATE);
    EXPECT_TRUE(Context().IsCurrentState(eGlobeAnimalsStateId::CURRENT_ANIMAL_REVEAL_PAYOFF_STATE));
    // The real release comes after the payoff has begun and must not end it either.
    Input::Release(1, {100, 400});
    Play(1);
    EXPECT_TRUE(Context().IsCurrentState(eGlobeAnimalsStateId::CURRENT_ANIMAL_REVEAL_PAYOFF_STATE));
}

// Looks at every fourth pixel both ways, which is a sixteenth of them, and counts those with a
// strong red. The result serves for comparing areas, not for measuring them.
int CountPainted() {
    const auto picture = FindComponent<Drawing::Canvas>()->GetCanvasTexture();
    int count = 0;
    for (int y = 0; y < picture->GetHeight(); y += 4) {
        for (int x = 0; x < picture->GetWidth(); x += 4) count += picture->GetPixel(x, y).r > 200;
    }
    return count;
}

TEST_F(GlobeAnimalsContextTest, ALostMapIsPaintedAnewWhereAnimalsAreFinished) {
    OpenMenu();
    EXPECT_EQ(CountPainted(), 0);
    Complete({ELEPHANT});
    Context().Initialize();
    int one = CountPainted();
    EXPECT_GT(one, 0);
    // Without the saved picture, the regions of both finished animals have to be painted from
    // their progress. The crocodile's alone would not be the aim, hence the comparison with the
    // elephant's.
    Files::DeleteFolder(GameConstants::GetGlobeDrawingTexturePath());
    Complete({CROCODILE});
    Context().Initialize();
    EXPECT_GT(CountPainted(), one);
}

TEST_F(GlobeAnimalsContextTest, TheMapTakesOverWhatWasDoneOnAnotherDevice) {
    OpenMenu();
    // With true the region is painted at once, so it can be counted without playing a frame.
    Context().DrawCircleAtNextAnimal({}, true);
    const int elephant = CountPainted();
    // Its picture is on the disk.
    Play(2);
    // Changes the stored progress without painting anything, as progress that arrives from
    // elsewhere would. Reset has to notice the difference.
    AnimalData(ELEPHANT).SetIsCompleted(true);
    AnimalData(CROCODILE).SetIsDiscovered(true);
    Context().Reset();
    const int both = CountPainted();
    // Two regions alone would make about twice the elephant's area; the path between them brings
    // it above that.
    EXPECT_GT(both, elephant * 2) << "the crocodile's region, and the path to it";
    EXPECT_TRUE(AnimalData(ELEPHANT).IsDrawPathCompleted());
    Play(2);
    Saving::SaveManager::GetInstance().Save(GameConstants::SAVE_MANAGER_SEEN_FINAL_PAYOFF, true);
    Context().Reset();
    // Every sample has to be painted: 1024 pixels each way, at every fourth one, make 256 * 256.
    EXPECT_EQ(CountPainted(), 256 * 256);
}

TEST_F(GlobeAnimalsContextTest, AChildWhoDoesNothingSeesTheNextAnimal) {
    Complete({ELEPHANT});
    OpenMenu();
    Context().SetCurrentState(eGlobeAnimalsStateId::INITIAL_STATE);
    PlaySeconds(4);
    // Turns back to the elephant, as a look around would. A second later it must still be in
    // front, and six seconds after that the crocodile must have taken its place.
    Globe().SnapToBillboard(Globe().GetBillboard(ELEPHANT));
    PlaySeconds(1);
    EXPECT_LT(PlaceOf(ELEPHANT).z, -600) << "there is time to look around";
    PlaySeconds(6);
    EXPECT_LT(PlaceOf(CROCODILE).z, -600);
}

TEST_F(GlobeAnimalsContextTest, AFingerOnTheGlobeShowsAllOfItAgain) {
    OpenMenu();
    GlobeCameraManager& cameras = GlobeCameraManager::GetInstance();
    // With true the camera is there at once, so the states below start from a close view.
    cameras.ChangeCameraZoomLevel(GlobeCameraManager::eZoomLevel::ZOOMED_IN, true, ELEPHANT);
    Context().SetCurrentState(eGlobeAnimalsStateId::USER_INPUT_STATE);
    Context().SetCurrentState(eGlobeAnimalsStateId::IDLE_STATE);
    EXPECT_EQ(cameras.GetCurrentZoomLevel(), GlobeCameraManager::eZoomLevel::ZOOMED_OUT);
}

TEST_F(GlobeAnimalsContextTest, TheIdleNarratorIsSilentWhileSomethingCoversTheGlobe) {
    // A reference and not a copy, so lines spoken later show up in it.
    const std::vector<std::string>& lines = NotedNarrator::Begin().Lines;
    Complete({ELEPHANT});
    OpenMenu();
    Context().SetPostFinalPayoff(true);
    Context().SetCurrentState(eGlobeAnimalsStateId::IDLE_STATE);
    Context().SetViewLostFocus(true);
    // Far longer than the narrator needs when the globe is in view, so silence here is due to the
    // lost focus.
    PlaySeconds(20);
    EXPECT_THAT(lines, testing::IsEmpty());
    Context().SetViewLostFocus(false);
    PlaySeconds(1);
    EXPECT_THAT(lines, testing::ElementsAre("Animals_Replay"));
    Context().SetViewLostFocus(true);
    PlaySeconds(20);
    // Still the one line from before: the second cover silences the narrator too.
    EXPECT_EQ(lines.size(), 1u);
    Context().SetViewLostFocus(false);
    PlaySeconds(10);
    EXPECT_THAT(lines, testing::Contains("Animals_Reset"));
}

TEST_F(GlobeAnimalsContextTest, AnAnimalCallsMoreQuietlyThanTheNarratorAnnouncesIt) {
    const std::string name(GameConstants::GetAnimalAppearsMainMenuSFX(ELEPHANT));
    // The fixture copies no sounds, so the test writes its own: one second of silence under the
    // name that the game will ask for.
    const Path file = Folder / "content/Audio/SFX" / (name + ".wav");
    std::filesystem::create_directories(file.parent_path());
    WriteWavFile(file, AudioClip(name, 44100, 1, 44100));
    OpenMenu();
    Context().SetCurrentState(eGlobeAnimalsStateId::NEXT_ANIMAL_REVEAL_PAYOFF_STATE);
    const auto call = Audio::AudioManager::FindSFX(name);
    ASSERT_TRUE(call);
    auto sources = FindComponents<AudioSource>();
    // Finds the source by its clip, which has to be the very object that FindSFX returned.
    auto source = std::ranges::find(sources, call, [](const auto* each) { return each->GetClip(); });
    ASSERT_NE(source, sources.end());
    EXPECT_LT((*source)->GetVolume(), 0.5f);
}

TEST_F(GlobeAnimalsContextTest, OnlyTheNextAnimalAsksToBeTapped) {
    Complete({ELEPHANT});
    OpenMenu();
    auto isAsking = [](eAnimal animal) { return Globe().GetBillboard(animal)->GetHint()->IsPulsing(); };
    Context().SetCurrentState(eGlobeAnimalsStateId::CURRENT_ANIMAL_REVEAL_PAYOFF_STATE);
    PlaySeconds(1.1f);
    EXPECT_TRUE(isAsking(ELEPHANT)) << "while it is celebrated";
    Context().SetCurrentState(eGlobeAnimalsStateId::IDLE_STATE);
    EXPECT_FALSE(isAsking(ELEPHANT));
    EXPECT_TRUE(isAsking(CROCODILE));
    // Takes back the progress of every animal, so the crocodile is no longer next and its hint has
    // to stop.
    AnimalData::SetAllCompleted(false);
    Context().Reset();
    EXPECT_FALSE(isAsking(CROCODILE)) << "it is hidden again";
}

TEST_F(GlobeAnimalsContextTest, TheRouteRunsOverTheSeaWhereTheMapEnds) {
    OpenMenu();
    auto paint = FindObject("Sphere")->Get<Renderer>()->GetMaterial()->GetMainTexture();
    // Turns degrees into a pixel of the map, 1024 wide and 591 high, with longitude -180 and
    // latitude -90 at pixel 0. Longitude 170 and latitude -10 give column 995 and row 262.
    auto isPainted = [&](float longitude, float latitude) {
        return paint
                   ->GetPixel(static_cast<int>((longitude + 180) / 360 * 1024),
                              static_cast<int>((latitude + 90) / 180 * 591))
                   .r > 100;
    };
    GlobeBezierPath* path = Globe().GetBillboard(CROCODILE)->GetDrawingPath();
    // The route leaves the map at one side and comes in at the other. A straight line between the
    // two columns would instead cross the middle, where the last check looks.
    path->Lead(PlaceOf(CROCODILE), PlaceOf(FROG));
    bool isDone = false;
    Context().GetCanvas()->DrawPathStart(path, [&] { isDone = true; });
    PlaySeconds(2);
    EXPECT_TRUE(isDone);
    EXPECT_TRUE(isPainted(170, -10)) << "across the Pacific";
    EXPECT_TRUE(isPainted(-120, -4));
    EXPECT_FALSE(isPainted(20, -7)) << "not back over the whole map";
}

TEST_F(GlobeAnimalsContextTest, TheMapKeepsItsColoursUntilTheNextStart) {
    OpenMenu();
    bool isDone = false;
    Context().DrawCircleAtNextAnimal([&] { isDone = true; }, true);
    EXPECT_TRUE(isDone);
    ASSERT_TRUE(PlayUntil([] {
        return Files::Exists(GameConstants::GetGlobeDrawingTexturePath() /
                             GameConstants::GLOBE_DRAWING_TEXTURE_NAME);
    }));
    // Nothing in memory may keep the paint: after this, the colours can come from the saved file
    // alone. That is why the test waited for the file first.
    Resources::Clear();
    Lifecycle::DestroyEverything();
    OpenMenu();
    auto paint = FindObject("Sphere")->Get<Renderer>()->GetMaterial()->GetMainTexture();
    // By the measure of the route test, this pixel is near longitude 23 and latitude -19.
    EXPECT_GT(paint->GetPixel(577, 233).r, 200) << "where the elephant lives";
    EXPECT_LT(paint->GetPixel(100, 233).r, 10);
    const auto version = paint->GetVersion();
    // The callback still has to come although there is nothing left to paint; it turns isDone back
    // to false to show that.
    Context().DrawCircleAtNextAnimal([&] { isDone = false; }, true);
    EXPECT_FALSE(isDone);
    EXPECT_EQ(paint->GetVersion(), version) << "it is there already";
}

TEST_F(GlobeAnimalsContextTest, TheWholeWorldHasItsColoursInTheEnd) {
    for (eAnimal animal : GetAll()) Complete({animal});
    OpenMenu();
    const auto& map = FindObject("Sphere")->Get<Renderer>()->GetMaterial();
    Context().SetCurrentState(eGlobeAnimalsStateId::FINAL_PAYOFF_STATE);
    PlaySeconds(2);
    // The map has to fade first and be fully opaque again nine seconds after the start.
    EXPECT_LT(map->GetNumber("_Alpha"), 0.3f);
    PlaySeconds(7);
    EXPECT_EQ(map->GetNumber("_Alpha"), 1);
    EXPECT_GT(map->GetMainTexture()->GetPixel(100, 20).r, 200) << "a sea without animals";
}

}  // namespace
}  // namespace Vexly::Gameplay
