/*
 * Plays one player's game on several devices and checks that the progress survives the way through
 * the cloud. Changed keys are marked as not sent, go to the service in batches and are marked as
 * sent once it has taken them; a new device reads them before it counts as ready. Names of
 * accounts are confirmed by the service, and former names are kept until then as a way back. The
 * later tests leave CloudSaving out and use CloudRequest directly, to check the exact texts and
 * what is made of bad answers.
 */
#include "engine/device/Preferences.h"
#include "online/cloud/CloudSaving.h"

#include <gmock/gmock.h>

#include "core/services/CoreServices.h"
#include "engine/device/DeviceInfo.h"
#include "engine/network/Http.h"
#include "online/ServerFixture.h"

namespace Vexly::Saving::Cloud {
namespace {

using Core::CoreServices;
using Engine::PlayUntil;

// The keys that go to the cloud. One that isn't listed, such as Elsewhere, stays on its device.
// First has CancelRead, so a change to it on a new device stands in for the first read, and Seen_*
// covers whatever begins with Seen_.
constexpr const char* Keys = R"({"type": "CloudKeys", "_tableKeys": [{"TableName": "Progress", "SaveKeys": [
    {"KeyName": "Stars", "IsEncrypted": true, "CancelRead": false},
    {"KeyName": "Ratio", "Type": "FLOAT", "IsEncrypted": true, "CancelRead": false},
    {"KeyName": "Name", "Type": "STRING", "IsEncrypted": true, "CancelRead": false},
    {"KeyName": "First", "CancelRead": true},
    {"KeyName": "Seen_*", "IsWildcard": true, "CancelRead": false}]}]})";

/// Devices of one player, who plays on one at a time.
class CloudSavingTest : public Online::ServerTest {
protected:
    CloudSavingTest() {
        Folder.Write("content/CloudSaving/CloudSaveKeys.json", Keys);
        // The port has to be the one on which Server listens.
        Serve("CloudSaving",
              R"({"Enabled": true, "DistributeNewIDs": true, "Url": "http://localhost:8088/account"})");
    }
    // The base destructor reaches ServerTest::End alone, which would leave the cloud service
    // registered.
    ~CloudSavingTest() override { CloudSavingTest::End(); }

    void End() override {
        // Both references have to go before the base class destroys what the service works with.
        CoreServices::Set<ICloudSaving>(nullptr);
        Cloud = nullptr;
        ServerTest::End();
    }
    void Start(const std::string& device) {
        StartDevice(device);
        // The name has to be in the preferences before CloudSaving is made. With an empty Player
        // the device keeps the name it has saved, or has none.
        if (!Player.empty()) Engine::Preferences::SetText(PersistentData::PublicSaveKey, Player);
        Cloud = std::make_shared<CloudSaving>(*Engine::Resources::Load<CloudKeys>(CloudSaving::SaveKeysPath));
        CoreServices::Set<ICloudSaving>(Cloud);
    }
    void StartAndRead(const std::string& device) {
        Start(device);
        // A new device is ready once it has read; one that has read in an earlier run is ready at
        // once.
        ASSERT_TRUE(PlayUntil(CloudSaving::IsReadComplete));
    }

    static void SaveToDisk() {
        Saved().Save();
        Engine::Preferences::Save();
    }
    // Counts updates as they arrive, including those that are answered with a fault. Reads are
    // recognised by their other operation and left out.
    std::size_t CountUpdates() const {
        std::size_t count = 0;
        for (const auto& request : Server.GetRequests())
            count += request.Body.starts_with(R"({"operation":"update")");
        return count;
    }
    /// The time for the next batch comes, and its answer.
    void Send(const char* key = "Stars") {
        // Frames of 10 seconds make the time of the next batch come quickly. The update has then
        // only arrived, so the sent mark of the key is waited for as well. A key without a mark
        // counts as sent.
        std::size_t updates = CountUpdates();
        ASSERT_TRUE(PlayUntil([&] {
            Play(1, 10);
            return CountUpdates() > updates;
        }));
        EXPECT_TRUE(PlayUntil([&] { return Saved().Load(std::string(key) + "IsSent", true); })) << key;
    }
    /// The names under which the service was asked for the player.
    std::vector<std::string> GetAskedNames() const {
        constexpr std::string_view address = "/account?userId=";
        std::vector<std::string> names;
        for (const auto& request : Server.GetRequests()) {
            if (!request.Target.starts_with(address)) continue;
            const std::string name = request.Target.substr(address.size());
            // From "/account?userId=Bea&operation=validate" this takes Bea. Names stay
            // percent-encoded, as they were sent.
            names.push_back(name.substr(0, name.find('&')));
        }
        return names;
    }
    /// With names of former accounts, the latest last.
    void StartWithFormer(const std::string& names) {
        // The names must be on the disk before Start, which begins a new run. Each ends with a
        // line break.
        Engine::Application::UseHome(Folder / "phone");
        Engine::Preferences::SetText(PersistentData::FormerPublicSaveKey, names);
        Engine::Preferences::Save();
        Start("phone");
    }
    int ReadStarsElsewhere() {
        // The number goes on through all calls, so each device is new and can have the stars from
        // the service alone. It gives -1 if none have come.
        static int devices = 0;
        StartAndRead("another " + std::to_string(++devices));
        return Saved().Load("Stars", -1);
    }

    std::shared_ptr<CloudSaving> Cloud;
    std::string Player = "Ann";
};

TEST_F(CloudSavingTest, ProgressFollowsThePlayerToAnotherDevice) {
    StartAndRead("phone");
    Saved().Save("Stars", 3);
    Saved().Save("Ratio", 1.5f);
    Saved().Save("Name", "Zoé");
    Saved().Save("Seen_Owl", true);
    // Isn't among the declared keys, so the tablet must not get it.
    Saved().Save("Elsewhere", 7);
    Send();

    Start("tablet");
    bool isRead = false;
    // The callback comes when the values are in place, so they can be loaded right after it.
    Cloud->ReadComplete([&] { isRead = true; }, nullptr);
    EXPECT_TRUE(PlayUntil([&] { return isRead; }));
    EXPECT_EQ(Saved().Load("Stars", 0), 3);
    EXPECT_EQ(Saved().Load("Ratio", 0.0f), 1.5f);
    EXPECT_EQ(Saved().Load("Name", ""), "Zoé");
    EXPECT_TRUE(Saved().Load("Seen_Owl", false));
    EXPECT_EQ(Saved().Load("Elsewhere", 0), 0);
    // It's on the disk, as this device never reads again.
    Start("tablet");
    EXPECT_EQ(Saved().Load("Stars", 0), 3);
    EXPECT_TRUE(CloudSaving::IsReadComplete());
}

TEST_F(CloudSavingTest, WhatWasPlayedBeforeThereWasAnAccountJoinsIt) {
    Engine::Application::UseHome(Folder / "phone");
    // Saved before any cloud service runs, so no change is noticed; the key has to be found when
    // the service starts.
    Engine::Preferences::SetInt("First", 4);
    Engine::Preferences::Save();
    StartAndRead("phone");
    Send("First");
    StartAndRead("tablet");
    EXPECT_EQ(Saved().Load("First", 0), 4);
}

TEST_F(CloudSavingTest, WhateverGoesWrongOnTheWayTheValueArrivesInTheEnd) {
    // Refusals with different statuses, an answer cut in half, one with status 200 that makes no
    // sense, and one that comes late.
    const OwnServer::Fault faults[] = {{"error", "PUT /account", 500}, {"error", "PUT /account", 413},
                                       {"error", "PUT /account", 404}, {"half", "PUT /account"},
                                       {"error", "PUT /account", 200}, {"late", "PUT /account", 1}};
    int stars = 0;
    StartAndRead("phone");
    for (const OwnServer::Fault& fault : faults) {
        SCOPED_TRACE(fault.Kind + std::to_string(fault.Number));
        Server.Add(fault);
        // Each round saves a higher number, so a value left from the round before can't pass for
        // the new one.
        Saved().Save("Stars", ++stars);
        std::size_t updates = CountUpdates();
        EXPECT_TRUE(PlayUntil([&] {
            Play(1, 10);
            return CountUpdates() > updates;
        }));
        // The game is killed before or after the answer.
        Play(static_cast<int>(fault.Number % 7) * 3);
        // The frames played before this restart depend on the fault's number: 413 gives 0, 500
        // gives 9 and 404 gives 15. The value must be on the device in each case, though the
        // service may not have it.
        Start("phone");
        EXPECT_EQ(Saved().Load("Stars", 0), stars);
        Server.ClearFaults();
        Send();
        EXPECT_EQ(ReadStarsElsewhere(), stars);
        // Reading elsewhere has ended the phone's run, so the next round needs it started again.
        Start("phone");
    }
}

TEST_F(CloudSavingTest, WaitsForTheNetworkAndGoesOnAtOnce) {
    using Engine::DeviceInfo::SetNetwork;
    SetNetwork(Engine::NetworkState::None);
    Start("phone");
    Saved().Save("Stars", 1);
    // 100 seconds without a network: the read has to wait and then go on by itself.
    Play(100, 1);
    SetNetwork(Engine::NetworkState::Lan);
    EXPECT_TRUE(PlayUntil(CloudSaving::IsReadComplete));
    SetNetwork(Engine::NetworkState::None);
    Saved().Save("Stars", 2);
    Play(100, 1);
    EXPECT_EQ(CountUpdates(), 0u);
    SetNetwork(Engine::NetworkState::Lan);
    // Unlike Send, this takes no steps of 10 seconds: the change goes out when the network
    // returns, not when the next batch is due.
    EXPECT_TRUE(PlayUntil([] { return Saved().Load("StarsIsSent", true); }));
    EXPECT_EQ(ReadStarsElsewhere(), 2);
}

TEST_F(CloudSavingTest, AFailedUpdateDoesntReplaceWhatWasSavedSince) {
    StartAndRead("phone");
    Saved().Save("Stars", 1);
    // Refuses one update, the one that carries the value 1.
    Server.Add({"error", "PUT /account", 404, 1});
    std::size_t updates = CountUpdates();
    EXPECT_TRUE(PlayUntil([&] {
        Play(1, 10);
        return CountUpdates() > updates;
    }));
    // Saved after the update has left and before its failure is dealt with. The failure must not
    // bring the 1 back.
    Saved().Save("Stars", 2);
    // Waits until the last line of the log is about Stars.
    EXPECT_TRUE(PlayUntil([&] { return Logged.Lines.back().find("Stars") != std::string::npos; }));
    // The same once more is no reason to stay at home.
    Saved().Save("Stars", 2);
    Send();
    EXPECT_EQ(ReadStarsElsewhere(), 2);
}

TEST_F(CloudSavingTest, ANewDeviceWipesNothingAfterTheServerHadTrouble) {
    StartAndRead("phone");
    Saved().Save("Stars", 5);
    Send();
    // Lasts until ClearFaults, so the tablet's first read can't succeed in this run.
    Server.Add({"error", "PUT /account", 500});
    Start("tablet");
    EXPECT_TRUE(PlayUntil([&] { return Saved().Load(CloudSaving::SendLocalDataOnLaunchKey, false); }));
    // The mark that local data is to be sent has to reach the disk, as the next start is where it
    // could do harm.
    Engine::Preferences::Save();
    Server.ClearFaults();
    StartAndRead("tablet");
    // The tablet has no stars of its own. It must take the 5 and not send its emptiness to the
    // account.
    EXPECT_EQ(Saved().Load("Stars", 0), 5);
    EXPECT_EQ(ReadStarsElsewhere(), 5);
}

TEST_F(CloudSavingTest, AChangeBeforeTheFirstReadCounts) {
    StartAndRead("phone");
    Saved().Save("Stars", 5);
    Saved().Save("First", 5);
    Send("First");
    Start("tablet");
    // Made before the tablet has read anything, so the 6 has to win over the 5 in the cloud.
    Saved().Save("Stars", 6);
    Saved().Save("First", 6);
    // The key says that nothing is read then, but what is missing here still comes.
    EXPECT_TRUE(CloudSaving::IsReadComplete());
    Send("First");
    EXPECT_EQ(ReadStarsElsewhere(), 6);
    // By now another device is running, so this checks that First arrived there too.
    EXPECT_EQ(Saved().Load("First", 0), 6);
}

TEST_F(CloudSavingTest, AnAnswerThatCantBeReadIsAskedForAgain) {
    StartAndRead("phone");
    Saved().Save("Stars", 5);
    Send();
    // One answer has the status 200 but a content that is no table, so the status can't be what is
    // relied on.
    Server.Add({"error", "PUT /account", 200, 1});
    Start("tablet");
    EXPECT_TRUE(
        PlayUntil([&] { return Logged.HasProblem("unable to be deserialized. Raw data is: as asked"); }));
    // A step of 5 seconds brings the next try nearer.
    Play(1, 5);
    EXPECT_TRUE(PlayUntil(CloudSaving::IsReadComplete));
    EXPECT_EQ(Saved().Load("Stars", 0), 5);
}

TEST_F(CloudSavingTest, AnotherAccountTakesThePlaceOfTheOldOneButItCanBeFoundAgain) {
    // A plain file answers here, so the reply is the same whatever name is asked about. The line
    // break at its end isn't part of the name.
    Folder.Write("served/files/account", "8e7a-Bea\n");
    Serve("CloudSaving", R"({"Enabled": true, "Url": "http://localhost:8088/files/account"})");
    Start("phone");
    EXPECT_TRUE(PlayUntil([] { return PersistentData::GetPublicId() == "8e7a-Bea"; }));
    // The name given up is kept in the list of former names, each ended by a line break.
    EXPECT_EQ(Saved().Load(PersistentData::FormerPublicSaveKey, ""), "Ann\n");
}

/// A service in trouble may say anything, and the game takes it for a new name.
TEST_F(CloudSavingTest, ANameThatTheServiceDoesntKnowGivesWayToTheOneBefore) {
    const std::string account = R"({"Enabled": true, "Url": "http://localhost:8088/account"})";
    const std::string trouble = R"({"Enabled": true, "Url": "http://localhost:8088/files/account"})";
    StartAndRead("phone");
    Saved().Save("Stars", 5);
    Send();
    // Start now leaves the name in the preferences alone, so the phone goes on with whatever the
    // run before has saved.
    Player = "";
    int stars = 5;
    // Three ways to learn that Maintenance is unknown: the server's own answer, as nobody asks for
    // /none, then a 404, and then an empty reply.
    for (const OwnServer::Fault& answer : {OwnServer::Fault{"", "/none"},
                                           {"error", "/account?userId=Maintenance", 404},
                                           {"empty", "/account?userId=Maintenance"}}) {
        SCOPED_TRACE(answer.Kind);
        Folder.Write("served/files/account", "Maintenance");
        Serve("CloudSaving", trouble);
        Start("phone");
        EXPECT_TRUE(PlayUntil([] { return PersistentData::GetPublicId() == "Maintenance"; }));
        Saved().Save("Stars", ++stars);
        SaveToDisk();
        // It calls everybody the same, again and again.
        const std::size_t problems = Logged.Problems.size();
        Start("phone");
        // The same wrong name comes a second time. Ann must still be found among the former names
        // after that, or there would be no way back.
        EXPECT_TRUE(PlayUntil([&] { return Logged.Problems.size() > problems; }));
        SaveToDisk();

        Serve("CloudSaving", account);
        Server.Add(answer);
        Start("phone");
        // The phone returns to Ann, and the stars saved under the wrong name are then sent to her
        // account.
        EXPECT_TRUE(PlayUntil([] { return PersistentData::GetPublicId() == "Ann"; }));
        Send();
        Server.ClearFaults();
    }
    // New devices have no saved name, so ReadStarsElsewhere needs it given.
    Player = "Ann";
    EXPECT_EQ(ReadStarsElsewhere(), stars);
}

TEST_F(CloudSavingTest, ANameThatTheServiceHasConfirmedOutlivesItsTroubles) {
    Player = "Bea";
    StartWithFormer("Ann\n");
    // An emptied list is the sign that the service has confirmed Bea.
    EXPECT_TRUE(PlayUntil([] { return PersistentData::LoadFormerPublicIds().empty(); }));
    SaveToDisk();
    // One refusal after the confirmation. No former name is left to fall back on, so Bea is asked
    // for again.
    Server.Add({"error", "/account?", 404, 1});
    StartAndRead("phone");
    Saved().Save("Stars", 5);
    Send();
    // Once in the first run, once refused and once more with success.
    EXPECT_THAT(GetAskedNames(), testing::ElementsAre("Bea", "Bea", "Bea"));
}

TEST_F(CloudSavingTest, ANameThatIsTakenIsConfirmedInTheSameRun) {
    Player = "Bea";
    Server.Add({"error", "/account?userId=Bea", 404});
    StartWithFormer("Ann\n");
    // Bea is refused, so Ann is taken. The second wait shows that Ann is then confirmed without a
    // restart.
    EXPECT_TRUE(PlayUntil([] { return PersistentData::GetPublicId() == "Ann"; }));
    EXPECT_TRUE(PlayUntil([] { return PersistentData::LoadFormerPublicIds().empty(); }));
}

TEST_F(CloudSavingTest, AServiceThatKnowsNobodyIsAskedForEachFormerNameOnce) {
    Player = "Cleo";
    Server.Add({"error", "/account?", 404});
    StartWithFormer("Ann\nBea\n");
    EXPECT_TRUE(PlayUntil([&] {
        Play(1, 10);
        return GetAskedNames().size() == 5;
    }));
    // After its own name the device tries the former ones, the latest first. When none is known it
    // returns to Cleo and stays with that name instead of going round again.
    EXPECT_THAT(GetAskedNames(), testing::ElementsAre("Cleo", "Bea", "Ann", "Cleo", "Cleo"));
    EXPECT_EQ(PersistentData::GetPublicId(), "Cleo");
}

TEST_F(CloudSavingTest, SendsFullBatchesAtOnceAndNothingThatIsUndone) {
    StartAndRead("phone");
    Saved().Save("Stars", 1);
    Saved().Save("Seen_A", 1);
    Saved().Save("Seen_B", 1);
    Send("Seen_B");
    std::size_t updates = CountUpdates();
    // The value goes from 1 to 2 and 3 and back to 1, which is what the service has, so the key
    // counts as sent again.
    for (const char* key : {"Stars", "Seen_A", "Seen_B"}) {
        Saved().Save(key, 2);
        Saved().Save(key, 3);
        Saved().Save(key, 1);
        EXPECT_TRUE(Saved().Load(std::string(key) + "IsSent", false));
    }
    // Four changed keys don't fill a batch, so nothing goes out in these 60 frames. The fifth one,
    // Seen_G, fills it, and a single update follows at once.
    for (const char* key : {"Seen_C", "Seen_D", "Seen_E", "Seen_F"}) Saved().Save(key, 1);
    Play(60);
    EXPECT_EQ(CountUpdates(), updates);
    Saved().Save("Seen_G", 1);
    EXPECT_TRUE(PlayUntil([&] { return Saved().Load("Seen_GIsSent", true); }));
    EXPECT_EQ(CountUpdates(), updates + 1);
}

TEST_F(CloudSavingTest, ANewPlayerGetsAnAccountWithAllTheyDidBefore) {
    Engine::Application::UseHome(Folder / "phone");
    Engine::Preferences::SetInt("First", 4);
    // The device has progress and cloud saving switched on, but no name. The service is set to
    // hand out new ones.
    Engine::Preferences::SetInt(CloudSaving::CloudSavingActiveSaveKey, 1);
    Engine::Preferences::Save();
    Player = "";
    Start("phone");
    Send("First");
    // The tablet has to start under the name that the phone was given.
    Player = PersistentData::GetPublicId();
    EXPECT_NE(Player, "");
    StartAndRead("tablet");
    EXPECT_EQ(Saved().Load("First", 0), 4);
}

// Sends single requests and keeps the outcome in Received, whichever callback brings it: a name, a
// table as text or an error message.
class CloudRequestTest : public CloudSavingTest {
protected:
    std::string Received;

    CloudRequest::Failed Fail = [this](const CloudRequestError& error) { Received = error.ErrorMessage; };
    CloudRequest::TableReceived Take = [this](const TableKey& table) { Received = table.ToString(); };
    // The & in the name shows whether it is escaped in addresses.
    const CloudAccount Account{Server.GetUrl() + "account", "Ann&Bo", "secret", "Accounts"};
    const CloudRequest Request{nullptr};

    // Waits for an outcome and returns the latest request. Received has to be emptied before a
    // second request, or this returns at once.
    OwnServer::Request GetSent() {
        EXPECT_TRUE(PlayUntil([&] { return !Received.empty(); }));
        return Server.GetRequests().back();
    }
};

TEST_F(CloudRequestTest, SaysExactlyWhatTheServiceExpects) {
    Request.Validate(
        Account, false, [this](const std::string& id) { Received = id; }, Fail);
    // The & of the name becomes %26, since a bare one would begin another parameter. The doubled
    // && is part of what is expected.
    EXPECT_EQ(GetSent().Target,
              "/account?userId=Ann%26Bo&operation=validate&&privateId=secret&accountTable=Accounts&"
              "canAssignNewID=False");
    EXPECT_EQ(Received, "Ann&Bo");

    TableKey table{"T", {{"Stars", "INT", "7"}, {"Half", "FLOAT", "0.5"}, {"Name", "STRING", "Zoé"}}};
    // A pattern names no single value, so it's left out of what is sent: the expected content has
    // three keys.
    table.SaveKeys.push_back({.KeyName = "All*", .IsWildcard = true});
    table.SaveKeys[1].IsEncrypted = true;
    Received = "";
    Request.Read(Account, table, Take, Fail);
    constexpr const char* flags =
        R"(\"ForceSend\":false,\"CancelRead\":true,\"Undeclared\":true,\"IsWildcard\":false,\"CanBeUploaded\":true})";
    // Builds the table as the service gets it: a JSON text within JSON, hence the escaped quotes.
    // Just the three values differ between a read and an update.
    auto content = [&](const std::string& stars, const std::string& half, const std::string& name) {
        return R"("content":"{\"TableName\":\"T\",\"SaveKeys\":[{\"KeyName\":\"Stars\",\"Type\":\"INT\",\"Value\":)" +
               stars + R"(,\"IsEncrypted\":false,)" + flags +
               R"(,{\"KeyName\":\"Half\",\"Type\":\"FLOAT\",\"Value\":)" + half +
               R"(,\"IsEncrypted\":true,)" + flags +
               R"(,{\"KeyName\":\"Name\",\"Type\":\"STRING\",\"Value\":)" + name +
               R"(,\"IsEncrypted\":false,)" + flags + R"(]}"})";
    };
    // A read sends neither the private id nor the account table, and puts defaults in place of the
    // values.
    EXPECT_EQ(GetSent().Body,
              R"({"operation":"read","userId":"Ann&Bo","privateId":"","accountTable":"","tableName":"T",)" +
                  content("0", "0.0", R"(\"\")"));
    EXPECT_EQ(Received, "\"Table\": \"T\"");

    Received = "";
    Request.Update(Account, table, Take, Fail);
    // An update does send both, and each value goes as a text. The name travels encoded and comes
    // back readable in the answer.
    EXPECT_EQ(
        GetSent().Body,
        R"({"operation":"update","userId":"Ann&Bo","privateId":"secret","accountTable":"Accounts","tableName":"T",)" +
            content(R"(\"7\")", R"(\"0.5\")", R"(\"Wm/DqQ==\")"));
    EXPECT_THAT(Received, testing::HasSubstr(R"("Name", "STRING", "Zoé", "IsEncrypted": "False")"));
}

TEST_F(CloudRequestTest, WhatAServiceInTroubleSaysIsNeitherNameNorTable) {
    const CloudAccount account{Server.GetUrl() + "files/answer", "Ann", "secret", "Accounts"};
    // Texts that could be mistaken for a name, such as a bare word, a quoted one, two lines or 200
    // letters, and a table nested 60,000 deep, which must end in an error and not exhaust the
    // stack.
    for (const std::string& answer :
         {std::string(R"({"message": "Internal server error"})"), std::string("OK"), std::string("null\n"),
          std::string("Error"), std::string("\"8e7a\""), std::string("8e7a\n91fb"), std::string(200, 'a'),
          R"({"TableName": "T", "SaveKeys": )" + std::string(60'000, '[') + std::string(60'000, ']') + "}"}) {
        SCOPED_TRACE(answer.substr(0, 40));
        Folder.Write("served/files/answer", answer);
        Received = "";
        Request.Validate(
            account, false, [this](const std::string& id) { Received = id; }, Fail);
        GetSent();
        EXPECT_EQ(Received, "The answer is no name");
        Received = "";
        Request.Update(account, {"T", {}}, Take, Fail);
        GetSent();
        EXPECT_EQ(Received, "The answer is no table");
    }
    // The longest answer has more than 120,000 characters, so the log may quote just a part of it.
    for (const std::string& line : Logged.Problems) EXPECT_LT(line.size(), 500u);
}

TEST_F(CloudRequestTest, NobodyElseGetsOrAssignsAnAccount) {
    Server.Add({"moved", "/account"});
    Request.Validate(
        Account, true, [this](const std::string& id) { Received = id; }, Fail);
    // The address carries the private id, so being sent on to another host ends in an error.
    GetSent();
    EXPECT_THAT(Received, testing::HasSubstr("another host"));
}

TEST_F(CloudRequestTest, TheServiceChangesOnlyWhatWasDeclared) {
    CloudAccount account = Account;
    // The account that the phone below will read.
    account.UserId = Player;
    // The types are wrong on purpose. The device goes by its own declaration, so Stars becomes the
    // number 7 and Name the text "5".
    TableKey table{"Progress", {{"Stars", "STRING", "7"}, {"Seen_Owl", "FLOAT", "1"}, {"Name", "INT", "5"}}};
    // Two undeclared names, the pattern itself, a name with a character that isn't accepted, and
    // the sent mark of Seen_Owl, which fits the pattern but belongs to the device.
    for (const char* key : {"AdsEnabled", "GatePassed", "Seen_*", "Seen_~Name", "Seen_OwlIsSent"})
        table.SaveKeys.push_back({key, "INT", "1"});
    // Seen_Owl is said to be encrypted, but its declaration doesn't say so, and it must be saved
    // plainly.
    table.SaveKeys[1].IsEncrypted = true;
    Request.Update(account, table, Take, Fail);
    GetSent();
    StartAndRead("phone");
    EXPECT_EQ(Saved().Load("Stars", 0), 7);
    EXPECT_EQ(Saved().Load("Seen_Owl", 0), 1);
    EXPECT_FALSE(Saved().ContainsEncryptedKey("Seen_Owl"));
    EXPECT_EQ(Saved().Load("Name", ""), "5");
    for (const char* key : {"AdsEnabled", "GatePassed", "Seen_*", "Seen_~Name", "Seen_OwlIsSent"})
        EXPECT_FALSE(Saved().ContainsKey(key)) << key;
}

TEST_F(CloudRequestTest, NumbersOfOtherLanguagesMeanTheSame) {
    CloudAccount account = Account;
    account.UserId = Player;
    // A comma counts as the decimal point, so "2,5" is 2.5. A text that is no number is dropped,
    // which leaves the default 7 and not 0.
    TableKey table{"Progress", {{"Ratio", "FLOAT", "2,5"}, {"Stars", "INT", "many"}}};
    Request.Update(account, table, Take, Fail);
    GetSent();
    StartAndRead("phone");
    EXPECT_EQ(Saved().Load("Ratio", 0.0f), 2.5f);
    EXPECT_EQ(Saved().Load("Stars", 7), 7);
}

TEST_F(CloudRequestTest, TheOwnServerIsTrustedByItsCertificateAlone) {
    const CloudAccount secure{Server.GetSecureUrl() + "account", "Ann", "secret", "Accounts"};
    auto take = [this](const std::string& id) { Received = id; };
    // Without trust in the certificate the request has to fail; the same one succeeds below once
    // it is given.
    Request.Validate(secure, false, take, Fail);
    EXPECT_TRUE(PlayUntil([&] { return !Received.empty(); }));
    EXPECT_THAT(Received, testing::HasSubstr("certificate"));
    Received = "";
    Engine::Http::Trust(Folder / "server/certificate.pem");
    Request.Validate(secure, false, take, Fail);
    EXPECT_TRUE(PlayUntil([&] { return !Received.empty(); }));
    // The trust is shared by the whole process, so it's taken back before the next test.
    Engine::Http::Trust({});
    EXPECT_EQ(Received, "Ann");
}

TEST(TableKeyTest, APatternStandsForNamesThatBeginOrEndSo) {
    struct {
        const char* pattern;
        const char* name;
        bool matches;
    } cases[] = {{"Ab*", "Abc", true},  {"Ab*", "Ab", true}, {"Ab*", "xAb", false}, {"*Ab", "xAb", true},
                 {"*Ab", "Abx", false}, {"*", "any", true},  {"Ab", "Ab", false}};
    // A star alone fits whatever comes. A pattern without one fits nothing, not even the same
    // name: Ab doesn't match Ab.
    for (const auto& [pattern, name, matches] : cases)
        EXPECT_EQ(TableKey::IsKeyWildcardValid(pattern, name), matches) << pattern << name;
}

}  // namespace
}  // namespace Vexly::Saving::Cloud
