/*
 * Describes a video with its playback settings, supplies the clip to play and counts its views in
 * the device's preferences. The base class returns the clip it holds; the bundle variant finds or
 * opens a bundle when first asked, loads the clip from it and keeps both until told to let go.
 * Open bundles are shared through a static map of weak pointers, so the resources own them and the
 * map doesn't.
 */
#include "video_device/videos/assets/VideoResource.h"

#include <fmt/format.h>

#include "core/services/CoreServices.h"
#include "core/services/IApplicationService.h"
#include "core/utilities/PlatformDirectoryResolver.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Application.h"
#include "engine/device/Preferences.h"

namespace Vexly::Videos::Assets {

// The quoted names are what the visitor sees, so a member can be renamed freely as long as its
// string stays.
void VideoAudioTrackData::Fields(Engine::FieldVisitor& f) {
    f("_name", Name);
    f("_isEnabled", IsEnabled);
    f("_isMuted", IsMuted);
    f("_volume", Volume);
    f("_language", Language);
    f("_sampleRate", SampleRate);
    f("_channelCount", ChannelCount);
}

std::string VideoAudioTrackData::ToString() const {
    auto text = [](bool isSet) { return isSet ? "True" : "False"; };
    return fmt::format(
        "VideoAudioTrackData (ChannelCount=\"{}\", IsEnabled=\"{}\", IsMuted=\"{}\", Language=\"{}\", "
        "Name=\"{}\", SampleRate=\"{}\", Volume=\"{}\")",
        ChannelCount, text(IsEnabled), text(IsMuted), Language, Name, SampleRate, Volume);
}

void VideoResource::Fields(Engine::FieldVisitor& f) {
    f("_audioTracks", AudioTracks);
    f("_audioClip", AudioClip);
    f("_controlledAudioTrackCount", ControlledAudioTrackCount);
    f("_aspectRatio", AspectRatio);
    f("_glClearOnLoad", GLClearOnLoad);
    f("_clearOnLoadColor", ClearOnLoadColor);
    f("_glClearOnClose", GLClearOnClose);
    f("_clearOnCloseColor", ClearOnCloseColor);
    f("_isLooping", IsLooping);
    f("_sendFrameReadyEvents", SendFrameReadyEvents);
    f("_skipOnDrop", SkipOnDrop);
    f("_waitForFirstFrame", WaitForFirstFrame);
    f("_source", Source);
    // Visited directly, so a clip that the visitor sets bypasses SetClip, and the audio tracks and
    // their count aren't derived from it.
    f("_clip", _clip);
    f("_url", Url);
    f("_playbackSpeed", PlaybackSpeed);
    f("_startTime", StartTime);
    f("_timeSource", TimeSource);
    f("_backgroundColor", BackgroundColor);
    f("_isUIVisibleOnPlaybackStart", IsUIVisibleOnPlaybackStart);
    f("_skipButtonSprite", SkipButtonSprite);
    f("_skipButtonSpriteOnPress", SkipButtonSpriteOnPress);
    f("_pauseButtonSprite", PauseButtonSprite);
    f("_pauseButtonSpriteOnPress", PauseButtonSpriteOnPress);
    f("_playButtonSprite", PlayButtonSprite);
    f("_playButtonSpriteOnPress", PlayButtonSpriteOnPress);
    f("_sliderHandleSprite", SliderHandleSprite);
    f("_sliderBackgroundSprite", SliderBackgroundSprite);
    f("_sliderFillSprite", SliderFillSprite);
    f("_uiControlsMask", UIControlsMask);
    f("_uiControlsHideDelay", UIControlsHideDelay);
    f("_uiControlsShowDelay", UIControlsShowDelay);
    f("_viewsBeforeSkipEnabled", ViewsBeforeSkipEnabled);
}

const std::string& VideoResource::GetName() const {
    return _clip ? _clip->name : SettingsAsset::GetName();
}

// Renames the clip too, because GetName prefers the clip's name. The clip is shared, so its other
// holders see the new name. The view count's key follows the name, so a count stored under the old
// one is no longer found.
void VideoResource::SetName(std::string name) {
    if (_clip) _clip->name = name;
    SettingsAsset::SetName(std::move(name));
}

void VideoResource::SetClip(Clip clip) {
    _clip = std::move(clip);
    // Replaces the track data instead of merging it: volumes set for the former clip are lost, and
    // a null clip leaves no tracks and a count of 0.
    AudioTracks = GetAudioTracksData(_clip.get());
    ControlledAudioTrackCount = static_cast<int>(AudioTracks.size());
}

// A resource named "Intro" gives "Intro_ViewCount", so resources of the same name share one count.
std::string VideoResource::GetViewCountKey() const {
    return fmt::format(fmt::runtime(ViewCountKeyFormat), GetName());
}

// IsSkippable compares this with ViewsBeforeSkipEnabled. With its default of 1 and nothing stored,
// 0 >= 1 fails, and the video can't be skipped yet.
int VideoResource::GetViewCount(int defaultValue) const {
    return Engine::Preferences::GetInt(GetViewCountKey(), defaultValue);
}

void VideoResource::SetViewCount(int count) {
    Engine::Preferences::SetInt(GetViewCountKey(), count);
    Engine::Preferences::Save();
}

std::uint16_t VideoResource::GetAudioLanguageIndex(const Engine::VideoClip* clip,
                                                   const std::string& language) {
    std::uint16_t found = ErrorCodes::IndexNotFound;
    if (!clip || language.empty()) return found;
    // Goes on after a match, so that the last one wins: with the tracks "en", "de" and "EN",
    // asking for "en" gives 2.
    for (std::size_t i = 0; i < clip->tracks.size(); ++i) {
        if (strcasecmp(clip->tracks[i].language.c_str(), language.c_str()) == 0)
            found = static_cast<std::uint16_t>(i);
    }
    return found;
}

std::vector<VideoAudioTrackData> VideoResource::GetAudioTracksData(const Engine::VideoClip* clip) {
    std::vector<VideoAudioTrackData> all;
    if (!clip) return all;
    for (const Engine::FilmTrack& track : clip->tracks) {
        VideoAudioTrackData& data = all.emplace_back();
        // The new entry is already counted, hence the - 1: the first track becomes "Track 0 (2 ch,
        // 48000 Hz) [en]". Volume and the two switches keep their defaults, as they aren't taken
        // from the clip.
        data.Name = fmt::format("Track {} ({} ch, {} Hz) [{}]", all.size() - 1, track.channels, track.rate,
                                track.language);
        data.Language = track.language;
        data.SampleRate = track.rate;
        data.ChannelCount = track.channels;
    }
    return all;
}

void AssetBundleVideoResource::Fields(Engine::FieldVisitor& f) {
    VideoResource::Fields(f);
    f("_assetBundlePath", _assetBundlePath);
    f("_assetKey", _assetKey);
}

// Each step runs only while its result is missing, so one that gave null is tried again at the
// next call. After Unload only the clip is loaded anew; after Dispose the bundle is looked for as
// well.
VideoResource::Clip AssetBundleVideoResource::GetVideoClip() {
    if (!_assetBundle && !_assetBundlePath.empty()) _assetBundle = FindBundle();
    if (_assetBundle && !_videoClip) {
        auto loaded = _assetBundle->Load(typeid(Engine::VideoClip), _assetKey);
        _videoClip = std::static_pointer_cast<Engine::VideoClip>(loaded);
    }
    return _videoClip;
}

AssetBundleVideoResource::Bundle AssetBundleVideoResource::FindBundle() const {
    const std::string name = Engine::Path(_assetBundlePath).filename();
    // Reuses a bundle that another resource has open. Only the last part of the path counts, so
    // "a/films" and "b/Films" mean the same entry, and folder names have to differ between
    // bundles.
    if (Bundle loaded = GetLoadedAssetBundle(name)) return loaded;
    const Engine::Path folder = GetAssetBundlePath(_assetBundlePath);
    if (folder.empty()) return nullptr;
    auto bundle = std::make_shared<Engine::AssetBundle>(folder);
    s_loadedBundles[Engine::Unicode::ToLower(name)] = bundle;
    return bundle;
}

AssetBundleVideoResource::Bundle AssetBundleVideoResource::GetLoadedAssetBundle(const std::string& name) {
    auto loaded = s_loadedBundles.find(Engine::Unicode::ToLower(name));
    // An entry can outlive its bundle, in which case lock() gives null, just as for an unknown
    // name. FindBundle overwrites such an entry when it opens the bundle again.
    return loaded == s_loadedBundles.end() ? nullptr : loaded->second.lock();
}

// Gives up only this resource's share: the bundle object lives on while someone else holds it.
void AssetBundleVideoResource::Dispose() {
    Unload();
    _assetBundle = nullptr;
}

bool AssetBundleVideoResource::FileExistsInStreamingAssets(const std::string& uri) {
    auto application = Core::CoreServices::Get<Platforms::Applications::IApplicationService>();
    // Without a registered application service the answer is false.
    return application && application->GetStreamingAssets().FileExists(uri);
}

Engine::Path AssetBundleVideoResource::GetAssetBundlePath(std::string relativePath) {
    using namespace Platforms;
    constexpr std::string_view placeholder = "${Application.platform}";
    constexpr std::string_view platform =
        PlatformDirectoryResolver::GetPlatformName(RuntimePlatform::Android);
    // Each search starts again from the beginning, so the loop ends only because the platform's
    // name doesn't itself contain the placeholder.
    for (std::size_t place; (place = relativePath.find(placeholder)) != std::string::npos;)
        relativePath.replace(place, placeholder.size(), platform);
    for (const Engine::Path& root : {Engine::Application::DataFolder, Engine::Application::AssetsFolder}) {
        auto folder = Engine::Files::Inside(root, relativePath);
        // A folder counts only if a bundle exists in it, so a missing download falls back to what
        // the program brought along.
        if (folder && Engine::AssetBundle(*folder).Exists()) return *folder;
    }
    return {};
}

}  // namespace Vexly::Videos::Assets
