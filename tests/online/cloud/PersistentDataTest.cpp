/*
 * Checks that a private ID, once made, outlives a restart, and that an ID left in an older storage
 * place is found and taken over. PersistentData keeps its state statically, so the fixture forgets
 * it before and after a test. The second test changes the storage between loads to see which place
 * wins.
 */
#include "online/cloud/PersistentData.h"

#include <gmock/gmock.h>

#include "core/saving/SavingFixture.h"
#include "engine/device/Preferences.h"
#include "video_device/platforms/GoogleBackupInterop.h"

namespace Vexly::Saving::Cloud {
namespace {

using Platforms::Android::Google::Backup::GoogleBackupInterop;

class PersistentDataTest : public SavingTest {
protected:
    PersistentDataTest() { PersistentData::Forget(); }
    ~PersistentDataTest() override { PersistentData::Forget(); }

    // Forgetting first sends LoadData back to storage; otherwise the ID of the previous load could
    // hide a change made there.
    static std::string LoadPrivateId() {
        PersistentData::Forget();
        PersistentData::LoadData();
        return PersistentData::GetPrivateId();
    }
};

TEST_F(PersistentDataTest, ANewDeviceGetsANameForGood) {
    int answers = 0;
    PersistentData::LoadData([&] { ++answers; });
    PersistentData::LoadData([&] { ++answers; });
    EXPECT_EQ(answers, 2);
    const std::string id = PersistentData::GetPrivateId();
    EXPECT_TRUE(PersistentData::IsNewPrivateId());
    EXPECT_EQ(PersistentData::GetPublicId(), "");
    // The fixed 4 and the [89ab] are the version and variant marks of a random UUID.
    EXPECT_THAT(id,
                testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}"));
    // It entitles to write to the player's account.
    for (const std::string& line : Logged.Lines) EXPECT_EQ(line.find(id), std::string::npos);

    PersistentData::SavePublicId("Ann");
    // Killed: nothing is saved at the end.
    Engine::Preferences::Save();
    Restart();
    EXPECT_EQ(LoadPrivateId(), id);
    EXPECT_FALSE(PersistentData::IsNewPrivateId());
    EXPECT_EQ(PersistentData::GetPublicId(), "Ann");
}

TEST_F(PersistentDataTest, TakesUpWhatOlderVersionsKeptElsewhere) {
    auto& manager = SaveManager::GetInstance();
    GoogleBackupInterop::Save(PersistentData::PrivateSaveKey, "from backup");
    EXPECT_EQ(LoadPrivateId(), "from backup");

    manager.Remove(PersistentData::PrivateSaveKey);
    // The test has not removed the backup entry, so the ID inside this JSON must go before it.
    manager.Save("VexlyNetwork", R"({"VexlyID": "from network"})");
    EXPECT_EQ(LoadPrivateId(), "from network");

    // The file entry wins over the network one. Loading also moves it: the encrypted key is gone
    // afterwards and the value stands in Preferences.
    manager.AddEncryptedKey(PersistentData::PrivateSaveKey);
    manager.Save(PersistentData::PrivateSaveKey, "from file");
    manager.Save();
    EXPECT_EQ(LoadPrivateId(), "from file");
    EXPECT_FALSE(manager.ContainsEncryptedKey(PersistentData::PrivateSaveKey));
    EXPECT_EQ(Engine::Preferences::GetText(PersistentData::PrivateSaveKey), "from file");

    manager.Remove(PersistentData::PrivateSaveKey);
    // Broken JSON has to count as no ID, so a new one is made.
    manager.Save("VexlyNetwork", "[damaged");
    GoogleBackupInterop::Remove(PersistentData::PrivateSaveKey);
    LoadPrivateId();
    EXPECT_TRUE(PersistentData::IsNewPrivateId());
}

}  // namespace
}  // namespace Vexly::Saving::Cloud
