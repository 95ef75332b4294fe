/*
 * Styles and wires up the widgets below its object in the first frame: styles first, then log
 * handlers for buttons and sliders. Widgets added later get neither.
 */
#include "samples/CanvasSample.h"

#include <fmt/format.h>

#include "core/debugging/Devevid.h"
#include "flow_ui/dialogs/VUIView.h"
#include "flow_ui/widgets/VUIToggle.h"

namespace CanvasSample {

using namespace Engine;
using Vexly::Debugging::Devevid;
using Vexly::UI::VUIToggle;
using Vexly::UI::Interfaces::IVUIButton;
using Vexly::UI::Interfaces::IVUIStylable;

void Widgets::OnFirstFrame() {
    auto* style = Vexly::Flow::VUIView::ParseStyleResource({});
    for (auto* stylable : GetObject().GetAllBelow<IVUIStylable>()) stylable->SetStyle(style);
    for (auto* button : GetObject().GetAllBelow<IVUIButton>()) Follow(*button);
    for (auto* slider : GetObject().GetAllBelow<CanvasSlider>()) {
        // The value is rounded to two decimals: 0.5 is logged as "0.50".
        slider->ValueChanged.Add(
            [=](float value) { Devevid::Log(fmt::format("{} is {:.2f}", slider->GetName(), value)); });
    }
}

void Widgets::Follow(IVUIButton& button) {
    // Copied into the handlers, which therefore needn't ask the button for it later. The cast
    // throws std::bad_cast for a button that isn't a component.
    std::string name = dynamic_cast<Component&>(button).GetName();
    // Makes one handler for each word. Keeping the bare pointer is enough, as the words are
    // literals that live as long as the program.
    auto tell = [=](const char* what) { return [=](IVUIButton&) { Devevid::Log(name + " is " + what); }; };
    button.Pressed.Add(tell("pressed"));
    button.Released.Add(tell("released"));
    button.Selected.Add(tell("selected"));
    // A toggle gets this on top of the three above. For other buttons the cast gives null.
    if (auto* toggle = dynamic_cast<VUIToggle*>(&button))
        toggle->ValueChanged.Add([=](bool isOn) { Devevid::Log(name + (isOn ? " is on" : " is off")); });
}

void Register() {
    Types::Register<Widgets>();
}

}  // namespace CanvasSample
