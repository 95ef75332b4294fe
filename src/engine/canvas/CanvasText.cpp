/*
 * Lays out a text and builds its glyph mesh when the mesh or the texture is asked for. Both go
 * through UpdateMesh, which returns early while text, font data, colour, place and language are
 * those last drawn. The setters store a changed value and mark the rectangle for layout, which
 * leaves the mesh to that comparison. Preferred sizes and line starts are measured by laying the
 * text out anew, without touching the mesh.
 */
#include "engine/canvas/CanvasText.h"

#include <algorithm>
#include <cmath>

#include "engine/text/GlyphMesh.h"

namespace Engine {

void FontData::Fields(FieldVisitor& f) {
    f("font", Font);
    f("fontSize", FontSize);
    f("fontStyle", FontStyle);
    f("alignment", Alignment);
    f("alignByGeometry", AlignByGeometry);
    f("bestFit", BestFit);
    f("minSize", MinSize);
    f("maxSize", MaxSize);
    f("richText", RichText);
    f("lineSpacing", LineSpacing);
    f("horizontalOverflow", HorizontalOverflow);
    f("verticalOverflow", VerticalOverflow);
}

CanvasText::CanvasText() {
    SetSharedMaterial(TextMesh::GetPlainMaterial());
    SetRaycastTarget(false);
}

void CanvasText::Fields(FieldVisitor& f) {
    CanvasGraphic::Fields(f);
    f("text", _text);
    // Visited with the same visitor, so these fields stand beside the text and not in a group of
    // their own.
    _fontData.Fields(f);
}

void CanvasText::SetText(std::string text) {
    if (text == _text) return;
    _text = std::move(text);
    GetRectangle().MarkForLayout();
}

void CanvasText::SetFontData(FontData fontData) {
    if (fontData == _fontData) return;
    _fontData = std::move(fontData);
    GetRectangle().MarkForLayout();
}

void CanvasText::SetFont(std::shared_ptr<Font> font) {
    // Changes a copy, so that SetFontData can compare it with the old data and mark the layout.
    FontData changed = _fontData;
    changed.Font = std::move(font);
    SetFontData(std::move(changed));
}

TextStyle CanvasText::GetStyle(float size, float maxWidth) const {
    auto style = _fontData.FontStyle;
    return {.font = _fontData.Font,
            .size = size,
            .color = Color32(GetColor()),
            .isRich = _fontData.RichText,
            .isBold = style == FontStyle::Bold || style == FontStyle::BoldAndItalic,
            .isItalic = style == FontStyle::Italic || style == FontStyle::BoldAndItalic,
            .alignment = static_cast<TextAlignment>(static_cast<int>(_fontData.Alignment) % 3),
            .lineSpacing = _fontData.LineSpacing,
            .maxWidth = _fontData.HorizontalOverflow == HorizontalOverflow::Wrap ? maxWidth : 0};
}

/// In whole units: a text doesn't shiver while its rectangle grows.
float CanvasText::FindBestSize(Vector2 room) const {
    auto fits = [&](int size) {
        Vector2 needed = LayOutText(_text, GetStyle(static_cast<float>(size), room.x)).size;
        return needed.x <= room.x && needed.y <= room.y;
    };
    int low = std::max(1, static_cast<int>(_fontData.MinSize));
    int high = std::max(low, static_cast<int>(_fontData.MaxSize));
    while (low < high) {
        // Rounds up, or the search would never end: between 10 and 11 it would try 10 over and
        // over. If no size fits, the least one is returned without having been tried.
        int middle = (low + high + 1) / 2;
        fits(middle) ? low = middle : high = middle - 1;
    }
    return static_cast<float>(low);
}

TextLayout CanvasText::LayOutWithin(Vector2 room) const {
    float size = _fontData.BestFit ? FindBestSize(room) : _fontData.FontSize;
    // A width of 0 stands for lines without a limit, so a rectangle without width gets 1 instead.
    return LayOutText(_text, GetStyle(size, std::max(room.x, 1.0f)));
}

std::vector<std::size_t> CanvasText::FindLineStarts() const {
    std::vector<std::size_t> starts;
    for (const TextLine& line : LayOutWithin(GetRectangle().GetSize()).lines) starts.push_back(line.begin);
    return starts;
}

float CanvasText::GetPreferredSize(Axis axis) const {
    float size = _fontData.BestFit ? _fontData.MaxSize : _fontData.FontSize;
    // The width is measured on unbroken lines, the height on lines broken at the current width,
    // which therefore has to be settled first.
    float maxWidth = axis == Axis::Horizontal ? 0 : std::max(1.0f, GetRectangle().GetWidth());
    // A little more than measured, as the same width must hold the same lines afterwards.
    return std::ceil(Along(LayOutText(_text, GetStyle(size, maxWidth)).size, axis));
}

float CanvasText::GetSmallestHeight() const {
    // No text with a height fits into 0, so best fit comes down to its least size here.
    return std::ceil(LayOutWithin({GetRectangle().GetWidth(), 0}).size.y);
}

void CanvasText::DropHiddenLines(TextLayout& layout, float height) const {
    if (_fontData.VerticalOverflow == VerticalOverflow::Overflow || layout.size.y <= height) return;
    auto count = static_cast<float>(layout.lines.size());
    float lineHeight = layout.size.y / count;
    // Whole lines only: three lines of 20 in a height of 50 leave 2 * 20 = 40. Glyphs count
    // downwards from 0, so one at -55 is dropped.
    float visible = std::floor(height / lineHeight) * lineHeight;
    std::erase_if(layout.glyphs, [&](const PlacedGlyph& glyph) { return -glyph.position.y > visible; });
    // The alignment then places what is left, not the full text.
    layout.size.y = visible;
}

bool CanvasText::IsShown() const {
    // Compares values instead of relying on the setters, since fields can also be written past
    // them.
    return _texture && _shown.place == GetRectangle().GetRect() && _shown.color == GetColor() &&
           _shown.text == _text && _shown.fontData == _fontData && _shown.language == TextLanguage;
}

void CanvasText::UpdateMesh() const {
    if (IsShown()) return;
    _shown = {_text, _fontData, GetColor(), GetRectangle().GetRect(), TextLanguage};
    Vector2 room{_shown.place.width, _shown.place.height};
    TextLayout layout = LayOutWithin(room);
    DropHiddenLines(layout, room.y);

    auto anchor = static_cast<int>(_fontData.Alignment);
    // Alignments count in rows of three, from the top left. Number 5 has remainder 2 and quotient
    // 1, so right is 1 and down is 0.5: at the right edge, halfway down.
    float right = static_cast<float>(anchor % 3) / 2;
    float down = static_cast<float>(anchor / 3) / 2;
    Vector2 origin{_shown.place.x + (room.x - layout.size.x) * right,
                   _shown.place.y + room.y - (room.y - layout.size.y) * down};
    _texture = MakeGlyphMesh(layout, origin, _mesh);
    // The first mesh serves to measure the glyphs as they are seen. The second is moved up or down
    // until their bounds, not the line heights, are aligned: with a wanted top of 90 and a seen
    // one of 84 it goes up by 6.
    if (!_fontData.AlignByGeometry || layout.glyphs.empty()) return;
    Bounds seen = _mesh.GetBounds();
    float top = _shown.place.y + room.y - (room.y - seen.Size().y) * down;
    _texture = MakeGlyphMesh(layout, {origin.x, origin.y + top - seen.max.y}, _mesh);
}

const Mesh* CanvasText::GetMesh() const {
    UpdateMesh();
    return &_mesh;
}

const Texture* CanvasText::GetTexture() const {
    // The texture may be asked for before the mesh, so it can't rely on GetMesh having run.
    UpdateMesh();
    return _texture.get();
}

}  // namespace Engine
