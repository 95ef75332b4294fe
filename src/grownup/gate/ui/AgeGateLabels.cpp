/*
 * Fills the gate's texts and the pictures on its T-shirts. The parts are references into the
 * scene, and one that a screen lacks is passed over silently. SetText of the labels also decides
 * whether a label is visible, while the exit gate's title only gets new values.
 */
#include "grownup/gate/ui/AgeGateLabels.h"

namespace Vexly::AgeGates::UI {

namespace {

void Show(const Engine::Ref<Vexly::UI::VUIText>& text, const std::string& value) {
    if (text) text->SetValue(value);
}

}  // namespace

void AgeGateLabels::Fields(Engine::FieldVisitor& f) {
    // Find uses the label's number as the index into _texts, so this order has to match that of
    // AgeGateLabel, and the list needs as many names as _texts has places.
    constexpr const char* names[] = {"_challengePrompt", "_title",       "_topTitle",
                                     "_middleTitle",     "_bottomTitle", "_userInput"};
    for (std::size_t i = 0; i < _texts.size(); ++i) f(names[i], _texts[i]);
}

void AgeGateLabels::SetText(AgeGateLabel label, const std::string& text) {
    Vexly::UI::VUIText* shown = Find(label);
    if (!shown) return;
    // An empty text hides the label, and the next one that isn't empty brings it back.
    shown->GetObject().SetActive(!text.empty());
    shown->SetValue(text);
}

void ExitGateTitleText::Fields(Engine::FieldVisitor& f) {
    f("_firstPart", _firstPart);
    f("_appName", _appName);
    f("_middlePart", _middlePart);
    f("_endPart", _endPart);
}

void ExitGateTitleText::SetText(std::string firstPart, const std::string& appName,
                                const std::string& middlePart, const std::string& endPart) {
    constexpr std::string_view placeholder = "[APP_NAME]";
    // The search goes on behind the inserted name, so a name that contains the placeholder can't
    // loop forever. In "See [APP_NAME] now" with "Sea", the match is at 4 and the search resumes
    // at 7.
    for (std::size_t at = 0; (at = firstPart.find(placeholder, at)) != firstPart.npos; at += appName.size())
        firstPart.replace(at, placeholder.size(), appName);
    Show(_firstPart, firstPart);
    Show(_appName, appName);
    Show(_middlePart, middlePart);
    Show(_endPart, endPart);
}

void ExitGateShirtGraphic::SetSprite(const ChallengeParameters::Texture& texture) {
    if (_targetImage) _targetImage->SetTexture(texture);
    // Undoes an earlier SetAlpha, so a new picture never starts out faded.
    SetAlpha(DefaultAlpha);
}

void ExitGateShirtGraphic::SetAlpha(float alpha) {
    if (!_targetImage) return;
    // The colour is read first so that only its alpha changes and the tint stays.
    Engine::Color color = _targetImage->GetColor();
    color.a = alpha;
    _targetImage->SetColor(color);
}

}  // namespace Vexly::AgeGates::UI
