/*
 * Registers handlers for the Java class of the native movie player and checks what the view tells
 * it. A call goes from NativeMoviePlayerView over the bridge to Note, which adds it to Calls as
 * one line of text, and Count looks for lines that match completely. AssetExists is answered from
 * the list in Assets, so a test decides which sound files there are. The view counts and the
 * preferences link one playback to the next.
 */
#include <fmt/format.h>

#include <algorithm>

#include "engine/Fixture.h"
#include "engine/device/Preferences.h"
#include "engine/objects/Scene.h"
#include "flow_ui/flow/FlowManager.h"
#include "video_device/videos/legacy/AndroidNativeMoviePlayerWorker.h"
#include "video_device/videos/legacy/NativeMoviePlayerView.h"

namespace Vexly::Videos::Legacy {
namespace {

using Assets::StreamingAssetsVideoResource;
using Assets::VideoResourceScaleType;
using Engine::BridgeCall;
using Engine::Value;

/// Notes what the device's movie player is told.
class MoviePlayerTest : public Engine::WorldTest {
protected:
    void SetUp() override {
        // The class name is bound once, so each call below gives only a method and its handler.
        auto add = std::bind_front(Engine::Bridge::Add, AndroidNativeMoviePlayerWorker::JavaClassName);
        add(Engine::Bridge::Constructor, [](const BridgeCall&) { return Value(); });
        // The handler copies the method's name, since it runs long after this loop has ended.
        for (const char* method :
             {"SetBooleanVariable", "SetDelayValue", "SetVolume", "SetScale", "SetEngineObjectName"})
            add(method, [=, this](const BridgeCall& call) { return Note(method, call); });
        add("PlayFromAsset", [this](const BridgeCall& call) { return Note("PlayFromAsset", call); });
        add("AssetExists", [this](const BridgeCall& call) {
            return std::ranges::count(Assets, call.Get<std::string>(0)) > 0;
        });
    }
    void TearDown() override {
        Engine::Preferences::DeleteAll();
        WorldTest::TearDown();
    }

    // Writes a space before each argument and yes or no for a flag. An empty text therefore leaves
    // a space at the end of the line, and the expected lines for PlayFromAsset need theirs.
    Value Note(const std::string& method, const BridgeCall& call) {
        std::string text = method;
        for (const Value& argument : call.arguments) {
            if (auto* word = argument.As<std::string>())
                text += " " + *word;
            else if (auto* flag = argument.As<bool>())
                text += *flag ? " yes" : " no";
            else
                text += fmt::format(" {}", argument.AsNumber());
        }
        Calls.push_back(text);
        return {};
    }
    long Count(const std::string& call) const { return std::ranges::count(Calls, call); }

    std::vector<std::string> Assets;
    std::vector<std::string> Calls;
    StreamingAssetsVideoResource& Resource = Engine::CreateAsset<StreamingAssetsVideoResource>();
    NativeMoviePlayerView& View = Engine::SceneObject::Create("Movie").Add<NativeMoviePlayerView>();
};

TEST_F(MoviePlayerTest, AMovieCanBeSkippedOnceItWasSeenToItsEnd) {
    View.PlayVideoResource(Resource);
    // Variable 0 tells whether the movie can be skipped. It is "no" while the view count is 0 and
    // "yes" once a completed playback has raised it to 1.
    EXPECT_EQ(Count("SetBooleanVariable 0 no"), 1);
    View.OnMovieCompleted();
    EXPECT_EQ(Resource.GetViewCount(), 1);
    EXPECT_FALSE(NativeMoviePlayer::LastMovieSkipped);
    View.PlayVideoResource(Resource);
    EXPECT_EQ(Count("SetBooleanVariable 0 yes"), 1);
}

TEST_F(MoviePlayerTest, TheBackKeySkipsAMovie) {
    // This flag is static and keeps what an earlier test left in it.
    NativeMoviePlayer::LastMovieSkipped = false;
    View.PlayVideoResource(Resource);
    View.OnViewOpened();
    Flow::FlowManager::GetInstance().BackButtonReleased();
    EXPECT_TRUE(NativeMoviePlayer::LastMovieSkipped);
    // A skipped movie doesn't count as seen, so the next playback can't be skipped on its account.
    EXPECT_EQ(Resource.GetViewCount(), 0);
}

TEST_F(MoviePlayerTest, AMovieBeginsAnewWhenTheProgramIsBackUnlessItHasEnded) {
    View.PlayVideoResource(Resource);
    View.OnAppPaused(true);
    View.OnAppPaused(false);
    // The movie isn't started again at once: after 50 frames there is still one call, and after 65
    // there are two.
    Play(50);
    EXPECT_EQ(Count("PlayFromAsset NativeMoviePlayer/Intro.mp4 "), 1);
    Play(15);
    EXPECT_EQ(Count("PlayFromAsset NativeMoviePlayer/Intro.mp4 "), 2);
    View.OnMovieSkipped();
    View.OnAppPaused(false);
    // These 70 frames are more than the restart needed above, so an unchanged count means that a
    // skipped movie isn't started again.
    Play(70);
    EXPECT_EQ(Count("PlayFromAsset NativeMoviePlayer/Intro.mp4 "), 2);
    EXPECT_EQ(Resource.GetViewCount(), 0);
}

TEST_F(MoviePlayerTest, TheWidestScreenThatIsNotWiderThanThisOneTellsHowTheMovieFits) {
    Resource.IsUsingAdjustableScaling = true;
    Resource.AspectRatioScales = {{{16, 9}, VideoResourceScaleType::Fullscreen},
                                  {{3, 4}, VideoResourceScaleType::FitHeight},
                                  {{1, 2}, VideoResourceScaleType::FitWidth}};
    // Without a display, the screen counts as square.
    View.PlayVideoResource(Resource);
    // The screen's ratio is 1. Of 16:9 (1.78), 3:4 (0.75) and 1:2 (0.5), the last two aren't
    // wider, and 3:4 is the widest of them. Its FitHeight reaches the player as 2.
    EXPECT_EQ(Count("SetScale 2"), 1);
}

TEST_F(MoviePlayerTest, ALaterKindOfSoundFileTakesThePlaceOfAnEarlierOne) {
    Assets = {"NativeMoviePlayer/Sea.mp3", "NativeMoviePlayer/Muted.mp3"};
    Resource.SetAudioFileName("Sea");
    EXPECT_EQ(Resource.GetAudioPath(), "NativeMoviePlayer/Sea.mp3");
    Assets.push_back("NativeMoviePlayer/Sea.wav");
    // The files are looked up anew with each call, so the added wav is found and goes before the
    // mp3. The muted sound has a fixed name and doesn't follow the chosen one.
    EXPECT_EQ(Resource.GetAudioPath(), "NativeMoviePlayer/Sea.wav");
    EXPECT_EQ(Resource.GetMutedAudioPath(), "NativeMoviePlayer/Muted.mp3");
    Resource.SetAudioFileName("");
    EXPECT_EQ(Resource.GetAudioPath(), "") << "the movie has its own sound";
}

}  // namespace
}  // namespace Vexly::Videos::Legacy
