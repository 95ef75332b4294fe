/*
 * Draws on textures through framebuffers, and copies the result to the window or to memory.
 * Prepare() makes the framebuffer when it is first needed. Clearing, copying in and drawing hold a
 * Use, which notes the changed part, directs drawing here and puts back the earlier framebuffer
 * and viewport when its scope ends. Copies to the window and to memory bind framebuffers
 * themselves and don't bring back the earlier one, so they don't belong inside a Use.
 */
#include "engine/drawing/RenderTexture.h"

#include "engine/base/Errors.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Gl.h"
#include "engine/drawing/Material.h"
#include "engine/drawing/Mesh.h"
#include "engine/drawing/Shader.h"

namespace Engine {

RenderTexture::RenderTexture(int width, int height, Depth depth)
    : Texture(ImageSize{width, height}), _depth(depth) {}

RenderTexture::~RenderTexture() {
    if (!Display::IsOpen()) return;
    if (_frame) glDeleteFramebuffers(1, &_frame);
    if (_depthBuffer) glDeleteRenderbuffers(1, &_depthBuffer);
}

void RenderTexture::Prepare() {
    // New storage has undefined contents, so a texture without an image starts out transparent;
    // one that has an image keeps it.
    bool isBlank = !_frame && !HasImage();
    unsigned picture = GetHandle();
    if (_frame) return;
    glGenFramebuffers(1, &_frame);
    glBindFramebuffer(GL_FRAMEBUFFER, _frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture, 0);
    if (isBlank) {
        glClearColor(0, 0, 0, 0);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    if (_depth == Depth::None) return;
    glGenRenderbuffers(1, &_depthBuffer);
    glBindRenderbuffer(GL_RENDERBUFFER, _depthBuffer);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, GetWidth(), GetHeight());
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, _depthBuffer);
}

void RenderTexture::Clear(Color color) {
    Use use(*this);
    glClearColor(color.r, color.g, color.b, color.a);
    // Clearing depth obeys the depth mask, which the last shader may have switched off.
    glDepthMask(GL_TRUE);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

void RenderTexture::Copy(const Texture& source) {
    static const auto material = std::make_shared<Material>(Shader::Find("Copy"));
    Use use(*this);
    Matrix fill;
    // A quad one unit wide, doubled, spans -1 to 1, which is all of clip space.
    fill.m[0] = fill.m[5] = 2;
    if (Shader::Bind(*material, {.world = fill, .mainTexture = &source})) Mesh::Quad()->Draw();
}

bool RenderTexture::CanCopyParts() {
    static const bool isSupported = [] {
        GLint version = 0;
        glGetIntegerv(GL_MINOR_VERSION, &version);
        // glCopyImageSubData belongs to OpenGL ES from 3.2 on.
        return version >= 2;
    }();
    return isSupported;
}

void RenderTexture::CopyPart(RenderTexture& source, const PixelRect& part) {
    source.Prepare();
    Use use(*this, part);
    auto copy = [&](GLenum kind, unsigned from, unsigned to) {
        glCopyImageSubData(from, kind, 0, part.left, part.bottom, 0, to, kind, 0, part.left, part.bottom, 0,
                           part.Width(), part.Height(), 1);
    };
    copy(GL_TEXTURE_2D, source.GetHandle(), GetHandle());
    if (_depth == Depth::Buffered) copy(GL_RENDERBUFFER, source._depthBuffer, _depthBuffer);
}

void RenderTexture::Draw(const Mesh& mesh, const Material& material) {
    Use use(*this);
    Matrix fromPixels;
    // Takes x to x * 2 / width - 1: at a width of 200, 0 becomes -1, 100 becomes 0 and 200 becomes
    // 1.
    fromPixels.m[0] = 2.0f / static_cast<float>(GetWidth());
    fromPixels.m[5] = 2.0f / static_cast<float>(GetHeight());
    fromPixels.m[12] = fromPixels.m[13] = -1;
    if (Shader::Bind(material, {.world = fromPixels})) mesh.Draw();
}

void RenderTexture::CopyToWindow(const PixelRect& place) {
    Prepare();
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _frame);
    glBlitFramebuffer(0, 0, GetWidth(), GetHeight(), place.left, place.bottom, place.right, place.top,
                      GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void RenderTexture::CopyToMemory(const PixelRect& part, void* pixels, int rowLength) {
    Prepare();
    glBindFramebuffer(GL_FRAMEBUFFER, _frame);
    // The row length counts pixels, not bytes: 800 puts rows 3200 bytes apart. Both settings are
    // global and are put back below, or later reads would use them.
    glPixelStorei(GL_PACK_ROW_LENGTH, rowLength);
    glPixelStorei(GL_PACK_REVERSE_ROW_ORDER_ANGLE, GL_TRUE);
    glReadPixels(part.left, part.bottom, part.Width(), part.Height(), GL_BGRA_EXT, GL_UNSIGNED_BYTE, pixels);
    glPixelStorei(GL_PACK_REVERSE_ROW_ORDER_ANGLE, GL_FALSE);
    glPixelStorei(GL_PACK_ROW_LENGTH, 0);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

RenderTexture::Use::Use(RenderTexture& target, const PixelRect& part) {
    if (!Display::IsOpen()) throw InvalidOperationError("Nothing can be drawn before the display is open");
    // Read before Prepare(), which leaves its new framebuffer bound on the first call.
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &_previousFrame);
    glGetIntegerv(GL_VIEWPORT, _previousViewport);
    target.Prepare();
    target.DrawnOver();
    // Parts are joined if the rectangle around them is no larger than both together: columns 0 to
    // 10 and 10 to 20 of the same rows become one, 0 to 10 and 20 to 30 stay two.
    AddPart(target._changes, part);
    glBindFramebuffer(GL_FRAMEBUFFER, target._frame);
    glViewport(0, 0, target.GetWidth(), target.GetHeight());
}

RenderTexture::Use::~Use() {
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(_previousFrame));
    glViewport(_previousViewport[0], _previousViewport[1], _previousViewport[2], _previousViewport[3]);
}

}  // namespace Engine
