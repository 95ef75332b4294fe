/*
 * Asks for one picture among several buttons. SetUp prepares the screen and collects the buttons;
 * each Reset then gives them pictures, draws which button is right and keeps its name as _answer,
 * the same string that the button has as its caption. Reset does nothing without buttons, so SetUp
 * has to come first. The variants reuse Reset and replace the preparation and the wording of the
 * question.
 */
#include "grownup/gate/challenges/PictureChallenges.h"

#include "core/extensions/EnumExtensions.h"
#include "engine/base/Random.h"
#include "engine/content/Resources.h"
#include "grownup/gate/AgeGateTelemetry.h"
#include "grownup/gate/AgeGateUtilities.h"

namespace Vexly::AgeGates::Challenges {

using AgeGateUtilities::GetLocalizedText;
using Engine::Random::Index;
using UI::ExitGateShirtGraphic;
using Texture = ChallengeParameters::Texture;

namespace {

// Draws without putting back, so nothing comes twice from one pool. The pool must not be empty,
// which both callers check.
template <class T>
T TakeAny(std::vector<T>& pool) {
    const auto place = pool.begin() + static_cast<std::ptrdiff_t>(Index(pool.size()));
    // Copied before the erase, which moves the later elements forward and leaves the iterator
    // invalid.
    T taken = *place;
    pool.erase(place);
    return taken;
}

void SetCaption(const Vexly::UI::VUIButton& button, const std::string& caption) {
    if (button.GetText()) button.GetText()->SetValue(caption);
}

Texture LoadPicture(const std::string& folder, std::string_view name) {
    return Engine::Resources::Load<Engine::Texture>(folder + std::string(name));
}

// A button whose target graphic isn't a VUIImage keeps its look. There is one picture for each
// shape; the colour comes from the tint alone.
void ShowShape(const Vexly::UI::VUIButton& button, ShapeChallenge::Shapes shape, Engine::Color tint) {
    auto* image = dynamic_cast<Vexly::UI::VUIImage*>(button.GetTargetGraphic());
    if (!image) return;
    image->SetTexture(LoadPicture("Sprites/", Engine::NameOf(shape)));
    image->SetColor(tint);
}

Engine::Color GetTint(ShapeChallenge::Colours colour) {
    switch (colour) {
        case ShapeChallenge::Colours::Black:
            return Engine::Color::Black;
        case ShapeChallenge::Colours::Grey:
            return Engine::Color(Engine::Color32{153, 153, 153});
        case ShapeChallenge::Colours::White:
            // White shares the return below the switch, which also gives any other value a colour.
            break;
    }
    return Engine::Color::White;
}

}  // namespace

void ShapeChallenge::SetUp(AgeGateViewUi& ui, const Engine::TablePtr& parameters) {
    ui.ChangeLayer(parameters);
    ui.ShowShapes();
    // Collected last, because only active buttons are found and ShowShapes decides what is on the
    // screen.
    _buttons = ui.FindActiveButtons();
}

/// All shapes differ, and as many of their colours as there are.
void ShapeChallenge::Reset() {
    if (_buttons.empty()) return;
    const std::vector allColours{Colours::White, Colours::Grey, Colours::Black};
    std::vector colours = allColours;
    std::vector shapes{Shapes::Triangle, Shapes::Square, Shapes::Circle, Shapes::Heart};
    // The right button is drawn by its place before any picture is, so the pictures have no
    // influence on it.
    const std::size_t answer = Index(_buttons.size());
    // Declared outside the loop so that they keep their values: once the four shapes are used up,
    // a fifth button repeats the fourth.
    Colours colour{};
    Shapes shape{};
    for (std::size_t i = 0; i < _buttons.size(); ++i) {
        if (!shapes.empty()) {
            // Three buttons use up the three colours, and a fourth starts a new round. Four
            // buttons therefore show every colour once and one of them twice.
            if (colours.empty()) colours = allColours;
            colour = TakeAny(colours);
            shape = TakeAny(shapes);
        }
        const std::string name = std::string(Engine::NameOf(colour)).append(Engine::NameOf(shape));
        SetCaption(*_buttons[i], name);
        ShowShape(*_buttons[i], shape, GetTint(colour));
        if (i == answer) _answer = name;
    }
    SetLocalizedShapeQuestion(_answer);
}

void ShapeChallenge::SetLocalizedShapeQuestion(const std::string& colorShape) {
    Title = GetLocalizedText("AGEGATE_SHAPE_" + colorShape);
}

void ShapeImageChallenge::SetUp(AgeGateViewUi& ui, const Engine::TablePtr& parameters) {
    using Keys = ChallengeParameters;
    ui.ChangeLayer(parameters);
    // Without these parameters both textures are null pointers.
    ui.ShowShapes(Keys::Read<Texture>(parameters, Keys::Image), Keys::Read<Texture>(parameters, Keys::Mask));
    _buttons = ui.FindActiveButtons();
    TopTitle = GetLocalizedText("AGEGATE_SHAPE_TITLE");
    MiddleTitle = GetLocalizedText("AGEGATE_SHAPE_TITLE_2");
    // The present value is its own default, so a request that doesn't give a delay changes
    // nothing.
    MessageDisplayDelayDuration =
        Keys::Read(parameters, Keys::MessageDisplayDelay, MessageDisplayDelayDuration);
}

void ShapeImageChallenge::SetLocalizedShapeQuestion(const std::string& colorShape) {
    // The suffix picks a wording of its own for the same coloured shape.
    Title = GetLocalizedText("AGEGATE_SHAPE_" + colorShape + "_2");
}

ExitGateChallenge::ExitGateChallenge(const std::vector<std::string>& images) {
    for (const std::string& image : images) {
        const auto graphic = Extensions::ParseEnum<ChallengeGraphic>(image, true);
        // Names that don't parse are skipped, and repeated ones count once, or two shirts could
        // show the same picture while others are still unused. If nothing remains, Reset asks no
        // question.
        if (graphic && std::ranges::count(_graphics, *graphic) == 0) _graphics.push_back(*graphic);
    }
}

void ExitGateChallenge::SetUp(AgeGateViewUi& ui, const Engine::TablePtr&) {
    ui.ShowShirts();
    Follow(ui);
}

// Both kinds of exit gate end their SetUp here, after ShowShirts, so that the buttons found are
// those of the shirts.
void ExitGateChallenge::Follow(AgeGateViewUi& ui) {
    _ui = ui;
    _buttons = ui.FindActiveButtons();
}

/// With fewer pictures than T-shirts, the last one repeats.
void ExitGateChallenge::Reset() {
    if (_buttons.empty() || _graphics.empty()) return;
    // A copy, because TakeAny empties it and the next question needs the full set again.
    std::vector pool = _graphics;
    const std::size_t answer = Index(_buttons.size());
    std::string name;
    std::string names;
    for (std::size_t i = 0; i < _buttons.size(); ++i) {
        // When the pool is empty, name keeps its last value. With 2 pictures on 3 shirts, the last
        // two look the same, and as answers are compared by name, either is right if one of them
        // is.
        if (!pool.empty()) name = Engine::NameOf(TakeAny(pool));
        SetCaption(*_buttons[i], name);
        if (auto* shirt = _buttons[i]->GetObject().Get<ExitGateShirtGraphic>()) {
            shirt->SetSprite(LoadPicture("Sprites/ExitGate/", name));
            // Lists the pictures in the order of the buttons, parted by commas, for the telemetry.
            names += (names.empty() ? "" : ",") + name;
        }
        if (i == answer) _answer = name;
    }
    SetLocalizedChallengeGraphicQuestion(_answer);
    ReportQuestion(names);
}

void ExitGateChallenge::ReportQuestion(const std::string& images) const {
    using Keys = AgeGateTelemetry::Keys;
    // AttemptsCount is 0 at the first question and 1 after one judged attempt. Later questions
    // have no keys to go under.
    if (AttemptsCount > 1) return;
    const bool isFirst = AttemptsCount == 0;
    AgeGateTelemetry::AddProperty(isFirst ? Keys::Attempt1CorrectAnswer : Keys::Attempt2CorrectAnswer,
                                  _answer);
    AgeGateTelemetry::AddProperty(isFirst ? Keys::Attempt1Images : Keys::Attempt2Images, images);
    if (!isFirst) return;
    // Filled in ahead, so that a gate solved at the first attempt has values for the second one,
    // too. A second question sets its own under the same keys.
    AgeGateTelemetry::AddProperty(Keys::Attempt2CorrectAnswer, "NoAttempt");
    AgeGateTelemetry::AddProperty(Keys::Attempt2Images, "NoAttempt");
}

// Does more than compare: a wrong answer sets off the feedback, and after either outcome all
// shirts fade to an alpha of 0.3. Call it only for an attempt that counts.
bool ExitGateChallenge::IsValidResponse(const std::string& input) {
    const bool isRight = input == _answer;
    if (!isRight && _ui) _ui->DoFailFeedback();
    for (const auto& button : _buttons) {
        if (auto* shirt = button->GetObject().Get<ExitGateShirtGraphic>()) shirt->SetAlpha(0.3f);
    }
    return isRight;
}

void ExitGateChallenge::SetLocalizedChallengeGraphicQuestion(const std::string& graphic) {
    Title = GetLocalizedText("AGEGATE_TSHIRT_" + graphic);
}

void ExitGateImageChallenge::SetUp(AgeGateViewUi& ui, const Engine::TablePtr& parameters) {
    using Keys = ChallengeParameters;
    _appName = Keys::Read<std::string>(parameters, Keys::AppName);
    MessageDisplayDelayDuration =
        Keys::Read(parameters, Keys::MessageDisplayDelay, MessageDisplayDelayDuration);
    ui.ChangeLayer(parameters);
    ui.ShowShirts(Keys::Read<Texture>(parameters, Keys::Image), Keys::Read<Texture>(parameters, Keys::Mask));
    Follow(ui);
}

// Fills the title on the screen and leaves Title alone. It relies on _ui, which Follow sets
// together with the buttons; Reset stops earlier when there are none.
void ExitGateImageChallenge::SetLocalizedChallengeGraphicQuestion(const std::string& graphic) {
    UI::ExitGateTitleText* title = _ui->GetExitGateTitle();
    if (!title) return;
    // The last two texts are joined without a space, so the translation has to bring its own.
    title->SetText(GetLocalizedText("EXIT_GATE_TO_DOWNLOAD"), _appName,
                   GetLocalizedText("EXIT_GATE_TAP_THE_BLURB"),
                   GetLocalizedText("EXIT_GATE_WITH") + GetLocalizedText("EXIT_GATE_" + graphic));
    // Shown only once its text is in place.
    title->GetObject().SetActive(true);
}

}  // namespace Vexly::AgeGates::Challenges
