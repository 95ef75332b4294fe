/*
 * Turns a configuration list into weighted addresses and draws one of them by chance, remembering
 * the last one drawn.
 */
#include "network/creatives/ConfigURIs.h"

#include "core/extensions/IDictionaryExtensions.h"
#include "engine/base/Random.h"

namespace Vexly::Downloads::Requests::Configurations {

ConfigURIs ConfigURIs::FromArrayList(const Engine::List& list) {
    using Vexly::Extensions::GetValue;
    ConfigURIs uris;
    for (const Engine::Value& element : list) {
        auto table = element.As<Engine::TablePtr>();
        // An element that isn't a table gets an empty address too, and so is dropped by the same
        // check.
        std::string uri = table ? GetValue(*table, "URI", "") : "";
        if (!uri.empty())
            uris.Creatives.push_back({uri, static_cast<float>(GetValue(*table, "Weight", 100))});
    }
    return uris;
}

// The result points into Creatives and holds only until that list changes.
const ConfigURIs::CreativeInfo* ConfigURIs::GetRandomWeightedIndex() const {
    float sum = 0;
    for (const CreativeInfo& creative : Creatives) sum += creative.Weight;
    if (sum <= 0) return nullptr;
    const float drawn = Engine::Random::Value();
    float share = 0;
    for (const CreativeInfo& creative : Creatives) {
        // Shares add up: weights 100 and 300 end at 0.25 and 1, so a draw of 0.4 picks the second.
        share += creative.Weight / sum;
        if (drawn <= share) return &creative;
    }
    return nullptr;
}

const std::string& ConfigURIs::CalculateWeightedCreative() {
    // When nothing is drawn, the earlier choice stays.
    if (auto creative = GetRandomWeightedIndex()) WeightSelectedURI = creative->URI;
    return WeightSelectedURI;
}

}  // namespace Vexly::Downloads::Requests::Configurations
