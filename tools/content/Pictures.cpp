#include "Pictures.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <numeric>

namespace ContentBuild {

namespace {

constexpr int MaxPageSize = 4096;
/// Between sprites, so that none shows its neighbour's edge when it is drawn smaller.
constexpr int Gap = 4;

struct Place {
    int x = 0;
    int y = 0;
};

struct Layout {
    int width = 0;
    int height = 0;
    std::vector<Place> places;
};

/// Shelves of falling height, on a page of this width.
Layout PackShelves(const std::vector<Bitmap>& bitmaps, int width) {
    std::vector<std::size_t> order(bitmaps.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, std::greater(), [&](std::size_t i) { return bitmaps[i].height; });
    Layout layout{width, 0, std::vector<Place>(bitmaps.size())};
    int x = Gap, y = Gap, shelfHeight = 0;
    for (std::size_t i : order) {
        if (x + bitmaps[i].width + Gap > width) {
            x = Gap;
            y += shelfHeight + Gap;
            shelfHeight = 0;
        }
        layout.places[i] = {x, y};
        x += bitmaps[i].width + Gap;
        shelfHeight = std::max(shelfHeight, bitmaps[i].height);
    }
    layout.height = y + shelfHeight + Gap;
    return layout;
}

/// The smallest page that holds everything.
Layout Pack(const std::vector<Bitmap>& bitmaps, const Path& atlas) {
    int widest = 0;
    for (const Bitmap& bitmap : bitmaps) widest = std::max(widest, bitmap.width + 2 * Gap);
    Layout best;
    for (int width = 64; width <= MaxPageSize; width += 64) {
        if (width < widest) continue;
        Layout layout = PackShelves(bitmaps, width);
        if (layout.height > MaxPageSize) continue;
        auto area = [](const Layout& l) { return l.width * l.height + std::max(l.width, l.height); };
        if (best.width == 0 || area(layout) < area(best)) best = std::move(layout);
    }
    if (best.width == 0)
        throw ContentError(atlas.string() + ": the drawings don't fit on one page; split the atlas");
    return best;
}

/// A drawing on a page. All lengths are pixels from the bottom left corner, the pivot's from that of the
/// rectangle.
struct PageSprite {
    std::string name;
    double x, y, width, height;
    double pivotX, pivotY;
};

struct Page {
    int width;
    int height;
    std::vector<PageSprite> sprites;
};

Page MakePage(const std::vector<Drawing>& drawings, int scale, const Path& target, const Path& description) {
    std::vector<Bitmap> bitmaps;
    for (const Drawing& drawing : drawings) bitmaps.push_back(drawing.Draw(scale));
    Layout layout = Pack(bitmaps, description);
    Bitmap picture(layout.width, layout.height);
    Page page{picture.width, picture.height, {}};
    for (std::size_t i = 0; i < drawings.size(); ++i) {
        Bitmap& bitmap = bitmaps[i];
        auto [left, top] = layout.places[i];
        for (int y = 0; y < bitmap.height; ++y)
            std::copy_n(&bitmap.At(0, y), bitmap.width, &picture.At(left, top + y));
        auto [pivotX, pivotY] = drawings[i].GetPivot();
        page.sprites.push_back({drawings[i].GetName(), double(left),
                                double(picture.height - top - bitmap.height), double(bitmap.width),
                                double(bitmap.height), pivotX * scale, bitmap.height - pivotY * scale});
    }
    WritePng(picture, target / AtlasPage(description, scale));
    return page;
}

std::string PathOf(Path file) {
    return file.replace_extension().generic_string();
}

void WriteJson(const nlohmann::ordered_json& document, const Path& file) {
    WriteText(file, document.dump() + '\n');
}

/// A quad: bottom left, bottom right, top left, top right.
nlohmann::ordered_json DescribeMesh(const PageSprite& sprite, const Page& page, int scale) {
    auto vertices = nlohmann::json::array(), uvs = nlohmann::json::array();
    for (auto [right, top] : {std::pair(0, 0), {1, 0}, {0, 1}, {1, 1}}) {
        double x = right * sprite.width, y = top * sprite.height;
        vertices.push_back({(x - sprite.pivotX) / scale, (y - sprite.pivotY) / scale});
        uvs.push_back({(sprite.x + x) / page.width, (sprite.y + y) / page.height});
    }
    return {{"Name", sprite.name}, {"Vertices", vertices}, {"Uvs", uvs}};
}

nlohmann::ordered_json DescribeResolution(const Page& page, int scale, const std::string& material) {
    auto sprites = nlohmann::ordered_json::array();
    for (const PageSprite& sprite : page.sprites) {
        sprites.push_back(DescribeMesh(sprite, page, scale));
        sprites.back()["Material"] = material;
    }
    return {{"_scale", scale}, {"_sprites", sprites}};
}

nlohmann::ordered_json DescribeSprite(const PageSprite& sprite, int scale, const std::string& texture) {
    return {{"texture", texture},
            {"rectangle", {sprite.x, sprite.y, sprite.width, sprite.height}},
            {"pivot", {sprite.pivotX, sprite.pivotY}},
            {"pixelsPerUnit", scale}};
}

}  // namespace

void MakePicture(const Path& svg, const Path& png) {
    Bitmap bitmap = Drawing(svg).Draw(1);
    WritePng(bitmap, png);
}

Path AtlasPage(const Path& description, int scale) {
    return description.parent_path() / (description.stem().string() + "@" + std::to_string(scale) + "x.png");
}

Path AtlasSprite(const Path& description, const std::string& name) {
    return description.parent_path() / description.stem() / (name + ".json");
}

Path AtlasMaterial(const Path& description, int scale) {
    return AtlasPage(description, scale).replace_extension(".json");
}

std::vector<Path> AtlasOutputs(const std::vector<std::string>& names, const Path& description) {
    std::vector<Path> outputs{description};
    for (const std::string& name : names) outputs.push_back(AtlasSprite(description, name));
    for (int scale : AtlasScales) {
        outputs.push_back(AtlasPage(description, scale));
        outputs.push_back(AtlasMaterial(description, scale));
    }
    return outputs;
}

void MakeAtlas(const std::vector<Drawing>& drawings, const Path& target, const Path& description) {
    auto names = nlohmann::ordered_json::array(), resolutions = nlohmann::ordered_json::array();
    for (const Drawing& drawing : drawings) names.push_back(drawing.GetName());
    for (int scale : AtlasScales) {
        Page page = MakePage(drawings, scale, target, description);
        std::string path = PathOf(AtlasPage(description, scale));
        resolutions.push_back(DescribeResolution(page, scale, path));
        WriteJson({{"shader", "Sprites/Blend Alpha"}, {"_MainTex", path}},
                  target / AtlasMaterial(description, scale));
        // The smallest scale comes last: one pixel a unit is what the screen shows.
        for (const PageSprite& sprite : page.sprites)
            WriteJson(DescribeSprite(sprite, scale, path), target / AtlasSprite(description, sprite.name));
    }
    std::string name = description.stem();
    nlohmann::ordered_json atlas{{"type", "VexlySpriteAtlasData"},
                                 {"_atlasName", name},
                                 {"_sprites", names},
                                 {"_resolutions", resolutions}};
    WriteJson({{"name", name}, {"components", nlohmann::ordered_json::array({atlas})}}, target / description);
}

}  // namespace ContentBuild
