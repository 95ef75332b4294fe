/*
 * Plays short generated films through VexlyVideoPlayer, which drives an engine player on another
 * object. The three events are written into Heard as words, so one comparison covers their order,
 * their number and the position at which a film started.
 */
#include "video_device/videos/views/VexlyVideoPlayer.h"

#include <fmt/format.h>

#include "engine/Fixture.h"
#include "engine/device/Preferences.h"
#include "engine/sound/Mixer.h"
#include "engine/video/SampleFilm.h"
#include "flow_ui/FieldSetter.h"

namespace Vexly::Videos {
namespace {

class VexlyVideoPlayerTest : public Engine::WorldTest {
protected:
    void SetUp() override {
        // Together with the mixer that follows the frames, this ties the outcome to the number of
        // frames played and not to the speed of the machine.
        Engine::Workers::SetRepeatable(true);
        Engine::Mixer::FollowFrames();
        // The object is switched off while its private field is filled, so that it already has its
        // film player when it becomes active.
        Player.GetObject().SetActive(false);
        SetField(Player, "_player", Engine::Ref(&Film));
        Player.GetObject().SetActive(true);
        Player.PrepareCompleted.Add([this](Assets::VideoResource*) { Heard += "prepared "; });
        Player.PlaybackStarted.Add([this](Assets::VideoResource* film) {
            Heard += fmt::format("{} from {:.1f} ", film->GetName(), Film.GetTime());
        });
        Player.PlaybackCompleted.Add([this](Assets::VideoResource*) { Heard += "ended "; });
    }
    void TearDown() override {
        Engine::Preferences::DeleteAll();
        WorldTest::TearDown();
        Engine::Mixer::Close();
    }

    Assets::VideoResource& MakeVideo(const std::string& name, double startTime) const {
        auto& video = Engine::CreateAsset<Assets::VideoResource>();
        video.SetName(name);
        video.Source = Engine::VideoSource::Url;
        video.Url = Engine::MakeFilm(Folder / (name + ".mp4"));
        video.StartTime = startTime;
        return video;
    }
    // Empties Heard as well, so the next comparison sees only newer events.
    std::string TakeHeard() { return std::exchange(Heard, {}); }

    Engine::TemporaryFolder Folder;
    Engine::VideoPlayer& Film = Engine::SceneObject::Create("Film").Add<Engine::VideoPlayer>();
    VexlyVideoPlayer& Player = Engine::SceneObject::Create("Player").Add<VexlyVideoPlayer>();
    std::string Heard;
};

TEST_F(VexlyVideoPlayerTest, EachPlaybackBeginsAnew) {
    auto& sea = MakeVideo("Sea", 0.5);
    auto& land = MakeVideo("Land", 0.3);
    Player.Play(&sea);
    Play(40);
    EXPECT_EQ(TakeHeard(), "prepared Sea from 0.5 ended ");
    Player.Play(&sea);
    Play(10);
    Player.Play(&land);
    Play(10);
    Player.Play(&land);
    Play(10);
    // A playback that is replaced never reports its end. Playing the same video again prepares it
    // again and starts from its own start time, not from where it was.
    EXPECT_EQ(TakeHeard(), "prepared Sea from 0.5 prepared Land from 0.3 prepared Land from 0.3 ");
}

TEST_F(VexlyVideoPlayerTest, WhatIsPreparedPlaysAtOnceAndCanBePreparedAgain) {
    auto& sea = MakeVideo("Sea", 0.5);
    Player.Prepare(&sea);
    Play(10);
    Player.Prepare(&sea);
    Play(10);
    Player.Play(&sea);
    Play(10);
    // The second Prepare does its work again, but Play adds no third "prepared" because it uses
    // what is ready.
    EXPECT_EQ(TakeHeard(), "prepared prepared Sea from 0.5 ");
}

}  // namespace
}  // namespace Vexly::Videos
