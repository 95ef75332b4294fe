#include "localisation_audio/voiceovers/VoiceoverManager.h"

#include "localisation_audio/audio/AudioFixture.h"
#include "localisation_audio/voiceovers/RandomVoiceover.h"
#include "localisation_audio/voiceovers/Voiceover.h"
#include "localisation_audio/voiceovers/VoiceoverSequence.h"

namespace Vexly::Audio::Voiceovers {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class VoiceoverManagerTest : public AudioTest {
protected:
    using Priority = Assets::VoiceoverInterruptPriority;

    static Assets::Voiceover& Line(const std::string& name, float seconds = 0.5f, int frequency = 300) {
        auto& line = Engine::CreateAsset<Assets::Voiceover>();
        line.SetName(name);
        if (seconds > 0) line.SetAudioClip(Tone(name, frequency, seconds));
        return line;
    }
    template <class T>
    static T& Collection(std::vector<Engine::Ref<Assets::VoiceoverResource>> members) {
        auto& collection = Engine::CreateAsset<T>();
        collection.SetName("Collection");
        collection.SetVoiceovers(std::move(members));
        return collection;
    }

    void Say(Assets::VoiceoverResource& resource, const std::string& who = "") {
        auto report = [this, who](const char* what) {
            return [=, this](Assets::VoiceoverResource* line) {
                Reports.push_back((who.empty() ? line->GetName() : who) + what);
            };
        };
        Manager.Play(&resource, {report(" starts"), report(" ends"), report(" pauses"), report(" resumes"),
                                 report(" is interrupted"), report(" is ignored")});
    }
    /// What was reported since the last call.
    std::vector<std::string> TakeReports() { return std::exchange(Reports, {}); }

    VoiceoverManager& Manager = VoiceoverManager::GetInstance();
    std::vector<std::string> Reports;
};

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

struct Meeting {
    const char* description;
    void (*prepare)(Assets::VoiceoverResource& second);
    std::vector<std::string> reports;
};

class SecondRequestTest : public VoiceoverManagerTest, public testing::WithParamInterface<Meeting> {};

TEST_P(SecondRequestTest, WhileALineIsSaid) {
    Say(Line("First", 0.4f));
    PlayTenths(1);
    TakeReports();
    auto& second = Line("Second", 0.4f);
    GetParam().prepare(second);
    Say(second);
    PlayTenths(5);
    EXPECT_THAT(TakeReports(), testing::ElementsAreArray(GetParam().reports));
}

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
                                second.Priority = Assets::VoiceoverInterruptPriority::Low;
                                second.IsForced = true;
                            },
                            {"First is interrupted", "First ends", "Second starts", "Second ends"}},
                    Meeting{"QueueableWaits",
                            [](auto& second) { second.IsQueueable = true; },
                            {"First ends", "Second starts"}}),
    [](const auto& info) { return info.param.description; });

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

TEST_F(VoiceoverManagerTest, ASequenceSaysEveryMemberOnceDespiteItsDisablePeriod) {
    auto& chorus = Line("Chorus", 0.2f, 300);
    auto& sequence =
        Collection<Assets::VoiceoverSequence>({chorus, Line("Missing", 0), Line("Verse", 0.2f, 500), chorus});
    sequence.DisableDuration = 0.5f;
    Say(sequence);
    PlayTenths(8);
    EXPECT_NEAR(Heard(300)[1], 1, 0.2f);
    EXPECT_NEAR(Heard(500)[3], 1, 0.2f);
    EXPECT_NEAR(Heard(300)[5], 1, 0.2f);

    TakeReports();
    Say(sequence);
    PlayTenths(1);
    EXPECT_THAT(TakeReports(), ElementsAre("Collection is ignored", "Collection starts", "Collection ends"));
    PlayTenths(5);
    Say(sequence);
    PlayTenths(1);
    EXPECT_THAT(TakeReports(), ElementsAre("Collection starts"));
}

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
    Manager.OnAppFocused(false);
    Manager.OnAppFocused(true);
    EXPECT_TRUE(Manager.IsPaused());
    Manager.Resume();
    PlayTenths(3);
    EXPECT_THAT(TakeReports(), ElementsAre("Hello starts", "Hello pauses", "Hello resumes", "Hello ends"));
    EXPECT_NEAR(Heard(300)[5], 1, 0.01f);
}

TEST_F(VoiceoverManagerTest, WhoeverWasIgnoredMayAskAgainAtOnce) {
    Play(1);
    auto& set = Collection<Assets::RandomVoiceover>({Line("Missing", 0)});
    std::string answer = "asks again and goes on";
    Manager.Play(&set, {.OnIgnore = [=, this, &set](auto*) {
        Manager.Play(&set);
        Reports.push_back(answer);
    }});
    Play(2);
    EXPECT_THAT(TakeReports(), ElementsAre(answer));
}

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
    Manager.AddCallback("Hello", listener);
    EXPECT_EQ(ended, 1);
    EXPECT_TRUE(Logged.HasProblem("The VO: Hello is not currently playing"));

    Say(Line("Hello", 0.1f));
    Manager.AddCallback("Hello", listener);
    PlayTenths(2);
    EXPECT_EQ(ended, 2);
}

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

TEST_F(VoiceoverManagerTest, ARandomSetSaysEachMemberOnceBeforeAnyAgain) {
    auto& set = Collection<Assets::RandomVoiceover>({Line("A"), Line("B"), Line("C")});
    std::vector<std::string> said;
    for (int i = 0; i < 5; ++i) said.push_back(set.MoveToNext()->GetName());
    EXPECT_EQ(set.GetPrevious()->GetName(), said[3]);
    EXPECT_THAT(std::vector(said.begin(), said.begin() + 3), testing::UnorderedElementsAre("A", "B", "C"));
    EXPECT_THAT(std::vector(said.begin() + 2, said.end()), testing::UnorderedElementsAre("A", "B", "C"));
}

TEST_F(VoiceoverManagerTest, OnlyALoopingSequenceHasNeighboursBeyondItsEnds) {
    auto& last = Line("C");
    auto& sequence = Collection<Assets::VoiceoverSequence>({Line("A"), Line("B"), last});
    EXPECT_FALSE(sequence.GetPrevious());
    sequence.SetCurrent(&Line("Stranger"));
    EXPECT_EQ(sequence.GetCurrent()->GetName(), "A");
    sequence.SetCurrent(&last);
    EXPECT_EQ(sequence.GetPrevious()->GetName(), "B");
    EXPECT_FALSE(sequence.MoveToNext());
    sequence.IsLooping = true;
    EXPECT_EQ(sequence.MoveToNext()->GetName(), "A");
    EXPECT_EQ(sequence.GetPrevious()->GetName(), "C");
}

}  // namespace
}  // namespace Vexly::Audio::Voiceovers
