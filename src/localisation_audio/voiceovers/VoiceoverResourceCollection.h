#pragma once

#include <vector>

#include "localisation_audio/voiceovers/VoiceoverResource.h"

namespace Vexly::Audio::Voiceovers::Assets {

/// Voice-overs of which one at a time is said.
class VoiceoverResourceCollection : public VoiceoverResource {
public:
    using Member = Engine::Ref<VoiceoverResource>;

    void Fields(Engine::FieldVisitor& f) override;

    const std::vector<Member>& GetVoiceovers() const { return _voiceovers; }
    void SetVoiceovers(std::vector<Member> voiceovers) { _voiceovers = std::move(voiceovers); }

    /// None before the first choice.
    virtual VoiceoverResource* GetCurrent() const = 0;
    virtual void SetCurrent(VoiceoverResource* voiceover) = 0;
    /// None, and nothing changes, when there is no further one.
    virtual VoiceoverResource* MoveToNext() = 0;
    /// What comes before the present one, or none.
    virtual VoiceoverResource* GetPrevious() const = 0;

    Clip GetAudioClip() override;
    void OnStarted() override;
    void OnEnded() override;
    void Reset() override;
    bool Equals(const VoiceoverResource& other) const override;

private:
    std::vector<Member> _voiceovers;
};

}  // namespace Vexly::Audio::Voiceovers::Assets
