/*
 * Arranges the gate's screen for the question being asked. The number keypad is what the layout
 * methods start from: ShowShapes and ShowShirts switch its parts off and their own keypad on, and
 * their overloads with a picture also show the app behind the gate. Nothing here switches the
 * number parts on again. The view also passes on close buttons, debug answers and the feedback for
 * a wrong reply. Screens may lack parts, so references are checked before use.
 */
#include "grownup/gate/ui/AgeGateViewUi.h"

#include "core/extensions/SceneNodeExtensions.h"
#include "engine/canvas/UICanvas.h"
#include "engine/frame/Tween.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::AgeGates::UI {

using Vexly::UI::Styles::VUIStyle;
using Vexly::UI::Styles::VUIStyleResource;

namespace {

void SetActive(const Engine::Ref<Engine::SceneObject>& object, bool isActive) {
    if (object) object->SetActive(isActive);
}

template <class T>
void SetPartActive(const Engine::Ref<T>& component, bool isActive) {
    if (component) component->GetObject().SetActive(isActive);
}

// Switches just the component, so the object with its children and other components stays active;
// SetPartActive turns off the whole object.
template <class T>
void SwitchOn(const Engine::Ref<T>& component, bool isOn) {
    if (component) component->SetEnabled(isOn);
}

void ShowApp(const Engine::Ref<Vexly::UI::VUIImage>& image, const ChallengeParameters::Texture& picture,
             const ChallengeParameters::Texture& mask) {
    // Without a picture the image is left as it was, while a missing mask merely keeps the
    // material's own.
    if (!image || !picture) return;
    image->GetMaterial()->SetTexture("_MainTex", picture);
    if (mask) image->GetMaterial()->SetTexture("_SrcTex", mask);
    // Comes last, so the image doesn't appear before its textures are set.
    image->GetObject().SetActive(true);
}

/// The other grey pictures keep the colours of the style.
void SetBaseColor(const Engine::Ref<Vexly::UI::VUIGrayscaleImage>& image, Engine::Color color) {
    if (image && image->GetMaterial())
        image->GetMaterial()->SetColor(VUIStyleResource::PropertyNames::GrayscaleBaseColor, color);
}

}  // namespace

void ChallengePromptDebugUI::SetDebugDisplay(const Challenges::AgeGateChallenge& challenge) {
    // A display that the scene has switched off stays off and never gets the answer. Hiding it for
    // an empty answer has the same effect on later calls, until something else switches it on.
    if (!GetObject().IsActiveInScene()) return;
    const std::string answer = challenge.GetAnswer();
    GetObject().SetActive(!answer.empty());
    if (_text) _text->SetValue(answer);
}

void AgeGateViewUi::Fields(Engine::FieldVisitor& f) {
    f("_closeButton", _closeButton);
    f("_closeButtonGraphic", _closeButtonGraphic);
    f("_fullScreenCloseButton", _fullScreenCloseButton);
    f("_exitGateBackButton", _exitGateBackButton);
    f("_keypad", _keypad);
    f("_labels", _labels);
    f("_leavingAppDisclaimerText", _leavingAppDisclaimerText);
    f("_exitGateTitleText", _exitGateTitleText);
    f("_debugPromptText", _debugPromptText);
    f("_challengeMessage", _challengeMessage);
    f("_titleText", _titleText);
    f("_challengePromptText", _challengePromptText);
    f("_userInputField", _userInputField);
    f("_inputLayout", _inputLayout);
    f("_numberKeypad", _numberKeypad);
    f("_shapeKeypad", _shapeKeypad);
    f("_tShirtKeypad", _tShirtKeypad);
    f("_exitGateContent", _exitGateContent);
    f("_exitGateESRBLogo", _exitGateESRBLogo);
    f("_background", _background);
    f("_backgroundImage", _backgroundImage);
    f("_keypadBackground", _keypadBackground);
    f("_topSectionBackground", _topSectionBackground);
    f("_titleBackground", _titleBackground);
    f("_appImage", _appImage);
    f("_exitGateAppImage", _exitGateAppImage);
    f("_rightTextLayout", _rightTextLayout);
    f("_exitGateFailSound", _exitGateFailSound);
}

void AgeGateViewUi::OnEnabled() {
    // All three lead to the same handler, so closing works alike whichever of them the layout
    // shows. OnDisabled has to name the same three.
    for (const auto& button : {_closeButton, _exitGateBackButton, _fullScreenCloseButton}) {
        if (button) button->Released.Add(this, &AgeGateViewUi::OnCloseReleased);
    }
}

void AgeGateViewUi::OnDisabled() {
    for (const auto& button : {_closeButton, _exitGateBackButton, _fullScreenCloseButton}) {
        if (button) button->Released.Remove(this, &AgeGateViewUi::OnCloseReleased);
    }
}

// The one place that maps a block to its object, so Show and IsShown can't disagree. It gives null
// where the screen lacks the part.
Engine::SceneObject* AgeGateViewUi::Find(AgeGateBlock block) const {
    switch (block) {
        case AgeGateBlock::ChallengeMessage:
            return _challengeMessage.Get();
        case AgeGateBlock::CloseButton:
            return _closeButton ? &_closeButton->GetObject() : nullptr;
        case AgeGateBlock::LeavingAppDisclaimer:
            // The block is the text's parent, so whatever else lies under that parent is shown and
            // hidden with the text.
            return _leavingAppDisclaimerText ? _leavingAppDisclaimerText->GetObject().GetParent() : nullptr;
        case AgeGateBlock::Title:
            return _titleText.Get();
    }
    // Reached only by a value outside the cases above.
    return nullptr;
}

void AgeGateViewUi::Show(AgeGateBlock block, bool isShown) {
    if (Engine::SceneObject* object = Find(block)) object->SetActive(isShown);
}

bool AgeGateViewUi::IsShown(AgeGateBlock block) const {
    const Engine::SceneObject* object = Find(block);
    // Tells the object's own switch; a block under a hidden parent still counts as shown.
    return object && object->IsActive();
}

void AgeGateViewUi::SetFullScreenCloseButtonEnabled(bool isEnabled) {
    // Only the component is switched, so the object and anything beneath it stay active.
    SwitchOn(_fullScreenCloseButton, isEnabled);
}

bool AgeGateViewUi::IsFullScreenCloseButtonEnabled() const {
    return _fullScreenCloseButton && _fullScreenCloseButton->IsEnabled();
}

// Call this after the layout has been chosen: buttons under a keypad that is switched off are left
// out, so the result changes with ShowShapes and ShowShirts. Without a keypad it is empty.
std::vector<Engine::Ref<VUIButton>> AgeGateViewUi::FindActiveButtons() const {
    std::vector<Engine::Ref<VUIButton>> buttons;
    if (!_keypad) return buttons;
    for (const auto& button : _keypad->GetButtons()) {
        if (button && button->GetObject().IsActiveInScene()) buttons.push_back(button);
    }
    return buttons;
}

void AgeGateViewUi::ChangeLayer(const Engine::TablePtr& challengeParameters) {
    using Keys = ChallengeParameters;
    const auto layer = Keys::Read<std::string>(challengeParameters, Keys::ChangeToLayer);
    // No layer in the parameters means that the gate stays on the one it has.
    if (layer.empty()) return;
    // What darkens the game around the question goes with it.
    const auto* canvas = Engine::UICanvas::FindFor(GetObject());
    // Without a canvas, just this object and what lies below it are moved.
    Extensions::ChangeLayersRecursively(canvas ? canvas->GetObject() : GetObject(), layer);
}

void AgeGateViewUi::HideChallengePrompt() {
    // Switches the object itself, separately from the label's text, so an empty prompt isn't
    // needed to hide it.
    SetActive(_challengePromptText, false);
}

// Shared by the shapes and the shirts. It works in one direction only, so a view that has shown
// pictures can't return to digits through these methods.
void AgeGateViewUi::ReplaceNumbers(const SceneObject& keypad) {
    for (const SceneObject& object : {_challengePromptText, _userInputField, _numberKeypad, _inputLayout})
        SetActive(object, false);
    SetActive(keypad, true);
    SwitchOn(_topSectionBackground, false);
}

/// There is less to show.
void AgeGateViewUi::LowerBackground() {
    // Anchors are fractions of the parent, so the background covers the middle 68 percent of its
    // height: from 160 to 840 in a parent 1000 high. The horizontal anchors are passed back
    // unchanged.
    if (_background)
        _background->SetAnchors({_background->GetAnchorMin().x, 0.16f},
                                {_background->GetAnchorMax().x, 0.84f});
}

void AgeGateViewUi::ShowShapes() {
    ReplaceNumbers(_shapeKeypad);
    LowerBackground();
}

// The layout changes even if the picture is missing; ShowApp then simply leaves the image alone.
// The background keeps its height here, unlike in the version without a picture.
void AgeGateViewUi::ShowShapes(const Texture& picture, const Texture& mask) {
    ReplaceNumbers(_shapeKeypad);
    SwitchOn(_titleBackground, false);
    ShowApp(_appImage, picture, mask);
    // Recolours the background and the part behind the keypad separately, which is why the
    // keypad's own background is switched on there.
    ColorAppScreen();
    Show(AgeGateBlock::LeavingAppDisclaimer, true);
    if (_rightTextLayout) _rightTextLayout->SetAlignment(Engine::TextAnchor::MiddleCenter);
    if (_closeButtonGraphic) _closeButtonGraphic->SetOffset({-25, -25});
}

/// The colours of the keypad move below the shapes, and the rest is white.
void AgeGateViewUi::ColorAppScreen() {
    SetBaseColor(_backgroundImage, Engine::Color::White);
    SwitchOn(_keypadBackground, true);
    const VUIStyle* style = VUIStyle::GetInstance();
    // Without a loaded style the keypad's background keeps the colour it has.
    if (style && style->GetStyle())
        SetBaseColor(_keypadBackground, Engine::Color(style->GetStyle()->GrayscaleColors.BaseColor));
    const VUIText* topTitle = _labels ? _labels->Find(AgeGateLabel::TopTitle) : nullptr;
    // The disclaimer borrows the top title's colour, so the two match whatever style is in use; if
    // either is missing, nothing is changed.
    if (topTitle && _leavingAppDisclaimerText) _leavingAppDisclaimerText->SetColor(topTitle->GetColor());
    if (VUIText* title = _labels ? _labels->Find(AgeGateLabel::Title) : nullptr)
        title->SetStyle(Engine::FontStyle::Bold);
}

// The steps that both exit gate layouts need. The usual close button goes, but _exitGateBackButton
// calls the same handler, so leaving still works where the screen has it.
void AgeGateViewUi::ReplaceNumbersByShirts() {
    // Takes away the whole object, not just its picture, so everything below it in the scene
    // disappears too.
    SetPartActive(_backgroundImage, false);
    Show(AgeGateBlock::CloseButton, false);
    ReplaceNumbers(_tShirtKeypad);
    SetActive(_exitGateContent, true);
}

void AgeGateViewUi::ShowShirts() {
    ReplaceNumbersByShirts();
    LowerBackground();
}

// Hides the disclaimer, which the shapes' version with a picture shows, and leaves the
// background's height alone.
void AgeGateViewUi::ShowShirts(const Texture& picture, const Texture& mask) {
    ReplaceNumbersByShirts();
    SwitchOn(_titleBackground, false);
    ShowApp(_exitGateAppImage, picture, mask);
    Show(AgeGateBlock::LeavingAppDisclaimer, false);
}

void AgeGateViewUi::ShowExitGateESRBLogo(bool isShown) {
    SetActive(_exitGateESRBLogo, isShown);
}

void AgeGateViewUi::SetDebugDisplay(const Challenges::AgeGateChallenge& challenge) {
    // The answer goes no further than the debug display, which decides for itself whether to show
    // it.
    if (_debugPromptText) _debugPromptText->SetDebugDisplay(challenge);
}

void AgeGateViewUi::DoFailFeedback() {
    // The push is along x alone, so the whole gate shakes sideways. The sound is started right
    // after the call and the layout isn't changed.
    Engine::Tweens::PunchPosition(GetObject(), {30, 0, 0}, 0.7f, 10, 0.3f);
    Audio::AudioManager::PlayEffect(_exitGateFailSound);
}

}  // namespace Vexly::AgeGates::UI
