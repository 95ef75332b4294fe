/*
 * Plays clips on a test component and compares its fields with values worked out by hand. Curves
 * and events reach the component through the names it gives in Fields; events leave their order in
 * a text and can run a callback. Most clips are straight lines from 0 to 1 over one second, so
 * that the driven value equals the time in the clip. Each test sets up its players, then moves the
 * world on with Play, which takes a number of frames and the seconds for each. The later tests
 * load clips from content and drive them through an Animator.
 */
#include "engine/Fixture.h"
#include "engine/base/Time.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/frame/Animator.h"
#include "engine/frame/ClipPlayer.h"

namespace Engine {
namespace {

// The target of the clips: plain fields for curves to write, and operations for events to call,
// each of which adds a word to Told.
class Lamp : public Component {
public:
    // Clips use these names, not those of the members: a curve for "_alpha" writes Alpha, and an
    // event "Blink" calls Blink.
    void Fields(FieldVisitor& f) override {
        f("_alpha", Alpha);
        f("_index", Index);
        f("_color", Tint);
        f.Operation("Blink", this, &Lamp::Blink);
        f.Operation("OnStart", this, &Lamp::OnStart);
        f.Operation("OnEnd", this, &Lamp::OnEnd);
    }
    // Keeps the value as it is after the frame's clips have written, so a test can tell whether
    // this hook ran too early.
    void OnAfterFrame() override { SeenAlpha = Alpha; }
    void Blink() { Told += "blink "; }
    void OnStart() { Told += "start "; }
    void OnEnd() {
        Told += "end ";
        if (AtEnd) AtEnd();
    }

    float Alpha = 1;
    float SeenAlpha = 1;
    int Index = 0;
    Color Tint;
    std::string Told;
    // May stay empty. If set, it runs inside the OnEnd event, after the word was added to Told.
    std::function<void()> AtEnd;
};

class ClipTest : public WorldTest {
protected:
    // Runs after the members below are initialised, so the bulb already has its lamp when the
    // types are registered.
    void SetUp() override { Types::Register<Lamp>(), RegisterFrameTypes(); }

    /// Drives one value of the object from one number to another, in a straight line.
    static AnimationClip& MakeClip(const std::string& name, float seconds,
                                   const std::string& value = "_alpha", float from = 0, float to = 1) {
        auto& clip = CreateAsset<AnimationClip>();
        clip.SetName(name);
        clip.SetLength(seconds);
        // The same slope at both keys makes the curve a straight line: from 0 to 10 in 1 second it
        // is 10, which gives 2.5 after 0.25 seconds. The length must not be 0.
        float slope = (to - from) / seconds;
        clip.AddCurve({"", value, AnimationCurve({{0, from, slope, slope}, {seconds, to, slope, slope}})});
        return clip;
    }
    ClipPlayer& AddPlayer(std::initializer_list<AnimationClip*> clips) {
        auto& player = Bulb.Add<ClipPlayer>();
        for (AnimationClip* clip : clips) player.AddClip(*clip);
        return player;
    }

    // Must stay above Light, whose initialiser adds the lamp to this object.
    SceneObject& Bulb = SceneObject::Create("Bulb");
    Lamp& Light = Bulb.Add<Lamp>();
};

TEST_F(ClipTest, AClipPlaysOnceAndIsOverInTheFirstFrameAfterItsLength) {
    ClipPlayer& player = AddPlayer({&MakeClip("On", 1)});
    ASSERT_TRUE(player.Play("On"));
    Play(1, 0.5f);
    EXPECT_FLOAT_EQ(Light.SeenAlpha, 0.5f) << "after-frame hooks see what clips wrote";
    EXPECT_TRUE(player.IsPlaying("On"));
    Play(1, 0.5f);
    // The time is now exactly 1. The clip still writes its last value in this frame, but no longer
    // counts as playing.
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_EQ(Light.Alpha, 1);
    Light.Alpha = 0.2f;
    Play(1);
    EXPECT_EQ(Light.Alpha, 0.2f) << "an ended clip lets go";
    EXPECT_FALSE(player.Play("Off"));
    EXPECT_FLOAT_EQ(player.GetLength("On"), 1);
}

TEST_F(ClipTest, WrapModesSayWhatFollowsTheEnd) {
    // The values are those after 0.75, 1.5 and 2.25 seconds. At 1.5 a loop is at 1.5 - 1 = 0.5 and
    // a ping-pong on its way back at 2 - 1.5 = 0.5. Default and ClampForever both hold 1 and
    // differ only in whether the clip still plays.
    struct {
        WrapMode mode;
        float at[3];
        bool isPlaying;
    } const cases[] = {{WrapMode::Default, {0.75f, 1, 1}, false},
                       {WrapMode::Loop, {0.75f, 0.5f, 0.25f}, true},
                       {WrapMode::PingPong, {0.75f, 0.5f, 0.25f}, true},
                       {WrapMode::ClampForever, {0.75f, 1, 1}, true}};
    ClipPlayer& player = AddPlayer({&MakeClip("On", 1)});
    for (const auto& c : cases) {
        // Looping and clamped clips never end by themselves, so each mode needs a stop to start
        // from 0.
        player.Stop();
        player.Find("On")->Wrap = c.mode;
        player.Play("On");
        for (float value : c.at) {
            Play(1, 0.75f);
            EXPECT_FLOAT_EQ(Light.Alpha, value) << static_cast<int>(c.mode);
        }
        EXPECT_EQ(player.IsPlaying(), c.isPlaying) << static_cast<int>(c.mode);
    }
}

TEST_F(ClipTest, WhatMovesInStepsMovesInTheSameFrames) {
    float early = 0;
    float late = 0;
    int moves = 0;
    for (int frame = 1; frame <= 120; ++frame) {
        Play(1);
        const float passed = static_cast<float>(frame) / 60;
        // The two times are 2.81 seconds apart, which is 22.48 steps of an eighth. Rounding each
        // time on its own would therefore move them in different frames.
        const bool hasMoved = std::exchange(early, Time::ToStep(passed + 3.21f, 8)) != early;
        EXPECT_EQ(std::exchange(late, Time::ToStep(passed + 0.4f, 8)) != late, hasMoved) << frame;
        moves += hasMoved;
    }
    // 120 frames of 1/60 second are 2 seconds, which at 8 steps a second makes 16 moves, give or
    // take one at the edges.
    EXPECT_NEAR(moves, 16, 1);
}

TEST_F(ClipTest, ATrackSetsSpeedAndTimeOfItsClip) {
    ClipPlayer& player = AddPlayer({&MakeClip("On", 1)});
    ClipTrack* track = player.Find("On");
    player.Play("On");
    Play(1, 0.5f);
    track->Time = 0;
    // A speed of 0 holds the clip without ending it, however much time passes.
    track->Speed = 0;
    Play(2, 10);
    EXPECT_EQ(Light.Alpha, 0);
    EXPECT_TRUE(player.IsPlaying());
    // Backwards from the end: 0.25 seconds at speed -2 go from 1 to 0.5, and the next frame
    // reaches 0, which ends the clip.
    track->Time = 1;
    track->Speed = -2;
    Play(1, 0.25f);
    EXPECT_FLOAT_EQ(Light.Alpha, 0.5f);
    Play(1, 0.25f);
    EXPECT_FALSE(player.IsPlaying());
}

TEST_F(ClipTest, QueuedClipsFollowEachOtherAtTheirOwnSpeed) {
    ClipPlayer& player = AddPlayer({&MakeClip("On", 1), &MakeClip("Count", 1, "_index", 0, 10)});
    // With nothing playing, the first queued clip starts at once. The speed belongs to this one
    // entry, not to the later "On".
    player.Queue("On")->Speed = 2;
    player.Queue("Count");
    player.Queue("On");
    EXPECT_TRUE(player.IsPlaying());
    Play(1, 0.25f);
    EXPECT_FLOAT_EQ(Light.Alpha, 0.5f);
    // The first of these frames brings "On" to its end and the second moves "Count" to 0.25. Its
    // value of 2.5 arrives as 2 in the int field.
    Play(2, 0.25f);
    EXPECT_EQ(Light.Index, 2);
    EXPECT_TRUE(player.IsPlaying("Count"));
    EXPECT_FALSE(player.IsPlaying("On"));
    // Takes "Count" to 1.25, past its end. The 0.25 left over isn't passed on: the next clip
    // starts from 0 and is at 0.75 after the following frame, which also shows that it runs at
    // speed 1 and not 2.
    Play(1, 1);
    Play(1, 0.75f);
    EXPECT_FLOAT_EQ(Light.Alpha, 0.75f);
    Play(1, 1);
    EXPECT_FALSE(player.IsPlaying());
}

TEST_F(ClipTest, ACrossFadeBlendsFromOneClipToTheNext) {
    // Both clips are constant, 0 and 1, so the blended value is the share of the bright one. At 10
    // seconds neither ends during the test.
    AnimationClip& dark = MakeClip("Dark", 10, "_alpha", 0, 0);
    AnimationClip& bright = MakeClip("Bright", 10, "_alpha", 1, 1);
    ClipPlayer& player = AddPlayer({&dark, &bright});
    player.Play("Dark");
    Play(1);
    player.CrossFade("Bright", 1);
    Play(1, 0.25f);
    EXPECT_FLOAT_EQ(Light.Alpha, 0.25f);
    Play(1, 0.5f);
    EXPECT_FLOAT_EQ(Light.Alpha, 0.75f);
    EXPECT_TRUE(player.IsPlaying("Dark"));
    // 1.25 seconds into a fade of 1 second, the share stays at 1 and the faded clip is stopped.
    Play(1, 0.5f);
    EXPECT_FLOAT_EQ(Light.Alpha, 1);
    EXPECT_FALSE(player.IsPlaying("Dark"));
}

TEST_F(ClipTest, DisablingHoldsAClipAndDeactivatingStopsIt) {
    AnimationClip& clip = MakeClip("On", 1);
    ClipPlayer& player = AddPlayer({&clip});
    player.Play("On");
    Play(1, 0.25f);
    // The clip stays at 0.25 while disabled, so the frame after enabling brings it to 0.5 and not
    // 0.75.
    player.SetEnabled(false);
    Play(1, 0.25f);
    EXPECT_TRUE(player.IsPlaying());
    player.SetEnabled(true);
    Play(1, 0.25f);
    EXPECT_FLOAT_EQ(Light.Alpha, 0.5f);
    Bulb.SetActive(false);
    EXPECT_FALSE(player.IsPlaying());
    // An inactive object refuses to play, and says so by the result.
    EXPECT_FALSE(player.Play("On"));
    player.SetDefaultClip(&clip);
    Bulb.SetActive(true);
    Play(1, 0.25f);
    EXPECT_FLOAT_EQ(Light.Alpha, 0.25f) << "the default clip starts by itself";
}

TEST_F(ClipTest, ContentDescribesWhatAClipDrives) {
    TemporaryFolder root;
    // From here on content names are looked up in the temporary folder, so the files have to be
    // written before the load below.
    Resources::SetRoot(root.GetPath());
    root.Write("Wave.json", R"({"type": "AnimationClip", "wrapMode": "Loop", "curves": [
        {"object": "Arm", "value": "rotation.z", "keys": [[0, 350, "line"], [2, 370]]},
        {"object": "Arm", "value": "position.y", "keys": [[0, 0], [1, 8], [2, 8]]},
        {"object": "Arm/Hand", "value": "active", "keys": [[0, 0, "hold"], [1, 1]]},
        {"value": "_index", "keys": [[0, 3, "hold"], [1, 7]]},
        {"value": "_color.g", "keys": [[0, 0.5]]},
        {"object": "Leg", "value": "position.x", "keys": [[0, 0]]},
        {"value": "_alpha", "keys": []}],
        "events": [{"time": 1, "call": "Blink"}]})");
    root.Write("Bulb.json", R"({"name": "Bulb", "components": [
        {"type": "Lamp"}, {"type": "ClipPlayer", "defaultClip": "Wave"}],
        "children": [{"name": "Arm", "children": [{"name": "Hand"}]}]})");
    SceneObject& bulb = Instantiate(*Resources::Load<SceneObject>("Bulb"));
    SceneObject* arm = bulb.FindChild("Arm");
    Lamp* lamp = bulb.Get<Lamp>();
    // Nothing calls Play on the player: its default clip starts with the object. At 0.5 seconds
    // the angle is 350 + 20 / 4 = 355, and the curves with "hold" still show their first key.
    Play(1, 0.5f);
    EXPECT_NEAR(arm->GetTransform().GetLocalEuler().z, 355, 1e-2f);
    EXPECT_FLOAT_EQ(arm->GetTransform().GetLocalPosition().y, 4);
    EXPECT_FALSE(arm->FindChild("Hand")->IsActive());
    EXPECT_EQ(lamp->Index, 3);
    EXPECT_EQ(lamp->Alpha, 1);
    EXPECT_EQ(lamp->Tint.g, 0.5f);
    // Now at 1.5 seconds: the angle is 365, read back as 5, and both held curves have passed their
    // second key. The event at 1 was crossed once.
    Play(1, 1);
    EXPECT_NEAR(arm->GetTransform().GetLocalEuler().z, 5, 1e-2f);
    EXPECT_EQ(arm->GetTransform().GetLocalPosition().y, 8) << "smooth curves stay between their keys";
    EXPECT_TRUE(arm->FindChild("Hand")->IsActive());
    EXPECT_EQ(lamp->Index, 7);
    EXPECT_EQ(lamp->Told, "blink ");
    EXPECT_TRUE(Logged.HasProblem("\"position.x\" of \"Leg\"")) << "a curve that drives nothing is reported";
    // The curve without keys leaves _alpha alone and isn't reported, so the missing "Leg" is the
    // only problem.
    EXPECT_EQ(Logged.Problems.size(), 1u);
}

TEST_F(ClipTest, EventsAreToldOnceOnTheWayThereAndBack) {
    AnimationClip& clip = MakeClip("On", 1);
    // Added out of order on purpose; they have to be told in the order of their times.
    clip.AddEvent({1, "OnEnd"});
    clip.AddEvent({0, "OnStart"});
    clip.AddEvent({0.5f, "Blink"});
    ClipPlayer& player = AddPlayer({&clip});
    player.Find("On")->Wrap = WrapMode::PingPong;
    player.Play("On");
    // The last frame lands exactly on 1, which tells "end". The way back starts there and must not
    // tell it again.
    Play(4, 0.25f);
    EXPECT_EQ(Light.Told, "start blink end ");
    Play(1, 1);
    EXPECT_EQ(Light.Told, "start blink end blink start ");
    player.Find("On")->Wrap = WrapMode::Loop;
    player.Stop();
    player.Play("On");
    Light.Told.clear();
    // One long frame covers two whole rounds and a quarter, so it tells everything twice and then
    // the start of the third round.
    Play(1, 2.25f);
    EXPECT_EQ(Light.Told, "start blink end start blink end start ");
}

TEST_F(ClipTest, AnEventIsToldWhenEveryClipHasMoved) {
    AnimationClip& clip = MakeClip("On", 1);
    clip.AddEvent({1, "OnEnd"});
    AddPlayer({&clip}).Play("On");
    SceneObject& other = SceneObject::Create("Other bulb");
    Lamp& lamp = other.Add<Lamp>();
    auto& player = other.Add<ClipPlayer>();
    player.AddClip(clip);
    player.Play("On");
    float seen = 0;
    // Both lamps reach 1 in the second frame. If the event were told while the other player had
    // yet to move, this would see 0.5.
    Light.AtEnd = [&] { seen = lamp.Alpha; };
    Play(2, 0.5f);
    EXPECT_EQ(seen, 1);
}

TEST_F(ClipTest, AnAnimatorFollowsItsTriggersAndTellsTheComponentAbove) {
    // The replaced clip moves y and its replacement x, so a change in x proves that the
    // replacement plays.
    AnimationClip& on = MakeClip("On", 1, "position.y");
    AnimationClip& custom = MakeClip("Custom000", 1, "position.y");
    AnimationClip& wave = MakeClip("Wave", 1, "position.x");
    on.AddEvent({1, "OnEnd"});
    auto& controller = CreateAsset<AnimatorController>();
    controller.SetClips({&on, &custom});

    // The lamp sits on the parent, so the event of a clip played on this child has to find its way
    // up.
    SceneObject& body = SceneObject::Create("Body", &Bulb);
    auto& animator = body.Add<Animator>();
    animator.SetController(&controller);
    // Changes only the clip: the state keeps the name "Custom000" for triggers and for
    // GetCurrentState.
    animator.SetClip("Custom000", &wave);
    EXPECT_EQ(animator.GetClips(), (std::vector{&on, &wave}));
    animator.SetTrigger("Custom000");
    Play(1, 0.5f);
    EXPECT_EQ(animator.GetCurrentState(), "Custom000");
    EXPECT_FLOAT_EQ(body.GetTransform().GetLocalPosition().x, 0.5f);

    Light.AtEnd = [&] { animator.SetTrigger("Custom000"); };
    animator.SetFloat("__Speed__", 2);
    animator.SetTrigger("On");
    // At speed 2 this is one full second of the clip. It tells the event, whose trigger only takes
    // effect in the next frame.
    Play(1, 0.5f);
    EXPECT_EQ(animator.GetCurrentState(), "On");
    Play(1, 0.1f);
    EXPECT_EQ(animator.GetCurrentState(), "Custom000") << "triggered by the event at the end of the clip";
    // 0.1 seconds at speed 2, counted from the start of the new state.
    EXPECT_FLOAT_EQ(body.GetTransform().GetLocalPosition().x, 0.2f);
}

}  // namespace
}  // namespace Engine
