#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/content/AssetCatalogue.h"

namespace Vexly::Sprites {

/// How a picture of an atlas is drawn at one scale.
struct SpriteData {
    std::string Name;
    std::vector<Engine::Vector3> Vertices;
    std::vector<Engine::Vector2> Uvs;
    /// For a quad whose corners run from the bottom left to the bottom right, the top left and the top right.
    std::vector<int> Indices{0, 3, 1, 2, 3, 0};
    /// Path of the material that shows its page.
    std::string Material;

    void Fields(Engine::FieldVisitor& f);
};

/// The pictures of an atlas, drawn for screens that show a unit with this many pixels.
struct AtlasDataResolution {
    float Scale = 1;
    std::vector<SpriteData> Sprites;

    void Fields(Engine::FieldVisitor& f);
    /// "@2x"
    std::string ToString() const;
    /// None when this scale lacks the picture.
    const SpriteData* Find(const std::string& name) const;
};

/// Describes an atlas, on the template that the content build makes of a folder of drawings. A sprite's id is
/// its place in the list of names; every resolution has the same order.
class VexlySpriteAtlasData : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;

    /// Where the pages' materials come from, by their names alone; from the content without one.
    std::shared_ptr<const Engine::AssetBundle> SourceBundle;

    const std::string& GetAtlasName() const { return _atlasName; }
    /// Of the tool that made it; empty for the oldest atlases.
    const std::string& GetCreatedVersion() const { return _createdVersion; }
    const std::vector<std::string>& GetSprites() const { return _sprites; }
    int GetSpriteCount() const { return static_cast<int>(_sprites.size()); }
    /// -1 for a name that the atlas lacks.
    int FindSprite(const std::string& name) const;

    /// The largest scale comes first; the last is the one that has everything.
    const std::vector<AtlasDataResolution>& GetResolutions() const { return _resolutions; }
    /// The one that suits the screen; -1 when there is none.
    int GetCurrentResolutionIndex() const;
    /// Of the resolution that suits the screen.
    const std::vector<SpriteData>& GetSpriteDataList() const;

    // By a sprite's id: of the resolution that has everything, of the one that suits the screen, or of any.
    // None when that resolution lacks the picture.

    const SpriteData* GetSpriteDataByIndex(int sprite) const {
        return GetSpriteDataByIndex(static_cast<int>(_resolutions.size()) - 1, sprite);
    }
    const SpriteData* GetCurrentResolutionSpriteDataByIndex(int sprite) const {
        return GetSpriteDataByIndex(GetCurrentResolutionIndex(), sprite);
    }
    const SpriteData* GetSpriteDataByIndex(int resolution, int sprite) const;

private:
    std::string _atlasName;
    std::string _createdVersion;
    std::vector<std::string> _sprites;
    std::vector<AtlasDataResolution> _resolutions;
};

}  // namespace Vexly::Sprites
