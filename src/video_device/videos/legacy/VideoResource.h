#pragma once

#include <string>
#include <vector>

#include "engine/base/EnumNames.h"
#include "engine/content/SceneLoader.h"
#include "engine/objects/Fields.h"
#include "engine/objects/SettingsAsset.h"

namespace Vexly::Videos::Legacy::Assets {

/// How a movie fits the screen. Fullscreen leaves no bars: what doesn't fit is cut off.
enum class VideoResourceScaleType { None, FitBest, FitHeight, FitWidth, Fullscreen };
constexpr auto EnumNames(VideoResourceScaleType) {
    using enum VideoResourceScaleType;
    return std::to_array<Engine::EnumName<VideoResourceScaleType>>({{None, "None"},
                                                                    {FitBest, "FitBest"},
                                                                    {FitHeight, "FitHeight"},
                                                                    {FitWidth, "FitWidth"},
                                                                    {Fullscreen, "Fullscreen"}});
}

/// A movie for the device's own player: its files, what lies over it, and where the game goes on.
class VideoResource : public Engine::SettingsAsset {
public:
    struct AspectRatioScaleType {
        /// Only its proportions count.
        Engine::Vector2 ScreenSize;
        VideoResourceScaleType ScaleType = VideoResourceScaleType::None;

        void Fields(Engine::FieldVisitor& f);
    };
    static constexpr const char* ViewCountSuffix = "_ViewCount";

    /// Without its ending.
    std::string VideoFileName = "Intro";
    /// Else ScaleType holds on every screen.
    bool IsUsingAdjustableScaling = false;
    VideoResourceScaleType ScaleType = VideoResourceScaleType::FitBest;
    std::vector<AspectRatioScaleType> AspectRatioScales;
    Engine::LoadMode LoadingMode = Engine::LoadMode::Additive;
    bool GLClearOnLoad = true;
    Engine::Color ClearOnLoadColor = Engine::Color::White;
    bool GLClearOnClose = true;
    Engine::Color ClearOnCloseColor{0, 0, 0, 0};
    /// Triggered when the movie has ended or was skipped.
    std::string OnSkipOrCompleteAction = "CLOSE";

    bool AreNativeControlsAlwaysVisible = true;
    bool ShowNativeControlsAtStart = true;
    bool UseNativeControls = false;
    bool IsActionButtonAlwaysVisible = false;
    bool ShowActionButtonAtStart = false;
    bool UseActionButton = false;
    bool IsSkipButtonAlwaysVisible = true;
    bool ShowSkipButtonAtStart = true;
    bool UseFullScreenTransparentSkipButton = false;
    bool UseSkipButton = true;
    /// The movie has to be seen to its end so often before it can be skipped.
    int ViewsBeforeSkipEnabled = 1;
    // In seconds.

    float SkipDelay = 0;
    float FadeInDuration = 0;
    float FadeOutDuration = 0;

    void Fields(Engine::FieldVisitor& f) override;

    /// From 0 to 1.
    float GetVolume() const { return _volume; }
    void SetVolume(float volume);
    bool UsesSeparateAudioFile() const { return !_audioFileName.empty(); }
    /// The movie's own name unless it was set.
    const std::string& GetAudioFileName() const {
        return UsesSeparateAudioFile() ? _audioFileName : VideoFileName;
    }
    void SetAudioFileName(std::string name) { _audioFileName = std::move(name); }

    std::string GetViewCountKey() const { return VideoFileName + ViewCountSuffix; }
    /// How often the movie was seen to its end.
    int GetViewCount() const;
    /// Saved at once.
    void SetViewCount(int count);
    bool CanSkip() const { return GetViewCount() >= ViewsBeforeSkipEnabled; }

private:
    std::string _audioFileName;
    float _volume = 1;
};

/// A movie whose files are on the device.
class LocalVideoResource : public VideoResource {
public:
    /// The silence that plays while the music is muted.
    static constexpr const char* MutedAudioFilename = "Muted";

    // The paths of sounds are empty when the program brings no such file.

    virtual std::string GetMutedAudioPath() const = 0;
    virtual std::string GetAudioPath() const = 0;
    virtual std::string GetVideoPath() const = 0;
};

/// A movie from the network.
class HttpVideoResource : public VideoResource {
public:
    virtual std::string GetURL() const = 0;
};

/// In the program's data folder.
class AppDataVideoResource : public LocalVideoResource {
public:
    std::string GetMutedAudioPath() const override;
    std::string GetAudioPath() const override;
    std::string GetVideoPath() const override;
};

/// Among the files that the program brings along. The sound may be there once for each language.
class StreamingAssetsVideoResource : public LocalVideoResource {
public:
    std::string GetMutedAudioPath() const override { return GetAudioFilePath(MutedAudioFilename); }
    std::string GetAudioPath() const override { return GetAudioFilePath(GetAudioFileName()); }
    std::string GetVideoPath() const override { return GetVideoFilePath(VideoFileName); }

    static std::string GetVideoFilePath(const std::string& fileName);
    static std::string GetAudioFilePath(const std::string& fileName);
    /// The closest language counts; a later type of file takes the place of an earlier one.
    static std::string GetLocalizedFilePath(const std::string& rootPath, const std::string& fileName,
                                            const std::vector<std::string>& supportedFileTypes);
};

}  // namespace Vexly::Videos::Legacy::Assets
