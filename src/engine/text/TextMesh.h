#pragma once

#include <array>

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Renderer.h"
#include "engine/text/TextLayout.h"

namespace Engine {

/// Which point of the text's box stands on the object's position.
enum class TextAnchor {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
constexpr auto EnumNames(TextAnchor) {
    using enum TextAnchor;
    return std::to_array<EnumName<TextAnchor>>({{UpperLeft, "UpperLeft"},
                                                {UpperCenter, "UpperCenter"},
                                                {UpperRight, "UpperRight"},
                                                {MiddleLeft, "MiddleLeft"},
                                                {MiddleCenter, "MiddleCenter"},
                                                {MiddleRight, "MiddleRight"},
                                                {LowerLeft, "LowerLeft"},
                                                {LowerCenter, "LowerCenter"},
                                                {LowerRight, "LowerRight"}});
}
constexpr auto EnumNames(TextAlignment) {
    using enum TextAlignment;
    return std::to_array<EnumName<TextAlignment>>({{Left, "Left"}, {Center, "Center"}, {Right, "Right"}});
}

/// A text that stands in the world. Its bounds are as wide as the advances of its characters.
class TextMesh : public Renderer {
public:
    /// Length of an em at character size 1.
    static constexpr float UnitsPerEm = 4;

    TextMesh();

    /// What texts are drawn with unless they have a material of their own.
    static const std::shared_ptr<Material>& GetPlainMaterial();

    void Fields(FieldVisitor& f) override;

    const std::string& GetText() const { return _text; }
    void SetText(std::string text) { _text = std::move(text); }
    const std::shared_ptr<Font>& GetFont() const { return _font ? _font : Font::GetDefault(); }
    void SetFont(std::shared_ptr<Font> font) { _font = std::move(font); }
    float GetCharacterSize() const { return _characterSize; }
    void SetCharacterSize(float size) { _characterSize = size; }
    void SetColor(Color color) { _color = color; }
    TextAnchor GetAnchor() const { return _anchor; }
    void SetAnchor(TextAnchor anchor) { _anchor = anchor; }

    /// How it lays out its text: for measuring others.
    TextStyle GetStyle() const;

    const Mesh* GetMesh() const override;
    const Texture* GetTexture() const override;
    Bounds GetLocalBounds() const override;

private:
    /// What was laid out last. Animations write fields without telling, so it is compared, not marked.
    struct Shown {
        std::string text;
        TextStyle style;
        TextLayout layout;
        TextAnchor anchor;
        std::shared_ptr<const Texture> texture;
        Mesh mesh;
    };

    const TextLayout& GetLayout() const;
    /// The upper left corner of the box.
    Vector2 GetOrigin() const;
    void UpdateMesh() const;

    std::string _text;
    std::shared_ptr<Font> _font;
    float _characterSize = 1;
    Color _color = Color::White;
    TextAnchor _anchor = TextAnchor::UpperLeft;
    TextAlignment _alignment = TextAlignment::Left;
    float _lineSpacing = 1;
    /// Whether the text has tags: <b>, <i>, <color=#RRGGBB>.
    bool _isRichText = true;
    mutable Shown _shown;
};

}  // namespace Engine
