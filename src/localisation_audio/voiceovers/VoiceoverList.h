#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "localisation_audio/voiceovers/ManagedVoiceover.h"

namespace Vexly::Audio::Voiceovers {

/// In the order in which they were asked for.
class VoiceoverList : public std::vector<std::shared_ptr<ManagedVoiceover>> {
public:
    bool Contains(const value_type& voiceover) const;
    /// The first whose resource is equal, or none.
    value_type Find(const Assets::VoiceoverResource& resource) const;
    /// The first that says this clip, or none.
    value_type FindClip(std::string_view name) const;
    /// All whose resources are equal.
    void Remove(const Assets::VoiceoverResource& resource);
};

}  // namespace Vexly::Audio::Voiceovers
