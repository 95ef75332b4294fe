/*
 * Works out from the player's progress which animal was completed last and which comes next,
 * brings the painted map up to date, and turns touches of the globe into changes of state.
 * Initialize and Reset both go through LoadState, which reads the flag of the final payoff before
 * it paints, as the painting depends on it. Progress is read from the markers' data, so the
 * markers have to be there first: an animal without one counts as neither discovered nor
 * completed.
 */
#include "game/globe/GlobeAnimalsContext.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "core/saving/SaveManager.h"
#include "engine/frame/Tween.h"
#include "game/animals/GameConstants.h"
#include "game/globe/GlobeAnimalsState.h"
#include "game/globe/GlobeBillboard.h"
#include "game/globe/GlobeRotationTouchComponent.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Saving::SaveManager;
using TouchInput::Components::TouchableComponentState;

namespace {

constexpr float ANIMAL_BOUNCE_RATE = 3;
constexpr float ANIMAL_BOUNCE_ELASTICITY = 0.3f;

/// Each animal once; what names none is left out.
void AddAnimals(const std::vector<std::string>& names, std::vector<eAnimal>& order) {
    for (const std::string& name : names) {
        if (name.empty()) continue;
        eAnimal animal = FindAnimal(name);
        if (animal == eAnimal::NONE)
            Debugging::Devevid::LogWarning("GlobeAnimalsContext",
                                           "The order of the animals names \"" + name + "\", which is none");
        else if (std::ranges::find(order, animal) == order.end())
            order.push_back(animal);
    }
}

}  // namespace

void GlobeAnimalsContext::Fields(FieldVisitor& f) {
    Context::Fields(f);
    f("m_AnimalMarkerManager", m_AnimalMarkerManager);
    f("m_GlobeCanvas", m_GlobeCanvas);
    f("m_GlobeController", m_GlobeController);
}

void GlobeAnimalsContext::AssignContextToAllStates() {
    // The states are gathered before the base call, so that it finds them in the list.
    for (GlobeAnimalsState* state : GetObject().GetAll<GlobeAnimalsState>()) States.push_back(*state);
    Context::AssignContextToAllStates();
}

void GlobeAnimalsContext::Initialize() {
    // The key is announced as encrypted before LoadState reads its value.
    SaveManager::GetInstance().AddEncryptedKey(GameConstants::SAVE_MANAGER_SEEN_FINAL_PAYOFF);
    LoadState();
}

// The hint is stopped before LoadState runs, while m_NextAnimal still names the old animal.
void GlobeAnimalsContext::Reset() {
    // Nothing may ask to tap an animal that isn't there any more.
    if (GlobeBillboard* billboard = GetBillboard(m_NextAnimal)) billboard->StopHint();
    m_IsPostFinalPayoff = false;
    LoadState();
}

void GlobeAnimalsContext::LoadState() {
    GetAnimalsForContext();
    m_SeenFinalPayoff = SaveManager::GetInstance().Load(GameConstants::SAVE_MANAGER_SEEN_FINAL_PAYOFF, false);
    // When the canvas returns false, its map counts as lost, and paths that were finished before
    // are painted again.
    if (m_GlobeCanvas) PaintProgress(!m_GlobeCanvas->Initialize());
}

// Paints at once and without callbacks. After the final payoff the whole map is painted, and
// circles and paths no longer matter.
void GlobeAnimalsContext::PaintProgress(bool isMapLost) {
    if (m_SeenFinalPayoff) return m_GlobeCanvas->PaintWholeMap();
    const std::vector<eAnimal> order = GetAnimalsInDynamicUnlockOrder();
    for (eAnimal animal : order) {
        const GlobeBillboard* place = IsAnimalDiscovered(animal) ? GetBillboard(animal) : nullptr;
        if (place) m_GlobeCanvas->DrawCircleStart(place->GetTransform().GetPosition(), {}, true);
    }
    // Only completed animals at the front of the order lead on to another, and the last of the
    // order has none to lead to. With A and B completed out of A, B, C, this looks at the paths
    // from A to B and from B to C.
    for (std::size_t i = 0; i + 1 < order.size() && IsAnimalCompleted(order[i]); ++i) {
        AnimalData& animal = *GetMarker(order[i])->GetData();
        // A path marked as drawn is missing only if the map was lost. One that was never drawn is
        // painted here only if its end is already discovered; otherwise it is left for
        // DrawPathToNextAnimal to show.
        const bool isMissing = animal.IsDrawPathCompleted() ? isMapLost : IsAnimalDiscovered(order[i + 1]);
        GlobeBezierPath* path = isMissing ? LeadPath(order[i], order[i + 1]) : nullptr;
        if (!path) continue;
        m_GlobeCanvas->PaintPath(*path);
        animal.SetDrawPathCompleted(true);
    }
}

void GlobeAnimalsContext::SetCurrentState(std::string_view stateId) {
    // A change asked for without the focus is dropped, not kept for later.
    if (!m_ViewLostFocus) Context::SetCurrentState(stateId);
}

bool GlobeAnimalsContext::IsCurrentState(std::string_view stateId) const {
    return GetCurrentState() && GetCurrentState()->GetStateId() == stateId;
}

void GlobeAnimalsContext::OnFrame() {
    if (!m_ViewLostFocus) Context::OnFrame();
}

void GlobeAnimalsContext::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    Context::OnNotify(subject, args);
    auto touch = args.As<TouchableComponentState>();
    // Only touches that turn the globe count here, whatever else sends its news to the context.
    if (!touch || !dynamic_cast<GlobeRotationTouchComponent*>(&subject)) return;
    if (*touch == TouchableComponentState::TouchBegan)
        SetCurrentState(eGlobeAnimalsStateId::USER_INPUT_STATE);
    // A payoff that begins under the finger ends the touch, and must not be ended by it.
    if (*touch == TouchableComponentState::TouchEnded &&
        IsCurrentState(eGlobeAnimalsStateId::USER_INPUT_STATE))
        SetCurrentState(eGlobeAnimalsStateId::IDLE_STATE);
}

AnimalMarker* GlobeAnimalsContext::GetMarker(eAnimal animal) const {
    return m_AnimalMarkerManager ? m_AnimalMarkerManager->GetAnimalMarker(animal) : nullptr;
}

GlobeBillboard* GlobeAnimalsContext::GetBillboard(eAnimal animal) const {
    return m_GlobeController ? m_GlobeController->GetBillboard(animal) : nullptr;
}

bool GlobeAnimalsContext::IsAnimalCompleted(eAnimal animal) const {
    const AnimalMarker* marker = GetMarker(animal);
    return marker && marker->GetData()->IsCompleted();
}

bool GlobeAnimalsContext::IsAnimalDiscovered(eAnimal animal) const {
    const AnimalMarker* marker = GetMarker(animal);
    return marker && marker->GetData()->IsDiscovered();
}

std::vector<eAnimal> GlobeAnimalsContext::GetAnimalsInDefaultUnlockOrder() const {
    const std::string usual = GameConstants::ANIMALS_UNLOCK_ORDER_STRING_VALUE;
    std::vector<eAnimal> order;
    // The first order wins and the second only fills the gaps, as AddAnimals skips what is already
    // there: "C, A" and then the usual "A, B, C" give C, A, B.
    AddAnimals(GetArrayListValue(GameConstants::ANIMALS_UNLOCK_ORDER_STRING_KEY, usual), order);
    // Nobody could ever play those that a downloaded order forgets.
    AddAnimals(GetArrayListValue({}, usual), order);
    return order;
}

std::vector<eAnimal> GlobeAnimalsContext::GetAnimalsInDynamicUnlockOrder() const {
    std::vector<eAnimal> order = GetAnimalsInDefaultUnlockOrder();
    // Completed animals move to the front, and both groups keep their own order: with A and C
    // completed, A, B, C, D becomes A, C, B, D. The loops that stop at the first animal not
    // completed rely on this.
    std::ranges::stable_partition(order, [this](eAnimal animal) { return IsAnimalCompleted(animal); });
    return order;
}

void GlobeAnimalsContext::GetAnimalsForContext() {
    std::vector<eAnimal> order = GetAnimalsInDynamicUnlockOrder();
    if (order.empty()) return;
    // With nothing completed all three are the first animal, so the current one isn't always a
    // completed one. An empty order leaves them as they were.
    m_CurrentAnimal = m_NextAnimal = m_FirstAnimal = order.front();
    for (std::size_t i = 0; i < order.size() && IsAnimalCompleted(order[i]); ++i) {
        m_CurrentAnimal = order[i];
        // With A and B completed out of A, B, C, the current animal is B and the next is C. When C
        // is completed too, the remainder leads back to A.
        m_NextAnimal = order[(i + 1) % order.size()];
    }
}

void GlobeAnimalsContext::SetNextAnimalPlayable(bool isPlayable) {
    if (AnimalMarker* marker = GetNextAnimalMarker()) marker->SetPlayable(isPlayable);
}

void GlobeAnimalsContext::WelcomeNextAnimal() {
    SetNextAnimalPlayable(true);
    AnimalMarker* marker = GetNextAnimalMarker();
    if (!marker || !marker->GetSprite()) return;
    SceneObject& sprite = marker->GetSprite()->GetObject();
    // An earlier tween is ended first, so that two don't pull at the same sprite.
    Tweens::Kill(sprite);
    Tweens::PunchScale(sprite, STICKER_PUNCH_SCALE, STICKER_PUNCH_TIME, ANIMAL_BOUNCE_RATE,
                       ANIMAL_BOUNCE_ELASTICITY);
}

void GlobeAnimalsContext::SetSeenFinalPayoff(bool isSeen) {
    m_SeenFinalPayoff = isSeen;
    SaveManager::GetInstance().Save(GameConstants::SAVE_MANAGER_SEEN_FINAL_PAYOFF, isSeen);
}

void GlobeAnimalsContext::DrawCircleAtNextAnimal(Action callback, bool immediately) {
    // If the next animal has no place on the globe, nothing is drawn and the callback is dropped
    // too.
    const GlobeBillboard* place = GetBillboard(m_NextAnimal);
    if (m_GlobeCanvas && place)
        m_GlobeCanvas->DrawCircleStart(place->GetTransform().GetPosition(), std::move(callback), immediately);
}

GlobeBezierPath* GlobeAnimalsContext::LeadPath(eAnimal from, eAnimal to) const {
    const GlobeBillboard* start = GetBillboard(from);
    const GlobeBillboard* end = GetBillboard(to);
    // The path belongs to the billboard where it starts. It is led to its end anew on each call,
    // because the animal that follows depends on what has been completed.
    GlobeBezierPath* path = start && end ? start->GetDrawingPath() : nullptr;
    if (path) path->Lead(start->GetTransform().GetPosition(), end->GetTransform().GetPosition());
    return path;
}

void GlobeAnimalsContext::DrawPathToNextAnimal(Action onComplete) {
    if (m_GlobeCanvas && GetBillboard(m_CurrentAnimal) && GetBillboard(m_NextAnimal))
        m_GlobeCanvas->DrawPathStart(LeadPath(m_CurrentAnimal, m_NextAnimal), std::move(onComplete));
}

}  // namespace Vexly::Gameplay
