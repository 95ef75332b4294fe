/*
 * Attaches and removes listeners by clip name, on requests that have already been made. FindByClip
 * looks at the active ones first, then at the pending and the queued, so of several with the same
 * clip the first found is the one affected. ClearCallbacks goes by the names of resources, for a
 * collection by those of its members.
 */
#include "core/debugging/Devevid.h"
#include "engine/base/Errors.h"
#include "localisation_audio/voiceovers/VoiceoverManager.h"
#include "localisation_audio/voiceovers/VoiceoverResourceCollection.h"

namespace Vexly::Audio::Voiceovers {

using namespace Assets;

VoiceoverManager::Voiceover VoiceoverManager::FindByClip(std::string_view clipName) const {
    for (const VoiceoverList* list : {&_active, &_pending, &_queued}) {
        if (Voiceover voiceover = list->FindClip(clipName)) return voiceover;
    }
    return nullptr;
}

void VoiceoverManager::AddCallback(std::string_view clipName, ManagedVoiceover::Listener listener) {
    if (Voiceover voiceover = FindByClip(clipName)) return voiceover->AddListener(std::move(listener));
    Debugging::Devevid::LogWarning(
        "VoiceoverManager", "The VO: " + std::string(clipName) +
                                " is not currently playing, pending, or queued. VO OnEnd fired immediately.");
    // The listener itself must not be null.
    if (listener->OnEnd) listener->OnEnd(nullptr);
}

// Compares pointers, so it takes the same shared pointer that was given to AddCallback.
void VoiceoverManager::RemoveCallback(std::string_view clipName, const ManagedVoiceover::Listener& listener) {
    if (Voiceover voiceover = FindByClip(clipName)) voiceover->RemoveListener(listener);
}

void VoiceoverManager::ClearCallbacks(VoiceoverResource* resource) {
    if (!resource) throw Engine::ArgumentNullError("resource");
    auto* collection = dynamic_cast<VoiceoverResourceCollection*>(resource);
    if (!collection) return ClearCallbacksOf(resource->GetName());
    for (const auto& member : collection->GetVoiceovers()) {
        // A collection may have empty places.
        if (member) ClearCallbacksOf(member->GetName());
    }
}

void VoiceoverManager::ClearCallbacksOf(const std::string& clipName) {
    if (Voiceover voiceover = FindByClip(clipName)) voiceover->ClearListeners();
}

}  // namespace Vexly::Audio::Voiceovers
