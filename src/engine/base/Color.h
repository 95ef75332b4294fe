/*
 * Keeps colours in two forms: Color with floats for arithmetic, and Color32 with one byte per
 * channel. Both conversions are explicit, because the way to bytes loses precision.
 */
#pragma once

#include <cstdint>

namespace Engine {

/// Straight (not premultiplied) colour, 0 to 1.
struct Color {
    float r = 0;
    float g = 0;
    float b = 0;
    // Opaque by default, so a sum of colours has to start from Clear.
    float a = 1;

    // The operators work on alpha as well and do not clamp. Results may leave 0 to 1 until Color32
    // cuts them back.
    constexpr Color operator+(Color o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
    constexpr Color operator-(Color o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color operator*(float s) const { return {r * s, g * s, b * s, a * s}; }
    constexpr bool operator==(const Color&) const = default;

    static const Color White;
    static const Color Black;
    static const Color Clear;
};

// Defined out here because Color is still incomplete inside its own body.
inline constexpr Color Color::White{1, 1, 1, 1};
inline constexpr Color Color::Black{0, 0, 0, 1};
inline constexpr Color Color::Clear{0, 0, 0, 0};

struct Color32 {
    std::uint8_t r = 0;
    std::uint8_t g = 0;
    std::uint8_t b = 0;
    std::uint8_t a = 255;

    constexpr Color32() = default;
    constexpr Color32(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255)
        : r(r), g(g), b(b), a(a) {}
    /// Cuts fractions off: 0.5 becomes 127.
    constexpr explicit Color32(Color c) : r(Byte(c.r)), g(Byte(c.g)), b(Byte(c.b)), a(Byte(c.a)) {}
    constexpr explicit operator Color() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }
    constexpr bool operator==(const Color32&) const = default;

private:
    static constexpr std::uint8_t Byte(float v) {
        // Clamps before the cast, as converting a float that does not fit a byte is undefined.
        // Only 1 and above give 255: 0.999 gives 254.
        return v <= 0 ? 0 : v >= 1 ? 255 : static_cast<std::uint8_t>(v * 255.0f);
    }
};

}  // namespace Engine
