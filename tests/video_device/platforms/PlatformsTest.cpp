/*
 * Covers what the program exchanges with the system around it: its version, other installed
 * programs, saved files and preferences, backups, and addresses that are opened outside. The tests
 * set global values of the simulated device, which the fixture puts back. Addresses end up in
 * Opened through the UrlOpened event, so store pages and mails can be compared as complete,
 * escaped texts.
 */
#include <gmock/gmock.h>

#include "engine/device/DeviceInfo.h"
#include "engine/device/TestPass.h"
#include "video_device/DeviceFixture.h"
#include "video_device/platforms/AndroidApplicationService.h"
#include "video_device/platforms/AndroidPlatformService.h"
#include "video_device/platforms/DistributionService.h"
#include "video_device/platforms/GoogleBackupInterop.h"
#include "video_device/sharing/EmailManager.h"

namespace Vexly::Platforms::Android {
namespace {

namespace Application = Engine::Application;
namespace DeviceInfo = Engine::DeviceInfo;
using Engine::TestPass;

class PlatformsTest : public VideoDevice::DeviceTest {
protected:
    PlatformsTest() {
        // The lambda holds this, so the subscription is tied to _listener, which goes away
        // together with the fixture.
        Application::UrlOpened.Add([this](const std::string& url, auto&) { Opened.push_back(url); },
                                   &_listener);
    }
    ~PlatformsTest() override {
        DeviceInfo::SystemVersion = "8.1.0";
        DeviceInfo::InstalledApps.clear();
        Application::Revision = 1;
    }

    AndroidPlatformService Platform;
    std::vector<std::string> Opened;

private:
    Engine::Tracked _listener;
};

TEST_F(PlatformsTest, TheSystemMayHaveAVersion) {
    // A version needs at least two parts that are plain numbers. A release such as 10 or 4.4W
    // therefore gives no version at all instead of an exception, and callers must be ready for
    // that.
    for (auto [release, version] : {std::pair("8.1.0", "8.1.0"), std::pair("7.1", "7.1"), std::pair("10", ""),
                                    std::pair("4.4W", ""), std::pair("", "")}) {
        DeviceInfo::SystemVersion = release;
        auto found = Platform.GetVersion();
        EXPECT_EQ(found ? found->ToString() : "", version) << release;
    }
}

TEST_F(PlatformsTest, OtherProgramsAreKnownByTheirIdentifiers) {
    DeviceInfo::InstalledApps = {"com.example.app"};
    EXPECT_TRUE(Platform.IsInstalled("com.example.app"));
    // The whole identifier has to match; the beginning of an installed one isn't enough.
    EXPECT_FALSE(Platform.IsInstalled("com.example"));
    EXPECT_THROW(Platform.IsInstalled(""), Engine::ArgumentNullError);
}

TEST_F(PlatformsTest, WhatIsClearedIsNotSavedAgain) {
    Folder.Write("home/files/Lion.png", "picture");
    Engine::Preferences::SetInt("DISCOVERED_Lion", 1);
    // ClearData ends the program, so it runs in a child process and the test looks at the files
    // that it leaves behind. Leaving must not write the old preferences out once more.
    EXPECT_EXIT(Platform.ClearData(), testing::ExitedWithCode(0), "");
    EXPECT_FALSE(Engine::Files::Exists(Folder / "home/files/Lion.png"));
    // The child's changes don't reach this process, whose preferences still hold the entry in
    // memory. Only opening the file again shows what was really saved.
    Engine::Preferences::Open(Folder / "home/preferences.json");
    EXPECT_FALSE(Engine::Preferences::Has("DISCOVERED_Lion"));
}

TEST_F(PlatformsTest, TheProgramTellsItsBuildAndItsFiles) {
    Applications::AndroidApplicationService service;
    EXPECT_EQ(service.GetRevision(), "1");
    Application::Revision = -1;
    // A negative revision is reported as 0.
    EXPECT_EQ(service.GetRevision(), "0");

    std::string file = Folder.Write("Videos/Intro", "");
    const auto& files = service.GetStreamingAssets();
    // Both a full path and one relative to the folder of the assets are accepted.
    EXPECT_TRUE(files.FileExists(file));
    EXPECT_TRUE(files.FileExists("Videos/Intro"));
    EXPECT_FALSE(files.FileExists("Videos/Outro"));
    EXPECT_THROW(files.FileExists(""), Engine::ArgumentNullError);
}

TEST_F(PlatformsTest, ABackupHoldsTextsByTheirKeys) {
    using Backup = Google::Backup::GoogleBackupInterop;
    // A key without a backup gives an empty JSON object, so the result can be parsed either way.
    // The key looks like a path on purpose: it has to work as a plain name.
    EXPECT_EQ(Backup::Load("../user"), "{}");
    Backup::Save("../user", R"({"id": 1})");
    Backup::Save("other", "x");
    EXPECT_EQ(Backup::Load("../user"), R"({"id": 1})");
    Backup::Remove("../user");
    EXPECT_EQ(Backup::Load("../user"), "{}");
    EXPECT_EQ(Backup::Load("other"), "x");
}

TEST_F(PlatformsTest, AddressesLeadOutOfTheProgram) {
    using namespace Distribution;
    // A key may occur more than once and the order is kept, which a map from key to value would
    // lose. A space becomes %20, not a plus sign.
    EXPECT_EQ(DistributionService::ToQueryString({{"a", "x y"}, {"a", "z"}, {"b", "1"}}), "a=x%20y&a=z&b=1");
    Platform.GetUriHandler().Open("https://example.com", TestPass);
    // The product's own id wins over the id among the extra parameters, so "other" doesn't appear.
    // The & in "fr&en" becomes %26, or else "en" would start a parameter of its own.
    GoogleDistributionService().OpenProductPage("com.example.app", TestPass,
                                                {{"id", "other"}, {"hl", "fr&en"}});
    AmazonDistributionService().OpenProductPage("com.example.app", TestPass);
    EXPECT_THAT(Opened, testing::ElementsAre(
                            "https://example.com",
                            "https://play.google.com/store/apps/details?hl=fr%26en&id=com.example.app",
                            "https://www.amazon.com/gp/mas/dl/android?p=com.example.app"));
    EXPECT_THROW(Platform.GetUriHandler().Open("", TestPass), Engine::ArgumentNullError);
    EXPECT_THROW(GoogleDistributionService().OpenProductPage("", TestPass), Engine::ArgumentNullError);
}

TEST_F(PlatformsTest, AMailsTextsCanNotAddFieldsOfTheirOwn) {
    // The line break, the ? and the = of the text become %0A, %3F and %3D, so "bcc" stays part of
    // the body and adds no recipient. The comma between the two addresses is escaped as well.
    Email::EmailManager::SendEmail("a@b.c,d@e.f", "Events & more", "1\n2?bcc=x@y.z", false, "", "", "", false,
                                   TestPass);
    // Of the attachment only the path gets into the address; its title and its type don't.
    Email::EmailManager::SendEmail("a@b.c", "", "", true, "/tmp/a b.txt", "List", "text/plain", false,
                                   TestPass);
    EXPECT_THAT(Opened,
                testing::ElementsAre(
                    "mailto:?to=a%40b.c%2Cd%40e.f&subject=Events%20%26%20more&body=1%0A2%3Fbcc%3Dx%40y.z",
                    "mailto:?to=a%40b.c&subject=&body=&attach=%2Ftmp%2Fa%20b.txt"));
}

}  // namespace
}  // namespace Vexly::Platforms::Android
