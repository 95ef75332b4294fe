/*
 * Changes the lightness of colours by way of HSL and reads colours from text. Parse cuts out what
 * stands between the brackets, and ReadChannels splits it at the commas; any failure there ends in
 * a warning and white.
 */
#include "toolkit/colours/ColorExtensions.h"

#include <optional>
#include <string>
#include <vector>

#include "core/debugging/Devevid.h"
#include "engine/culture/Numbers.h"
#include "toolkit/colours/HSLColor.h"

namespace Vexly::Colors {

using Engine::Color;
using Engine::Color32;

namespace {

/// Four numbers between commas.
std::optional<Color> ReadChannels(std::string_view text) {
    std::vector<float> channels;
    // The test includes text.size() so that an empty piece after a last comma is also tried.
    // Without a further comma, end is text.size(), and the next start lies beyond it and ends the
    // loop.
    for (std::size_t start = 0; start <= text.size();) {
        std::size_t end = std::min(text.find(',', start), text.size());
        auto channel =
            Engine::Numbers::Parse<float>(text.substr(start, end - start), Engine::NumberStyle::Any);
        if (!channel) return {};
        channels.push_back(*channel);
        start = end + 1;
    }
    if (channels.size() != 4) return {};
    return Color{channels[0], channels[1], channels[2], channels[3]};
}

}  // namespace

Color ColorExtensions::Darken(Color self, float amount) {
    HSLColor color = HSLColor::FromRGBA(self);
    // Takes away a share of the lightness: 0.5 with an amount of 0.2 becomes 0.4.
    color.SetL(color.GetL() - color.GetL() * amount);
    return color.ToRGBA();
}

Color32 ColorExtensions::Darken(Color32 self, float amount) {
    return Color32(Darken(Color(self), amount));
}

Color ColorExtensions::Lighten(Color self, float amount) {
    HSLColor color = HSLColor::FromRGBA(self);
    // Adds a share of what is missing to 1: 0.5 with an amount of 0.2 becomes 0.6.
    color.SetL(color.GetL() + (1 - color.GetL()) * amount);
    return color.ToRGBA();
}

Color ColorExtensions::Parse(std::string_view colorString) {
    // Without a bracket, find gives npos, and adding 1 wraps to 0, so the whole text is kept.
    std::string_view inner = colorString.substr(colorString.find('(') + 1);
    inner = inner.substr(0, inner.empty() ? 0 : inner.size() - 1);
    if (auto color = ReadChannels(inner)) return *color;
    Debugging::Devevid::LogWarning(
        "ColorExtensions",
        "Invalid color from parsing: " + std::string(colorString) + " returning white instead.");
    return Color::White;
}

}  // namespace Vexly::Colors
