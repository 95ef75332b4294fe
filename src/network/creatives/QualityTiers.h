#pragma once

#include "network/creatives/ConfigURIs.h"

namespace Vexly::Downloads::Requests::Configurations {

/// In some countries films are loaded in another size:
///     {"Slow": {"Resolution": "360", "Countries": ["KE"]}}
namespace QualityTiers {

/// Replaces those of the same name, and keeps the others.
void Add(const Engine::Table& tiers);
/// Makes "Owl_720.mp4" a "Owl_360.mp4" for players in such a country.
void Apply(ConfigURIs& videos);

}  // namespace QualityTiers

}  // namespace Vexly::Downloads::Requests::Configurations
