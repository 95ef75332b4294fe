#pragma once

#include <vector>

#include "engine/sound/AudioFilter.h"

namespace Vexly::Audio {

/// Gives sound of one channel some width: the right side comes one block later.
class SimulatedStereoAudio : public Engine::AudioFilter {
public:
    void Fields(Engine::FieldVisitor& f) override;

    bool IsSimulating() const { return _isSimulating; }
    void SetSimulating(bool isSimulating);

    void Filter(std::span<float> samples, int channels) override;

private:
    bool _isSimulating = true;
    std::vector<float> _previous;
};

}  // namespace Vexly::Audio
