#pragma once

namespace Engine {

/// Otherwise it goes dark when the user has left, as the desktop has it.
void KeepScreenOn(bool isKept);

}  // namespace Engine
