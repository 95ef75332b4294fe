#pragma once

#include "engine/canvas/LayoutGroup.h"
#include "engine/sound/AudioClip.h"
#include "flow_ui/widgets/CanvasKinds.h"
#include "grownup/gate/challenges/AgeGateChallenge.h"
#include "grownup/gate/ui/AgeGateKeypad.h"
#include "grownup/gate/ui/AgeGateLabels.h"

namespace Vexly::AgeGates::UI {

/// Shows developers the right answer. Only a screen whose object is activated again after its creation does.
class ChallengePromptDebugUI : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("_text", _text); }
    void OnCreated() override { GetObject().SetActive(false); }

    void SetDebugDisplay(const Challenges::AgeGateChallenge& challenge);

private:
    Engine::Ref<VUIText> _text;
};

/// The gate's own screen. It begins with a question and a keypad of digits; picture questions make it theirs.
class AgeGateViewUi : public Engine::Component, public IAgeGateViewUi {
public:
    using Texture = ChallengeParameters::Texture;

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;

    void Show(AgeGateBlock block, bool isShown) override;
    bool IsShown(AgeGateBlock block) const;
    void SetFullScreenCloseButtonEnabled(bool isEnabled) override;
    bool IsFullScreenCloseButtonEnabled() const;

    AgeGateKeypad* GetKeypad() const { return _keypad.Get(); }
    ExitGateTitleText* GetExitGateTitle() const { return _exitGateTitleText.Get(); }
    /// Those that the present question is answered with.
    std::vector<Engine::Ref<VUIButton>> FindActiveButtons() const;

    /// Shows the layer that the parameters name, if any.
    void ChangeLayer(const Engine::TablePtr& challengeParameters);
    void HideChallengePrompt();
    void ShowShapes();
    /// Beside the picture of the app behind the gate.
    void ShowShapes(const Texture& picture, const Texture& mask);
    void ShowShirts();
    void ShowShirts(const Texture& picture, const Texture& mask);
    void ShowExitGateESRBLogo(bool isShown);
    void SetDebugDisplay(const Challenges::AgeGateChallenge& challenge);
    /// Shakes the screen.
    void DoFailFeedback();

private:
    using SceneObject = Engine::Ref<Engine::SceneObject>;
    using IVUIButton = Vexly::UI::Interfaces::IVUIButton;

    /// None when the screen lacks it.
    Engine::SceneObject* Find(AgeGateBlock block) const;
    void OnCloseReleased(IVUIButton&) { CloseButtonAction(); }
    void ReplaceNumbers(const SceneObject& keypad);
    void ReplaceNumbersByShirts();
    void LowerBackground();
    void ColorAppScreen();

    Engine::Ref<VUIButton> _closeButton;
    Engine::Ref<Engine::Rectangle> _closeButtonGraphic;
    Engine::Ref<VUIButton> _fullScreenCloseButton;
    Engine::Ref<VUIButton> _exitGateBackButton;

    Engine::Ref<AgeGateKeypad> _keypad;
    Engine::Ref<AgeGateLabels> _labels;
    Engine::Ref<VUIText> _leavingAppDisclaimerText;
    Engine::Ref<ExitGateTitleText> _exitGateTitleText;
    Engine::Ref<ChallengePromptDebugUI> _debugPromptText;

    SceneObject _challengeMessage;
    SceneObject _titleText;
    SceneObject _challengePromptText;
    SceneObject _userInputField;
    SceneObject _inputLayout;
    SceneObject _numberKeypad;
    SceneObject _shapeKeypad;
    SceneObject _tShirtKeypad;
    SceneObject _exitGateContent;
    SceneObject _exitGateESRBLogo;

    Engine::Ref<Engine::Rectangle> _background;
    Engine::Ref<Vexly::UI::VUIGrayscaleImage> _backgroundImage;
    Engine::Ref<Vexly::UI::VUIGrayscaleImage> _keypadBackground;
    Engine::Ref<Vexly::UI::VUIImage> _topSectionBackground;
    Engine::Ref<Vexly::UI::VUIImage> _titleBackground;
    Engine::Ref<Vexly::UI::VUIImage> _appImage;
    Engine::Ref<Vexly::UI::VUIImage> _exitGateAppImage;
    Engine::Ref<Engine::LayoutGroup> _rightTextLayout;
    std::shared_ptr<Engine::AudioClip> _exitGateFailSound;
};

}  // namespace Vexly::AgeGates::UI
