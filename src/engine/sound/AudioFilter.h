#pragma once

#include <span>

#include "engine/objects/Component.h"

namespace Engine {

/// Changes the sound of every audio source on its object, before the sources' volumes.
class AudioFilter : public Component {
public:
    /// On the audio thread: the channels of one moment lie beside each other.
    virtual void Filter(std::span<float> samples, int channels) = 0;

    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace Engine
