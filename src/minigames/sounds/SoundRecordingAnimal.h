#pragma once

#include "minigames/common/MinigameAnimal.h"
#include "minigames/sounds/GenericMicrophone.h"
#include "minigames/sounds/SoundsMinigameAnimal.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

class SoundRecordingAnimal;

/// The animal runs through all colours while the child is loud enough.
class AnimalVolumeMeter : public GenericVolumeMeter {
public:
    static constexpr float VOLUME_THRESHOLD = 0.1f;

    void SetAnimal(SoundRecordingAnimal* animal);
    void UpdateMeter(float volume) override;

private:
    Engine::Ref<SoundRecordingAnimal> m_Animal;
};

/// The animal whose sound the child makes. It stands on the object of one of the animals of the sounds
/// minigame, with an AnimalVolumeMeter.
class SoundRecordingAnimal : public MinigameAnimal {
public:
    /// In seconds, through all colours.
    static constexpr float COLOR_SWITCH_TIME = 2;

    void OnCreated() override;
    void OnFrame() override;

    void Init(SoundsMinigameAnimal* animal) { m_Animal = animal; }
    SoundsMinigameAnimal* GetAnimal() const { return m_Animal.Get(); }
    void SetAnimal(SoundsMinigameAnimal* animal) { Init(animal); }
    GenericMicrophone* GetMicrophone() const { return m_Microphone.Get(); }
    /// It shows its volume on this animal.
    void SetMicrophone(GenericMicrophone* microphone);
    void SetColorRampSpeed(float speed) { m_ColorRampSpeed = speed; }

    void StartChangingColors() { m_ColorTimer.Resume(); }
    void StopChangingColors() { m_ColorTimer.Pause(); }

private:
    void ChangeColor();

    Engine::Ref<SoundsMinigameAnimal> m_Animal;
    Utilities::Timer m_ColorTimer{COLOR_SWITCH_TIME};
    Engine::Ref<GenericMicrophone> m_Microphone;
    Engine::Ref<AnimalVolumeMeter> m_VolumeMeter;
    float m_ColorRampSpeed = 1;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
