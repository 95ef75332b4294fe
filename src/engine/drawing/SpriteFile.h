#pragma once

#include <memory>

#include "engine/drawing/Sprite.h"
#include "engine/objects/SettingsAsset.h"

namespace Engine {

/// What the settings asset "Sprites" says of pictures that stand alone; those of atlases say it themselves.
class SpriteSettings : public SettingsAsset {
public:
    void Fields(FieldVisitor& f) override;

    float PixelsPerUnit = Sprite::DefaultPixelsPerUnit;
};

/// Shares the texture with everyone who loads the same picture of the content.
std::shared_ptr<Sprite> LoadPictureSprite(const Path& file, const Path& folder);

/// Reads the description of a sprite in an atlas: {"texture": "Menu/Buttons@2x", "rectangle": [4, 4, 64, 32],
/// "pivot": [32, 16], "pixelsPerUnit": 2}. Both are in pixels; the pivot counts from the rectangle's corner.
/// The texture is looked for in the folder first.
std::shared_ptr<Sprite> LoadAtlasSprite(const Path& file, const Path& folder);

}  // namespace Engine
