/*
 * Checks that the device's identity and the preferences outlast restarts, damaged files and a full
 * disk. A restart is played by calling UseHome or Open again on the same folder, which makes them
 * read from the disk. Their state is static, so each test first turns them to a temporary folder
 * of its own. Trouble with the disk has to appear in the log while the calls themselves go on.
 */
#include <gtest/gtest.h>

#include "engine/Fixture.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/Preferences.h"
#include "engine/files/FaultyDisk.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

TEST(DeviceTest, TheIdentityIsRandomOnceAndThenKept) {
    TemporaryFolder first;
    TemporaryFolder second;
    Application::UseHome(first.GetPath());
    // This is a copy, because UniqueId changes with the next UseHome.
    std::string id = DeviceInfo::UniqueId;
    EXPECT_EQ(id.size(), 32u);
    Application::UseHome(second.GetPath());
    EXPECT_NE(DeviceInfo::UniqueId, id);
    Application::UseHome(first.GetPath());
    EXPECT_EQ(DeviceInfo::UniqueId, id);
}

TEST(DeviceTest, TheIdentityOutlastsDamage) {
    TemporaryFolder folder;
    LogRecorder logged;
    Application::UseHome(folder.GetPath());
    const std::string id = DeviceInfo::UniqueId;
    // One is empty, one too short, and the last has the right length, so counting letters isn't
    // enough to refuse it.
    for (const char* damage : {"", "0123", "not hexadecimal, but 32 letters."}) {
        Files::Replace(folder / "device-id", damage);
        Application::UseHome(folder.GetPath());
        // The identity comes back although its file is ruined, so it can't rest on that file
        // alone.
        EXPECT_EQ(DeviceInfo::UniqueId, id) << damage;
    }
    EXPECT_TRUE(logged.HasProblem("device-id"));
}

TEST(DeviceTest, AFullDiskStopsNoFirstStart) {
    TemporaryFolder folder;
    LogRecorder logged;
    {
        FaultyDisk disk(folder.GetPath());
        disk.SetFreeSpace(0);
        Application::UseHome(folder.GetPath());
    }
    // The identity couldn't be stored, but this run must have one all the same.
    EXPECT_EQ(DeviceInfo::UniqueId.size(), 32u);
    EXPECT_TRUE(logged.HasProblem("identity"));
}

TEST(PreferencesTest, ValuesKeepTheirTypeAcrossRuns) {
    TemporaryFolder folder;
    Preferences::Open(folder / "preferences.json");
    Preferences::SetInt("int", -7);
    // The value is whole on purpose: it must come back as a float and not turn into an integer on
    // the way, which the fallbacks below would show.
    Preferences::SetFloat("float", 2);
    Preferences::SetFloat("tenth", 0.1f);
    Preferences::SetText("text", "3 \"Bären\"\n");
    Preferences::SetInt("gone", 1);
    Preferences::Delete("gone");
    Preferences::Save();
    // This stays in memory only, and opening the file again must forget it.
    Preferences::SetInt("never saved", 1);

    Preferences::Open(folder / "preferences.json");
    EXPECT_EQ(Preferences::GetInt("int"), -7);
    EXPECT_EQ(Preferences::GetFloat("float"), 2);
    EXPECT_EQ(Preferences::GetFloat("tenth"), 0.1f);
    EXPECT_EQ(Preferences::GetText("text"), "3 \"Bären\"\n");
    EXPECT_EQ(Preferences::GetFloat("int", 5), 5) << "another type reads as the fallback";
    EXPECT_EQ(Preferences::GetInt("float", 5), 5);
    EXPECT_FALSE(Preferences::Has("gone"));
    EXPECT_FALSE(Preferences::Has("never saved"));
}

TEST(PreferencesTest, AFullDiskOnlyDelaysThem) {
    TemporaryFolder folder;
    LogRecorder logged;
    Preferences::Open(folder / "preferences.json");
    Preferences::SetInt("int", 1);
    {
        FaultyDisk disk(folder.GetPath());
        disk.SetFreeSpace(0);
        Preferences::Save();
    }
    EXPECT_TRUE(logged.HasProblem("can't be saved"));
    // If the failed save had counted as done, this one could find nothing to write and the value
    // would be lost.
    Preferences::Save();
    Preferences::Open(folder / "preferences.json");
    EXPECT_EQ(Preferences::GetInt("int"), 1);
}

TEST(PreferencesTest, WhatChangesWhileTheyAreSavedIsSavedNext) {
    TemporaryFolder folder;
    Preferences::Open(folder / "preferences.json");
    Preferences::SetInt("early", 1);
    Preferences::SaveBeside();
    // The first save may not be finished yet, and a value set in the meantime must still reach the
    // next one.
    Preferences::SetInt("late", 2);
    Preferences::SaveBeside();

    // The test waits for nothing, so Open itself has to find the result of both saves.
    Preferences::Open(folder / "preferences.json");
    EXPECT_EQ(Preferences::GetInt("early"), 1);
    EXPECT_EQ(Preferences::GetInt("late"), 2);
}

TEST(PreferencesTest, DamageToOneCopyCostsNothing) {
    TemporaryFolder folder;
    LogRecorder logged;
    const Path file = folder / "preferences.json";
    Preferences::Open(file);
    Preferences::SetText("animal", "Lion");
    Preferences::Save();
    const std::string whole = Files::ReadText(file);
    for (std::size_t i = 0; i < whole.size(); ++i) {
        // Each position is damaged twice: first with one bit flipped in the whole file, then with
        // the file cut off there. The cut text has length i, so the flip below skips it.
        for (std::string damaged : {whole, whole.substr(0, i)}) {
            if (i < damaged.size()) damaged[i] = static_cast<char>(damaged[i] ^ 4);
            Files::Replace(file, damaged);
            // A flipped bit can leave good JSON: L with 4 flipped is H, and Lion would read as
            // Hion. Parsing alone can't notice that, so the content has to be checked before it is
            // believed.
            Preferences::Open(file);
            EXPECT_EQ(Preferences::GetText("animal"), "Lion") << "byte " << i;
        }
    }
    EXPECT_GE(Files::List(folder.GetPath(), "").size(), whole.size()) << "damaged copies are kept";
}

TEST(PreferencesTest, OlderFilesAreTakenAsTheyAre) {
    TemporaryFolder folder;
    // Written by hand, this holds only the value and nothing to check it by, and it must be read
    // nonetheless.
    Files::Replace(folder / "preferences.json", "{\n \"int\": 7\n}");
    Preferences::Open(folder / "preferences.json");
    EXPECT_EQ(Preferences::GetInt("int"), 7);
}

TEST(PreferencesTest, DamagedOnesStartEmpty) {
    TemporaryFolder folder;
    LogRecorder logged;
    // An empty file, a list in place of an object, a text cut short and a value of a kind that
    // preferences don't have. No good copy was ever saved here, so the fallback is all that
    // remains.
    for (const char* damage : {"", "[1]", "{\"a\": 1", "{\"a\": {\"b\": 1}}"}) {
        Files::Replace(folder / "preferences.json", damage);
        Preferences::Open(folder / "preferences.json");
        EXPECT_EQ(Preferences::GetInt("a", 5), 5) << damage;
    }
    EXPECT_TRUE(logged.HasProblem("preferences"));
}

}  // namespace
}  // namespace Engine
