#pragma once

#include <memory>

#include "toolkit/sprites/VexlySprite.h"
#include "toolkit/touch/BaseTouchable.h"
#include "toolkit/touch/ButtonComponent.h"

/// A night sky whose moon and star wake up when they are pressed.
namespace TouchSample {

class Sleeper : public Vexly::TouchInput::Components::BaseTouchable, public Vexly::TouchInput::IButton {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

    bool OnButtonDown() override;
    void OnButtonUp() override;
    void OnButtonFire() override;
    void OnButtonCancel() override;

private:
    using State = Vexly::TouchInput::Components::ButtonComponentState;

    /// False when that is its state already.
    bool Enter(State state, const char* what);
    void Show(bool isHappy, float size);
    void Sparkle();

    Engine::Ref<Vexly::Sprites::VexlySprite> _sparkles;
    std::string _sleepingSprite;
    std::unique_ptr<Vexly::TouchInput::Components::ButtonComponent> _touch;
};

void Register();

}  // namespace TouchSample
