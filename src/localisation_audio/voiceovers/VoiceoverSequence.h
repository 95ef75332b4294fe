#pragma once

#include "localisation_audio/voiceovers/VoiceoverResourceCollection.h"

namespace Vexly::Audio::Voiceovers::Assets {

/// Says its members one after another.
class VoiceoverSequence : public VoiceoverResourceCollection {
public:
    /// The first member comes after the last one.
    bool IsLooping = false;

    void Fields(Engine::FieldVisitor& f) override;

    VoiceoverResource* GetCurrent() const override { return GetMember(_currentIndex); }
    /// Goes to the first member that is equal; without one, nothing changes.
    void SetCurrent(VoiceoverResource* voiceover) override;
    VoiceoverResource* GetFirst() const { return GetMember(0); }
    VoiceoverResource* GetLast() const { return GetMember(GetVoiceovers().size() - 1); }
    bool IsCurrentFirst() const { return _currentIndex == 0; }
    bool IsCurrentLast() const { return _currentIndex + 1 >= GetVoiceovers().size(); }
    VoiceoverResource* MoveToNext() override;
    VoiceoverResource* GetPrevious() const override;
    void Reset() override;
    bool Equals(const VoiceoverResource& other) const override;

private:
    VoiceoverResource* GetMember(std::size_t index) const {
        return index < GetVoiceovers().size() ? GetVoiceovers()[index].Get() : nullptr;
    }

    std::size_t _currentIndex = 0;
};

}  // namespace Vexly::Audio::Voiceovers::Assets
