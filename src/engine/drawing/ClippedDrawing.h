#pragma once

#include "engine/drawing/Clipping.h"
#include "engine/drawing/Shader.h"

namespace Engine {

class Camera;

/// Cuts what a camera draws while this exists.
class ClippedDrawing {
public:
    /// The setup's view is that of the camera.
    ClippedDrawing(const Camera& camera, const Shader::Setup& setup);
    ~ClippedDrawing() { Use(nullptr); }
    ClippedDrawing(const ClippedDrawing&) = delete;
    ClippedDrawing& operator=(const ClippedDrawing&) = delete;

    /// For all that is drawn from here on; none draws everything.
    void Use(const Clipping* clipping);

private:
    void CutToArea(const std::optional<Bounds>& area) const;
    void DrawMasks(const Clipping& clipping) const;

    const Camera& _camera;
    const Shader::Setup& _setup;
    const Clipping* _current = nullptr;
    int _whole[4];
};

}  // namespace Engine
