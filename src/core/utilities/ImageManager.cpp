/*
 * Draws what a camera sees into a texture, and keeps textures as PNG files on disk. Rendering goes
 * through an intermediate target, either made for the one picture or loaded from the resources,
 * whose pixels are then copied into the resulting texture. The disk functions build each path from
 * a folder and a file name.
 */
#include "core/utilities/ImageManager.h"

#include <algorithm>

#include "engine/content/Resources.h"

namespace Vexly::Utilities {

using Engine::Files::Exists;

namespace {

Engine::Path FileIn(const std::string& directory, const std::string& filename) {
    return directory + "/" + filename;
}

// Without a path the target is new and has the requested size; a loaded one brings its own size,
// and the caller has to check for none.
std::shared_ptr<Engine::RenderTexture> FindTarget(int width, int height, const PictureOptions& options) {
    if (options.RenderTexturePath.empty())
        return std::make_shared<Engine::RenderTexture>(width, height, options.DepthBuffer);
    return Engine::Resources::Load<Engine::RenderTexture>("Textures/" + options.RenderTexturePath);
}

void CopyCorner(const Engine::Image& from, Engine::Image& to, int width, int height) {
    // Clips to the smallest of the three sizes so that neither image is accessed outside its
    // bounds: 512 columns asked for, from a source of 512 into a destination of 256, copies 256.
    width = std::min({width, from.width, to.width});
    height = std::min({height, from.height, to.height});
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) to.Set(x, y, from.Get(x, y));
    }
}

}  // namespace

std::shared_ptr<Engine::Texture> ImageManager::RenderToTexture(Engine::Camera* cameraToRender,
                                                               int textureWidth, int textureHeight,
                                                               const PictureOptions& options) {
    // Without a camera nothing is drawn, and the caller gets its own destination back, which may
    // be null.
    if (!cameraToRender) return options.Destination;
    auto target = FindTarget(textureWidth, textureHeight, options);
    if (!target) return options.Destination;
    if (options.ClearColourBuffer) target->Clear(Engine::Color::Clear);
    // Both sides become float before the division: 300 by 200 gives 1.5, where whole numbers would
    // give 1.
    if (options.RespectAspect)
        cameraToRender->SetAspect(static_cast<float>(textureWidth) / static_cast<float>(textureHeight));
    cameraToRender->SetTargetTexture(target);
    cameraToRender->Render();
    // Only a target made for this picture is detached; one loaded by path stays set on the camera.
    if (options.RenderTexturePath.empty()) cameraToRender->SetTargetTexture(nullptr);

    auto picture = options.Destination;
    // A given destination is reused at its own size, and its pixels beyond the copied corner are
    // not overwritten.
    if (!picture) picture = std::make_shared<Engine::Texture>(textureWidth, textureHeight, options.Kind);
    CopyCorner(target->GetImage(), picture->EditImage(), textureWidth, textureHeight);
    Engine::Resources::ReleaseUnused();
    return picture;
}

void ImageManager::SaveTextureToDisk(const std::string& directory, const std::string& filename,
                                     const Engine::Texture& texture) {
    Engine::Files::CreateFolder(directory);
    Engine::Files::Replace(FileIn(directory, filename), Engine::EncodePng(texture.GetImage()));
}

std::shared_ptr<Engine::Texture> ImageManager::LoadTextureFromDisk(const std::string& directory,
                                                                   const std::string& filename) {
    Engine::Path file = FileIn(directory, filename);
    if (!Exists(file)) return nullptr;
    auto texture = std::make_shared<Engine::Texture>(0, 0);
    // A file that can't be read as an image gives null, just like a missing one.
    return texture->LoadImage(Engine::Files::ReadBytes(file)) ? texture : nullptr;
}

void ImageManager::DeleteFileFromDisk(const std::string& directory, const std::string& filename) {
    Engine::Files::Delete(FileIn(directory, filename));
}

void ImageManager::RenameFileFromDisk(const std::string& oldDirectory, const std::string& oldFilename,
                                      const std::string& newDirectory, const std::string& newFilename) {
    Engine::Path file = FileIn(oldDirectory, oldFilename);
    // When the old file is missing, nothing happens and the caller isn't told.
    if (Exists(file)) Engine::Files::Move(file, FileIn(newDirectory, newFilename));
}

}  // namespace Vexly::Utilities
