/*
 * Tests the file of secure values against interrupted writes, full disks, changed bytes, a
 * different device and files of an older format. A typical test saves through SaveManager, harms
 * the file, its backup or the disk, restarts the program and checks what loads and which telemetry
 * was queued. As long as one good copy is left, no value may be lost. When none is left, defaults
 * are returned and saving must go on working.
 */
#include "core/saving/SecureFileStore.h"

#include "core/saving/SavingFixture.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/Preferences.h"
#include "engine/files/FaultyDisk.h"

namespace Vexly::Saving {
namespace {

using Analytics::SaveManagerTelemetry;
using Engine::Culture;
using Engine::Loss;

/// Secure values against power cuts, full disks, damage and curious people.
class SecureFileStoreTest : public SavingTest {
protected:
    /// Ends the program at every step of what it does, in every way, and starts it again.
    void StopAnywhere(const std::function<void()>& prepare, const std::function<void()>& act,
                      const std::function<void(bool hasStopped)>& check) {
        for (Loss loss : {Loss::Nothing, Loss::Content, Loss::ContentAndNames}) {
            bool hasStopped = true;
            // The loop ends with the first run that finishes before its stop is reached. If act
            // takes four disk steps, steps 0 to 3 interrupt it and step 4 lets it complete, so
            // check also sees one undisturbed run.
            for (int step = 0; hasStopped; ++step) {
                SCOPED_TRACE("step " + std::to_string(step));
                // The preparation comes before the faulty disk exists, so it is not interrupted.
                prepare();
                Engine::FaultyDisk disk(Home.GetPath());
                disk.StopAt(step);
                act();
                hasStopped = disk.HasStopped();
                // The disk first drops what this kind of loss takes away, and then the program
                // starts on what remains.
                disk.Restart(loss);
                Restart();
                check(hasStopped);
            }
        }
    }
};

TEST_F(SecureFileStoreTest, AChangedDigitBringsTheBackupBack) {
    SaveValues(5, "Zoë");
    std::string text = Engine::Files::ReadText(File);
    // The digit stands 8 characters after the opening quote. Changing it leaves valid JSON, so the
    // hash alone can reveal the change.
    text[text.find("\"Stars\":5") + 8] = '9';
    Engine::Files::Replace(File, text);
    EXPECT_EQ(Restart().Load("Stars", 0), 5);
    EXPECT_EQ(GetQueuedTypes(), std::vector<std::string>{"MismatchedHash"});
    std::string sent = SaveManagerTelemetry::QueuedEvents.front().Parameters.at("signedData");
    EXPECT_NE(sent.find(" bytes, SHA-256 "), std::string::npos) << sent;
    // Searching for the first two letters also finds the name if its last letter was escaped.
    EXPECT_EQ(sent.find("Zo"), std::string::npos) << "a child's values stay here";
}

TEST_F(SecureFileStoreTest, WhateverStopsASaveItLeavesAllOldValuesOrAllNewOnes) {
    StopAnywhere([] { SaveValues(1, "old"); }, [] { SaveValues(2, "new"); },
                 [](bool hasStopped) {
                     auto& manager = SaveManager::GetInstance();
                     // Both values are compared together, so a mixture such as 2 with old fails.
                     // The old pair is accepted just when the save was interrupted.
                     std::pair found(manager.Load("Stars", 0), manager.Load("Name", ""));
                     EXPECT_TRUE(found == std::pair(2, std::string("new")) ||
                                 (hasStopped && found == std::pair(1, std::string("old"))))
                         << found.first << " " << found.second;
                 });
}

TEST_F(SecureFileStoreTest, AFullDiskKeepsTheOldFileAndTheValuesInMemory) {
    SaveValues(1, "old");
    // The new values are as long as the old ones, so this is also the space that the new file
    // needs.
    const std::size_t size = Engine::Files::ReadText(File).size();
    for (std::size_t space = 0; space <= size; ++space) {
        Engine::FaultyDisk disk(Home.GetPath());
        disk.SetFreeSpace(space);
        SaveValues(2, "new");
        EXPECT_EQ(GetQueuedTypes(), std::vector<std::string>{"SaveFileWriteException"});
        EXPECT_EQ(SaveManager::GetInstance().Load("Stars", 0), 2);
        // Any space below the file's size must leave the old 1. With exactly enough the new 2 is
        // on the disk, although a failed write is still reported.
        EXPECT_EQ(Restart().Load("Stars", 0), space < size ? 1 : 2) << space << " bytes";
    }
}

TEST_F(SecureFileStoreTest, NothingThatStopsARepairLosesTheBackup) {
    StopAnywhere(
        [&] {
            SaveValues(5, "Zoë");
            // The backup now holds the sole good copy, and the start that repairs the file from it
            // is what gets interrupted.
            Engine::Files::Replace(File, "{}");
        },
        [&] { EXPECT_EQ(Restart().Load("Stars", 0), 5); },
        [](bool) { EXPECT_EQ(SaveManager::GetInstance().Load("Stars", 0), 5); });
}

TEST_F(SecureFileStoreTest, NothingThatStopsAMoveLosesAValue) {
    auto loadMoved = [] {
        auto& manager = SaveManager::GetInstance();
        // The three values come from different places: Stars from the current file, Level from the
        // old file and Plain from Preferences.
        for (const char* key : {"Level", "Plain"}) manager.AddEncryptedKey(key);
        EXPECT_EQ(manager.Load("Stars", 0), 5);
        EXPECT_EQ(manager.Load("Level", 0), 3);
        EXPECT_EQ(manager.Load("Plain", 0), 7);
    };
    StopAnywhere(
        [&] {
            SaveValues(5, "Zoë");
            // All rounds share one home folder, so values moved in an earlier round must be
            // removed first, or there would be nothing left to move.
            for (const char* key : {"Level", "Plain"}) SaveManager::GetInstance().Remove(key);
            SaveManager::GetInstance().Save();
            // Stars is in the old file too, with an outdated 1 that must not replace the 5.
            Engine::Files::Replace(OldFile, R"({"Stars":1,"Level":3})");
            Engine::Preferences::SetInt("Plain", 7);
            Engine::Preferences::Save();
        },
        [&] {
            Restart();
            loadMoved();
        },
        [&](bool) { loadMoved(); });
}

TEST_F(SecureFileStoreTest, DamageAnywhereInTheFileCostsNothing) {
    SaveValues(5, "Zoë");
    const std::string whole = Engine::Files::ReadText(File);
    auto loadsAll = [&](const std::string& damaged) {
        Engine::Files::Replace(File, damaged);
        auto& manager = Restart();
        return manager.Load("Stars", 0) == 5 && manager.Load("Name", "") == "Zoë";
    };
    for (std::size_t i = 0; i < whole.size(); ++i) {
        std::string flipped = whole;
        // Flipping one bit is certain to change the byte, whatever it was. Together with the cut
        // below, every position and every shorter length is tried, so the backup must outlive each
        // repair.
        flipped[i] = static_cast<char>(flipped[i] ^ 4);
        EXPECT_TRUE(loadsAll(flipped)) << "byte " << i;
        EXPECT_TRUE(loadsAll(whole.substr(0, i))) << "length " << i;
    }
}

TEST_F(SecureFileStoreTest, WhenBothCopiesAreDamagedTheyAreSetAside) {
    SaveValues(5, "Zoë");
    // The text breaks off in the middle of the JSON, and with no good copy left Stars falls back
    // to its default of 0.
    for (const Engine::Path& copy : {File, Backup}) Engine::Files::Replace(copy, "{\"Signed\":");
    EXPECT_EQ(Restart().Load("Stars", 0), 0);
    SaveValues(6, "Noël");
    EXPECT_EQ(Restart().Load("Stars", 0), 6);
    // Both damaged copies are kept under new names, and saving has meanwhile started a fresh file.
    EXPECT_EQ(Engine::Files::List(File.parent_path(), ".damaged1").size(), 2u);
}

TEST_F(SecureFileStoreTest, AnotherDeviceCannotReadTheFile) {
    SaveValues(5, "Zoë");
    std::string text = Engine::Files::ReadText(File);
    Engine::DeviceInfo::UniqueId = "another device altogether";
    Engine::Lifecycle::DestroyEverything();
    auto& manager = SaveManager::GetInstance();
    manager.AddEncryptedKey("Stars");
    EXPECT_EQ(manager.Load("Stars", 0), 0);
    // The file and its backup are checked in turn and both fail, which gives two events.
    EXPECT_EQ(GetQueuedTypes(), (std::vector<std::string>{"MismatchedHash", "MismatchedHash"}));
    EXPECT_TRUE(Logged.HasProblem("nor its copy can be trusted"));
    // Unlike the damaged copies in the test above, this file stays in place, byte for byte.
    EXPECT_EQ(Engine::Files::ReadText(File), text);
}

TEST_F(SecureFileStoreTest, TheDeviceMayChangeItsLanguage) {
    // Czech sorts ch after h, so chata follows Cukr there but precedes it in French and English.
    // French and Czech also write 0.5 with a comma. Each round starts on the file written under
    // the language before.
    for (const char* language : {"fr-FR", "cs-CZ", "en-US"}) {
        Culture::SetCurrent(Culture::Get(language));
        auto& manager = Restart();
        EXPECT_EQ(manager.Load("Ratio", 0.5f), 0.5f) << language;
        manager.AddEncryptedKey("chata");
        manager.AddEncryptedKey("Cukr");
        manager.Save("chata", 1);
        manager.Save("Cukr", 1);
        manager.Save("Ratio", 0.5f);
        manager.Save();
    }
}

TEST_F(SecureFileStoreTest, WithoutATrustedFileSecureValuesAreKeptAndJoinItLater) {
    SaveValues(5, "Zoë");
    std::string good = Engine::Files::ReadText(File);
    // This is valid JSON but has no hash, and without a backup there is no file to rely on.
    Engine::Files::Replace(File, "{\"Signed\":{\"Data\":{},\"Version\":2}}");
    Engine::Files::Delete(Backup);
    auto& manager = Restart();
    manager.Save("Stars", 6);
    manager.Save("Name", "Noël");
    EXPECT_EQ(manager.Load("Stars", 0), 6);
    EXPECT_EQ(manager.Load("Name", ""), "Noël");
    // Values that wait for a good file stay secure and must not slip into Preferences in plain
    // form.
    EXPECT_FALSE(Engine::Preferences::Has("Stars"));
    {
        // Saving must also work with an identity of a single character. The real one is put back
        // before the good file returns.
        const std::string id = std::exchange(Engine::DeviceInfo::UniqueId, "7");
        manager.Save("Ratio", 0.5f);
        EXPECT_EQ(manager.Load("Ratio", 0.0f), 0.5f) << "a device with a short identity";
        Engine::DeviceInfo::UniqueId = id;
    }

    // The returning file says 5, but the waiting 6 is newer and must win both in memory and after
    // a restart.
    Engine::Files::Replace(File, good);
    manager.Save();
    EXPECT_EQ(manager.Load("Stars", 0), 6);
    EXPECT_EQ(Restart().Load("Stars", 0), 6);
}

TEST_F(SecureFileStoreTest, AnOldFilesValuesMoveUnlessTheyAreThereAlready) {
    SaveValues(5, "Zoë");
    Engine::Files::Replace(OldFile, R"({"Stars":1,"Level":3})");
    auto& manager = Restart();
    // Level is declared after the start, and its value from the old file must still be found.
    manager.AddEncryptedKey("Level");
    EXPECT_EQ(manager.Load("Stars", 0), 5);
    EXPECT_EQ(manager.Load("Level", 0), 3);
    EXPECT_EQ(GetQueuedTypes(), std::vector<std::string>{"ModuleUpdateSuccess"});
    EXPECT_FALSE(Engine::Files::Exists(OldFile));

    // An old file that is empty, is not an object or breaks off must not disturb the values in the
    // current one.
    for (const char* damaged : {"", "[1]", "{\"Stars\""}) {
        Engine::Files::Replace(OldFile, damaged);
        EXPECT_EQ(Restart().Load("Stars", 0), 5) << damaged;
    }
}

TEST_F(SecureFileStoreTest, AnOldFileOnExternalStorageMovesWithAllThatBelongsToIt) {
    const Engine::Path folder = Home / "external/SaveManager";
    Engine::Files::CreateFolder(folder);
    Engine::Files::Replace(folder / "appSaveFile.vxesf", R"({"Stars":3})");
    // This companion's content does not matter, but it must go together with the old file so that
    // the folder ends up empty.
    Engine::Files::Replace(folder / "appSaveFile.sfh", "nobody reads it");
    EXPECT_EQ(Restart().Load("Stars", 0), 3);
    EXPECT_TRUE(Engine::Files::List(folder, "").empty());
    // The old file is gone by now, so this start must find the value in the current one.
    EXPECT_EQ(Restart().Load("Stars", 0), 3);
}

}  // namespace
}  // namespace Vexly::Saving
