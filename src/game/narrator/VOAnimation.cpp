/*
 * Moves the narrator's figure between two anchors and drives its clips. PlayAnimation and
 * StopAnimation put the wanted name in m_ToAnimationName; PlayTransitionAnimation makes it the
 * current one and raises m_OnTransitionEnded, on which the controller starts the sound. Display
 * and Hide end in their events either through SlideTo or directly, so whoever waits is called even
 * without a figure.
 */
#include "game/narrator/VOAnimation.h"

#include "core/extensions/SceneNodeExtensions.h"
#include "core/pausing/PauseManager.h"
#include "engine/objects/Fields.h"

namespace Vexly::Gameplay::MiniGameSequence {

using namespace Engine;
using Animations::Interpolation::InterpolationAnimation;
using Animations::Interpolation::InterpolationEaseInOutType;
using Pausing::PauseManager;

void VOAnimation::Fields(FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("m_DisplayedAnchor", m_DisplayedAnchor);
    f("m_HiddenAnchor", m_HiddenAnchor);
    f("m_AssetAnimationObjectTemplate", m_AssetAnimationObjectTemplate);
    f("m_AssetAnimationOffset", m_AssetAnimationOffset);
    f("m_LayerMaskName", m_LayerMaskName);
}

void VOAnimation::OnCreated() {
    if (m_AssetAnimationObjectTemplate) {
        SceneObject& figure = Instantiate(*m_AssetAnimationObjectTemplate, &GetObject());
        figure.GetTransform().SetLocalPosition(m_AssetAnimationOffset);
        m_AssetAnimation = figure.Get<ClipPlayer>();
    }
    Extensions::ChangeLayersRecursively(GetObject(), m_LayerMaskName);
    // m_ToAnimationName is still empty, so this really starts the idle clip; it needs the figure
    // made above.
    StopAnimation();
}

void VOAnimation::OnFrame() {
    if (PauseManager::GetInstance().IsPaused() || m_CurrentAssetAnimationName.empty() || !m_AssetAnimation)
        return;
    // A restart raises m_OnTransitionEnded again, so listeners must expect it more than once for
    // one name.
    if (!IsAssetPlaying(m_CurrentAssetAnimationName)) PlayTransitionAnimation(m_ToAnimationName);
}

bool VOAnimation::IsAssetPlaying(const std::string& animationName) const {
    return m_AssetAnimation && m_AssetAnimation->IsPlaying(animationName);
}

void VOAnimation::StopAnimation() {
    std::string idle = GetIdleAnimationName();
    // Repeated calls neither restart the idle clip nor raise m_OnTransitionEnded.
    if (m_ToAnimationName == idle) return;
    m_ToAnimationName = idle;
    PlayTransitionAnimation(idle);
}

void VOAnimation::PlayAnimation(const std::string& animationName) {
    m_ToAnimationName = animationName.empty() ? GetDefaultAnimationName() : animationName;
    PlayTransitionAnimation(m_ToAnimationName);
}

void VOAnimation::PlayTransitionAnimation(const std::string& toAnimationName) {
    // Set before the event, so that listeners already find IsTransiting() false.
    m_CurrentAnimationName = toAnimationName;
    PlayAssetAnimation(toAnimationName, true);
    m_OnTransitionEnded();
}

void VOAnimation::PlayAssetAnimation(const std::string& animationName, bool loop) {
    if (!m_AssetAnimation) return;
    m_CurrentAssetAnimationName = animationName;
    ClipTrack* clip = m_AssetAnimation->Find(animationName);
    // The name stays recorded although the figure has no such clip, and the transition still
    // counts as ended, so a line is spoken all the same.
    if (!clip) return;
    clip->Wrap = loop ? WrapMode::Loop : WrapMode::Once;
    m_AssetAnimation->Play(animationName);
}

void VOAnimation::Display() {
    if (!m_AssetAnimation) return DisplayEnded();
    m_AssetAnimation->GetObject().SetActive(true);
    // Without its completion: the HideEnded of an interrupted slide would switch the figure off
    // again.
    if (m_CurrentAnimation) m_CurrentAnimation->StopAnimation(false);
    SlideTo(*m_DisplayedAnchor, &VOAnimation::DisplayEnded);
}

void VOAnimation::Hide(bool useTransition, bool callCompleteDelegate) {
    // The flag concerns only the slide that is interrupted here; this hide raises m_OnHidingEnded
    // in either case.
    if (m_CurrentAnimation) m_CurrentAnimation->StopAnimation(callCompleteDelegate);
    StopAnimation();
    if (!m_AssetAnimation) return HideEnded();
    // One that is hidden already has no way to go.
    if (useTransition && m_AssetAnimation->GetObject().IsActiveInScene())
        return SlideTo(*m_HiddenAnchor, &VOAnimation::HideEnded);
    // The next Display slides from wherever the figure stands, so it has to be put in the hidden
    // place even without a slide.
    m_AssetAnimation->GetTransform().SetPosition(m_HiddenAnchor->GetTransform().GetPosition());
    HideEnded();
}

// Starts from the present position and takes the full 0.5 seconds whatever the distance: a slide
// turned back halfway needs as long for half the way. Rotation and scale stay as they are.
void VOAnimation::SlideTo(const SceneObject& anchor, SlideEnd end) {
    SceneObject& figure = m_AssetAnimation->GetObject();
    const Transform& place = figure.GetTransform();
    auto& slide = InterpolationAnimation::InterpolateObject(
        figure, anchor.GetTransform().GetPosition(), place.GetEuler(), place.GetLocalScale(),
        DISPLAY_AND_HIDE_DURATION, InterpolationEaseInOutType::Quad,
        WhileAlive(this, [this, end](SceneObject&) { (this->*end)(); }), true, false);
    slide.IsLocal = false;
    m_CurrentAnimation = slide;
    slide.StartAnimation();
}

void VOAnimation::DisplayEnded() {
    m_OnDisplayingEnded();
}

void VOAnimation::HideEnded() {
    // Ends a transit that is still open, since the controller's OnFrame doesn't go on to the next
    // line while IsTransiting() holds.
    m_CurrentAnimationName = m_ToAnimationName;
    PlayAssetAnimation(m_ToAnimationName, true);
    if (m_AssetAnimation) m_AssetAnimation->GetObject().SetActive(false);
    m_OnHidingEnded();
}

}  // namespace Vexly::Gameplay::MiniGameSequence
