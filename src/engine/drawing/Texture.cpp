/*
 * Keeps a texture's pixels in main memory and records what changed in them. Reading goes through
 * GetImage, which first loads an unread picture or fetches pixels that are on the graphics card
 * alone. EditImage and EditPart build on it: they drop the reader, raise the version and mark what
 * the card has to get. A change of one part is listed as an edit, while a change of everything
 * starts a new base version with an empty list.
 */
#include "engine/drawing/Texture.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

namespace Engine {

namespace {

/// Looking for each of more takes longer than drawing a larger part now and then.
constexpr std::size_t MostEdits = 30;

int ChannelsOf(TextureKind kind) {
    return kind == TextureKind::Rgba ? 4 : kind == TextureKind::Rgb ? 3 : 1;
}

/// A picture in a file may have fewer channels than its texture.
std::function<Image()> ReadingRgba(std::function<Image()> read) {
    return [read = std::move(read)] { return read().WithChannels(4); };
}

}  // namespace

Texture::Texture(int width, int height, TextureKind kind) : _image(width, height, ChannelsOf(kind)) {}

Texture::Texture(Image image) : _image(std::move(image)) {}

Texture::Texture(ImageSize size, std::function<Image()> read)
    : _read(ReadingRgba(std::move(read))), _isUnread(true) {
    _image.width = size.width;
    _image.height = size.height;
}

Texture::Texture(ImageSize size) : _isImageStale(true) {
    _image.width = size.width;
    _image.height = size.height;
}

Texture::~Texture() {
    LeaveCard();
}

// Edits are counted from the base version, so whoever remembers an older number has to take the
// whole texture as changed.
void Texture::ChangeAll() {
    _version.Change();
    _baseVersion = GetVersion();
    _edits.clear();
}

/// Whoever has seen them all sees one new edit.
void Texture::JoinOldestEdits() {
    // At 31 edits the first 15 become one and 17 remain. The joined one has the highest number of
    // all though it stands first, so the list isn't sorted by number.
    auto end = _edits.begin() + MostEdits / 2;
    PixelRect all;
    for (auto edit = _edits.begin(); edit != end; ++edit) all = all.Around(edit->part);
    _version.Change();
    _edits.erase(_edits.begin() + 1, end);
    _edits.front() = {GetVersion(), all};
}

// Works only while the reader is there, which EditImage and EditPart drop. LeaveCard sets
// _isImageNewer, so the next GetHandle uploads again and reads the picture for that; the size
// stays known meanwhile.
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

void Texture::SetFilter(TextureFilter filter) {
    if (filter == _filter) return;
    _filter = filter;
    // What is on the graphics card lacks the smaller pictures.
    if (_handle) EditImage();
    ChangeAll();
}

Color32 Texture::GetPixel(int x, int y) const {
    const Image& image = GetImage();
    if (image.bytes.empty()) return {0, 0, 0, 0};
    return image.Get(std::clamp(x, 0, image.width - 1), std::clamp(y, 0, image.height - 1));
}

void Texture::SetPixel(int x, int y, Color32 color) {
    Image& image = EditImage();
    if (image.bytes.empty()) return;
    image.Set(std::clamp(x, 0, image.width - 1), std::clamp(y, 0, image.height - 1), color);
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
    if (_isImageStale) _image = ReadBack();
    _isImageStale = false;
    return _image;
}

Image Texture::CopyImage() const {
    return _isImageStale ? ReadBack() : GetImage();
}

Image& Texture::EditImage() {
    GetImage();
    // The reader goes only after GetImage, which may still have needed it.
    _read = nullptr;
    _isImageNewer = true;
    ChangeAll();
    return _image;
}

Image& Texture::EditPart(const PixelRect& part) {
    GetImage();
    _read = nullptr;
    PixelRect inside = part.Inside({0, 0, GetWidth(), GetHeight()});
    // When the whole picture is to be uploaded anyway, its parts need no list.
    if (!_isImageNewer) AddPart(_newerParts, inside);
    _version.Change();
    _edits.push_back({GetVersion(), inside});
    // Such pixels are also seen away from their own place.
    if (_filter == TextureFilter::Mipmapped)
        ChangeAll();
    else if (_edits.size() > MostEdits)
        JoinOldestEdits();
    return _image;
}

void Texture::SetImage(Image image) {
    EditImage() = std::move(image).WithChannels(_image.channels);
}

bool Texture::LoadImage(const Bytes& file, int mostPixels) {
    try {
        // The size is checked before decoding, so a picture with too many pixels is refused
        // without being unpacked.
        auto [width, height] = ReadImageSize(file);
        if (width * height > mostPixels)
            throw FormatError(fmt::format("{} x {} pixels are too many", width, height));
        SetImage(DecodeImage(file));
        return true;
    } catch (const FormatError& error) {
        Log::Exception("Texture \"" + _name + "\"", error);
        SetImage({});
        return false;
    }
}

// GetHandle must have run before the drawing: were _isImageNewer still set, the next GetHandle
// would upload an empty picture over what was drawn.
void Texture::DrawnOver() {
    LeavePixelsOnCard();
    ChangeAll();
}

void Texture::TakeRead(Image picture, std::vector<Image> smaller) {
    // The picture may have been read here in the meantime, and even edited; then what comes late
    // is dropped.
    if (!_isUnread) return;
    _isUnread = false;
    _smaller = std::move(smaller);
    _image = std::move(picture);
    GetHandle();
}

void Texture::ReadPicture() const {
    // Cleared before the attempt, so a picture that can't be read is tried and logged once, not at
    // every access.
    _isUnread = false;
    try {
        _image = _read();
    } catch (const Error& error) {
        Log::Exception("Texture \"" + _name + "\"", error);
        _image = Image(_image.width, _image.height);
    }
}

}  // namespace Engine
