#pragma once

#include <memory>

#include "core/patterns/Observer.h"
#include "toolkit/touch/TappableComponent.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Videos::Legacy {

/// Takes all touches while a movie plays. A tap shows a button and hides it again; without one it ends the
/// movie.
class NativeMoviePlayerComponent : public Patterns::Observer::Observer, public TouchInput::ITappable {
public:
    bool IsButtonAlwaysVisible = false;
    /// Else the button only shows that a tap skips.
    bool UseSkipButton = false;
    /// A tap anywhere skips.
    bool UseFullScreenTransparentButton = false;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override { UnregisterTouches(); }

    bool GetShowButtonAtStart() const { return _showButtonAtStart; }
    void SetShowButtonAtStart(bool isShown);
    UI::Components::UIButton* GetButton() const { return _button.Get(); }
    void SetButtonVisiblility(bool state);
    /// Brings a NativeMoviePlayerSkipButton back to its place.
    void InitSkipButton() const;

    bool OnTapped(const TouchInput::TouchEvent& touchEvent) override;
    void UnregisterTouches() { _tappable.reset(); }

protected:
    bool IsButtonVisible() const { return _button->GetObject().IsActive(); }
    bool TakesTouches() const;
    void ToggleButton();

private:
    Engine::Ref<UI::Components::UIButton> _button;
    TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Lowest;
    bool _showButtonAtStart = false;
    std::unique_ptr<TouchInput::Components::TappableComponent> _tappable;
};

/// With a button for something that belongs to the movie.
class NativeMoviePlayerActionComponent : public NativeMoviePlayerComponent {
public:
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;
};

}  // namespace Vexly::Videos::Legacy
