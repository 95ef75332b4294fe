#pragma once

#include <string>

#include "engine/device/Bridge.h"
#include "video_device/videos/legacy/VideoResource.h"

namespace Vexly::Videos::Legacy {

using NativeMoviePlayerScaleType = Assets::VideoResourceScaleType;

/// Speaks to the device's movie player.
class AndroidNativeMoviePlayerWorker {
public:
    static constexpr const char* JavaClassName = "com.vexly.videos.legacy.MoviePlayerController";

    /// As the player counts them.
    enum class MoviePlayerVariables {
        SkipEnabled,
        SkipToggleEnabled,
        SkipVisible,
        SkipOnException,
        UseFullscreenTransparentSkipButton,
        ActionEnabled,
        ActionToggleEnabled,
        ActionVisible,
        NativeControlsEnabled,
        NativeControlsToggleEnabled,
        NativeControlsVisible,
        LoadFromDocuments,
        UseSeparateAudioFile,
        UseSkipButton
    };

    /// One that the player is told whenever it is set.
    class Setting {
    public:
        constexpr Setting(MoviePlayerVariables variable, bool value) : _variable(variable), _value(value) {}

        bool Get() const { return _value; }
        void Set(bool value);

    private:
        const MoviePlayerVariables _variable;
        bool _value;
    };

    // The player takes some of these for others than their names say.

    static inline Setting CanSkip{MoviePlayerVariables::SkipEnabled, true};
    static inline Setting IsSkipButtonAlwaysVisible{MoviePlayerVariables::SkipToggleEnabled, false};
    static inline Setting ShowSkipButtonAtStart{MoviePlayerVariables::SkipVisible, false};
    static inline Setting UseFullScreenTransparentSkipButton{
        MoviePlayerVariables::UseFullscreenTransparentSkipButton, false};
    static inline Setting UseActionButton{MoviePlayerVariables::ActionEnabled, false};
    static inline Setting ShowActionButtonAtStart{MoviePlayerVariables::ActionToggleEnabled, false};
    static inline Setting IsActionButtonAlwaysVisible{MoviePlayerVariables::ActionVisible, false};
    static inline Setting UseNativeControls{MoviePlayerVariables::NativeControlsEnabled, false};
    static inline Setting ShowNativeControlsAtStart{MoviePlayerVariables::NativeControlsToggleEnabled, false};
    static inline Setting AreNativeControlsAlwaysVisible{MoviePlayerVariables::NativeControlsVisible, false};
    static inline Setting LoadFromDocumentsDirectory{MoviePlayerVariables::LoadFromDocuments, false};
    static inline Setting UseSeparateAudioFile{MoviePlayerVariables::UseSeparateAudioFile, true};
    static inline Setting UseSkipButton{MoviePlayerVariables::UseSkipButton, true};

    /// In seconds.
    static float GetSkipDelay() { return s_skipDelay; }
    static void SetSkipDelay(float seconds);
    static float GetVolume() { return s_volume; }
    static void SetVolume(float volume);
    /// Counts from the next movie on.
    static inline NativeMoviePlayerScaleType ScaleType = NativeMoviePlayerScaleType::None;

    // The player has no such settings, fills the screen by itself, and doesn't tell where it is.

    static bool GetShowWatermark() { return s_showWatermark; }
    static void SetShowWatermark(bool isShown);
    static float GetAlpha() { return 0; }
    static void SetAlpha(float /*alpha*/) {}
    static float GetDuration() { return 0; }
    static float GetPlaybackTime() { return 0; }
    static Engine::Vector2 GetResolution() { return {}; }
    static void Resize() {}
    static void Pause() {}
    static void Resume() {}
    static void Close() {}

    /// The player reports to the scene object of that name.
    static void Play(const std::string& videoPath, const std::string& audioPath,
                     const std::string& sceneNodeName);
    static void PlayURL(const std::string& url, const std::string& sceneNodeName);
    /// Whether the program brings such a file along.
    static bool AssetExists(const std::string& path);

private:
    static const Engine::BridgeObject& GetPlayer();

    static inline float s_skipDelay = 0;
    static inline float s_volume = 1;
    static inline bool s_showWatermark = false;
};

}  // namespace Vexly::Videos::Legacy
