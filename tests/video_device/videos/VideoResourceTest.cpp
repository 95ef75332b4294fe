/*
 * Checks how video resources get their clips, audio tracks and view counts. A clip may be set
 * directly or come out of an asset bundle, which the resource keeps loaded until it is disposed.
 * View counts live in the preferences, so they are deleted after each test.
 */
#include "video_device/videos/assets/VideoResource.h"

#include "engine/Fixture.h"
#include "engine/content/Resources.h"
#include "engine/device/Application.h"
#include "engine/device/Preferences.h"
#include "engine/platform/EngineModules.h"
#include "engine/video/SampleFilm.h"
#include "video_device/videos/localization/Languages.h"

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
    // The tracks are eng, fre and eng, so the last English one is at index 2. The language is
    // found regardless of case, and a missing one gives an error code instead of an exception.
    EXPECT_EQ(VideoResource::GetAudioLanguageIndex(clip.get(), "ENG"), 2);
    EXPECT_EQ(VideoResource::GetAudioLanguageIndex(clip.get(), Localization::Languages::ISO6392::SPA),
              VideoResource::ErrorCodes::IndexNotFound);
}

TEST_F(VideoResourceTest, AVideoOfABundleHoldsItUntilItIsDisposed) {
    Engine::RegisterEngineModules();
    Engine::Application::DataFolder = Folder.GetPath();
    Folder.Write("Videos/Android/sea/Readme.txt", "");
    Engine::MakeFilm(Folder / "Videos/Android/sea/Waves.mp4", {"eng"});
    // The placeholder for the platform becomes Android, which leads to the folder written above.
    // The key names the film without its extension.
    Folder.Write("Waves.json", R"({"type": "AssetBundleVideoResource", "_assetKey": "Waves",
        "_assetBundlePath": "Videos/${Application.platform}/sea"})");
    Engine::Types::Register<AssetBundleVideoResource>();
    Engine::Resources::SetRoot(Folder.GetPath());
    auto& waves = *Engine::Resources::Load<AssetBundleVideoResource>("Waves");
    ASSERT_TRUE(waves.GetVideoClip());
    waves.Unload();
    // Unload keeps the bundle, and only Dispose lets it go. The bundle is found as "Sea" though
    // its folder is "sea". Asking for the clip after that loads it again.
    EXPECT_TRUE(AssetBundleVideoResource::GetLoadedAssetBundle("Sea"));
    waves.Dispose();
    EXPECT_FALSE(AssetBundleVideoResource::GetLoadedAssetBundle("Sea"));
    EXPECT_TRUE(waves.GetVideoClip());
}

TEST_F(VideoResourceTest, AVideoCanBeSkippedOnceItWasSeen) {
    Resource.SetName("Sea");
    EXPECT_FALSE(Resource.IsSkippable());
    Resource.SetViewCount(1);
    EXPECT_TRUE(Resource.IsSkippable());
    // The key is made from the resource's name, so the name has to be set before the count.
    EXPECT_EQ(Engine::Preferences::GetInt("Sea_ViewCount"), 1);
}

}  // namespace
}  // namespace Vexly::Videos::Assets
