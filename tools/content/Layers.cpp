/*
 * Turns an SVG file with named groups into an atlas of their pictures, a JSON template of nested
 * objects, and masks for the groups to be painted. LayerReader builds the tree of groups and
 * numbers those with shapes of their own. PlanLayers needs only the names from it, to list the
 * outputs; when the step runs, MakeLayers reads the file again, draws the layers, and hands them
 * to the atlas and to TemplateWriter. Both have to come to the same names, since the listed
 * outputs are the ones moved to the target.
 */
#include "Layers.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>
#include <sstream>

#include "DrawingCheck.h"
#include "Pictures.h"
#include "Xml.h"

namespace ContentBuild {

namespace {

// The distance in z between two turns when the drawing gives no "data-depth".
constexpr double DefaultDepth = 0.02;

struct Layer {
    std::string name;
    std::optional<Point> pivot;
    // This and isClear only say how the object starts. The layer gets its picture and its object
    // either way.
    bool isActive = true;
    bool isClear = false;
    /// Its turn to be drawn; none for a group that only holds others.
    std::optional<int> turn;
    std::vector<Layer> children;
};

// Here x and y are pixels of the whole drawing, with y downwards; z falls with the turn.
struct Place {
    double x = 0, y = 0, z = 0;
};

class LayerReader {
public:
    explicit LayerReader(const Path& svg) : _svg(svg), _document(ReadXml(svg)) {
        pugi::xml_node root = _document.child("svg");
        depth = root.attribute("data-depth").as_double(DefaultDepth);
        // Two endings come off: "Lion.layers.svg" becomes "Lion.layers", then "Lion".
        whole.name = svg.stem().stem();
        whole.pivot = ReadPivot(root);
        // After this the whole has a pivot in any case, and MakeLayers relies on it.
        if (!whole.pivot)
            whole.pivot = {root.attribute("width").as_double() / 2, root.attribute("height").as_double() / 2};
        ReadShapes(root, whole);
        // Only a shape outside the groups with ids, directly or in a group without one, gives the
        // whole a turn. It would have no group by which to draw it.
        if (whole.turn) throw ContentError(svg.string() + " draws something outside all layers");
    }

    Layer whole;
    double depth;

private:
    std::optional<Point> ReadPivot(const pugi::xml_node& group) const {
        const pugi::xml_attribute attribute = group.attribute("data-pivot");
        if (!attribute) return {};
        std::istringstream text(attribute.value());
        Point pivot;
        // The rest may only be blanks: "20 40 " passes, while "20" and "20 40 7" don't.
        if (text >> pivot.first >> pivot.second && (text >> std::ws).eof()) return pivot;
        throw MistakeIn(_svg, group, "\"" + text.str() + "\" isn't a pivot like \"20 40\"");
    }
    // Sorts what is in a group: groups with ids become children, other shapes belong to the layer
    // itself. A group without an id adds no level, so its shapes count as the layer's own.
    void ReadShapes(const pugi::xml_node& node, Layer& layer) {
        for (const pugi::xml_node& shape : node.children()) {
            std::string_view kind = shape.name();
            // Text and comments in the file are nodes without a name.
            if (kind.empty() || kind == "defs" || kind == "title") continue;
            if (kind != "g") {
                // The first shape of its own decides, and later ones change nothing. A group that
                // starts with a path gets 0 and the named group inside it 1; if the inner group
                // comes first, it gets 0 and the outer one 1.
                if (!layer.turn) layer.turn = _turn++;
            } else if (shape.attribute("id"))
                layer.children.push_back(ReadLayer(shape));
            else
                ReadShapes(shape, layer);
        }
    }
    Layer ReadLayer(const pugi::xml_node& group) {
        Layer layer{.name = group.attribute("id").value(),
                    .pivot = ReadPivot(group),
                    .isActive = std::string_view(group.attribute("display").value()) != "none",
                    .isClear = std::string_view(group.attribute("opacity").value()) == "0",
                    .turn = {},
                    .children = {}};
        ReadShapes(group, layer);
        return layer;
    }

    Path _svg;
    pugi::xml_document _document;
    int _turn = 0;
};

/// Those that show something.
void ListShown(const Layer& layer, std::vector<const Layer*>& shown) {
    if (layer.turn) shown.push_back(&layer);
    for (const Layer& child : layer.children) ListShown(child, shown);
}

// Lists a group before the groups in it, which needn't be the order of their turns. The pointers
// lead into the reader, which has to outlive them.
std::vector<const Layer*> ListShown(const LayerReader& reader) {
    std::vector<const Layer*> shown;
    ListShown(reader.whole, shown);
    return shown;
}

std::vector<std::string> NamesOf(const std::vector<const Layer*>& layers) {
    std::vector<std::string> names;
    for (const Layer* layer : layers) names.push_back(layer->name);
    return names;
}

// "Ear", "EarLine" and "Tail" give just "Ear".
std::vector<std::string> PaintedOf(const std::vector<std::string>& names) {
    std::vector<std::string> painted;
    std::ranges::copy_if(names, std::back_inserter(painted), [&](const std::string& name) {
        return std::ranges::find(names, name + "Line") != names.end();
    });
    return painted;
}

class TemplateWriter {
public:
    TemplateWriter(const std::vector<Drawing>& drawings, double depth, std::string atlas)
        : _depth(depth), _atlas(std::move(atlas)) {
        // Keeps pointers into the caller's vector, which must neither grow nor go while the writer
        // is in use.
        for (const Drawing& drawing : drawings) _drawings[drawing.GetName()] = &drawing;
    }

    nlohmann::ordered_json Describe(const Layer& layer, const Place& parent) const {
        Place place = PlaceOf(layer, parent);
        nlohmann::ordered_json object{{"name", layer.name}};
        if (!layer.isActive) object["active"] = false;
        // Relative to the parent, with y turned upwards: a layer at (120, 50) in a parent at (100,
        // 80) gets (20, 30).
        object["transform"]["position"] = {place.x - parent.x, parent.y - place.y, place.z - parent.z};
        if (layer.turn) object["components"] = nlohmann::ordered_json::array({DescribeSprite(layer)});
        for (const Layer& child : layer.children) object["children"].push_back(Describe(child, place));
        return object;
    }

private:
    // The place comes in as the parent's, so a group with neither shapes nor a pivot stays there,
    // and one with only a pivot keeps the parent's z. A layer that shows something lies at its
    // corner plus its pivot, which is a place in the whole drawing again. With a depth of 0.2 and
    // turn 3, z is -0.6.
    Place PlaceOf(const Layer& layer, Place place) const {
        if (layer.turn) {
            const Drawing& drawing = *_drawings.at(layer.name);
            place = {drawing.GetCorner().first + drawing.GetPivot().first,
                     drawing.GetCorner().second + drawing.GetPivot().second, -_depth * *layer.turn};
        } else if (layer.pivot) {
            place.x = layer.pivot->first;
            place.y = layer.pivot->second;
        }
        return place;
    }
    nlohmann::ordered_json DescribeSprite(const Layer& layer) const {
        nlohmann::ordered_json sprite{
            {"type", "VexlySprite"}, {"_atlasData", _atlas}, {"_currentSprite", layer.name}};
        // The picture itself is drawn with full opacity, so the object carries the alpha of 0.
        if (layer.isClear) sprite["_color"] = {1, 1, 1, 0};
        return sprite;
    }

    double _depth;
    std::string _atlas;
    std::map<std::string, const Drawing*> _drawings;
};

void MakeMask(const Drawing& drawing, const Path& png) {
    Bitmap mask = drawing.Draw(1);
    // White everywhere, so only the alpha tells the shape.
    for (Pixel& pixel : mask.pixels) pixel = {255, 255, 255, pixel.a};
    WritePng(mask, png);
}

Path MaskOf(const Path& output, const std::string& name) {
    return output / "Masks" / (name + ".png");
}

void MakeLayers(const Path& svg, const Path& target, const Path& output) {
    // Comes first, so that a misspelling is reported before the slow drawing begins.
    CheckDrawing(svg);
    LayerReader reader(svg);
    std::vector<Drawing> drawings;
    for (const Layer* layer : ListShown(reader)) drawings.emplace_back(svg, layer->name, layer->pivot);
    MakeAtlas(drawings, target, output / "Parts.json");
    auto painted = PaintedOf(NamesOf(ListShown(reader)));
    for (const Drawing& drawing : drawings) {
        if (std::ranges::find(painted, drawing.GetName()) != painted.end())
            MakeMask(drawing, target / MaskOf(output, drawing.GetName()));
    }
    TemplateWriter writer(drawings, reader.depth, (output / "Parts").generic_string());
    // The parent given for the whole is its own pivot at z 0, which puts the outermost object at
    // (0, 0, 0).
    auto whole = writer.Describe(reader.whole, {reader.whole.pivot->first, reader.whole.pivot->second});
    WriteText(target / (output.string() + ".json"), whole.dump() + '\n');
}

}  // namespace

Step PlanLayers(const Path& svg, const Path& output) {
    // The names are copies, so the reader may end with this line.
    auto names = NamesOf(ListShown(LayerReader(svg)));
    auto outputs = AtlasOutputs(names, output / "Parts.json");
    outputs.push_back(output.string() + ".json");
    for (const std::string& name : PaintedOf(names)) outputs.push_back(MaskOf(output, name));
    // The function runs long after this one has returned, so it holds copies of both paths.
    return {outputs, FingerprintOf(svg), [=](const Path& target) { MakeLayers(svg, target, output); }};
}

}  // namespace ContentBuild
