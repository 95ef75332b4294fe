#include "video_device/videos/assets/VideoResource.h"

#include "engine/Fixture.h"
#include "engine/device/Preferences.h"
#include "engine/video/SampleFilm.h"

namespace Vexly::Videos::Assets {
namespace {

using Engine::WorldTest;

class VideoResourceTest : public WorldTest {
protected:
    void TearDown() override {
        Engine::Preferences::DeleteAll();
        WorldTest::TearDown();
    }

    Engine::TemporaryFolder Folder;
    VideoResource& Resource = Engine::CreateAsset<VideoResource>();
};

TEST_F(VideoResourceTest, AClipBringsItsTracksAndTheLastOfALanguageCounts) {
    auto clip = Engine::ReadVideoClip(Engine::MakeFilm(Folder / "Sea.mp4", {"eng", "fre", "eng"}));
    EXPECT_NEAR(clip->length, 1, 0.1);
    Resource.SetClip(clip);
    ASSERT_EQ(Resource.AudioTracks.size(), 3u);
    EXPECT_EQ(Resource.AudioTracks[1].Name, "Track 1 (1 ch, 44100 Hz) [fre]");
    EXPECT_EQ(VideoResource::GetAudioLanguageIndex(clip.get(), "ENG"), 2);
    EXPECT_EQ(VideoResource::GetAudioLanguageIndex(clip.get(), "spa"),
              VideoResource::ErrorCodes::IndexNotFound);
}

TEST_F(VideoResourceTest, AVideoCanBeSkippedOnceItWasSeen) {
    Resource.SetName("Sea");
    EXPECT_FALSE(Resource.IsSkippable());
    Resource.SetViewCount(1);
    EXPECT_TRUE(Resource.IsSkippable());
    EXPECT_EQ(Engine::Preferences::GetInt("Sea_ViewCount"), 1);
}

}  // namespace
}  // namespace Vexly::Videos::Assets
