/*
 * Renders a scene object into a texture of its own size. The routine waits for the end of the
 * frame, moves the object onto the layer kept for the render camera, fits the camera to the
 * combined bounds of the renderers found there, renders, and then puts the layers back. The result
 * stays in m_ReturnTexture for the caller to fetch once the received flag is up. The flag also
 * goes up when nothing was rendered, so it doesn't promise a picture.
 */
#include "minigames/common/PictureTaker.h"

#include <algorithm>

#include "core/utilities/ImageManager.h"
#include "engine/objects/Layers.h"
#include "game/animals/GameConstants.h"
#include "game/animals/PlayerPictures.h"
#include "game/menu/GenericFunctions.h"
#include "minigames/common/MinigameAnimal.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

/// What graphics cards of phones take.
constexpr int LargestPicture = 4096;

// The cast drops the fraction, and even a flat object gets one pixel: 0.4 becomes 1, 250.7 becomes
// 250 and 5000 becomes 4096.
int ToPixels(float units) {
    return std::clamp(static_cast<int>(units), 1, LargestPicture);
}

// A sprite reports its own alpha. For other renderers it is the material's alpha times the tint's,
// so 0.5 and 0.02 give 0.01, which is too faint to widen the bounds.
float GetAlpha(const Renderer& renderer) {
    if (const auto* sprite = renderer.GetObject().Get<Sprites::VexlySprite>()) return sprite->GetAlpha();
    const auto& material = renderer.GetSharedMaterial();
    return (material ? material->GetColor().a : 1) * renderer.GetTint().a;
}

}  // namespace

void PictureTaker::Fields(FieldVisitor& f) {
    f("m_RenderCamera", m_RenderCamera);
    f("m_ResultRenderer", m_ResultRenderer);
}

std::vector<Renderer*> PictureTaker::GetRenderersInLayer(const SceneObject& target,
                                                         std::string_view layerName) {
    std::vector<Renderer*> renderers = target.GetAllBelow<Renderer>();
    std::erase_if(renderers, [layer = Layers::IndexOf(layerName)](const Renderer* renderer) {
        return renderer->GetObject().GetLayer() != layer;
    });
    return renderers;
}

Bounds PictureTaker::GetCombinedRendererBounds(const std::vector<Renderer*>& renderers) {
    // Needs a list that isn't empty; Photograph checks this before it calls.
    Bounds bounds = renderers.front()->GetBounds();
    for (const Renderer* renderer : renderers) {
        if (GetAlpha(*renderer) >= MIN_ALPHA_FOR_BOUNDS_ENCAPSULATION) bounds.Enclose(renderer->GetBounds());
    }
    return bounds;
}

std::shared_ptr<Texture> PictureTaker::LoadPicture(const std::string& filename) {
    return PlayerPictures::Load(GameConstants::GetAnimalImagesPath(), filename);
}

Routine PictureTaker::TakePicture(Ref<SceneObject> target) {
    m_TextureReceived = false;
    co_await EndOfFrame{};
    // The target is tested only after the wait, because it may have been destroyed in the
    // meantime.
    if (target) Photograph(*target);
    m_TextureReceived = true;
}

void PictureTaker::Photograph(SceneObject& target) {
    auto* animal = target.Get<MinigameAnimal>();
    // Has to come before the layer change below, which leaves out parts that are already on the
    // ignored layer.
    if (animal) animal->SetIgnoreRenderCameraLayers(true);
    // Read before the change, since afterwards the target reports the layer for pictures.
    const std::string layer(Layers::NameOf(target.GetLayer()));
    GenericFunctions::ChangeLayersRecursively(target, RENDER_CAMERA_LAYER, {IGNORE_RENDER_CAMERA_LAYER});
    const auto renderers = GetRenderersInLayer(target, RENDER_CAMERA_LAYER);
    // Cleared first, so that a target without renderers on the layer leaves no picture instead of
    // the one before.
    m_ReturnTexture = nullptr;
    if (!renderers.empty()) Render(GetCombinedRendererBounds(renderers));
    GenericFunctions::ChangeLayersRecursively(target, layer, {IGNORE_RENDER_CAMERA_LAYER});
    if (animal) animal->SetIgnoreRenderCameraLayers(false);
}

void PictureTaker::Render(const Bounds& bounds) {
    const Vector3 size = bounds.Size();
    GetTransform().SetPosition(bounds.Center());
    // Orthographic size is half of the height in view, and the aspect adds the width. Bounds of
    // 300 by 200 give an aspect of 1.5, a size of 100 and a picture of 300 by 200 pixels. The
    // lower limit of 1 keeps a flat object from dividing by zero.
    m_RenderCamera->SetAspect(size.x / std::max(size.y, 1.0f));
    m_RenderCamera->SetOrthographicSize(size.y / 2);
    m_ReturnTexture = Utilities::ImageManager::RenderToTexture(m_RenderCamera.Get(), ToPixels(size.x),
                                                               ToPixels(size.y), {.Kind = TextureKind::Rgba});
    if (m_ResultRenderer) m_ResultRenderer->GetMaterial()->SetMainTexture(m_ReturnTexture);
}

}  // namespace Vexly::Gameplay
