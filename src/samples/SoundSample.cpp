/*
 * Turns taps into sound. One component finds its buttons by name and ties each to music, a looping
 * drum roll, an effect or a spoken animal name, all through the shared audio manager. The other
 * speaks its own voiceover when its button fires and logs what becomes of it.
 */
#include "samples/SoundSample.h"

#include "core/debugging/Devevid.h"
#include "engine/objects/SceneObject.h"
#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/voiceovers/VoiceoverManager.h"
#include "touch_ui/buttons/UIButton.h"

namespace SoundSample {

using Engine::Ref;
using Vexly::Audio::AudioManager;
using Vexly::Audio::Voiceovers::VoiceoverManager;
using Vexly::Debugging::Devevid;
using Vexly::UI::Components::UIButton;

void SoundBox::OnFirstFrame() {
    AudioManager::GetInstance()->SetMusicAsLooping(true);
    // Wraps the action so that the log names the button before the sound is asked for. The handler
    // keeps its own copy of the action, but just a pointer to the name, so names must be literals
    // or live as long as the button.
    auto connect = [this](const char* button, std::function<void()> play) {
        Ref child = GetObject().FindChild(button);
        Ref(child->Get<UIButton>())->ButtonFiredResponse.Add([=] {
            Devevid::Log(std::string(button) + " plays");
            play();
        });
    };
    connect("Sun", [this] { ChangeMusic(); });
    connect("Cloud", [this] { RollDrum(); });
    connect("Butterfly", [] { AudioManager::GetInstance()->PlaySFX("Success"); });
    connect("Giraffe", [] { AudioManager::GetInstance()->PlaySFX("Tap"); });
    for (const char* name : {"Lion", "Elephant"}) {
        // "Lion" becomes "Animals_Name_Lion". The handler copies the line, which ends with this
        // turn of the loop.
        std::string line = "Animals_Name_" + std::string(name);
        connect(name, [line] { AudioManager::GetInstance()->PlayVOSFX(line); });
    }
}

void SoundBox::ChangeMusic() {
    AudioManager::GetInstance()->PlayMusic(_isEvening ? "Evening" : "ANIMALS_Music_MM_Music");
    // Flipped after playing, so the flag names the tune of the next tap and the two alternate.
    _isEvening = !_isEvening;
}

void SoundBox::RollDrum() {
    AudioManager& audio = *AudioManager::GetInstance();
    // The manager's own state decides, not a flag kept here, so a roll that has ended by other
    // means starts again on the next tap.
    if (audio.IsLoopingSFXPlaying("DrumRoll"))
        audio.StopLoopingSFX("DrumRoll", false);
    else
        audio.PlayLoopingSFX("DrumRoll", "DrumRollBegin", "DrumRoll", "DrumRollEnd");
}

void Speaker::Fields(Engine::FieldVisitor& f) {
    f("_voiceover", _voiceover);
}

void Speaker::OnFirstFrame() {
    Ref(GetObject().Get<UIButton>())->ButtonFiredResponse.Add([this] { Speak(); });
}

void Speaker::Speak() {
    // Builds one handler for each outcome. Name and event are captured by value, so a late
    // callback doesn't reach back into this object; a speaker called "Parrot" logs "Parrot
    // starts".
    auto report = [name = GetName()](const char* event) {
        return [=](auto*) { Devevid::Log(name + " " + event); };
    };
    VoiceoverManager::GetInstance().Play(_voiceover.Get(), {.OnStart = report("starts"),
                                                            .OnEnd = report("ends"),
                                                            .OnInterrupt = report("is interrupted"),
                                                            .OnIgnore = report("is ignored")});
}

void Register() {
    Engine::Types::Register<SoundBox, Speaker>();
}

}  // namespace SoundSample
