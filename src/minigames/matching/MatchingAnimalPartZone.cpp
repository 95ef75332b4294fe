/*
 * Marks the place where one kind of part belongs. It puts a pulse on the silhouette's parent,
 * redraws the silhouette from a given part and shifts the zone's depth against m_InitialZ, which
 * OnCreated stores first.
 */
#include "minigames/matching/MatchingAnimalPartZone.h"

#include "minigames/matching/MatchingAnimalPart.h"

namespace Vexly::Gameplay {

using namespace Engine;

void MatchingAnimalPartZone::Fields(FieldVisitor& f) {
    DraggableItemZone::Fields(f);
    f("m_Type", m_Type);
    f("m_Silhouette", m_Silhouette);
    f("m_AnimationTarget", m_AnimationTarget);
}

void MatchingAnimalPartZone::OnCreated() {
    DraggableItemZone::OnCreated();
    InitPulse();
    SetInitialZ();
}

/// Not the zone itself swells: the part that lies in it has a pulse of its own.
void MatchingAnimalPartZone::InitPulse() {
    SceneObject* outline = m_Silhouette ? m_Silhouette->GetObject().GetParent() : nullptr;
    if (!outline) return;
    m_PulseObject = outline->Add<PulseObject>();
    m_PulseObject->SetDelayBetweenPulses(0);
}

void MatchingAnimalPartZone::ShowSilhouette(const MatchingAnimalPart& part) const {
    if (m_Silhouette)
        m_Silhouette->SwitchCollectionAndSprite(part.GetAtlasData(), part.GetSilhouetteSpriteName());
}

void MatchingAnimalPartZone::SetZOffset(float offset) {
    Vector3 position = GetTransform().GetPosition();
    // Counts from the stored depth, so repeated calls don't add up: from a depth of 2, Pulse(true)
    // gives -4 however often it runs, and Pulse(false) goes back to 2.
    position.z = m_InitialZ + offset;
    GetTransform().SetPosition(position);
}

void MatchingAnimalPartZone::Pulse(bool isEnabled) {
    SetZOffset(isEnabled ? Z_OFFSET : 0);
    if (!m_PulseObject) return;
    if (isEnabled)
        m_PulseObject->StartPulse(0);
    else
        m_PulseObject->StopPulse(false);
}

}  // namespace Vexly::Gameplay
