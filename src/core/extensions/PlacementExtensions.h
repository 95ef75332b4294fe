#pragma once

#include "engine/objects/Transform.h"

namespace Vexly::Extensions {

inline namespace PlacementExtensions {

/// Gives the object this scale in the world. An axis that is squeezed flat stays so.
void SetLossyScale(Engine::Transform& self, Engine::Vector3 lossyScale);
/// Resets place, rotation and scale, so that the object coincides with its parent.
void SetIdentity(Engine::Transform& self);

}  // namespace PlacementExtensions

}  // namespace Vexly::Extensions
