/*
 * Connects the drawing code with the rest of the engine: component types, loaders for resources,
 * tasks around scene loading and the cameras' step in each frame. Loaders are registered by type
 * and file extension, so the requested type decides whether a .json file is read as a sprite, a
 * render texture or a material. RegisterDrawing does all this once.
 */
#include "engine/drawing/Drawing.h"

#include "engine/content/Resources.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/CameraDrawing.h"
#include "engine/drawing/LineRenderer.h"
#include "engine/drawing/MaterialFile.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/ParticleSystem.h"
#include "engine/drawing/PictureReading.h"
#include "engine/drawing/Sprite.h"
#include "engine/drawing/SpriteFile.h"
#include "engine/files/Json.h"
#include "engine/frame/FrameLoop.h"
#include "engine/objects/Types.h"

namespace Engine {

namespace {

// Only the size is read here. The function that decodes the pixels keeps its own copy of the path
// and reads the file again, so the file's bytes aren't held in between.
std::shared_ptr<Texture> LoadTexture(const Path& file) {
    // Much of what a scene loads isn't seen at once, and some of it never.
    auto texture = std::make_shared<Texture>(ReadImageSize(Files::ReadBytes(file)),
                                             [=] { return DecodeImage(Files::ReadBytes(file)); });
    texture->SetName(file.stem());
    texture->SetFilter(TextureFilter::Mipmapped);
    texture->SetMostlyDrawn();
    return texture;
}

std::shared_ptr<Sprite> LoadSprite(const Path& file, const Path& folder) {
    return file.extension() == ".json" ? LoadAtlasSprite(file, folder) : LoadPictureSprite(file, folder);
}

/// {"width": 512, "height": 512, "hasDepth": true}
std::shared_ptr<RenderTexture> LoadRenderTexture(const Path& file) {
    Value document = ParseJson(Files::ReadText(file));
    // A missing entry counts as 0 and fails like any size out of range. The check comes before the
    // conversion to int, which is undefined for numbers too large; 512.7 passes and becomes 512.
    auto read = [&](std::string_view name) {
        const Value* value = document.Find(name);
        double size = value ? value->AsNumber() : 0;
        if (size >= 1 && size <= LargestImageSide) return static_cast<int>(size);
        throw FormatError("a render texture needs a \"" + std::string(name) + "\" in pixels");
    };
    const Value* hasDepth = document.Find("hasDepth");
    // Without the entry the texture has no depth.
    bool isDeep = hasDepth && FieldReading::Bool(*hasDepth);
    auto texture = std::make_shared<RenderTexture>(
        read("width"), read("height"), isDeep ? RenderTexture::Depth::Buffered : RenderTexture::Depth::None);
    texture->SetName(file.stem());
    return texture;
}

}  // namespace

void RegisterDrawing() {
    static bool isRegistered = false;
    // The flag is set and tested in one step, so a second call adds no loader, task or camera step
    // twice.
    if (std::exchange(isRegistered, true)) return;
    Types::Register<Camera, MeshFilter, MeshRenderer, SpriteRenderer, ParticleSystem, LineRenderer,
                    SpriteSettings>();
    const std::vector<std::string> pictures{".png", ".jpg"};
    Resources::AddLoader(typeid(Texture), pictures, LoadTexture);
    Resources::AddLoader(typeid(Sprite), {".png", ".jpg", ".json"}, LoadSprite);
    Resources::AddLoader(typeid(RenderTexture), {".json"}, LoadRenderTexture);
    Resources::AddLoader(typeid(Material), {".json"}, LoadMaterial);
    SceneLoader::Preparing.Add(PictureReading::AddTasks);
    Resources::UnusedReleased.Add(PictureReading::PutUnshownAside);
    FrameLoop::Add(FramePhase::Cameras, DrawCameras);
}

}  // namespace Engine
