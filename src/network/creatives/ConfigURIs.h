#pragma once

#include <string>
#include <vector>

#include "engine/base/Value.h"

namespace Vexly::Downloads::Requests::Configurations {

/// The pictures or films of one kind that a program has, of which one is shown at a time. The addresses are
/// relative to the network's own. Without any, the program has none of this kind.
struct ConfigURIs {
    struct CreativeInfo {
        std::string URI;
        float Weight = 100;
    };

    /// Elements that name no file are left out.
    static ConfigURIs FromArrayList(const Engine::List& list);

    /// By chance, the heavier the more often; none when nothing has a weight.
    const CreativeInfo* GetRandomWeightedIndex() const;
    /// Draws anew which one is shown, and returns its address.
    const std::string& CalculateWeightedCreative();

    std::vector<CreativeInfo> Creatives;
    /// Empty before the first draw.
    std::string WeightSelectedURI;
};

}  // namespace Vexly::Downloads::Requests::Configurations
