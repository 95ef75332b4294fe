/*
 * Names the stored fields of an atlas and finds its pictures. A sprite's id leads to its name, and
 * the name to the drawing within one resolution. The resolution is either given by the caller or
 * chosen from the screen's scale.
 */
#include "toolkit/sprites/VexlySpriteAtlasData.h"

#include <algorithm>

#include "engine/culture/Format.h"
#include "toolkit/sprites/ScreenScale.h"

namespace Vexly::Sprites {

void SpriteData::Fields(Engine::FieldVisitor& f) {
    f("Name", Name);
    f("Vertices", Vertices);
    f("Uvs", Uvs);
    f("Indices", Indices);
    f("Material", Material);
    f.Accept("SourceTextureGuid");
    f.Accept("Anchor");
}

void AtlasDataResolution::Fields(Engine::FieldVisitor& f) {
    f("_scale", Scale);
    f("_sprites", Sprites);
}

std::string AtlasDataResolution::ToString() const {
    return Engine::Format("@{0}x", {Scale});
}

const SpriteData* AtlasDataResolution::Find(const std::string& name) const {
    auto place = std::ranges::find(Sprites, name, &SpriteData::Name);
    return place == Sprites.end() ? nullptr : &*place;
}

void VexlySpriteAtlasData::Fields(Engine::FieldVisitor& f) {
    f("_atlasName", _atlasName);
    f("_sprites", _sprites);
    f("_resolutions", _resolutions);
    f("_createdVersion", _createdVersion);
    f.Accept("_generatedVersion");
    f.Accept("_spriteDataList");
    f.CopyOnly("SourceBundle", SourceBundle);
}

int VexlySpriteAtlasData::FindSprite(const std::string& name) const {
    auto place = std::ranges::find(_sprites, name);
    return place == _sprites.end() ? -1 : static_cast<int>(place - _sprites.begin());
}

// Starts at the last, smallest scale and moves to a larger one while the screen reaches it. With
// scales 4, 2 and 1, a screen of 3 gets index 1 and a screen of 0.5 keeps index 2. An empty list
// gives -1.
int VexlySpriteAtlasData::GetCurrentResolutionIndex() const {
    int index = static_cast<int>(_resolutions.size()) - 1;
    while (index > 0 && ScreenScale::Get() >= _resolutions[static_cast<std::size_t>(index) - 1].Scale)
        --index;
    return index;
}

const std::vector<SpriteData>& VexlySpriteAtlasData::GetSpriteDataList() const {
    // The result is a reference, so the empty list must outlive the call.
    static const std::vector<SpriteData> none;
    int index = GetCurrentResolutionIndex();
    return index < 0 ? none : _resolutions[static_cast<std::size_t>(index)].Sprites;
}

const SpriteData* VexlySpriteAtlasData::GetSpriteDataByIndex(int resolution, int sprite) const {
    // A resolution of -1 comes from an atlas without resolutions. One past the end isn't caught
    // here: at() throws for it.
    if (resolution < 0 || sprite < 0 || sprite >= GetSpriteCount()) return nullptr;
    // Sought by name, so a resolution that lacks a picture gives none and not its neighbour.
    return _resolutions.at(static_cast<std::size_t>(resolution))
        .Find(_sprites[static_cast<std::size_t>(sprite)]);
}

}  // namespace Vexly::Sprites
