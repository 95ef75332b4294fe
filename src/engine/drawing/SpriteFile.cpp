/*
 * Makes sprites from content files: one for a whole picture, one for a rectangle described in
 * JSON. Both get the texture through Resources and check sizes before a Sprite divides by them. A
 * picture that can't be found gives null, but a missing atlas texture throws, as the description
 * asked for it.
 */
#include "engine/drawing/SpriteFile.h"

#include "engine/content/Resources.h"
#include "engine/files/Json.h"
#include "engine/objects/Fields.h"

namespace Engine {

void SpriteSettings::Fields(FieldVisitor& f) {
    f("pixelsPerUnit", PixelsPerUnit);
}

std::shared_ptr<Sprite> LoadPictureSprite(const Path& file, const Path& folder) {
    // Content is looked up relative to the folder and without its ending: "Art/Menu/Play.png" in
    // "Art" becomes "Menu/Play".
    Path path = file.lexically_relative(folder).replace_extension();
    auto texture = Resources::LoadNear<Texture>(folder, path.string());
    if (!texture) return nullptr;
    const auto* settings = Resources::Load<SpriteSettings>("Sprites");
    float pixelsPerUnit = settings ? settings->PixelsPerUnit : Sprite::DefaultPixelsPerUnit;
    if (pixelsPerUnit <= 0) throw FormatError("a unit needs pixels");
    return std::make_shared<Sprite>(texture, pixelsPerUnit);
}

std::shared_ptr<Sprite> LoadAtlasSprite(const Path& file, const Path& folder) {
    Value document = ParseJson(Files::ReadText(file));
    auto find = [&](const char* name) {
        const Value* value = document.Find(name);
        return value ? *value : throw FormatError(std::string("a sprite needs a \"") + name + "\"");
    };
    const std::string path = FieldReading::Text(find("texture"));
    auto texture = Resources::LoadNear<Texture>(folder, path);
    if (!texture) throw FormatError("there is no texture \"" + path + "\"");
    float part[4], pivot[2];
    FieldReading::Numbers(find("rectangle"), part, 4);
    FieldReading::Numbers(find("pivot"), pivot, 2);
    float pixelsPerUnit = static_cast<float>(FieldReading::Number(find("pixelsPerUnit")));
    if (part[2] <= 0 || part[3] <= 0 || pixelsPerUnit <= 0) throw FormatError("a sprite needs a size");
    // A pivot of [32, 16] in a 64 by 32 rectangle becomes 0.5 and 0.5, the shares that Sprite
    // expects.
    auto sprite = std::make_shared<Sprite>(texture, Rect{part[0], part[1], part[2], part[3]},
                                           Vector2{pivot[0] / part[2], pivot[1] / part[3]}, pixelsPerUnit);
    // Sprites of one atlas share its texture, whose name the constructor took.
    sprite->SetName(file.stem());
    return sprite;
}

}  // namespace Engine
