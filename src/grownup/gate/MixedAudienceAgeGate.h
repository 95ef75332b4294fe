#pragma once

#include "grownup/gate/AgeGate.h"

namespace Vexly::AgeGates {

/// Asks everybody for their age, with buttons of its own to clear and to confirm it.
class MixedAudienceAgeGate : public AgeGate {
public:
    static constexpr const char* PassedKey = "PASSED_MIXED_AUDIENCE_AGE_GATE";

    /// How the button to confirm looks.
    struct Checkmark {
        std::shared_ptr<Engine::Sprite> Sprite;
        /// While the button is pressed; the same when there is none.
        std::shared_ptr<Engine::Sprite> PressedSprite;
        Engine::Color Color = Engine::Color::White;

        void Fields(Engine::FieldVisitor& f);
    };

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnDestroyed() override;
    void Backspace() override;

protected:
    void RegisterDelegates() override;
    void UnregisterDelegates() override;
    void UpdateTimers() override;
    void OnButtonReleased(const std::string& value, const std::string& localizedValue) override;
    void OnChallengeSucceeded() override;

private:
    using IVUIButton = Vexly::UI::Interfaces::IVUIButton;

    void OnClearReleased(IVUIButton&);
    void OnValidateReleased(IVUIButton&);
    void OnValidatePressed(IVUIButton&);
    void OnValidateDeselected(IVUIButton&) { Show(*_shownCheckmark); }
    /// There is no age to confirm any more.
    void BeginAnew();
    void Show(const Checkmark& checkmark);

    Engine::Ref<Vexly::UI::VUIButton> _clearButton;
    Engine::Ref<Vexly::UI::VUIButton> _validateButton;
    Engine::Ref<Vexly::UI::VUIImage> _validateButtonImage;
    /// Before an age was typed, and after.
    Checkmark _checkmark;
    Checkmark _validatedCheckmark;
    const Checkmark* _shownCheckmark = &_checkmark;
    Utilities::Timer _validAgeTimer;
    bool _hasSucceeded = false;
};

}  // namespace Vexly::AgeGates
