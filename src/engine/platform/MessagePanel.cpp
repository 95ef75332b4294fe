/*
 * Lays out a message with its buttons and paints it pixel by pixel in memory. The constructor
 * fixes all sizes and places once; drawing and FindButton both work from these, so picture and
 * mouse agree. PressKey changes nothing but the selection, which shows at the next Draw. Rows
 * count from the bottom, while text hangs down from its top left corner.
 */
#include "engine/platform/MessagePanel.h"

#include <algorithm>
#include <cmath>

#include "engine/text/DistanceField.h"
#include "engine/text/FontFile.h"

namespace Engine {

namespace {

// Kept around the panel, between text and buttons, and between buttons; inside a button at least
// half of it is left on either side of the text.
constexpr int Margin = 24;
constexpr int ButtonHeight = 36;
constexpr int NarrowestButton = 96;
constexpr int NarrowestPanel = 320;

constexpr Color32 Paper{246, 246, 244};
constexpr Color32 Ink{40, 40, 40};
constexpr Color32 ButtonColor{226, 226, 222};
constexpr Color32 FrameColor{150, 150, 146};
constexpr Color32 SelectedFrameColor{30, 100, 200};

TextLayout LayOut(const std::string& text) {
    TextStyle style;
    style.size = 18;
    style.maxWidth = 480;
    return LayOutText(text, style);
}

int RoundUp(float length) {
    return static_cast<int>(std::ceil(length));
}

// Left and bottom belong to the part, right and top don't.
void Fill(Image& picture, const PixelRect& part, Color32 color) {
    for (int y = part.bottom; y < part.top; ++y) {
        for (int x = part.left; x < part.right; ++x) picture.Set(x, y, color);
    }
}

/// The share of the pixel that lies inside an outline, where distances reach one pixel.
float ToCoverage(std::uint8_t distance) {
    // Values up to 63 give no ink, 192 and more give full ink, and the middle, 127.5, gives one
    // half.
    return Clamp01(static_cast<float>(distance) / 127.5f - 0.5f);
}

void DrawGlyph(Image& picture, const PlacedGlyph& glyph, Vector2 pen) {
    std::vector<OutlineEdge> outline = glyph.file->GetOutline(glyph.index, glyph.size);
    // Moved before the field is made, so that fractions of a pixel in the pen's place shape the
    // edges.
    for (OutlineEdge& edge : outline) edge = {edge.from + pen, edge.to + pen};
    const DistanceField field = MakeDistanceField(outline, 1);
    // Only the part inside the picture is visited, so a glyph that sticks out is cut off.
    const PixelRect place =
        PixelRect{field.left, field.bottom, field.left + field.image.width, field.bottom + field.image.height}
            .Inside({0, 0, picture.width, picture.height});
    for (int y = place.bottom; y < place.top; ++y) {
        for (int x = place.left; x < place.right; ++x) {
            float coverage = ToCoverage(*field.image.At(x - field.left, y - field.bottom));
            Color below(picture.Get(x, y));
            picture.Set(x, y, Color32(below + (Color(Ink) - below) * coverage));
        }
    }
}

/// The text hangs down from this place.
void Write(Image& picture, const TextLayout& text, Vector2 topLeft) {
    for (const PlacedGlyph& glyph : text.glyphs) DrawGlyph(picture, glyph, topLeft + glyph.position);
}

}  // namespace

MessagePanel::MessagePanel(const std::string& text, const std::vector<std::string>& buttons)
    : _text(LayOut(text)) {
    for (const std::string& button : buttons) _buttons.push_back({LayOut(button), {}});
    // All buttons are as wide as the widest needs. Two short ones get 96 each, so row is 2 * 120 -
    // 24 = 216; with a short text the panel is 320 wide, and they reach from 52 to 148 and from
    // 172 to 268.
    int widest = NarrowestButton;
    for (const Button& button : _buttons) widest = std::max(widest, RoundUp(button.text.size.x) + Margin);
    const int row = static_cast<int>(_buttons.size()) * (widest + Margin) - Margin;
    _width = std::max({NarrowestPanel, row + 2 * Margin, RoundUp(_text.size.x) + 2 * Margin});
    _height = RoundUp(_text.size.y) + ButtonHeight + 3 * Margin;
    int left = (_width - row) / 2;
    for (Button& button : _buttons) {
        button.place = {left, Margin, left + widest, Margin + ButtonHeight};
        left += widest + Margin;
    }
}

Image MessagePanel::Draw() const {
    Image picture(_width, _height);
    Fill(picture, {0, 0, _width, _height}, Paper);
    Write(picture, _text, {Margin, static_cast<float>(_height - Margin)});
    for (const Button& button : _buttons) DrawButton(picture, button);
    return picture;
}

void MessagePanel::DrawButton(Image& picture, const Button& button) const {
    const auto& [text, place] = button;
    // Compared by address, so the button must be the one in _buttons and not a copy.
    const bool isSelected = &button == &_buttons[static_cast<std::size_t>(_selected)];
    const int frame = isSelected ? 2 : 1;
    Fill(picture, place, isSelected ? SelectedFrameColor : FrameColor);
    Fill(picture, {place.left + frame, place.bottom + frame, place.right - frame, place.top - frame},
         ButtonColor);
    const Vector2 room{static_cast<float>(place.Width()), static_cast<float>(place.Height())};
    // Half of the free room on each side: a text 20 high in a button of 36 begins 8 below its top.
    const Vector2 gap = (room - text.size) / 2;
    Write(picture, text, {static_cast<float>(place.left) + gap.x, static_cast<float>(place.top) - gap.y});
}

std::optional<int> MessagePanel::FindButton(Vector2 place) const {
    const auto x = static_cast<int>(place.x);
    const auto y = static_cast<int>(place.y);
    auto found = std::ranges::find_if(_buttons, [=](const Button& button) {
        return !button.place.Inside({x, y, x + 1, y + 1}).IsEmpty();
    });
    if (found == _buttons.end()) return {};
    return static_cast<int>(found - _buttons.begin());
}

std::optional<int> MessagePanel::PressKey(Key key) {
    const auto count = static_cast<int>(_buttons.size());
    if (key == Key::Submit) return _selected;
    if (key == Key::Next || key == Key::Right) _selected = (_selected + 1) % count;
    // Adding the count keeps the number from falling below 0: with three buttons, 0 goes to 2.
    if (key == Key::Left) _selected = (_selected + count - 1) % count;
    return {};
}

}  // namespace Engine
