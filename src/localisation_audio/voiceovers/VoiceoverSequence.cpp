#include "localisation_audio/voiceovers/VoiceoverSequence.h"

namespace Vexly::Audio::Voiceovers::Assets {

void VoiceoverSequence::Fields(Engine::FieldVisitor& f) {
    VoiceoverResourceCollection::Fields(f);
    f("_isLooping", IsLooping);
}

VoiceoverResource* VoiceoverSequence::MoveToNext() {
    std::size_t next = IsLooping && IsCurrentLast() ? 0 : _currentIndex + 1;
    if (!GetMember(next)) return nullptr;
    _currentIndex = next;
    return GetCurrent();
}

void VoiceoverSequence::Reset() {
    VoiceoverResourceCollection::Reset();
    _currentIndex = 0;
}

bool VoiceoverSequence::Equals(const VoiceoverResource& other) const {
    return VoiceoverResourceCollection::Equals(other) &&
           IsLooping == static_cast<const VoiceoverSequence&>(other).IsLooping;
}

}  // namespace Vexly::Audio::Voiceovers::Assets
