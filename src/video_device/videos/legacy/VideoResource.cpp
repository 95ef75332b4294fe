/*
 * Turns a movie's settings into file paths and keeps its view count in the preferences. Paths in
 * the data folder are joined with fixed endings, without a look at the disk. For files that come
 * with the program, the Android worker is asked which sounds exist, so a sound path can come back
 * empty there while a video path can't.
 */
#include "video_device/videos/legacy/VideoResource.h"

#include <algorithm>

#include "engine/device/Application.h"
#include "engine/device/Preferences.h"
#include "localisation_audio/localisation/ILocalizationService.h"
#include "video_device/videos/legacy/AndroidNativeMoviePlayerWorker.h"
#include "video_device/videos/legacy/NativeMoviePlayer.h"

namespace Vexly::Videos::Legacy::Assets {

void VideoResource::AspectRatioScaleType::Fields(Engine::FieldVisitor& f) {
    f("ScreenSize", ScreenSize);
    f("ScaleType", ScaleType);
}

void VideoResource::Fields(Engine::FieldVisitor& f) {
    f("_videoFileName", VideoFileName);
    f("_isUsingAdjustableScaling", IsUsingAdjustableScaling);
    f("_scaleType", ScaleType);
    f("_aspectRatioScales", AspectRatioScales);
    f("_loadingMode", LoadingMode);
    f("GlClearOnLoad", GLClearOnLoad);
    f("_clearOnLoadColor", ClearOnLoadColor);
    f("GlClearOnClose", GLClearOnClose);
    f("_clearOnCloseColor", ClearOnCloseColor);
    f("_audioFileName", _audioFileName);
    f("_volume", _volume);
    f("_onSkipOrCompleteAction", OnSkipOrCompleteAction);
    f("_areNativeControlsAlwaysVisible", AreNativeControlsAlwaysVisible);
    f("_showNativeControlsAtStart", ShowNativeControlsAtStart);
    f("_useNativeControls", UseNativeControls);
    f("_isActionButtonAlwaysVisible", IsActionButtonAlwaysVisible);
    f("_showActionButtonAtStart", ShowActionButtonAtStart);
    f("_useActionButton", UseActionButton);
    f("_isSkipButtonAlwaysVisible", IsSkipButtonAlwaysVisible);
    f("_showSkipButtonAtStart", ShowSkipButtonAtStart);
    f("_useFullScreenTransparentSkipButton", UseFullScreenTransparentSkipButton);
    f("_useSkipButton", UseSkipButton);
    f("_viewsBeforeSkipEnabled", ViewsBeforeSkipEnabled);
    f("_skipDelay", SkipDelay);
    f("_fadeInDuration", FadeInDuration);
    f("_fadeOutDuration", FadeOutDuration);
}

// 1.5 becomes 1 and -0.2 becomes 0.
void VideoResource::SetVolume(float volume) {
    _volume = std::clamp(volume, 0.0f, 1.0f);
}

// Movies with the same VideoFileName share one count, as nothing else sets their keys apart: Intro
// gives Intro_ViewCount.
int VideoResource::GetViewCount() const {
    return Engine::Preferences::GetInt(GetViewCountKey());
}

// The count replaces the stored one, so adding a view takes a GetViewCount first.
void VideoResource::SetViewCount(int count) {
    Engine::Preferences::SetInt(GetViewCountKey(), count);
    Engine::Preferences::Save();
}

namespace {

std::string InDataFolder(const std::string& fileName) {
    return Engine::Application::DataFolder / fileName;
}

}  // namespace

std::string AppDataVideoResource::GetMutedAudioPath() const {
    return InDataFolder(MutedAudioFilename + std::string(".mp3"));
}
// Without a separate sound name this falls back to the movie's, so Intro leads to Intro.mp3.
std::string AppDataVideoResource::GetAudioPath() const {
    return InDataFolder(GetAudioFileName() + ".mp3");
}
std::string AppDataVideoResource::GetVideoPath() const {
    return InDataFolder(VideoFileName + ".mov");
}

std::string StreamingAssetsVideoResource::GetVideoFilePath(const std::string& fileName) {
    return Engine::Path(NativeMoviePlayer::ModuleKey) / (fileName + ".mp4");
}

// wav stands last and so wins when both types are found.
std::string StreamingAssetsVideoResource::GetAudioFilePath(const std::string& fileName) {
    return GetLocalizedFilePath(NativeMoviePlayer::ModuleKey, fileName, {"mp3", "wav"});
}

std::string StreamingAssetsVideoResource::GetLocalizedFilePath(
    const std::string& rootPath, const std::string& fileName,
    const std::vector<std::string>& supportedFileTypes) {
    std::vector<std::string> endings;
    for (const std::string& locale : Localization::Services::ILocalizationService::GetActiveFallbackIDs())
        endings.push_back("_" + locale);
    // The empty ending comes last, so the file without a language is taken only when no active
    // locale has one of this type.
    endings.emplace_back();
    std::string found;
    for (const std::string& type : supportedFileTypes) {
        auto toPath = [&](const std::string& ending) -> std::string {
            return Engine::Path(rootPath) / (fileName + ending + "." + type);
        };
        auto closest = std::ranges::find_if(endings, [&](const std::string& ending) {
            return !type.empty() && AndroidNativeMoviePlayerWorker::AssetExists(toPath(ending));
        });
        // There is no early return: a type with a match overwrites the path of the type before it,
        // and one without a match leaves it. With the locale de, the files Intro_de.mp3 and
        // Intro.wav, and mp3 listed before wav, the result is Intro.wav, since the order of types
        // outweighs the language.
        if (closest != endings.end()) found = toPath(*closest);
    }
    return found;
}

}  // namespace Vexly::Videos::Legacy::Assets
