/*
 * Shows a wished-for object in a bubble and later bursts it. Hide starts the burst, a timer
 * removes the object partway, and OnFrame notices when no clip plays any more. Only then is the
 * bubble deactivated and the caller told.
 */
#include "minigames/feeding/ThoughtBubble.h"

#include <cmath>

#include "game/menu/GenericFunctions.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;

void ThoughtBubble::Fields(FieldVisitor& f) {
    f("m_ParentObjectInBubble", m_ParentObjectInBubble);
    f("m_Animation", m_Animation);
    f("m_AppearAnimationName", m_AppearAnimationName);
    f("m_ExplodeAnimationName", m_ExplodeAnimationName);
    f("m_WishBubbleOutSFX", m_WishBubbleOutSFX);
    f("m_WishBubbleCompletedSFX", m_WishBubbleCompletedSFX);
    f("m_PulseHint", m_PulseHint);
}

void ThoughtBubble::OnCreated() {
    m_ExplodeTimer.SetHandlingPauseManager(true);
    m_ExplodeTimer.OnDone.AddOnce(this, &ThoughtBubble::DestroyFood);
}

void ThoughtBubble::OnFrame() {
    m_ExplodeTimer.Update();
    // Without an animation nothing is playing, so the callback comes with the next frame.
    if (m_HasAnimationStarted && !IsAnimationPlaying()) OnAnimationDone();
}

bool ThoughtBubble::IsAnimationPlaying() const {
    return m_Animation &&
           (m_Animation->IsPlaying(m_AppearAnimationName) || m_Animation->IsPlaying(m_ExplodeAnimationName));
}

void ThoughtBubble::OnAnimationDone() {
    m_HasAnimationStarted = false;
    // Taken out before the call, so that a callback may set a new one by calling Hide again.
    if (Action callback = std::exchange(m_AnimationCallback, {})) callback();
}

void ThoughtBubble::Show(SceneObject& objectInBubble) {
    AudioManager::PlayEffect(m_WishBubbleOutSFX);
    // Drops the callback of a burst that is still under way, which would otherwise deactivate the
    // bubble just shown.
    m_AnimationCallback = {};
    GetObject().SetActive(true);
    objectInBubble.SetParent(m_ParentObjectInBubble.Get());
    // What is wished for looks the same in a mirrored bubble.
    const Vector3 scale = GetTransform().GetLocalScale();
    objectInBubble.GetTransform().SetLocalPosition({});
    // The signs cancel out: a bubble with x scale -0.8 gives the object -1, and the product is 0.8
    // again.
    objectInBubble.GetTransform().SetLocalScale(
        {std::copysign(1.0f, scale.x), std::copysign(1.0f, scale.y), 1});
    GenericFunctions::ChangeLayersRecursively(objectInBubble, "UI");
    if (m_Animation) m_Animation->Play(m_AppearAnimationName);
}

void ThoughtBubble::PulseFood() {
    if (m_PulseHint) m_PulseHint->StartPulsing(true, false, false);
}

void ThoughtBubble::Hide(Action animationCallback) {
    AudioManager::PlayEffect(m_WishBubbleCompletedSFX);
    m_AnimationCallback = [this, then = std::move(animationCallback)] {
        GetObject().SetActive(false);
        if (then) then();
    };
    m_HasAnimationStarted = true;
    if (m_Animation) m_Animation->Play(m_ExplodeAnimationName);
    m_ExplodeTimer.Start();
}

void ThoughtBubble::DestroyFood() {
    const auto& wishes = m_ParentObjectInBubble->GetChildren();
    // The object may be gone already, and then there is nothing to do.
    if (!wishes.empty()) Destroy(*wishes.front());
}

}  // namespace Vexly::Gameplay
