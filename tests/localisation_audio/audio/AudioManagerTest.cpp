/*
 * Plays tones through the audio manager and checks the recorded loudness tenth by tenth. The tests
 * cover music with its fades, ducking and muting, effects, looping effects with a beginning and an
 * end, the narrator's lines, and the pauses caused by the game or by losing the focus. A typical
 * test issues calls, lets time pass between them and compares lists of levels in which each
 * position is a tenth of a second. Calls with no time between them act on the same moment, so the
 * order of calls and pauses is part of what is tested.
 */
#include "localisation_audio/audio/AudioManager.h"

#include "core/pausing/PauseManager.h"
#include "engine/content/SceneReader.h"
#include "engine/files/Json.h"
#include "localisation_audio/audio/AudioFixture.h"
#include "localisation_audio/audio/AudioInitializer.h"
#include "localisation_audio/catalog_assets/SyncCatalogAssets.h"

namespace Vexly::Audio {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

class AudioManagerTest : public AudioTest {
protected:
    // Fetched when the fixture is constructed, thus after the types are registered for the suite
    // and before SetUp starts the recording.
    AudioManager& Manager = *AudioManager::GetInstance();
};

TEST_F(AudioManagerTest, MusicCrossFadesInOneSecond) {
    // The false leaves out the fade-in, so the piece is at full level from the first tenth.
    Manager.PlayMusic(Tone("Old", 300, 5), false);
    PlayTenths(3);
    Manager.PlayMusic(Tone("New", 500, 5));
    PlayTenths(12);

    // Each level is the mean over its tenth. A fade from 1 to 0 in one second passes from 1 to 0.9
    // in its first tenth, which gives .95. In each tenth the two pieces add up to 1.
    EXPECT_THAT(Heard(300),
                AreAbout({1, 1, 1, .95f, .85f, .75f, .65f, .55f, .45f, .35f, .25f, .15f, .05f, 0, 0}));
    EXPECT_THAT(Heard(500),
                AreAbout({0, 0, 0, .05f, .15f, .25f, .35f, .45f, .55f, .65f, .75f, .85f, .95f, 1, 1}));
    EXPECT_EQ(Manager.GetPlayingMusicClipName(), "New");
}

TEST_F(AudioManagerTest, MusicStartedDuringAFadeOutPlaysOn) {
    Clip piece = Tone("Piece", 300, 5);
    Manager.PlayMusic(piece, false);
    Manager.StopMusic();
    PlayTenths(5);
    // Three things meet here: a fade-out half done, a short duck and a new start of the same
    // piece.
    Manager.DuckMusic(0.1f, 0.2f, 9);
    Manager.PlayMusic(piece, false);
    PlayTenths(10);
    // Tenth 8 begins 0.3 seconds after the new start, when the duck must be over. The last one
    // lies beyond the point where the old fade-out would have reached silence.
    EXPECT_NEAR(Heard(300)[8], 1, 0.01f);
    EXPECT_NEAR(Heard(300).back(), 1, 0.01f);
}

TEST_F(AudioManagerTest, APieceGoesOnWhereItGaveWay) {
    Ship("Audio/Music/Globe", 300, 0.5f);
    Ship("Audio/Music/Game", 500, 0.5f);
    Manager.SetMusicAsLooping(false);
    // The pieces last half a second and get turns of 0.3. "Globe" gives way at 0.3, so its second
    // turn has 0.2 left and ends in silence. Having ended, it begins from the start in the last
    // turn and fills all three tenths.
    for (const char* piece : {"Globe", "Game", "Globe", "Globe"}) {
        Manager.PlayMusic(piece, false);
        PlayTenths(3);
    }
    EXPECT_THAT(Heard(300), AreAbout({1, 1, 1, 0, 0, 0, 1, 1, 0, 1, 1, 1}));
}

TEST_F(AudioManagerTest, APieceThatGetsLouderPlaysOn) {
    Manager.PlayMusic(Tone("Piece", 300, 0.5f), false, 0.5f);
    PlayTenths(3);
    // The level climbs by .05 a tenth, giving means of .525 and .575. The silence in the last
    // tenth proves that the piece of 0.5 seconds went on and wasn't begun again.
    Manager.FadeMusicVolume(0.5f, 1);
    PlayTenths(3);
    EXPECT_THAT(Heard(300), AreAbout({.5f, .5f, .5f, .525f, .575f, 0}));
}

TEST_F(AudioManagerTest, PausedMusicWaitsAndANewPieceWaitsInItsPlace) {
    Manager.PlayMusic(Tone("Old", 300, 5), false);
    PlayTenths(1);
    Manager.PauseMusic();
    // A fade requested during the pause must neither wake the music nor change its level: tenth 1
    // is silent and tenth 2 is back at 1.
    Manager.FadeMusicVolume(0, 1);
    PlayTenths(1);
    Manager.PlayMusic();
    PlayTenths(1);
    Manager.PauseMusic();
    // The new piece takes the place of the paused one but waits for the next PlayMusic. It is then
    // heard at once, without a cross-fade, and the old one doesn't return.
    Manager.PlayMusic(Tone("New", 500, 0.1f));
    PlayTenths(1);
    Manager.PlayMusic();
    PlayTenths(2);
    Manager.PauseMusic();
    Manager.PlayMusic();  // the new piece has ended and doesn't begin again
    PlayTenths(1);

    EXPECT_THAT(Heard(300), AreAbout({1, 0, 1, 0, 0, 0, 0}));
    EXPECT_THAT(Heard(500), AreAbout({0, 0, 0, 0, 1, 0, 0}));
}

TEST_F(AudioManagerTest, MutedMusicStaysSilentInAFadeAndComesBackAtItsOwnVolume) {
    int changes = 0;
    Manager.OnMusicStatusChanged.Add([&](bool) { ++changes; });
    Manager.PlayMusic(Tone("Piece", 300, 5), 0.5f);
    PlayTenths(1);
    Manager.MuteMusic();
    // Muting twice counts as one change, so with the unmuting there are two.
    Manager.MuteMusic();
    // Eleven tenths outlast the fade-in of one second, which must run on unheard and still arrive
    // at 0.5.
    PlayTenths(11);
    Manager.MuteMusic(false);
    PlayTenths(2);

    EXPECT_NEAR(Heard(300)[5], 0, 0.01f);
    EXPECT_NEAR(Heard(300).back(), 0.5f, 0.01f);
    EXPECT_EQ(changes, 2);
}

TEST_F(AudioManagerTest, DuckedMusicComesBackToItsLevelHoweverOftenItIsDucked) {
    Manager.PlayMusic(Tone("Piece", 300, 9), false);
    Manager.DuckMusic(0.2f, 3, 2);
    PlayTenths(2);
    // The second duck begins while the first holds the level at a lowered value. It must still
    // return to 1, not to the level it found, and its end counts: the three seconds of the first
    // would keep the music low beyond the last tenth checked.
    Manager.PlaySFXWithMusicDucking(Tone("Effect", 500, 1), 0.2f, 4);
    PlayTenths(12);
    EXPECT_NEAR(Heard(300)[6], 0.2f, 0.01f);
    EXPECT_NEAR(Heard(300).back(), 1, 0.01f);
}

TEST_F(AudioManagerTest, MusicUnmutedWhileItIsDuckedStaysLow) {
    Manager.PlayMusic(Tone("Piece", 300, 9), false);
    Manager.MuteMusic();
    Manager.DuckMusic(0.2f, 1, 8);
    PlayTenths(4);
    // Unmuting at 0.4 seconds falls within the duck of one second, so tenth 5 is at 0.2 and not at
    // 1. By the last tenth the duck is over.
    Manager.MuteMusic(false);
    PlayTenths(8);
    EXPECT_NEAR(Heard(300)[5], 0.2f, 0.01f);
    EXPECT_NEAR(Heard(300).back(), 1, 0.01f);
}

TEST_F(AudioManagerTest, TheLatestPieceIsDucked) {
    for (int frequency : {300, 500, 700}) {
        Manager.PlayMusic(Tone(std::to_string(frequency), frequency, 9));
        PlayTenths(3);
        // The duck comes 0.3 seconds into the cross-fade, while two pieces sound. The newer one
        // has to go down, then finish at its full level. Three rounds make sure that this holds
        // whichever source the piece got.
        Manager.DuckMusic(0.1f, 0.5f, 9);
        PlayTenths(2);
        EXPECT_NEAR(Heard(frequency).back(), 0.1f, 0.02f) << frequency;
        PlayTenths(10);
        EXPECT_NEAR(Heard(frequency).back(), 1, 0.01f) << frequency;
    }
}

TEST_F(AudioManagerTest, APieceReachesItsVolumeWhateverIsDuckedMeanwhile) {
    Manager.PlayMusic(Tone("Soft", 300, 9), false, 0.3f);
    Manager.DuckMusic(0.1f, 1, 2);
    PlayTenths(2);
    // The loud piece starts while the soft one is ducked and is ducked itself in the middle of its
    // fade-in. Its goal stays 1: neither the other piece's 0.3 nor the level reached when the duck
    // began may replace it.
    Manager.PlayMusic(Tone("Loud", 500, 9));
    PlayTenths(3);
    Manager.DuckMusic(0.1f, 1.5f, 4);
    PlayTenths(18);
    EXPECT_NEAR(Heard(500)[12], 0.1f, 0.01f);
    EXPECT_NEAR(Heard(500).back(), 1, 0.01f);
}

TEST_F(AudioManagerTest, AnOpeningPieceLeadsToTheTheme) {
    Ship("Audio/Music/Opening", 300, 0.5f);
    Ship("Audio/Music/Theme", 500, 5);
    Manager.SetFadeTime(0.1f);
    // The volumes arrive as text. Blanks around the number are accepted, and an empty text leaves
    // the theme at full volume. The opening lasts 0.5 seconds, so the theme is first heard in
    // tenth 5.
    Manager.PlayTwoBackgroundMusicPercentAdjust("Opening", "Theme", " 0.5 ", "");
    PlayTenths(8);
    EXPECT_THAT(Heard(300), AreAbout({.3f, .5f, .5f, .5f, .42f, 0, 0, 0}));
    EXPECT_THAT(Heard(500), AreAbout({0, 0, 0, 0, 0, .65f, 1, 1}));

    Manager.PlayBackgroundMusic("Theme", "0.2");
    // Resetting undoes the 0.2 asked for just before, so the theme is at 1 again.
    Manager.ResetBackgroundMusic("Theme");
    PlayTenths(1);
    EXPECT_NEAR(Heard(500).back(), 1, 0.01f);
    // A volume that is no number throws, and the manager can still play the same piece afterwards.
    EXPECT_THROW(Manager.PlayBackgroundMusic("Opening", "loud"), Engine::FormatError);
    Manager.PlayBackgroundMusic("Opening", "0.2");
    PlayTenths(2);
    EXPECT_NEAR(Heard(300).back(), 0.2f, 0.01f);
}

TEST_F(AudioManagerTest, TheEleventhEffectTakesThePlaceOfTheFirst) {
    // Ten effects can sound together. The eleventh, at 1300 Hz, silences the first, at 300 Hz, and
    // leaves the other nine alone.
    for (int i = 0; i < 11; ++i) Manager.PlaySFX(Tone("Effect", 300 + 100 * i, 0.2f));
    PlayTenths(1);
    EXPECT_THAT(Heard(300), AreAbout({0}));
    for (int i = 1; i < 11; ++i) EXPECT_THAT(Heard(300 + 100 * i), AreAbout({1})) << i;

    PlayTenths(2);
    auto countSources = [&] { return Manager.GetObject().GetAll<Engine::AudioSource>().size(); };
    // Counted after the effects have ended: three further effects must reuse the sources that are
    // there and add none.
    std::size_t before = countSources();
    for (int i = 0; i < 3; ++i) {
        Manager.PlaySFX(Tone("Effect", 300, 0.05f));
        PlayTenths(1);
    }
    EXPECT_EQ(countSources(), before);
    // A tone of 0.05 seconds fills half of its tenth, hence .5.
    EXPECT_THAT(Heard(300), AreAbout({0, 0, 0, .5f, .5f, .5f}));
}

TEST_F(AudioManagerTest, ADelayedEffectGivesWayToTheNextOne) {
    Manager.PlaySFX(Tone("First", 300, 0.1f), 0.1f);
    // The first effect is still waiting for its delay when the second is requested, and it is
    // given up for good.
    Manager.PlaySFX(Tone("Second", 500, 0.1f), 0.2f);
    PlayTenths(4);
    EXPECT_THAT(Heard(300), AreAbout({0, 0, 0, 0}));
    // The tolerance is wide because a start one frame late would already cost a sixth of this
    // tenth.
    EXPECT_NEAR(Heard(500)[2], 1, 0.2f);
}

TEST_F(AudioManagerTest, AnEffectThatIsStoppedDoesntComeAfterItsDelay) {
    Clip effect = Tone("Effect", 300, 0.1f);
    Manager.PlaySFX(effect, 0.1f);
    // Nothing sounds yet at this point; the stop has to cancel the waiting start. StopAllAudio
    // below must do the same.
    Manager.StopSFX(effect);
    PlayTenths(2);
    Manager.PlaySFX(effect, 0.1f);
    Manager.StopAllAudio();
    PlayTenths(2);
    EXPECT_THAT(Heard(300), AreAbout({0, 0, 0, 0}));
}

TEST_F(AudioManagerTest, PausedEffectsContinueAndNewOnesAreDropped) {
    Clip effect = Tone("Effect", 300, 0.2f);
    Manager.PlaySFX(effect);
    PlayTenths(1);
    // The pause holds ordinary effects and drops new ones, which don't turn up after it either.
    // The button's sound goes through PlayUISFX and isn't held.
    Manager.PauseAllSFX(true);
    Manager.PlaySFX(Tone("Dropped", 500, 0.1f));
    Manager.PlayUISFX(Tone("Button", 700, 0.1f));
    PlayTenths(1);
    // A paused effect doesn't count as playing, though its second tenth is still to come.
    EXPECT_FALSE(Manager.IsSFXPlaying(effect));
    Manager.PauseAllSFX(false);
    PlayTenths(2);

    EXPECT_THAT(Heard(300), AreAbout({1, 0, 1, 0}));
    EXPECT_THAT(Heard(500), AreAbout({0, 0, 0, 0}));
    EXPECT_THAT(Heard(700), AreAbout({0, 1, 0, 0}));
}

class LoopingSFXTest : public AudioManagerTest {
protected:
    // A sound in three parts at full volume and without a fade-in: 0.2 seconds of beginning, a
    // loop of 0.1 seconds that repeats, and 0.2 seconds of end.
    void PlayDrum() {
        Manager.PlayLoopingSFX("Drum", Tone("Begin", 300, 0.2f), Tone("Loop", 500, 0.1f),
                               Tone("End", 700, 0.2f), 1, false);
    }
};

TEST_F(LoopingSFXTest, BeginsHoldsAndEnds) {
    PlayDrum();
    PlayTenths(5);
    // With false the sound doesn't fade but goes on to its end part. It still counts as playing
    // during that part, which takes tenths 5 and 6.
    Manager.StopLoopingSFX("Drum", false);
    PlayTenths(1);
    EXPECT_TRUE(Manager.IsLoopingSFXPlaying("Drum"));
    PlayTenths(2);
    EXPECT_FALSE(Manager.IsLoopingSFXPlaying("Drum"));

    EXPECT_THAT(Heard(300), AreAbout({1, 1, 0, 0, 0, 0, 0, 0}));
    EXPECT_THAT(Heard(500), AreAbout({0, 0, 1, 1, 1, 0, 0, 0}));
    EXPECT_THAT(Heard(700), AreAbout({0, 0, 0, 0, 0, 1, 1, 0}));
}

TEST_F(LoopingSFXTest, PausedInItsBeginningItStillComesToTheLoop) {
    PlayDrum();
    PlayTenths(1);
    // Half of the beginning is left at the pause. The loop may only start once that half has been
    // heard, so it comes in tenth 5, though the beginning would have ended during the pause by the
    // clock.
    Manager.PauseAllLoopingSFX();
    PlayTenths(3);
    Manager.ResumeAllLoopingSFX();
    PlayTenths(2);
    EXPECT_THAT(Heard(300), AreAbout({1, 0, 0, 0, 1, 0}));
    EXPECT_THAT(Heard(500), AreAbout({0, 0, 0, 0, 0, 1}));
}

TEST_F(LoopingSFXTest, BegunInTheBackgroundItIsHeardAfterwards) {
    Clip rain = Tone("Rain", 900, 0.1f);
    Manager.PlayLoopingSFX("Rain", rain, 1, false);
    // "Rain" is left in the middle of a fade-out when the focus is lost, and is then begun again
    // in the background.
    Manager.StopLoopingSFX("Rain", true);
    Manager.OnAppFocused(false);
    PlayDrum();
    Manager.PlayLoopingSFX("Rain", rain, 1);
    PlayTenths(2);
    Manager.OnAppFocused(true);
    // Long enough to outlast the fade-out begun earlier; if that were still running, the rain
    // would fall silent within this time.
    PlayTenths(12);
    using testing::Each;
    using testing::FloatNear;
    auto drum = Heard(500);
    EXPECT_THAT(std::vector(drum.begin(), drum.begin() + 4), AreAbout({0, 0, 0, 0}))
        << "its beginning is first";
    // After the focus returns, the drum's beginning takes tenths 2 and 3, and the loop follows
    // without a gap.
    EXPECT_THAT(std::vector(drum.begin() + 4, drum.end()), Each(FloatNear(1, 0.06f)));
    auto rainfall = Heard(900);
    EXPECT_THAT(std::vector(rainfall.begin(), rainfall.begin() + 2), AreAbout({0, 0}));
    // The rain has no beginning, so it is heard as soon as the focus is back.
    EXPECT_THAT(std::vector(rainfall.begin() + 2, rainfall.end()), Each(FloatNear(1, 0.06f)));
}

TEST_F(LoopingSFXTest, StoppedWhilePausedItNeverComesBack) {
    PlayDrum();
    PlayTenths(3);
    Manager.PauseAllLoopingSFX();
    // Without a fade a stop normally leads to the end part. Stopped while paused, the sound is
    // over, and resuming finds nothing to continue.
    Manager.StopLoopingSFX("Drum", false);
    PlayTenths(3);
    Manager.ResumeAllLoopingSFX();
    PlayTenths(1);
    EXPECT_FALSE(Manager.IsLoopingSFXPlaying("Drum"));
    EXPECT_NEAR(Heard(500).back(), 0, 0.01f);
}

TEST_F(LoopingSFXTest, RestartedDuringItsFadeOutItIsLoudAndCanFadeOutAgain) {
    Clip loop = Tone("Loop", 500, 0.1f);
    Manager.PlayLoopingSFX("Rain", loop, 0.8f, false);
    Manager.StopLoopingSFX("Rain", true);
    PlayTenths(5);
    // Half of the fade-out has passed. The name still exists, which is reported, but the sound
    // returns to its own 0.8 and doesn't stay at the level it had sunk to.
    Manager.PlayLoopingSFX("Rain", loop, 0.8f, false);
    PlayTenths(2);
    EXPECT_TRUE(Logged.HasProblem("\"Rain\" already exists in the AudioManager."));
    EXPECT_NEAR(Heard(500).back(), 0.8f, 0.02f);

    Manager.StopLoopingSFX("Rain", true);
    // A second fade-out has to run through as well; eleven tenths are one more than it needs.
    PlayTenths(11);
    EXPECT_FALSE(Manager.IsLoopingSFXPlaying("Rain"));
}

TEST_F(LoopingSFXTest, StoppedWhileItFadesInItNeverGetsLouder) {
    Manager.PlayLoopingSFX("Rain", Tone("Loop", 500, 0.1f), 1);
    PlayTenths(2);
    Manager.StopLoopingSFX("Rain", true);
    PlayTenths(3);
    // The fade-in has reached .2 at the stop. From there the fade-out takes a whole second, losing
    // .02 a tenth, so the means are about .19, .17 and .15, within the tolerance.
    EXPECT_THAT(Heard(500), AreAbout({.05f, .15f, .2f, .17f, .15f}));
}

TEST_F(LoopingSFXTest, StoppedInItsBeginningItFadesWithoutALoop) {
    // The nullptr means that there is no end part.
    Manager.PlayLoopingSFX("Drum", Tone("Begin", 300, 0.3f), Tone("Loop", 500, 0.1f), nullptr, 1, false);
    PlayTenths(1);
    Manager.StopLoopingSFX("Drum", true);
    PlayTenths(3);
    // The beginning ends 0.2 seconds into the fade-out. Neither the rest of the fade nor the end
    // of the clip may call up the loop.
    EXPECT_THAT(Heard(300), AreAbout({1, .95f, .85f, 0}));
    EXPECT_THAT(Heard(500), AreAbout({0, 0, 0, 0}));
}

TEST_F(LoopingSFXTest, AllStoppedLeaveNoSourcesBehind) {
    std::size_t before = Manager.GetObject().GetAll<Engine::AudioSource>().size();
    PlayDrum();
    Manager.PlayLoopingSFX("Rain", Tone("Loop", 500, 0.1f), 1);
    Manager.StopAllLoopingSFX();
    // One frame passes before the sources are counted again.
    Play(1);
    EXPECT_EQ(Manager.GetObject().GetAll<Engine::AudioSource>().size(), before);
    EXPECT_THAT(Heard(500), testing::Each(testing::FloatNear(0, 0.01f)));
}

class NarratorTest : public AudioManagerTest {
protected:
    void SetUp() override {
        AudioManagerTest::SetUp();
        // This listener is added before those of the tests, so it has counted by the time a later
        // one throws.
        Manager.VOSFXComplete.Add([this] { ++Completed; });
    }
    int Completed = 0;
};

TEST_F(NarratorTest, ANewLineInterruptsTheLastWhateverItsListenersDo) {
    // The exception of one listener must not keep the new line from starting.
    Manager.VOSFXComplete.Add([] { throw Engine::ArgumentError("Oops"); });
    Manager.PlayVOSFX(Tone("Lion", 300, 5));
    PlayTenths(1);
    Completed = 0;
    // Interrupting the lion reports it as complete within this call, before a frame passes.
    Manager.PlayVOSFX(Tone("Tiger", 500, 0.1f));
    EXPECT_EQ(Completed, 1);
    PlayTenths(2);
    EXPECT_FALSE(Manager.IsVOSFXPlaying());
    EXPECT_THAT(Heard(300), AreAbout({1, 0, 0}));
    EXPECT_THAT(Heard(500), AreAbout({0, 1, 0}));
}

TEST_F(NarratorTest, SaysNothingNewWhilePausedOrDisabled) {
    Manager.PlayVOSFX(Tone("Lion", 300, 0.2f));
    PlayTenths(1);
    Manager.PauseVOSFX();
    // A line requested during the pause is dropped, and the paused one keeps its second half for
    // later.
    Manager.PlayVOSFX(Tone("Tiger", 500, 0.2f));
    PlayTenths(1);
    Manager.ResumeVOSFX();
    PlayTenths(1);
    EXPECT_THAT(Heard(300), AreAbout({1, 0, 1}));

    Manager.PlayVOSFX(Tone("Lion", 300, 0.2f));
    Completed = 0;
    // Switching the voice off ends the current line and reports it, so those who wait for it are
    // not left waiting.
    Manager.EnableVO(false);
    EXPECT_EQ(Completed, 1);
    Manager.PlayVOSFX(Tone("Tiger", 500, 0.2f));
    EXPECT_FALSE(Manager.IsVOSFXPlaying());
}

TEST_F(NarratorTest, CataloguedLinesAreReportedAndGivenBackWhenTheyEnd) {
    CatalogAssets::SyncCatalogAssets::Init();
    Ship("Audio/VO/Lion", 300, 0.2f);
    Manager.UseCataloguedVO = true;
    Manager.PlayVOSFX("Lion");
    PlayTenths(1);
    // The line is interrupted by itself after one tenth and starts over, which gives three tenths
    // of sound from a clip of two.
    Manager.PlayVOSFX("Lion");
    EXPECT_THAT(Logged.Lines, IsEmpty());
    // Set to zero after the interruption, so that the one report counted is that of the line's
    // natural end.
    Completed = 0;
    PlayTenths(3);
    EXPECT_EQ(Completed, 1);
    EXPECT_THAT(Heard(300), AreAbout({1, 1, 1, 0}));

    EXPECT_THAT(Logged.Problems, IsEmpty());
    // The complaint is wanted: it shows that the manager had already released its handles when the
    // lines ended, so there is nothing left to release.
    CatalogAssets::SyncCatalogAssets::Release("Audio/VO/Lion");
    EXPECT_TRUE(Logged.HasProblem("No Handle found for key Audio/VO/Lion, nothing will be released."));
    // A line that doesn't exist is logged and doesn't throw.
    Manager.PlayVOSFX("Dragon");
    EXPECT_THAT(Logged.Lines, Contains(HasSubstr("Voiceover Audio/VO/Dragon not found")));
}

TEST_F(AudioManagerTest, InTheBackgroundItIsSilentAndOnlyWhatItPausedReturns) {
    Manager.PlayMusic(Tone("Music", 300, 5), false);
    Manager.PlayVOSFX(Tone("Lion", 500, 5));
    PlayTenths(1);
    // Paused by hand before the focus is lost. The return of the focus resumes the music alone,
    // and the line stays paused.
    Manager.PauseVOSFX();
    Manager.OnAppFocused(false);
    PlayTenths(1);
    Manager.OnAppFocused(true);
    PlayTenths(1);
    EXPECT_THAT(Heard(300), AreAbout({1, 0, 1}));
    EXPECT_THAT(Heard(500), AreAbout({1, 0, 0}));
    EXPECT_TRUE(Manager.IsVOSFXPaused());
}

TEST_F(AudioManagerTest, TheModuleStartsAsItsSettingsSayAndHoldsEffectsDuringTheGamesPause) {
    auto& initializer = Engine::CreateAsset<Initialization::AudioInitializer>();
    auto document = Engine::ParseJson(R"({"type": "AudioSettings", "_isMusicEnabled": false})");
    // The settings are read from JSON as a scene would hold them, and say that music is off from
    // the start.
    initializer.Settings =
        dynamic_cast<Initialization::AudioSettings*>(Engine::SceneReader::ReadSettings(document, "Test"));
    initializer.Initialize();
    EXPECT_TRUE(initializer.IsInitialized());

    Manager.PlayMusic(Tone("Music", 300, 5), false);
    Manager.PlayUIMusic(Tone("UIMusic", 500, 5));
    Manager.PlaySFX(Tone("Effect", 700, 5));
    PlayTenths(1);
    // The game's pause holds the effect for one tenth. Both kinds of music are silent until they
    // are unmuted, and then return within a fraction of a tenth, which gives .9.
    Pausing::PauseManager::GetInstance().Pause();
    PlayTenths(1);
    Pausing::PauseManager::GetInstance().Resume();
    Manager.MuteMusic(false);
    PlayTenths(2);
    EXPECT_THAT(Heard(300), AreAbout({0, 0, .9f, 1}));
    EXPECT_THAT(Heard(500), AreAbout({0, 0, .9f, 1}));
    EXPECT_THAT(Heard(700), AreAbout({1, 0, 1, 1}));
}

TEST_F(AudioManagerTest, ASecondManagerChangesNothingAndALostOneNeverReturns) {
    auto& second = Engine::SceneObject::Create("Second").Add<AudioManager>();
    // The second manager must not take over the instance, nor clear it when it is destroyed.
    DestroyNow(second.GetObject());
    EXPECT_EQ(AudioManager::GetInstance(), &Manager);

    DestroyNow(Manager.GetObject());
    EXPECT_TRUE(AudioManager::IsInstanceNull());
    // After the real one is gone, asking for the instance gives null and doesn't create another.
    EXPECT_EQ(AudioManager::GetInstance(), nullptr);
}

}  // namespace
}  // namespace Vexly::Audio
