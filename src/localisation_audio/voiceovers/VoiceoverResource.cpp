/*
 * Stores the settings shared by voice-overs, measures their clip and tells whether two of them
 * count as the same request.
 */
#include "localisation_audio/voiceovers/VoiceoverResource.h"

#include <typeinfo>

namespace Vexly::Audio::Voiceovers::Assets {

void VoiceoverResource::Fields(Engine::FieldVisitor& f) {
    f("_delayDuration", DelayDuration);
    f("_disableDuration", DisableDuration);
    f("_postPlaybackDelayDuration", PostPlaybackDelayDuration);
    f("_isForced", IsForced);
    f("_isQueueable", IsQueueable);
    f("_priority", Priority);
}

// Needs the clip, so it may load it; 0 without one.
float VoiceoverResource::GetPlaybackDuration() {
    Clip clip = GetAudioClip();
    return clip ? clip->GetLength() : 0;
}

// Compares the types first, which lets subclasses cast the other one once this has returned true.
// IsForced and PostPlaybackDelayDuration make no difference.
bool VoiceoverResource::Equals(const VoiceoverResource& other) const {
    return typeid(*this) == typeid(other) && GetName() == other.GetName() &&
           DelayDuration == other.DelayDuration && DisableDuration == other.DisableDuration &&
           IsQueueable == other.IsQueueable && Priority == other.Priority;
}

}  // namespace Vexly::Audio::Voiceovers::Assets
