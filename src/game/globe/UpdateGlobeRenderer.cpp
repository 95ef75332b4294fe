#include "game/globe/UpdateGlobeRenderer.h"

#include "engine/base/Workers.h"
#include "engine/files/Files.h"
#include "game/animals/GameConstants.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

/// Compressing it takes longer than a frame.
void SaveBesideTheGame(Image picture) {
    auto file = std::make_shared<Bytes>();
    auto compress = [file, picture = std::move(picture)] { *file = EncodePng(picture); };
    Workers::Run(compress, [file] {
        Path folder = GameConstants::GetGlobeDrawingTexturePath();
        Files::CreateFolder(folder);
        Files::Replace(folder / GameConstants::GLOBE_DRAWING_TEXTURE_NAME, *file);
    });
}

}  // namespace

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
    auto paint = map->m_Globe->Get<Renderer>()->GetMaterial()->GetMainTexture();
    map->GetObject().Get<Renderer>()->GetMaterial()->SetMainTexture(paint);
    map->GlobePicCamera->SetActive(true);
}

void newUpdateGlobeRenderer::OnCameraRendered(Camera& camera) {
    SaveBesideTheGame(camera.GetTarget().GetImage());
    GetObject().SetActive(false);
}

}  // namespace Vexly::Gameplay
