#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/objects/SceneObject.h"

namespace Vexly::Gameplay {

class GenericFunctions {
public:
    using Action = std::function<void()>;

    /// Below the object too, but for what lies on one of the ignored layers.
    static void ChangeLayersRecursively(Engine::SceneObject& object, const std::string& name,
                                        const std::vector<std::string>& layersToIgnore = {});
    /// Forgets which animals were played, and how they were coloured. What the player heard and recorded, and
    /// their settings, stay.
    static void ResetProgression();
    /// Whether the player has just agreed to that, in a dialog that is closed now.
    static bool IsResetPopupConfirmed();
    static void Close();
    static void Confirm();
};

}  // namespace Vexly::Gameplay
