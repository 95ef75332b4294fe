#pragma once

#include <string>

#include "engine/drawing/Camera.h"

namespace Vexly::Utilities {

struct PictureOptions {
    Engine::TextureKind Kind = Engine::TextureKind::Rgb;
    /// Receives the picture in its bottom left corner; none makes a new texture.
    std::shared_ptr<Engine::Texture> Destination = nullptr;
    /// Gives the camera the proportions of the picture.
    bool RespectAspect = false;
    /// A render texture below "Textures/" to draw on, which the camera then keeps.
    std::string RenderTexturePath = {};
    Engine::RenderTexture::Depth DepthBuffer = Engine::RenderTexture::Depth::None;
    /// Empties what is drawn on first, for cameras that don't.
    bool ClearColourBuffer = false;
};

/// Takes pictures and keeps them as PNG files. Trouble with a file is an IoError.
class ImageManager {
public:
    /// What the camera sees now. Without a camera the destination stays as it is. Slow: for single pictures.
    static std::shared_ptr<Engine::Texture> RenderToTexture(Engine::Camera* cameraToRender, int textureWidth,
                                                            int textureHeight,
                                                            const PictureOptions& options = {});

    /// Makes the directory when it is missing and replaces an older picture.
    static void SaveTextureToDisk(const std::string& directory, const std::string& filename,
                                  const Engine::Texture& texture);
    /// None for a missing or damaged file.
    static std::shared_ptr<Engine::Texture> LoadTextureFromDisk(const std::string& directory,
                                                                const std::string& filename);
    static void DeleteFileFromDisk(const std::string& directory, const std::string& filename);
    /// A missing file is no error.
    static void RenameFileFromDisk(const std::string& oldDirectory, const std::string& oldFilename,
                                   const std::string& newDirectory, const std::string& newFilename);
};

}  // namespace Vexly::Utilities
