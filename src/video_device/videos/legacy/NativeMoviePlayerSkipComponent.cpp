/*
 * Lets a film be skipped by a button or by a tap anywhere, once a countdown has run out. Both ways
 * end in one method that checks the timer. Other taps go to the base class, which shows or hides
 * the button.
 */
#include "video_device/videos/legacy/NativeMoviePlayerSkipComponent.h"

#include "engine/base/Time.h"
#include "toolkit/cameras/CameraManager.h"
#include "video_device/videos/legacy/NativeMoviePlayer.h"

namespace Vexly::Videos::Legacy {

void NativeMoviePlayerSkipComponent::Fields(Engine::FieldVisitor& f) {
    NativeMoviePlayerComponent::Fields(f);
    f("_landscapeButtonAnchor", _landscapeButtonAnchor);
    f("_portraitButtonAnchor", _portraitButtonAnchor);
    f("_skipTimer", SkipTimer);
}

void NativeMoviePlayerSkipComponent::OnFirstFrame() {
    NativeMoviePlayerComponent::OnFirstFrame();
    const Engine::Camera* camera = Cameras::CameraManager::FindGUICamera();
    // An aspect below 1, such as 0.75 for 3:4, means portrait. Without a camera the landscape
    // anchor is used.
    bool isPortrait = camera && camera->GetAspect() < 1;
    const auto& anchor = isPortrait ? _portraitButtonAnchor : _landscapeButtonAnchor;
    if (anchor && GetButton())
        GetButton()->GetObject().SetParent(&anchor->GetObject(), Engine::KeepPlace::Local);
}

void NativeMoviePlayerSkipComponent::OnFrame() {
    NativeMoviePlayerComponent::OnFrame();
    SkipTimer -= Engine::Time::Delta();
}

// An early request is dropped, not kept for later: 0.5 seconds into a delay of 2, the timer is at
// 1.5 and nothing is sent.
void NativeMoviePlayerSkipComponent::Skip() const {
    // SendMessage logs it when no movie is playing.
    if (SkipTimer < 0) Engine::SendMessage(NativeMoviePlayer::ModuleKey, "OnMovieSkipped");
}

void NativeMoviePlayerSkipComponent::OnNotify(Patterns::Observer::ISubject& subject,
                                              const Engine::Value& args) {
    if (GetButton() && GetButton()->IsFired(subject, args)) Skip();
}

bool NativeMoviePlayerSkipComponent::IsSkippedByTap() const {
    // With both ways on, the first tap only brings up the button and the next one skips.
    return UseFullScreenTransparentButton && (!UseSkipButton || IsButtonVisible());
}

bool NativeMoviePlayerSkipComponent::OnTapped(const TouchInput::TouchEvent& touchEvent) {
    // The button is checked before IsSkippedByTap, which may ask whether it is visible and needs
    // it for that.
    if (!TakesTouches() || !GetButton() || !IsSkippedByTap())
        return NativeMoviePlayerComponent::OnTapped(touchEvent);
    Skip();
    return true;
}

}  // namespace Vexly::Videos::Legacy
