/*
 * Catches taps while a film plays and uses them to show or hide a button. The touch handler is
 * registered on creation and lasts until touches are unregistered, but taps are refused unless the
 * component is enabled and a film is playing. Derived classes decide what the button itself does
 * when they are notified.
 */
#include "video_device/videos/legacy/NativeMoviePlayerComponent.h"

#include "engine/device/Screen.h"
#include "engine/physics/BoxCollider.h"
#include "video_device/videos/legacy/NativeMoviePlayerSkipButton.h"
#include "video_device/videos/legacy/NativeMoviePlayerView.h"

namespace Vexly::Videos::Legacy {

void NativeMoviePlayerComponent::Fields(Engine::FieldVisitor& f) {
    Observer::Fields(f);
    f("Button", _button);
    f("TouchPriority", _touchPriority);
    f("_isButtonAlwaysVisible", IsButtonAlwaysVisible);
    f("_showButtonAtStart", _showButtonAtStart);
    f("_useSkipButton", UseSkipButton);
    f("_useFullScreenTransparentButton", UseFullScreenTransparentButton);
}

void NativeMoviePlayerComponent::OnCreated() {
    _tappable = std::make_unique<TouchInput::Components::TappableComponent>(*this);
    _tappable->RegisterTouchComponent(_touchPriority);
}

void NativeMoviePlayerComponent::OnFirstFrame() {
    Observer::OnFirstFrame();
    // The collider is stretched over the screen's size in pixels, so that a tap anywhere reaches
    // it. The size is read once and doesn't follow later changes.
    if (auto* collider = GetObject().Get<Engine::BoxCollider>())
        collider->SetSize(
            {static_cast<float>(Engine::Screen::Width), static_cast<float>(Engine::Screen::Height), 1});
    SetButtonVisiblility(_showButtonAtStart);
}

void NativeMoviePlayerComponent::OnFrame() {
    // Repeated in each frame, so a button that something else has hidden comes back.
    if (IsButtonAlwaysVisible) SetButtonVisiblility(true);
}

void NativeMoviePlayerComponent::SetShowButtonAtStart(bool isShown) {
    // Kept as well as applied, because OnFirstFrame applies it again and would otherwise undo a
    // choice made before that.
    _showButtonAtStart = isShown;
    SetButtonVisiblility(isShown);
}

void NativeMoviePlayerComponent::SetButtonVisiblility(bool state) {
    if (_button) _button->GetObject().SetActive(state);
}

void NativeMoviePlayerComponent::InitSkipButton() const {
    if (auto* button = dynamic_cast<NativeMoviePlayerSkipButton*>(GetButton()))
        button->Init(IsButtonAlwaysVisible);
}

bool NativeMoviePlayerComponent::TakesTouches() const {
    return IsEnabled() && NativeMoviePlayer::IsPlaying();
}

void NativeMoviePlayerComponent::ToggleButton() {
    if (!IsButtonAlwaysVisible) SetButtonVisiblility(!IsButtonVisible());
}

bool NativeMoviePlayerComponent::OnTapped(const TouchInput::TouchEvent&) {
    if (!TakesTouches()) return false;
    // The tap counts as taken even when the button is always visible and ToggleButton changes
    // nothing.
    _button ? ToggleButton() : NativeMoviePlayer::Stop(true);
    return true;
}

void NativeMoviePlayerActionComponent::OnNotify(Patterns::Observer::ISubject& subject,
                                                const Engine::Value& args) {
    if (!GetButton() || !GetButton()->IsFired(subject, args)) return;
    if (!IsButtonAlwaysVisible) SetButtonVisiblility(false);
    if (NativeMoviePlayerView::OnActionButtonFire) NativeMoviePlayerView::OnActionButtonFire();
}

}  // namespace Vexly::Videos::Legacy
