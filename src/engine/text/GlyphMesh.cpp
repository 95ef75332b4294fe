#include "engine/text/GlyphMesh.h"

#include <map>

#include "engine/base/Log.h"
#include "engine/text/DistanceField.h"
#include "engine/text/FontFile.h"

namespace Engine {

namespace {

constexpr int PixelsPerEm = 48;
/// Pixels around a glyph in which the texture still knows the distance to its outline.
constexpr int Reach = 4;

struct Cell {
    /// In ems from where the pen stands. Blanks have no size.
    Rect place;
    /// In shares of the texture.
    Rect part;
};

/// A texture that glyphs are put into as texts need them, in rows from the bottom. A full one stays for the
/// texts that already use it, while new texts begin another.
class GlyphPage {
public:
    explicit GlyphPage(int size)
        : _size(size), _texture(std::make_shared<Texture>(size, size, TextureKind::Alpha)) {}

    const std::shared_ptr<Texture>& GetTexture() const { return _texture; }

    /// None when the page is full.
    const Cell* Find(const FontFile& file, std::uint32_t glyph) {
        std::pair key{&file, glyph};
        if (auto known = _cells.find(key); known != _cells.end()) return &known->second;
        DistanceField field = MakeDistanceField(file.GetOutline(glyph, PixelsPerEm), Reach);
        const Image& picture = field.image;
        if (picture.bytes.empty()) return &_cells[key];
        if (!MakeRoom(picture)) return nullptr;
        Image& pixels = _texture->EditImage();
        for (int row = 0; row < picture.height; ++row)
            std::copy_n(picture.At(0, row), picture.width, pixels.At(_x, _y + row));
        Cell cell{Scaled(field.left, field.bottom, picture, PixelsPerEm), Scaled(_x, _y, picture, _size)};
        _x += picture.width;
        return &(_cells[key] = cell);
    }

private:
    static Rect Scaled(int x, int y, const Image& image, int unit) {
        auto share = [unit](int pixels) { return static_cast<float>(pixels) / static_cast<float>(unit); };
        return {share(x), share(y), share(image.width), share(image.height)};
    }
    bool MakeRoom(const Image& picture) {
        if (_x + picture.width > _size) {
            _x = 0;
            _y += _rowHeight;
            _rowHeight = 0;
        }
        _rowHeight = std::max(_rowHeight, picture.height);
        return picture.width <= _size && _y + _rowHeight <= _size;
    }

    int _size;
    std::shared_ptr<Texture> _texture;
    std::map<std::pair<const FontFile*, std::uint32_t>, Cell> _cells;
    int _x = 0;
    int _y = 0;
    int _rowHeight = 0;
};

class QuadWriter {
public:
    /// False when the page has no room for all glyphs; those that it has are there.
    bool Write(const TextLayout& layout, Vector2 origin, GlyphPage& page) {
        bool isComplete = true;
        for (const PlacedGlyph& glyph : layout.glyphs) {
            const Cell* cell = page.Find(*glyph.file, glyph.index);
            if (!cell)
                isComplete = false;
            else if (cell->place.width > 0)
                Add(glyph, origin + glyph.position, *cell);
        }
        return isComplete;
    }
    void MoveTo(Mesh& mesh) {
        mesh.Clear();
        mesh.SetVertices(std::move(_vertices));
        mesh.SetUvs(std::move(_uvs));
        mesh.SetColors(std::move(_colors));
        mesh.SetTriangles(std::move(_triangles));
    }

private:
    void Add(const PlacedGlyph& glyph, Vector2 pen, const Cell& cell) {
        auto first = static_cast<int>(_vertices.size());
        for (auto [right, up] : {std::pair{0, 0}, {0, 1}, {1, 1}, {1, 0}}) {
            auto corner = [=](const Rect& r) { return Vector2{r.x + r.width * right, r.y + r.height * up}; };
            Vector2 place = corner(cell.place) * glyph.size;
            if (glyph.isItalic) place.x += place.y * 0.2f;
            _vertices.push_back({pen.x + place.x, pen.y + place.y, 0});
            _uvs.push_back(corner(cell.part));
            _colors.push_back(glyph.color);
        }
        for (int corner : {0, 1, 2, 0, 2, 3}) _triangles.push_back(first + corner);
    }

    std::vector<Vector3> _vertices;
    std::vector<Vector2> _uvs;
    std::vector<Color32> _colors;
    std::vector<int> _triangles;
};

/// Enough for languages with few letters; those with thousands fill it and go on in large ones.
constexpr int FirstPageSize = 1024;
constexpr int LargePageSize = 2048;

/// Outlives the drawing context, which stays until the end of the process.
std::shared_ptr<GlyphPage>& GetPage() {
    static auto* page = new std::shared_ptr<GlyphPage>(std::make_shared<GlyphPage>(FirstPageSize));
    return *page;
}

}  // namespace

std::shared_ptr<const Texture> MakeGlyphMesh(const TextLayout& layout, Vector2 origin, Mesh& mesh) {
    QuadWriter writer;
    if (!writer.Write(layout, origin, *GetPage())) {
        GetPage() = std::make_shared<GlyphPage>(LargePageSize);
        writer = {};
        if (!writer.Write(layout, origin, *GetPage()))
            Log::Error("A text has more different characters than can be shown at once");
    }
    writer.MoveTo(mesh);
    return GetPage()->GetTexture();
}

std::string GlyphCoverage() {
    return R"(
        vec2 texels = fwidth(uv * vec2(textureSize(_MainTex, 0)));
        float inwards = (texture(_MainTex, uv).a - 0.5) * )" +
           std::to_string(2 * Reach) + R"(.0;
        float coverage = clamp(inwards / max(0.5 * (texels.x + texels.y), 0.001) + 0.5, 0.0, 1.0);)";
}

}  // namespace Engine
