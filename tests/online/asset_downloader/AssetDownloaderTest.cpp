#include "online/asset_downloader/AssetDownloader.h"

#include "core/json/VexlyJson.h"
#include "engine/device/DeviceInfo.h"
#include "online/OnlineFixture.h"
#include "online/asset_downloader/AssetDirectory.h"
#include "online/asset_downloader/AssetLocator.h"
#include "online/asset_downloader/BulkRequest.h"
#include "online/asset_downloader/Manifest.h"
#include "online/asset_downloader/RequestFactory.h"
#include "online/asset_downloader/RequestHeaders.h"

namespace Vexly::Downloads {
namespace {

using FileIO::Files::Persistent;
using Requests::AssetDownloadRequest;
using Requests::AssetDownloadState;
using Requests::BulkRequest;
using Reply = Engine::LocalHttpServer::Reply;
using Question = Engine::LocalHttpServer::Request;
using Texts = std::vector<std::string>;

std::string ServerUrl;

/// Asks the test's own server.
class LocalRequest : public AssetDownloadRequest {
public:
    using AssetDownloadRequest::AssetDownloadRequest;
    std::string GetRemoteUri() const override { return ServerUrl + GetRelativePath(); }
};

Reply Answer(const Question& question) {
    constexpr const char* Content = "all of the content";
    if (question.target.find("missing") != std::string::npos) return {"no such file", 404};
    bool isPart = question.headers.find("Range: bytes=7-") != std::string::npos;
    if (isPart && question.target == "/lion.bundle") return {Content + 7, 206};
    if (isPart && question.target == "/long.bundle") return {"", 416};
    return {Content};
}

class AssetDownloaderTest : public OnlineTest {
protected:
    AssetDownloaderTest() {
        ServerUrl = Server.GetUrl();
        Requests::RequestFactory::Register<LocalRequest>({".local"});
    }

    static std::shared_ptr<LocalRequest> Start(const std::string& path) {
        auto request = std::make_shared<LocalRequest>(path);
        request->StartDownload();
        return request;
    }
    static FailReason Finish(const std::string& path) {
        auto request = Start(path);
        EXPECT_TRUE(Engine::PlayUntil([&] { return request->IsDone(); }));
        return request->GetFailReason();
    }
    static void Write(const std::string& path, const std::string& content) {
        Engine::Path file = Persistent.GetPath() / path;
        Engine::Files::CreateFolder(file.parent_path());
        Engine::Files::Replace(file, content);
    }
    static std::string Read(const std::string& path) {
        return Persistent.Exists(path) ? Engine::Files::ReadText(Persistent.GetPath() / path) : "nothing";
    }

    Engine::LocalHttpServer Server{Answer};
};

TEST_F(AssetDownloaderTest, AFileComesOnceAndTellsHowFarItIs) {
    Texts told;
    auto request = std::make_shared<LocalRequest>("animals/lion.bundle");
    request->OnProgressUpdated.Add(
        [&](AssetDownloadRequest& r) { told.push_back(r.GetProgress() < 1 ? "a part" : "all"); });
    request->OnSucceeded.Add([&](AssetDownloadRequest&) { told.push_back("succeeded"); });
    request->OnCompleted.Add([&](AssetDownloadRequest&) { told.push_back("completed"); });
    request->StartDownload();
    EXPECT_TRUE(Engine::PlayUntil([&] { return request->IsDone(); }));
    EXPECT_EQ(Texts(told.end() - 3, told.end()), (Texts{"all", "succeeded", "completed"}));
    EXPECT_EQ(Read("animals/lion.bundle"), "all of the content");
    EXPECT_EQ(Finish("animals/lion.bundle"), FailReason::None);
    EXPECT_EQ(Server.GetRequests().back().method, "HEAD");
}

TEST_F(AssetDownloaderTest, WhatFailsLeavesNothingBehind) {
    EXPECT_EQ(Finish("missing.bundle"), FailReason::InvalidResponse);
    EXPECT_EQ(Finish("../../home/saved"), FailReason::InvalidRequest);
    {
        FullDisk full;
        EXPECT_EQ(Finish("lion.bundle"), FailReason::DiskFull);
    }
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::None);
    EXPECT_EQ(Finish("lion.bundle"), FailReason::CannotConnectToInternet);
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
    EXPECT_TRUE(Engine::Files::List(Persistent.GetPath(), "").empty());
}

/// The manifests are read once in a run, so this is one test.
TEST_F(AssetDownloaderTest, TheManifestsSayWhatIsRightAndWhatGoesOn) {
    std::string hash = "38402ae2ceefff602b2b1786e9c4a39c";
    Write("Local.json",
          R"({"lion.bundle": {"hash": "old"}, "whole.bundle": {}, "long.bundle": {}, "bad": 1})");
    Write("Manifest.json", R"({"lion.bundle": {"hash": ")" + hash + R"("}, "whole.bundle": {"hash": ")" +
                               hash + R"("}, "wrong.bundle": {"hash": "other"}, "new.bundle": {"hash": ")" +
                               hash + "\"}}");
    Manifest::ManifestManager::Initialize();
    EXPECT_TRUE(Engine::PlayUntil([] { return Manifest::ManifestManager::IsInitialized(); }));

    // An outdated copy, and the first part of the new one.
    Write("lion.bundle", "outdated");
    Write("Temp/lion.bundle", "all of ");
    EXPECT_EQ(Finish("lion.bundle"), FailReason::None);
    EXPECT_EQ(Read("lion.bundle"), "all of the content");
    EXPECT_NE(Server.GetRequests().back().headers.find("Range: bytes=7-"), std::string::npos);
    // This server doesn't know parts.
    Write("Temp/whole.bundle", "all of ");
    EXPECT_EQ(Finish("whole.bundle"), FailReason::None);
    EXPECT_EQ(Read("whole.bundle"), "all of the content");
    // Nothing is left to send.
    Write("Temp/long.bundle", "all of ");
    EXPECT_EQ(Finish("long.bundle"), FailReason::InvalidResponse);
    EXPECT_EQ(Finish("wrong.bundle"), FailReason::InvalidResponse);
    EXPECT_EQ(Finish("new.bundle"), FailReason::None);
    EXPECT_TRUE(Engine::Files::List(Persistent.GetPath() / "Temp", "").empty());
    EXPECT_EQ(Read("wrong.bundle"), "nothing");

    Engine::Value local = Json::VexlyJson::JSONDecode(Read("Local.json"));
    EXPECT_EQ(
        *local.Find("lion.bundle"),
        Engine::Value(Engine::MakeTable({{"downloading", "False"}, {"exists", "True"}, {"hash", hash}})));
    EXPECT_EQ(*local.Find("new.bundle")->Find("exists"), Engine::Value("False"));
}

TEST_F(AssetDownloaderTest, OnlySoManyRunAtOnce) {
    auto& downloader = AssetDownloader::GetInstance();
    EXPECT_THROW(downloader.SetMaxConcurrentRequests(0), Engine::ArgumentError);
    downloader.SetMaxConcurrentRequests(1);
    auto first = Start("first.bundle");
    auto second = Start("second.bundle");
    auto third = Start("third.bundle");
    EXPECT_TRUE(first->IsDownloading());
    EXPECT_FALSE(second->IsDownloading());
    EXPECT_EQ(downloader.GetRequestState("second.bundle"), AssetDownloadState::Downloading);
    // Both an aborted one and one that ends make room.
    first->AbortRequest();
    EXPECT_EQ(first->GetFailReason(), FailReason::Cancelled);
    EXPECT_TRUE(Engine::PlayUntil([&] { return third->IsComplete(); }));
    EXPECT_TRUE(second->IsComplete());
    first->StartDownload();
    EXPECT_TRUE(Engine::PlayUntil([&] { return first->IsComplete(); }));
    Play(2);
    EXPECT_FALSE(downloader.IsDownloading());
}

TEST_F(AssetDownloaderTest, TwoRequestsForAFileAreOneDownload) {
    int completed = 0;
    auto count = [&](AssetDownloadRequest&) { ++completed; };
    auto first = std::make_shared<LocalRequest>("lion.bundle");
    auto second = std::make_shared<LocalRequest>("lion.bundle");
    first->OnCompleted.Add(count);
    second->OnCompleted.Add(count);
    EXPECT_EQ(first->StartDownload(), first);
    EXPECT_EQ(second->StartDownload(), first);
    EXPECT_TRUE(Engine::PlayUntil([&] { return first->IsDone(); }));
    EXPECT_EQ(completed, 2);
    EXPECT_EQ(Server.GetRequests().size(), 2u);
}

TEST_F(AssetDownloaderTest, TheBackgroundEndsEveryDownload) {
    auto& downloader = AssetDownloader::GetInstance();
    Write("held.bundle", "good");
    auto running = Start("running.bundle");
    downloader.YieldNewRequests();
    auto held = Start("held.bundle");
    EXPECT_EQ(downloader.GetRequestState("held.bundle"), AssetDownloadState::Yielded);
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
        std::size_t ended;
    };
    AssetDownloader::GetInstance().SetMaxConcurrentRequests(1);
    for (const Case& each :
         {Case{{"a.local", "b.local"}, false, FailReason::None, 2},
          Case{{"a.local", "missing.local", "c.local"}, false, FailReason::InvalidResponse, 3},
          Case{{"d.local", "missing.local", "e.local"}, true, FailReason::InvalidResponse, 2},
          Case{{"f.LOCAL", "g.local"}, false, FailReason::InvalidRequest, 1}}) {
        auto bulk = std::make_shared<BulkRequest>("animals", each.paths, each.abortOnFail);
        std::size_t ended = 0;
        float progress = 0;
        bulk->ChildRequestEnded.Add([&](AssetDownloadRequest&) { ++ended; });
        bulk->OnProgressUpdated.Add([&](AssetDownloadRequest& r) {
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
        EXPECT_EQ(progress == 1, !each.abortOnFail);
        EXPECT_TRUE(Engine::PlayUntil([&] { return waiting->IsDone(); }));
        Play(2);
    }
}

TEST_F(AssetDownloaderTest, TheSettingsSayWhereFilesAre) {
    Folder.Write("assets/Initialization/AssetDownloaderConfiguration.json", R"({
        "type": "AssetDownloaderConfiguration", "_remoteHost": "content.test", "_useSubDirectory": true,
        "_subDirectory": "cdn", "_customContentDirectory": true, "_signedCookiePairs": ["a=1", "b=2"]})");
    EXPECT_EQ(AssetLocator::GetRemoteUri(AssetLocator::GetBundlePath("globe")),
              "https://content.test/cdn/" + Engine::Application::Version + "/dev/Bundles/Android/globe");
    EXPECT_EQ(AssetLocator::GetBundlePath("Bundles/Android/x"), "Bundles/Android/x");
    EXPECT_EQ(Persistent.GetPath().filename(), "Content");
    auto headers = Requests::AssetDownloadRequestHeaders().GetHeaders();
    ASSERT_EQ(headers.size(), 1u);
    EXPECT_EQ(headers[0].value, "a=1;b=2");
    Folder.Write("assets/Content/shipped", "");
    EXPECT_EQ(FileIO::Files::GetLocalPath("shipped"), Folder / "assets/Content/shipped");
    Write("shipped", "");
    EXPECT_EQ(FileIO::Files::GetLocalPath("shipped"), Persistent.GetPath() / "shipped");
    EXPECT_EQ(AssetDownloader::GetLocalizedBundleName("animals.bundle", "EN-US"), "animals_en-us.bundle");
}

}  // namespace
}  // namespace Vexly::Downloads
