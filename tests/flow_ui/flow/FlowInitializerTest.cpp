/*
 * Runs the flow module's initializer on settings written as JSON files and checks how it ends:
 * with success, with failure, or waiting for a dialog to be answered. The fixture writes a graph
 * with a single view and puts a small fake disk in place while the test lasts. Start writes the
 * settings, listens to both reports, initializes, and returns what has been reported by then. The
 * fake platform keeps the dialog it handed out, so that a test can read its text and press its
 * button.
 */
#include "flow_ui/flow/FlowInitializer.h"

#include "core/services/DeviceWith.h"
#include "core/services/IPlatformService.h"
#include "flow_ui/flow/FlowFixture.h"

namespace Vexly::Flow::Initialization {
namespace {

using Core::CoreServices;
using Platforms::IPlatformService;

class Disk : public Hardware::IStorage {
public:
    // One less than the 500 that the tests about free space demand, so the demand is missed by the
    // smallest margin.
    std::int64_t GetAvailableFreeSpace() const override { return 499; }
    std::int64_t GetTotalSize() const override { return 1000; }
};

class Dialog : public Platforms::INativeDialog {
public:
    std::string Texts;
    std::function<void()> Press;

    void SetMessage(const std::string& text) override { Texts += text + "|"; }
    void SetTitle(const std::string& text) override { Texts += text + "|"; }
    void AddButton(Platforms::NativeDialogButton button) override {
        // No "|" follows the button's text, which is why the expected string ends in "OK".
        Texts += button.Text;
        // Kept instead of run, so that the test decides when the player presses. A second button
        // would replace the first one's action.
        Press = button.Action;
    }
    void Show() override {}
};

class Platform : public IPlatformService {
public:
    std::shared_ptr<Dialog> Shown;

    std::shared_ptr<Platforms::INativeDialog> CreateNativeDialog() override {
        return Shown = std::make_shared<Dialog>();
    }
    Platforms::IUriHandler& GetUriHandler() override { throw Engine::InvalidOperationError("no browser"); }
    std::optional<Projects::Version> GetVersion() const override { return {}; }
    bool IsInstalled(const std::string&) const override { return false; }
};

class FlowInitializerTest : public FlowTest {
protected:
    FlowInitializerTest() {
        Write("XML/Flow.xml", R"(<flow><view key="SPLASH" name="Splash"/></flow>)");
        WriteView("Splash");
    }
    // The service is global. Left in place, it would offer a dialog to the later test that expects
    // none.
    ~FlowInitializerTest() override { CoreServices::Set<IPlatformService>(nullptr); }

    /// "succeeded", "failed", or nothing when no report came yet.
    std::string Start(const std::string& settings = "") {
        // The settings are pasted in behind the type, so they must begin with a comma: `,
        // "_requiredFreeSpace": 500` gives {"type": "FlowSettings", "_requiredFreeSpace": 500}.
        Write("Initialization/FlowSettings.json", R"({"type": "FlowSettings")" + settings + "}");
        Write("Initialization/FrameworkSettings.json",
              R"({"type": "FrameworkSettings", "_settings": ["Initialization/FlowSettings"]})");
        auto& initializer = Engine::CreateAsset<FlowInitializer>();
        // Both handlers are added before Initialize, because a report may come before that call
        // returns.
        initializer.Succeeded.Add([this](auto&) { Report = "succeeded"; });
        initializer.Failed.Add([this](auto&) { Report = "failed"; });
        initializer.Initialize();
        return Report;
    }

    Hardware::DeviceWith<Hardware::IStorage> Device{std::make_shared<Disk>()};
    std::string Report;
};

TEST_F(FlowInitializerTest, OpensTheFirstViewOnceTheGameIsSetUp) {
    Engine::Scenes::SetActive(Engine::Scenes::Create("Initialization"));
    EXPECT_EQ(Start(), "succeeded");
    // Success means that the module is ready, not that a view is open. The action below opens the
    // first one.
    EXPECT_FALSE(FlowManager::GetInstance().GetCurrentView());
    FlowPostInitializationAction().Invoke();
    Play(5);
    EXPECT_TRUE(FlowManager::GetInstance().IsViewOnTheStack("SPLASH"));
}

TEST_F(FlowInitializerTest, AnUnreadableGraphFailsTheModule) {
    EXPECT_EQ(Start(R"(, "_flowResourcePath": "XML/Gone", "_requiredFreeSpace": 500)"), "failed");
    EXPECT_TRUE(Logged.HasProblem("XML/Gone"));
}

TEST_F(FlowInitializerTest, TooLittleRoomIsToldAndThenFailsTheModule) {
    auto platform = std::make_shared<Platform>();
    CoreServices::Set<IPlatformService>(platform);
    // Neither report has come: the outcome waits until the dialog's button is pressed.
    EXPECT_EQ(Start(R"(, "_requiredFreeSpace": 500)"), "");
    ASSERT_TRUE(platform->Shown);
    EXPECT_EQ(platform->Shown->Texts, "Insufficient free space.|Error|OK");
    platform->Shown->Press();
    EXPECT_EQ(Report, "failed");
}

TEST_F(FlowInitializerTest, TooLittleRoomFailsAtOnceWhereNobodyCanBeTold) {
    // No platform service is set here, so no dialog can hold up the failure.
    EXPECT_EQ(Start(R"(, "_requiredFreeSpace": 500)"), "failed");
}

}  // namespace
}  // namespace Vexly::Flow::Initialization
