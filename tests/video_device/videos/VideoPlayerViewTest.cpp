/*
 * Checks that a video view closed beneath a dialog waits for the dialog to go and then leaves too.
 */
#include "video_device/videos/views/VideoPlayerView.h"

#include "flow_ui/flow/FlowFixture.h"

namespace Vexly::Videos::Views {
namespace {

class VideoPlayerViewTest : public Flow::FlowTest {
protected:
    VideoPlayerViewTest() { Engine::Types::Register<VideoPlayerView>(); }
};

TEST_F(VideoPlayerViewTest, AVideoThatEndsUnderADialogClosesItselfAndNotTheDialog) {
    WriteView("A");
    // Without playback on loading, the view needs no film.
    WriteView("P", R"({"type": "VideoPlayerView", "_playOnViewLoaded": false})");
    WriteView("Q");
    auto& flow = Launch(R"(<action key="PLAY" view="P" popup="true"/><action key="ASK" view="Q" popup="true"/>
        <action key="CLOSE"/><view key="A" name="A"/><view key="P" name="P"/><view key="Q" name="Q"/>)");
    Go("PLAY");
    auto& video = dynamic_cast<VideoPlayerView&>(*flow.GetCurrentView());
    Go("ASK");
    video.Close();
    Play(10);
    // Closing takes no effect while Q lies above P. Closing Q then removes both.
    EXPECT_EQ(GetOpenViews(), "APQ");
    Go("CLOSE");
    Play(10);
    EXPECT_EQ(GetOpenViews(), "A");
}

}  // namespace
}  // namespace Vexly::Videos::Views
