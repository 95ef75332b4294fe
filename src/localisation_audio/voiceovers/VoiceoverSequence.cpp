/*
 * Steps an index through the members. It starts at 0, so while that slot is filled the base
 * class's GetAudioClip plays it without moving on; going further is left to whoever calls
 * MoveToNext.
 */
#include "localisation_audio/voiceovers/VoiceoverSequence.h"

#include <algorithm>

namespace Vexly::Audio::Voiceovers::Assets {

void VoiceoverSequence::Fields(Engine::FieldVisitor& f) {
    VoiceoverResourceCollection::Fields(f);
    f("_isLooping", IsLooping);
}

void VoiceoverSequence::SetCurrent(VoiceoverResource* voiceover) {
    auto place = std::ranges::find_if(GetVoiceovers(), [&](const Member& member) {
        return member && voiceover ? member->Equals(*voiceover) : member == voiceover;
    });
    if (place != GetVoiceovers().end())
        _currentIndex = static_cast<std::size_t>(place - GetVoiceovers().begin());
}

VoiceoverResource* VoiceoverSequence::GetPrevious() const {
    // The index is unsigned, so at 0 the subtraction would wrap round.
    if (!IsCurrentFirst()) return GetMember(_currentIndex - 1);
    return IsLooping ? GetLast() : nullptr;
}

VoiceoverResource* VoiceoverSequence::MoveToNext() {
    // With three members, looping takes index 2 to 0; otherwise 3 lies past the end, GetMember
    // gives none and the index stays at 2.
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
