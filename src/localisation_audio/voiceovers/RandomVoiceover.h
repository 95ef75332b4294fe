/*
 * Draws the next member of a collection at random, with settings for the draw and for what is
 * disabled afterwards. MoveToNext makes the draw and turns the current member into the previous
 * one; GetCurrent and GetPrevious read the result. The pool belongs to the object, so what was
 * said is remembered between draws until Reset.
 */
#pragma once

#include "localisation_audio/voiceovers/VoiceoverResourceCollection.h"

namespace Vexly::Audio::Voiceovers::Assets {

/// What a disable period concerns.
enum class DisableDurationMode {
    All = 0,
    Default = All,
    /// Only the member that was said.
    Individual = 1,
};

// Default and All share the value 0, so both names mean the same mode.
constexpr auto EnumNames(DisableDurationMode) {
    using enum DisableDurationMode;
    return std::to_array<Engine::EnumName<DisableDurationMode>>(
        {{Default, "Default"}, {All, "All"}, {Individual, "Individual"}});
}

enum class RandomVoiceoverMode {
    /// Each member once before any comes again.
    Exhaustive = 0,
    Default = Exhaustive,
    /// Any but the last one.
    PreviousExcluded = 1,
    // Draws from all members, the last one included.
    PreviousIncluded = 2,
};

constexpr auto EnumNames(RandomVoiceoverMode) {
    using enum RandomVoiceoverMode;
    return std::to_array<Engine::EnumName<RandomVoiceoverMode>>({{Default, "Default"},
                                                                 {Exhaustive, "Exhaustive"},
                                                                 {PreviousExcluded, "PreviousExcluded"},
                                                                 {PreviousIncluded, "PreviousIncluded"}});
}

/// Says another of its members each time.
class RandomVoiceover : public VoiceoverResourceCollection {
public:
    DisableDurationMode DisableMode = DisableDurationMode::Default;
    RandomVoiceoverMode RandomMode = RandomVoiceoverMode::Default;

    void Fields(Engine::FieldVisitor& f) override;

    VoiceoverResource* GetCurrent() const override { return _current.Get(); }
    // Leaves the previous member and the pool as they are.
    void SetCurrent(VoiceoverResource* voiceover) override { _current = voiceover; }
    VoiceoverResource* MoveToNext() override;
    VoiceoverResource* GetPrevious() const override { return _previous.Get(); }
    void Reset() override;
    bool Equals(const VoiceoverResource& other) const override;

private:
    void LeaveOutCurrent();

    // None before the first draw and after Reset, unless SetCurrent gives one.
    Member _current;
    Member _previous;
    /// What may come next.
    std::vector<Member> _pool;
};

}  // namespace Vexly::Audio::Voiceovers::Assets
