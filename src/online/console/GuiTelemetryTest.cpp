/*
 * Draws a column of buttons that start, fill, end, clear and print a telemetry context. A press
 * acts at once, within the drawing call. The samples go to the current context and do nothing
 * while there is none.
 */
#include "online/console/GuiTelemetryTest.h"

#include <functional>

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/DebugGui.h"
#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"
#include "engine/device/Screen.h"

namespace Vexly::Analytics::Debugging {

namespace {

// The random number helps to tell repeated presses apart, as in "Lion4821", though two presses may
// draw the same one.
std::string Numbered(const std::string& text) {
    return text + std::to_string(Engine::Random::Range(0, 10000));
}

void AddSample(const std::string& name, const std::string& parameter, const std::string& word) {
    TelemetryContext* context = VexlyTelemetry::GetCurrentContext();
    if (!context) return;
    TelemetryEvent sample(name);
    sample.AddParameter(parameter, Numbered(word));
    context->AddEvent(sample);
}

}  // namespace

void GuiTelemetryTest::StartContext() const {
    std::string name = Numbered("Vexly Telemetry Test");
    VexlyTelemetry::StartContext(std::make_shared<TelemetryContext>(name, true));
    // The flag governs only this log entry; the context starts either way.
    if (_enableTelemetry) VexlyTelemetry::LogEvent(name);
}

void GuiTelemetryTest::OnDrawGui() {
    struct TestButton {
        const char* text;
        std::function<void()> action;
    };
    // Built anew at each draw, so a press on the first button shows in its label from the next
    // draw on.
    const TestButton buttons[] = {
        {_enableTelemetry ? "Telemetry Enabled: True" : "Telemetry Enabled: False",
         [&] { _enableTelemetry = !_enableTelemetry; }},
        {"Start Context", [&] { StartContext(); }},
        {"Add Animal Event", [] { AddSample("AnimalTapped", "animal", "Lion"); }},
        {"Add Colour Event", [] { AddSample("ColourChosen", "colour", "Green"); }},
        {"End Context", [] { VexlyTelemetry::EndContext(); }},
        {"Clear Context", [] { VexlyTelemetry::ClearContext(); }},
        {"Get full Context",
         [] {
             // The full name is needed, since plain Debugging would mean the namespace this class
             // is in.
             Vexly::Debugging::Devevid::Log("GuiTelemetryTest",
                                            "Full Context = " + VexlyTelemetry::GetFullContext());
         }},
        {"UI Button", [] {
             VexlyTelemetry::LogEvent("GO_TO_MAIN_MENU",
                                      {{"Full Context", VexlyTelemetry::GetFullContext()}});
         }}};
    // Eight buttons on a screen 768 high give slots of 96; a button is 48 high and starts 24 below
    // the top of its slot.
    float slot = static_cast<float>(Engine::Screen::Height) / static_cast<float>(std::size(buttons));
    Engine::Rect place{0, slot / 4, static_cast<float>(Engine::Screen::Width) / 4, slot / 2};
    for (const TestButton& button : buttons) {
        if (Vexly::Debugging::DebugGui::Button(place, button.text)) button.action();
        place.y += slot;
    }
}

}  // namespace Vexly::Analytics::Debugging
