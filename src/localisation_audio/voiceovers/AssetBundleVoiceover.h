#pragma once

#include "localisation_audio/voiceovers/ClipVoiceover.h"

namespace Vexly::Audio::Voiceovers::Assets {

/// Its clips lie in a bundle for each language: a folder of sounds, downloaded or shipped with the program.
class AssetBundleVoiceover : public ClipVoiceover {
private:
    Clip FindClip() override;
};

}  // namespace Vexly::Audio::Voiceovers::Assets
