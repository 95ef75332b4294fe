#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/PixelRect.h"
#include "engine/drawing/Version.h"

namespace Engine {

enum class TextureKind { Rgba, Rgb, Alpha };
/// Mipmapped is for pictures that are shown much smaller than they are.
enum class TextureFilter { Nearest, Smooth, Mipmapped };

/// A picture to draw with. Its pixels can be read and written here at any time; the graphics card gets
/// changed ones when it next draws them.
class Texture {
public:
    Texture(int width, int height, TextureKind kind = TextureKind::Rgba);
    explicit Texture(Image image);
    /// `read` gives the picture, of this size, whenever its pixels are needed and not in memory. If it can't,
    /// that is logged and nothing is seen.
    Texture(ImageSize size, std::function<Image()> read);
    virtual ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    const std::string& GetName() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    int GetWidth() const { return _image.width; }
    int GetHeight() const { return _image.height; }
    TextureKind GetKind() const;
    void SetFilter(TextureFilter filter);
    /// For pictures that hardly anybody reads: once drawn, the pixels stay on the graphics card alone, and
    /// come back when they are asked for.
    void SetMostlyDrawn() { _isMostlyDrawn = true; }
    /// How the picture is read, on any thread; none once it is in memory.
    std::function<Image()> GetReader() const { return _isUnread ? _read : nullptr; }
    /// Takes over what that gave, with smaller pictures of it, and brings it to the graphics card.
    void TakeRead(Image picture, std::vector<Image> smaller);
    /// Gives back the memory of a picture that can be read again and was never changed.
    void PutAside();

    /// Places outside the picture are clamped to its border or wrap around it, as the texture does.
    Color32 GetPixel(int x, int y) const;
    void SetPixel(int x, int y, Color32 color);
    /// Row by row from the bottom left.
    std::vector<Color32> GetPixels() const;
    /// As many as the texture has.
    void SetPixels(std::span<const Color32> pixels);

    const Image& GetImage() const;
    /// For who keeps it: what was drawn stays on the graphics card alone.
    Image CopyImage() const;
    /// To change many pixels at once. The texture counts as changed by this call.
    Image& EditImage();
    /// To change pixels of one part alone, which costs less to draw afterwards.
    Image& EditPart(const PixelRect& part);
    /// Takes over the pixels and the size of a picture, and keeps its own kind.
    void SetImage(Image image);
    /// Takes over a PNG or JPEG file. A damaged one, or one with more pixels, is logged and leaves the
    /// texture with 0 x 0 pixels.
    bool LoadImage(const Bytes& file, int mostPixels = LargestImageSide * LargestImageSide);

    /// Changes with what drawing with the texture shows.
    std::uint64_t GetVersion() const { return _version.GetNumber(); }

    /// A part that got new pixels. No two edits have the same number.
    struct Edit {
        std::uint64_t number;
        PixelRect part;
    };
    /// All that has changed since the texture had its base version.
    const std::vector<Edit>& GetEdits() const { return _edits; }
    std::uint64_t GetBaseVersion() const { return _baseVersion; }

    /// For drawing: puts the texture into one of the graphics card's places. What is enlarged needs no
    /// smaller pictures, and is drawn faster without.
    void Bind(int unit, bool isEnlarged = false) const;

protected:
    /// Its pixels are only on the graphics card.
    explicit Texture(ImageSize size);
    /// The graphics card has newer pixels than `_image`.
    void DrawnOver();
    unsigned GetHandle() const;
    /// Whether there are pixels here, too.
    bool HasImage() const { return !_image.bytes.empty(); }

private:
    void ChangeAll();
    void JoinOldestEdits();
    void LeaveCard();
    void ReadPicture() const;
    void Upload() const;
    void UploadSmaller() const;
    void UploadParts() const;
    Image ReadBack() const;
    void LeavePixelsOnCard() const;

    std::string _name;
    mutable Image _image;
    /// Already made for the graphics card.
    mutable std::vector<Image> _smaller;
    std::function<Image()> _read;
    mutable bool _isUnread = false;
    TextureFilter _filter = TextureFilter::Smooth;
    bool _isMostlyDrawn = false;
    Version _version;
    std::uint64_t _baseVersion = _version.GetNumber();
    std::vector<Edit> _edits;
    mutable unsigned _handle = 0;
    mutable bool _isImageNewer = true;
    /// Where pixels are newer than on the graphics card, unless all of them may be.
    mutable std::vector<PixelRect> _newerParts;
    mutable bool _isImageStale = false;
};

}  // namespace Engine
