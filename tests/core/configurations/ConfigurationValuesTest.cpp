/*
 * Checks helpers for values that come from JSON: comparing, cloning and writing documents,
 * choosing an address for the platform, and reading a list with a title. The documents are parsed
 * from text in the tests themselves, and just the test of writing needs a folder.
 */
#include <gtest/gtest.h>

#include "core/configurations/JsonFileExtensions.h"
#include "core/configurations/TitledList.h"
#include "core/configurations/UrlMap.h"
#include "core/json/VexlyJson.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Configurations {
namespace {

using Engine::MakeList;
using Engine::MakeTable;
using Extensions::IsEqualByValue;
using Vexly::Json::JsonFile;
using Vexly::Json::JsonFilePtr;
using Vexly::Json::VexlyJsonExtensions::HashtableFromJson;

// The key is no part of the JSON text, so it is set separately; the test of cloning checks that it
// is carried over.
JsonFilePtr MakeDocument(std::string_view json) {
    auto document = std::make_shared<JsonFile>();
    document->SetFileKey("Key");
    document->ParseFromString(json);
    return document;
}

TEST(JsonFileExtensionsTest, ComparesContentWithoutHashes) {
    const std::string base = R"({"a": {"b": [1, null, {"c": "x"}]}, "d": true})";
    // Members may come in another order and ":hash" is skipped at every depth, but the order and
    // length of lists count, "1" is not 1, and a null member differs from a missing one. In the
    // last case ":hash" makes up the number of members while "d" is missing.
    const std::pair<const char*, bool> others[] = {
        {R"({"d": true, "a": {"b": [1, null, {":hash": 2, "c": "x"}]}, ":hash": "h"})", true},
        {R"({"a": {"b": ["1", null, {"c": "x"}]}, "d": true})", false},
        {R"({"a": {"b": [null, 1, {"c": "x"}]}, "d": true})", false},
        {R"({"a": {"b": [1, null, {"c": "x"}, 2]}, "d": true})", false},
        {R"({"a": {"b": [1, null, {"c": "x"}]}, "e": true})", false},
        {R"({"a": {"b": [1, null, {"c": "x"}]}, "d": true, "e": null})", false},
        {R"({"a": {"b": [1, null, {"c": "x"}]}, ":hash": true})", false},
    };
    for (auto [other, isEqual] : others) {
        EXPECT_EQ(IsEqualByValue(MakeDocument(base), MakeDocument(other)), isEqual) << other;
        // Compared both ways, because a walk over one document alone would miss what the other has
        // in addition.
        EXPECT_EQ(IsEqualByValue(MakeDocument(other), MakeDocument(base)), isEqual) << other;
    }
    EXPECT_FALSE(IsEqualByValue(MakeDocument("{}"), nullptr));
    EXPECT_TRUE(IsEqualByValue(MakeTable({{"n", 1}}), MakeTable({{"n", 1.0}})));
}

TEST(JsonFileExtensionsTest, ACloneSharesNothing) {
    auto document = MakeDocument(R"({"rows": [{"x": 1}]})");
    auto copy = Extensions::Clone(document);
    EXPECT_EQ(copy->GetFileKey(), "Key");
    // The path names no index: the list under "rows" is passed through to the row inside it. A
    // shared row would change the first document too.
    JsonFile::SetNestedValue("rows.x", copy->GetValues(), 2);
    EXPECT_EQ(document->ToJson(), R"({"rows":[{"x":1}]})");
    EXPECT_EQ(copy->ToJson(), R"({"rows":[{"x":2}]})");
}

TEST(JsonFileExtensionsTest, WritesForPeopleAndNeverNothing) {
    Engine::TemporaryFolder folder;
    const Engine::Path path = folder / "deep/a.json";
    Extensions::WriteFile(MakeDocument(R"({"a": [1]})"), path);
    // A document without content is not written, so the file from the line before must survive.
    Extensions::WriteFile(std::make_shared<JsonFile>(), path);
    EXPECT_EQ(Engine::Files::ReadText(path), "{\n    \"a\": [\n        1\n    ]\n}");
}

// The tests count as GOOGLEPLAY, so the IOS entry is never taken. A number is not accepted as an
// address, and without a DEFAULT nothing else steps in.
TEST(UrlMapTest, PrefersThePlatformAndFallsBackOnTheDefault) {
    const std::pair<const char*, const char*> maps[] = {
        {R"({"IOS": "i", "GOOGLEPLAY": "g", "DEFAULT": "d"})", "g"},
        {R"({"IOS": "i", "GOOGLEPLAY": "", "DEFAULT": "d"})", "d"},
        {R"({"IOS": "i", "GOOGLEPLAY": 1})", ""},
    };
    for (auto [json, url] : maps) EXPECT_EQ(Json::PlatformSpecificUrl(HashtableFromJson(json)).GetUrl(), url);
}

// A name of the wrong kind is skipped without losing the entries beside it. Entries that are
// missing altogether stay null and don't become an empty list.
TEST(TitledListTest, TakesOnlyWhatHasTheRightKind) {
    Json::TitledList list(HashtableFromJson(R"({"Name": 1, "Entries": [1]})"));
    EXPECT_EQ(list.Name, "");
    EXPECT_EQ(list.Entries->size(), 1u);
    EXPECT_EQ(Json::TitledList(MakeTable()).Entries, nullptr);
}

}  // namespace
}  // namespace Vexly::Configurations
