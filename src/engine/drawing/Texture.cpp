#include "engine/drawing/Texture.h"

#include <algorithm>
#include <bit>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Gl.h"

namespace Engine {

namespace {

int ChannelsOf(TextureKind kind) {
    return kind == TextureKind::Rgba ? 4 : kind == TextureKind::Rgb ? 3 : 1;
}

int Fold(int place, int size, TextureWrap wrap) {
    if (wrap == TextureWrap::Clamp) return place < 0 ? 0 : place >= size ? size - 1 : place;
    int rest = place % size;
    return rest < 0 ? rest + size : rest;
}

struct PixelFormat {
    GLint stored;
    GLenum given;
};

PixelFormat FormatOf(int channels) {
    if (channels == 4) return {GL_RGBA8, GL_RGBA};
    if (channels == 3) return {GL_RGB8, GL_RGB};
    return {GL_R8, GL_RED};
}

/// Joins it to one of the others where that makes no more pixels.
void AddPart(std::vector<PixelRect>& parts, const PixelRect& part) {
    if (part.IsEmpty()) return;
    for (PixelRect& other : parts) {
        PixelRect both = other.Around(part);
        if (both.Area() > other.Area() + part.Area()) continue;
        other = both;
        return;
    }
    parts.push_back(part);
}

}  // namespace

Texture::Texture(int width, int height, TextureKind kind) : _image(width, height, ChannelsOf(kind)) {}

Texture::Texture(Image image) : _image(std::move(image)) {}

Texture::Texture(ImageSize size, std::function<Image()> read) : _read(std::move(read)), _isUnread(true) {
    _image.width = size.width;
    _image.height = size.height;
}

Texture::~Texture() {
    LeaveCard();
}

void Texture::LeaveCard() {
    if (_handle && Display::IsOpen()) glDeleteTextures(1, &_handle);
    _handle = 0;
    _isImageNewer = true;
}

void Texture::PutAside() {
    if (!_read) return;
    LeaveCard();
    _image.bytes = Bytes();
    _isImageStale = false;
    _isUnread = true;
}

TextureKind Texture::GetKind() const {
    return _image.channels == 4   ? TextureKind::Rgba
           : _image.channels == 3 ? TextureKind::Rgb
                                  : TextureKind::Alpha;
}

void Texture::SetWrap(TextureWrap wrap) {
    _wrap = wrap;
    _version.Change();
}

void Texture::SetFilter(TextureFilter filter) {
    _filter = filter;
    // What is on the graphics card lacks the smaller pictures.
    if (_handle) EditImage();
    _version.Change();
}

Color32 Texture::GetPixel(int x, int y) const {
    const Image& image = GetImage();
    if (image.bytes.empty()) return {0, 0, 0, 0};
    return image.Get(Fold(x, image.width, _wrap), Fold(y, image.height, _wrap));
}

void Texture::SetPixel(int x, int y, Color32 color) {
    Image& image = EditImage();
    if (!image.bytes.empty()) image.Set(Fold(x, image.width, _wrap), Fold(y, image.height, _wrap), color);
}

std::vector<Color32> Texture::GetPixels() const {
    const Image& image = GetImage();
    std::vector<Color32> pixels;
    pixels.reserve(image.bytes.size() / static_cast<std::size_t>(image.channels));
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x) pixels.push_back(image.Get(x, y));
    }
    return pixels;
}

void Texture::SetPixels(std::span<const Color32> pixels) {
    std::size_t count = static_cast<std::size_t>(GetWidth()) * static_cast<std::size_t>(GetHeight());
    if (pixels.size() != count) {
        throw ArgumentError("A texture of " + std::to_string(count) + " pixels can't take " +
                            std::to_string(pixels.size()));
    }
    Image& image = EditImage();
    auto pixel = pixels.begin();
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x) image.Set(x, y, *pixel++);
    }
}

const Image& Texture::GetImage() const {
    if (_isUnread) ReadPicture();
    if (_isImageStale) ReadBack();
    return _image;
}

Image& Texture::EditImage() {
    GetImage();
    _read = nullptr;
    _isImageNewer = true;
    _version.Change();
    return _image;
}

Image& Texture::EditPart(const PixelRect& part) {
    GetImage();
    _read = nullptr;
    if (!_isImageNewer) AddPart(_newerParts, part.Inside({0, 0, GetWidth(), GetHeight()}));
    _version.Change();
    return _image;
}

void Texture::SetImage(const Image& image) {
    EditImage() = image.WithChannels(_image.channels);
}

bool Texture::LoadImage(const Bytes& file) {
    try {
        SetImage(DecodeImage(file));
        return true;
    } catch (const FormatError& error) {
        Log::Exception("Texture \"" + _name + "\"", error);
        SetImage({});
        return false;
    }
}

void Texture::LeavePixelsOnCard() const {
    _image.bytes = Bytes();
    _isImageStale = true;
}

void Texture::DrawnOver() {
    LeavePixelsOnCard();
    _version.Change();
}

unsigned Texture::GetHandle() const {
    if (!_handle) glGenTextures(1, &_handle);
    if (_isImageNewer) Upload();
    if (!_newerParts.empty()) UploadParts();
    return _handle;
}

void Texture::Bind(int unit) const {
    // Before new pixels are uploaded, as that binds the texture, too.
    glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
    unsigned handle = GetHandle();
    glBindTexture(GL_TEXTURE_2D, handle);
    GLint wrap = _wrap == TextureWrap::Clamp ? GL_CLAMP_TO_EDGE : GL_REPEAT;
    GLint grown = _filter == TextureFilter::Nearest ? GL_NEAREST : GL_LINEAR;
    GLint shrunk = _filter == TextureFilter::Mipmapped ? GL_LINEAR_MIPMAP_LINEAR : grown;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, shrunk);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, grown);
}

void Texture::ReadPicture() const {
    _isUnread = false;
    try {
        Image picture = _read();
        _image = picture.channels == 4 ? std::move(picture) : picture.WithChannels(4);
    } catch (const Error& error) {
        Log::Exception("Texture \"" + _name + "\"", error);
        _image = Image(_image.width, _image.height);
    }
}

void Texture::Upload() const {
    GetImage();
    _isImageNewer = false;
    _newerParts.clear();
    PixelFormat format = FormatOf(_image.channels);
    glBindTexture(GL_TEXTURE_2D, _handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    // Told that smaller pictures will follow, drivers don't take memory twice.
    int smallerCount = std::bit_width(static_cast<unsigned>(std::max(_image.width, _image.height)));
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL,
                    _filter == TextureFilter::Mipmapped ? smallerCount : 0);
    glTexImage2D(GL_TEXTURE_2D, 0, format.stored, _image.width, _image.height, 0, format.given,
                 GL_UNSIGNED_BYTE, _image.bytes.empty() ? nullptr : _image.bytes.data());
    if (_isMostlyDrawn && _image.channels == 4) LeavePixelsOnCard();
    if (_filter == TextureFilter::Mipmapped) glGenerateMipmap(GL_TEXTURE_2D);
    if (_image.channels != 1) return;
    // Alpha alone draws white.
    for (GLenum color : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B})
        glTexParameteri(GL_TEXTURE_2D, color, GL_ONE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
}

void Texture::UploadParts() const {
    glBindTexture(GL_TEXTURE_2D, _handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_UNPACK_ROW_LENGTH, _image.width);
    for (const PixelRect& part : std::exchange(_newerParts, {})) {
        glTexSubImage2D(GL_TEXTURE_2D, 0, part.left, part.bottom, part.Width(), part.Height(),
                        FormatOf(_image.channels).given, GL_UNSIGNED_BYTE, _image.At(part.left, part.bottom));
    }
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
    if (_filter == TextureFilter::Mipmapped) glGenerateMipmap(GL_TEXTURE_2D);
}

void Texture::ReadBack() const {
    _isImageStale = false;
    _image.bytes.resize(static_cast<std::size_t>(_image.width) * static_cast<std::size_t>(_image.height) * 4);
    GLint current = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &current);
    GLuint frame = 0;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _handle, 0);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, _image.width, _image.height, GL_RGBA, GL_UNSIGNED_BYTE, _image.bytes.data());
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(current));
    glDeleteFramebuffers(1, &frame);
}

}  // namespace Engine
