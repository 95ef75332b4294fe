/*
 * PulseUp and PulseDown take turns through ScaleTo, which animates the scale and calls the next
 * step when it is done. PulseUp counts the swells that are left; when none is, it sends the object
 * back to its initial size and sets the rest, which OnFrame counts down before it starts again.
 * m_IsPulsing stays true through that rest.
 */
#include "game/hints/PulseHint.h"

#include "core/pausing/PauseManager.h"
#include "engine/base/Time.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Animations::Interpolation::InterpolationAnimation;
using Animations::Interpolation::InterpolationEaseInOutType;

void PulseHint::Fields(FieldVisitor& f) {
    f("m_MaxScale", m_MaxScale);
    f("m_MinScale", m_MinScale);
    f("m_PulseDuration", m_PulseDuration);
    f("m_StepsPerSecond", m_StepsPerSecond);
    f("m_NbPulse", m_NbPulse);
    f("m_IsLooping", m_IsLooping);
    f("m_DelayBetweenLoop", m_DelayBetweenLoop);
    f("m_RequiresDirectTapToStopPulsing", m_RequiresDirectTapToStopPulsing);
    f("m_HintSprite", m_HintSprite);
}

void PulseHint::OnCreated() {
    ShowHintSprite(false);
}

void PulseHint::OnFirstFrame() {
    // One that was started in the meantime knows its size already.
    if (!m_IsPulsing) m_InitialScale = GetTransform().GetLocalScale();
}

void PulseHint::ShowHintSprite(bool isShown) {
    if (m_HintSprite) m_HintSprite->SetEnabled(isShown);
}

void PulseHint::OnFrame() {
    // A rest of 0 means that none is pending.
    if (m_CurrentDelayBetweenLoop <= 0 || Pausing::PauseManager::GetInstance().IsPaused()) return;
    m_CurrentDelayBetweenLoop -= Time::Delta();
    // Has to be forced, since m_IsPulsing is still true after a burst and StartPulsing would
    // return at once.
    if (m_CurrentDelayBetweenLoop <= 0) StartPulsing(true, false, false);
}

void PulseHint::StartPulsing(bool forcePulsing, bool withDelay, bool looping) {
    if (m_IsPulsing && !forcePulsing) return;
    m_IsLooping = looping;
    if (withDelay) {
        m_CurrentDelayBetweenLoop = m_DelayBetweenLoop;
        return;
    }
    m_IsPulsing = true;
    // Cancels a rest that is still pending, or OnFrame would start the burst over in the middle.
    m_CurrentDelayBetweenLoop = 0;
    m_CurrentNbPulse = m_NbPulse;
    ShowHintSprite(true);
    PulseUp();
}

void PulseHint::PulseUp() {
    if (!m_IsPulsing) return;
    bool isCounting = !m_IsLooping && m_DelayBetweenLoop >= 0;
    // The count is compared before it is lowered. With m_NbPulse at 2 the calls see 2, 1 and 0:
    // two swells, and the third call goes back to rest.
    if (isCounting && m_CurrentNbPulse-- < 1) {
        // The rest begins together with the way back, so of the default 5 seconds the first 0.5
        // are spent on returning to size.
        m_CurrentDelayBetweenLoop = m_DelayBetweenLoop;
        PulseBack();
        return;
    }
    ScaleTo(GetPulseScale(m_MaxScale), &PulseHint::PulseDown);
}

void PulseHint::PulseDown() {
    if (m_IsPulsing) ScaleTo(GetPulseScale(m_MinScale), &PulseHint::PulseUp);
}

void PulseHint::PulseBack() {
    ScaleTo(m_InitialScale, nullptr);
}

Vector3 PulseHint::GetPulseScale(float factor) const {
    // Factors apply to the initial size, not the present one, so pulses don't build up: a width of
    // 2 swings between 1.8 and 2.2 with the defaults.
    return {m_InitialScale.x * factor, m_InitialScale.y * factor, 1};
}

/// Without a next step the hint's sprite goes at the end.
void PulseHint::ScaleTo(Vector3 scale, Step next) {
    // One animation at a time may drive the scale, so the earlier one is dropped first.
    StopPulsingAnimation();
    // Holds a Ref and checks it, in case the animation outlives the hint.
    auto onDone = [self = Ref(this), next](SceneObject&) {
        if (!self) return;
        if (next)
            (self.Get()->*next)();
        else
            self->ShowHintSprite(false);
    };
    const Transform& transform = GetTransform();
    // Position and rotation are passed as they are now, so that only the scale changes.
    m_PulsingAnimation = InterpolationAnimation::InterpolateObject(
        GetObject(), transform.GetLocalPosition(), transform.GetLocalEuler(), scale, m_PulseDuration,
        InterpolationEaseInOutType::Quad, onDone, true, false);
    m_PulsingAnimation->StepsPerSecond = m_StepsPerSecond;
    m_PulsingAnimation->StartAnimation();
}

void PulseHint::StopPulsingAnimation() {
    if (!m_PulsingAnimation) return;
    // Emptied before the stop, so that stopping can't set off the next step.
    m_PulsingAnimation->InterpolationCompleted = {};
    m_PulsingAnimation->StopAnimation(false);
    m_PulsingAnimation = nullptr;
}

void PulseHint::StopPulsing(bool forceStop, bool tapInput, SceneObject* containerSceneNode) {
    bool isDirectTap = tapInput && containerSceneNode;
    bool isAllowed = forceStop || (m_IsPulsing && (!m_RequiresDirectTapToStopPulsing || isDirectTap));
    // An object that is named must be this one, even for a forced stop. Where a direct tap is
    // required, a tap that names no object is meant for this hint but isn't allowed to stop it.
    bool isMeant = !containerSceneNode || containerSceneNode == &GetObject();
    if (isAllowed && isMeant) StopPulse(forceStop);
}

void PulseHint::StopPulse(bool forceStop) {
    m_CurrentNbPulse = 0;
    m_IsPulsing = false;
    m_CurrentDelayBetweenLoop = 0;
    // An unforced stop shrinks back over m_PulseDuration, and the sprite goes at the end of that.
    if (!forceStop) return PulseBack();
    StopPulsingAnimation();
    GetTransform().SetLocalScale(m_InitialScale);
}

}  // namespace Vexly::Gameplay
