/*
 * Keeps a laid out text and its mesh in step with fields that may change at any time. Each query
 * compares the current text and style with those shown last and lays out again if they differ,
 * which also drops the texture. A missing texture thus tells UpdateMesh to build the mesh anew.
 */
#include "engine/text/TextMesh.h"

#include "engine/text/GlyphMesh.h"

namespace Engine {

const std::shared_ptr<Material>& TextMesh::GetPlainMaterial() {
    static const auto plain = [] {
        Shader::Add({.name = "Text",
                     .properties = {{"_MainTex", TextureSlot{}}, {"_Color", Color::White}},
                     .color = GlyphCoverage() + "return _Color * tint * vec4(1.0, 1.0, 1.0, coverage);"});
        return std::make_shared<Material>(Shader::Find("Text"));
    }();
    return plain;
}

TextMesh::TextMesh() {
    SetSharedMaterial(GetPlainMaterial());
}

void TextMesh::Fields(FieldVisitor& f) {
    Renderer::Fields(f);
    f("text", _text);
    f("font", _font);
    f("characterSize", _characterSize);
    f("color", _color);
    f("anchor", _anchor);
    f("alignment", _alignment);
    f("lineSpacing", _lineSpacing);
    f("richText", _isRichText);
}

// The language is left to its default, the program's current one, so changing that makes the next
// query lay the text out again.
TextStyle TextMesh::GetStyle() const {
    return {.font = _font,
            .size = _characterSize * UnitsPerEm,
            .color = Color32(_color),
            .isRich = _isRichText,
            .alignment = _alignment,
            .lineSpacing = _lineSpacing};
}

const TextLayout& TextMesh::GetLayout() const {
    TextStyle style = GetStyle();
    if (_shown.text != _text || _shown.style != style) {
        _shown.layout = LayOutText(_text, style);
        _shown.text = _text;
        _shown.style = std::move(style);
        _shown.texture = nullptr;
    }
    return _shown.layout;
}

Vector2 TextMesh::GetOrigin() const {
    Vector2 size = GetLayout().size;
    auto place = static_cast<int>(_anchor);
    // Anchors are numbered in rows of three. LowerCenter is 7, column 1 and row 2, so a box of 4
    // by 2 begins at (-2, 2).
    return {size.x * static_cast<float>(place % 3) / -2, size.y * static_cast<float>(place / 3) / 2};
}

Bounds TextMesh::GetLocalBounds() const {
    Vector2 corner = GetOrigin();
    Vector2 size = GetLayout().size;
    return {{corner.x, corner.y - size.y, 0}, {corner.x + size.x, corner.y, 0}};
}

void TextMesh::UpdateMesh() const {
    const TextLayout& layout = GetLayout();
    // The layout must be asked for first, as it may drop the texture. A new anchor moves the mesh
    // but needs no new layout.
    if (_shown.texture && _shown.anchor == _anchor) return;
    _shown.texture = MakeGlyphMesh(layout, GetOrigin(), _shown.mesh);
    _shown.anchor = _anchor;
}

const Mesh* TextMesh::GetMesh() const {
    UpdateMesh();
    return &_shown.mesh;
}

const Texture* TextMesh::GetTexture() const {
    UpdateMesh();
    return _shown.texture.get();
}

}  // namespace Engine
