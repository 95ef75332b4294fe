#pragma once

#include "localisation_audio/voiceovers/ClipVoiceover.h"

namespace Vexly::Audio::Voiceovers::Assets {

/// Its clips ship with the program.
class Voiceover : public ClipVoiceover {
public:
    /// Else there is one clip for all languages.
    bool IsLocalized = true;

    void Fields(Engine::FieldVisitor& f) override;

    /// Says this one in every language. None takes that back.
    void SetAudioClip(Clip clip);
    bool Equals(const VoiceoverResource& other) const override;

private:
    Clip FindClip() override;

    Clip _audioClip;
};

}  // namespace Vexly::Audio::Voiceovers::Assets
