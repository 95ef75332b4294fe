/*
 * Presses the markers of animals on the globe and watches when their games are started. The
 * fixture puts a discovered elephant in front; the tests then send its button down, fire or cancel
 * and let frames pass. The sign that the games were reached is a logged problem, as they have no
 * document here. Timing matters throughout, since the spoken name of the animal can hold the start
 * back.
 */
#include "game/globe/GlobeFixture.h"
#include "game/narrator/VOController.h"
#include "localisation_audio/audio/AudioManager.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Gameplay {
namespace {

using enum eAnimal;

class AnimalMarkerTest : public GlobeTest {
protected:
    AnimalMarkerTest() {
        // Saved before the menu opens, so that the scene starts with the elephant discovered.
        AnimalData(ELEPHANT).SetIsDiscovered(true);
        OpenMenu();
        Globe().SnapToBillboard(Globe().GetBillboard(ELEPHANT));
        Play(1);
    }
    static AnimalMarkerButton& Button(eAnimal animal) {
        return *Marker(animal).GetObject().Get<AnimalMarkerButton>();
    }
    static bool IsLetIn() { return TouchInput::TouchManager::GetInstance().IsHandlingTouches(); }
    /// The document of the games is missing here, and the log says so.
    bool HasTriedToPlay() const { return Logged.HasProblem("There is nothing to play with"); }
};

TEST_F(AnimalMarkerTest, ATapLeadsToTheAnimalAndThenIntoItsGames) {
    EXPECT_TRUE(Button(ELEPHANT).OnButtonDown());
    Button(ELEPHANT).OnButtonFire();
    EXPECT_FALSE(IsLetIn());
    // The start has to fall between 0.8 and 1.8 seconds after the tap: not within these 48 frames,
    // but within the 60 that follow.
    PlaySeconds(0.8f);
    EXPECT_FALSE(HasTriedToPlay());
    PlaySeconds(1);
    EXPECT_TRUE(HasTriedToPlay());
    EXPECT_TRUE(IsLetIn()) << "whatever comes of it, the globe stays usable";
    EXPECT_FALSE(Marker(ELEPHANT).IsTapUnderWay());
}

TEST_F(AnimalMarkerTest, ANameThatNobodyHearsToItsEndHoldsNothingUp) {
    Button(ELEPHANT).OnButtonDown();
    Button(ELEPHANT).OnButtonFire();
    // Cuts the name off, so its regular end never comes. The games have to start all the same.
    VOController::GetInstance().StopVO(true, true);
    PlaySeconds(2);
    EXPECT_TRUE(HasTriedToPlay());
}

TEST_F(AnimalMarkerTest, OnlyAnimalsThatAreThereCanBePressed) {
    EXPECT_FALSE(Button(LION).OnButtonDown()) << "not discovered yet";
    EXPECT_FALSE(Marker(LION).IsTapUnderWay());
    // Turning the octopus to the front takes the elephant to the far side, though it stays
    // discovered.
    Globe().SnapToBillboard(Globe().GetBillboard(OCTOPUS));
    EXPECT_FALSE(Button(ELEPHANT).OnButtonDown()) << "behind the globe";
}

TEST_F(AnimalMarkerTest, APressThatIsCancelledLeavesNothingBehind) {
    Button(ELEPHANT).OnButtonDown();
    EXPECT_TRUE(Marker(ELEPHANT).IsTapUnderWay());
    Button(ELEPHANT).OnButtonCancel();
    // An uncancelled tap gets to the games within 1.8 seconds, so a leftover of this one would
    // show by now.
    PlaySeconds(2);
    EXPECT_FALSE(Marker(ELEPHANT).IsTapUnderWay());
    EXPECT_FALSE(HasTriedToPlay());
}

TEST_F(AnimalMarkerTest, WordsOfACancelledPressAreNotThoseOfTheNext) {
    Button(ELEPHANT).OnButtonDown();
    Button(ELEPHANT).OnButtonCancel();
    PlaySeconds(1);
    auto& audio = *Audio::AudioManager::GetInstance();
    // Holds back the name spoken for the second press. If the end of the first one's words counted
    // for it, the games would start during the pause.
    audio.PauseVOSFX();
    Button(ELEPHANT).OnButtonDown();
    Button(ELEPHANT).OnButtonFire();
    PlaySeconds(2);
    EXPECT_FALSE(HasTriedToPlay()) << "the name is still to be heard";
    audio.ResumeVOSFX();
    PlaySeconds(1);
    EXPECT_TRUE(HasTriedToPlay());
}

TEST_F(AnimalMarkerTest, ABurstCallsBackOnceForEachTime) {
    int first = 0, second = 0;
    AnimalMarkerParticleSystem& burst = *Marker(ELEPHANT).GetParticles();
    burst.Play([&] { ++first; }, true);
    PlaySeconds(5.1f);
    burst.Play([&] { ++second; }, false);
    PlaySeconds(5.1f);
    // The second burst must neither call the first callback again nor lose its own.
    EXPECT_EQ(first, 1);
    EXPECT_EQ(second, 1);
    // Wherever the burst was while it played, it has to end up under its marker again.
    EXPECT_EQ(burst.GetObject().GetParent(), &Marker(ELEPHANT).GetObject());
}

}  // namespace
}  // namespace Vexly::Gameplay
