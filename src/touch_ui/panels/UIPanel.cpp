/*
 * Moves a panel between a displayed and a hidden position, by a slide or at once. The public calls
 * first make sure that the displayed position is known, then set the hidden flag and hand the
 * target to Animate. At most one slide is tracked; a new one stops the one before it. When a slide
 * completes, listeners get the hidden flag as it is at that moment.
 */
#include "touch_ui/panels/UIPanel.h"

#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::UI::Components {

using Animations::Interpolation::InterpolationAnimation;
using Audio::AudioManager;
using Engine::Vector3;

void UIPanel::Fields(Engine::FieldVisitor& f) {
    Observer::Fields(f);
    f("HiddenPositionDiff", HiddenPositionDiff);
    f("AnimationDuration", AnimationDuration);
    f("IsLocal", _isLocal);
    f("ShouldHideOnStart", _shouldHideOnStart);
    f("IsHiddenAtStart", _isHiddenAtStart);
    f("SfxShow", _sfxShow);
    f("SfxHide", _sfxHide);
    f("EaseType", _easeType);
}

void UIPanel::OnFirstFrame() {
    Observer::OnFirstFrame();
    Initialize();
}

void UIPanel::Initialize() {
    // The flag is set before the work because Hide below calls Initialize again, which would
    // otherwise never end.
    if (std::exchange(_isInitialized, true)) return;
    Vector3 place = _isLocal ? GetTransform().GetLocalPosition() : GetTransform().GetPosition();
    // A panel that stands hidden at y = -5 with a difference of -5 is displayed at y = 0.
    _displayedPosition = _isHiddenAtStart ? place - HiddenPositionDiff : place;
    _isHidden = _isHiddenAtStart;
    if (_shouldHideOnStart && !_isHiddenAtStart) Hide(0, false, true, false);
}

void UIPanel::Show(bool playSFX, bool canPause, bool useUnscaledTime) {
    Initialize();
    if (playSFX) AudioManager::PlayEffect(_sfxShow);
    _isHidden = false;
    Animate(_displayedPosition, AnimationDuration, canPause, useUnscaledTime);
}

void UIPanel::Hide(bool playSFX, bool canPause, bool useUnscaledTime) {
    Initialize();
    Hide(AnimationDuration, playSFX, canPause, useUnscaledTime);
}

void UIPanel::Hide(float duration, bool playSFX, bool canPause, bool useUnscaledTime) {
    Initialize();
    if (playSFX) AudioManager::PlayEffect(_sfxHide);
    // Set before Animate, which may end an older slide: its listeners then hear of the new state.
    _isHidden = true;
    Animate(GetHiddenPosition(), duration, canPause, useUnscaledTime);
}

void UIPanel::HideImmediate(bool stopAnimation) {
    Initialize();
    if (stopAnimation) StopSlide();
    Place(GetHiddenPosition());
    _isHidden = true;
}

void UIPanel::Toggle(bool display) {
    display ? Show(true, true, false) : Hide(true, true, false);
}

void UIPanel::Animate(Vector3 position, float duration, bool canPause, bool useUnscaledTime) {
    StopSlide();
    // The old slide is stopped even when there is no new one, or it would carry the panel away
    // again.
    if (duration <= 0) return Place(position);
    const Engine::Transform& place = GetTransform();
    // The present angles and scale are passed as targets, so only the position changes.
    Vector3 angles = _isLocal ? place.GetLocalEuler() : place.GetEuler();
    InterpolationAnimation& slide = InterpolationAnimation::InterpolateObject(
        GetObject(), position, angles, place.GetLocalScale(), duration, _easeType,
        [this](Engine::SceneObject& panel) { InterpolationCompleteDelegate(panel); }, canPause,
        useUnscaledTime);
    slide.IsLocal = _isLocal;
    // Stored before the start, so that a slide which completes at once can still clear it.
    _currentAnimation = slide;
    slide.StartAnimation();
}

void UIPanel::StopSlide() {
    // The field is emptied first: if stopping runs a listener that starts another slide, that
    // slide's reference isn't wiped out afterwards.
    Engine::Ref slide = std::exchange(_currentAnimation, nullptr);
    if (slide) slide->StopAnimation(true);
}

void UIPanel::Place(Vector3 position) {
    _isLocal ? GetTransform().SetLocalPosition(position) : GetTransform().SetPosition(position);
}

void UIPanel::InterpolationCompleteDelegate(Engine::SceneObject&) {
    // Cleared before the event, so that a listener can start a new slide and have it tracked.
    _currentAnimation = nullptr;
    PanelAnimationComplete(_isHidden);
}

}  // namespace Vexly::UI::Components
