/*
 * Runs ContentProvider against a local server and checks what it reports, what it keeps in its
 * cache and when batches end. The fixture's handlers and the batch callback write into one list,
 * Ended, so tests can compare outcomes and their order. Serve puts files on the server, Cache puts
 * them straight into the cache, and Fetch plays frames until the batch is over. A file found in
 * the cache is reported as "was there", a downloaded one as "came".
 */
#include "online/downloads/ContentProvider.h"

#include <gmock/gmock.h>

#include "engine/drawing/Image.h"
#include "online/OnlineFixture.h"
#include "server/Server.h"

namespace Vexly::Downloads::Requests {
namespace {

using Engine::Path;

class ContentProviderTest : public OnlineTest {
protected:
    ContentProviderTest() {
        // The handlers are static but capture this fixture, so the destructor has to clear them
        // before Ended is gone.
        ContentProvider::DownloadCompleted = [this](const ContentProvider::Request& request) {
            Ended.push_back(request->GetLocalPath().filename().string() +
                            (request->IsLoadedFromCache() ? " was there" : " came"));
        };
        ContentProvider::DownloadFailed = [this](const ContentProvider::Request& request) {
            // Cutting off the length of Url assumes that the address begins with it: Url +
            // "missing.png" with a 404 becomes "no missing.png: 404".
            Ended.push_back("no " + request->GetRemoteUri().substr(Url.size()) + ": " +
                            std::to_string(request->GetResponseCode()));
        };
    }
    ~ContentProviderTest() override {
        ContentProvider::DownloadCompleted.Clear();
        ContentProvider::DownloadFailed.Clear();
    }

    // The names are taken by value because they are turned into full addresses in place; the
    // caller's list stays as it was.
    void Fetch(std::vector<std::string> names) {
        for (std::string& name : names) name = Url + name;
        bool isOver = false;
        ContentProvider::Download(names, [&] {
            Ended.push_back("over");
            isOver = true;
        });
        EXPECT_TRUE(Engine::PlayUntil([&] { return isOver; }));
    }
    static Path Cached(const std::string& name) { return ContentProvider::GetCacheFolder() / "files" / name; }
    static void Cache(const std::string& name, Engine::ByteView content) {
        Engine::Files::CreateFolder(Cached(name).parent_path());
        Engine::Files::Replace(Cached(name), content);
    }

    void Serve(const std::vector<std::string>& names) {
        for (const std::string& name : names) Folder.Write("served/files/" + name, Picture);
    }

    const std::string Picture{Engine::ByteView(Engine::EncodePng(Engine::Image(3, 2))).AsText()};
    // The order of these members matters: Url is built from the running Server, which needs Folder
    // from the base class.
    OwnServer::Server Server{{Folder / "served", Folder / "server"}};
    const std::string Url = Server.GetUrl() + "files/";
    std::vector<std::string> Ended;
};

TEST_F(ContentProviderTest, WhatCameOnceIsNeverFetchedAgain) {
    Serve({"A B/icon.png"});
    // The cache name is the decoded path without the query, so this address and the plain one
    // below share the file "A B/icon.png".
    Fetch({"A%20B/icon.png?size=2"});
    EXPECT_EQ(Engine::Files::ReadText(Cached("A B/icon.png")), Picture);
    Fetch({"A B/icon.png"});
    // "over" stands before the file's own report: the batch callback runs before the handler for
    // the last file.
    EXPECT_EQ(Ended, (std::vector<std::string>{"over", "icon.png came", "over", "icon.png was there"}));
    EXPECT_EQ(Server.GetRequests().size(), 1u);
}

// Each case pairs a batch with the reports it must give. Addresses that can't be used are passed
// over without a report, and an empty batch still calls back. A status of 200 is not enough for
// success: the halved cut.png and the error answer for login.png both fail with it. The escaped
// name decodes to "../../save.ssf", which would climb from the cache's "files" folder to above the
// cache, and it fails with -1 instead of an HTTP status.
TEST_F(ContentProviderTest, ABatchEndsWhateverItsFilesDo) {
    struct Case {
        std::vector<std::string> uris;
        std::vector<std::string> ended;
    };
    Serve({"cut.png"});
    Folder.Write("served/files/empty.png", "");
    Server.Add({.Kind = "half", .Path = "/files/cut.png"});
    Server.Add({.Kind = "error", .Path = "/files/login.png", .Number = 200});
    for (const Case& each : std::vector<Case>{
             {{}, {"over"}},
             {{"", "no address", "/relative.png"}, {"over"}},
             {{Url + "missing.png", Url}, {"no missing.png: 404", "over", "no : 404"}},
             {{Url + "cut.png"}, {"over", "no cut.png: 200"}},
             {{Url + "login.png"}, {"over", "no login.png: 200"}},
             {{Url + "%2e%2e/%2e%2e/save.ssf", ""}, {"over", "no %2e%2e/%2e%2e/save.ssf: -1"}},
             {{Url + "empty.png"}, {"over", "empty.png came"}},
         }) {
        Ended.clear();
        bool isOver = false;
        ContentProvider::Download(each.uris, [&] {
            Ended.push_back("over");
            isOver = true;
        });
        EXPECT_TRUE(Engine::PlayUntil([&] { return isOver; }));
        // Either of two files may be the last.
        EXPECT_THAT(Ended, testing::UnorderedElementsAreArray(each.ended));
    }
    // Even empty.png, reported as having come, leaves no picture behind.
    EXPECT_TRUE(Engine::Files::List(Folder / "home", ".png").empty());
}

// Fetches a file twice to see whether the first answer was kept. A page of words under a film's or
// picture's name must not stay in the cache, or it would block the real file later.
TEST_F(ContentProviderTest, WhatCantBeShownIsNotKept) {
    const std::string film =
        Engine::Files::ReadText("tools/server/content/files/Creatives/TRN/TRN_Vid_16x9.mp4");
    // Here the server sends cut.png as a complete answer whose content is half a picture, so the
    // fault shows in the content and not in the transfer.
    struct {
        const char* name;
        std::string content;
        bool isKept;
    } const cases[] = {{"good.mp4", film, true},
                       {"words.mp4", "We are back soon", false},
                       {"words.png", "We are back soon", false},
                       {"cut.png", Picture.substr(0, Picture.size() / 2), false}};
    for (const auto& [name, content, isKept] : cases) {
        Folder.Write(std::string("served/files/") + name, content);
        Fetch({name});
        EXPECT_EQ(Engine::Files::Exists(Cached(name)), isKept) << name;
        // The server's file is replaced by a good picture. A kept file is still reported as "was
        // there", while a rejected one has to be fetched anew.
        Serve({name});
        Fetch({name});
        EXPECT_EQ(Ended.back(), name + std::string(isKept ? " was there" : " came"));
    }
}

TEST_F(ContentProviderTest, BatchesWaitForEachOther) {
    Serve({"same.png", "second.png", "third.png"});
    int count = 0;
    // The same address twice still makes one batch with one callback, and the file is already in
    // place when that callback runs.
    ContentProvider::Download({Url + "same.png", Url + "same.png"}, [&] {
        EXPECT_TRUE(Engine::Files::Exists(Cached("same.png")));
        EXPECT_EQ(++count, 1);
        // Queued from within the first callback, this batch goes behind second.png, which was
        // queued earlier: hence 3 and not 2.
        ContentProvider::Download({Url + "third.png"}, [&] { EXPECT_EQ(++count, 3); });
        // An exception from a callback must not hold up the batches behind it.
        throw Engine::Error("on purpose");
    });
    ContentProvider::Download({Url + "second.png"}, [&] { EXPECT_EQ(++count, 2); });
    EXPECT_TRUE(Engine::PlayUntil([&] { return count == 3; }));
    // No file ending in ".new" may be left once the batches are done.
    EXPECT_EQ(Engine::Files::List(Folder.GetPath(), ".new").size(), 0u);
}

TEST_F(ContentProviderTest, AServerCanStandABatchOfHundreds) {
    std::vector<std::string> names;
    for (int i = 0; i < 200; ++i) names.push_back("many/" + std::to_string(i) + ".png");
    Serve(names);
    // Counting the files in the cache shows that none of the 200 was lost, whatever order they
    // came in.
    Fetch(names);
    EXPECT_EQ(Engine::Files::List(Cached("many"), ".png").size(), names.size());
}

TEST_F(ContentProviderTest, AFullDiskLeavesNoPartOfAFile) {
    Serve({"a.png", "b.png"});
    {
        // The disk counts as full until this object goes at the end of the block.
        FullDisk full;
        Fetch({"a.png", "b.png"});
        // The last entry is a file's report, since "over" comes before it.
        EXPECT_EQ(Ended.back().substr(0, 2), "no");
    }
    Fetch({"a.png"});
    EXPECT_EQ(Ended.back(), "a.png came");
    // One file in the whole cache means that b.png, which failed and was not asked for again, left
    // nothing, not even a partial file.
    EXPECT_EQ(Engine::Files::List(ContentProvider::GetCacheFolder(), "").size(), 1u);
}

TEST_F(ContentProviderTest, APictureIsReadAsItsNameSays) {
    auto png = Engine::EncodePng(Engine::Image(3, 2));
    // Both lion files hold the same bytes, so the different texture kinds found below can come
    // from the names alone: "_Mask" gives Alpha.
    Cache("icons/Lion_Mask.png", png);
    Cache("icons/Lion.png", png);
    Cache("icons/Damaged.png", "half a pict");
    Cache("icons/Huge.png", Engine::EncodePng(Engine::Image(8192, 8192, 1)));
    Fetch({"icons/Lion_Mask.png", "icons/Lion.png", "icons/Damaged.png", "icons/Huge.png"});
    auto find = [&](const char* name) {
        return ContentProvider::GetTextureForRemoteURI(Url + "icons/" + name);
    };
    EXPECT_EQ(find("Lion_Mask.png")->GetKind(), Engine::TextureKind::Alpha);
    EXPECT_EQ(find("Lion.png")->GetKind(), Engine::TextureKind::Rgba);
    EXPECT_EQ(find("Lion.png")->GetWidth(), 3);
    EXPECT_EQ(find("Damaged.png"), nullptr);
    EXPECT_EQ(find("Huge.png"), nullptr);
    EXPECT_EQ(find("Unknown.png"), nullptr);
    EXPECT_TRUE(Logged.HasProblem("icons/Unknown.png"));
    // "came" instead of "was there" shows that the unreadable file had been dropped from the
    // cache, so a good one can take its place.
    Serve({"icons/Damaged.png"});
    Fetch({"icons/Damaged.png"});
    EXPECT_EQ(Ended.back(), "Damaged.png came");
}

TEST_F(ContentProviderTest, WhatNobodyKeepsGoesOnceAllHaveSpoken) {
    for (const char* name : {"ads/old.png", "ads/used.png", "ads/film.mp4", "other/old.png"})
        Cache(name, "content");
    // Two calls mean that two users of the cache must each hand in a list before anything is
    // deleted.
    ContentProvider::RequiresCachedAssetCleanup();
    ContentProvider::RequiresCachedAssetCleanup();

    ContentProvider::CleanupCacheRequestInfo films(Url + "ads/{0}");
    films.Uris = {Url + "ads/film.mp4"};
    ContentProvider::QueueCachedAssetsCleanup(films);
    // One list is still outstanding, so the unused file stays for now.
    EXPECT_TRUE(Engine::Files::Exists(Cached("ads/old.png")));
    // The second list comes with a download, whose own addresses count as used. Cleaning is done
    // by the time Download returns, as no frame is played. "ads/old.png" goes because neither list
    // names it; "other/old.png" stays because it doesn't match the pattern "ads/{0}".
    ContentProvider::Download({Url + "ads/used.png"}, {},
                              ContentProvider::CleanupCacheRequestInfo(Url + "ads/{0}"));
    EXPECT_EQ(Engine::Files::List(ContentProvider::GetCacheFolder(), ""),
              (std::vector<Path>{Cached("ads/film.mp4"), Cached("ads/used.png"), Cached("other/old.png")}));
}

}  // namespace
}  // namespace Vexly::Downloads::Requests
