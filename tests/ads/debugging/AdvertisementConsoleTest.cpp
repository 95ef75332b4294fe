/*
 * Tests the on-screen console for advertisement messages: its filters, its limit and its effect on
 * touches. The fixture writes a prefab whose console refers to its line template, list and toggles
 * by path, and makes an instance of it. Tests log through static functions and read back the texts
 * shown under Lines. Messages and the drawing switch are static, so the destructor resets both.
 */
#include "ads/debugging/AdvertisementConsole.h"

#include "ads/AdsFixture.h"
#include "engine/canvas/CanvasText.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/device/Screen.h"

namespace Vexly::Advertising::Debugging {
namespace {

using enum AdvertisementConsole::eLevel;

class AdvertisementConsoleTest : public AdsTest {
protected:
    AdvertisementConsoleTest() {
        // The prefab names canvas components by type, so these are registered before it is loaded.
        Engine::RegisterCanvas();
        Write("Prefabs/Console.json", R"({"name": "Console", "components": [{"type": "AdvertisementConsole",
            "m_GridTemplate": "#Console/Line", "m_GridParent": "#Console/Lines",
            "m_ConsoleScrollRect": "#Console/Lines", "m_Toggles": ["#Console/All", "#Console/ERROR"]}],
            "children": [{"name": "Line", "components": [{"type": "CanvasText"}]},
                         {"name": "Lines", "components": [{"type": "CanvasScrollView"}]},
                         {"name": "All", "components": [{"type": "CanvasToggle"}]},
                         {"name": "ERROR", "components": [{"type": "CanvasToggle"}]}]})");
        AdvertisementConsole::m_DrawConsole = true;
        Console = Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Prefabs/Console"));
    }
    ~AdvertisementConsoleTest() override {
        AdvertisementConsole::ClearConsole();
        AdvertisementConsole::m_DrawConsole = false;
    }

    // Looks only below Lines. The template is a sibling of that object, so its own text is not
    // counted.
    std::vector<std::string> GetVisibleLines() const {
        std::vector<std::string> lines;
        for (const auto* text : Console->FindChild("Lines")->GetAllBelow<Engine::CanvasText>())
            lines.push_back(text->GetText());
        return lines;
    }

    Engine::Ref<Engine::SceneObject> Console;
};

TEST_F(AdvertisementConsoleTest, ItShowsWhatItsTogglesWant) {
    AdvertisementConsole::LogMessage(INFO, "one is ready");
    AdvertisementConsole::LogMessage(ERROR, "nobody answers");
    // With no toggle on, nothing is filtered out.
    EXPECT_THAT(GetVisibleLines(), testing::ElementsAre("one is ready", "nobody answers"));
    Console->FindChild("ERROR")->Get<Engine::CanvasToggle>()->SetOn(true);
    EXPECT_THAT(GetVisibleLines(), testing::ElementsAre("nobody answers"));
    // All wins, although the test never switches ERROR off.
    Console->FindChild("All")->Get<Engine::CanvasToggle>()->SetOn(true);
    EXPECT_EQ(GetVisibleLines().size(), 2);
}

TEST_F(AdvertisementConsoleTest, ItBeginsAnewWhenItIsFull) {
    // After 201 messages and a frame the list is empty; it isn't just the oldest line that goes.
    for (int i = 0; i < 201; ++i) AdvertisementConsole::LogMessage(INFO, "line");
    Play(1);
    EXPECT_EQ(GetVisibleLines().size(), 0);
}

TEST_F(AdvertisementConsoleTest, FingersOnItsWindowDoNotReachTheGame) {
    const auto isHandling = [] { return TouchInput::TouchManager::GetInstance().IsHandlingTouches(); };
    // The middle of the screen lies on the console's window, and the corner used below lies
    // outside it.
    const Engine::Vector2 middle{Engine::Screen::Width / 2.0f, Engine::Screen::Height / 2.0f};
    AdvertisementConsole::ToggleGUIConsole(true);
    Engine::Input::Press(Engine::Input::Mouse, middle);
    Play(2);
    EXPECT_FALSE(isHandling());
    // The finger stays down and only moves off the window. Its position decides who gets the
    // touch, not where it was pressed.
    Engine::Input::Move(Engine::Input::Mouse, {1, 1});
    Play(2);
    EXPECT_TRUE(isHandling());
    // Input and console are reached through static functions, so the finger is lifted and the
    // window closed before the next test.
    Engine::Input::Release(Engine::Input::Mouse, {1, 1});
    AdvertisementConsole::ToggleGUIConsole(false);
}

}  // namespace
}  // namespace Vexly::Advertising::Debugging
