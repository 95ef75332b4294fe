/*
 * Gives flow tests a world whose scenes and graph they write themselves into a temporary folder.
 * The constructor registers the types and points the resources at that folder. A test then writes
 * its views, calls Launch with the graph, and moves on with Go. Afterwards the open views tell
 * where the flow ended, and the log tells which states it went through. Two extra types disturb
 * the usual course when a scene names them.
 */
#pragma once

#include "core/Core.h"
#include "engine/Fixture.h"
#include "engine/base/Workers.h"
#include "engine/device/Application.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/platform/EngineModules.h"
#include "flow_ui/FlowUi.h"
#include "flow_ui/flow/FlowManager.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Flow {

/// Fails or acts when its view comes to a step.
class Troublemaker : public ViewComponent {
public:
    std::string FailsIn;
    std::string ActsIn;
    std::string Action;

    void Fields(Engine::FieldVisitor& f) override {
        ViewComponent::Fields(f);
        f("failsIn", FailsIn);
        f("actsIn", ActsIn);
        f("action", Action);
    }
    bool OnTriggerAction(const std::string&, const Engine::TablePtr&) override {
        Reach("OnTriggerAction");
        return true;
    }
    void OnViewLoading(const Engine::TablePtr&) override { Reach("OnViewLoading"); }
    void OnViewLoaded(const Engine::TablePtr&) override { Reach("OnViewLoaded"); }
    void OpenView(const Engine::TablePtr&) override { Reach("OpenView"); }
    void CloseView(const Engine::TablePtr&) override { Reach("CloseView"); }
    void OnViewOpened() override { Reach("OnViewOpened"); }

private:
    // Steps are compared by the method's name, and an empty field matches none. If both fields
    // name the same step, the action is triggered first and the error follows.
    void Reach(const std::string& step) const {
        if (step == ActsIn) FlowManager::GetInstance().TriggerAction(std::string(Action));
        if (step == FailsIn) throw Engine::Error("trouble in " + step);
    }
};

/// Opens only when it is told to.
class SlowView : public View {
public:
    // Nothing here ends the opening, so the view stays in that state until the test finishes it.
    void StartOpeningSequence() override {}
};

/// A flow with scenes of its own: each holds one view, which bears the scene's name.
class FlowTest : public Engine::WorldTest {
protected:
    FlowTest() {
        Engine::RegisterEngineModules();
        Core::RegisterCoreTypes();
        FlowUi::RegisterFlowUiTypes();
        // Has to come before a scene that names these types is loaded.
        Engine::Types::Register<Troublemaker, SlowView>();
        Engine::Workers::SetRepeatable(true);
        Engine::Resources::SetRoot(_content.GetPath());
        Engine::Application::UseHome(_content / "home");
        TouchInput::TouchManager::CreateInstance();
    }

    void Write(const std::string& file, const std::string& text) { _content.Write(file, text); }
    // The components go inside the brackets of a JSON array, so several can be given with commas
    // between them. Trouble returns such a list with the view already in it, for example from
    // "failsIn": "OpenView".
    void WriteView(const std::string& name, const std::string& components = R"({"type": "View"})") {
        Write("Scenes/" + name + ".json",
              R"({"objects": [{"name": ")" + name + R"(", "components": [)" + components + "]}]}");
    }
    static std::string Trouble(const std::string& fields) {
        return R"({"type": "View"}, {"type": "Troublemaker", )" + fields + "}";
    }

    /// Takes the graph in, and displays the first view.
    FlowManager& Launch(const std::string& graph, const std::string& firstView = "A") {
        Write("XML/Flow.xml", "<flow>" + graph + "</flow>");
        FlowManager& flow = FlowManager::GetInstance();
        // An ASSERT can't stand in a function that returns a value, so a failure is noted here and
        // the launch still goes on.
        EXPECT_TRUE(flow.Initialize("XML/Flow", firstView));
        flow.Launch();
        Play(5);
        return flow;
    }

    /// Triggers an action and waits for the end of the change.
    static void Go(const std::string& action) {
        FlowManager::GetInstance().TriggerAction(action);
        Play(10);
    }

    static std::string GetOpenViews() {
        std::string keys;
        // Just these keys are asked for, in this order. The result doesn't tell which view is on
        // top, and a view with another key is missing from it.
        for (const char* key : {"A", "B", "C", "P", "Q"}) {
            if (FlowManager::GetInstance().IsViewOnTheStack(key)) keys += key;
        }
        return keys;
    }

    /// The states that views went through since the last call.
    std::vector<std::string> TakeSteps() {
        std::vector<std::string> steps;
        for (const std::string& line : Logged.Lines) {
            // Cuts off the five characters of "View ", so that a step begins with the view's key.
            if (line.starts_with("View ")) steps.push_back(line.substr(5));
        }
        // Drops the other lines too, so a test that needs them has to look before this call.
        Logged.Lines.clear();
        return steps;
    }

private:
    Engine::TemporaryFolder _content;
};

}  // namespace Vexly::Flow
