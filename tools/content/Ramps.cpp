#include "Ramps.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "Drawing.h"

namespace ContentBuild {

namespace {

constexpr int Width = 256;
constexpr int Height = 4;

Pixel ParseColour(const std::string& text) {
    if (text.size() != 7 || text[0] != '#' ||
        text.find_first_not_of("0123456789abcdefABCDEF", 1) != text.npos)
        throw ContentError("\"" + text + "\" isn't a colour like #80c0ff");
    unsigned long rgb = std::stoul(text.substr(1), nullptr, 16);
    auto channel = [&](int shift) { return static_cast<std::uint8_t>(rgb >> shift & 255); };
    return {channel(16), channel(8), channel(0), 255};
}

Pixel Mix(Pixel a, Pixel b, double share) {
    auto mix = [&](int from, int to) {
        return static_cast<std::uint8_t>(std::lround(from + (to - from) * share));
    };
    return {mix(a.r, b.r), mix(a.g, b.g), mix(a.b, b.b), 255};
}

void MakeRamp(const std::vector<Pixel>& colours, const Path& png) {
    Bitmap ramp(Width, Height);
    for (int x = 0; x < Width; ++x) {
        double place = x * static_cast<double>(colours.size() - 1) / (Width - 1);
        auto from = std::min(static_cast<std::size_t>(place), colours.size() - 2);
        Pixel colour = Mix(colours[from], colours[from + 1], place - static_cast<double>(from));
        for (int y = 0; y < Height; ++y) ramp.At(x, y) = colour;
    }
    WritePng(ramp, png);
}

}  // namespace

std::vector<Step> PlanRamps(const Path& file, const Path& folder) {
    std::vector<Step> steps;
    try {
        auto ramps =
            nlohmann::json::parse(ReadText(file)).get<std::map<std::string, std::vector<std::string>>>();
        for (const auto& [name, texts] : ramps) {
            std::vector<Pixel> colours;
            for (const std::string& text : texts) colours.push_back(ParseColour(text));
            if (colours.size() < 2) throw ContentError(name + " needs two colours");
            Path output = folder / (name + ".png");
            steps.push_back({{output}, nlohmann::json(texts).dump(), [=](const Path& target) {
                                 MakeRamp(colours, target / output);
                             }});
        }
    } catch (const std::exception& error) {
        throw ContentError(file.string() + ": " + error.what());
    }
    return steps;
}

}  // namespace ContentBuild
