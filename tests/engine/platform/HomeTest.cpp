#include "engine/platform/Home.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include <cstdlib>

#include "engine/base/Errors.h"
#include "engine/device/Application.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

/// A user whose home is the test's own folder.
class HomeTest : public testing::Test {
protected:
    HomeTest() {
        setenv("HOME", _folder.GetPath().c_str(), 1);
        unsetenv("XDG_DATA_HOME");
    }
    ~HomeTest() override { setenv("HOME", _home.c_str(), 1); }

    TemporaryFolder _folder;

private:
    std::string _home = std::getenv("HOME") ? std::getenv("HOME") : "/";
};

TEST_F(HomeTest, StandsWhereTheDesktopKeepsData) {
    struct {
        const char* data;
        Path home;
    } cases[] = {{"", _folder / ".local/share/animals"},
                 {"relative", _folder / ".local/share/animals"},
                 {_folder.GetPath().c_str(), _folder / "animals"}};
    for (const auto& [data, expected] : cases) {
        setenv("XDG_DATA_HOME", data, 1);
        Home home({});
        EXPECT_EQ(Application::HomeFolder, expected) << data;
    }
    unsetenv("XDG_DATA_HOME");
}

/// Root may write anywhere.
class OrdinaryUser {
public:
    OrdinaryUser() { Become(getuid() == 0 ? 65534 : getuid()); }
    ~OrdinaryUser() { Become(getuid()); }
    OrdinaryUser(const OrdinaryUser&) = delete;
    OrdinaryUser& operator=(const OrdinaryUser&) = delete;

private:
    static void Become(uid_t user) { ASSERT_EQ(seteuid(user), 0); }
};

TEST_F(HomeTest, APlaceWhereNothingCanBeSavedIsNamed) {
    using std::filesystem::perms;
    const Path pictures = _folder / "files/Animals";
    std::filesystem::create_directories(pictures);
    RunOptions options;
    options.Data = _folder.GetPath();
    for (const Path& folder : {options.Data, _folder / "files", pictures}) permissions(folder, perms::all);
    for (const Path& folder : {options.Data, pictures}) {
        permissions(folder, perms::owner_read | perms::owner_exec);
        try {
            OrdinaryUser user;
            Home home(options);
            ADD_FAILURE() << folder;
        } catch (const IoError& error) {
            EXPECT_THAT(error.what(), testing::HasSubstr(folder.string() + " is read-only"));
        }
        permissions(folder, perms::all);
    }
    OrdinaryUser user;
    Home home(options);
}

}  // namespace
}  // namespace Engine
