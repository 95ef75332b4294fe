#pragma once

#include <memory>
#include <string_view>

#include "core/pausing/StoppableStepper.h"
#include "engine/base/Event.h"
#include "engine/sound/AudioSource.h"
#include "localisation_audio/audio/AudioLevels.h"
#include "localisation_audio/audio/CataloguedAudioClip.h"
#include "localisation_audio/audio/ClipLookup.h"

namespace Vexly::Audio {

/// The audio manager's narrator, who speaks one line at a time; a new one interrupts the last. None start
/// while the narrator is paused or disabled.
class Narrator {
public:
    static constexpr std::string_view DefaultVOPath = "Audio/VO/";

    /// Lines are looked for in the player's language first.
    bool UseLocalizedVO = false;
    /// Lines given by path come from the asset catalogue.
    bool UseCataloguedVO = false;
    /// Whenever a line was stopped, or ended by itself in the catalogued mode.
    Engine::Event<> VOSFXComplete;

    void PlayVOSFX(std::string_view path);
    void PlayVOSFX(const Clip& clip, float volumeShare = 1);
    void PlayVOSFX(std::unique_ptr<CataloguedAudioClip> clip);
    void StopVOSFX();
    bool IsVOSFXPlaying() const { return _vosfxSource->IsPlaying(); }
    void PauseVOSFX();
    void ResumeVOSFX();
    bool IsVOSFXPaused() const { return _isPausedVOSFX; }

    bool IsVOEnabled() const { return _isVOEnabled; }
    /// Lets the present line go on, unheard; EnableVO stops it.
    void SetVOEnabled(bool isEnabled);
    void EnableVO(bool enable = true);

    static Clip FindVO(std::string_view path, bool isLocalized = false) {
        return FindClip(DefaultVOPath, path, isLocalized);
    }
    /// Never none, but it may hold no clip.
    static std::unique_ptr<CataloguedAudioClip> FindCataloguedVO(std::string_view path, bool isLocalized);

protected:
    Narrator(Engine::Component& owner, const AudioLevels& levels) : _owner(owner), _levels(levels) {}

    void CreateVOSFXSource();
    void SetPresentVOSFXVolume(float volume) { _vosfxSource->SetVolume(volume); }

private:
    bool CanSpeak() const { return !_isPausedVOSFX && _isVOEnabled; }
    Engine::Routine StopVOSFXWhenOver();

    Engine::Component& _owner;
    const AudioLevels& _levels;

    Engine::Ref<Engine::AudioSource> _vosfxSource;
    bool _isVOEnabled = true;
    bool _isPausedVOSFX = false;
    std::unique_ptr<CataloguedAudioClip> _cataloguedVOSFX;
    Types::Steppers::StoppableStepper _vosfxUpdate;
};

}  // namespace Vexly::Audio
