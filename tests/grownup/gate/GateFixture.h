/*
 * Gives gate tests a running flow with the gate's real scene in it. The constructor registers the
 * component types, copies the content that the scene needs into the test's own folder and launches
 * a flow that starts on view A and shows the gate as a popup. `Open` then sends a request, and
 * `Results` collects what comes of it.
 */
#pragma once

#include "engine/canvas/CanvasUpdates.h"
#include "flow_ui/flow/FlowFixture.h"
#include "grownup/Grownup.h"
#include "grownup/gate/AgeGate.h"
#include "grownup/gate/AgeGateBuilder.h"
#include "toolkit/Toolkit.h"

namespace Vexly::AgeGates {

/// A screen that asks for gates, which open in the program's own scene.
class GateTest : public Flow::FlowTest {
protected:
    GateTest() {
        Engine::RegisterCanvas();
        Toolkit::RegisterToolkitTypes();
        Grownup::RegisterGrownupTypes();
        // Files are copied one by one from the program's content, so whatever the gate's scene
        // comes to use has to be added here as well.
        for (const char* file :
             {"Scenes/AgeGate", "Prefabs/Gate/Screen", "Prefabs/Gate/Key", "Prefabs/Gate/Shape",
              "Prefabs/Gate/TShirt", "Prefabs/Canvas/CloseButton", "Prefabs/Canvas/Events",
              "Prefabs/Canvas/SelectionMark", "UI/VUIStyle", "UI/Styles/DefaultStyle", "UI/AppPicture",
              "Prefabs/Cameras/GUICamera", "Prefabs/Cameras/MainCamera", "Configs/AgeGate"}) {
            const std::string name = std::string(file) + ".json";
            Write(name, Engine::Files::ReadText("content/" + name));
        }
        // The code that `AgeGateQuestionTest` gives as the right answer; change both together.
        Write("Settings/AccessCodeAgeGate.json", R"({"type": "AccessCodeAgeGate", "AccessCode": "24680"})");
        WriteView("A");
        Launch(R"(<action key="CLOSE"/><action key="GO_TO_AGE_GATE" view="P" popup="true"/>
                  <view key="A" name="A"/>
                  <view key="P" name="AgeGate" defaultAction="CLOSE"><action key="SUCCESS"/></view>)");
    }

    /// What the request comes to is noted in `Results`.
    AgeGate& Open(AgeGateBuilder& gate) {
        // Connected before the gate is shown, because a handler for `Closed` that comes later
        // isn't called.
        gate.Succeeded.Add([this] { Results += "succeeded "; });
        gate.Failed.Add([this] { Results += "failed "; });
        gate.Cancelled.Add([this] { Results += "cancelled "; });
        gate.Closed.Add([this](AgeGateChallengeResult result) {
            Results.append("closed:").append(Engine::NameOf(result)).append(" ");
        });
        gate.ShowAgeGate();
        Play(10);
        // Finds whichever gate is open. If this request was refused, that is the gate of an
        // earlier one.
        return *Engine::FindComponent<AgeGate>();
    }
    static UI::AgeGateKeypad& GetKeypad() { return *Engine::FindComponent<UI::AgeGateKeypad>(); }

    std::string Results;
};

}  // namespace Vexly::AgeGates
