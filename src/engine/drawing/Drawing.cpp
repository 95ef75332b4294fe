#include "engine/drawing/Drawing.h"

#include "engine/content/Json.h"
#include "engine/content/Resources.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/CameraDrawing.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/Sprite.h"
#include "engine/frame/FrameLoop.h"
#include "engine/objects/Types.h"

namespace Engine {

namespace {

std::shared_ptr<Texture> LoadTexture(const Path& file) {
    auto texture = std::make_shared<Texture>(DecodeImage(Files::ReadBytes(file)));
    texture->SetName(file.stem());
    return texture;
}

/// Shares the texture with everyone who loads the same picture.
std::shared_ptr<Sprite> LoadSprite(const Path& file) {
    Path path = file.lexically_relative(Resources::GetRoot()).replace_extension();
    auto texture = Resources::Load<Texture>(path.string());
    return texture ? std::make_shared<Sprite>(texture) : nullptr;
}

}  // namespace

void RegisterDrawing() {
    static bool isRegistered = false;
    if (std::exchange(isRegistered, true)) return;
    Types::Register<Camera, MeshFilter, MeshRenderer, SpriteRenderer>();
    const std::vector<std::string> pictures{".png", ".jpg"};
    Resources::AddLoader(typeid(Texture), pictures, LoadTexture);
    Resources::AddLoader(typeid(Sprite), pictures, LoadSprite);
    FrameLoop::Add(FramePhase::Cameras, DrawCameras);
    FrameLoop::Add(FramePhase::Gui, Display::Show);
}

}  // namespace Engine
