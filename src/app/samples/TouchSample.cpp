/*
 * Lets a sprite change its face and size as its button is pressed, left, fired or cancelled. The
 * state lives in the button component; Enter writes it and logs a change.
 */
#include "app/samples/TouchSample.h"

#include "engine/base/Log.h"
#include "engine/frame/Tween.h"

namespace TouchSample {

using namespace Engine;
using Vexly::Sprites::VexlySprite;

void Sleeper::Fields(FieldVisitor& f) {
    BaseTouchable::Fields(f);
    f("sparkles", _sparkles);
}

void Sleeper::OnCreated() {
    _touch = std::make_unique<Vexly::TouchInput::Components::ButtonComponent>(*this);
    // The name that both faces are built from. It has to be read before Show first changes the
    // sprite, or "Happy" could become part of it.
    _sleepingSprite = Ref(GetObject().Get<VexlySprite>())->GetCurrentSprite();
}

void Sleeper::OnFirstFrame() {
    _touch->RegisterTouchComponent();
}

void Sleeper::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    _touch = nullptr;
}

bool Sleeper::Enter(State state, const char* what) {
    // The exchange stores the new state and hands back the old one, so a repeated state is noticed
    // and not logged twice.
    if (std::exchange(_touch->CurrentButtonState, state) == state) return false;
    Log::Message(GetName() + " " + what);
    return true;
}

void Sleeper::Show(bool isHappy, float size) {
    Ref(GetObject().Get<VexlySprite>())->SetCurrentSprite(_sleepingSprite + (isHappy ? "Happy" : ""));
    Tweens::Kill(GetObject());
    Tweens::Scale(GetObject(), {size, size, 1}, 0.12f);
}

bool Sleeper::OnButtonDown() {
    if (!IsActive()) return false;
    // A repeated press still returns true, but does not start the tween again.
    if (Enter(State::ButtonDown, "is pressed")) Show(true, 0.92f);
    return true;
}

void Sleeper::OnButtonUp() {
    if (Enter(State::ButtonUp, "is left")) Show(false, 1);
}

void Sleeper::OnButtonFire() {
    Enter(State::ButtonFire, "wakes up");
    Tweens::Kill(GetObject());
    // The sprite stays as it is while the object springs back; Show puts the sleeping one back
    // when the tween is done.
    Tweens::Scale(GetObject(), {1, 1, 1}, 0.8f).SetEase(Ease::OutElastic).OnDone([this] { Show(false, 1); });
    Sparkle();
}

void Sleeper::OnButtonCancel() {
    Enter(State::ButtonCancel, "sleeps on");
    Show(false, 1);
}

void Sleeper::Sparkle() {
    Tweens::Kill(*_sparkles);
    Tweens::Value(*_sparkles, 0, 1, 0.8f, [this](float way) {
        // Halfway the size is 0.85 and the alpha 0.75; at the end they are 1.1 and 0. The square
        // keeps the sparkles visible for longer before they fade.
        float size = 0.6f + 0.5f * way;
        _sparkles->GetTransform().SetLocalScale({size, size, 1});
        _sparkles->SetAlpha(1 - way * way);
    });
}

void Register() {
    Types::Register<Sleeper>();
}

}  // namespace TouchSample
