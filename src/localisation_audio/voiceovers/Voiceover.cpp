/*
 * Loads a voice-over's clip from the program's resources by folder and language, unless
 * SetAudioClip or the stored field gives one, which then goes before any search.
 */
#include "localisation_audio/voiceovers/Voiceover.h"

#include "engine/content/Resources.h"

namespace Vexly::Audio::Voiceovers::Assets {

void Voiceover::Fields(Engine::FieldVisitor& f) {
    ClipVoiceover::Fields(f);
    f("_isLocalized", IsLocalized);
    f("_audioClip", _audioClip);
}

void Voiceover::SetAudioClip(Clip clip) {
    // Lets go of the kept clip, which GetAudioClip would otherwise go on returning.
    OnEnded();
    _audioClip = std::move(clip);
    // Without a clip the name stays as it was.
    if (_audioClip) AudioClipName = _audioClip->GetName();
}

bool Voiceover::Equals(const VoiceoverResource& other) const {
    return ClipVoiceover::Equals(other) && IsLocalized == static_cast<const Voiceover&>(other).IsLocalized;
}

Clip Voiceover::FindClip() {
    if (_audioClip) return _audioClip;
    return FindInFolders(IsLocalized, [](const std::string& path, const std::string&) {
        return Engine::Resources::Load<Engine::AudioClip>(path);
    });
}

}  // namespace Vexly::Audio::Voiceovers::Assets
