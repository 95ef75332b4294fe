/*
 * Pins down how loosely typed values from documents are read as the type a caller asks for. The
 * type of the default selects the conversion, and the default is also the answer where a value
 * cannot be converted. Further tests cover the sharing of nested tables, the influence of the
 * language, strict arrays, and what merging and walking leave behind when an error cuts them
 * short.
 */
#include <gtest/gtest.h>

#include <array>
#include <cmath>

#include "core/extensions/EnumerableExtensions.h"
#include "core/extensions/HashtableExtensions.h"
#include "core/extensions/IDictionaryExtensions.h"

namespace Vexly::Extensions {
namespace {

using Engine::ListPtr;
using Engine::MakeList;
using Engine::MakeTable;
using Engine::TablePtr;
using Engine::Value;

// The values have gaps and are declared out of order, so a position can be told from a value.
// Sorted by value, None is at 0, Five at 1 and Ten at 2.
enum class Step { Ten = 10, None = 0, Five = 5 };
// The unnamed parameter serves to select this overload by the type of the enum.
constexpr auto EnumNames(Step) {
    return std::to_array<Engine::EnumName<Step>>(
        {{Step::Ten, "Ten"}, {Step::None, "None"}, {Step::Five, "Five"}});
}

template <class T>
struct Reading {
    Value stored;
    T expected;
};

// T follows from the default value alone, so that argument decides which conversion is tested.
// Each reading gets a table of its own with one entry.
template <class T>
void ExpectReadings(T defaultValue, std::initializer_list<Reading<T>> readings) {
    for (const auto& [stored, expected] : readings) {
        EXPECT_EQ(GetValue(MakeTable({{"key", stored}}), "key", defaultValue), expected)
            << stored.KindName() << " " << testing::PrintToString(expected);
    }
}

TEST(DictionaryExtensionsTest, ReadsWhatDocumentsMean) {
    // Text is trimmed and compared without regard to case, but "true" and "false" are the words
    // that count. "no" therefore yields the default, which is true here.
    ExpectReadings(true, {{0.0, false}, {2.0, true}, {" fAlse ", false}, {"no", true}, {{}, true}});
    ExpectReadings(false, {{"TRUE", true}, {"yes", false}, {"1", false}, {MakeList(), false}});
    // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4. Text must be a whole
    // number, so "7.0" fails. 2147483647.4 still rounds to the largest int, while 2147483648.0 on
    // the next line is out of range and gives the default.
    ExpectReadings(-1, {{2.5, 2}, {3.5, 4}, {" +7 ", 7}, {"7.0", -1}, {true, 1}, {2147483647.4, 2147483647}});
    ExpectReadings(-1, {{2147483648.0, -1}, {std::nan(""), -1}, {{}, -1}, {MakeTable(), -1}, {"", -1}});
    ExpectReadings(-1.0, {{"1,234.5e1", 12345.0}, {1.25f, 1.25}, {false, 0.0}, {"x", -1.0}, {{}, -1.0}});
    // A stored none reads as empty text, not as the default. A list has no text form here and does
    // give the default.
    ExpectReadings(std::string("-"), {{1.5, "1.5"}, {3.0, "3"}, {true, "True"}, {{}, ""}, {MakeList(), "-"}});
    // A number is a position in the order of values, so 1.0 means Five, and 3.0 is past the end
    // and gives the default. Names must match in case.
    ExpectReadings(Step::Ten, {{1.0, Step::Five}, {" 0 ", Step::None}, {"Five", Step::Five}});
    ExpectReadings(Step::Ten, {{3.0, Step::Ten}, {"five", Step::Ten}, {"3", Step::Ten}, {{}, Step::Ten}});
}

TEST(DictionaryExtensionsTest, TellsAStoredNoneFromAMissingText) {
    using Text = std::optional<std::string>;
    auto table = MakeTable({{"none", {}}, {"list", MakeList()}});
    // With an optional text the stored none stays visible as nullopt, while a missing key or an
    // unsuitable value gives the default.
    EXPECT_EQ(GetValue(table, "none", Text("default")), std::nullopt);
    EXPECT_EQ(GetValue(table, "missing", Text("default")), "default");
    EXPECT_EQ(GetValue(table, "list", Text("default")), "default");
    EXPECT_THROW(GetValue(TablePtr(), "key", 1), Engine::ArgumentNullError);
}

TEST(DictionaryExtensionsTest, SharesStoredTablesAndLists) {
    auto inner = MakeTable();
    auto table = MakeTable({{"table", inner}, {"list", MakeList()}});
    // The very same table is returned, not a copy, so a change made through the result would show
    // in the stored one.
    EXPECT_EQ(GetValue(table, "table", TablePtr()), inner);
    EXPECT_EQ(GetValue(table, "list", TablePtr()), nullptr);
    EXPECT_EQ(GetValue(table, "table", Value()), Value(inner));
}

/// Documents are written once for all devices; what people read follows their language.
TEST(DictionaryExtensionsTest, OnlyTextsMadeOfNumbersFollowTheLanguage) {
    // German writes a decimal comma, which shows in text made from a number. Text that is stored
    // in a document is still read with a point.
    Engine::Culture::SetCurrent(Engine::Culture::Get("de-DE"));
    auto table = MakeTable({{"number", 1.5}, {"text", "1.5"}});
    EXPECT_EQ(GetValue(table, "number", ""), "1,5");
    EXPECT_EQ(GetValue(table, "text", 0.0), 1.5);
    // The current culture outlasts the test, and other expectations here rely on the invariant
    // one.
    Engine::Culture::SetCurrent(Engine::Culture::Invariant());
}

TEST(DictionaryExtensionsTest, TakesArraysWithoutConversion) {
    auto table = MakeTable({{"texts", MakeList({"a", {}})}, {"numbers", MakeList({1.0})}});
    EXPECT_EQ(GetArray<std::string>(table, "texts", {}), (std::vector<std::string>{"a", ""}));
    EXPECT_EQ(GetArray<int>(table, "missing", {4}), std::vector{4});
    // The stored 1.0 is refused as an int, although GetValue would convert it. A none among texts
    // still becomes an empty one.
    EXPECT_THROW(GetArray<int>(table, "numbers", {}), Engine::InvalidCastError);
}

TEST(DictionaryExtensionsTest, MergesUntilAKeyClashes) {
    using Map = std::map<std::string, int>;
    Map map{{"b", 1}};
    const Map more{{"a", 2}, {"b", 2}, {"c", 2}};
    EXPECT_THROW(AddRange(map, more, false), Engine::ArgumentError);
    // The map is walked in key order: "a" is added, "b" clashes and "c" is not reached. What was
    // added before the error stays.
    EXPECT_EQ(map, (Map{{"a", 2}, {"b", 1}}));
    AddRange(map, more, true);
    EXPECT_EQ(map, more);
}

TEST(DictionaryExtensionsTest, ConvertsEveryEntry) {
    auto doubled = [](const Value& value) { return value.AsNumber() * 2; };
    EXPECT_EQ(ToDictionary<double>(MakeTable({{"a", 1}, {"b", 2}}), doubled),
              (std::map<std::string, double>{{"a", 2}, {"b", 4}}));
}

TEST(DictionaryExtensionsTest, AnErrorEndsAWalk) {
    std::vector<int> elements{1, 2, 3};
    auto visit = [](int& element) {
        if (element == 2) throw Engine::Error("2");
        element = 0;
    };
    EXPECT_THROW(ForEach(elements, visit), Engine::Error);
    // The 1 was already set to 0 when the 2 raised the error, and the 3 was not visited.
    EXPECT_EQ(elements, (std::vector{0, 2, 3}));
}

}  // namespace
}  // namespace Vexly::Extensions
