#pragma once

namespace Engine {

/// Lets every running camera draw. Targets whose cameras see what they saw in the last frame are left alone.
void DrawCameras();

}  // namespace Engine
