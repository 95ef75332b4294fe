/*
 * Shows an animal's marker as either its sprite or the player's picture, never both, and keeps
 * button, collider, shader and transparency in step with that. SetAnimalData, SetPlayable and
 * SetCompleted decide which of the two appears, through ShowSprite and ShowPicture. The data has
 * to be set before the latter two are called, since they use it directly. Fading goes through
 * SetAlpha, which treats both alike.
 */
#include "game/globe/AnimalMarker.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "engine/frame/Tween.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Debugging::Devevid;

namespace {

constexpr const char* FadeTag = "Fade";
constexpr float MAX_ALPHA = 1;
constexpr float MIN_ALPHA = 0;

}  // namespace

void AnimalMarker::Fields(FieldVisitor& f) {
    f("m_Button", m_Button);
    f("m_Particles", m_Particles);
    f("m_ZoomedInParticles", m_ZoomedInParticles);
    f("m_AnimalMarkerSprite", m_AnimalMarkerSprite);
    f("m_UserTextureRenderer", m_UserTextureRenderer);
    f("m_AlwaysOnTopShader", m_AlwaysOnTopShader);
    f("m_DefaultShader", m_DefaultShader);
}

void AnimalMarker::OnCreated() {
    // Without a button there is no collider either, and the methods that size or use it do
    // nothing.
    if (!m_Button) return;
    m_Button->OnButtonDownEvent = [this] { OnButtonDown(); };
    m_Button->OnButtonFireEvent = [this] { OnButtonFire(); };
    m_Button->OnButtonCancelEvent = [this] { OnButtonCancel(); };
    m_ButtonCollider = m_Button->GetObject().Get<BoxCollider>();
}

bool AnimalMarker::CheckData() const {
    if (!m_AnimalData) Devevid::LogError("AnimalMarker", "AnimalData is null.");
    return m_AnimalData != nullptr;
}

void AnimalMarker::ShowSprite(bool isShown) {
    if (!m_AnimalMarkerSprite) return;
    // Switched even when hidden, because the collider is measured by this sprite whichever of the
    // two is shown.
    m_AnimalMarkerSprite->SwitchSprite(m_AnimalData->GetName());
    m_AnimalMarkerSprite->GetObject().SetActive(isShown);
}

void AnimalMarker::ShowPicture(bool isShown) {
    if (!m_UserTextureRenderer) return;
    m_UserTextureRenderer->GetObject().SetActive(isShown);
    // Callers pass true only after HasPicture, so the texture fetched below isn't null.
    if (!isShown) return;
    auto picture = m_AnimalData->GetUserTexture();
    // On the whole globe it is seen from far away.
    picture->SetFilter(TextureFilter::Mipmapped);
    m_UserTextureRenderer->GetMaterial()->SetMainTexture(picture);
    m_UserTextureRenderer->GetTransform().SetLocalScale(GetUserTextureScale(*picture, GetSpriteSize()));
}

void AnimalMarker::SetAnimalData(std::shared_ptr<AnimalData> data) {
    m_AnimalData = std::move(data);
    // Null data is kept but changes nothing on display.
    if (!CheckData()) return;
    bool isDiscovered = m_AnimalData->IsDiscovered();
    if (m_Button) m_Button->SetEnabled(isDiscovered);
    // Completion counts only for a discovered animal. If its picture is missing, the sprite stands
    // in below.
    bool isCompleted = isDiscovered && m_AnimalData->IsCompleted();
    if (isCompleted && !HasPicture()) Devevid::LogWarning("AnimalMarker", "AnimalData.UserTexture is null.");
    ShowPicture(isCompleted && HasPicture());
    ShowSprite(isDiscovered && !(isCompleted && HasPicture()));
    // Comes after ShowSprite, which has chosen the sprite that gives the collider its size.
    SetButtonColliderSize();
}

void AnimalMarker::SetPlayable(bool playable) {
    if (m_Button) m_Button->SetEnabled(playable);
    // Discovery is only ever noted here, not taken back: calling with false hides the marker but
    // leaves the data as it was.
    if (playable) m_AnimalData->SetIsDiscovered(true);
    bool showsPicture = playable && m_AnimalData->IsCompleted() && HasPicture();
    ShowPicture(showsPicture);
    ShowSprite(playable && !showsPicture);
}

// Goes by the argument, not by the data's IsCompleted, and leaves the button alone.
void AnimalMarker::SetCompleted(bool completed) {
    bool showsPicture = completed && HasPicture();
    ShowPicture(showsPicture);
    ShowSprite(!showsPicture);
}

Vector3 AnimalMarker::GetSpriteSize() const {
    if (!m_AnimalMarkerSprite) return {};
    // In the marker's own space, whichever way it is turned to the viewer.
    return Scale(m_AnimalMarkerSprite->GetMeshRenderer().GetLocalBounds().Size(),
                 m_AnimalMarkerSprite->GetTransform().GetLocalScale());
}

/// Fits into the sprite, in its own proportions.
Vector3 AnimalMarker::GetUserTextureScale(const Texture& picture, Vector3 spriteSize) {
    // At least 1, so that an empty picture doesn't divide by zero below.
    auto width = static_cast<float>(std::max(picture.GetWidth(), 1));
    auto height = static_cast<float>(std::max(picture.GetHeight(), 1));
    // The smaller ratio wins: 400 by 200 pixels in a sprite of 2 by 2 gives min(0.005, 0.01), so a
    // scale of 2 by 1.
    return Vector3{width, height, 0} * std::min(spriteSize.x / width, spriteSize.y / height);
}

void AnimalMarker::SetButtonColliderSize() {
    if (m_ButtonCollider) m_ButtonCollider->SetSize(GetSpriteSize());
}

void AnimalMarker::SetLocalPosition() {
    // Raises the marker by half its scaled height: a collider 3 high at scale 0.5 moves it up by
    // 0.75. The collider needs its size before this.
    if (m_ButtonCollider)
        GetTransform().SetLocalPosition(
            {0, m_ButtonCollider->GetSize().y / 2 * GetTransform().GetLocalScale().y, 0});
}

void AnimalMarker::EnableOcclusion(bool isEnabled) {
    // A different switch from SetEnabled, which the methods above set by discovery or playability.
    if (m_Button) m_Button->SetIsActive(!isEnabled);
    SetShader(isEnabled ? m_DefaultShader : m_AlwaysOnTopShader);
}

void AnimalMarker::SetShader(const Shader* shader) {
    auto apply = [&](Renderer& renderer) {
        // The shared material is only compared; a renderer that already has the shader is left
        // untouched, so repeated calls cost little.
        if (renderer.GetSharedMaterial() && renderer.GetSharedMaterial()->GetShader() != shader)
            renderer.GetMaterial()->SetShader(shader);
    };
    if (m_AnimalMarkerSprite) apply(m_AnimalMarkerSprite->GetMeshRenderer());
    if (m_UserTextureRenderer) apply(*m_UserTextureRenderer);
}

// Reads the picture's renderer for a completed animal and otherwise the sprite. Whatever is
// missing counts as fully transparent.
float AnimalMarker::GetAlpha() const {
    if (!m_AnimalData) return 0;
    if (!m_AnimalData->IsCompleted()) return m_AnimalMarkerSprite ? m_AnimalMarkerSprite->GetAlpha() : 0;
    return m_UserTextureRenderer ? m_UserTextureRenderer->GetMaterial()->GetColor().a : 0;
}

// Sets both, also the hidden one, so that changing between sprite and picture keeps the
// transparency.
void AnimalMarker::SetAlpha(float alpha) {
    if (m_UserTextureRenderer) {
        Color color = m_UserTextureRenderer->GetMaterial()->GetColor();
        m_UserTextureRenderer->GetMaterial()->SetColor({color.r, color.g, color.b, alpha});
    }
    if (m_AnimalMarkerSprite) m_AnimalMarkerSprite->SetAlpha(alpha);
}

void AnimalMarker::SetVisible(bool isVisible, float duration) {
    // An earlier fade would go on setting its own alpha against the new one. As the new one starts
    // from the current value, a marker caught at 0.4 while hiding goes from 0.4 to 1 without a
    // jump.
    Tweens::Kill(GetObject(), FadeTag);
    float target = isVisible ? MAX_ALPHA : MIN_ALPHA;
    Tweens::Value(*this, GetAlpha(), target, duration, [this](float alpha) { SetAlpha(alpha); })
        .SetEase(Ease::InOutSine)
        .SetTag(FadeTag);
}

}  // namespace Vexly::Gameplay
