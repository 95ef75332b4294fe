/*
 * Exercises the Bridge, which reaches classes and methods by their Java names, together with the
 * device state behind it: files, permissions, the network and the pass that guards the ways out of
 * the game. Calls answer at once with a value, but messages back to the game arrive only in a
 * later frame, so tests call Play(1) before they look for them. The device state is shared by the
 * whole program, so the fixture resets it after each test.
 */
#include "engine/device/Bridge.h"

#include "engine/Fixture.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/TestPass.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/objects/Fields.h"

namespace Engine {
namespace {

// Each test has a home folder of its own, so files written by one aren't there for the next.
class BridgeTest : public WorldTest {
protected:
    void SetUp() override { Application::UseHome(Home.GetPath()); }
    void TearDown() override {
        WorldTest::TearDown();
        // These are static and outlive the fixture; a permission or network state left behind
        // would change the outcome of later tests.
        DeviceInfo::GrantedPermissions.clear();
        DeviceInfo::FreeStorage = {};
        DeviceInfo::SetNetwork(NetworkState::Lan);
    }

    static std::string CallForText(std::string_view className, std::string_view method) {
        return Bridge::CallStatic(className, method).Get<std::string>();
    }

    TemporaryFolder Home;
};

TEST_F(BridgeTest, FilesAreWhereTheDeviceSays) {
    auto info = Bridge::GetActivity().Call("getApplicationInfo").Get<BridgeObject>();
    // The expected path is built from dataDir and not from Home, so the storage classes must agree
    // with what the activity reports.
    Path files = Path(info.GetField("dataDir").Get<std::string>()) / "files";
    EXPECT_EQ(CallForText("com.vexly.saving.AndroidFileStorage", "getFilesDir"), files);
    EXPECT_EQ(CallForText("com.vexly.saving.Saving", "getPersistentDataPath"), files);

    auto exists = [](const Path& path) {
        return Bridge::Create("java.io.File", {path.string()}).Call("exists").Get<bool>();
    };
    EXPECT_FALSE(exists(files / "new"));
    Files::Replace(files / "new", "");
    EXPECT_TRUE(exists(files / "new"));
    // Five thousand million doesn't fit into 32 bits, so this also checks that the number comes
    // through the bridge at full width.
    DeviceInfo::FreeStorage = 5000000000;
    EXPECT_EQ(Bridge::CallStatic("com.vexly.hardware.AndroidStorage", "getAvailableFreeSpace"), 5000000000);
}

TEST_F(BridgeTest, ExternalFilesNeedThePermission) {
    const char* permission = "android.permission.WRITE_EXTERNAL_STORAGE";
    auto create = [](const char* folder) {
        return Bridge::CallStatic("com.vexly.saving.Saving", "createLocalFile", {folder, "Data", "text"});
    };
    auto check = [&] {
        return Bridge::CallStatic("androidx.core.content.ContextCompat", "checkSelfPermission",
                                  {Bridge::GetActivity(), permission});
    };
    // Without the permission no file is made, and the caller learns it from the result rather than
    // from an exception.
    EXPECT_EQ(create(".Folder"), false);
    // Android's codes are -1 for denied and 0 for granted.
    EXPECT_EQ(check(), -1);
    DeviceInfo::GrantedPermissions.insert(permission);
    EXPECT_EQ(create(".Folder"), true);
    // The permission is there by now, so it is the step out of the folder that is refused.
    EXPECT_EQ(create("../Folder"), false);
    EXPECT_EQ(check(), 0);
    Path external = CallForText("com.vexly.saving.AndroidFileStorage", "getExternalFilesDir");
    EXPECT_EQ(Files::ReadText(external / ".Folder/Data"), "text");
}

TEST_F(BridgeTest, UnknownNamesAndWrongArgumentsAreErrors) {
    // Names that aren't known give KeyNotFoundError, and so does creating a class that has no
    // constructor here. For known names, a missing argument gives ArgumentError and one of the
    // wrong type InvalidCastError.
    EXPECT_THROW(Bridge::CallStatic("com.vexly.Missing", "get"), KeyNotFoundError);
    EXPECT_THROW(Bridge::CallStatic("com.vexly.saving.Saving", "missing"), KeyNotFoundError);
    EXPECT_THROW(Bridge::Create("com.vexly.saving.Saving"), KeyNotFoundError);
    EXPECT_THROW(Bridge::GetActivity().GetField("missing"), KeyNotFoundError);
    EXPECT_THROW(Bridge::Create("java.io.File"), ArgumentError);
    EXPECT_THROW(Bridge::Create("java.io.File", {1}), InvalidCastError);
}

TEST_F(BridgeTest, NobodyLeavesTheGameWithoutAPass) {
    // An ExitPass can't be made from nothing, so code that lacks one fails to compile.
    static_assert(!std::is_default_constructible_v<ExitPass>);
    int opened = 0;
    Tracked listener;
    Application::UrlOpened.Add([&](auto&, auto&) { ++opened; }, &listener);
    // Each way out is listed without its pass, which the loop adds as the last argument.
    const std::tuple<const char*, const char*, List> ways[] = {
        {"com.vexly.VexlyNetwork.VexlyNetworkNativeUtilities", "OpenGoogleStoreWithURL", {"https://a.b"}},
        {"com.vexly.webviews.NativeWebViewController", "ShowWebView", {"https://a.b"}},
        {"com.vexly.email.SharingManager", "SendEmail", {"a@b.c", "", "", false, "", "", "", false}},
    };
    for (auto [className, method, arguments] : ways) {
        opened = 0;
        EXPECT_THROW(Bridge::CallStatic(className, method, arguments), ArgumentError) << method;
        // Now the number of arguments is right, so the text has to be refused for its type.
        arguments.push_back("pass");
        EXPECT_THROW(Bridge::CallStatic(className, method, arguments), InvalidCastError) << method;
        // Neither refused call may have opened anything, so the pass must be checked before the
        // way out is taken.
        EXPECT_EQ(opened, 0) << method;
        arguments.back() = Value::Object(TestPass);
        Bridge::CallStatic(className, method, arguments);
        EXPECT_EQ(opened, 1) << method;
    }
}

// A component that the bridge can reach by text alone: the object is found by its name and the
// method by the name given in Fields.
class Listener : public Component {
public:
    void Fields(FieldVisitor& f) override {
        f.Operation("InternetIsReachableCallback", this, &Listener::InternetIsReachableCallback);
    }
    void InternetIsReachableCallback(const std::string& text) { Heard += text + " "; }
    std::string Heard;
};

TEST_F(BridgeTest, TheNetworksStateArrivesAsMessages) {
    Types::Register<Listener>();
    auto& listener = SceneObject::Create("Listener").Add<Listener>();
    Bridge::CallStatic("com.vexly.networking.NetworkReachability", "InitializeReachabilityWrapper",
                       {"Listener"});
    // The first report isn't made within the call but waits for the next frame.
    EXPECT_EQ(listener.Heard, "");
    Play(1);
    // The state at the start was already reported as true, so this change adds false behind it.
    DeviceInfo::SetNetwork(NetworkState::None);
    Play(1);
    EXPECT_EQ(listener.Heard, "true false ");
}

// Records the method's name with its first argument; at() throws if there is none.
class Proxy : public BridgeProxy {
public:
    void OnPluginCall(const std::string& method, const List& arguments) override {
        Heard += method + arguments.at(0).Get<std::string>();
    }
    std::string Heard;
};

TEST_F(BridgeTest, ModulesAddClassesThatCallBackWhileTheirProxyLives) {
    // Create needs this entry even though it does nothing, as a class without a constructor can't
    // be created.
    Bridge::Add("com.vexly.Echo", Bridge::Constructor, [](const BridgeCall&) { return Value(); });
    Bridge::Add("com.vexly.Echo", "setProxy", [](const BridgeCall& call) {
        // The fields stay with the object between calls, so say finds the proxy that setProxy
        // stored.
        call.fields.Set("proxy", call.arguments.at(0));
        return Value();
    });
    Bridge::Add("com.vexly.Echo", "say", [](const BridgeCall& call) {
        Bridge::CallProxy(call.fields["proxy"], "OnEcho", call.arguments);
        return Value();
    });
    // A constant is added like a method, as a function that gives its value, and read with
    // GetStatic.
    Bridge::Add("com.vexly.Echo", "VERSION", [](const BridgeCall&) { return 3; });
    EXPECT_EQ(Bridge::GetStatic("com.vexly.Echo", "VERSION"), 3);
    auto proxy = std::make_unique<Proxy>();
    BridgeObject echo = Bridge::Create("com.vexly.Echo");
    echo.Call("setProxy", {proxy->AsArgument()});
    echo.Call("say", {"!"});
    // CallProxy has returned, but the proxy hears of it only in the next frame.
    EXPECT_EQ(proxy->Heard, "");
    Play(1);
    EXPECT_EQ(proxy->Heard, "OnEcho!");
    echo.Call("say", {"?"});
    // The proxy dies while a call to it is still on its way. That call must be dropped: it may
    // neither reach the destroyed object nor be logged as a problem.
    proxy = nullptr;
    Play(1);
    EXPECT_TRUE(Logged.Problems.empty());
}

}  // namespace
}  // namespace Engine
