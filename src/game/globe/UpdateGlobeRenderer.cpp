/*
 * Takes the picture in two steps. TakePicture dresses the flat map and wakes the camera's object;
 * when that camera has rendered, OnCameraRendered saves its target and puts the object to sleep
 * again.
 */
#include "game/globe/UpdateGlobeRenderer.h"

#include "game/animals/GameConstants.h"
#include "game/animals/PlayerPictures.h"

namespace Vexly::Gameplay {

using namespace Engine;

void UpdateGlobeRenderer::Fields(FieldVisitor& f) {
    f("m_Globe", m_Globe);
    f("GlobePicCamera", GlobePicCamera);
}

void UpdateGlobeRenderer::OnCreated() {
    s_instance = this;
}

void UpdateGlobeRenderer::TakePicture() {
    UpdateGlobeRenderer* map = GetInstance();
    if (!map || !map->GlobePicCamera) return;
    auto* globe = map->m_Globe ? map->m_Globe->Get<Renderer>() : nullptr;
    auto* flatMap = map->GetObject().Get<Renderer>();
    if (!globe || !flatMap) return;
    // The flat map borrows the globe's present texture before the camera wakes, so the picture
    // shows the latest painting.
    flatMap->GetMaterial()->SetMainTexture(globe->GetMaterial()->GetMainTexture());
    map->GlobePicCamera->SetActive(true);
}

void newUpdateGlobeRenderer::OnCameraRendered(Camera& camera) {
    PlayerPictures::Save(GameConstants::GetGlobeDrawingTexturePath(),
                         GameConstants::GLOBE_DRAWING_TEXTURE_NAME, camera.GetTarget());
    // Left active, the camera would save again after its next rendering.
    GetObject().SetActive(false);
}

}  // namespace Vexly::Gameplay
