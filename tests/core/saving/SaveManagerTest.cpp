/*
 * Tests a manager that keeps plain values in Preferences and values under keys named with
 * AddEncryptedKey in a file of its own. Many tests save, restart the program through the fixture
 * and load again, so that just what reached the disk can answer. Others cover the queue behind
 * SaveThreadSafe, overrides and the cloud, which is set in CoreServices for the time of a test and
 * then taken out.
 */
#include "core/saving/SaveManager.h"

#include "core/saving/ICloudSaving.h"
#include "core/saving/SavingFixture.h"
#include "core/services/CoreServices.h"
#include "engine/device/Preferences.h"
#include "engine/files/FaultyDisk.h"

namespace Vexly::Saving {
namespace {

using Engine::Value;

using SaveManagerTest = SavingTest;

TEST_F(SaveManagerTest, ValuesSurviveARestart) {
    auto& manager = SaveManager::GetInstance();
    EXPECT_TRUE(manager.IsFirstLaunch());
    manager.Save("Ratio", 0.1f);
    manager.Save("Plain", 7);
    manager.Save("Flag", true);
    manager.Save("FirstLaunch", false);
    // The name has an accented letter and a character that takes four bytes in UTF-8, so its
    // encoding must survive as well.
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
    // An undisturbed save and start must queue no telemetry.
    EXPECT_TRUE(GetQueuedTypes().empty());
}

TEST_F(SaveManagerTest, APlainValueMovesWhenItsKeyBecomesSecure) {
    auto& manager = SaveManager::GetInstance();
    // The largest int would change if it passed through a float on its way, which cannot hold it
    // exactly.
    manager.Save("Largest", 2147483647);
    manager.AddEncryptedKey("Largest");
    EXPECT_FALSE(Engine::Preferences::Has("Largest"));
    auto& next = Restart();
    // Restart declares just Stars, Name and Ratio as secure, so this key must be declared again
    // before it is loaded.
    next.AddEncryptedKey("Largest");
    EXPECT_EQ(next.Load("Largest", 0), 2147483647);
}

TEST_F(SaveManagerTest, AKeyThatIsSecureNoLongerKeepsItsNewPlainValue) {
    auto& manager = SaveManager::GetInstance();
    manager.Save("Moved", 1);
    {
        Engine::FaultyDisk disk(Home.GetPath());
        // Without free space the move cannot reach the file, yet the value must stay loadable.
        disk.SetFreeSpace(0);
        manager.AddEncryptedKey("Moved");
    }
    EXPECT_EQ(manager.Load("Moved", 0), 1);
    // Removing must take away the plain copy too, or the old 1 would come back in the next Load.
    manager.Remove("Moved");
    EXPECT_EQ(manager.Load("Moved", 0), 0);
    manager.Save("Moved", 2);
    manager.Save();
    EXPECT_EQ(manager.Load("Moved", 0), 2);
}

TEST_F(SaveManagerTest, APlainValueNeverReplacesANewerSecureOne) {
    SaveValues(5, "Zoë");
    std::string good = Engine::Files::ReadText(File);
    // With the file emptied and the backup deleted, the key becomes secure while there is no good
    // file for its value to move to.
    Engine::Files::Replace(File, "{}");
    Engine::Files::Delete(Backup);
    Engine::Preferences::SetInt("Late", 1);
    Engine::Preferences::Save();
    auto& manager = Restart();
    manager.AddEncryptedKey("Late");

    // The good file returns while the manager is running, and the next Save must join the waiting
    // value to it.
    Engine::Files::Replace(File, good);
    manager.Save();
    EXPECT_EQ(manager.Load("Late", 0), 1);
    manager.Save("Late", 2);
    manager.Save();
    auto& next = Restart();
    // Declaring the key again would normally move a plain value, but a leftover 1 must not replace
    // the newer 2.
    next.AddEncryptedKey("Late");
    EXPECT_EQ(next.Load("Late", 0), 2);
}

TEST_F(SaveManagerTest, OneManagerStaysWhateverScenesComeAndGo) {
    // The fixture has already made a manager, which must go so that the placed one becomes the
    // first.
    Engine::Lifecycle::DestroyEverything();
    auto& placed = Engine::SceneObject::Create("SaveManager").Add<SaveManager>();
    placed.AddEncryptedKey("Stars");
    placed.Save("Stars", 3);
    Engine::Scenes::UnloadNow(Engine::Scenes::GetActive());
    // A second manager arrives with the new scene. After one frame a single manager is left, and
    // it still knows the 3 saved earlier.
    Engine::SceneObject::Create("SaveManager").Add<SaveManager>();
    Play(1);
    EXPECT_EQ(Engine::FindComponents<SaveManager>().size(), 1u);
    EXPECT_EQ(SaveManager::GetInstance().Load("Stars", 0), 3);
}

TEST_F(SaveManagerTest, QueuedSavesAreAppliedOneAFrameAndAllAtAPause) {
    auto& manager = SaveManager::GetInstance();
    for (int i = 1; i <= 4; ++i) manager.SaveThreadSafe("Queued", i);
    // A double is not accepted here, so this call leaves no value behind.
    manager.SaveThreadSafe("Ignored", 1.5);
    Play(2);
    // Two frames apply two of the four queued saves. The pause then applies the rest at once, in
    // order, which leaves 4.
    EXPECT_EQ(manager.Load("Queued", 0), 2);
    manager.OnAppPaused(true);
    EXPECT_EQ(manager.Load("Queued", 0), 4);
    EXPECT_FALSE(manager.ContainsKey("Ignored"));
}

TEST_F(SaveManagerTest, OverridesAnswerForStoredValues) {
    auto& manager = SaveManager::GetInstance();
    manager.Save("Key", 1);
    // Halves round to the even neighbour, so 2.5 gives 2 and 3.5 gives 4. Text is read as a number
    // if it is one. The text abc and 1e20, which is beyond an int, fall back to the stored 1.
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
        // An exclamation mark stands for an encrypted value, as in Stars3!.
        Saved += key + std::to_string(value) + (isEncrypted ? "!" : "");
    }
    void ReadComplete(std::function<void()>, const Engine::Tracked*) override {}
    void Save(const std::string&, float, bool) override {}
    void Save(const std::string&, const std::string&, bool) override {}
    std::string Saved;
};

TEST_F(SaveManagerTest, EverySavedValueReachesTheCloud) {
    auto cloud = std::make_shared<RecordingCloud>();
    Core::CoreServices::Set<Cloud::ICloudSaving>(cloud);
    SaveManager::GetInstance().Save("Stars", 3);
    // A bool reaches the cloud through the int overload, so true arrives as 1.
    SaveManager::GetInstance().Save("Plain", true);
    Core::CoreServices::Set<Cloud::ICloudSaving>(nullptr);
    EXPECT_EQ(cloud->Saved, "Stars3!Plain1");
}

class FailingCloud : public RecordingCloud {
public:
    // Just the int overload fails. Text still goes to the inherited one, which does nothing.
    void Save(const std::string&, int, bool) override { throw Engine::Error("no cloud today"); }
};

TEST_F(SaveManagerTest, ACloudThatFailsKeepsNoValueFromTheDisk) {
    Core::CoreServices::Set<Cloud::ICloudSaving>(std::make_shared<FailingCloud>());
    auto& manager = SaveManager::GetInstance();
    manager.SaveThreadSafe("Stars", 7);
    manager.SaveThreadSafe("Name", "Noël");
    // Quitting applies both queued saves. The cloud's failure at the first may stop neither that
    // value nor the next from being written.
    manager.OnAppQuit();
    Core::CoreServices::Set<Cloud::ICloudSaving>(nullptr);
    EXPECT_EQ(Restart().Load("Stars", 0), 7);
    EXPECT_EQ(Restart().Load("Name", ""), "Noël");
}

TEST_F(SaveManagerTest, AHookThatFailsKeepsNoValueFromTheDisk) {
    auto& manager = SaveManager::GetInstance();
    manager.Save("Stars", 7);
    manager.SaveImpl.Add([] { throw Engine::Error("on purpose"); });
    // The hook's error reaches the caller, but the value must be on the disk all the same.
    EXPECT_THROW(manager.Save(), Engine::Error);
    EXPECT_EQ(Restart().Load("Stars", 0), 7);
}

}  // namespace
}  // namespace Vexly::Saving
