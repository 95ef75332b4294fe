#pragma once

#include <map>
#include <string>

#include "core/pausing/StoppableStepper.h"
#include "localisation_audio/audio/AudioFade.h"
#include "localisation_audio/audio/LoopingSFX.h"
#include "localisation_audio/audio/SoundEffects.h"

namespace Vexly::Audio {

/// The audio manager's effects that go on until they are stopped, each under a tag. With a fade there is no
/// sound before or after the loop.
class LoopingEffects {
public:
    void PlayLoopingSFX(const std::string& tag, const Clip& beginClip, const Clip& loopClip,
                        const Clip& endClip, float volume, bool fadeIn);
    void PlayLoopingSFX(const std::string& tag, const Clip& loopClip, float volume, bool fadeIn = true) {
        PlayLoopingSFX(tag, nullptr, loopClip, nullptr, volume, fadeIn);
    }
    void PlayLoopingSFX(const std::string& tag, std::string_view path, float volume, bool fadeIn = true) {
        PlayLoopingSFX(tag, SoundEffects::FindSFX(path), volume, fadeIn);
    }
    void PlayLoopingSFX(const std::string& tag, std::string_view beginPath, std::string_view loopPath,
                        std::string_view endPath, float volume = 1, bool fadeIn = false) {
        PlayLoopingSFX(tag, SoundEffects::FindSFX(beginPath), SoundEffects::FindSFX(loopPath),
                       SoundEffects::FindSFX(endPath), volume, fadeIn);
    }
    void StopLoopingSFX(const std::string& tag, bool fadeOut);
    /// Silent at once.
    void RemoveLoopingSFX(const std::string& tag);
    void StopAllLoopingSFX() { RemoveAllLoopingSFX(); }
    void RemoveAllLoopingSFX();

    /// Until its last sound has ended, and also while it is paused.
    bool IsLoopingSFXPlaying(const std::string& tag) const { return _loopingSfXs.contains(tag); }

    void PauseLoopingSFX(const std::string& tag);
    void ResumeLoopingSFX(const std::string& tag);
    void PauseAllLoopingSFX();
    void ResumeAllLoopingSFX();
    void PlayAllLoopingSFX() { ResumeAllLoopingSFX(); }

protected:
    LoopingEffects(Engine::Component& owner, const AudioLevels& levels) : _owner(owner), _levels(levels) {}

    void ApplyLoopingSFXVolume();
    bool IsLoopingSFXPaused() const { return _isPausedLoopingSFX; }

private:
    /// What happens to an effect over time: a fade, or waiting for its last sound to end.
    struct Stepper {
        Types::Steppers::StoppableStepper stepper;
        bool isFadeOut;
    };

    Engine::AudioSource& AddSource(const Clip& clip, float volume, bool isLooping);
    void Restart(const std::string& tag, float volume, bool fadeIn);
    void StartEffect(const std::string& tag, float volume, bool fadeIn);
    void StartFade(const std::string& tag, AudioFade fade);
    void StartStepper(const std::string& tag, Engine::Routine routine, bool isFadeOut);
    void StopStepper(const std::string& tag);
    Engine::Routine RemoveWhenOver(std::string tag);

    Engine::Component& _owner;
    const AudioLevels& _levels;

    std::map<std::string, LoopingSFX> _loopingSfXs;
    std::map<std::string, Stepper> _steppers;
    bool _isPausedLoopingSFX = false;
};

}  // namespace Vexly::Audio
