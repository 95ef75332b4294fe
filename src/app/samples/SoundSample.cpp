/*
 * Connects the buttons below an object with music, a drum roll, an effect and spoken names. Each
 * tap is logged first and then handed to the audio manager.
 */
#include "app/samples/SoundSample.h"

#include "engine/base/Log.h"
#include "engine/objects/SceneObject.h"
#include "localisation_audio/audio/AudioManager.h"
#include "touch_ui/buttons/UIButton.h"

namespace SoundSample {

using Vexly::Audio::AudioManager;
using Vexly::UI::Components::UIButton;

void SoundBox::OnFirstFrame() {
    AudioManager::GetInstance()->SetMusicAsLooping(true);
    // The handler copies the pointer to the button's name, not the text, so the name has to
    // outlive the button, as a literal does. Each name must belong to a child with a UIButton, as
    // both are used unchecked.
    auto connect = [this](const char* button, std::function<void()> play) {
        GetObject().FindChild(button)->Get<UIButton>()->ButtonFiredResponse.Add([=] {
            Engine::Log::Message(std::string(button) + " plays");
            play();
        });
    };
    connect("Sun", [this] { ChangeMusic(); });
    connect("Cloud", [this] { RollDrum(); });
    connect("Butterfly", [] { AudioManager::GetInstance()->PlaySFX("Success"); });
    for (const char* name : {"Lion", "Elephant"}) {
        // "Lion" becomes "Animals_Name_Lion". The handler keeps its own copy of this string.
        std::string line = "Animals_Name_" + std::string(name);
        connect(name, [line] { AudioManager::GetInstance()->PlayVOSFX(line); });
    }
}

void SoundBox::ChangeMusic() {
    // The flag starts as false: the first tap plays the animals' music, the second "Evening", the
    // third the animals' music again.
    AudioManager::GetInstance()->PlayMusic(_isEvening ? "Evening" : "ANIMALS_Music_MM_Music");
    _isEvening = !_isEvening;
}

void SoundBox::RollDrum() {
    AudioManager& audio = *AudioManager::GetInstance();
    // The audio manager is asked whether the roll is playing, so there is no flag here that could
    // fall out of step with it.
    if (audio.IsLoopingSFXPlaying("DrumRoll"))
        audio.StopLoopingSFX("DrumRoll", false);
    else
        audio.PlayLoopingSFX("DrumRoll", "DrumRollBegin", "DrumRoll", "DrumRollEnd");
}

void Register() {
    Engine::Types::Register<SoundBox>();
}

}  // namespace SoundSample
