/*
 * Checks the playing of sprite clips, from the choice of a single frame to whole clips in a
 * running world. GetNextFrame is tested alone with plain numbers. The fixture writes an atlas and
 * an animation as JSON files, loads them and notes each start, frame event and end as a word in
 * Heard, in the order of arrival. The tests start a clip, let time pass in frames of a chosen
 * length and compare what Hear returns.
 */
#include "toolkit/sprites/VexlyAnimatedSprite.h"

#include "core/pausing/PauseManager.h"
#include "engine/Fixture.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/platform/EngineModules.h"
#include "toolkit/Toolkit.h"

namespace Vexly::Sprites {
namespace {

using enum VexlySpriteAnimationWrapMode;

TEST(SpriteFramesTest, EachWrapModeHasItsOwnOrder) {
    struct Case {
        VexlySpriteAnimationWrapMode wrapMode;
        int frameCount;
        bool isReversed;
        /// Until it completes.
        const char* frames;
    };
    // A digit is the frame shown at that time, a dot means completed and ends the row; after eight
    // steps the loop stops by itself. Four frames back and forth repeat after 2 * (4 - 1) = 6
    // steps, as in 012321 01. With a single frame that period would be 0, so the rows with one
    // frame guard against dividing by it.
    for (const auto& [wrapMode, frameCount, isReversed, frames] : {
             Case{Loop, 3, false, "01201201"},
             {Loop, 3, true, "21021021"},
             {Once, 3, false, "0122."},
             {Once, 3, true, "210."},
             {PingPong, 4, false, "01232101"},
             {PingPong, 4, true, "32101232"},
             {PingPongOnce, 3, false, "012100."},
             {PingPongOnce, 3, true, "210122."},
             {Single, 3, true, "0."},
             {Loop, 1, true, "00000000"},
             {PingPong, 1, false, "00000000"},
             {PingPongOnce, 1, false, "00."},
         }) {
        std::string seen;
        for (int time = 0; time < 8 && !seen.ends_with('.'); ++time) {
            auto [frame, isCompleted] = GetNextFrame(wrapMode, time, frameCount, isReversed);
            seen += std::to_string(frame) + (isCompleted ? "." : "");
        }
        EXPECT_EQ(seen, frames) << Engine::NameOf(wrapMode) << (isReversed ? " reversed" : "");
    }
}

class VexlyAnimatedSpriteTest : public Engine::WorldTest {
protected:
    VexlyAnimatedSpriteTest() {
        // The types must be registered and the root set before Load can build the components from
        // their names in the files.
        Engine::RegisterEngineModules();
        Toolkit::RegisterToolkitTypes();
        Engine::Resources::SetRoot(_content.GetPath());
        _content.Write("Bird.json", R"({"name": "Bird", "components": [
            {"type": "VexlySpriteAtlasData", "_sprites": ["Up", "Flat", "Down", "Rest"]}]})");
        // Ten frames a second, of which three tell.
        std::string frames = R"(], "_fps": 10, "_clipFrames": [
            {"_spriteAtlas": "Bird", "_spriteName": "Up", "_triggerEvent": true},
            {"_spriteAtlas": "Bird", "_spriteName": "Flat"},
            {"_spriteAtlas": "Bird", "_spriteName": "Down", "_triggerEvent": true},
            {"_spriteAtlas": "Bird", "_spriteName": "Rest", "_triggerEvent": true}]})";
        // Each clip gets the same frames; substr(1) drops the bracket at the start of that text.
        // The clips are numbered as they stand in the list: Loop is 0, Once 1, PingPong 2 and
        // Empty 3. These numbers appear after start and end in what is heard.
        std::string clips;
        for (std::string mode : {"Loop", "Once", "PingPong"})
            clips +=
                R"({"_clipName": ")" + mode + R"(", "_wrapMode": ")" + mode + "\"" + frames.substr(1) + ",";
        _content.Write(
            "Clips.json",
            R"({"name": "Clips", "components": [{"type": "VexlySpriteAnimationData", "_animationClips": [)" +
                clips + R"({"_clipName": "Empty"}]}]})");
        Sprite.SetAnimationData(Engine::Resources::Load<VexlySpriteAnimationData>("Clips"));

        Sprite.AnimationStarted.Add(
            [this](auto&, int clip) { Heard += "start" + std::to_string(clip) + " "; });
        Sprite.AnimationEvent.Add([this](auto& sprite, auto&, auto& frame, int) {
            // The sprite must already show the frame when its event arrives, so that listeners see
            // both agree.
            EXPECT_EQ(sprite.GetCurrentSprite(), frame.SpriteName);
            Heard += frame.SpriteName + " ";
        });
        Sprite.AnimationComplete.Add(
            [this](auto&, int clip) { Heard += "end" + std::to_string(clip) + " "; });
    }

    // Returns what was heard since the last call and empties it, so each check covers only the
    // time after the one before.
    std::string Hear() { return std::exchange(Heard, {}); }

    VexlyAnimatedSprite& Sprite = Engine::SceneObject::Create("Sprite").Add<VexlyAnimatedSprite>();
    std::string Heard;

private:
    Engine::TemporaryFolder _content;
};

TEST_F(VexlyAnimatedSpriteTest, PlaysAClipOnceAndStaysOnItsLastFrame) {
    Sprite.Play("Once", false);
    EXPECT_TRUE(Sprite.IsPlaying());
    // The start and the event of the first frame come from Play itself, before any time has
    // passed.
    EXPECT_EQ(Hear(), "start1 Up ");
    // At ten frames a second, steps of 0.105 s lie a little above one frame, so rounding cannot
    // hold a frame back. After 0.315 s frame 3 is reached, and after 0.42 s the clip is over.
    Play(3, 0.105f);
    EXPECT_EQ(Hear(), "Down Rest ");
    Play(1, 0.105f);
    EXPECT_EQ(Hear(), "end1 ");
    Play(5, 0.105f);
    EXPECT_EQ(Hear(), "");
    EXPECT_FALSE(Sprite.IsPlaying());
    EXPECT_EQ(Sprite.GetCurrentSprite(), "Rest");
}

TEST_F(VexlyAnimatedSpriteTest, EachFrameOnTheWayTellsOnceInTheOrderOfPlay) {
    Sprite.Play("Loop", false);
    // One update passes frames 1 to 3, and each that tells is heard although none but the last is
    // shown.
    Play(1, 0.35f);
    EXPECT_EQ(Hear(), "start0 Up Down Rest ");
    // Thirty seconds are 75 rounds, but no more than one round is told. Only the length is
    // compared, because the order depends on where the round begins.
    Play(1, 30);
    EXPECT_EQ(Hear().size(), std::string("Up Down Rest ").size());

    Sprite.Play("Loop", true);
    Hear();
    // Four steps make 0.396 s, just short of the 0.4 s after which the loop would begin again.
    // Backwards, the last frame is told by the first update, so it is heard although Hear has just
    // dropped what Play told.
    Play(4, 0.099f);
    EXPECT_EQ(Hear(), "Rest Down Up ");

    Sprite.Play("Loop", true);
    Hear();
    Play(1, 0.15f);
    EXPECT_EQ(Hear(), "Rest Down ") << "the first update passed the last frame";

    Sprite.Play("PingPong", false);
    Hear();
    // The first update stops at frame 2. The second goes to step 4, which is frame 2 again on the
    // way back, and passes frame 3 in between.
    Play(2, 0.201f);
    EXPECT_EQ(Hear(), "Down Rest Down ") << "the end was passed between two updates";
}

TEST_F(VexlyAnimatedSpriteTest, AClipThatEndsDuringALongFrameTellsEverythingBefore) {
    Sprite.Play("Once", false);
    // The clip lasts 0.4 s, so a single update of 2 s passes all of it, and the end comes after
    // the last event.
    Play(1, 2);
    EXPECT_EQ(Hear(), "start1 Up Down Rest end1 ");
}

TEST_F(VexlyAnimatedSpriteTest, AClipThatCannotPlayEndsAtOnce) {
    Sprite.Play("Loop", false);
    Hear();
    // An unknown name has the number -1. Start and end are announced even so, which means that
    // whoever waits for the end is not left waiting, and the clip played before is stopped.
    for (auto [name, heard] : {std::pair("Unicorn", "start-1 end-1 "), {"Empty", "start3 end3 "}}) {
        Sprite.Play(name, false);
        EXPECT_EQ(Hear(), heard);
    }
    Play(5, 0.1f);
    EXPECT_EQ(Hear(), "");
}

TEST_F(VexlyAnimatedSpriteTest, WhoeverListensMayPlayTheNextClip) {
    // Both listeners start a clip from inside a notification, while the sprite is still in its
    // update. It must not go on with the old clip after they return.
    Sprite.AnimationComplete.Add([](VexlyAnimatedSprite& sprite, int clip) {
        if (clip == 1) sprite.Play("Loop", false);
    });
    Sprite.AnimationEvent.Add([](VexlyAnimatedSprite& sprite, auto& clip, auto&, int frame) {
        if (clip.ClipName == "Loop" && frame == 2) sprite.Play("PingPong", true);
    });
    Sprite.Play("Once", false);
    Play(1, 0.45f);
    ASSERT_TRUE(Sprite.GetCurrentClip());
    EXPECT_EQ(Sprite.GetCurrentClip()->ClipName, "Loop");
    Hear();
    Play(1, 0.35f);
    // Frame 3 of Loop was also passed in this update, but its Rest is no longer heard, since frame
    // 2 has switched the clip.
    EXPECT_EQ(Hear(), "Down start2 Up ") << "and nothing more of the old clip";
    EXPECT_TRUE(Sprite.IsReverse());
}

TEST_F(VexlyAnimatedSpriteTest, TheGamesPauseHoldsOnlyWhatWasPlaying) {
    auto& pause = Pausing::PauseManager::GetInstance();
    // In the second round the sprite was paused on its own before the game was. Resuming the game
    // must not start it then. The manager is a shared instance, so each Pause here is followed by
    // its Resume.
    for (bool isHeldByOthers : {false, true}) {
        Sprite.Play("Loop", false);
        if (isHeldByOthers) Sprite.Pause();
        pause.Pause();
        Play(1, 0.1f);
        EXPECT_EQ(Sprite.GetCurrentSprite(), "Up");
        pause.Resume();
        EXPECT_EQ(Sprite.IsPlaying(), !isHeldByOthers);
    }
}

TEST_F(VexlyAnimatedSpriteTest, GoesOnWhenThePauseEndedWhileItWasHidden) {
    auto& pause = Pausing::PauseManager::GetInstance();
    Sprite.Play("Loop", false);
    pause.Pause();
    Sprite.GetObject().SetActive(false);
    // The game goes on while the sprite is inactive, so the sprite has to find out when it becomes
    // active again.
    pause.Resume();
    Sprite.GetObject().SetActive(true);
    EXPECT_TRUE(Sprite.IsPlaying());
}

TEST_F(VexlyAnimatedSpriteTest, IsHeldWhenThePauseBeganWhileItWasHidden) {
    auto& pause = Pausing::PauseManager::GetInstance();
    Sprite.Play("Loop", false);
    Sprite.GetObject().SetActive(false);
    // The opposite case: the pause begins unseen, and the sprite must take it up on activation and
    // still play on after Resume.
    pause.Pause();
    Sprite.GetObject().SetActive(true);
    EXPECT_FALSE(Sprite.IsPlaying());
    pause.Resume();
    EXPECT_TRUE(Sprite.IsPlaying());
}

TEST_F(VexlyAnimatedSpriteTest, OnlyACustomBehaviourTakesItsClipWithIt) {
    Sprite.Play("Loop", false);
    // Without a custom behaviour there is nothing to remove, and the clip plays on. Below, the
    // clip runs under a custom one and stops with it.
    Sprite.RemoveCustomBehaviour();
    EXPECT_TRUE(Sprite.IsPlaying());
    Sprite.SetCustomBehaviourForAllAnimations(std::make_shared<VexlySpriteAnimationBehaviour>(Sprite));
    Sprite.Play("Loop", false);
    Sprite.RemoveCustomBehaviour();
    EXPECT_FALSE(Sprite.IsPlaying());
}

TEST_F(VexlyAnimatedSpriteTest, CanBeMovedToAnyPlaceOfTheClip) {
    Sprite.Play("Loop", false);
    Sprite.Pause();
    // The ratio is held between 0 and 1 and picks one of four frames: 0.5 * 4 is frame 2, 0.3 * 4
    // = 1.2 is frame 1, and 7 ends on the last frame rather than beyond it. The sprite changes
    // although it is paused.
    for (auto [ratio, name] : {std::pair(0.5f, "Down"), {7.0f, "Rest"}, {0.3f, "Flat"}, {-1.0f, "Up"}}) {
        Sprite.SetRatio(ratio);
        EXPECT_EQ(Sprite.GetCurrentSprite(), name);
    }

    Sprite.Play("Loop", true);
    // The ratio counts from the beginning of the clip even when it plays backwards: 0.7 * 4 = 2.8
    // is frame 2, and one frame later comes frame 1.
    Sprite.SetRatio(0.7f);
    EXPECT_EQ(Sprite.GetCurrentSprite(), "Down");
    Play(1, 0.101f);
    EXPECT_EQ(Sprite.GetCurrentSprite(), "Flat") << "goes on backwards";
}

}  // namespace
}  // namespace Vexly::Sprites
