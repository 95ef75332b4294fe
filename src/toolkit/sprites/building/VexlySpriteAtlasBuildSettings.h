#pragma once

#include <string>

#include "engine/objects/Fields.h"

namespace Vexly::Sprites {

enum class VexlySpriteShaderType { PreMultipliedAlpha, BlendAlpha, Custom };
constexpr auto EnumNames(VexlySpriteShaderType) {
    using enum VexlySpriteShaderType;
    return std::to_array<Engine::EnumName<VexlySpriteShaderType>>(
        {{PreMultipliedAlpha, "PreMultipliedAlpha"}, {BlendAlpha, "BlendAlpha"}, {Custom, "Custom"}});
}

enum class VexlySpriteTextureCompression { Uncompressed, Reduced16Bit, Compressed };
constexpr auto EnumNames(VexlySpriteTextureCompression) {
    using enum VexlySpriteTextureCompression;
    return std::to_array<Engine::EnumName<VexlySpriteTextureCompression>>(
        {{Uncompressed, "Uncompressed"}, {Reduced16Bit, "Reduced16Bit"}, {Compressed, "Compressed"}});
}

/// Where a picture goes among the free places of a page. Several can be tried.
enum class VexlySpritePackingAlgorithm {
    BestAreaFit = 1,
    BestLongSideFit = 2,
    BestShortSideFit = 4,
    BottomLeftRule = 8,
};
constexpr auto EnumNames(VexlySpritePackingAlgorithm) {
    using enum VexlySpritePackingAlgorithm;
    return std::to_array<Engine::EnumName<VexlySpritePackingAlgorithm>>(
        {{BestAreaFit, "BestAreaFit"},
         {BestLongSideFit, "BestLongSideFit"},
         {BestShortSideFit, "BestShortSideFit"},
         {BottomLeftRule, "BottomLeftRule"}});
}

/// The settings that older atlas builders hold themselves.
struct VexlySpriteAtlasFlatSettings {
    VexlySpriteShaderType ShaderType = VexlySpriteShaderType::BlendAlpha;
    /// By name.
    std::string CustomShader;
    bool FixBilinearFiltering = true;
    int BilinearFilteringPassCount = 1;
    float ScaleFactor = 1;
    VexlySpritePackingAlgorithm PackAlgorithms = VexlySpritePackingAlgorithm::BottomLeftRule;
    bool UsePvrtcExtraPadding = false;
    int PvrtcExtraPadding = 9;
    bool UseDicing = false;
    bool NormalizeVertices = false;
    int MaxVerticesCount = 2;
    bool DetectIdentical = false;
    float ColorTolerance = 0.02f;
    float AlphaTolerance = 0.05f;
    bool CanCreateMultipleAtlases = true;
    VexlySpriteTextureCompression AtlasCompression = VexlySpriteTextureCompression::Uncompressed;
    bool AutoSyncFiles = true;
    bool UseResolutionInName = true;

    void Fields(Engine::FieldVisitor& f);
};

/// How an atlas is made of its pictures.
struct VexlySpriteAtlasBuildSettings : VexlySpriteAtlasFlatSettings {
    static constexpr std::string_view DebugTag = "VexlySpriteAtlasBuildSettings";

    bool DiscardPaddedTransparency = true;
    bool UseDithering = false;
    bool UseDiscardColor = false;
    Engine::Color32 DiscardColor{255, 0, 255};
    Engine::Color32 DiscardColorTolerance{0, 0, 0, 0};
    bool OverlapVertices = true;
    bool DeleteSourceTextures = false;
    bool UseSpriteGroups = false;
    /// False until the settings have been taken over from an older builder.
    bool IsInitialized = false;

    void Fields(Engine::FieldVisitor& f);

    static std::string SerializeToJson(const VexlySpriteAtlasBuildSettings& settings);
    /// Overwrites what the text holds. What is wrong with it is logged.
    static void DeserializeJson(std::string_view json, VexlySpriteAtlasBuildSettings& settingsToOverwrite);
};

}  // namespace Vexly::Sprites
