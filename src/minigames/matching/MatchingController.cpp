/*
 * Runs the matching game from its set-up to the press of the Next button. Initialize ties the
 * parts to their zones and observes them; from then on their changes of state arrive in OnNotify.
 * Its handlers keep three records in step: the animal's zones, m_PartsUsed and the stream of the
 * path generator, which calls back into RemovePartUsed. A drop ends in CheckCompletion, and
 * OnCompleted then shows or hides the button that leads to FinishGame.
 */
#include "minigames/matching/MatchingController.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"
#include "game/narrator/VOData.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;
using Debugging::Devevid;

void MatchingController::Fields(FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("m_EnableHint", m_EnableHint);
    f("m_InactivityHint", m_InactivityHint);
    f("m_MatchingPathGenerator", m_MatchingPathGenerator);
    f("m_InactivityInterval", m_InactivityInterval);
    f("m_NextButton", m_NextButton);
    f("m_RevealNextButton", m_RevealNextButton);
    f("m_PieceExpand", m_PieceExpand);
    f("m_PieceCollapse", m_PieceCollapse);
}

void MatchingController::OnCreated() {
    m_VOTimer.SetHandlingPauseManager(true);
}

void MatchingController::OnFrame() {
    if (m_InactivityTimer) m_InactivityTimer->Update();
    m_VOTimer.Update();
}

// The beginning.

void MatchingController::Initialize(const MatchingMinigameSceneSetup* sceneSetup,
                                    MatchingAnimal* matchingAnimal, MatchingEventDelegate onComplete,
                                    bool randomizePartPlacement) {
    m_MatchingAnimal = matchingAnimal;
    if (m_NextButton) m_NextButton->ButtonFiredResponse.Add([=, this] { FinishGame(onComplete); }, this);
    if (!matchingAnimal)
        return Devevid::LogError("MatchingController", GetName() + ": MatchingAnimal is null.");
    // The order set here is the one in which the path generator gives out places, so it has to be
    // settled before AddPart fills m_AnimalParts.
    if (randomizePartPlacement) matchingAnimal->SetParts(Shuffle(matchingAnimal->GetParts()));
    for (const auto& part : matchingAnimal->GetParts()) AddPart(*part);
    InitializeInactivityTimer();
    // m_Completed starts out true, which holds StartInactivityTimer back. With a zone still empty,
    // this first check clears it, starts the timer made just above and hides the Next button.
    CheckCompletion();
    if (sceneSetup)
        m_MatchingPathGenerator->SetInitialPartPositions(*sceneSetup, m_AnimalParts);
    else
        Devevid::LogError("MatchingController", GetName() + ": MatchingMinigameSceneSetup is null.");
}

// Draws one part at a time and leaves out the type drawn last, as long as another is left. From
// two heads and a tail, a head first gives head, tail, head; the tail first gives tail, head,
// head. A part listed twice comes out once, since std::erase takes out both entries.
MatchingController::Parts MatchingController::Shuffle(Parts parts) {
    Parts shuffled;
    std::optional<eAnimalPartType> lastType;
    while (Part* next = GetRandomAvailablePart(parts, lastType)) {
        shuffled.push_back(next);
        std::erase(parts, next);
        lastType = next->GetPartType();
    }
    return shuffled;
}

void MatchingController::AddPart(Part& part) {
    auto* zone = m_MatchingAnimal->GetZone(part.GetPartType());
    // A part without a zone is neither observed nor put into m_AnimalParts, so it never reaches
    // the stream.
    if (!zone) {
        part.GetObject().SetActive(false);
        return Devevid::LogError("MatchingController",
                                 part.GetObject().GetName() + " has no zone on the animal.");
    }
    part.RegisterObserver(*this);
    m_AnimalParts.push_back(part);
    part.SetAnimal(m_MatchingAnimal.Get());
    // Must not run while the zone is pulsing, or the shifted depth would become the one to come
    // back to.
    zone->SetInitialZ();
    part.AddTargetZone(*zone);
}

MatchingController::Part* MatchingController::GetRandomAvailablePart(
    const Parts& partList, std::optional<eAnimalPartType> partTypeToExclude) {
    Parts candidates;
    if (partTypeToExclude)
        std::ranges::copy_if(partList, std::back_inserter(candidates),
                             [&](const auto& part) { return part->GetPartType() != *partTypeToExclude; });
    // With only tails left and TAIL excluded there are no candidates, so a tail is drawn after
    // all. Null therefore means that the list itself was empty.
    const Parts& choice = candidates.empty() ? partList : candidates;
    return choice.empty() ? nullptr : choice[Random::Index(choice.size())].Get();
}

// What the child does.

void MatchingController::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    auto* part = dynamic_cast<Part*>(&subject);
    const auto* state = args.As<DraggableItem::eState>();
    // A part that goes back by itself is no sign of a child.
    if (!part || !state || *state == DraggableItem::eState::BACK_TO_INITAL) return;
    StartInactivityTimer();
    switch (*state) {
        case DraggableItem::eState::DRAG_START:
            return OnPartDragStarted(*part);
        case DraggableItem::eState::DRAG_ENDED_INSIDE_ZONE:
            return OnPartDraggedInsideZone(*part);
        case DraggableItem::eState::DRAG_ENDED_OUTSIDE_ZONE:
            return OnPartDraggedOutsideZone(*part);
        case DraggableItem::eState::SNAPPED_TO_ZONE_ANCHOR:
            return OnSnappedToZoneAnchor(*part);
        default:
            return;
    }
}

void MatchingController::OnPartDragStarted(Part& part) {
    HideHint();
    m_MatchingPathGenerator->OnPartDragStarted(part);
    AudioManager::PlayEffect(TOUCH_SFX);
    AudioManager::PlayEffect(m_PieceExpand);
    UpdateTargetZoneOutline(part);
}

void MatchingController::UpdateTargetZoneOutline(const Part& part) const {
    const auto* zone = part.GetTargetZone();
    // A zone that is taken keeps the silhouette of the part lying in it; only an empty one takes
    // on that of the dragged part.
    if (zone && !m_MatchingAnimal->GetPartInZone(*zone)) zone->ShowSilhouette(part);
}

void MatchingController::OnPartDraggedInsideZone(Part& part) {
    AudioManager::PlayEffect(SNAP_POSITION_SFX);
    const auto* zone = part.GetTargetZone();
    // Has to be read before SetPartInZone overwrites it. It may be the same part, lifted and put
    // back, in which case the path generator replaces nothing and m_PartsUsed below keeps its
    // order.
    Part* previous = m_MatchingAnimal->GetPartInZone(*zone);
    m_MatchingPathGenerator->OnPartDraggedInsideZone(part, previous);
    m_MatchingAnimal->SetPartInZone(*zone, &part);
    zone->ShowSilhouette(part);
    if (std::find(m_PartsUsed.begin(), m_PartsUsed.end(), &part) == m_PartsUsed.end())
        m_PartsUsed.push_back(part);
    CheckCompletion();
}

void MatchingController::OnPartDraggedOutsideZone(Part& part) {
    m_MatchingPathGenerator->OnPartDraggedOutsideZone(part);
    AudioManager::PlayEffect(SNAP_BACK_POSITION_SFX);
    AudioManager::PlayEffect(m_PieceCollapse);
    const auto* zone = part.GetTargetZone();
    // A loose part dropped beside the animal must not empty a zone that another part holds.
    if (m_MatchingAnimal->GetPartInZone(*zone) == &part) m_MatchingAnimal->SetPartInZone(*zone, nullptr);
    RemovePartUsed(part);
    CheckCompletion();
}

// The end.

void MatchingController::OnCompleted(bool isComplete) {
    if (!isComplete) {
        // Cleared first, because StartInactivityTimer does nothing while it is set.
        m_Completed = false;
        StartInactivityTimer();
        return HideNextButton();
    }
    // Lets only the change from unfinished to whole through. The last part causes two checks, one
    // when it is dropped and one when it has snapped to the anchor; the second ends here.
    if (std::exchange(m_Completed, true)) return;
    if (m_InactivityTimer) m_InactivityTimer->Stop();
    ShowNextButton();
    // Lifting a part off and putting it back within DELAY_BETWEEN_VOS brings the button back, but
    // not the voice.
    if (m_VOTimer.IsStarted()) return;
    VOController::GetInstance().PlayVO(VOData::ANIMALS_MATCHINGPARTS_DONE);
    m_VOTimer.Start();
}

void MatchingController::ShowNextButton() {
    if (!m_RevealNextButton)
        return Devevid::LogError("MatchingController", GetName() + ": m_revealNextButton is null.");
    // Checks again from the callback: if a part has been taken off by then, OnCompleted hides the
    // button.
    m_RevealNextButton->ShowNextButton(true, [this] { CheckCompletion(); });
}

void MatchingController::HideNextButton() const {
    if (!m_RevealNextButton)
        return Devevid::LogError("MatchingController", GetName() + ": m_revealNextButton is null.");
    m_RevealNextButton->ShowNextButton(false);
}

// The callback comes last, when loose parts are gone and dragging is off, so that the parts used
// hold still while it reads them.
void MatchingController::FinishGame(const MatchingEventDelegate& onComplete) {
    m_NextButton->SetActive(false);
    HideNextButton();
    ToggleUnusedParts(false);
    // Another finger may still hold a part.
    for (const auto& part : m_AnimalParts) part->SetAllowDragging(false);
    if (onComplete) onComplete();
}

void MatchingController::ToggleUnusedParts(bool enableParts) const {
    for (const auto& part : m_AnimalParts) {
        const auto* zone = part->GetTargetZone();
        const bool isHeld = zone && m_MatchingAnimal->GetPartInZone(*zone) == part.Get();
        part->GetObject().SetActive(isHeld || enableParts);
    }
}

// Help.

void MatchingController::InitializeInactivityTimer() {
    m_InactivityTimer = std::make_unique<Utilities::Timer>(m_InactivityInterval);
    m_InactivityTimer->SetHandlingPauseManager(true);
    m_InactivityTimer->OnDone.Add(this, &MatchingController::ShowInactivityHint);
}

void MatchingController::StartInactivityTimer() {
    if (m_InactivityTimer && !m_Completed) m_InactivityTimer->Start(m_InactivityInterval);
}

// Without the timer, later calls of StartInactivityTimer have no effect, and the cleared flag
// keeps ShowInactivityHint from showing anything or starting over.
void MatchingController::StopInactivityTimer() {
    m_EnableHint = false;
    m_InactivityTimer = nullptr;
}

void MatchingController::HideHint() const {
    if (m_InactivityHint) m_InactivityHint->HideHint();
}

void MatchingController::ShowInactivityHint() {
    if (!m_EnableHint) return;
    if (const Part* part = m_MatchingPathGenerator->GetRandomPartOnScreen(); part && m_InactivityHint)
        m_InactivityHint->ShowHint(part->GetTransform().GetPosition(),
                                   part->GetTargetZone()->GetTransform().GetPosition(), true);
    // Starts over even if no part was found, so that help is tried again after each further
    // interval without a touch.
    StartInactivityTimer();
}

}  // namespace Vexly::Gameplay
