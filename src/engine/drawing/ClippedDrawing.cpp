/*
 * Limits drawing to a clipping's rectangle with the scissor and to its mask shapes with the
 * stencil buffer. Use switches from one clipping to another and does nothing when it gets the same
 * pointer again, so a row of renderers that share a clipping costs one switch. A null pointer
 * brings back the scissor box that was found at construction and turns the stencil test off.
 */
#include "engine/drawing/ClippedDrawing.h"

#include <cmath>

#include "engine/drawing/Camera.h"
#include "engine/drawing/Gl.h"
#include "engine/drawing/Mesh.h"

namespace Engine {

ClippedDrawing::ClippedDrawing(const Camera& camera, const Shader::Setup& setup)
    : _camera(camera), _setup(setup) {
    glGetIntegerv(GL_SCISSOR_BOX, _whole);
}

void ClippedDrawing::Use(const Clipping* clipping) {
    if (clipping == _current) return;
    _current = clipping;
    // The scissor comes first because glClear obeys it: DrawMasks then clears the stencil only
    // inside the area.
    CutToArea(clipping ? clipping->area : std::nullopt);
    if (clipping && !clipping->masks.empty())
        DrawMasks(*clipping);
    else
        glDisable(GL_STENCIL_TEST);
}

void ClippedDrawing::CutToArea(const std::optional<Bounds>& area) const {
    int left = _whole[0];
    int bottom = _whole[1];
    int right = left + _whole[2];
    int top = bottom + _whole[3];
    if (area) {
        Vector3 from = _camera.WorldToScreen(area->min);
        Vector3 to = _camera.WorldToScreen(area->max);
        left = std::max(left, static_cast<int>(std::lround(from.x)));
        bottom = std::max(bottom, static_cast<int>(std::lround(from.y)));
        right = std::min(right, static_cast<int>(std::lround(to.x)));
        top = std::min(top, static_cast<int>(std::lround(to.y)));
    }
    // An area wholly outside gives a negative size, which glScissor rejects, so it becomes an
    // empty box.
    glScissor(left, bottom, std::max(0, right - left), std::max(0, top - bottom));
}

/// Each mask counts up where all those around it did.
void ClippedDrawing::DrawMasks(const Clipping& clipping) const {
    static const Material material(Shader::Find("Mask"));
    glEnable(GL_STENCIL_TEST);
    glClearStencil(0);
    glClear(GL_STENCIL_BUFFER_BIT);
    glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
    int count = 0;
    for (const auto& mask : clipping.masks) {
        const Mesh* mesh = mask ? mask->GetMesh() : nullptr;
        if (!mesh) continue;
        Shader::Setup setup = _setup;
        setup.world = mask->GetTransform().GetMatrix();
        setup.mainTexture = mask->GetTexture();
        // With two masks the first turns 0 into 1, and the second turns 1 into 2 only where the
        // first was drawn. What follows is then seen only where the stencil holds 2.
        glStencilFunc(GL_EQUAL, count, 0xFF);
        if (Shader::Bind(material, setup)) mesh->Draw();
        ++count;
    }
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
    glStencilFunc(GL_EQUAL, count, 0xFF);
}

}  // namespace Engine
