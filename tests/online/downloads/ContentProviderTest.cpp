#include "online/downloads/ContentProvider.h"

#include "engine/drawing/Image.h"
#include "online/OnlineFixture.h"

namespace Vexly::Downloads::Requests {
namespace {

using Engine::Path;
using HttpReply = Engine::LocalHttpServer::Reply;
using HttpQuestion = Engine::LocalHttpServer::Request;

class ContentProviderTest : public OnlineTest {
protected:
    ContentProviderTest() {
        ContentProvider::DownloadCompleted = [this](const ContentProvider::Request& request) {
            Ended.push_back(request->GetLocalPath().filename().string() +
                            (request->IsLoadedFromCache() ? " was there" : " came"));
        };
        ContentProvider::DownloadFailed = [this](const ContentProvider::Request& request) {
            Ended.push_back("no " + request->GetRemoteUri().substr(Server.GetUrl().size()) + ": " +
                            std::to_string(request->GetResponseCode()));
        };
    }
    ~ContentProviderTest() override {
        ContentProvider::DownloadCompleted.Clear();
        ContentProvider::DownloadFailed.Clear();
    }

    void Fetch(std::vector<std::string> names) {
        for (std::string& name : names) name = Server.GetUrl() + name;
        bool isOver = false;
        ContentProvider::Download(names, [&] {
            Ended.push_back("over");
            isOver = true;
        });
        EXPECT_TRUE(Engine::PlayUntil([&] { return isOver; }));
    }
    static Path Cached(const std::string& name) { return ContentProvider::GetCacheFolder() / name; }

    Engine::LocalHttpServer Server{[](const HttpQuestion& question) {
        if (question.target.find("missing") != std::string::npos) return HttpReply{"no", 404};
        if (question.target.find("empty") != std::string::npos) return HttpReply{""};
        return HttpReply{"content of " + question.target, 200, "Server: Tests\r\n"};
    }};
    std::vector<std::string> Ended;
};

TEST_F(ContentProviderTest, WhatCameOnceIsNeverFetchedAgain) {
    Fetch({"A%20B/icon.png?size=2"});
    EXPECT_EQ(Engine::Files::ReadText(Cached("A B/icon.png")), "content of /A%20B/icon.png?size=2");
    Fetch({"A B/icon.png"});
    EXPECT_EQ(Ended, (std::vector<std::string>{"over", "icon.png came", "over", "icon.png was there"}));
    EXPECT_EQ(Server.GetRequests().size(), 1u);
}

TEST_F(ContentProviderTest, ABatchEndsWhateverItsFilesDo) {
    struct Case {
        std::vector<std::string> uris;
        std::vector<std::string> ended;
    };
    std::string url = Server.GetUrl();
    for (const Case& each : std::vector<Case>{
             {{}, {"over"}},
             {{"", "no address", "/relative.png"}, {"over"}},
             {{url + "missing.png"}, {"over", "no missing.png: 404"}},
             {{url + "%2e%2e/%2e%2e/save.ssf", ""}, {"over", "no %2e%2e/%2e%2e/save.ssf: -1"}},
             {{url}, {"over", "no : -1"}},
             {{url + "empty.png"}, {"over", "empty.png came"}},
         }) {
        Ended.clear();
        bool isOver = false;
        ContentProvider::Download(each.uris, [&] {
            Ended.push_back("over");
            isOver = true;
        });
        EXPECT_TRUE(Engine::PlayUntil([&] { return isOver; }));
        EXPECT_EQ(Ended, each.ended);
    }
    EXPECT_TRUE(Engine::Files::List(Folder.GetPath(), ".png").empty());
}

TEST_F(ContentProviderTest, BatchesWaitForEachOther) {
    int count = 0;
    ContentProvider::Download({Server.GetUrl() + "same.png", Server.GetUrl() + "same.png"}, [&] {
        EXPECT_TRUE(Engine::Files::Exists(Cached("same.png")));
        EXPECT_EQ(++count, 1);
        ContentProvider::Download({Server.GetUrl() + "third.png"}, [&] { EXPECT_EQ(++count, 3); });
        throw Engine::Error("on purpose");
    });
    ContentProvider::Download({Server.GetUrl() + "second.png"}, [&] { EXPECT_EQ(++count, 2); });
    EXPECT_TRUE(Engine::PlayUntil([&] { return count == 3; }));
    EXPECT_EQ(Engine::Files::List(Folder.GetPath(), ".new").size(), 0u);
}

TEST_F(ContentProviderTest, AServerCanStandABatchOfHundreds) {
    std::vector<std::string> names;
    for (int i = 0; i < 500; ++i) names.push_back("many/" + std::to_string(i) + ".png");
    Fetch(names);
    EXPECT_EQ(Engine::Files::List(Cached("many"), ".png").size(), names.size());
}

TEST_F(ContentProviderTest, AFullDiskLeavesNoPartOfAFile) {
    {
        FullDisk full;
        Fetch({"a.png", "b.png"});
        EXPECT_EQ(Ended.back().substr(0, 2), "no");
    }
    Fetch({"a.png"});
    EXPECT_EQ(Ended.back(), "a.png came");
    EXPECT_EQ(Engine::Files::List(ContentProvider::GetCacheFolder(), "").size(), 1u);
}

TEST_F(ContentProviderTest, APictureIsReadAsItsNameSays) {
    auto png = Engine::EncodePng(Engine::Image(3, 2));
    Engine::Files::CreateFolder(Cached("icons"));
    Engine::Files::Replace(Cached("icons/Lion_Mask.png"), png);
    Engine::Files::Replace(Cached("icons/Lion.png"), png);
    Engine::Files::Replace(Cached("icons/Damaged.png"), "half a pict");
    Fetch({"icons/Lion_Mask.png", "icons/Lion.png", "icons/Damaged.png"});
    auto find = [&](const char* name) {
        return ContentProvider::GetTextureForRemoteURI(Server.GetUrl() + "icons/" + name);
    };
    EXPECT_EQ(find("Lion_Mask.png")->GetKind(), Engine::TextureKind::Alpha);
    EXPECT_EQ(find("Lion.png")->GetKind(), Engine::TextureKind::Rgb);
    EXPECT_EQ(find("Lion.png")->GetWidth(), 3);
    EXPECT_EQ(find("Damaged.png"), nullptr);
    EXPECT_EQ(find("Unknown.png"), nullptr);
    EXPECT_TRUE(Logged.HasProblem("icons/Unknown.png"));
    Fetch({"icons/Damaged.png"});
    EXPECT_EQ(Ended.back(), "Damaged.png came");
}

TEST_F(ContentProviderTest, WhatNobodyKeepsGoesOnceAllHaveSpoken) {
    for (const char* name : {"ads/old.png", "ads/used.png", "ads/film.mp4", "other/old.png"}) {
        Engine::Files::CreateFolder(Cached(name).parent_path());
        Engine::Files::Replace(Cached(name), "content");
    }
    ContentProvider::RequiresCachedAssetCleanup();
    ContentProvider::RequiresCachedAssetCleanup();
    std::string url = Server.GetUrl();
    ContentProvider::CleanupCacheRequestInfo films(url + "ads/{0}");
    films.Uris = {url + "ads/film.mp4"};
    ContentProvider::QueueCachedAssetsCleanup(films);
    EXPECT_TRUE(Engine::Files::Exists(Cached("ads/old.png")));
    ContentProvider::Download({url + "ads/used.png"}, {},
                              ContentProvider::CleanupCacheRequestInfo(url + "ads/{0}"));
    EXPECT_EQ(Engine::Files::List(ContentProvider::GetCacheFolder(), ""),
              (std::vector<Path>{Cached("ads/film.mp4"), Cached("ads/used.png"), Cached("other/old.png")}));
}

}  // namespace
}  // namespace Vexly::Downloads::Requests
