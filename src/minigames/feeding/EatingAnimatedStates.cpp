/*
 * Plays the steps of a catch that are timed by the animal's clips: opening the mouth, catching the
 * insect and swallowing it. A step starts its clip in OnBegin, and OnFrame watches for the clip's
 * end, which leads to OnAnimationComplete. The steps share the EatingContext: the first raises
 * IsEating and pauses the escape timer, and the swallowing step undoes both, so a catch that has
 * begun must get that far.
 */
#include "minigames/feeding/EatingAnimatedStates.h"

#include "engine/frame/Tween.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;

void EatingState::Fields(FieldVisitor& f) {
    State::Fields(f);
    f("m_EatingStateId", m_EatingStateId);
    f("m_NextState", m_NextState);
}

void EatingState::OnCreated() {
    SetStateId(eEatingStateId::FromText(m_EatingStateId));
    SetNextStateID(eEatingStateId::FromText(m_NextState));
}

void EatingState::OnBegin() {
    // The lock encloses the base class's begin and end, so OnEnd releases it last.
    m_NoTouches.Hold();
    State::OnBegin();
}

void EatingState::OnEnd() {
    State::OnEnd();
    m_NoTouches.Release();
}

void EatingAnimatedState::OnBegin() {
    EatingState::OnBegin();
    PlayAnimation();
}

std::string EatingAnimatedState::GetAnimationName() const {
    const AnimationClip* clip = GetAnimation() ? GetAnimation()->GetDefaultClip() : nullptr;
    return clip ? clip->GetName() : "";
}

void EatingAnimatedState::PlayAnimation() {
    const std::string name = GetAnimationName();
    // Without a player or a clip name the step completes inside OnBegin. m_AnimationStarted stays
    // false then, so OnFrame doesn't complete it a second time.
    if (!GetAnimation() || name.empty()) return OnAnimationComplete();
    m_AnimationStarted = true;
    GetAnimation()->Play(name);
}

void EatingAnimatedState::OnFrame() {
    if (!m_AnimationStarted || GetAnimation()->IsPlaying(GetAnimationName())) return;
    m_AnimationStarted = false;
    OnAnimationComplete();
}

void EatingPreExtendState::Fields(FieldVisitor& f) {
    EatingAnimatedState::Fields(f);
    f("m_FishNextState", m_FishNextState);
}

void EatingPreExtendState::OnBegin() {
    AudioManager::PlayEffect(IsFish() ? WATER_SPIT_SFX : TONGUE_OUT_SFX);
    GetEatingContext().GetFoodGenerator().PauseEscapeTimer();
    GetEatingContext().IsEating = true;
    GetAnimal().OpenMouth(true);
    // Comes last, since without a clip this call already completes the step.
    EatingAnimatedState::OnBegin();
}

std::string EatingPreExtendState::GetNextStateId() {
    return IsFish() ? m_FishNextState : EatingAnimatedState::GetNextStateId();
}

void EatingEatState::Fields(FieldVisitor& f) {
    EatingAnimatedState::Fields(f);
    f("m_TongueHitSFX", m_TongueHitSFX);
    f("m_TongueMissSFX", m_TongueMissSFX);
}

/// The clip goes on while the tongue comes back.
void EatingEatState::OnBegin() {
    EatingAnimatedState::OnBegin();
    OnEating();
    SetDone(true);
}

void EatingEatState::PlayHitOrMiss() const {
    AudioManager::PlayEffect(GetEatingContext().Food ? m_TongueHitSFX : m_TongueMissSFX);
}

void EatingEatState::OnEating() {
    PlayHitOrMiss();
    Food* food = GetEatingContext().Food.Get();
    if (!food) return;
    food->StopPath();
    // As a child of the tip the insect is carried along when the tongue goes back. Its path has to
    // stop first, or both would move it.
    food->GetObject().SetParent(&GetAnimal().GetTongueTipAnchor().GetObject());
    Vector3 place = food->GetTransform().GetPosition();
    place.z = CAUGHT_FOOD_Z;
    food->GetTransform().SetPosition(place);
}

void FishEatState::OnEating() {
    PlayHitOrMiss();
    // The insect isn't tied to the tip here: FishRetractState moves it to the mouth by itself.
    if (const auto& food = GetEatingContext().Food) food->StopPath();
    GetAnimal().GetTongueLineRenderer().GetObject().SetActive(false);
}

void EatingSwallowState::OnBegin() {
    constexpr float intoTheMouth = 0.15f;
    GetAnimal().GetTongueLineRenderer().GetObject().SetActive(false);
    // Has to precede the base call, which without a clip goes straight on to Digest and clears
    // Food.
    if (const auto& food = GetEatingContext().Food) Tweens::Scale(food->GetObject(), {0, 0, 1}, intoTheMouth);
    EatingAnimatedState::OnBegin();
}

void EatingSwallowState::OnAnimationComplete() {
    EatingContext& context = GetEatingContext();
    GetAnimal().OpenMouth(false);
    context.IsEating = false;
    context.GetFoodGenerator().ResumeEscapeTimer();
    GetAnimal().PlayIdleAnimation();
    if (Food* food = context.Food.Get()) Digest(*food);
    SetDone(true);
}

void EatingSwallowState::Digest(Food& food) {
    EatingContext& context = GetEatingContext();
    // The colour is read before the insect is handed over for destruction.
    GetAnimal().SetNextPartColor(food.GetCurrentColorRamp(), false);
    context.GetFoodGenerator().DestroyFood(&food);
    context.NotifyObservers(Value::Object(Ref(food)));
    context.Food = nullptr;
}

}  // namespace Vexly::Gameplay
