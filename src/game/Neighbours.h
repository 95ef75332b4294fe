#pragma once

#include <functional>
#include <string>

namespace Engine {
class SceneObject;
}

namespace Vexly::Gameplay {

/// What other parts of the program do for the game's screens. They lie above the game, and put their own
/// functions here when they start; until then nothing is shown, and nobody waits for it.
namespace Neighbours {

using Action = std::function<void()>;

/// The button that leads to the maker's other games. Without a parent it finds its own place.
inline std::function<void(const std::string& location, Engine::SceneObject* parent)> ShowHubButton =
    [](const std::string&, Engine::SceneObject*) {};
inline std::function<void(bool clearCache)> RemoveHubButton = [](bool) {};

/// Calls one of the two when it is known whether the game may use the microphone; neither when the player has
/// to decide that elsewhere.
inline std::function<void(Action granted, Action denied)> AskForMicrophone = [](Action granted, Action) {
    granted();
};

}  // namespace Neighbours

}  // namespace Vexly::Gameplay
