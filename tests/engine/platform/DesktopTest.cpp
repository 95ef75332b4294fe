/*
 * Checks how an address is handed to the system's opener, with a script in its place that notes
 * what it is given, and how the locale is picked from the environment.
 */
#include "engine/platform/Desktop.h"

#include "engine/Fixture.h"
#include "engine/device/TestPass.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

TEST(DesktopTest, NoShellReadsTheAddress) {
    // Stands in for the system's opener.
    TemporaryFolder folder;
    // The note is renamed only once it is complete, so the wait below can't find a half-written
    // file.
    Path opener =
        folder.Write("xdg-open", "#!/bin/sh\nprintf '%s' \"$*\" >\"$0.part\"\nmv \"$0.part\" \"$0.heard\"\n");
    std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
    const std::string path = std::getenv("PATH");
    // The folder comes first in the search path, so this opener is found before an installed one.
    setenv("PATH", (folder.GetPath().string() + ":" + path).c_str(), 1);
    const std::string url = "https://example.com/?a=$(id)&b=`id`;\"' | id";
    ShowAddress(url, TestPass);
    EXPECT_TRUE(PlayUntil([&] { return Files::Exists(folder / "xdg-open.heard"); }));
    setenv("PATH", path.c_str(), 1);
    EXPECT_EQ(Files::ReadText(folder / "xdg-open.heard"), url);
}

TEST(DesktopTest, TheLocaleIsTheOneOfMessages) {
    struct {
        const char* all;
        const char* messages;
        const char* lang;
        // LC_ALL goes before LC_MESSAGES and that before LANG, and an empty one is passed over.
        // The encoding and the part after @ are dropped; C and POSIX name no locale.
        const char* locale;
    } cases[] = {{"fr_CA.UTF-8", "de_DE", "C", "fr-CA"},
                 {"", "sr_RS@latin", "en_GB.UTF-8", "sr-RS"},
                 {"", "", "hi_IN", "hi-IN"},
                 {"", "", "C.UTF-8", ""},
                 {"POSIX", "", "de_DE.UTF-8", ""},
                 {"", "", "", ""}};
    for (const auto& [all, messages, lang, locale] : cases) {
        setenv("LC_ALL", all, 1);
        setenv("LC_MESSAGES", messages, 1);
        setenv("LANG", lang, 1);
        EXPECT_EQ(FindDesktopLocale(), locale);
    }
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) unsetenv(name);
}

}  // namespace
}  // namespace Engine
