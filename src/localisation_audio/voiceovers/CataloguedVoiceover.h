#pragma once

#include "localisation_audio/voiceovers/ClipVoiceover.h"

namespace Vexly::Audio::Voiceovers::Assets {

/// Its clips come from the asset catalogue, which gets them back once they have been said.
class CataloguedVoiceover : public ClipVoiceover {
public:
    /// Else there is one clip for all languages.
    bool IsLocalized = true;

    ~CataloguedVoiceover() override { OnEnded(); }

    void Fields(Engine::FieldVisitor& f) override;
    bool Equals(const VoiceoverResource& other) const override;

private:
    Clip FindClip() override;
    void ReleaseClip() override;

    std::string _audioClipPath;
};

}  // namespace Vexly::Audio::Voiceovers::Assets
