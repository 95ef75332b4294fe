/*
 * Sets a transform's scale as seen in the world, or puts all its local values back to neutral.
 */
#include "core/extensions/PlacementExtensions.h"

namespace Vexly::Extensions {

void PlacementExtensions::SetLossyScale(Engine::Transform& self, Engine::Vector3 lossyScale) {
    Engine::Vector3 local = self.GetLocalScale();
    Engine::Vector3 world = self.GetWorldScale();
    auto scaled = [](float local, float wanted, float world) {
        // A local scale of 2 that shows as 6, with 3 wanted, becomes 2 * 3 / 6 = 1. A world scale
        // of 0 can't be divided by.
        return world == 0 ? local : local * wanted / world;
    };
    self.SetLocalScale({scaled(local.x, lossyScale.x, world.x), scaled(local.y, lossyScale.y, world.y),
                        scaled(local.z, lossyScale.z, world.z)});
}

void PlacementExtensions::SetIdentity(Engine::Transform& self) {
    self.SetLocalPosition({});
    self.SetLocalRotation({});
    self.SetLocalScale({1, 1, 1});
}

}  // namespace Vexly::Extensions
