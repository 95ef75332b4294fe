#pragma once

#include <string>
#include <vector>

#include "engine/files/Bytes.h"

namespace Engine {

struct DecodedSound {
    /// Empty when all went well.
    std::string problem;
    /// The channels of one moment beside each other.
    std::vector<float> samples;
    int channels = 0;
    int rate = 0;
};

/// What the library `sound_decoder` offers, as "DecodeSound": the first sound track of a file in any usual
/// format. More than two channels become two.
using DecodeSoundFunction = DecodedSound(Bytes file);

}  // namespace Engine
