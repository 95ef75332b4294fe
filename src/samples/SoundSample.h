#pragma once

#include "engine/objects/Component.h"
#include "localisation_audio/voiceovers/VoiceoverResource.h"

/// Friends that each let something sound when they are tapped.
namespace SoundSample {

/// Listens to the buttons below its object.
class SoundBox : public Engine::Component {
public:
    void OnFirstFrame() override;

private:
    void ChangeMusic();
    void RollDrum();

    bool _isEvening = false;
};

/// Has something to say when it is tapped, and reports how it fares.
class Speaker : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;

private:
    void Speak();

    Engine::Ref<Vexly::Audio::Voiceovers::Assets::VoiceoverResource> _voiceover;
};

void Register();

}  // namespace SoundSample
