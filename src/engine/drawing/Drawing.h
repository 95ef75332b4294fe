#pragma once

namespace Engine {

/// Makes the drawing's components and resources known, and lets cameras draw in every frame.
void RegisterDrawing();

}  // namespace Engine
