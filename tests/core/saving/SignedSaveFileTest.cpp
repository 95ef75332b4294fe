/*
 * Writes values into a signed save file in a temporary folder and reads them back through a second
 * object on the same path. Trust, version and stored values are what the tests look at. Open can
 * put raw text on the disk first, so a test may start from a hand-made document; without text it
 * starts from whatever the test has left there so far.
 */
#include "core/saving/SignedSaveFile.h"

#include <gtest/gtest.h>

#include <cmath>

#include "core/saving/InvalidSignatureException.h"
#include "engine/culture/Culture.h"
#include "engine/files/FaultyDisk.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Saving::FileStorage {
namespace {

class SignedSaveFileTest : public testing::Test {
protected:
    SignedSaveFile Open(const std::string& text = {}) {
        if (!text.empty()) Engine::Files::Replace(Path, text);
        return SignedSaveFile(Path, {"device"});
    }

    Engine::TemporaryFolder Folder;
    // Built from Folder, so it has to be declared after it.
    const Engine::Path Path = Folder / "file.ssf";
};

TEST_F(SignedSaveFileTest, AMissingFileIsAnEmptyOneNobodyTrusts) {
    SignedSaveFile file = Open();
    file.Load();
    EXPECT_FALSE(file.IsTrusted());
    EXPECT_EQ(file.GetVersion(), 2);
    EXPECT_EQ(file.Load("key", 3), 3);
    EXPECT_TRUE(file.Save());
    EXPECT_TRUE(file.IsTrusted());
}

TEST_F(SignedSaveFileTest, EverythingThatCanBeSavedVerifiesAgain) {
    SignedSaveFile file = Open();
    file.Save("int", 10);
    file.Save("float", 0.1f);
    file.Save("long", std::int64_t{1} << 60);
    file.Save("nan", std::nan(""));
    // Not valid UTF-8, as no character contains ff and f0 needs three more bytes. The test asks
    // that the file still verifies, not what text comes back.
    file.Save("broken text", "a\xff\xf0z");
    file.Save("emoji 🦁", "🦁\n\"\\");
    file.Save("none", Engine::Value());
    file.Save("nested", Engine::MakeTable({{"b", 1}, {"a", Engine::MakeList({true, 2.5f})}}));
    file.Save();
    SignedSaveFile again = Open();
    again.Load();
    EXPECT_TRUE(again.IsTrusted());
    // Compared exactly: the digits on the disk must be enough to give the same float again.
    EXPECT_EQ(again.Load("float", 0.0f), 0.1f);
    EXPECT_EQ(again.Load("emoji 🦁", ""), "🦁\n\"\\");
}

TEST_F(SignedSaveFileTest, NestedTablesVerifyInEveryLanguage) {
    // Czech sorts "ch" after "h", so "chata" follows "Cukr" there but precedes it in English. Keys
    // ordered by culture would change the signed text between writing and reading.
    const auto table = Engine::MakeTable({{"chata", 1}, {"Cukr", 2}, {"a", 3}});
    for (const char* language : {"en-US", "cs-CZ"}) {
        Engine::Culture::SetCurrent(Engine::Culture::Get(language));
        SignedSaveFile file = Open();
        EXPECT_NO_THROW(file.Load()) << language;
        file.Save("nested", Engine::MakeList({table}));
        file.Save();
    }
    Engine::Culture::SetCurrent(Engine::Culture::Invariant());
    SignedSaveFile file = Open();
    EXPECT_NO_THROW(file.Load());
}

TEST_F(SignedSaveFileTest, OnlyFirstVersionsWithNumbersAreTakenWithoutTheirSignature) {
    SignedSaveFile old = Open(R"({"Signed":{"Data":{"a":3},"Version":1},"Signature":"AAAA"})");
    old.Load();
    EXPECT_EQ(old.Load("a", 0), 3);
    EXPECT_EQ(old.GetVersion(), 2);
    // The first Load has written the file anew, which is why a fresh object finds a signature that
    // holds.
    SignedSaveFile upgraded = Open();
    upgraded.Load();
    EXPECT_TRUE(upgraded.IsTrusted());

    // A text in version 1, a wrong signature, none at all, a number in place of the signed table,
    // and an empty document.
    for (const char* refused : {R"({"Signed":{"Data":{"a":"x"},"Version":1},"Signature":"AAAA"})",
                                R"({"Signed":{"Data":{"a":3},"Version":2},"Signature":"?"})",
                                R"({"Signed":{"Data":{"a":3},"Version":2}})", R"({"Signed":7})", "{}"}) {
        SignedSaveFile file = Open(refused);
        EXPECT_THROW(file.Load(), Exceptions::InvalidSignatureException) << refused;
        EXPECT_EQ(file.Load("a", 0), 0);
    }
}

TEST_F(SignedSaveFileTest, AFirstVersionCountsEvenWhenTheDiskIsFull) {
    SignedSaveFile old = Open(R"({"Signed":{"Data":{"a":3},"Version":1},"Signature":"AAAA"})");
    Engine::FaultyDisk disk(Folder.GetPath());
    // Comes after Open, which needs space to write the old document.
    disk.SetFreeSpace(0);
    old.Load();
    EXPECT_EQ(old.Load("a", 0), 3);
    EXPECT_FALSE(old.IsTrusted());
}

TEST_F(SignedSaveFileTest, AValueThatCannotBeWrittenLeavesTheFileAsItWas) {
    SignedSaveFile file = Open();
    file.Save("a", 1);
    file.Save();
    file.Save("b", Engine::Value::Object(1));
    EXPECT_THROW(file.Save(), Engine::IoError);
    // Reads from the disk, since the first object still holds "b" in memory.
    SignedSaveFile again = Open();
    again.Load();
    EXPECT_EQ(again.Load("a", 0), 1);
}

}  // namespace
}  // namespace Vexly::Saving::FileStorage
