#pragma once

#include "localisation_audio/audio/MusicPlayer.h"

namespace Vexly::Audio {

/// Music by name, in one piece or two, and how it makes room for other sounds. Texts are numbers in any usual
/// form, else a FormatError.
class BackgroundMusicPlayer : public MusicPlayer {
public:
    void PlayBackgroundMusic(std::string_view name) { PlayBackgroundMusic(name, BackgroundMusicVolume, 0); }
    void PlayBackgroundMusic(std::string_view name, std::string_view volumeShare);
    /// A share that isn't above 0 and at most 1 doesn't count.
    void PlayBackgroundMusic(std::string_view name, float volume, float volumeShare);
    /// Back to this piece if another one has taken its place.
    void ResetBackgroundMusic(std::string_view name);
    void PlayBackgroundMusicOnce(std::string_view name);

    /// One piece once, then the other.
    void PlayTwoBackgroundMusic(const std::string& once, const std::string& loop);
    void PlayTwoBackgroundMusic(const std::string& once, const std::string& loop, std::string_view onceVolume,
                                std::string_view loopVolume);
    /// An empty share leaves the volume as it is.
    void PlayTwoBackgroundMusicPercentAdjust(const std::string& once, const std::string& loop,
                                             std::string_view onceShare, std::string_view loopShare);

    /// Lowers the music for so many seconds, the ways down and up included.
    void DuckMusic(float duckedVolume, float duckingInterval, float volumeChangePerSecond);
    void CancelMusicDuckingStepper();

protected:
    using MusicPlayer::MusicPlayer;

private:
    static constexpr float BackgroundMusicVolume = 1;

    void StartTwoPartMusic(const std::string& once, const std::string& loop, float onceVolume,
                           float loopVolume);
    Engine::Routine PlayTwoPartMusic(std::string once, std::string loop, float onceVolume, float loopVolume);
    Engine::Routine Duck(float duckedVolume, float transitionTime, float duckedTime);
    void SetDuckedVolume(float volume);

    Engine::RoutineHandle _backgroundMusic;
    Engine::RoutineHandle _ducking;
    Clip _duckedPiece;
    float _unduckedVolume = 1;
};

}  // namespace Vexly::Audio
