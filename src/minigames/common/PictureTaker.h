#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/drawing/Camera.h"
#include "engine/drawing/Renderer.h"

namespace Vexly::Gameplay {

/// Photographs an object as large as it is seen, one pixel for each unit:
///     view.Start(pictureTaker.TakePicture(animal.GetObject()));
/// The camera stands on this object or below it, and sees only the layer for pictures.
class PictureTaker : public Engine::Component {
public:
    static constexpr const char* RENDER_CAMERA_LAYER = "RenderCamera";
    static constexpr const char* IGNORE_RENDER_CAMERA_LAYER = "IgnoreRenderCamera";
    /// Fainter things don't make the picture larger.
    static constexpr float MIN_ALPHA_FOR_BOUNDS_ENCAPSULATION = 0.02f;

    void Fields(Engine::FieldVisitor& f) override;

    /// The picture is there at the end of this frame.
    Engine::Routine TakePicture(Engine::Ref<Engine::SceneObject> target);

    /// One of the player's animals, as it was photographed before; none without such a file.
    static std::shared_ptr<Engine::Texture> LoadPicture(const std::string& filename);

    /// Set by each picture, for its reader to clear.
    bool IsTextureReceived() const { return m_TextureReceived; }
    void SetTextureReceived(bool isReceived) { m_TextureReceived = isReceived; }
    /// None when there was nothing to see.
    const std::shared_ptr<Engine::Texture>& GetReturnTexture() const { return m_ReturnTexture; }
    Engine::Camera* GetRenderCamera() const { return m_RenderCamera.Get(); }
    Engine::Renderer* GetResultRenderer() const { return m_ResultRenderer.Get(); }

    static std::vector<Engine::Renderer*> GetRenderersInLayer(const Engine::SceneObject& target,
                                                              std::string_view layerName);
    /// The first counts always, the others when they can be seen.
    static Engine::Bounds GetCombinedRendererBounds(const std::vector<Engine::Renderer*>& renderers);

private:
    void Photograph(Engine::SceneObject& target);
    void Render(const Engine::Bounds& bounds);

    Engine::Ref<Engine::Camera> m_RenderCamera;
    /// Shows the last picture.
    Engine::Ref<Engine::Renderer> m_ResultRenderer;
    std::shared_ptr<Engine::Texture> m_ReturnTexture;
    bool m_TextureReceived = false;
};

}  // namespace Vexly::Gameplay
