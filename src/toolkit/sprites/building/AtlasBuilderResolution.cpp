/*
 * Names the stored fields of the tool's resolutions and pages, and writes both as short texts for
 * people to read.
 */
#include "toolkit/sprites/building/AtlasBuilderResolution.h"

#include "engine/culture/Format.h"

namespace Vexly::Sprites {

void AssetResolution::Fields(Engine::FieldVisitor& f) {
    f("_scale", _scale);
    f("_maxAtlasSize", MaxAtlasSize);
    f("_dicingSize", _dicingSize);
    f("_isEnabled", IsEnabled);
}

std::string AssetResolution::ToString() const {
    return Engine::Format("@{0}x", {_scale});
}

void AtlasBuilderResolutionAtlas::Fields(Engine::FieldVisitor& f) {
    f("_wastage", Wastage);
    f("_width", Width);
    f("_height", Height);
}

std::string AtlasBuilderResolutionAtlas::ToString() const {
    return Engine::Format("{0} x {1}, {2:F2}% of wastage", {Width, Height, Wastage});
}

void AtlasBuilderResolution::Fields(Engine::FieldVisitor& f) {
    // Fields isn't virtual and this one hides the base's, so the scale, sizes and switch are
    // visited only through this call.
    AssetResolution::Fields(f);
    f("_atlases", Atlases);
    f("_reuse", Reuse);
    f("_textures", Textures);
    f("_textureGroups", TextureGroups);
    // Named without a member, so no value is kept here.
    f.Accept("IsFoldout");
}

}  // namespace Vexly::Sprites
