/*
 * Runs the configuration client against a local HTTP server and follows a document from the answer
 * through the check of its signature into a configuration and its copy on disk. The fixture signs
 * with a key made for these tests, and Answer, Body, Status and AnswersLeft decide what the server
 * says and when. Start begins a new run with the client and Restart one without it; both keep the
 * folder, so copies of earlier runs are found. Answers are taken in while frames are played, which
 * is why tests wait with PlayUntil.
 */
#include "core/configurations/DataServerClient.h"

#include "core/configurations/ConfigurationFixture.h"
#include "core/configurations/RsaVerifier.h"
#include "core/json/VexlyJson.h"
#include "core/networking/VexlyInternetReachability.h"
#include "engine/crypto/Base64.h"
#include "engine/device/Preferences.h"
#include "engine/files/FaultyDisk.h"
#include "engine/network/LocalServers.h"

namespace Vexly::Configurations {
namespace {

using enum DataServerRequestError;
using Engine::MakeList;
using Engine::MakeTable;
using Engine::Value;

/// Signs what it serves, and knows whose copy is still good.
class DataServerClientTest : public ConfigurationTest {
protected:
    DataServerClientTest() {
        RsaVerifier::SetPublicKey(Engine::RsaKey::FromXml(Key.ToXml(false)));
        Start();
    }

    void Start() {
        // Preferences that are only in memory would be lost when Restart destroys everything.
        Engine::Preferences::Save();
        Restart();
        Initialization::ConfigurationsSettings settings;
        DataServerClient::GetInstance().Initialize(settings, Server.GetUrl(), DataServerCallbackMode::Single);
    }
    // Start and Restart destroy the configuration as well, so a test has to load again after
    // either of them.
    SampleConfiguration& Load() {
        auto& sample = DynamicConfiguration::Create<SampleConfiguration>();
        sample.Load();
        return sample;
    }
    SampleConfiguration& LoadFromServer() {
        auto& sample = Load();
        // A failure counts as a response too, so tests that expect one look at Errors afterwards.
        EXPECT_TRUE(Engine::PlayUntil([&] { return sample.DidReceiveServerResponse(); }));
        return sample;
    }
    std::string Sign(const std::string& document) const {
        // A zero byte separates the document from its signature in Base64. It is made as a string
        // of length one, because a literal would end at the zero and add nothing.
        return document + std::string(1, '\0') + Engine::ToBase64(Key.Sign(document));
    }
    std::string GetLastQuery() const { return Server.GetRequests().back().target; }

    /// Collects the outcome of every request for this key, the client's own retries included.
    std::vector<DataServerRequestError> Outcomes;
    std::shared_ptr<DataServerRequest> Ask(const std::string& key) {
        auto request = std::make_shared<DataServerRequest>(key);
        request->RequestCallback.Add([this](DataServerRequest& one) { Outcomes.push_back(one.ErrorType); });
        request->Send();
        return request;
    }

    // Shared by all tests of the class, since making a key takes time.
    static inline const Engine::RsaKey Key = Engine::RsaKey::Generate();
    // Written between two queries only.
    Value Answer;
    std::string Country = "CA";
    std::string Body;
    int Status = 200;
    /// How many more answers the server gives before it falls silent.
    std::atomic<int> AnswersLeft = 1000;

    // Declared last and so destroyed first: the handler uses the members above, which must still
    // be there while it runs.
    Engine::LocalHttpServer Server{[this](const Engine::LocalHttpServer::Request& request) {
        while (AnswersLeft == 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        --AnswersLeft;
        // Body replaces the whole answer with raw text, and Status is used with it alone.
        if (!Body.empty()) return Engine::LocalHttpServer::Reply{Body, Status};
        // The client sends the hash of its copy behind the key, as Sample:1a2b with the colon
        // encoded. The server then says that it is the same instead of sending the document again.
        bool isKnown = request.target.find("%3A1a2b") != std::string::npos;
        // The answer also holds things a client has to put up with: a number among the keys, a key
        // nobody asked for, and a region whose name looks like a path.
        auto answer =
            MakeTable({{"IPLocationInfo",
                        MakeTable({{"country_iso_code", Country}, {"subdivision_1_name", "../../Québec"}})},
                       {"query", MakeTable({{"s", MakeList({7, "Sample", "Unasked"})}})},
                       {"Sample", isKnown ? Value(":hash:same") : Answer}});
        return Engine::LocalHttpServer::Reply{Json::VexlyJson::JSONEncode(answer)};
    }};
};

TEST_F(DataServerClientTest, ASignedDocumentAppliesAndIsKept) {
    Ship("Sample", R"({"Number": 1})");
    Answer = Sign(R"({"Number": 2, ":hash": "1a2b"})");
    auto& sample = Load();
    // The shipped document applies during Load, before a frame is played and an answer can come
    // in.
    EXPECT_EQ(sample.Number, 1);
    EXPECT_TRUE(Engine::PlayUntil([&] { return sample.DidReceiveServerResponse(); }));
    EXPECT_EQ(sample.Number, 2);
    EXPECT_EQ(DataServerClient::GetClientCountryCode(), "CA");
    EXPECT_NE(GetLastQuery().find("p=GooglePlay&s=%5B%22"), std::string::npos);

    Start();
    // In the second run the saved copy applies during Load. Its hash goes along with the query,
    // and the answer "same" must neither change the number nor raise Updated.
    auto& again = Load();
    EXPECT_EQ(again.Number, 2);
    int updates = 0;
    again.Updated.Add([&](DynamicConfiguration&) { ++updates; });
    EXPECT_TRUE(Engine::PlayUntil([&] { return again.DidReceiveServerResponse(); }));
    EXPECT_NE(GetLastQuery().find("Sample%3A1a2b"), std::string::npos);
    EXPECT_EQ(again.Number, 2);
    EXPECT_EQ(updates, 0);
    EXPECT_TRUE(again.Errors.empty());

    // The server's unsigned words name folders, but never other places.
    auto copies = Engine::Files::List(Folder / "home", "Sample.json");
    ASSERT_EQ(copies.size(), 1u);
    // The copy lies in a folder for the region inside one for the country. Had "../../Québec" been
    // followed as a path, CA would not be two levels up.
    EXPECT_EQ(copies[0].parent_path().parent_path().filename(), "CA");
}

TEST_F(DataServerClientTest, WhatTheMakerDidntSignIsRefused) {
    std::string good = Sign(R"({"Number": 2})");
    std::string forged = good;
    // Position 11 is the digit in {"Number": 2}. The document can still be read, but it no longer
    // fits its signature.
    forged[11] = '3';
    // Text has to pass the check of its signature and fails there, even for one byte too many at
    // the end. An object with an error and a bare number are no documents and have errors of their
    // own.
    struct {
        Value answer;
        DataServerRequestError expected;
    } cases[] = {{forged, VerificationError},
                 {R"({"Number": 2})", VerificationError},
                 {good + '\0', VerificationError},
                 {MakeTable({{"error", "no such key"}}), Invalid},
                 {12, ServerError}};
    for (const auto& [answer, expected] : cases) {
        Answer = answer;
        auto& sample = LoadFromServer();
        EXPECT_EQ(sample.Errors, std::vector{expected});
        EXPECT_EQ(sample.Number, -1);
        Start();
    }
}

TEST_F(DataServerClientTest, SignaturesAreMadeOverAsciiText) {
    Answer = "{\"Name\": \"é\", \"Number\": 4}" + std::string(1, '\0') +
             Engine::ToBase64(Key.Sign("{\"Name\": \"?\", \"Number\": 4}"));
    EXPECT_EQ(LoadFromServer().Number, 4);
}

TEST_F(DataServerClientTest, BrokenAnswersFailTheRequestsAndTheyAreSentAgain) {
    for (const char* body : {"no document", "[]"}) {
        Body = body;
        auto& sample = LoadFromServer();
        EXPECT_EQ(sample.Errors, std::vector{ServerError});
        Body.clear();
        Answer = Sign(R"({"Number": 5})");
        auto& other = DataServerClient::GetInstance();
        other.Request(std::make_shared<DataServerRequest>("Another"));
        // Sample isn't loaded again: its failed request stays with the client and is answered by a
        // later query.
        EXPECT_TRUE(Engine::PlayUntil([&] { return sample.Number == 5; }));
        Start();
    }
}

TEST_F(DataServerClientTest, ADeepAnswerIsOneThatFailed) {
    // A parser that calls itself for each bracket could run out of stack here. The answer has to
    // end as an ordinary error.
    Body = std::string(200000, '[');
    EXPECT_EQ(LoadFromServer().Errors, std::vector{ServerError});
}

TEST_F(DataServerClientTest, ASecondRequestForAKeyFails) {
    auto& client = DataServerClient::GetInstance();
    client.Request(std::make_shared<DataServerRequest>("Key"));
    auto second = std::make_shared<DataServerRequest>("Key");
    client.Request(second);
    // No frame has been played, so in Single mode the second request fails at once and not after a
    // query.
    EXPECT_EQ(second->ErrorType, Duplicate);
}

TEST_F(DataServerClientTest, EveryQueryHasATimeLimitOfItsOwn) {
    AnswersLeft = 0;
    Answer = Sign(R"({"Number": 2})");
    auto& sample = Load();
    // The server holds its answer back, so this Unknown comes from the time limit.
    EXPECT_TRUE(Engine::PlayUntil([&] { return sample.Errors == std::vector{Unknown}; }));
    Ask("Unanswered");
    Play(90);
    // Lets one more answer out. Sample gets its number from it, while "Unanswered" still has to
    // fail by its own limit.
    AnswersLeft = 1;
    EXPECT_TRUE(Engine::PlayUntil([&] { return sample.Number == 2; }));
    EXPECT_TRUE(Engine::PlayUntil([&] { return Outcomes == std::vector{Unknown}; }));
    // Handlers that still wait at 0 would never return.
    AnswersLeft = 1000;
}

TEST_F(DataServerClientTest, AQueryFailsOnlyOnce) {
    AnswersLeft = 0;
    Ask("Sample");
    EXPECT_TRUE(Engine::PlayUntil([&] { return Outcomes == std::vector{Unknown}; }));
    Body = "busy";
    Status = 503;
    // Now the held-back answer arrives with status 503, after its query has already failed by
    // time. It must not be told as a second failure.
    AnswersLeft = 1000;
    int frames = 0;
    // The condition counts frames and looks at no result, so that 50 frames pass in which a second
    // outcome could show up.
    Engine::PlayUntil([&] { return ++frames == 50; });
    EXPECT_EQ(Outcomes, std::vector{Unknown});
}

TEST_F(DataServerClientTest, WithoutInternetRequestsWaitForIt) {
    using Networking::VexlyInternetReachability;
    auto& internet = VexlyInternetReachability::GetInstance();
    Play(1);
    DataServerClient::GetInstance().Initialize({}, Server.GetUrl(), DataServerCallbackMode::Single);
    internet.SetNetworkReachability(Engine::NetworkState::None);
    Answer = Sign(R"({"Number": 2})");
    auto& sample = LoadFromServer();
    Play(300);
    // One error is told when the request is made, and none follows during the long wait. The
    // request itself stays and goes out without another Load once there is a network.
    EXPECT_EQ(sample.Errors, std::vector{NoInternet});
    EXPECT_TRUE(Server.GetRequests().empty());
    internet.SetNetworkReachability(Engine::NetworkState::Lan);
    EXPECT_TRUE(Engine::PlayUntil([&] { return sample.Number == 2; }));
}

TEST_F(DataServerClientTest, OfflineEvenEarlierRequestsStayOnTheDevice) {
    Ask("Early");
    // The request was made before the switch and has not gone out yet. Being offline is therefore
    // decided at the time of sending, not of asking.
    DataServerClient::IsOffline = true;
    Play(90);
    int frames = 0;
    Engine::PlayUntil([&] { return ++frames == 50; });
    EXPECT_TRUE(Server.GetRequests().empty());
}

TEST_F(DataServerClientTest, ACancelledRequestIsGoneAfterAnError) {
    AnswersLeft = 0;
    Body = "no document";
    auto cancelled = Ask("Cancelled");
    Ask("Sample");
    Play(66);
    // Both keys wait for an answer the server holds back. When it comes and is broken, Sample
    // alone may hear of it, and sending failed requests again must not revive the cancelled one.
    cancelled->Cancel();
    AnswersLeft = 1000;
    EXPECT_TRUE(Engine::PlayUntil([&] { return !Outcomes.empty(); }));
    EXPECT_EQ(Outcomes.size(), 1u);
}

TEST_F(DataServerClientTest, AnErrorOfOneListenerLeavesTheOthersTheirAnswers) {
    auto fail = [](auto&) { throw Engine::Error("a listener's fault"); };
    auto request = std::make_shared<DataServerRequest>("First");
    // The callback throws while the failure is passed on; the configuration whose request failed
    // along with it must still be told.
    request->RequestCallback.Add(fail);
    DataServerClient::GetInstance().Request(request);
    Body = "no document";
    auto& sample = LoadFromServer();
    EXPECT_EQ(sample.Errors, std::vector{ServerError});

    Start();
    auto id = DataServerClient::LocaleUpdated.Add(fail);
    Body.clear();
    Answer = Sign(R"({"Number": 2})");
    EXPECT_EQ(LoadFromServer().Number, 2);
    // The event is static and would keep the throwing listener for the tests that follow.
    DataServerClient::LocaleUpdated.Remove(id);
}

TEST_F(DataServerClientTest, AFullDiskKeepsNobodyFromPlaying) {
    Engine::FaultyDisk disk(Folder / "home");
    disk.SetFreeSpace(0);
    // Starts the client once more, now with no space left. The copy can't be written, but the
    // answer still applies from memory.
    DataServerClient::GetInstance().Initialize({}, Server.GetUrl(), DataServerCallbackMode::Single);
    Answer = Sign(R"({"Number": 2})");
    EXPECT_EQ(LoadFromServer().Number, 2);
}

TEST_F(DataServerClientTest, OneQueryTakesTwoHundredKeys) {
    // One more waits already: the client's own.
    for (int i = 0; i < 449; ++i) Ask("Key" + std::to_string(i));
    // 449 requests and the client's own make 450 keys, which take queries of 200, 200 and 50.
    EXPECT_TRUE(Engine::PlayUntil([&] { return Server.GetRequests().size() == 3; }));
    std::vector<int> sizes;
    for (const auto& request : Server.GetRequests()) {
        int quotes = 0;
        for (std::size_t at = 0; (at = request.target.find("%22", at)) != std::string::npos; ++at) ++quotes;
        // Each key stands between two encoded quotes, so half their number is the number of keys.
        sizes.push_back(quotes / 2);
    }
    // The queries may arrive in any order.
    std::ranges::sort(sizes);
    EXPECT_EQ(sizes, (std::vector{50, 200, 200}));
}

TEST_F(DataServerClientTest, TheLastCopyAppliesBeforeTheClientStarts) {
    Ship("Sample", R"({"Number": 1})");
    Answer = Sign(R"({"Number": 2})");
    LoadFromServer();
    std::string copy = DataServerClient::GetFilePathForKey("Sample", "Configs/Sample", {});
    EXPECT_NE(Engine::Files::ReadText(copy).find(R"({"Number": 2})"), std::string::npos);
    Engine::Preferences::Save();
    Restart();
    EXPECT_EQ(Load().Number, 2);
    // Restart made no client and Load needed none: the copy was found, checked and applied without
    // it.
    EXPECT_TRUE(DataServerClient::IsInstanceNull());
}

TEST_F(DataServerClientTest, ACopyThatSomebodyChangedNeverApplies) {
    Ship("Sample", R"({"Number": 1})");
    Answer = Sign(R"({"Number": 2})");
    LoadFromServer();
    const Engine::Path copy = DataServerClient::GetFilePathForKey("Sample", "Configs/Sample", {});
    std::string text = Engine::Files::ReadText(copy);
    // Changes the number but not the signature behind it. The copy is then passed over for the
    // shipped document, whether or not the client has started.
    Engine::Files::Replace(copy, text.replace(text.find('2'), 1, "3"));
    Engine::Preferences::Save();
    Restart();
    EXPECT_EQ(Load().Number, 1);
    Start();
    EXPECT_EQ(Load().Number, 1);
}

class PickyConfiguration : public SampleConfiguration {
protected:
    void ReadFields(ConfigurationReader& read) override {
        SampleConfiguration::ReadFields(read);
        // Thrown after the fields are read, so a refused copy has already put its 2 into Number.
        // The shipped document has to be read over it to give 1.
        if (Number > 1) throw Engine::Error("too many");
    }
};

TEST_F(DataServerClientTest, ACopyThatItsConfigurationRefusesGivesWayToTheShippedDocument) {
    Ship("Sample", R"({"Number": 1})");
    Answer = Sign(R"({"Number": 2})");
    LoadFromServer();
    for (bool isClientReady : {false, true}) {
        Engine::Preferences::Save();
        isClientReady ? Start() : Restart();
        auto& picky = DynamicConfiguration::Create<PickyConfiguration>();
        picky.Load();
        EXPECT_EQ(picky.Number, 1);
        EXPECT_TRUE(Logged.HasProblem("The server's copy of \"Sample\" can't be used: too many"));
        // The refused copy is also removed, so that it isn't tried again at the next start.
        EXPECT_EQ(DataServerClient::GetCache().Read("Sample"), "");
    }
    Ship("Sample", R"({"Number": 3})");
    // Behind the shipped document there is nothing to fall back on, so here the error reaches the
    // caller of Load.
    EXPECT_THROW(DynamicConfiguration::Create<PickyConfiguration>().Load(), Engine::Error);
}

// Every text is signed correctly, so the signature can't be the reason to refuse it: the content
// has no member besides the hash, is a list, is cut off or is no JSON at all. Such an answer must
// neither replace the shipped document nor a good copy.
TEST_F(DataServerClientTest, ADocumentThatSaysNothingReplacesNone) {
    for (const char* nothing :
         {"", "{}", R"({":hash": "1a2b"})", "[1]", "{\"Number\": 3", "We are back soon"}) {
        SCOPED_TRACE(nothing);
        Ship("Sample", R"({"Number": 1})");
        Answer = Sign(nothing);
        EXPECT_EQ(LoadFromServer().Number, 1);
        Start();
        EXPECT_EQ(Load().Number, 1);

        Start();
        Answer = Sign(R"({"Number": 2})");
        LoadFromServer();
        Start();
        Answer = Sign(nothing);
        // The good copy from the run before stays in use, and the load after another start shows
        // that it also stayed on disk.
        EXPECT_EQ(LoadFromServer().Number, 2);
        Start();
        EXPECT_EQ(Load().Number, 2);

        // Earlier versions kept it.
        DataServerClient::GetCache().Write("Sample", Sign(nothing));
        Engine::Preferences::Save();
        Restart();
        EXPECT_EQ(Load().Number, 1);
        // Written again because the load before may have removed it; this time the client is
        // running. In both cases the shipped 1 applies, and in the end no copy is left.
        DataServerClient::GetCache().Write("Sample", Sign(nothing));
        Start();
        EXPECT_EQ(Load().Number, 1);
        EXPECT_TRUE(Engine::Files::List(Folder / "home", "Sample.json").empty());
    }
}

TEST_F(DataServerClientTest, TheLastCopyMovesWithTheDevice) {
    Answer = Sign(R"({"Number": 1})");
    LoadFromServer();
    Answer = Sign(R"({"Number": 2, ":hash": "1a2b"})");
    // Copies are kept by country. Once the client sends the hash 1a2b, the server no longer sends
    // the document, so the 2 must come from the copy of the country before. CA still has the older
    // copy with 1, which must not win.
    for (const char* country : {"US", "CA", "DE"}) {
        Country = country;
        Start();
        EXPECT_EQ(LoadFromServer().Number, 2) << country;
    }
    Start();
    EXPECT_EQ(Load().Number, 2);
}

TEST_F(DataServerClientTest, ProvidersAddToTheQueryWhatTheyKnow) {
    struct Provider : IParameterProvider {
        Provider(std::string key, std::optional<std::string> value)
            : Key(std::move(key)), Value(std::move(value)) {}
        std::string GetKey() const override { return Key; }
        std::optional<std::string> GetValue() const override { return Value; }
        std::string Key;
        std::optional<std::string> Value;
    } test("ab", "%7B%7D"), unknown("uuid", {}), removed("x", "1");
    auto& client = DataServerClient::GetInstance();
    // A provider that was added twice appears once in the query, one without a value is left out,
    // and a removed one is gone. The value goes in as it is: encoded again, %7B would turn into
    // %257B.
    for (Provider* provider : {&test, &test, &unknown, &removed}) client.Add(*provider);
    client.Remove(removed);
    Ask("Sample");
    EXPECT_TRUE(Engine::PlayUntil([&] { return !Outcomes.empty(); }));
    EXPECT_TRUE(GetLastQuery().ends_with("%5D&ab=%7B%7D")) << GetLastQuery();
}

TEST_F(DataServerClientTest, RequestsForOneKeyCanShareTheAnswer) {
    DataServerClient::GetInstance().Initialize({}, Server.GetUrl(), DataServerCallbackMode::Additive);
    Answer = Sign("{}");
    Ask("Sample");
    Ask("Sample");
    // In Additive mode the second request joins the first instead of failing as a duplicate. An
    // empty document is a good answer for a request, even though no configuration would take it.
    EXPECT_TRUE(Engine::PlayUntil([&] { return Outcomes == std::vector{Ok, Ok}; }));
}

TEST_F(DataServerClientTest, CopiesFromAProtectedCountryKeepCounting) {
    DataServerClient::GetLocale().SetCountryCode("US");
    EXPECT_FALSE(DataServerClient::IsGdprComplianceRequired("Sample"));
    Answer = Sign(R"({"Number": 2})");
    Country = "DE";
    EXPECT_TRUE(LoadFromServer().IsGdprComplianceRequired);
    DataServerClient::GetLocale().SetCountryCode("US");
    // The device is back in the US, but the copy of Sample came from DE and keeps its protection.
    // A key without such a copy follows the present country.
    EXPECT_TRUE(DataServerClient::IsGdprComplianceRequired("Sample"));
    EXPECT_FALSE(DataServerClient::IsGdprComplianceRequired("Another"));
    DataServerClient::GetLocale().SetCountryCode("");
    EXPECT_EQ(DataServerClient::GetClientCountryCode(), "XX");
    // With the country unknown, protection is required even for a key that was never fetched.
    EXPECT_TRUE(DataServerClient::IsGdprComplianceRequired("Another"));
}

TEST_F(DataServerClientTest, ANewVersionOfTheProgramStartsWithoutCopies) {
    Answer = Sign(R"({"Number": 2})");
    LoadFromServer();
    Engine::Application::Version = "1.1.0";
    // Starts as 1.1.0 on the files that 1.0.0 left, and the copy must be gone before any
    // configuration is loaded.
    Start();
    EXPECT_TRUE(Engine::Files::List(Folder / "home", "Sample.json").empty());
    // The version is static and would otherwise stay changed for later tests.
    Engine::Application::Version = "1.0.0";
}

}  // namespace
}  // namespace Vexly::Configurations
