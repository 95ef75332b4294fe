#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/sound/AudioClip.h"
#include "toolkit/sprites/VexlySprite.h"
#include "toolkit/touch/BaseTouchable.h"
#include "toolkit/touch/ButtonComponent.h"

namespace Vexly::UI::Components {

using TouchInput::Components::ButtonComponentState;

/// The button of every screen of the game: its object also carries the collider that is touched. At each step
/// of a press it changes its look, sounds, raises an event and tells its observers its state:
///     void MainMenu::OnNotify(ISubject& subject, const Value& args) {
///         if (_playButton->IsFired(subject, args)) …
class UIButton : public TouchInput::Components::BaseTouchable, public TouchInput::IButton {
public:
    /// Free for an owner of several buttons, to tell them apart.
    int UIButtonID = 0;
    bool MuteSFX = false;
    /// In the flow graph, for buttons that lead somewhere.
    std::string ActionKey;

    /// Every move of a finger on the button raises the first again, every move beside it the second.
    Engine::Event<> ButtonDownResponse;
    Engine::Event<> ButtonUpResponse;
    Engine::Event<> ButtonFiredResponse;
    Engine::Event<> ButtonCancelResponse;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

    /// A disabled button looks it, and refuses touches. The component itself stays enabled.
    bool IsEnabled() const { return _isEnabled; }
    virtual void SetEnabled(bool isEnabled);
    /// Makes the button look released: enabled or disabled, but not held.
    virtual void RefreshVisualStartState();
    /// An empty name leaves the picture as it is.
    virtual void SwitchSprite(const std::string& name);
    virtual void SwitchIconSprite(const std::string& name);

    /// Idle but for the time in which observers are told.
    ButtonComponentState GetButtonComponentState() const;
    /// Without arguments, or with a state, they are told the button's state.
    void NotifyObservers(const Engine::Value& args) override;
    // For observers: whether this button told them that.
    bool IsFired(const Patterns::Observer::ISubject& subject, const Engine::Value& args) const;
    bool IsDown(const Patterns::Observer::ISubject& subject, const Engine::Value& args) const;
    bool IsUp(const Patterns::Observer::ISubject& subject, const Engine::Value& args) const;
    bool IsCanceled(const Patterns::Observer::ISubject& subject, const Engine::Value& args) const;

    TouchInput::TouchPriority GetTouchPriority() const { return _touchPriority; }
    void SetTouchPriority(TouchInput::TouchPriority priority);
    /// How many pixels a finger may go from where it came down before the press is cancelled; any way with 0.
    float GetCancelThreshold() const { return _cancelThreshold; }
    void SetCancelThreshold(float threshold);
    void SetSwallowsTouches(bool swallowsTouches);
    /// None before the button was created.
    std::shared_ptr<TouchInput::TouchHandler> GetTouchHandler() const;
    /// Ends a press that has become something else, such as a scroll.
    void CancelButton();

    bool OnButtonDown() override;
    void OnButtonUp() override;
    void OnButtonFire() override;
    void OnButtonCancel() override;

private:
    /// What the button tells now, if anybody is there to press it.
    void SetState(ButtonComponentState state);
    bool HasTold(ButtonComponentState state, const Patterns::Observer::ISubject& subject,
                 const Engine::Value& args) const;
    void ShowRestingSprites();
    void PlaySound(const std::shared_ptr<Engine::AudioClip>& clip) const;
    void LogTap() const;
    void MoveIcon(Engine::Vector3 offset) const;

    bool _isEnabled = true;
    Engine::Ref<Sprites::VexlySprite> _sprite;
    Engine::Ref<Sprites::VexlySprite> _iconSprite;
    std::string _upSpriteName;
    std::string _downSpriteName;
    std::string _disableSpriteName;
    std::string _iconEnableSpriteName;
    std::string _iconDisableSpriteName;
    /// Moves by the offset while the button is held.
    Engine::Ref<Engine::SceneObject> _iconObject;
    Engine::Vector3 _iconDownOffset;
    /// Not known before the first frame, and until then it doesn't move.
    std::optional<Engine::Vector3> _iconInitialPosition;

    std::shared_ptr<Engine::AudioClip> _fireSFX;
    std::shared_ptr<Engine::AudioClip> _downSFX;
    /// Over the sound that is still playing; else in its place.
    bool _isPlaySFXOneShot = true;
    bool _telemetryEnabled = false;

    TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Lowest;
    bool _swallowsTouches = true;
    bool _useMultiTouches = true;
    bool _cancelPreviousTouches = false;
    float _cancelThreshold = 0;
    std::unique_ptr<TouchInput::Components::ButtonComponent> _buttonCtrl;
};

}  // namespace Vexly::UI::Components
