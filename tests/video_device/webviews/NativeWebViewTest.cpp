/*
 * Opens pages through the one NativeWebViewManager and watches what happens to the game meanwhile.
 * Opening switches off the event system and multi-touch and passes the address on to UrlOpened;
 * the close notice, which comes with the next frame here, restores both and runs the callbacks.
 * Further tests cover a missing connection, unknown notices, the lists of domains and the report
 * about the privacy policy. The manager, the network and the input settings are global, so the
 * fixture has to put back what it changed.
 */
#include "core/analytics/VexlyTelemetry.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/TestPass.h"
#include "flow_ui/flow/FlowFixture.h"
#include "video_device/VideoDevice.h"
#include "video_device/webviews/NativeWebViewManager.h"

namespace Vexly::WebViews {
namespace {

using Engine::EventSystem;
using Engine::Input::IsMultiTouchEnabled;
using Option = NativeWebViewOption;

constexpr const char* Page = "https://example.com/privacy?to=you&to=me";

class NativeWebViewTest : public Flow::FlowTest {
protected:
    NativeWebViewTest() {
        VideoDevice::RegisterVideoDeviceTypes();
        Engine::Types::Register<EventSystem>();
        WriteView("A", R"({"type": "View"}, {"type": "EventSystem"})");
        WriteView("P");
        Launch(R"(<action key="GO_TO_DIALOG_PROMPT" view="P" popup="true"/>
                  <view key="A" name="A"/><view key="P" name="P"/>)");
        Engine::Application::UrlOpened = [this](const std::string& url, auto&) { Opened += url + " "; };
    }
    ~NativeWebViewTest() override {
        // The handler holds this and would point to a destroyed fixture if it stayed.
        Engine::Application::UrlOpened.Clear();
        Engine::DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
        Engine::Input::SetMultiTouchEnabled(true);
        NativeWebViewTelemetry::PrivacyPolicyUrl.clear();
    }

    void Open(const std::vector<Option>& options = {}) {
        NativeWebViewManager::GetInstance().OpenNativeWebView(Page, Engine::TestPass, options);
    }
    // Takes one of the functions that make an option, such as OnClose. The word is copied, since
    // the callback runs after this call has returned.
    Option Note(Option (*option)(Option::Callback), const std::string& word) {
        return option([=, this] { Heard += word; });
    }

    std::string Opened;
    std::string Heard;
};

TEST_F(NativeWebViewTest, TheGameTakesNoInputUntilThePageIsClosed) {
    // Multi-touch has to return to what it was before. With false, a manager that simply switched
    // it on at the end would fail.
    for (bool isMultiTouch : {true, false}) {
        Engine::Input::SetMultiTouchEnabled(isMultiTouch);
        Heard = Opened = "";
        Open({Note(Option::OnClose, "closed ")});
        EXPECT_EQ(Opened, std::string(Page) + " ");
        EXPECT_FALSE(EventSystem::GetCurrent());
        EXPECT_FALSE(IsMultiTouchEnabled());
        EXPECT_EQ(Heard, "");
        Play(1);
        EXPECT_TRUE(EventSystem::GetCurrent());
        EXPECT_EQ(IsMultiTouchEnabled(), isMultiTouch);
        EXPECT_EQ(Heard, "closed ");
        // A second close notice finds nothing open: it runs no callback and leaves the input as it
        // is.
        NativeWebViewManager::GetInstance().HandleWebViewCallback("Close");
        EXPECT_EQ(Heard, "closed ");
        EXPECT_EQ(IsMultiTouchEnabled(), isMultiTouch);
    }
    Engine::Input::SetMultiTouchEnabled(true);
}

TEST_F(NativeWebViewTest, WithoutAConnectionThePlayerIsTold) {
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::None);
    Open({Note(Option::OnTimeout, "no connection "), Note(Option::OnClose, "closed ")});
    Play(10);
    EXPECT_EQ(Opened, "");
    // The page is never opened, yet OnClose still follows OnTimeout, so code that waits for the
    // end of the page goes on.
    EXPECT_EQ(Heard, "no connection closed ");
    EXPECT_TRUE(IsMultiTouchEnabled());
    EXPECT_TRUE(EventSystem::GetCurrent());
    const Flow::View* dialog = Flow::FlowManager::GetInstance().GetCurrentView();
    ASSERT_EQ(dialog->GetName(), "P");
    EXPECT_EQ(dialog->GetParameter("MESSAGE"), "NO_INTERNET_POPUP_MSG");
}

TEST_F(NativeWebViewTest, OnePageWithCallbacksIsOpenAtATime) {
    // The callback opens the next page while the first is being closed. The manager must have let
    // go of the first page's callbacks by then, or this inner call would throw just like the one
    // below.
    Open({Option::OnClose([&] { Open({Note(Option::OnClose, "second closed ")}); })});
    EXPECT_THROW(Open({Note(Option::OnClose, "never ")}), Engine::ArgumentError);
    Play(1);
    // The next page is open now.
    EXPECT_FALSE(IsMultiTouchEnabled());
    Play(1);
    EXPECT_EQ(Heard, "second closed ");
    EXPECT_TRUE(IsMultiTouchEnabled());
}

TEST_F(NativeWebViewTest, OnlyNoticesThatItKnowsCount) {
    auto& manager = NativeWebViewManager::GetInstance();
    Open({Note(Option::OnPageLoad, "loaded "), Note(Option::OnClose, "closed ")});
    // Names count only in their exact spelling, so "close" is ignored, but a notice may also be a
    // number: the final "0" means Close. That is why "closed" is heard after "loaded" and not
    // before it.
    for (const char* notice : {"close", "Gone", "", "PageLoad", "0"}) manager.HandleWebViewCallback(notice);
    EXPECT_EQ(Heard, "loaded closed ");
}

TEST_F(NativeWebViewTest, AllowedDomainsReplaceForbiddenOnes) {
    Write("Configs/NativeWebView.json", R"({"Whitelist": ["a.com", "b.com"], "Blacklist": ["c.com"]})");
    Open();
    // With both lists in the settings, only the allowed domains are passed on.
    EXPECT_TRUE(Logged.HasProblem("SetupDomainWhitelist"));
    EXPECT_FALSE(Logged.HasProblem("SetupDomainBlacklist"));
}

TEST_F(NativeWebViewTest, OnlyThePrivacyPolicyIsReported) {
    int reports = 0;
    // The listener refers to a local variable, so it has to be removed before the test ends.
    auto id = Analytics::VexlyTelemetry::EventLogged.Add(
        [&](const std::string& name, const auto&) { reports += name == "MainMenu_PrivacyPolicy"; });
    Open();
    // The address is compared letter by letter, so the capital HTTPS doesn't match. Pages without
    // callbacks may be opened one after another without waiting for the last to close.
    NativeWebViewTelemetry::PrivacyPolicyUrl = "HTTPS://example.com/privacy?to=you&to=me";
    Open();
    EXPECT_EQ(reports, 0);
    NativeWebViewTelemetry::PrivacyPolicyUrl = Page;
    Open();
    EXPECT_EQ(reports, 1);
    Analytics::VexlyTelemetry::EventLogged.Remove(id);
}

}  // namespace
}  // namespace Vexly::WebViews
