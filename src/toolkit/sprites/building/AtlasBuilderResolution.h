#pragma once

#include <compare>
#include <string>
#include <vector>

#include "engine/objects/Fields.h"

namespace Vexly::Sprites {

/// A scale at which the tool makes an atlas. Larger scales come first, as in the atlas.
class AssetResolution {
public:
    void Fields(Engine::FieldVisitor& f);

    float GetScale() const { return _scale; }
    void SetScale(float scale) {
        if (scale > 0) _scale = scale;
    }
    /// Pictures are cut into squares of this size.
    int GetDicingSize() const { return _dicingSize; }
    void SetDicingSize(int size) {
        if (size > 1) _dicingSize = size;
    }
    /// The longest side of a page.
    int MaxAtlasSize = 1024;
    bool IsEnabled = true;

    /// "@2x"
    std::string ToString() const;
    bool operator==(const AssetResolution& other) const { return _scale == other._scale; }
    std::partial_ordering operator<=>(const AssetResolution& other) const { return other._scale <=> _scale; }

private:
    float _scale = 1;
    int _dicingSize = 64;
};

/// A page that was made.
struct AtlasBuilderResolutionAtlas {
    /// In percent.
    float Wastage = 0;
    int Width = 0;
    int Height = 0;

    void Fields(Engine::FieldVisitor& f);
    /// "1024 x 512, 12.50% of wastage"
    std::string ToString() const;
};

/// With what the tool made at that scale.
class AtlasBuilderResolution : public AssetResolution {
public:
    void Fields(Engine::FieldVisitor& f);

    std::vector<AtlasBuilderResolutionAtlas> Atlases;
    float Reuse = 0;
    std::vector<std::string> Textures;
    std::vector<std::vector<std::string>> TextureGroups;
};

}  // namespace Vexly::Sprites
