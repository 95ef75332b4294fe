/*
 * Delays the right side of interleaved stereo by exchanging it with what the last block left in a
 * buffer.
 */
#include "localisation_audio/audio/SimulatedStereoAudio.h"

#include <utility>

#include "engine/objects/Fields.h"
#include "engine/sound/Mixer.h"

namespace Vexly::Audio {

void SimulatedStereoAudio::Fields(Engine::FieldVisitor& f) {
    f("_isEnabled", _isSimulating);
}

void SimulatedStereoAudio::SetSimulating(bool isSimulating) {
    auto lock = Engine::Mixer::Lock();
    _isSimulating = isSimulating;
}

void SimulatedStereoAudio::Filter(std::span<float> samples, int /*channels*/) {
    if (!_isSimulating) return;
    bool isFirst = _previous.empty();
    if (_previous.size() < samples.size()) _previous.resize(samples.size());
    if (isFirst) return;
    // Odd indices are the right side: of four samples, 1 and 3 are exchanged, which plays the old
    // ones and stores the new.
    for (std::size_t i = 1; i < samples.size(); i += 2) std::swap(samples[i], _previous[i]);
}

}  // namespace Vexly::Audio
