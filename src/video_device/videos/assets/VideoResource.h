#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/content/AssetCatalogue.h"
#include "engine/drawing/Sprite.h"
#include "engine/objects/SettingsAsset.h"
#include "engine/video/VideoPlayer.h"

namespace Vexly::Videos::Assets {

/// What lies over a video.
enum class VideoResourceControlFlags {
    None = 0,
    FullscreenButton = 1,
    SkipButton = 2,
    PauseButton = 4,
    Slider = 8
};
constexpr auto EnumNames(VideoResourceControlFlags) {
    using enum VideoResourceControlFlags;
    return std::to_array<Engine::EnumName<VideoResourceControlFlags>>({{None, "None"},
                                                                       {FullscreenButton, "FullscreenButton"},
                                                                       {SkipButton, "SkipButton"},
                                                                       {PauseButton, "PauseButton"},
                                                                       {Slider, "Slider"}});
}

/// One of a video's tracks of sound. All but the volume only describes it.
struct VideoAudioTrackData {
    std::string Name;
    bool IsEnabled = true;
    bool IsMuted = false;
    float Volume = 1;
    std::string Language;
    int SampleRate = 0;
    int ChannelCount = 0;

    void Fields(Engine::FieldVisitor& f);
    std::string ToString() const;
};

/// A video, how it plays, and what lies over it.
class VideoResource : public Engine::SettingsAsset {
public:
    using Sprite = std::shared_ptr<Engine::Sprite>;
    using Clip = std::shared_ptr<Engine::VideoClip>;

    static constexpr const char* ViewCountKeyFormat = "{}_ViewCount";
    struct ErrorCodes {
        static constexpr std::uint16_t IndexNotFound = 65535;
    };

    std::vector<VideoAudioTrackData> AudioTracks;
    /// Sounds beside the video.
    std::shared_ptr<Engine::AudioClip> AudioClip;
    int ControlledAudioTrackCount = 1;
    Engine::VideoAspect AspectRatio = Engine::VideoAspect::FitInside;
    bool GLClearOnLoad = true;
    Engine::Color ClearOnLoadColor = Engine::Color::White;
    bool GLClearOnClose = true;
    Engine::Color ClearOnCloseColor{0, 0, 0, 0};
    bool IsLooping = false;
    /// Tells of every picture, not only of the first.
    bool SendFrameReadyEvents = false;
    bool SkipOnDrop = false;
    bool WaitForFirstFrame = true;
    Engine::VideoSource Source = Engine::VideoSource::Clip;
    std::string Url;
    float PlaybackSpeed = 1;
    /// In seconds.
    double StartTime = 0;
    Engine::VideoTimeSource TimeSource = Engine::VideoTimeSource::AudioClock;
    Engine::Color BackgroundColor{0, 0, 0, 0};

    bool IsUIVisibleOnPlaybackStart = false;
    Sprite SkipButtonSprite;
    Sprite SkipButtonSpriteOnPress;
    Sprite PauseButtonSprite;
    Sprite PauseButtonSpriteOnPress;
    /// While the video is paused.
    Sprite PlayButtonSprite;
    Sprite PlayButtonSpriteOnPress;
    Sprite SliderHandleSprite;
    Sprite SliderBackgroundSprite;
    Sprite SliderFillSprite;
    VideoResourceControlFlags UIControlsMask = static_cast<VideoResourceControlFlags>(3);
    /// In seconds.
    float UIControlsHideDelay = 3;
    float UIControlsShowDelay = 3;
    /// The video has to be seen to its end so often before it can be skipped.
    int ViewsBeforeSkipEnabled = 1;

    void Fields(Engine::FieldVisitor& f) override;

    /// That of its clip, if it has one.
    const std::string& GetName() const override;
    void SetName(std::string name) override;

    /// What plays.
    virtual Clip GetVideoClip() { return _clip; }
    /// Also takes up the clip's tracks.
    void SetClip(Clip clip);

    std::string GetViewCountKey() const;
    /// How often the video was seen to its end.
    int GetViewCount(int defaultValue = 0) const;
    /// Saved at once.
    void SetViewCount(int count);
    bool IsSkippable() const { return GetViewCount() >= ViewsBeforeSkipEnabled; }

    /// The last track in this language, whatever its letters' case, or IndexNotFound.
    static std::uint16_t GetAudioLanguageIndex(const Engine::VideoClip* clip, const std::string& language);
    std::uint16_t GetAudioLanguageIndex(const std::string& language) const {
        return GetAudioLanguageIndex(_clip.get(), language);
    }
    static std::vector<VideoAudioTrackData> GetAudioTracksData(const Engine::VideoClip* clip);

private:
    Clip _clip;
};

/// Its clip lies in a bundle, which may have been downloaded.
class AssetBundleVideoResource : public VideoResource {
public:
    void Fields(Engine::FieldVisitor& f) override;
    Clip GetVideoClip() override;
    /// The clip is loaded again when it is next asked for.
    void Unload() { _videoClip = nullptr; }
    /// Unloads the clip and its bundle.
    virtual void Dispose();

    using Bundle = std::shared_ptr<Engine::AssetBundle>;
    /// One that a resource holds, by the name of its folder, whatever its letters' case.
    static Bundle GetLoadedAssetBundle(const std::string& name);
    /// Whether the program brings such a file along.
    static bool FileExistsInStreamingAssets(const std::string& uri);
    /// Downloaded ones come first. Empty when there is none.
    static Engine::Path GetAssetBundlePath(std::string relativePath);

private:
    Bundle FindBundle() const;

    static inline std::map<std::string, std::weak_ptr<Engine::AssetBundle>> s_loadedBundles;

    std::string _assetBundlePath;
    std::string _assetKey;
    Bundle _assetBundle;
    Clip _videoClip;
};

}  // namespace Vexly::Videos::Assets
