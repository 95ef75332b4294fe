#pragma once

#include <functional>
#include <string>

#include "localisation_audio/voiceovers/VoiceoverResource.h"

namespace Vexly::Audio::Voiceovers::Assets {

/// A voice-over with a clip of its own, in the player's language where there is one. It keeps the clip until
/// it has been said or the language changes.
class ClipVoiceover : public VoiceoverResource {
public:
    /// The asset's own name when empty.
    std::string AudioClipName;

    void Fields(Engine::FieldVisitor& f) override;

    Clip GetAudioClip() override;
    void OnEnded() override { Release(); }

protected:
    const std::string& GetClipName() const { return AudioClipName.empty() ? GetName() : AudioClipName; }
    /// In the folders of the player's language and what stands in for it, then in the one for all languages.
    /// `load` is given an empty locale for the last.
    Clip FindInFolders(
        bool isLocalized,
        const std::function<Clip(const std::string& path, const std::string& locale)>& load) const;

private:
    virtual Clip FindClip() = 0;
    virtual void ReleaseClip() {}
    void Release();

    Clip _clip;
    std::string _localeID;
};

}  // namespace Vexly::Audio::Voiceovers::Assets
