/*
 * Translates between layer names and numbers by searching a small fixed table, with exact letter
 * case.
 */
#include "engine/objects/Layers.h"

#include <utility>

namespace Engine::Layers {

namespace {

// The numbers serve as bit positions in LayerMask, so they must stay within 0 to 31.
constexpr std::pair<int, std::string_view> Table[] = {
    {0, "Default"},
    {5, "UI"},
    {8, "GUI"},
    {9, "RenderCamera"},
    {10, "IgnoreRenderCamera"},
    {11, "Globe"},
    {12, "Movie"},
    {31, "VexlyNetworkHub"},
};

}  // namespace

int IndexOf(std::string_view name) {
    for (auto [index, layerName] : Table) {
        if (layerName == name) return index;
    }
    return -1;
}

std::string_view NameOf(int index) {
    for (auto [layer, name] : Table) {
        if (layer == index) return name;
    }
    return {};
}

}  // namespace Engine::Layers
