/*
 * Checks how JsonFile finds a document by key, loads it, reads typed values from it and writes
 * into nested tables, together with the decoding of numeric character references. The files lie in
 * a temporary folder that serves as the resource root, so a test decides which candidates exist.
 * Reading and writing follow different rules: a getter throws on a value of the wrong kind, while
 * SetNestedValue converts to the kind already stored, or logs a problem and leaves the table as it
 * was.
 */
#include "core/json/JsonFile.h"

#include "core/Core.h"
#include "core/json/CharacterReferences.h"
#include "core/json/VexlyJson.h"
#include "engine/Fixture.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Json {
namespace {

using Engine::MakeList;
using Engine::MakeTable;
using Engine::Value;

class JsonFileTest : public Engine::WorldTest {
protected:
    // Folder is a member, so it is already constructed when this body hands its path to the
    // resources.
    JsonFileTest() { Engine::Resources::SetRoot(Folder.GetPath()); }

    Engine::TemporaryFolder Folder;
};

TEST_F(JsonFileTest, PrefersTheDocumentOfThisPlatformAndProject) {
    EXPECT_EQ(JsonFile::DefaultPathWithKey("K", true), std::nullopt);
    Folder.Write("Configs/K.json", "{}");
    Folder.Write("Configs/K_GooglePlay.json", "{}");
    EXPECT_EQ(JsonFile::DefaultPathWithKey("K", true), "Configs/K_GooglePlay");
    EXPECT_EQ(JsonFile::DefaultPathWithKey("K", false), "Configs/K");

    Core::RegisterCoreTypes();
    Folder.Write("ProjectNaming/UniqueProjectIdentifier.json",
                 R"({"type": "UniqueProjectIdentifier", "Identifier": "P"})");
    Engine::Resources::Clear();
    // Once the project is known to be P, the name with the platform alone no longer counts:
    // K_GooglePlay.json still exists, yet the plain K is chosen until a name with both platform
    // and project appears.
    EXPECT_EQ(JsonFile::DefaultPathWithKey("K", true), "Configs/K");
    Folder.Write("Configs/K_GooglePlay_P.json", "{}");
    EXPECT_EQ(JsonFile::DefaultPathWithKey("K", true), "Configs/K_GooglePlay_P");
}

TEST_F(JsonFileTest, LoadsWhatShipsAndWhatLiesInAFile) {
    Folder.Write("Configs/AgeGate_GooglePlay.json", R"({"a": 1})");
    Folder.Write("data/CloudSaving.json", R"({"b": 2, ":hash": "x"})");
    JsonFile document;
    document.Initialize("Configs/AgeGate_GooglePlay");
    // The key is the file name without folder, extension and platform suffix.
    EXPECT_EQ(document.GetFileKey(), "AgeGate");
    EXPECT_EQ(document.GetAllKeys(), std::vector<std::string>{"a"});
    document.Initialize(Folder / "data/CloudSaving.json");
    EXPECT_EQ(document.GetFileKey(), "CloudSaving");
    EXPECT_EQ(document.GetHash(), "x");

    // Loads that find nothing, and an empty text, keep the content from before, so "b" is still
    // there. Valid JSON whose root is not a table does replace it, with an empty table.
    document.Initialize("Configs/Missing");
    document.Initialize("/missing.json");
    document.ParseFromString("");
    EXPECT_TRUE(document.ContainsKey("b"));
    document.ParseFromString("[1]");
    EXPECT_EQ(document.ToJson(), "{}");
}

TEST_F(JsonFileTest, ReadsExactlyWhatIsStored) {
    JsonFile document;
    EXPECT_EQ(document.GetIntValue("n", 5), 5);
    document.ParseFromString(R"({"n": -2.9, "huge": 1e20, "t": "text", "none": null, "yes": true})");
    // Integers are cut towards zero, so -2.9 gives -2 and not -3, and a number beyond the range
    // stops at its limit: 1e20 gives 2147483647.
    EXPECT_EQ(document.GetIntValue("n", 5), -2);
    EXPECT_EQ(document.GetIntValue("huge", 5), 2147483647);
    EXPECT_EQ(document.GetDoubleValue("n", 5), -2.9);
    EXPECT_TRUE(document.GetBoolValue("yes", false));
    // The default stands in for a missing key only. A stored null comes back as no text here, and
    // for a double it throws.
    EXPECT_EQ(document.GetStringValue("none", "default"), std::nullopt);
    EXPECT_THROW(document.GetStringValue("n", ""), Engine::InvalidCastError);
    EXPECT_THROW(document.GetDoubleValue("none", 1), Engine::InvalidCastError);
    EXPECT_EQ(document.GetObjectValue("n", {}), Value(-2.9));
}

TEST_F(JsonFileTest, ReplacesCharacterReferences) {
    // The second row spells one character three ways: 128512 is 0x1F600, and the halves 55357 and
    // 56832 (0xD83D and 0xDE00) join to the same code point. A half without its partner becomes
    // U+FFFD. The third row must come back unchanged, since a reference needs digits, a closing
    // semicolon and, for hexadecimal, a small x.
    const std::pair<const char*, const char*> texts[] = {
        {"&#65;&#x42;c", "ABc"},
        {"&#128512; &#55357;&#56832; &#xd83d;&#xDE00; &#55357;", "😀 😀 😀 \uFFFD"},
        {"&#; &#65 &#abc; &#x41 &#X41; &#-1; & &#6", "&#; &#65 &#abc; &#x41 &#X41; &#-1; & &#6"},
    };
    for (auto [source, expected] : texts) EXPECT_EQ(DecodeChars(source), expected);
}

TEST_F(JsonFileTest, AReferenceToAQuotationMarkStaysInsideItsText) {
    JsonFile document;
    // Decoding before parsing would let &#34; end the text early and &#92; escape the closing
    // quotation mark. Inside a text both must arrive as plain characters.
    document.ParseFromString(R"({"a": "say &#34;h&#105;&#x22; &#92;", "b": 1})");
    EXPECT_EQ(document.GetStringValue("a", ""), "say \"hi\" \\");
    EXPECT_EQ(document.GetIntValue("b", 0), 1);
    // Outside a text the same reference does act as a quotation mark, here around the key.
    document.ParseFromString("{&#34;a&#34;: 1}");
    EXPECT_EQ(document.GetIntValue("a", 0), 1);
}

TEST_F(JsonFileTest, WritesIntoNestedTables) {
    struct Case {
        const char* path;
        Value value;
        const char* expected;
    };
    // Spaced as ToJson writes it, so that the cases which must change nothing can compare with
    // this very string. It has to outlive the cases, which keep pointers into it.
    const std::string before = R"({"a":{"b":1}, "list":[10, 20], "rows":[{"x":1}, {"x":2}], "t":"u"})";
    // The stored value decides the conversion: "5" becomes a number at a.b, 3 becomes a text at t,
    // and "x,y" is split at the comma for a list. A path through a list without an index, such as
    // rows.x, writes to both rows. The last four leave the table alone: a missing key, an index
    // past the end, a text that is no number, and a table as the target.
    const Case cases[] = {
        {"a.b", "5", R"({"a":{"b":5}, "list":[10, 20], "rows":[{"x":1}, {"x":2}], "t":"u"})"},
        {"list[1]", 7, R"({"a":{"b":1}, "list":[10, 7], "rows":[{"x":1}, {"x":2}], "t":"u"})"},
        {"list", "x,y", R"({"a":{"b":1}, "list":["x", "y"], "rows":[{"x":1}, {"x":2}], "t":"u"})"},
        {"rows.x", 3, R"({"a":{"b":1}, "list":[10, 20], "rows":[{"x":3}, {"x":3}], "t":"u"})"},
        {"rows[1].x", 3, R"({"a":{"b":1}, "list":[10, 20], "rows":[{"x":1}, {"x":3}], "t":"u"})"},
        {"t", 3, R"({"a":{"b":1}, "list":[10, 20], "rows":[{"x":1}, {"x":2}], "t":"3"})"},
        {"a.c", 3, before.c_str()},
        {"list[2]", 3, before.c_str()},
        {"a.b", "x", before.c_str()},
        {"a", 3, before.c_str()},
    };
    for (const Case& c : cases) {
        // SetNestedValue changes the table in place, so the cases must not share one.
        auto table = VexlyJsonExtensions::HashtableFromJson(before);
        JsonFile::SetNestedValue(c.path, table, c.value);
        EXPECT_EQ(VexlyJsonExtensions::ToJson(table), c.expected) << c.path;
    }
    EXPECT_TRUE(Logged.HasProblem("Unable to convert \"x\""));
    EXPECT_TRUE(Logged.HasProblem("is unsupported"));
}

}  // namespace
}  // namespace Vexly::Json
