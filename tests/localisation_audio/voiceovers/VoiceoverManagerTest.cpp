/*
 * Drives the voiceover manager through delays, interruptions, queueing, pauses and failing
 * listeners. Tests issue requests, advance time in tenths of a second and compare the order of the
 * callbacks, and some also check in which tenth a tone was heard. TakeReports empties the log, so
 * a later check covers just what came after it.
 */
#include "localisation_audio/voiceovers/RandomVoiceover.h"
#include "localisation_audio/voiceovers/VoiceoverFixture.h"

namespace Vexly::Audio::Voiceovers {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using VoiceoverManagerTest = VoiceoverTest;

// With a delay of 0.2 s and a clip of 0.3 s the line sounds from about 0.2 to 0.5 s, so tenth 3
// lies wholly inside it.
TEST_F(VoiceoverManagerTest, SaysALineAfterItsDelay) {
    auto& hello = Line("Hello", 0.3f);
    hello.DelayDuration = 0.2f;
    Say(hello);
    PlayTenths(2);
    EXPECT_THAT(TakeReports(), IsEmpty());
    PlayTenths(1);
    EXPECT_THAT(TakeReports(), ElementsAre("Hello starts"));
    PlayTenths(4);
    EXPECT_THAT(TakeReports(), ElementsAre("Hello ends"));
    EXPECT_NEAR(Heard(300)[3], 1, 0.01f);
}

/// Takes a tenth of a second to load, while the sound card plays on.
class SlowVoiceover : public Assets::Voiceover {
public:
    Assets::Clip GetAudioClip() override {
        std::vector<float> heard(2 * Engine::Mixer::Rate / 10);
        // Only the first call renders audio, so the mixer's clock gets ahead of the game once. Two
        // floats per sample frame make a tenth of a second of stereo.
        if (!std::exchange(_isLoaded, true)) Engine::Mixer::Render(heard);
        return Voiceover::GetAudioClip();
    }

private:
    bool _isLoaded = false;
};

TEST_F(VoiceoverManagerTest, ALineThatWasSlowToLoadIsHeardToItsEnd) {
    Engine::Types::Register<SlowVoiceover>();
    auto& slow = Engine::CreateAsset<SlowVoiceover>();
    slow.SetAudioClip(Tone("Slow", 300, 0.3f));
    Say(slow);
    Play(2);
    auto& queued = Line("Queued", 0.2f, 500);
    queued.IsQueueable = true;
    Say(queued);
    PlayTenths(5);
    // One silent tenth goes by while the clip loads, then all 0.3 s are heard. If the end were
    // reckoned from the request, the queued line would cut off the last tenth.
    EXPECT_THAT(Heard(300), AreAbout({0, 1, 1, 1, 0}));
}

// One way for a second request to meet a line that is being said: prepare changes the second line
// before it is asked for, and reports lists what must follow.
struct Meeting {
    const char* description;
    void (*prepare)(Assets::VoiceoverResource& second);
    std::vector<std::string> reports;
};

class SecondRequestTest : public VoiceoverManagerTest, public testing::WithParamInterface<Meeting> {};

TEST_P(SecondRequestTest, WhileALineIsSaid) {
    Say(Line("First", 0.4f));
    PlayTenths(1);
    // Drops "First starts", so that the expected lists begin with the second request.
    TakeReports();
    auto& second = Line("Second", 0.4f);
    GetParam().prepare(second);
    Say(second);
    PlayTenths(5);
    EXPECT_THAT(TakeReports(), testing::ElementsAreArray(GetParam().reports));
}

// An ignored request still gets its start and end, at once, while the first line goes on. The
// queued one starts at about 0.4 s and would end at 0.8 s, but the test stops at 0.6 s, so its end
// is not in the list.
INSTANTIATE_TEST_SUITE_P(
    Ways, SecondRequestTest,
    testing::Values(Meeting{"OfNoHigherPriorityIsIgnored",
                            [](auto&) {},
                            {"Second is ignored", "Second starts", "Second ends", "First ends"}},
                    Meeting{"OfHigherPriorityInterrupts",
                            [](auto& second) { second.Priority = Assets::VoiceoverInterruptPriority::High; },
                            {"First is interrupted", "First ends", "Second starts", "Second ends"}},
                    Meeting{"ForcedInterruptsWhateverItsPriority",
                            [](auto& second) {
                                // The low priority shows that IsForced alone is enough to
                                // interrupt.
                                second.Priority = Assets::VoiceoverInterruptPriority::Low;
                                second.IsForced = true;
                            },
                            {"First is interrupted", "First ends", "Second starts", "Second ends"}},
                    Meeting{"QueueableWaits",
                            [](auto& second) { second.IsQueueable = true; },
                            {"First ends", "Second starts"}}),
    [](const auto& info) { return info.param.description; });

// Both requests name the same set, whose one member is being said. The second is turned away at
// 0.1 s, and the first still ends by itself at about 0.4 s.
TEST_F(VoiceoverManagerTest, ARepeatedRequestDoesntDisturbTheLineThatIsSaid) {
    auto& hello = Line("Hello", 0.4f);
    auto& set = Collection<Assets::RandomVoiceover>({hello});
    Say(set, "First");
    PlayTenths(1);
    Say(set, "Second");
    PlayTenths(5);
    EXPECT_THAT(TakeReports(), ElementsAre("First starts", "Second is ignored", "Second starts",
                                           "Second ends", "First ends"));
}

// "Urgent" breaks in at 0.2 s and lasts until 0.4 s, then "Queued" runs until 0.6 s. The
// interrupted line doesn't come back, and the queue reports itself empty once for the whole run.
TEST_F(VoiceoverManagerTest, WhatInterruptsComesBeforeWhatIsQueued) {
    int emptied = 0;
    Manager.OnQueueEmpty.Add([&] { ++emptied; });
    auto& queued = Line("Queued", 0.2f, 500);
    queued.IsQueueable = true;
    auto& urgent = Line("Urgent", 0.2f, 700);
    urgent.IsForced = true;
    Say(Line("First", 1));
    PlayTenths(1);
    Say(queued);
    PlayTenths(1);
    Say(urgent);
    PlayTenths(6);
    EXPECT_THAT(TakeReports(), ElementsAre("First starts", "First is interrupted", "First ends",
                                           "Urgent starts", "Urgent ends", "Queued starts", "Queued ends"));
    EXPECT_EQ(emptied, 1);
}

TEST_F(VoiceoverManagerTest, WhoeverIsQueuedComesWhenTheLineIsTakenAway) {
    auto& first = Line("First", 1);
    auto& queued = Line("Queued", 0.2f);
    queued.IsQueueable = true;
    Say(first);
    PlayTenths(1);
    Say(queued);
    PlayTenths(1);
    // Stopping a line by its resource reports no end for it. No time passes before the check, so
    // the queued line has to start within this call.
    Manager.Stop(&first);
    EXPECT_THAT(TakeReports(), ElementsAre("First starts", "Queued starts"));
}

// The first line ends at 0.1 s and its gap lasts until 0.5 s. The second is asked for at 0.2 s and
// isn't queueable, yet it waits instead of being ignored: silent at 0.4 s, started by 0.6 s.
TEST_F(VoiceoverManagerTest, AfterALineTheOthersWaitForItsGap) {
    auto& first = Line("First", 0.1f);
    first.PostPlaybackDelayDuration = 0.4f;
    Say(first);
    PlayTenths(2);
    Say(Line("Second"));
    PlayTenths(2);
    EXPECT_THAT(TakeReports(), ElementsAre("First starts", "First ends"));
    PlayTenths(2);
    EXPECT_THAT(TakeReports(), ElementsAre("Second starts"));
}

TEST_F(VoiceoverManagerTest, APausedLineGoesOnWhereItWas) {
    Say(Line("Hello", 0.4f));
    PlayTenths(2);
    Manager.Pause();
    PlayTenths(3);
    // Losing and regaining the focus must not lift a pause that was asked for.
    Manager.OnAppFocused(false);
    Manager.OnAppFocused(true);
    EXPECT_TRUE(Manager.IsPaused());
    Manager.Resume();
    PlayTenths(3);
    EXPECT_THAT(TakeReports(), ElementsAre("Hello starts", "Hello pauses", "Hello resumes", "Hello ends"));
    // 0.2 s were said before the pause and 0.3 s passed in it, so the rest of the line fills
    // tenths 5 and 6.
    EXPECT_NEAR(Heard(300)[5], 1, 0.01f);
}

// The throwing VoiceoverStarted handler must not keep OnStart from being called, and the throwing
// OnEnd must not keep the queued line from its turn.
TEST_F(VoiceoverManagerTest, AnErrorOfAListenerDoesntHoldUpTheOthers) {
    auto handler =
        VoiceoverManager::VoiceoverStarted.Add([](auto&) { throw Engine::ArgumentError("Started"); });
    Manager.Play(&Line("First", 0.2f), {.OnStart = [this](auto*) { Reports.push_back("First starts"); },
                                        .OnEnd = [](auto*) { throw Engine::ArgumentError("Oops"); }});
    PlayTenths(1);
    // The event is static and outlives this test, so the handler has to go. It also must not throw
    // again when the queued line starts.
    VoiceoverManager::VoiceoverStarted.Remove(handler);
    auto& queued = Line("Queued", 0.1f);
    queued.IsQueueable = true;
    Say(queued);
    PlayTenths(3);
    EXPECT_TRUE(Logged.HasProblem("Oops"));
    EXPECT_THAT(TakeReports(), ElementsAre("First starts", "Queued starts", "Queued ends"));
}

// The first line is taken away at 0.2 s, while the manager is paused. The queued one inherits the
// turn but stays silent until Resume at 0.4 s, hence tenths 4 and 5.
TEST_F(VoiceoverManagerTest, WhoeverGetsTheTurnInAPauseWaitsForItsEnd) {
    auto& queued = Line("Queued", 0.2f, 500);
    queued.IsQueueable = true;
    Say(Line("First", 1));
    PlayTenths(1);
    Say(queued);
    PlayTenths(1);
    Manager.Pause();
    Manager.StopCurrent();
    PlayTenths(2);
    Manager.Resume();
    PlayTenths(2);
    EXPECT_THAT(Heard(500), AreAbout({0, 0, 0, 0, 1, 1}));
}

// The only member has no clip, so there is nothing to say. Asking again from inside OnIgnore must
// not cost the first request its end, and the second has reported nothing by the time of the
// check.
TEST_F(VoiceoverManagerTest, WhoeverWasIgnoredMayAskAgainAtOnce) {
    auto& set = Collection<Assets::RandomVoiceover>({Line("Missing", 0)});
    Manager.Play(&set, {.OnEnd = [this](auto*) { Reports.push_back("First ends"); },
                        .OnIgnore = [&](auto*) { Say(set, "Second"); }});
    Play(1);
    EXPECT_THAT(TakeReports(), ElementsAre("First ends"));
}

// Neither the delay of 3 s nor the length of 5 s is waited for, but start and end still arrive, in
// separate steps. Callers that wait for the end therefore go on without sound.
TEST_F(VoiceoverManagerTest, WithoutAudioRequestsPassQuicklyAndSilently) {
    Manager.IsAudioEnabled = false;
    auto& hello = Line("Hello", 5);
    hello.DelayDuration = 3;
    Say(hello);
    Play(1);
    EXPECT_THAT(TakeReports(), ElementsAre("Hello starts"));
    Play(1);
    EXPECT_THAT(TakeReports(), ElementsAre("Hello ends"));
    EXPECT_FALSE(Manager.IsPlaying());
}

TEST_F(VoiceoverManagerTest, OthersCanListenByTheNameOfTheClip) {
    int ended = 0;
    auto listener =
        std::make_shared<const VoiceoverCallbacks>(VoiceoverCallbacks{.OnEnd = [&](auto*) { ++ended; }});
    // Nothing by that name is playing, so the listener is told of the end immediately and the
    // problem is logged.
    Manager.AddCallback("Hello", listener);
    EXPECT_EQ(ended, 1);
    EXPECT_TRUE(Logged.HasProblem("The VO: Hello is not currently playing"));

    Say(Line("Hello", 0.1f));
    // A line counts as playing as soon as it has been asked for. The total of 2 also shows that
    // the listener turned down earlier was not kept, or it would be 3.
    Manager.AddCallback("Hello", listener);
    PlayTenths(2);
    EXPECT_EQ(ended, 2);
}

// Stop also drops the request for "Second" that was made just before it: neither that line nor the
// end of the first is reported.
TEST_F(VoiceoverManagerTest, StopEndsEverythingAndTheNextRequestIsSaid) {
    Say(Line("First"));
    PlayTenths(1);
    Say(Line("Second"));
    Manager.Stop();
    PlayTenths(2);
    EXPECT_FALSE(Manager.IsPlaying());
    Say(Line("Third"));
    PlayTenths(1);
    EXPECT_THAT(TakeReports(), ElementsAre("First starts", "Third starts"));
}

}  // namespace
}  // namespace Vexly::Audio::Voiceovers
