/*
 * Searches a list of requests by identity, by equal resource or by the name of the clip, going
 * from front to back.
 */
#include "localisation_audio/voiceovers/VoiceoverList.h"

#include <algorithm>

namespace Vexly::Audio::Voiceovers {

bool VoiceoverList::Contains(const value_type& voiceover) const {
    return std::ranges::find(*this, voiceover) != end();
}

VoiceoverList::value_type VoiceoverList::Find(const Assets::VoiceoverResource& resource) const {
    for (const value_type& voiceover : *this) {
        if (voiceover->GetResource().Equals(resource)) return voiceover;
    }
    return nullptr;
}

VoiceoverList::value_type VoiceoverList::FindClip(std::string_view name) const {
    for (const value_type& voiceover : *this) {
        // Asking for the clip may load it, so a search can cost a load for each request it passes.
        auto clip = voiceover->GetResource().GetAudioClip();
        if (clip && clip->GetName() == name) return voiceover;
    }
    return nullptr;
}

// Takes them out without stopping them or telling their listeners.
void VoiceoverList::Remove(const Assets::VoiceoverResource& resource) {
    std::erase_if(*this,
                  [&](const value_type& voiceover) { return voiceover->GetResource().Equals(resource); });
}

}  // namespace Vexly::Audio::Voiceovers
