#include "core/saving/SaveManager.h"

#include "core/json/VexlyJson.h"
#include "core/saving/ICloudSaving.h"
#include "core/saving/SaveManagerTelemetry.h"
#include "core/services/CoreServices.h"
#include "engine/Fixture.h"
#include "engine/culture/Culture.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/Preferences.h"
#include "engine/files/FaultyDisk.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Saving {
namespace {

using Analytics::SaveManagerTelemetry;
using Engine::Culture;
using Engine::Loss;
using Engine::Value;

class SaveManagerTest : public Engine::WorldTest {
protected:
    SaveManagerTest() { Restart(); }
    ~SaveManagerTest() override {
        Culture::SetCurrent(Culture::Invariant());
        SaveManagerTelemetry::QueuedEvents.clear();
    }

    /// The program starts on what lies on the disk.
    SaveManager& Restart() {
        Engine::Lifecycle::DestroyEverything();
        SaveManagerTelemetry::QueuedEvents.clear();
        Engine::Application::UseHome(Home.GetPath());
        auto& manager = SaveManager::GetInstance();
        for (const char* key : {"Stars", "Name", "Ratio"}) manager.AddEncryptedKey(key);
        return manager;
    }
    static void SaveValues(int stars, const std::string& name) {
        auto& manager = SaveManager::GetInstance();
        manager.Save("Stars", stars);
        manager.Save("Name", name);
        manager.Save();
    }
    static std::vector<std::string> GetQueuedTypes() {
        std::vector<std::string> types;
        for (const auto& event : SaveManagerTelemetry::QueuedEvents)
            types.push_back(event.Parameters.at("eventType"));
        return types;
    }

    Engine::TemporaryFolder Home;
    const Engine::Path File = Home / "files/SaveManager/appSaveFile.ssf";
    const Engine::Path Backup = Home / "files/SaveManager/appSaveFile.ssfbackup";
    const Engine::Path OldFile = Home / "files/SaveManager/appSaveFile.vxesf";
};

TEST_F(SaveManagerTest, ValuesSurviveARestart) {
    auto& manager = SaveManager::GetInstance();
    EXPECT_TRUE(manager.IsFirstLaunch());
    manager.Save("Ratio", 0.1f);
    manager.Save("Plain", 7);
    manager.Save("Flag", true);
    manager.Save("FirstLaunch", false);
    SaveValues(5, "Zoë 🦁");
    Engine::Preferences::Save();

    auto& next = Restart();
    EXPECT_EQ(next.Load("Stars", 0), 5);
    EXPECT_EQ(next.Load("Name", ""), "Zoë 🦁");
    EXPECT_EQ(next.Load("Ratio", 0.0f), 0.1f);
    EXPECT_EQ(next.Load("Plain", 0), 7);
    EXPECT_TRUE(next.Load("Flag", false));
    EXPECT_FALSE(next.IsFirstLaunch());
    EXPECT_TRUE(next.ContainsEncryptedKey("Stars"));
    EXPECT_FALSE(Engine::Preferences::Has("Stars"));
    EXPECT_TRUE(GetQueuedTypes().empty());
}

TEST_F(SaveManagerTest, AChangedDigitBringsTheBackupBack) {
    SaveValues(5, "Zoë");
    std::string text = Engine::Files::ReadText(File);
    text[text.find("\"Stars\":5") + 8] = '9';
    Engine::Files::Replace(File, text);
    EXPECT_EQ(Restart().Load("Stars", 0), 5);
    EXPECT_EQ(GetQueuedTypes(), std::vector<std::string>{"MismatchedHash"});
    EXPECT_NE(SaveManagerTelemetry::QueuedEvents.front().Parameters.at("signedData").find("9"),
              std::string::npos);
}

TEST_F(SaveManagerTest, WhateverStopsASaveItLeavesAllOldValuesOrAllNewOnes) {
    for (Loss loss : {Loss::Nothing, Loss::Content, Loss::ContentAndNames}) {
        bool hasStopped = true;
        for (int step = 0; hasStopped; ++step) {
            SaveValues(1, "old");
            Engine::FaultyDisk disk(Home.GetPath());
            disk.StopAt(step);
            SaveValues(2, "new");
            hasStopped = disk.HasStopped();
            disk.Restart(loss);
            auto& manager = Restart();
            std::pair found(manager.Load("Stars", 0), manager.Load("Name", ""));
            EXPECT_TRUE(found == std::pair(1, std::string("old")) ||
                        found == std::pair(2, std::string("new")))
                << "step " << step << ": " << found.first << " " << found.second;
            EXPECT_TRUE(hasStopped || found.first == 2);
        }
    }
}

TEST_F(SaveManagerTest, AFullDiskKeepsTheOldFileAndTheValuesInMemory) {
    SaveValues(1, "old");
    const std::size_t size = Engine::Files::ReadText(File).size();
    for (std::size_t space = 0; space <= size; ++space) {
        Engine::FaultyDisk disk(Home.GetPath());
        disk.SetFreeSpace(space);
        SaveValues(2, "new");
        EXPECT_EQ(GetQueuedTypes(), std::vector<std::string>{"SaveFileWriteException"});
        EXPECT_EQ(SaveManager::GetInstance().Load("Stars", 0), 2);
        EXPECT_EQ(Restart().Load("Stars", 0), space < size ? 1 : 2) << space << " bytes";
    }
}

TEST_F(SaveManagerTest, NothingThatStopsARepairLosesTheBackup) {
    for (Loss loss : {Loss::Nothing, Loss::Content, Loss::ContentAndNames}) {
        bool hasStopped = true;
        for (int step = 0; hasStopped; ++step) {
            SaveValues(5, "Zoë");
            Engine::Files::Replace(File, "{}");
            Engine::FaultyDisk disk(Home.GetPath());
            disk.StopAt(step);
            EXPECT_EQ(Restart().Load("Stars", 0), 5) << "step " << step;
            hasStopped = disk.HasStopped();
            disk.Restart(loss);
            EXPECT_EQ(Restart().Load("Stars", 0), 5) << "after step " << step;
        }
    }
}

TEST_F(SaveManagerTest, DamageAnywhereInTheFileCostsNothing) {
    SaveValues(5, "Zoë");
    const std::string whole = Engine::Files::ReadText(File);
    auto loadsAll = [&](const std::string& damaged) {
        Engine::Files::Replace(File, damaged);
        auto& manager = Restart();
        return manager.Load("Stars", 0) == 5 && manager.Load("Name", "") == "Zoë";
    };
    for (std::size_t i = 0; i < whole.size(); ++i) {
        std::string flipped = whole;
        flipped[i] = static_cast<char>(flipped[i] ^ 4);
        EXPECT_TRUE(loadsAll(flipped)) << "byte " << i;
        EXPECT_TRUE(loadsAll(whole.substr(0, i))) << "length " << i;
    }
}

TEST_F(SaveManagerTest, AnotherDeviceCannotReadTheFile) {
    SaveValues(5, "Zoë");
    std::string text = Engine::Files::ReadText(File);
    Engine::DeviceInfo::UniqueId = "another device altogether";
    SaveManager::GetInstance().Remove("Nothing");
    Engine::Lifecycle::DestroyEverything();
    auto& manager = SaveManager::GetInstance();
    manager.AddEncryptedKey("Stars");
    EXPECT_EQ(manager.Load("Stars", 0), 0);
    EXPECT_EQ(GetQueuedTypes(), (std::vector<std::string>{"MismatchedHash", "MismatchedHash"}));
    EXPECT_EQ(Engine::Files::ReadText(File), text);
}

TEST_F(SaveManagerTest, TheDeviceMayChangeItsLanguage) {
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

TEST_F(SaveManagerTest, WithoutATrustedFileSecureValuesAreKeptAndJoinItLater) {
    SaveValues(5, "Zoë");
    std::string good = Engine::Files::ReadText(File);
    Engine::Files::Replace(File, "{\"Signed\":{\"Data\":{},\"Version\":2}}");
    Engine::Files::Delete(Backup);
    auto& manager = Restart();
    manager.Save("Stars", 6);
    manager.Save("Name", "Noël");
    EXPECT_EQ(manager.Load("Stars", 0), 6);
    EXPECT_EQ(manager.Load("Name", ""), "Noël");
    EXPECT_FALSE(Engine::Preferences::Has("Stars"));

    Engine::Files::Replace(File, good);
    manager.Save();
    EXPECT_EQ(manager.Load("Stars", 0), 6);
    EXPECT_EQ(Restart().Load("Stars", 0), 6);
}

TEST_F(SaveManagerTest, AnOldFilesValuesMoveUnlessTheyAreThereAlready) {
    SaveValues(5, "Zoë");
    Engine::Files::Replace(OldFile, R"({"Stars":1,"Level":3})");
    auto& manager = Restart();
    manager.AddEncryptedKey("Level");
    EXPECT_EQ(manager.Load("Stars", 0), 5);
    EXPECT_EQ(manager.Load("Level", 0), 3);
    EXPECT_EQ(GetQueuedTypes(), std::vector<std::string>{"ModuleUpdateSuccess"});
    EXPECT_FALSE(Engine::Files::Exists(OldFile));

    for (const char* damaged : {"", "[1]", "{\"Stars\""}) {
        Engine::Files::Replace(OldFile, damaged);
        EXPECT_EQ(Restart().Load("Stars", 0), 5) << damaged;
    }
}

TEST_F(SaveManagerTest, APlainValueMovesWhenItsKeyBecomesSecure) {
    auto& manager = SaveManager::GetInstance();
    manager.Save("Largest", 2147483647);
    manager.AddEncryptedKey("Largest");
    EXPECT_FALSE(Engine::Preferences::Has("Largest"));
    auto& next = Restart();
    next.AddEncryptedKey("Largest");
    EXPECT_EQ(next.Load("Largest", 0), 2147483647);
}

TEST_F(SaveManagerTest, AKeyThatIsSecureNoLongerKeepsItsNewPlainValue) {
    auto& manager = SaveManager::GetInstance();
    manager.Save("Moved", 1);
    {
        Engine::FaultyDisk disk(Home.GetPath());
        disk.SetFreeSpace(0);
        manager.AddEncryptedKey("Moved");
    }
    EXPECT_EQ(manager.Load("Moved", 0), 1);
    manager.Remove("Moved");
    EXPECT_EQ(manager.Load("Moved", 0), 0);
    manager.Save("Moved", 2);
    manager.Save();
    EXPECT_EQ(manager.Load("Moved", 0), 2);
}

TEST_F(SaveManagerTest, APlainValueNeverReplacesANewerSecureOne) {
    SaveValues(5, "Zoë");
    std::string good = Engine::Files::ReadText(File);
    Engine::Files::Replace(File, "{}");
    Engine::Files::Delete(Backup);
    Engine::Preferences::SetInt("Late", 1);
    Engine::Preferences::Save();
    auto& manager = Restart();
    manager.AddEncryptedKey("Late");

    Engine::Files::Replace(File, good);
    manager.Save();
    EXPECT_EQ(manager.Load("Late", 0), 1);
    manager.Save("Late", 2);
    manager.Save();
    auto& next = Restart();
    next.AddEncryptedKey("Late");
    EXPECT_EQ(next.Load("Late", 0), 2);
}

TEST_F(SaveManagerTest, OneManagerStaysWhateverScenesComeAndGo) {
    Engine::Lifecycle::DestroyEverything();
    auto& placed = Engine::SceneObject::Create("SaveManager").Add<SaveManager>();
    placed.AddEncryptedKey("Stars");
    placed.Save("Stars", 3);
    Engine::Scenes::UnloadNow(Engine::Scenes::GetActive());
    Engine::SceneObject::Create("SaveManager").Add<SaveManager>();
    Play(1);
    EXPECT_EQ(Engine::FindComponents<SaveManager>().size(), 1u);
    EXPECT_EQ(SaveManager::GetInstance().Load("Stars", 0), 3);
}

TEST_F(SaveManagerTest, QueuedSavesAreAppliedOneAFrameAndAllAtAPause) {
    auto& manager = SaveManager::GetInstance();
    for (int i = 1; i <= 4; ++i) manager.SaveThreadSafe("Queued", i);
    manager.SaveThreadSafe("Ignored", 1.5);
    Play(2);
    EXPECT_EQ(manager.Load("Queued", 0), 2);
    manager.OnAppPaused(true);
    EXPECT_EQ(manager.Load("Queued", 0), 4);
    EXPECT_FALSE(manager.ContainsKey("Ignored"));
}

TEST_F(SaveManagerTest, OverridesAnswerForStoredValues) {
    auto& manager = SaveManager::GetInstance();
    manager.Save("Key", 1);
    struct {
        Value override;
        int expected;
    } cases[] = {{2.5, 2}, {3.5, 4}, {true, 1}, {"12", 12}, {"abc", 1}, {1e20, 1}};
    for (const auto& [override, expected] : cases) {
        manager.Overrides["Key"] = override;
        EXPECT_EQ(manager.Load("Key", 0), expected);
    }
    EXPECT_TRUE(Logged.HasProblem("Override Key is invalid!"));
}

class RecordingCloud : public Cloud::ICloudSaving {
public:
    void Save(const std::string& key, int value, bool isEncrypted) override {
        Saved += key + std::to_string(value) + (isEncrypted ? "!" : "");
    }
    void Save(const std::string&, float, bool) override {}
    void Save(const std::string&, const std::string&, bool) override {}
    std::string Saved;
};

TEST_F(SaveManagerTest, EverySavedValueReachesTheCloud) {
    auto cloud = std::make_shared<RecordingCloud>();
    Core::CoreServices::Set<Cloud::ICloudSaving>(cloud);
    SaveManager::GetInstance().Save("Stars", 3);
    SaveManager::GetInstance().Save("Plain", true);
    Core::CoreServices::Set<Cloud::ICloudSaving>(nullptr);
    EXPECT_EQ(cloud->Saved, "Stars3!Plain1");
}

class FailingCloud : public RecordingCloud {
public:
    void Save(const std::string&, int, bool) override { throw Engine::Error("no cloud today"); }
};

TEST_F(SaveManagerTest, ACloudThatFailsKeepsNoValueFromTheDisk) {
    Core::CoreServices::Set<Cloud::ICloudSaving>(std::make_shared<FailingCloud>());
    auto& manager = SaveManager::GetInstance();
    manager.SaveThreadSafe("Stars", 7);
    manager.SaveThreadSafe("Name", "Noël");
    manager.OnAppQuit();
    Core::CoreServices::Set<Cloud::ICloudSaving>(nullptr);
    EXPECT_EQ(Restart().Load("Stars", 0), 7);
    EXPECT_EQ(Restart().Load("Name", ""), "Noël");
}

TEST_F(SaveManagerTest, AHookThatFailsKeepsNoValueFromTheDisk) {
    auto& manager = SaveManager::GetInstance();
    manager.Save("Stars", 7);
    manager.SaveImpl.Add([] { throw Engine::Error("on purpose"); });
    EXPECT_THROW(manager.Save(), Engine::Error);
    EXPECT_EQ(Restart().Load("Stars", 0), 7);
}

}  // namespace
}  // namespace Vexly::Saving
