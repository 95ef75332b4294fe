#pragma once

#include "engine/canvas/CanvasGraphic.h"
#include "engine/canvas/Layout.h"
#include "engine/text/TextMesh.h"

namespace Engine {

enum class FontStyle { Normal, Bold, Italic, BoldAndItalic };
constexpr auto EnumNames(FontStyle) {
    using enum FontStyle;
    return std::to_array<EnumName<FontStyle>>(
        {{Normal, "Normal"}, {Bold, "Bold"}, {Italic, "Italic"}, {BoldAndItalic, "BoldAndItalic"}});
}

enum class HorizontalOverflow { Wrap, Overflow };
constexpr auto EnumNames(HorizontalOverflow) {
    return std::to_array<EnumName<HorizontalOverflow>>(
        {{HorizontalOverflow::Wrap, "Wrap"}, {HorizontalOverflow::Overflow, "Overflow"}});
}

/// Truncate leaves out the lines that don't fit.
enum class VerticalOverflow { Truncate, Overflow };
constexpr auto EnumNames(VerticalOverflow) {
    return std::to_array<EnumName<VerticalOverflow>>(
        {{VerticalOverflow::Truncate, "Truncate"}, {VerticalOverflow::Overflow, "Overflow"}});
}

/// How a canvas text is set. Sizes are lengths of an em in the canvas's units.
struct FontData {
    /// None stands for the default font.
    std::shared_ptr<Engine::Font> Font;
    float FontSize = 32;
    Engine::FontStyle FontStyle = Engine::FontStyle::Normal;
    TextAnchor Alignment = TextAnchor::MiddleCenter;
    /// Aligns what is seen of the glyphs, not the height of their lines.
    bool AlignByGeometry = false;
    /// Takes the largest size within the limits whose text fits the rectangle.
    bool BestFit = false;
    float MinSize = 10;
    float MaxSize = 50;
    bool RichText = true;
    float LineSpacing = 1;
    Engine::HorizontalOverflow HorizontalOverflow = Engine::HorizontalOverflow::Wrap;
    Engine::VerticalOverflow VerticalOverflow = Engine::VerticalOverflow::Overflow;

    void Fields(FieldVisitor& f);
    bool operator==(const FontData&) const = default;
};

/// A text in its rectangle.
class CanvasText : public CanvasGraphic, public LayoutSource {
public:
    CanvasText();

    void Fields(FieldVisitor& f) override;

    const std::string& GetText() const { return _text; }
    void SetText(std::string text);
    const FontData& GetFontData() const { return _fontData; }
    void SetFontData(FontData fontData);
    const std::shared_ptr<Font>& GetFont() const {
        return _fontData.Font ? _fontData.Font : Font::GetDefault();
    }
    void SetFont(std::shared_ptr<Font> font);

    /// What it needs within its width at the smallest size that it may take.
    float GetSmallestHeight() const;
    /// Index of each line's first character in the text, as it is broken within the current rectangle.
    std::vector<std::size_t> FindLineStarts() const;

    /// The tint alone: the colour is in the glyphs, so that coloured words keep theirs.
    Color GetTint() const override { return GetCrossFadeTint(); }
    const Mesh* GetMesh() const override;
    const Texture* GetTexture() const override;
    float GetPreferredSize(Axis axis) const override;

private:
    /// What was laid out last, and for what.
    struct Shown {
        std::string text;
        FontData fontData;
        Color color;
        Rect place;
        std::string language;
    };

    TextStyle GetStyle(float size, float maxWidth) const;
    float FindBestSize(Vector2 room) const;
    TextLayout LayOutWithin(Vector2 room) const;
    void DropHiddenLines(TextLayout& layout, float height) const;
    bool IsShown() const;
    void UpdateMesh() const;

    std::string _text;
    FontData _fontData;
    mutable Shown _shown;
    mutable std::shared_ptr<const Texture> _texture;
    mutable Mesh _mesh;
};

}  // namespace Engine
