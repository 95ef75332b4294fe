#pragma once

#include <string>

#include "engine/base/Event.h"

// What a gate needs of its screen, so that screens of any kind can be one.
namespace Vexly::AgeGates::UI {

/// What requests may leave out.
enum class AgeGateBlock { ChallengeMessage, CloseButton, LeavingAppDisclaimer, Title };

class IAgeGateViewUi {
public:
    virtual ~IAgeGateViewUi() = default;

    /// Somebody wants to leave.
    Engine::Event<> CloseButtonAction;

    virtual void Show(AgeGateBlock block, bool isShown) = 0;
    virtual void SetFullScreenCloseButtonEnabled(bool isEnabled) = 0;
};

class IAgeGateKeypad {
public:
    virtual ~IAgeGateKeypad() = default;

    /// With what the key stands for, and how the player's language writes it; empty when that is the same.
    Engine::Event<const std::string&, const std::string&> ButtonReleased;
    Engine::Event<> OkButtonReleased;
    Engine::Event<> ResetInputButtonReleased;

    virtual void SetInteractable(bool isInteractable) = 0;
    virtual void SetOkButtonEnabled(bool isEnabled) = 0;
    virtual void SetResetInputButtonEnabled(bool isEnabled) = 0;
};

enum class AgeGateLabel { ChallengePrompt, Title, TopTitle, MiddleTitle, BottomTitle, UserInput };

class IAgeGateLabels {
public:
    virtual ~IAgeGateLabels() = default;
    /// An empty text hides the label.
    virtual void SetText(AgeGateLabel label, const std::string& text) = 0;
};

}  // namespace Vexly::AgeGates::UI
