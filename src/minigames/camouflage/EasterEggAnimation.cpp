/*
 * Plays a clip while the magnifying glass points at this object and holds it at its start
 * otherwise. Notifications from the glass set a flag, and OnFrame acts on it: under the glass it
 * starts the timer whenever that isn't running, and the timer's end calls PlayAnimation. Without
 * SetMagnifyingGlass the flag never changes.
 */
#include "minigames/camouflage/EasterEggAnimation.h"

#include "engine/base/Random.h"

namespace Vexly::Gameplay {

using namespace Engine;

void EasterEggAnimation::Fields(FieldVisitor& f) {
    Observer::Fields(f);
    f("m_Animation", m_Animation);
    f("m_PlayIntervalDelay", m_PlayIntervalDelay);
    f.Operation("StopAll", this, &EasterEggAnimation::StopAll);
    f.Operation("ResetAnimationTimer", this, &EasterEggAnimation::ResetAnimationTimer);
    f.Operation("StopAnimationTimer", this, &EasterEggAnimation::StopAnimationTimer);
}

void EasterEggAnimation::OnFirstFrame() {
    Observer::OnFirstFrame();
    m_Collider = GetObject().Get<Collider>();
    m_AnimationTimer.SetHandlingPauseManager(true);
    m_AnimationTimer.OnDone.AddOnce(this, &EasterEggAnimation::PlayAnimation);
}

void EasterEggAnimation::SetMagnifyingGlass(MagnifyingGlass& glass) {
    m_MagnifyingGlass = glass;
    glass.RegisterObserver(*this);
}

void EasterEggAnimation::OnNotify(Patterns::Observer::ISubject& subject, const Value&) {
    const auto* glass = dynamic_cast<MagnifyingGlass*>(&subject);
    if (!glass || glass != m_MagnifyingGlass.Get() || !m_Collider) return;
    // The depth is taken from this object, so that of the glass plays no part.
    m_IsInMagnifyingGlass =
        m_Collider->GetWorldBounds().Contains({glass->GetCenterPosition(), GetTransform().GetPosition().z});
}

void EasterEggAnimation::OnFrame() {
    if (!m_IsInMagnifyingGlass) {
        // Lets the next visit begin without a pause; only repeats wait 1 to 3 seconds.
        m_AnimationTimer.SetStartTime(0);
        m_FirstAppearance = true;
        StopAnimation();
    } else if (!m_AnimationTimer.IsStarted()) {
        if (!m_FirstAppearance)
            m_AnimationTimer.SetStartTime(Random::Range(MIN_INTERVAL_DELAY, MAX_INTERVAL_DELAY));
        m_FirstAppearance = false;
        StartAnimation();
    }
    m_AnimationTimer.Update();
}

void EasterEggAnimation::StopAll() {
    StopAnimation();
    StopAnimationTimer();
}

void EasterEggAnimation::PlayAnimation() {
    if (!m_Animation->Play()) return;
    m_Animation->Find({})->Speed = 1;
}

void EasterEggAnimation::StopAnimation() {
    // The clip is left playing at time 0 and speed 0, which holds its first pose. PlayAnimation
    // therefore has to set the speed back to 1.
    if (!m_Animation->Play()) return;
    ClipTrack& clip = *m_Animation->Find({});
    clip.Time = 0;
    clip.Speed = 0;
}

}  // namespace Vexly::Gameplay
