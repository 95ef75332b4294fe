#pragma once

namespace Vexly::Audio {

/// What holds for all sounds, as the player and the game have set it.
struct AudioLevels {
    static constexpr float DefaultFadeTime = 1;

    /// Volume of music and of videos.
    float MusicVolume = 1;
    float UIMusicVolume = 1;
    float SFXVolume = 1;
    float VOSFXVolume = 1;
    /// In seconds.
    float FadeTime = DefaultFadeTime;
    bool IsMusicMuted = false;
    bool IsSFXMuted = false;
};

}  // namespace Vexly::Audio
