/*
 * Runs a colouring page on two canvases: the child paints on one, and the wand's colours go on the
 * other. Tools choose the brush, touches become strokes that are both drawn and reported to the
 * evaluation, and the evaluation's record of crayons at its checkpoints decides what the wand
 * paints. Crayon names tie it together: they are stored at the checkpoints and are the keys to the
 * colours used.
 */
#include "samples/PaintingSample.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "engine/frame/Tween.h"
#include "engine/objects/Scene.h"
#include "toolkit/sprites/VexlySprite.h"

namespace PaintingSample {

using namespace Engine;
using Vexly::Debugging::Devevid;
using Vexly::Gameplay::Drawing::BrushMode;
using Vexly::Gameplay::Drawing::ZoneCanvas;
using Vexly::Gameplay::Drawing::Evaluation::CanvasEvaluationCheckpoint;
using Vexly::Gameplay::Drawing::Evaluation::CanvasProgressionHelper;
using Vexly::TouchInput::TouchEvent;

CanvasProgressionHelper& Page::GetProgress() const {
    return *Ref(GetObject().GetBelow<CanvasProgressionHelper>());
}

void Page::Fields(FieldVisitor& f) {
    ZoneCanvas::Fields(f);
    f("tools", _tools);
    f("magic", _magic);
}

void Page::OnFirstFrame() {
    ZoneCanvas::OnFirstFrame();
    Instantiate(*_tools);
    GetProgress().Initialize(Color::Clear, false);
}

void Page::Take(const std::string& crayon, Color color) {
    _crayon = crayon;
    // Remembered so that the wand can turn a crayon's name back into its colour.
    _usedColors[crayon] = color;
    SetBrushColor(color);
    SwitchBrushMode(BrushMode::Blend);
}

void Page::TakeRubber() {
    SwitchBrushMode(BrushMode::Erase);
    // The rubber has to work on the wand's canvas as well, or autofilled parts would stay.
    _magic->SwitchBrushMode(BrushMode::Erase);
}

// Does nothing on a page without painted checkpoints, as there is no colour to go by. Otherwise
// the wand's earlier work is wiped and its brush made ready before the autofill starts; a ZoneWand
// then picks the colour again for the zone it fills.
void Page::Complete() {
    std::string crayon = GetMostUsedCrayon();
    if (crayon.empty()) return;
    _magic->Clear();
    _magic->SwitchBrushMode(BrushMode::Blend);
    _magic->SetBrushColor(_usedColors[crayon]);
    GetProgress().InitiateCanvasAutofill();
    Devevid::Log("Completed in " + crayon);
}

bool Page::OnTouchBegan(const TouchEvent& evt) {
    if (!ZoneCanvas::OnTouchBegan(evt)) return false;
    // Start and end are the same here, so a touch that never moves still counts as a stroke.
    if (const Finger* finger = FindFinger(evt.FingerId)) Report(*finger, *finger);
    return true;
}

void Page::OnTouchMoved(const TouchEvent& evt) {
    const Finger* finger = FindFinger(evt.FingerId);
    // A copy is needed, because the base class moves the finger on and the start of the stroke
    // would be lost.
    Finger before = finger ? *finger : Finger();
    ZoneCanvas::OnTouchMoved(evt);
    if (finger) Report(before, *finger);
}

// With a crayon the stroke marks checkpoints under the crayon's name. With the rubber it takes
// marks back, and the same line is repeated on the wand's canvas, in the same zone.
void Page::Report(const Finger& from, const Finger& to) {
    Vector3 start = from.TouchPositionOfSelectedCamera;
    Vector3 end = to.TouchPositionOfSelectedCamera;
    if (GetBrushMode() == BrushMode::Blend) {
        GetProgress().TestHits(start, end, _crayon);
        return;
    }
    GetProgress().ReverseHits(start, end, {});
    _magic->SetCurrentZoneGreenValue(GetCurrentZoneGreenValue());
    _magic->RenderLine(from.CanvasPosition, to.CanvasPosition);
}

void Page::OnTouchEnded(const TouchEvent& evt) {
    ZoneCanvas::OnTouchEnded(evt);
    std::string crayon = GetMostUsedCrayon();
    // A share of 0.5 is logged as "50 % painted".
    Devevid::Log(fmt::format("{:.0f} % painted, mostly {}", GetProgress().GetPercentage() * 100,
                             crayon.empty() ? "white" : crayon));
}

std::string Page::GetMostUsedCrayon() const {
    Value crayon = GetProgress().GetEvaluation()->GetHighestPointValue();
    return crayon.IsNone() ? "" : crayon.Get<std::string>();
}

// Counts the painted checkpoints of the zone by crayon: with three in "Red" and five in "Blue",
// blue wins. On a tie the name that sorts first is taken. The final lookup throws for a crayon
// that was never taken up, so something must be painted; Complete sees to that before it starts
// the autofill.
Color Page::GetMostUsedColor(float zone) const {
    std::map<std::string, int> places;
    for (const CanvasEvaluationCheckpoint& place : GetProgress().GetEvaluation()->GetCheckpoints()) {
        if (place.ZoneGreenValue == zone && !place.PointID.IsNone())
            ++places[place.PointID.Get<std::string>()];
    }
    auto most = std::ranges::max_element(places, {}, [](const auto& place) { return place.second; });
    return _usedColors.at(most == places.end() ? GetMostUsedCrayon() : most->first);
}

void ZoneWand::FillCanvas() {
    auto& canvas = dynamic_cast<ZoneCanvas&>(*GetAutofillCanvas());
    // The colour has to be set before the base class fills, as it paints with the canvas's current
    // brush.
    canvas.SetBrushColor(Ref(FindComponent<Page>())->GetMostUsedColor(canvas.GetCurrentZoneGreenValue()));
    ZoneCanvasProgressionHelper::FillCanvas();
}

void Tool::Fields(FieldVisitor& f) {
    BaseTouchable::Fields(f);
    f("kind", _kind);
    f("isFirst", _isFirst);
}

void Tool::OnCreated() {
    BaseTouchable::OnCreated();
    // Noted at creation, because the first tool in use already moves all the others on its first
    // frame.
    _restingPlace = GetTransform().GetLocalPosition().x;
}

void Tool::OnFirstFrame() {
    _touch = std::make_unique<Vexly::TouchInput::Components::TappableComponent>(*this);
    _touch->RegisterTouchComponent();
    if (_isFirst) Take();
}

void Tool::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    _touch = nullptr;
}

bool Tool::OnTapped(const TouchEvent&) {
    Take();
    return true;
}

// A crayon's object name serves as its key on the page, so two crayons with one name would share a
// colour entry.
void Tool::Take() {
    Page& page = *Ref(FindComponent<Page>());
    if (_kind == Kind::Crayon)
        page.Take(GetName(), Ref(GetObject().Get<Vexly::Sprites::VexlySprite>())->GetColor());
    if (_kind == Kind::Rubber) page.TakeRubber();
    if (_kind == Kind::Wand) page.Complete();
    PullOut();
}

void Tool::PullOut() {
    for (Tool* tool : FindComponents<Tool>()) {
        Vector3 place = tool->GetTransform().GetLocalPosition();
        // Counted from the resting place and not from where the tool is now, so repeated taps
        // don't add up: a tool that rests at 100 goes to 134, and back to 100 when another is
        // taken.
        place.x = tool->_restingPlace + (tool == this ? 34.0f : 0.0f);
        // A move still under way would pull against the new one.
        Tweens::Kill(tool->GetObject());
        Tweens::Move(tool->GetObject(), place, 0.25f).SetEase(Ease::OutBack);
    }
}

void Register() {
    Types::Register<Page, ZoneWand, Tool>();
}

}  // namespace PaintingSample
