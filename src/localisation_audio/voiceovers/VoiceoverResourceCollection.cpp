/*
 * Lets a group of voice-overs be played as if it were one, by passing the calls on to the member
 * that the subclass holds as current. GetAudioClip has to come first: it makes a choice when there
 * is none yet, and OnStarted and OnEnded then go to the current member.
 */
#include "localisation_audio/voiceovers/VoiceoverResourceCollection.h"

#include <algorithm>

namespace Vexly::Audio::Voiceovers::Assets {

void VoiceoverResourceCollection::Fields(Engine::FieldVisitor& f) {
    VoiceoverResource::Fields(f);
    f("_voiceovers", _voiceovers);
}

Clip VoiceoverResourceCollection::GetAudioClip() {
    VoiceoverResource* current = GetCurrent();
    if (!current) current = MoveToNext();
    return current ? current->GetAudioClip() : nullptr;
}

void VoiceoverResourceCollection::OnStarted() {
    if (VoiceoverResource* current = GetCurrent()) current->OnStarted();
}

void VoiceoverResourceCollection::OnEnded() {
    if (VoiceoverResource* current = GetCurrent()) current->OnEnded();
}

void VoiceoverResourceCollection::Reset() {
    for (const Member& member : _voiceovers) {
        if (member) member->Reset();
    }
}

bool VoiceoverResourceCollection::Equals(const VoiceoverResource& other) const {
    if (!VoiceoverResource::Equals(other)) return false;
    // The cast relies on the base comparison having turned away other kinds.
    auto& collection = static_cast<const VoiceoverResourceCollection&>(other);
    return std::ranges::equal(_voiceovers, collection._voiceovers, [](const Member& a, const Member& b) {
        // Order counts, and an empty slot equals only another empty slot.
        return a && b ? a->Equals(*b) : a == b;
    });
}

}  // namespace Vexly::Audio::Voiceovers::Assets
