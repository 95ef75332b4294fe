/*
 * Checks how sequences and random sets pick their members, both through the manager and directly.
 * The first three tests play a sequence and compare recorded tones or callback reports. The last
 * two call MoveToNext and its neighbours without playing any sound.
 */
#include "localisation_audio/voiceovers/RandomVoiceover.h"
#include "localisation_audio/voiceovers/VoiceoverFixture.h"
#include "localisation_audio/voiceovers/VoiceoverSequence.h"

namespace Vexly::Audio::Voiceovers {
namespace {

using testing::ElementsAre;

using VoiceoverCollectionsTest = VoiceoverTest;

TEST_F(VoiceoverCollectionsTest, ASequenceSaysEveryMemberOnceDespiteItsDisablePeriod) {
    auto& chorus = Line("Chorus", 0.2f, 300);
    // The chorus stands in the list twice and "Missing" has no clip, so three lines of 0.2 s are
    // heard, in tenths 0-1, 2-3 and 4-5. The checks look at the second tenth of each.
    auto& sequence =
        Collection<Assets::VoiceoverSequence>({chorus, Line("Missing", 0), Line("Verse", 0.2f, 500), chorus});
    sequence.DisableDuration = 0.5f;
    Say(sequence);
    PlayTenths(8);
    EXPECT_NEAR(Heard(300)[1], 1, 0.2f);
    EXPECT_NEAR(Heard(500)[3], 1, 0.2f);
    EXPECT_NEAR(Heard(300)[5], 1, 0.2f);

    // The sequence ended after about 0.6 s, so at 0.8 s its 0.5 s disable period still runs. The
    // refused request reports a start and an end as well. Five tenths later the period is over.
    TakeReports();
    Say(sequence);
    PlayTenths(1);
    EXPECT_THAT(TakeReports(), ElementsAre("Collection is ignored", "Collection starts", "Collection ends"));
    PlayTenths(5);
    Say(sequence);
    PlayTenths(1);
    EXPECT_THAT(TakeReports(), ElementsAre("Collection starts"));
}

TEST_F(VoiceoverCollectionsTest, ASequenceGoesOnWhenItIsAskedForBetweenItsMembers) {
    Play(1);
    auto& sequence = Collection<Assets::VoiceoverSequence>({Line("Verse", 0.2f), Line("Chorus", 0.2f)});
    bool asksAgain = true;
    // The new request comes from inside the end callback of the first member. The exchange lets it
    // happen once, otherwise the second member's end would ask again.
    Manager.Play(&sequence, {.OnEnd = [&](auto*) {
        Reports.push_back("A member ends");
        if (std::exchange(asksAgain, false)) Say(sequence, "Second");
    }});
    PlayTenths(5);
    EXPECT_THAT(TakeReports(), ElementsAre("A member ends", "Second is ignored", "Second starts",
                                           "Second ends", "A member ends"));
}

TEST_F(VoiceoverCollectionsTest, ASequenceThatIsStoppedBetweenItsMembersIsOver) {
    auto& sequence = Collection<Assets::VoiceoverSequence>({Line("Verse", 0.2f), Line("Chorus", 0.2f)});
    Manager.Play(&sequence, {.OnEnd = [this](auto*) {
        Reports.push_back("A member ends");
        Manager.Stop();
    }});
    PlayTenths(5);
    EXPECT_THAT(TakeReports(), ElementsAre("A member ends"));
}

TEST_F(VoiceoverCollectionsTest, ARandomSetSaysEachMemberOnceBeforeAnyAgain) {
    auto& set = Collection<Assets::RandomVoiceover>({Line("A"), Line("B"), Line("C")});
    std::vector<std::string> said;
    for (int i = 0; i < 5; ++i) said.push_back(set.MoveToNext()->GetName());
    EXPECT_EQ(set.GetPrevious()->GetName(), said[3]);
    // Draws 1 to 3 form one round. Draws 3 to 5 must differ as well, so a new round can't open
    // with the member that closed the last one.
    EXPECT_THAT(std::vector(said.begin(), said.begin() + 3), testing::UnorderedElementsAre("A", "B", "C"));
    EXPECT_THAT(std::vector(said.begin() + 2, said.end()), testing::UnorderedElementsAre("A", "B", "C"));
}

TEST_F(VoiceoverCollectionsTest, OnlyALoopingSequenceHasNeighboursBeyondItsEnds) {
    auto& last = Line("C");
    auto& sequence = Collection<Assets::VoiceoverSequence>({Line("A"), Line("B"), last});
    EXPECT_FALSE(sequence.GetPrevious());
    // A line that is no member leaves the current one at A.
    sequence.SetCurrent(&Line("Stranger"));
    EXPECT_EQ(sequence.GetCurrent()->GetName(), "A");
    sequence.SetCurrent(&last);
    EXPECT_EQ(sequence.GetPrevious()->GetName(), "B");
    EXPECT_FALSE(sequence.MoveToNext());
    sequence.IsLooping = true;
    EXPECT_EQ(sequence.MoveToNext()->GetName(), "A");
    EXPECT_EQ(sequence.GetPrevious()->GetName(), "C");
    EXPECT_EQ(sequence.GetFirst()->GetName(), "A");
    EXPECT_FALSE(Collection<Assets::VoiceoverSequence>({}).GetLast());
}

}  // namespace
}  // namespace Vexly::Audio::Voiceovers
