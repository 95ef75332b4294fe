/*
 * Runs the start of the app from JSON assets that each test writes into a temporary folder. A
 * scene with an AppInitializer starts the listed modules one after another, then the game, then
 * the closing actions. Small test modules succeed at once, succeed late or fail, and note what
 * they do with the number of the frame. The tests step frames and compare these notes with the
 * logged problems. Types have to be registered and assets written before the scene loads, because
 * the assets refer to both by name.
 */
#include "core/Core.h"
#include "core/initialization/AppInitializer.h"
#include "core/initialization/GameInitializer.h"
#include "core/initialization/InitializationSceneLoader.h"
#include "core/initialization/PlatformSpecific.h"
#include "core/utilities/DelayCall.h"
#include "engine/Fixture.h"
#include "engine/base/Time.h"
#include "engine/base/Workers.h"
#include "engine/canvas/CanvasButton.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/content/FirstScene.h"
#include "engine/device/Application.h"
#include "engine/device/Preferences.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Initialization {
namespace {

/// What happened, each with the number of its frame.
std::vector<std::string> Events;
// Subtracted from the running frame count, so the numbers in the events do not depend on how many
// frames earlier tests have played.
std::uint64_t FirstFrame;

void Note(const std::string& what) {
    Events.push_back(std::to_string(Engine::Time::Frame() - FirstFrame) + " " + what);
}

class QuickSettings : public ModuleSettings {};

// Reports success from within its own start, so it is finished in the frame in which it begins.
class QuickInitializer : public ModuleInitializer<QuickSettings> {
    void InitializeModule() override {
        Note("quick");
        OnSuccess();
    }
    bool IsModuleInitialized() override { return true; }
};

// Reports success two seconds after its start. The frames in between show what goes on while a
// module is still pending.
class SlowInitializer : public ModuleInitializer<> {
    void InitializeModule() override {
        Note("slow begins");
        Utilities::DelayCall::BySeconds(
            2, [this] { OnSuccess(); }, this);
    }
    bool IsModuleInitialized() override { return true; }
};

// Fails by throwing instead of reporting. The text of the error is expected in the log.
class BrokenInitializer : public ModuleInitializer<> {
    void InitializeModule() override { throw Engine::IoError("The disk is gone"); }
    bool IsModuleInitialized() override { return false; }
};

class TestGameInitializer : public GameInitializer {
    void InitializeGame() override { Note("game"); }
};

class NotingAction : public ScriptableAction {
public:
    // The object "Picture" belongs to the start screen, so the wording of the event shows whether
    // the screen was still up when the action ran.
    void Invoke() override { Note(Engine::FindObject("Picture") ? "action behind the screen" : "action"); }
};

/// One module starts in each frame, as in all runs that have to repeat exactly.
class StartUpTest : public Engine::WorldTest {
protected:
    void SetUp() override {
        Engine::Workers::SetRepeatable(true);
        Core::RegisterCoreTypes();
        // Assets name their classes in "type", so these must be known before the first asset is
        // loaded.
        Engine::Types::Register<QuickInitializer, QuickSettings, SlowInitializer, BrokenInitializer,
                                TestGameInitializer, NotingAction>();
        Engine::Resources::SetRoot(_content.GetPath());
        Write("Initialization/Screen", R"({"name": "Screen", "components": [
            {"type": "InitializationScreen", "_root": "#Picture"}], "children": [{"name": "Picture"}]})");
        // The screen is found through a chain: the framework settings list these settings, and
        // these name the asset of the screen. The null in that list checks that an empty entry
        // does no harm.
        Write("Initialization/ScreenSettings",
              R"({"type": "InitializationSettings", "_initializationScreen": "Initialization/Screen"})");
        Write("Initialization/FrameworkSettings",
              R"({"type": "FrameworkSettings", "_settings": [null, "Initialization/ScreenSettings"]})");
        Write("Initialization/GameInitializer", R"({"type": "TestGameInitializer"})");
        Write("Screen", R"({"type": "InitializationInitializer"})");
        Write("Quick", R"({"type": "QuickInitializer"})");
        Write("Slow", R"({"type": "SlowInitializer", "Dependencies": ["Quick"]})");
        Write("Broken", R"({"type": "BrokenInitializer"})");
        // The same failing class as above, but marked so that its failure keeps the game from
        // starting.
        Write("Halting", R"({"type": "BrokenInitializer", "_haltOnFailure": true})");
        Write("SlowHalting", R"({"type": "SlowInitializer", "_haltOnFailure": true})");
        Write("Action", R"({"type": "NotingAction"})");
        Events.clear();
        FirstFrame = Engine::Time::Frame();
    }

    void Write(const std::string& name, const std::string& text) { _content.Write(name + ".json", text); }

    // The modules are passed as the text of a JSON array and spliced into the scene. The list of
    // actions also begins with a null, which has to be skipped.
    void Start(const std::string& modules) {
        Write("Scenes/Start", R"({"objects": [{"name": "App", "components": [{"type": "AppInitializer",
            "_moduleInitializers": )" +
                                  modules + R"(, "_postInitializationActions": [null, "Action"]}]}]})");
        // A failed ASSERT leaves this helper but not the test that called it, so the test goes on
        // and fails in its own checks too.
        ASSERT_TRUE(Engine::SceneLoader::Load("Start", Engine::LoadMode::Single));
    }

private:
    Engine::TemporaryFolder _content;
};

TEST_F(StartUpTest, OneModuleStartsEachFrameThenTheGameThenTheActions) {
    Start(R"(["Screen", null, "Quick", "Slow"])");
    Play(2);
    EXPECT_TRUE(Engine::FindObject("Picture"));
    // These five frames last a second each. Slow begins in frame 4 and is done two seconds later,
    // so the game and the action follow in frame 7. By then the screen is gone, hence plain
    // "action".
    Play(5, 1);
    EXPECT_EQ(Events, (std::vector<std::string>{"3 quick", "4 slow begins", "7 game", "7 action"}));
    EXPECT_FALSE(Engine::FindObject("Screen(Clone)"));
    EXPECT_TRUE(Logged.Problems.empty());
}

TEST_F(StartUpTest, AModuleThatReportsTwiceDoesNotSpeakForAnother) {
    Start(R"(["Quick", "Slow"])");
    Play(3);
    // Slow is still pending here. If finished modules were merely counted, a second report from
    // Quick would make two out of two and open the game too early.
    Engine::Resources::Load<QuickInitializer>("Quick")->Initialize();
    Play(2);
    // Quick has not noted a second start either, so its work was not repeated.
    EXPECT_EQ(Events.back(), "2 slow begins");
    Play(3, 1);
    // The four events are quick, slow begins, game and action.
    EXPECT_EQ(Events.size(), 4u);
}

TEST_F(StartUpTest, AFailureIsNamedAndFailsThoseThatDependOnIt) {
    Write("Off", R"({"type": "QuickSettings", "_isEnabled": false})");
    // Replaces the settings written in SetUp, so the disabled ones apply to Quick.
    Write("Initialization/FrameworkSettings", R"({"type": "FrameworkSettings", "_settings": ["Off"]})");
    Start(R"(["Quick", "Slow", "Broken"])");
    Play(4);
    // Quick is disabled, Slow fails because it depends on Quick, and Broken throws. None of them
    // is marked as halting, so the game still opens in frame 4, right after the three modules.
    EXPECT_EQ(Logged.Problems,
              (std::vector<std::string>{"QuickInitializer: Module is disabled.",
                                        "SlowInitializer: Uninitialized dependencies (QuickInitializer).",
                                        "The disk is gone"}));
    EXPECT_EQ(Events, (std::vector<std::string>{"4 game", "4 action"}));
}

TEST_F(StartUpTest, AHaltingFailureKeepsTheGameClosedWhereverItStands) {
    Start(R"(["Screen", "Halting"])");
    Play(5);
    EXPECT_TRUE(Events.empty());
    EXPECT_TRUE(Engine::FindObject("Picture"));
    // The halting module now comes first. Quick still starts and leaves the one event, but neither
    // the game nor the action follows.
    Start(R"(["Halting", "Quick"])");
    Play(5);
    EXPECT_EQ(Events.size(), 1u);
}

TEST_F(StartUpTest, TheGameWaitsForAModuleThatCouldHaltIt) {
    Start(R"(["SlowHalting", "Quick"])");
    // Four frames of 0.1 s fall well short of the two seconds the first module needs. Quick is
    // finished, yet the game has to wait.
    Play(4, 0.1f);
    EXPECT_EQ(Events, (std::vector<std::string>{"1 slow begins", "2 quick"}));
    Play(3, 1);
    EXPECT_EQ(Events.size(), 4u);
}

TEST_F(StartUpTest, WithoutAGameTheStartStillEnds) {
    // The asset exists but is an action and no game initializer. The problem is logged with its
    // path, and the closing action still runs.
    Write("Initialization/GameInitializer", R"({"type": "NotingAction"})");
    Start("[]");
    Play(1);
    EXPECT_EQ(Events, (std::vector<std::string>{"1 action"}));
    EXPECT_TRUE(Logged.HasProblem("Initialization/GameInitializer"));
}

TEST_F(StartUpTest, AControlCanBeBoundToQuit) {
    // SetUp does not register the canvas types, so this must happen before the scene with the
    // button loads.
    Engine::RegisterCanvas();
    Write("Scenes/Start", R"({"objects": [
        {"name": "App", "components": [{"type": "AppInitializer"}]},
        {"name": "Leave", "components": [
            {"type": "CanvasButton", "clicked": [{"target": "#App", "operation": "Quit"}]}]}]})");
    Engine::SceneLoader::Load("Start", Engine::LoadMode::Single);
    Engine::FindComponent<Engine::CanvasButton>()->OnSubmit();
    // The flag is static. Reading it and setting it back in one step keeps the request from
    // reaching later tests.
    EXPECT_TRUE(std::exchange(Engine::Application::IsQuitRequested, false));
}

TEST_F(StartUpTest, AProgramThatBeginsElsewhereLoadsTheStartSceneBesideIt) {
    Write("Scenes/Order", R"(["Start", "Other"])");
    Write("Scenes/Start", R"({"objects": [{"name": "App"}]})");
    Write("Scenes/Other", R"({"objects": []})");
    // The switch is kept in the preferences. Deleting them further down turns the loading of the
    // start scene on again.
    InitializationSceneLoader::SetEnabled(false);
    Engine::SceneLoader::Load("Other", Engine::LoadMode::Single);
    InitializationSceneLoader::LoadStartScene();
    EXPECT_FALSE(Engine::Scenes::Find("Start"));
    Engine::Preferences::DeleteAll();
    InitializationSceneLoader::LoadStartScene();
    EXPECT_TRUE(Engine::FindObject("App"));
    // The start scene is now the one that is open, so the call after it must not load a second
    // copy.
    Engine::SceneLoader::Load("Start", Engine::LoadMode::Single);
    InitializationSceneLoader::LoadStartScene();
    EXPECT_EQ(Engine::Scenes::GetAll().size(), 1u);
}

TEST(PlatformSpecificTest, TheValueIsTheOneOfThisPlatform) {
    // The constructor gives the value to all platforms, and SetValue then changes the one in use.
    // The test expects that to be GooglePlay, so Apple keeps "all".
    PlatformSpecificString text("all");
    text.SetValue("this");
    EXPECT_EQ(text.GetValue(), "this");
    EXPECT_EQ(text.GooglePlay, "this");
    EXPECT_EQ(text.Apple, "all");
}

}  // namespace
}  // namespace Vexly::Initialization
