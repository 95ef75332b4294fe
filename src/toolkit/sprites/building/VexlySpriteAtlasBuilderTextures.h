#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Fields.h"

namespace Vexly::Sprites {

/// The point of a picture that lies at its sprite's origin.
enum class VexlySpriteAnchor {
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottomCenter,
    BottomRight,
    Custom,
};
constexpr auto EnumNames(VexlySpriteAnchor) {
    using enum VexlySpriteAnchor;
    return std::to_array<Engine::EnumName<VexlySpriteAnchor>>({{TopLeft, "TopLeft"},
                                                               {TopCenter, "TopCenter"},
                                                               {TopRight, "TopRight"},
                                                               {MiddleLeft, "MiddleLeft"},
                                                               {MiddleCenter, "MiddleCenter"},
                                                               {MiddleRight, "MiddleRight"},
                                                               {BottomLeft, "BottomLeft"},
                                                               {BottomCenter, "BottomCenter"},
                                                               {BottomRight, "BottomRight"},
                                                               {Custom, "Custom"}});
}

/// A picture that goes into an atlas.
class VexlySpriteAtlasBuilderTextureInfo {
public:
    VexlySpriteAtlasBuilderTextureInfo() = default;
    explicit VexlySpriteAtlasBuilderTextureInfo(std::string texturePath) {
        SetTexturePath(std::move(texturePath));
    }
    void Fields(Engine::FieldVisitor& f);

    const std::string& GetTexturePath() const { return _texturePath; }
    /// Also names the picture after its file.
    void SetTexturePath(std::string path);

    std::string Name;
    VexlySpriteAnchor Anchor = VexlySpriteAnchor::MiddleCenter;
    /// For VexlySpriteAnchor::Custom.
    float CustomAnchorX = 0;
    float CustomAnchorY = 0;
    bool OverlapVertices = false;
    bool IsEmpty = false;

private:
    std::string _texturePath;
};

struct VexlySpriteAtlasBuilderTextureListContainer {
    std::vector<VexlySpriteAtlasBuilderTextureInfo> TextureInfos;

    void Fields(Engine::FieldVisitor& f);
    bool Contains(std::string_view path) const;
    void Add(std::string path) { TextureInfos.emplace_back(std::move(path)); }
    /// As people count: "icon9" before "icon10". Those without a name come first.
    void SortByName();
    void SetOverlapForAll(bool overlap);
};

/// Below 0 when the first name comes first.
int NaturalSort(std::string_view string1, std::string_view string2);

}  // namespace Vexly::Sprites
