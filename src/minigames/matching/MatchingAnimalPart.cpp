/*
 * Gives a draggable item the look and behaviour of an animal part: its colour, its change of size,
 * its fade and its pulses. SetVariant gathers the sprites that SetColorRamp later colours, and
 * Initialize records the loose size and place before the part is handled. A touch stops a fade and
 * starts the growth; when that ends, the part pulses together with its zone and the part lying
 * there. A drop in a target zone or outside the zones ends the pulses.
 */
#include "minigames/matching/MatchingAnimalPart.h"

#include "engine/frame/Tween.h"
#include "minigames/common/ColorRamp.h"
#include "minigames/matching/MatchingAnimal.h"

namespace Vexly::Gameplay {

using namespace Engine;

void MatchingAnimalPart::Fields(FieldVisitor& f) {
    DraggableItem::Fields(f);
    f("m_Type", m_Type);
    f("m_GreyscaleSprites", m_GreyscaleSprites);
    f("m_ScaleDuration", m_ScaleDuration);
    f("partId", partId);
    f("m_DescriptiveName", m_DescriptiveName);
}

void MatchingAnimalPart::SetVariant(eAnimalPartType type, int id) {
    m_Type = type;
    partId = id;
    // Adds to the list without clearing it, so a second call would enter the same sprites again.
    for (auto* sprite : GetObject().GetAllBelow<Sprites::VexlySprite>(Inactive::Included)) {
        if (sprite->GetCurrentSprite().find("Coat") != std::string::npos)
            m_GreyscaleSprites.push_back(*sprite);
    }
}

void MatchingAnimalPart::Initialize() {
    m_OriginalScale = GetTransform().GetLocalScale();
    ResetInitialPosition();
    m_FadeTimer.SetHandlingPauseManager(true);
    // Alpha runs against the timer: at a ratio of 0.25 it is 0.75.
    m_FadeTimer.OnUpdate.Add([this] { SetAlpha(1 - m_FadeTimer.GetRatio()); });
    m_FadeTimer.OnDone.AddOnce(this, &MatchingAnimalPart::OnFadeDone);
    m_PulseObject = GetObject().Add<PulseObject>();
    m_PulseObject->SetDelayBetweenPulses(0);
}

const std::string& MatchingAnimalPart::GetPartName() const {
    return m_DescriptiveName.empty() ? GetObject().GetName() : m_DescriptiveName;
}

Sprites::VexlySpriteAtlasData* MatchingAnimalPart::GetAtlasData() const {
    return m_GreyscaleSprites.empty() ? nullptr : m_GreyscaleSprites.front()->GetAtlasData();
}

void MatchingAnimalPart::SetAnimal(MatchingAnimal* animal) {
    m_Animal = animal;
}

MatchingAnimalPartZone* MatchingAnimalPart::GetTargetZone() const {
    const Zones& zones = GetTargetZones();
    // Only the first target zone counts. The cast gives null if that one is a plain
    // DraggableItemZone.
    return zones.empty() ? nullptr : dynamic_cast<MatchingAnimalPartZone*>(zones.front().Get());
}

MatchingAnimalPart* MatchingAnimalPart::GetPartInTargetZone() const {
    const auto* zone = GetTargetZone();
    return m_Animal && zone ? m_Animal->GetPartInZone(*zone) : nullptr;
}

void MatchingAnimalPart::SetColorRamp(Texture colorRamp) {
    // Kept as well as applied, because the payoff animation reads it from the placed part.
    m_ColorRamp = std::move(colorRamp);
    for (const auto& sprite : m_GreyscaleSprites) {
        if (sprite) ApplyColorRamp(*sprite, m_ColorRamp);
    }
}

// Size and visibility.

void MatchingAnimalPart::SetScale(Vector3 scale, Action onComplete) {
    constexpr const char* Tag = "Scale";
    // The tag limits this to an earlier change of size; a move of the same object goes on.
    Tweens::Kill(GetObject(), Tag);
    Tweens::Scale(GetObject(), scale, m_ScaleDuration)
        .SetEase(Ease::InOutQuad)
        .SetTag(Tag)
        .OnDone(std::move(onComplete));
}

void MatchingAnimalPart::SetAlpha(float alpha) {
    // Gathered once, on the first call: renderers added below the part later don't fade with it.
    if (m_Renderers.empty()) {
        for (Renderer* renderer : GetObject().GetAllBelow<Renderer>(Inactive::Included))
            m_Renderers.push_back(renderer);
    }
    // Nothing is written when the value stays the same. m_Alpha starts at 1, so showing a part
    // that never faded costs nothing.
    if (std::exchange(m_Alpha, alpha) == alpha) return;
    for (const auto& renderer : m_Renderers) {
        const auto& material = renderer ? renderer->GetMaterial() : nullptr;
        if (!material) continue;
        Color color = material->GetColor();
        color.a = alpha;
        material->SetColor(color);
    }
}

void MatchingAnimalPart::Appear() {
    m_FadeTimer.Stop();
    SetAlpha(1);
}

void MatchingAnimalPart::FadeOut(Action onFadeComplete) {
    m_OnFadeComplete = std::move(onFadeComplete);
    m_FadeTimer.Start(FADE_TIME);
}

void MatchingAnimalPart::OnFadeDone() {
    SetAlpha(0);
    // The member is emptied before the call, so a callback that starts another fade doesn't lose
    // the new callback.
    if (auto done = std::exchange(m_OnFadeComplete, {})) done();
}

// In a hand.

bool MatchingAnimalPart::OnTouchBegan(const TouchEvent& evt) {
    // Goes first because it kills the object's tweens, which would include the growth started
    // below. The fade is stopped even if dragging is off and the touch is refused.
    const bool isClaimed = DraggableItem::OnTouchBegan(evt);
    if (m_FadeTimer.IsStarted()) Appear();
    if (!isClaimed) return false;
    const auto* zone = GetTargetZone();
    // Without an anchor there is no size to grow to, and the pulses, which wait for the end of the
    // growth, don't start.
    if (zone && zone->GetAnchor())
        SetScale(zone->GetAnchor()->GetTransform().GetLocalScale(), [this] { OnScaled(); });
    return true;
}

void MatchingAnimalPart::OnScaled() {
    // Done after the growth, so that the pulse works from the size in the hand and not from the
    // small one.
    if (m_PulseObject) m_PulseObject->InitScale();
    PulseAnimalPart();
}

void MatchingAnimalPart::OnItemDropInsideZone(DraggableItemZone& zone) {
    GetObject().SetParent(&zone.GetObject());
    // Must precede the notice of the drop: once an observer enters this part in the zone,
    // GetPartInTargetZone no longer finds the one it replaces, which would go on pulsing.
    StopPulses();
    DraggableItem::OnItemDropInsideZone(zone);
}

void MatchingAnimalPart::OnItemDropOutsideZone() {
    StopPulses();
    SetToOriginalScale();
    // Unlike the base method, this starts no return; the part stays where it was let go until
    // MoveBackToStartPosition is called.
    Notify(eState::DRAG_ENDED_OUTSIDE_ZONE);
}

void MatchingAnimalPart::MoveBackToStartPosition(float) {
    // Observers hear of it while the part is still at its old place.
    Notify(eState::BACK_TO_INITAL);
    OnBackToInitialPosition();
}

// Pulses.

void MatchingAnimalPart::Pulse(bool isEnabled) {
    if (!m_PulseObject) return;
    // One that rests has no size to go back to: it may be growing or shrinking.
    if (isEnabled)
        m_PulseObject->StartPulse(0);
    else if (m_PulseObject->IsPulsing())
        m_PulseObject->StopPulse(false);
}

void MatchingAnimalPart::PulseAnimalPart() {
    MatchingAnimalPart* other = GetPartInTargetZone();
    // A part lifted out of its own place has nothing to point to, so nothing pulses.
    if (other == this) return;
    Pulse(true);
    if (auto* zone = GetTargetZone()) zone->Pulse(true);
    if (other) other->Pulse(true);
}

void MatchingAnimalPart::StopPulses() {
    Pulse(false);
    if (auto* zone = GetTargetZone()) zone->Pulse(false);
    if (auto* other = GetPartInTargetZone()) other->Pulse(false);
}

}  // namespace Vexly::Gameplay
