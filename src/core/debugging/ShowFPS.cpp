#include "core/debugging/ShowFPS.h"

#include "core/debugging/DebugGui.h"
#include "engine/base/Time.h"
#include "engine/culture/Format.h"
#include "engine/objects/Fields.h"

namespace Vexly::Debugging {

void ShowFPS::Fields(Engine::FieldVisitor& f) {
    f("_showFPS", _showFPS);
}

std::string ShowFPS::Rate::GetText() const {
    return Engine::Format("{0:F2}", {frames ? sum / frames : 0.0});
}

void ShowFPS::OnFrame() {
    float delta = Engine::Time::Delta();
    // A frame of no length has no rate.
    if (delta <= 0) return;
    _recent.Add(Engine::Time::GetScale() / delta);
    _total.Add(Engine::Time::GetScale() / delta);
    _timeLeft -= delta;
    if (_timeLeft > 0) return;
    _outputText = _recent.GetText() + " fps " + _total.GetText() + " avg fps";
    _recent = {};
    _timeLeft = UpdateInterval;
}

void ShowFPS::OnDrawGui() {
    if (_showFPS && !_outputText.empty()) DebugGui::Label({0, 0, 300, 24}, _outputText);
}

}  // namespace Vexly::Debugging
