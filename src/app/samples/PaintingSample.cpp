/*
 * Turns touches on a canvas into strokes that are also counted for an evaluation. A tapped tool
 * chooses a crayon, the rubber or completion on its page. The page reports each piece of a stroke
 * under the name of the current crayon, so the value that leads in the evaluation is a crayon's
 * name, and its colour is found again among the colours used.
 */
#include "app/samples/PaintingSample.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/frame/Tween.h"
#include "engine/objects/Scene.h"
#include "toolkit/sprites/VexlySprite.h"

namespace PaintingSample {

using namespace Engine;
using Vexly::Gameplay::Drawing::BrushMode;
using Vexly::Gameplay::Drawing::Evaluation::CanvasEvaluation;
using Vexly::Gameplay::Drawing::Evaluation::CanvasProgressionHelper;
using Vexly::TouchInput::TouchEvent;

CanvasEvaluation& Page::GetEvaluation() const {
    return *GetObject().GetBelow<CanvasEvaluation>();
}

void Page::OnFirstFrame() {
    TouchableCanvas::OnFirstFrame();
    GetObject().GetBelow<CanvasProgressionHelper>()->Initialize(Color::Clear, false);
}

void Page::Take(const std::string& crayon, Color color) {
    _crayon = crayon;
    // Complete gets only a name from the evaluation and looks up the colour here. Taking the same
    // crayon again replaces its entry.
    _usedColors[crayon] = color;
    SetBrushColor(color);
    SwitchBrushMode(BrushMode::Blend);
}

void Page::TakeRubber() {
    SwitchBrushMode(BrushMode::Erase);
}

void Page::Complete() {
    auto* helper = GetObject().GetBelow<CanvasProgressionHelper>();
    std::string crayon = GetMostUsedCrayon();
    // No crayon leads as long as the evaluation has no value, so there is no colour to fill with.
    if (crayon.empty()) return;
    helper->GetAutofillCanvas()->SetBrushColor(_usedColors[crayon]);
    helper->InitiateCanvasAutofill();
    Log::Message("Completed in " + crayon);
}

bool Page::OnTouchBegan(const TouchEvent& evt) {
    if (!TouchableCanvas::OnTouchBegan(evt)) return false;
    // A touch that has just begun has no earlier position: both ends are the same point, and the
    // stroke starts as a dot. The finger's ID is the index into the list of fingers.
    Report(evt.FingerId, GetFingers()[static_cast<std::size_t>(evt.FingerId)].TouchPositionOfSelectedCamera);
    return true;
}

void Page::OnTouchMoved(const TouchEvent& evt) {
    // Read before the base handles the move, and read again by Report after it. The two readings
    // are the ends of this piece of the stroke; swapped, they would be the same point.
    Vector3 from = GetFingers()[static_cast<std::size_t>(evt.FingerId)].TouchPositionOfSelectedCamera;
    TouchableCanvas::OnTouchMoved(evt);
    Report(evt.FingerId, from);
}

void Page::Report(int finger, Vector3 from) {
    Vector3 to = GetFingers()[static_cast<std::size_t>(finger)].TouchPositionOfSelectedCamera;
    // Rubbing out takes hits back along the same line and needs no crayon name, so _crayon keeps
    // its value while the rubber is in use.
    if (GetBrushMode() == BrushMode::Erase)
        GetEvaluation().ReverseHits(from, to, {});
    else
        GetEvaluation().TestHits(from, to, _crayon);
}

void Page::OnTouchEnded(const TouchEvent& evt) {
    TouchableCanvas::OnTouchEnded(evt);
    std::string crayon = GetMostUsedCrayon();
    // The evaluation gives a share, so 0.42 is logged as "42 % painted".
    Log::Message(fmt::format("{:.0f} % painted, mostly {}", GetEvaluation().GetPercentage() * 100,
                             crayon.empty() ? "white" : crayon));
}

std::string Page::GetMostUsedCrayon() const {
    Value crayon = GetEvaluation().GetHighestPointValue();
    return crayon.IsNone() ? "" : crayon.Get<std::string>();
}

void Tool::Fields(FieldVisitor& f) {
    BaseTouchable::Fields(f);
    f("kind", _kind);
    f("page", _page);
}

void Tool::OnFirstFrame() {
    // Remembered before a tap can move the tool. PullOut measures from here and not from the
    // current place, so repeated taps do not add up.
    _restingPlace = GetTransform().GetLocalPosition().x;
    _touch = std::make_unique<Vexly::TouchInput::Components::TappableComponent>(*this);
    _touch->RegisterTouchComponent();
}

void Tool::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    _touch = nullptr;
}

bool Tool::OnTapped(const TouchEvent&) {
    if (_kind == Kind::Crayon)
        _page->Take(GetName(), GetObject().Get<Vexly::Sprites::VexlySprite>()->GetColor());
    if (_kind == Kind::Rubber) _page->TakeRubber();
    if (_kind == Kind::Wand) _page->Complete();
    PullOut();
    return true;
}

void Tool::PullOut() {
    for (Tool* tool : FindComponents<Tool>()) {
        Vector3 place = tool->GetTransform().GetLocalPosition();
        // A tool that rests at x = 100 goes to 134 when it is tapped and back to 100 when another
        // one is.
        place.x = tool->_restingPlace + (tool == this ? 34.0f : 0.0f);
        // A move that is still running would pull the same object towards its old goal.
        Tweens::Kill(tool->GetObject());
        Tweens::Move(tool->GetObject(), place, 0.25f).SetEase(Ease::OutBack);
    }
}

void Register() {
    Types::Register<Page, Tool>();
}

}  // namespace PaintingSample
