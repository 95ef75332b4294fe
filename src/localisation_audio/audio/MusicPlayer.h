#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/objects/Component.h"
#include "localisation_audio/audio/AudioFade.h"
#include "localisation_audio/audio/ClipLookup.h"

namespace Vexly::Audio {

/// The audio manager's music: one piece at a time, which fades into the next one, and beside it the music of
/// menus. The piece that plays already goes on undisturbed; one that is named by its path goes on where it
/// was when it last ended or gave way to another.
class MusicPlayer {
public:
    static constexpr std::string_view DefaultMusicPath = "Audio/Music/";

    void PlayMusic(const Clip& clip, bool crossFade = true, std::optional<float> volume = {},
                   bool playOneShot = false, int timeSamples = 0);
    void PlayMusic(const Clip& clip, float volume) { PlayMusic(clip, true, volume); }
    void PlayMusic(std::string_view path, bool crossFade = true, std::optional<float> volume = {});
    void PlayMusic(std::string_view path, float volume) { PlayMusic(path, true, volume); }
    /// At full volume, from so many seconds on.
    void PlayMusicAtTime(std::string_view path, float time);
    /// Takes over at the place where the present piece stands.
    void PlayMusicInSync(const Clip& clip, bool crossFade);

    /// Resumes it after PauseMusic, or starts what came while it was paused.
    void PlayMusic();
    void PauseMusic();
    bool IsMusicPaused() const { return _isMusicPaused; }
    void StopMusic(bool fadeOut = true);

    void SetMusicAsLooping(bool loop);
    /// Of the present piece alone.
    void SetMusicVolume(float volume);
    void FadeMusicVolume(float initialVolume, float fadeVolume);

    bool IsPlayingMusic() const;
    Clip GetPlayingMusicClip() const { return GetPlayingMusicSource().GetClip(); }
    std::string GetPlayingMusicClipName() const;

    /// The music loops.
    void PlayUIMusic(const Clip& clip, bool fadeIn = true);
    void PlayUIMusic(std::string_view path, bool fadeIn = true) { PlayUIMusic(FindMusic(path), fadeIn); }
    /// Resumes the music that PauseUIMusic has paused.
    void PlayUIMusic();
    void PauseUIMusic() { _uiMusicSource->Pause(); }
    void StopUIMusic(bool fadeOut = true);
    void SetUIMusicVolume(float volume);

protected:
    using Source = Engine::Ref<Engine::AudioSource>;

    MusicPlayer(Engine::Component& owner, const AudioLevels& levels) : _owner(owner), _levels(levels) {}

    void CreateMusicSources();
    /// Silent while muted, else as loud as the present piece has to be.
    void ApplyMusicVolume();
    void ResetMusicVolume();
    bool IsPlayingUIMusic() const { return _uiMusicSource->IsPlaying(); }

    static Clip FindMusic(std::string_view path) { return FindClip(DefaultMusicPath, path); }
    /// The latest piece's: the one before may still fade away.
    Engine::AudioSource& GetPlayingMusicSource() const { return *_presentMusicSource; }
    /// The present piece's volume, as it is when nothing mutes it or fades it out. One that fades in stops
    /// where it is, but gives the volume that it was to reach.
    float SettleMusicVolume();
    std::array<Source, 2> GetMusicSources() const { return {_musicSource1, _musicSource2}; }

    Engine::Component& _owner;
    const AudioLevels& _levels;

private:
    /// Holds one fade at a time: a new one takes the place of the last.
    struct FadeSlot {
        Engine::RoutineHandle routine;
        AudioFade fade;

        bool IsFading(const Engine::AudioSource& source, AudioFade::Direction way) const {
            return routine.IsRunning() && fade.Source == &source && fade.Way == way;
        }
    };

    float GetWantedVolume() const { return _customMusicVolume.value_or(_levels.MusicVolume); }
    /// Not while it is muted or fades away.
    bool CanSetMusicVolume() const;
    bool IsMusicPlaying(const Clip& clip) const;
    void StartMusic(const Clip& clip, float volume, bool playOneShot, int timeSamples);
    void CrossFadeMusic(const Clip& clip, float volume, bool playOneShot, int timeSamples);
    void StartFade(FadeSlot& slot, AudioFade fade);
    void FadeOut(FadeSlot& slot, Engine::AudioSource& source);
    /// Notes how far the present piece has played, so that it can go on there when it comes back.
    void RememberPlace();

    Source _musicSource1;
    Source _musicSource2;
    Source _presentMusicSource;
    FadeSlot _musicFadeIn;
    FadeSlot _musicFadeOut;
    /// Of the present piece, if it isn't the usual one.
    std::optional<float> _customMusicVolume;
    bool _isMusicPaused = false;
    /// In samples, by the names of the pieces.
    std::map<std::string, int> _places;

    Source _uiMusicSource;
    FadeSlot _uiMusicFade;
};

}  // namespace Vexly::Audio
