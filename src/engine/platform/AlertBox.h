#pragma once

namespace Engine {

/// Shows the device's alert, if there is one, as a box over the window, and waits for the player's answer.
/// False when there was nothing to show.
bool AskPlayer();

}  // namespace Engine
