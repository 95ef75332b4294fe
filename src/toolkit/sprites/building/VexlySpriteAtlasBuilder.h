#pragma once

#include "engine/drawing/Material.h"
#include "toolkit/sprites/VexlySpriteAtlasData.h"
#include "toolkit/sprites/building/AtlasBuilderResolution.h"
#include "toolkit/sprites/building/VexlySpriteAtlasBuildSettings.h"
#include "toolkit/sprites/building/VexlySpriteAtlasBuilderTextures.h"

namespace Vexly::Sprites {

/// What the tool that makes an atlas keeps beside it. The game doesn't need it.
class VexlySpriteAtlasBuilder : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;

    VexlySpriteAtlasBuilderTextureListContainer TextureInfoContainer;
    std::vector<VexlySpriteAtlasBuilderTextureListContainer> TextureGroupInfoContainers{1};
    std::vector<AtlasBuilderResolution> Resolutions;
    VexlySpriteAtlasBuildSettings Settings;
    int FinalAtlasWidth = 0;
    int FinalAtlasHeight = 0;
    float FinalAtlasWastage = 0;
    Engine::Ref<VexlySpriteAtlasData> AtlasData;
    std::vector<std::shared_ptr<Engine::Material>> AtlasMaterials;
    std::vector<std::shared_ptr<Engine::Texture>> AtlasTextures;

    /// A new builder makes one resolution.
    void Initialize();
    /// Call it before the builder is saved: it takes over the settings of an older one.
    void MigrateSettings();

private:
    VexlySpriteAtlasFlatSettings _flatSettings;
};

}  // namespace Vexly::Sprites
