/*
 * Names what the atlas tool stores and brings a builder's settings up to date.
 * Settings.IsInitialized decides whether the flat settings may still be copied over.
 */
#include "toolkit/sprites/building/VexlySpriteAtlasBuilder.h"

namespace Vexly::Sprites {

void VexlySpriteAtlasBuilder::Fields(Engine::FieldVisitor& f) {
    f("_textureInfoContainer", TextureInfoContainer);
    f("_textureGroupInfoContainers", TextureGroupInfoContainers);
    f("_resolutions", Resolutions);
    // Visited among the builder's own fields, not under a name of their own.
    _flatSettings.Fields(f);
    f("_settings", Settings);
    f("_finalAtlasWidth", FinalAtlasWidth);
    f("_finalAtlasHeight", FinalAtlasHeight);
    f("_finalAtlasWastage", FinalAtlasWastage);
    f("_atlasData", AtlasData);
    f("AtlasMaterials", AtlasMaterials);
    f("AtlasTextures", AtlasTextures);
}

void VexlySpriteAtlasBuilder::Initialize() {
    if (Resolutions.empty()) Resolutions.emplace_back();
    // Keeps a later MigrateSettings from overwriting a new builder's settings with the flat ones.
    Settings.IsInitialized = true;
}

void VexlySpriteAtlasBuilder::MigrateSettings() {
    if (std::exchange(Settings.IsInitialized, true)) return;
    // Copies only the shared part; settings such as DiscardColor keep their values.
    static_cast<VexlySpriteAtlasFlatSettings&>(Settings) = _flatSettings;
}

}  // namespace Vexly::Sprites
