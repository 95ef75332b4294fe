/*
 * Downloads files from a local server over HTTPS into the persistent folder and breaks the way
 * there in many places. A request goes through the shared AssetDownloader, which gives it a place
 * or lets it wait, and ends with a FailReason. Manifests add the hashes that files must have and
 * allow a broken download to go on where it stopped. Frames have to be played for anything to
 * move, so the tests start requests and then play until they are done.
 */
#include "online/asset_downloader/AssetDownloader.h"

#include <gmock/gmock.h>

#include "core/json/VexlyJson.h"
#include "engine/device/DeviceInfo.h"
#include "online/OnlineFixture.h"
#include "online/asset_downloader/AssetDirectory.h"
#include "online/asset_downloader/AssetLocator.h"
#include "online/asset_downloader/BulkRequest.h"
#include "online/asset_downloader/Manifest.h"
#include "online/asset_downloader/RequestHeaders.h"
#include "server/Server.h"

namespace Vexly::Downloads {
namespace {

using FileIO::Files::Persistent;
using Requests::AssetDownloadRequest;
using Requests::AssetDownloadState;
using Requests::BulkRequest;
using Texts = std::vector<std::string>;

// It's 18 characters long, so half a download leaves 9 bytes and the next one asks for the range
// from byte 9.
constexpr const char* Content = "all of the content";
// The manifest gives this hash for files with Content; a file that arrives garbled doesn't match
// it and is refused.
constexpr const char* ContentHash = "38402ae2ceefff602b2b1786e9c4a39c";

class AssetDownloaderTest : public OnlineTest {
protected:
    AssetDownloaderTest() {
        // Downloads use HTTPS, so the server's own certificate has to be trusted before the first
        // request.
        Engine::Http::Trust(Folder / "server/certificate.pem");
        // The setting takes a host without its scheme, so the first 8 characters are cut off. What
        // remains ends with a slash, and "files" follows it directly.
        std::string host = Server.GetSecureUrl().substr(std::string("https://").size());
        UseSettings(R"("_remoteHost": ")" + host + "files\"");
    }

    // Returns at once: the request may be running or waiting for a place.
    static std::shared_ptr<AssetDownloadRequest> Start(const std::string& path) {
        auto request = std::make_shared<AssetDownloadRequest>(path);
        request->StartDownload();
        return request;
    }
    // Plays until the request is done, whether it succeeded or not; None means success.
    static FailReason Finish(const std::string& path) {
        auto request = Start(path);
        EXPECT_TRUE(Engine::PlayUntil([&] { return request->IsDone(); }));
        return request->GetFailReason();
    }
    // Puts a file in place without the downloader, as if an earlier run had left it.
    static void Write(const std::string& path, const std::string& content) {
        Engine::Path file = Persistent.GetPath() / path;
        Engine::Files::CreateFolder(file.parent_path());
        Engine::Files::Replace(file, content);
    }
    static std::string Read(const std::string& path) {
        // A missing file reads as "nothing", which tells it apart from an empty one.
        return Persistent.Exists(path) ? Engine::Files::ReadText(Persistent.GetPath() / path) : "nothing";
    }

    void UseSettings(const std::string& fields) {
        // Drops loaded resources, so that the configuration is read anew from the file written
        // next.
        Engine::Resources::Clear();
        Folder.Write("assets/Initialization/AssetDownloaderConfiguration.json",
                     R"({"type": "AssetDownloaderConfiguration", )" + fields + "}");
    }
    // The version and "dev" are part of the address that the locator builds, so the files must lie
    // under both.
    void Serve(const Texts& paths, const std::string& content = Content) {
        for (const std::string& path : paths)
            Folder.Write("served/files/" + Engine::Application::Version + "/dev/" + path, content);
    }

    OwnServer::Server Server{{Folder / "served", Folder / "server"}};
};

TEST_F(AssetDownloaderTest, AFileComesOnceAndTellsHowFarItIs) {
    Serve({"animals/lion cub.bundle"});
    Texts told;
    auto request = std::make_shared<AssetDownloadRequest>("animals/lion cub.bundle");
    request->OnProgressUpdated.Add(
        [&](AssetDownloadRequest& r) { told.push_back(r.GetProgress() < 1 ? "a part" : "all"); });
    request->OnSucceeded.Add([&](AssetDownloadRequest&) { told.push_back("succeeded"); });
    request->OnCompleted.Add([&](AssetDownloadRequest&) { told.push_back("completed"); });
    request->StartDownload();
    EXPECT_TRUE(Engine::PlayUntil([&] { return request->IsDone(); }));
    // How many progress updates come before isn't fixed, so only the end is compared: full
    // progress, then success, then completion.
    EXPECT_EQ(Texts(told.end() - 3, told.end()), (Texts{"all", "succeeded", "completed"}));
    EXPECT_EQ(Read("animals/lion cub.bundle"), "all of the content");
    EXPECT_EQ(Finish("animals/lion cub.bundle"), FailReason::None);
    // The second time the file is already there. The last request is a HEAD, so the content wasn't
    // sent again.
    EXPECT_EQ(Server.GetRequests().back().Method, "HEAD");
}

TEST_F(AssetDownloaderTest, AStalledDownloadHasTimedOut) {
    Serve({"lion.bundle"});
    Server.Add({"silent", "GET /files"});
    auto request = std::make_shared<AssetDownloadRequest>("lion.bundle");
    request->TimeoutDuration = 1;
    request->StartDownload();
    // The game's time stands nearly still, so only the connection's silence counts.
    for (int i = 0; i < 1000 && !request->IsDone(); ++i) {
        // 1000 frames of 0.00001 seconds make 0.01 seconds of game time, while the pauses add up
        // to at least 10 seconds of real time.
        Play(1, 1e-5f);
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    EXPECT_EQ(request->GetFailReason(), FailReason::TimeOut);
}

TEST_F(AssetDownloaderTest, WhatFailsLeavesNothingBehind) {
    Serve({"lion.bundle"});
    // An error page with the status 200, sent once. The status alone would let it pass as the
    // file.
    Server.Add({"error", "GET /files", 200, 1});
    EXPECT_EQ(Finish("lion.bundle"), FailReason::InvalidResponse) << "a page was taken for the file";
    EXPECT_EQ(Finish("missing.bundle"), FailReason::InvalidResponse);
    // The path leads out of the persistent folder and is refused as a request, not as an answer.
    EXPECT_EQ(Finish("../../home/saved"), FailReason::InvalidRequest);
    {
        // The disk is full just within this block; the destructor brings the usual file system
        // back for what follows.
        FullDisk full;
        EXPECT_EQ(Finish("lion.bundle"), FailReason::DiskFull);
    }
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::None);
    EXPECT_EQ(Finish("lion.bundle"), FailReason::CannotConnectToInternet);
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
    // Neither finished files nor parts of them may remain after the five failures.
    EXPECT_TRUE(Engine::Files::List(Persistent.GetPath(), "").empty());
}

/// The manifests are read once in a run, so this is one test.
TEST_F(AssetDownloaderTest, TheManifestsSayWhatIsRightAndWhatGoesOn) {
    // The entries with this hash are checked against Content on arrival.
    const std::string known = R"({"hash": ")" + std::string(ContentHash) + "\"}";
    Serve({"first.bundle", "cut.bundle", "whole.bundle", "long.bundle", "garbled.bundle", "new.bundle"});
    Serve({"Manifest.json"}, R"({"cut.bundle": )" + known + R"(, "whole.bundle": )" + known +
                                 R"(, "garbled.bundle": )" + known + R"(, "new.bundle": )" + known + "}");
    Write("Manifest.json", "{}");
    // An older state of the local files: cut.bundle has an outdated hash, and "bad" is no table
    // and must do no harm.
    Write("Local.json",
          R"({"cut.bundle": {"hash": "old"}, "whole.bundle": {}, "long.bundle": {}, "bad": 1})");
    // This one has the only place, and waits for the manifest.
    AssetDownloader::GetInstance().SetMaxConcurrentRequests(1);
    auto first = Start("first.bundle");
    Manifest::ManifestManager::Initialize();
    EXPECT_TRUE(Engine::PlayUntil([&] { return first->IsComplete(); }));
    EXPECT_TRUE(Manifest::ManifestManager::IsInitialized());
    const std::string manifest = Read("Manifest.json");
    // A login page in place of the manifest must be refused, and the good manifest from before
    // must stay.
    Serve({"Manifest.json"}, "<html>Please log in</html>");
    EXPECT_EQ(Finish("Manifest.json"), FailReason::InvalidResponse);
    EXPECT_EQ(Read("Manifest.json"), manifest);

    // The connection breaks after half the file. The first try fails but keeps its 9 bytes, and
    // the second adds the rest to them.
    Server.Add({.Kind = "half", .Path = "GET /files", .Times = 1});
    EXPECT_EQ(Finish("cut.bundle"), FailReason::InvalidResponse);
    EXPECT_EQ(Finish("cut.bundle"), FailReason::None);
    EXPECT_EQ(Read("cut.bundle"), Content);
    EXPECT_THAT(Server.GetRequests().back().Headers, testing::Contains(testing::Pair("Range", "bytes=9-")));
    // Here 7 bytes are left from before, but the server ignores the range and sends the whole
    // file. Adding that to the part would give "all of all of the content", so the part has to be
    // replaced.
    Write("Temp/whole.bundle", "all of ");
    Server.Add({.Kind = "whole", .Path = "GET /files", .Times = 1});
    EXPECT_EQ(Finish("whole.bundle"), FailReason::None);
    EXPECT_EQ(Read("whole.bundle"), Content);
    // Nothing is left to send.
    Write("Temp/long.bundle", Content);
    // The part is already as long as the file, so the range begins behind its end. The request
    // fails, and the check of Temp below shows that the part is gone afterwards.
    EXPECT_EQ(Finish("long.bundle"), FailReason::InvalidResponse);
    Server.Add({.Kind = "garbled", .Path = "GET /files", .Times = 1});
    EXPECT_EQ(Finish("garbled.bundle"), FailReason::InvalidResponse);
    // The content came in full but its hash was wrong, so nothing may be put in the file's place.
    EXPECT_EQ(Read("garbled.bundle"), "nothing");
    EXPECT_EQ(Finish("new.bundle"), FailReason::None);
    EXPECT_TRUE(Engine::Files::List(Persistent.GetPath() / "Temp", "").empty());

    Engine::Value local = Json::VexlyJson::JSONDecode(Read("Local.json"));
    // The outdated hash has given way to that of the content that arrived.
    EXPECT_EQ(*local.Find("cut.bundle"),
              Engine::Value(
                  Engine::MakeTable({{"downloading", "False"}, {"exists", "True"}, {"hash", ContentHash}})));
    EXPECT_EQ(*local.Find("new.bundle")->Find("exists"), Engine::Value("False"));

    // Made before the synchronisation starts, and not done until it has ended.
    Manifest::WaitForFileSynchronization synchronised;
    Manifest::ManifestManager::SynchronizeFiles();
    EXPECT_FALSE(synchronised.IsDone());
    EXPECT_TRUE(Engine::PlayUntil([&] { return synchronised.IsDone(); }));
    // The manifest lists this file and it was missing since the garbled try, so synchronising
    // fetches it.
    EXPECT_EQ(Read("garbled.bundle"), Content);
}

TEST_F(AssetDownloaderTest, OnlySoManyRunAtOnce) {
    Serve({"first.bundle", "second.bundle", "third.bundle"});
    auto& downloader = AssetDownloader::GetInstance();
    // With no place at all nothing could ever run, so 0 is refused.
    EXPECT_THROW(downloader.SetMaxConcurrentRequests(0), Engine::ArgumentError);
    downloader.SetMaxConcurrentRequests(1);
    auto first = Start("first.bundle");
    auto second = Start("second.bundle");
    auto third = Start("third.bundle");
    EXPECT_TRUE(first->IsDownloading());
    EXPECT_FALSE(second->IsDownloading());
    // The downloader counts a request that waits for a place as Downloading, while the request
    // itself says that it isn't.
    EXPECT_EQ(downloader.GetRequestState("second.bundle"), AssetDownloadState::Downloading);
    // Both an aborted one and one that ends make room.
    first->AbortRequest();
    EXPECT_EQ(first->GetFailReason(), FailReason::Cancelled);
    EXPECT_TRUE(Engine::PlayUntil([&] { return third->IsComplete(); }));
    // With one place the requests run in the order of their start, so the second has to be
    // complete once the third is.
    EXPECT_TRUE(second->IsComplete());
    // A cancelled request can be started again.
    first->StartDownload();
    EXPECT_TRUE(Engine::PlayUntil([&] { return first->IsComplete(); }));
    Play(2);
    EXPECT_FALSE(downloader.IsDownloading());
}

TEST_F(AssetDownloaderTest, TwoRequestsForAFileAreOneDownload) {
    Serve({"lion.bundle"});
    int completed = 0;
    auto count = [&](AssetDownloadRequest&) { ++completed; };
    auto first = std::make_shared<AssetDownloadRequest>("lion.bundle");
    auto second = std::make_shared<AssetDownloadRequest>("lion.bundle");
    first->OnCompleted.Add(count);
    second->OnCompleted.Add(count);
    EXPECT_EQ(first->StartDownload(), first);
    // StartDownload returns the request that does the work, which for the second is the first.
    EXPECT_EQ(second->StartDownload(), first);
    EXPECT_TRUE(Engine::PlayUntil([&] { return first->IsDone(); }));
    EXPECT_EQ(completed, 2);
    // One download asks twice, with HEAD and with GET; a second download would have added to that.
    EXPECT_EQ(Server.GetRequests().size(), 2u);
}

TEST_F(AssetDownloaderTest, TheBackgroundEndsEveryDownload) {
    auto& downloader = AssetDownloader::GetInstance();
    // A file from before that cancelling the new download mustn't harm.
    Write("held.bundle", "good");
    auto running = Start("running.bundle");
    // From here on new requests are held back, while the one already running goes on.
    downloader.YieldNewRequests();
    auto held = Start("held.bundle");
    EXPECT_EQ(downloader.GetRequestState("held.bundle"), AssetDownloadState::Yielded);
    // Pausing cancels the held request along with the running one, so resuming afterwards must
    // find nothing to start.
    downloader.OnAppPaused(true);
    downloader.ResumeYieldedRequests();
    Play(3);
    for (const auto& request : {running, held}) EXPECT_EQ(request->GetFailReason(), FailReason::Cancelled);
    EXPECT_EQ(Read("held.bundle"), "good");
    EXPECT_FALSE(downloader.IsDownloading());
}

TEST_F(AssetDownloaderTest, ABulkRequestIsOneToItsCaller) {
    struct Case {
        Texts paths;
        bool abortOnFail;
        FailReason reason;
        // How often ChildRequestSucceeded is raised. Without abortOnFail the missing file counts
        // too, so a, missing and c make 3. With it the failure ends the rest, and d alone makes 1.
        // A name that is refused from the start, such as f.BUNDLE, isn't counted.
        std::size_t ended;
    };
    Serve({"a.bundle", "b.bundle", "c.bundle", "d.bundle", "e.bundle", "g.bundle"});
    AssetDownloader::GetInstance().SetMaxConcurrentRequests(1);
    // A missing file gives InvalidResponse, so InvalidRequest for f.BUNDLE means that the name
    // itself was refused.
    for (const Case& each :
         {Case{{"a.bundle", "b.bundle"}, false, FailReason::None, 2},
          Case{{"a.bundle", "missing.bundle", "c.bundle"}, false, FailReason::InvalidResponse, 3},
          Case{{"d.bundle", "missing.bundle", "e.bundle"}, true, FailReason::InvalidResponse, 1},
          Case{{"f.BUNDLE", "g.bundle"}, false, FailReason::InvalidRequest, 1}}) {
        auto bulk = std::make_shared<BulkRequest>("animals", each.paths, each.abortOnFail);
        std::size_t ended = 0;
        float progress = 0;
        bulk->ChildRequestSucceeded.Add([&](AssetDownloadRequest&) { ++ended; });
        bulk->OnProgressUpdated.Add([&](AssetDownloadRequest& r) {
            // Progress may stand still from one update to the next but mustn't fall, even as one
            // child gives way to another.
            EXPECT_GE(r.GetProgress(), progress);
            progress = r.GetProgress();
        });
        bulk->StartDownload();
        EXPECT_EQ(AssetDownloader::GetInstance().GetBulkDownloadRequest("animals"), bulk);
        // It waits for a place that the bulk request has.
        auto waiting = Start(each.paths.back());
        EXPECT_TRUE(Engine::PlayUntil([&] { return bulk->IsDone(); }));
        EXPECT_EQ(bulk->GetFailReason(), each.reason);
        EXPECT_EQ(ended, each.ended);
        // A failed child doesn't keep the progress from reaching 1; an aborted bulk request stays
        // below it.
        EXPECT_EQ(progress == 1, !each.abortOnFail);
        EXPECT_TRUE(Engine::PlayUntil([&] { return waiting->IsDone(); }));
        Play(2);
    }
}

TEST_F(AssetDownloaderTest, TheSettingsSayWhereFilesAre) {
    // Replaces the settings from the constructor, so nothing here asks the local server.
    UseSettings(R"("_remoteHost": "content.test", "_useSubDirectory": true, "_subDirectory": "cdn",
                   "_customContentDirectory": true, "_signedCookiePairs": ["a=1", "b=2"])");
    EXPECT_EQ(AssetLocator::GetRemoteUri(AssetLocator::GetBundlePath("globe")),
              "https://content.test/cdn/" + Engine::Application::Version + "/dev/Bundles/Android/globe");
    // A path that already has the folders in front isn't given them twice.
    EXPECT_EQ(AssetLocator::GetBundlePath("Bundles/Android/x"), "Bundles/Android/x");
    EXPECT_EQ(Persistent.GetPath().filename(), "Content");
    auto headers = Requests::AssetDownloadRequestHeaders().GetHeaders();
    ASSERT_EQ(headers.size(), 1u);
    // The pairs are joined by a semicolon into the value of one header.
    EXPECT_EQ(headers[0].value, "a=1;b=2");
    Folder.Write("assets/Content/shipped", "");
    // The file shipped with the program is used until one of the same name lies in the persistent
    // folder, which then takes its place.
    EXPECT_EQ(FileIO::Files::GetLocalPath("shipped"), Folder / "assets/Content/shipped");
    Write("shipped", "");
    EXPECT_EQ(FileIO::Files::GetLocalPath("shipped"), Persistent.GetPath() / "shipped");
    // The locale is put in small letters before the extension.
    EXPECT_EQ(AssetDownloader::GetLocalizedBundleName("animals.bundle", "EN-US"), "animals_en-us.bundle");
}

}  // namespace
}  // namespace Vexly::Downloads
