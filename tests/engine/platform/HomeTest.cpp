/*
 * Checks where the program's home folder is placed and what is said when nothing can be saved
 * there. The fixture points HOME at a temporary folder, and the tests then take away rights and
 * create a Home as a user whom those rights bind. FindRefusal turns the error into text, with an
 * empty string for success.
 */
#include "engine/platform/Home.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdlib>

#include "engine/Fixture.h"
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
    // Read before the constructor's body replaces HOME, so the destructor can put the old value
    // back.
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
    // Only the effective user changes. The real one stays root, which lets the destructor return
    // to it.
    OrdinaryUser() { Become(getuid() == 0 ? 65534 : getuid()); }
    ~OrdinaryUser() { Become(getuid()); }
    OrdinaryUser(const OrdinaryUser&) = delete;
    OrdinaryUser& operator=(const OrdinaryUser&) = delete;

private:
    static void Become(uid_t user) { ASSERT_EQ(seteuid(user), 0); }
};

/// What an ordinary user is told instead of getting a home there.
std::string FindRefusal(const RunOptions& options) {
    // Made before the home and so destroyed after it: the home also ends as this user, and an
    // error gives the old rights back as well.
    OrdinaryUser user;
    try {
        Home home(options);
        return "";
    } catch (const IoError& error) {
        return error.what();
    }
}

TEST_F(HomeTest, APlaceWhereNothingCanBeSavedIsNamed) {
    using std::filesystem::perms;
    const Path pictures = _folder / "files/Animals";
    std::filesystem::create_directories(pictures);
    RunOptions options;
    options.Data = _folder.GetPath();
    // Open to everybody, because under root the test's user doesn't own these folders.
    for (const Path& folder : {options.Data, _folder / "files", pictures}) permissions(folder, perms::all);
    for (const Path& folder : {options.Data, pictures}) {
        permissions(folder, perms::owner_read | perms::owner_exec);
        LogRecorder logged;
        // The message names the data folder even if the pictures folder inside is at fault; the
        // log names the exact one.
        EXPECT_EQ(FindRefusal(options),
                  "Nothing can be written to the folder " + options.Data.string() + ".");
        EXPECT_TRUE(logged.HasProblem(folder.string() + " is read-only"));
        permissions(folder, perms::all);
    }
    EXPECT_EQ(FindRefusal(options), "");
}

TEST_F(HomeTest, APlaceThatCannotBeMadeIsNamedInTheSameWords) {
    permissions(_folder.GetPath(), std::filesystem::perms::owner_read | std::filesystem::perms::owner_exec);
    const Path usual = _folder / ".local/share/animals";
    EXPECT_EQ(FindRefusal({}), "Nothing can be written to the folder " + usual.string() + ".");
}

}  // namespace
}  // namespace Engine
