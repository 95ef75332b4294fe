/*
 * Picks the next member of a set at random from a pool that RandomMode fills and thins out.
 * Exhaustive takes the last member out of the pool and refills it once it is empty,
 * PreviousExcluded refills it for each draw, and PreviousIncluded leaves it full. Reset forgets
 * the pool along with the current and previous members.
 */
#include "localisation_audio/voiceovers/RandomVoiceover.h"

#include <algorithm>

#include "engine/base/Random.h"

namespace Vexly::Audio::Voiceovers::Assets {

void RandomVoiceover::Fields(Engine::FieldVisitor& f) {
    VoiceoverResourceCollection::Fields(f);
    f("_disableMode", DisableMode);
    f("_randomMode", RandomMode);
}

VoiceoverResource* RandomVoiceover::MoveToNext() {
    const auto& members = GetVoiceovers();
    _previous = _current;
    // Leaving out the one member there is would empty the pool.
    if (members.size() == 1) {
        _current = members.front();
        return _current.Get();
    }
    if (RandomMode == RandomVoiceoverMode::Exhaustive) LeaveOutCurrent();
    if (_pool.empty() || RandomMode == RandomVoiceoverMode::PreviousExcluded) {
        _pool = members;
        if (RandomMode != RandomVoiceoverMode::PreviousIncluded) LeaveOutCurrent();
    }
    // Happens when the set has no members.
    if (_pool.empty()) return nullptr;
    _current = _pool[Engine::Random::Index(_pool.size())];
    return _current.Get();
}

// A member listed twice loses one entry and may still come again.
void RandomVoiceover::LeaveOutCurrent() {
    auto place = std::ranges::find(_pool, _current);
    if (_current && place != _pool.end()) _pool.erase(place);
}

void RandomVoiceover::Reset() {
    VoiceoverResourceCollection::Reset();
    _current = nullptr;
    _previous = nullptr;
    _pool.clear();
}

bool RandomVoiceover::Equals(const VoiceoverResource& other) const {
    if (!VoiceoverResourceCollection::Equals(other)) return false;
    auto& random = static_cast<const RandomVoiceover&>(other);
    return DisableMode == random.DisableMode && RandomMode == random.RandomMode;
}

}  // namespace Vexly::Audio::Voiceovers::Assets
