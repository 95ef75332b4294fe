#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Event.h"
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
    /// Raised by that, and when progress comes from another device: what shows it begins anew.
    static inline Engine::Event<> ProgressionReset;
    /// Whether the player has just agreed to that, in a dialog that is closed now.
    static bool IsResetPopupConfirmed();
    /// Closes with either button. An empty caption leaves its button out.
    static void ShowMessageBox(const std::string& message, const std::string& title,
                               const std::string& confirmButtonText, const std::string& cancelButtonText,
                               Action closeAction, Action confirmAction, bool isLocalized);
    static void Close();
    static void Confirm();

private:
    static void TellAboutReset();
};

}  // namespace Vexly::Gameplay
