/*
 * Carries a texture's pixels to the graphics card and back. Bind asks GetHandle, which creates the
 * OpenGL texture on first use and then uploads the whole picture or just its newer parts,
 * whichever is pending. ReadBack goes the opposite way when the pixels are on the card alone. The
 * flags _isImageNewer and _isImageStale tell which side is ahead. Uploading and reading back need
 * a current OpenGL context.
 */
#include <algorithm>
#include <bit>
#include <utility>

#include "engine/drawing/Display.h"
#include "engine/drawing/Gl.h"
#include "engine/drawing/Texture.h"

namespace Engine {

namespace {

struct PixelFormat {
    GLint stored;
    GLenum given;
};

PixelFormat FormatOf(int channels) {
    if (channels == 4) return {GL_RGBA8, GL_RGBA};
    if (channels == 3) return {GL_RGB8, GL_RGB};
    return {GL_R8, GL_RED};
}

/// What is empty gets its pixels later.
void UploadLevel(int level, const Image& image) {
    PixelFormat format = FormatOf(image.channels);
    glTexImage2D(GL_TEXTURE_2D, level, format.stored, image.width, image.height, 0, format.given,
                 GL_UNSIGNED_BYTE, image.bytes.empty() ? nullptr : image.bytes.data());
}

}  // namespace

void Texture::LeaveCard() {
    // With the display closed no OpenGL call is made, and the handle is just forgotten.
    if (_handle && Display::IsOpen()) glDeleteTextures(1, &_handle);
    _handle = 0;
    _isImageNewer = true;
}

void Texture::LeavePixelsOnCard() const {
    _image.bytes = Bytes();
    _isImageStale = true;
}

unsigned Texture::GetHandle() const {
    if (!_handle) glGenTextures(1, &_handle);
    if (_isImageNewer) Upload();
    // Upload empties this list, so parts are sent only when the whole picture wasn't.
    if (!_newerParts.empty()) UploadParts();
    return _handle;
}

void Texture::Bind(int unit, bool isEnlarged) const {
    // Before new pixels are uploaded, as that binds the texture, too.
    glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
    unsigned handle = GetHandle();
    // Needed even so, as GetHandle binds the texture only when it uploads something.
    glBindTexture(GL_TEXTURE_2D, handle);
    GLint grown = _filter == TextureFilter::Nearest ? GL_NEAREST : GL_LINEAR;
    GLint shrunk = _filter == TextureFilter::Mipmapped && !isEnlarged ? GL_LINEAR_MIPMAP_NEAREST : grown;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, shrunk);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, grown);
}

void Texture::Upload() const {
    if (_isUnread) ReadPicture();
    _isImageNewer = false;
    _newerParts.clear();
    glBindTexture(GL_TEXTURE_2D, _handle);
    // Rows lie without gaps: 5 RGB pixels take 15 bytes, where the default alignment of 4 would
    // expect 16.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    // Told that smaller pictures will follow, drivers don't take memory twice.
    int smallerCount = std::bit_width(static_cast<unsigned>(std::max(_image.width, _image.height)));
    // For 256 x 100 pixels the count is 9, enough for levels 1 to 8, the last being 1 x 1.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL,
                    _filter == TextureFilter::Mipmapped ? smallerCount : 0);
    UploadLevel(0, _image);
    if (_filter == TextureFilter::Mipmapped && !_image.bytes.empty()) UploadSmaller();
    // After the uploads, which need the bytes, and for four channels alone, as ReadBack fetches
    // RGBA.
    if (_isMostlyDrawn && _image.channels == 4) LeavePixelsOnCard();
    if (_image.channels != 1) return;
    // Alpha alone draws white.
    for (GLenum color : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B})
        glTexParameteri(GL_TEXTURE_2D, color, GL_ONE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
}

/// Drivers can make them, too, but would first have to compile programs for it.
void Texture::UploadSmaller() const {
    // TakeRead may have brought them already. The exchange below empties the member, so a later
    // upload can't use outdated ones.
    if (_smaller.empty()) _smaller = MakeSmaller(_image);
    int level = 0;
    for (const Image& image : std::exchange(_smaller, {})) UploadLevel(++level, image);
}

void Texture::UploadParts() const {
    glBindTexture(GL_TEXTURE_2D, _handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    // OpenGL then steps a whole picture row from one row of a part to the next. Upload counts on
    // 0, so it is set back below.
    glPixelStorei(GL_UNPACK_ROW_LENGTH, _image.width);
    for (const PixelRect& part : std::exchange(_newerParts, {})) {
        glTexSubImage2D(GL_TEXTURE_2D, 0, part.left, part.bottom, part.Width(), part.Height(),
                        FormatOf(_image.channels).given, GL_UNSIGNED_BYTE, _image.At(part.left, part.bottom));
    }
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
    if (_filter == TextureFilter::Mipmapped) glGenerateMipmap(GL_TEXTURE_2D);
}

Image Texture::ReadBack() const {
    Image image(_image.width, _image.height);
    // Nothing was drawn yet.
    if (!_handle) return image;
    // Remembered and bound again below, so that reading in the middle of drawing doesn't change
    // where the drawing goes.
    GLint current = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &current);
    GLuint frame = 0;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _handle, 0);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.bytes.data());
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(current));
    glDeleteFramebuffers(1, &frame);
    return image;
}

}  // namespace Engine
