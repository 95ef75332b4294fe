/*
 * Turns the hue of an animal while a microphone records something loud enough. The microphone
 * passes its volume to the meter, which resumes or pauses the colour timer; OnFrame advances that
 * timer, and its updates call ChangeColor.
 */
#include "minigames/sounds/SoundRecordingAnimal.h"

#include <cmath>

namespace Vexly::Gameplay::Sounds {

void AnimalVolumeMeter::SetAnimal(SoundRecordingAnimal* animal) {
    m_Animal = animal;
}

void AnimalVolumeMeter::UpdateMeter(float volume) {
    if (!m_Animal || !m_Animal->GetMicrophone() || !m_Animal->GetMicrophone()->IsRecording()) return;
    if (volume > VOLUME_THRESHOLD)
        m_Animal->StartChangingColors();
    else
        m_Animal->StopChangingColors();
}

void SoundRecordingAnimal::OnCreated() {
    MinigameAnimal::OnCreated();
    m_VolumeMeter = GetObject().Get<AnimalVolumeMeter>();
    if (m_VolumeMeter) m_VolumeMeter->SetAnimal(this);
    m_ColorTimer.SetHandlingPauseManager(true);
    m_ColorTimer.OnUpdate.AddOnce(this, &SoundRecordingAnimal::ChangeColor);
    // Restarting makes the colour round repeat.
    m_ColorTimer.OnDone.AddOnce(&m_ColorTimer, &Utilities::Timer::Restart);
}

void SoundRecordingAnimal::OnFrame() {
    MinigameAnimal::OnFrame();
    m_ColorTimer.Update();
}

void SoundRecordingAnimal::ChangeColor() {
    if (!m_Animal) return;
    const float hue = m_ColorTimer.GetRatio() * m_ColorRampSpeed + m_Animal->GetInitialColorRampHueValue();
    // Keeps only the fraction, as a full round is 1: a hue of 1.25 becomes 0.25.
    m_Animal->SetRampTextureHue(hue - std::floor(hue));
}

void SoundRecordingAnimal::SetMicrophone(GenericMicrophone* microphone) {
    m_Microphone = microphone;
    // OnCreated must have run by now, or the microphone gets an empty meter.
    if (m_Microphone) m_Microphone->m_VolumeMeter = m_VolumeMeter.Get();
}

}  // namespace Vexly::Gameplay::Sounds
