/*
 * Colours an animal group by group, swaps its mouth between open and closed, and draws its tongue
 * as a line. InitColors gives every group its plain starting colour; later each SetNextPartColor
 * picks one group, replaces that colour with a ramp and sets off a burst of particles there. The
 * random order rests on a list of the groups still to come, which OnCreated fills and
 * ChooseNextPart refills when it runs out.
 */
#include "minigames/feeding/FeedingAnimal.h"

#include "engine/base/Random.h"
#include "game/animals/GameConstants.h"
#include "minigames/common/ColorRamp.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Sprites::VexlySprite;

namespace {

using Renderers = std::vector<Ref<Renderer>>;

/// The colour also counts for sprites that are not seen yet.
void Tint(const Renderers& renderers, Color color) {
    for (const auto& renderer : renderers) {
        // Slots may be empty, and a renderer may lack a material or a VexlySprite. Each is checked
        // by itself, so a renderer without a sprite still gets the shader.
        if (!renderer) continue;
        if (const auto& material = renderer->GetMaterial())
            material->SetShader(GameConstants::GetColorRampShader());
        if (auto* sprite = renderer->GetObject().Get<VexlySprite>()) sprite->SetColor(color);
    }
}

// The tint goes first: it overwrites what InitColors set, so the starting colour doesn't stay on
// the sprites beside the ramp.
void Dye(const Renderers& renderers, Color color, const std::shared_ptr<Texture>& ramp) {
    Tint(renderers, color);
    for (const auto& renderer : renderers)
        ApplyColorRamp(renderer.Get(), ramp, GameConstants::GetColorRampShader());
}

// Alpha and mesh renderer are switched together. Unlike in Tint, each entry must be set.
void Show(const std::vector<Ref<VexlySprite>>& sprites, bool isShown) {
    for (const auto& sprite : sprites) {
        sprite->SetAlpha(isShown ? 1 : 0);
        sprite->GetMeshRenderer().SetEnabled(isShown);
    }
}

}  // namespace

void FeedingAnimal::sRendererGroup::Fields(FieldVisitor& f) {
    f("m_InitialColor", m_InitialColor);
    f("m_ColoredParts", m_ColoredParts);
    f("m_Outlines", m_Outlines);
    f("m_ParticleSystemAnchor", m_ParticleSystemAnchor);
}

void FeedingAnimal::Fields(FieldVisitor& f) {
    MinigameAnimal::Fields(f);
    f("m_PreExtendAnimationName", m_PreExtendAnimationName);
    f("m_MouthOpenedAnimationName", m_MouthOpenedAnimationName);
    f("m_SwallowAnimationName", m_SwallowAnimationName);
    f("m_IdleAnimationName", m_IdleAnimationName);
    f("m_TongueBaseAnchor", m_TongueBaseAnchor);
    f("m_TongueTipAnchor", m_TongueTipAnchor);
    f("m_LineRendererTipTransform", m_LineRendererTipTransform);
    f("m_MissedTapAnchor", m_MissedTapAnchor);
    f("m_TongueLineRenderer", m_TongueLineRenderer);
    f("m_RendererGroups", m_RendererGroups);
    f("m_OutlineTintedColor", m_OutlineTintedColor);
    f("m_BodyMouthClosed", m_BodyMouthClosed);
    f("m_BodyMouthOpen", m_BodyMouthOpen);
    f("m_MouthClosedSprites", m_MouthClosedSprites);
    f("m_MouthOpenSprites", m_MouthOpenSprites);
    f("m_ThoughtBubble", m_ThoughtBubble);
}

void FeedingAnimal::OnCreated() {
    MinigameAnimal::OnCreated();
    // The tongue begins drawn in, with its tip on its root. Both anchors must be set, as the
    // getters dereference them.
    GetTongueTipAnchor().SetPosition(GetTongueBaseAnchor().GetPosition());
    FillUncoloredParts();
}

void FeedingAnimal::PlayIdleAnimation() {
    if (GetAnimation() && !m_IdleAnimationName.empty()) GetAnimation()->Play(m_IdleAnimationName);
}

// Both ends get the same z, whatever the depth of their transforms. The far end comes from
// m_LineRendererTipTransform, not from the tongue tip anchor.
void FeedingAnimal::DrawTongue(float z) {
    const Vector3 base = GetTongueBaseAnchor().GetPosition();
    const Vector3 tip = m_LineRendererTipTransform->GetPosition();
    m_TongueLineRenderer->SetPositions({{base.x, base.y, z}, {tip.x, tip.y, z}});
}

void FeedingAnimal::OpenMouth(bool opened) {
    // An animal may have two bodies, two sets of mouth sprites, or both. Each pair is swapped only
    // if both halves exist, so that hiding one never leaves a gap.
    if (m_BodyMouthClosed && m_BodyMouthOpen) {
        m_BodyMouthClosed->SetActive(!opened);
        m_BodyMouthOpen->SetActive(opened);
    }
    if (m_MouthClosedSprites.empty() || m_MouthOpenSprites.empty()) return;
    Show(m_MouthClosedSprites, !opened);
    Show(m_MouthOpenSprites, opened);
}

// Colours.

void FeedingAnimal::InitColors() {
    for (const sRendererGroup& part : m_RendererGroups) {
        Tint(part.m_ColoredParts, part.m_InitialColor);
        // Outlines mix the shared outline tint with the group's own colour. Once a ramp is on,
        // SetNextPartColor gives them the outline tint alone.
        Tint(part.m_Outlines, m_OutlineTintedColor * part.m_InitialColor);
    }
}

void FeedingAnimal::SetNextPartColor(const std::shared_ptr<Texture>& colorRamp, bool randomSelection) {
    // Without groups, ChooseNextPart would divide by zero or draw from an empty list.
    if (m_RendererGroups.empty()) return;
    // Stored for random picks too, so a later call in order goes on from the group coloured last.
    m_PartToColorIndex = ChooseNextPart(randomSelection);
    const sRendererGroup& part = m_RendererGroups[static_cast<std::size_t>(m_PartToColorIndex)];
    Dye(part.m_ColoredParts, Color::White, colorRamp);
    Dye(part.m_Outlines, m_OutlineTintedColor, colorRamp);
    ShowColorChange(part, colorRamp);
}

int FeedingAnimal::ChooseNextPart(bool randomSelection) {
    // Starting from -1, three groups give 0, 1, 2 and then 0 again.
    if (!randomSelection) return (m_PartToColorIndex + 1) % static_cast<int>(m_RendererGroups.size());
    if (m_UncoloredPartIndices.empty()) FillUncoloredParts();
    auto place = m_UncoloredPartIndices.begin() +
                 static_cast<std::ptrdiff_t>(Random::Index(m_UncoloredPartIndices.size()));
    // The index is copied first, because erasing makes the iterator invalid.
    const int part = *place;
    m_UncoloredPartIndices.erase(place);
    return part;
}

// Adds to the list without clearing it, so call it only when the list is empty. Otherwise a group
// could come up twice in one round.
void FeedingAnimal::FillUncoloredParts() {
    for (std::size_t i = 0; i < m_RendererGroups.size(); ++i)
        m_UncoloredPartIndices.push_back(static_cast<int>(i));
}

void FeedingAnimal::ShowColorChange(const sRendererGroup& part, const std::shared_ptr<Texture>& colorRamp) {
    if (!m_ColorChangedParticleSystem || !part.m_ParticleSystemAnchor) return;
    Transform& particles = m_ColorChangedParticleSystem->GetTransform();
    const Vector3 place = part.m_ParticleSystemAnchor->GetPosition();
    // The particles move to the group but keep their own depth.
    particles.SetPosition({place.x, place.y, particles.GetPosition().z});
    ApplyColorRamp(m_ColorChangedParticleSystem.Get(), colorRamp, GameConstants::GetColorRampShader());
    m_ColorChangedParticleSystem->Play();
}

}  // namespace Vexly::Gameplay
