/*
 * Pins down what VexlyJson accepts, rejects and writes. Decoding forgives missing or surplus
 * commas and trailing text, but a malformed value makes the whole result none. Success and the
 * error position are static state of the last decode, so they are read before the next call.
 * Encoding is checked for exact text and for reading back to an equal value, and gives an empty
 * text when something cannot be written.
 */
#include "core/json/VexlyJson.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

namespace Vexly::Json {
namespace {

using Engine::MakeList;
using Engine::MakeTable;
using Engine::Value;

struct Reading {
    std::string text;
    Value expected;
};

TEST(VexlyJsonTest, ReadsLenientlyWhereDocumentsAreSloppy) {
    const double smallest = std::numeric_limits<double>::denorm_min();
    // Some results are easy to miss: reading stops after the first value, the last of two equal
    // keys wins, an unknown escape such as \q vanishes, and a minus after the digits negates, so
    // 5- is -5. Too small a number becomes 0. Lone surrogates and broken UTF-8 bytes turn into
    // U+FFFD, one for each of the three bytes ED A0 BD.
    const Reading readings[] = {
        {"42", 42.0},
        {" \t\r\n\"a\"", "a"},
        {"null", {}},
        {"nullx", {}},
        {"[1,2] and more", MakeList({1.0, 2.0})},
        {"[,1,,2 true,]", MakeList({1.0, 2.0, true})},
        {R"({,"a":1 "b":{} "a":2,})", MakeTable({{"a", 2.0}, {"b", MakeTable()}})},
        {R"("\"\\\/\b\f\n\r\t\q\u0041\u00e9")", "\"\\/\b\f\n\r\tAé"},
        {R"(["-","5-",-.5,1.,5-,1e-400,4.9E-324])", MakeList({"-", "5-", -0.5, 1.0, -5.0, 0.0, smallest})},
        {R"("\ud83d\udc18 \ud83d \udc18\ud83d")", "🐘 \uFFFD \uFFFD\uFFFD"},
        {"\"caf\xC3\xA9 \xC3 \xED\xA0\xBD\"", "café \uFFFD \uFFFD\uFFFD\uFFFD"},
    };
    for (const Reading& reading : readings) {
        EXPECT_EQ(VexlyJson::JSONDecode(reading.text), reading.expected) << reading.text;
        EXPECT_TRUE(VexlyJson::LastDecodeSuccessful()) << reading.text;
    }
}

TEST(VexlyJsonTest, AMalformedDocumentGivesNoneAndTheIndexInUnits) {
    // Far deeper than the decoder goes: it gives up at index 256, so a hostile depth cannot
    // exhaust the stack.
    const std::string deep(100'000, '[');
    // The index counts UTF-16 units and is -1 on success. In ["é🐘", : the é takes one unit and the
    // elephant two, which puts the colon at 8; in bytes it would be at 11. A bad number or escape
    // is reported where it starts, an unfinished document at its end.
    const std::pair<std::string, int> documents[] = {
        {"", 0},         {"   ", 3},        {"[1,2", 4},        {R"({"a":[1})", 7},
        {"\"open", 5},   {"\"é🐘\" :", -1},  {"[\"é🐘\", :", 8},  {"[1-2]", 1},
        {"[-]", 1},      {"[1e400]", 1},    {R"("\u12g4")", 1}, {R"("\u12)", 1},
        {R"({1:2})", 1}, {R"({"a" 1})", 5}, {"\"\\", 1},        {deep, 256},
    };
    for (const auto& [text, index] : documents) {
        bool isNone = VexlyJson::JSONDecode(text).IsNone();
        EXPECT_EQ(isNone, index != -1) << text.substr(0, 20);
        EXPECT_EQ(VexlyJson::LastErrorIndex, index) << text.substr(0, 20);
    }
}

TEST(VexlyJsonTest, WritesNumbersAsTheShortestTextThatReadsBack) {
    // Exponents appear from 1E+15 upwards and below 0.0001, with at least two digits. The float
    // 0.1f is widened to double first, which brings out the digits that 0.1 itself does not show.
    const std::pair<Value, std::string> numbers[] = {
        {3, "3"},
        {-0.5, "-0.5"},
        {0.1, "0.1"},
        {0.1f, "0.10000000149011612"},
        {1e20, "1E+20"},
        {0.00001, "1E-05"},
        {0.0001, "0.0001"},
        {1e15, "1E+15"},
        {123456789012345.0, "123456789012345"},
        {1 / 3.0, "0.33333333333333331"},
        {std::nan(""), "NaN"},
        {-INFINITY, "-Infinity"},
    };
    for (const auto& [number, text] : numbers) EXPECT_EQ(VexlyJson::JSONEncode(number), text);
}

TEST(VexlyJsonTest, ReadsWhatItWrites) {
    auto document = MakeTable({{"é \"quoted\" \x01\x7F", "🐘/\\\n"},
                               {"numbers", MakeList({1.5, -1e300, 5e-324, HUGE_VAL, 0.1, 1.0 / 3})},
                               {"nested", MakeTable({{"empty", MakeList()}, {"none", {}}, {"no", false}})}});
    EXPECT_EQ(VexlyJson::JSONDecode(VexlyJson::JSONEncode(document)), Value(document));
    EXPECT_EQ(VexlyJson::JSONDecode(VexlyJson::JSONEncode(document, true)), Value(document));
}

TEST(VexlyJsonTest, WhatNoDocumentCanHoldGivesNoText) {
    EXPECT_EQ(VexlyJson::JSONEncode(MakeList({1, MakeTable({{"a", Value::Object(this)}})})), "");
    auto itself = MakeList();
    // The list now contains itself, so the encoder must give up instead of descending without end.
    itself->push_back(itself);
    EXPECT_EQ(VexlyJson::JSONEncode(itself), "");
    // Breaks the cycle; otherwise the list would keep itself alive.
    itself->clear();
}

TEST(VexlyJsonTest, SortsKeysInTheOrderOfTheLanguage) {
    auto table = MakeTable({{"b", MakeTable({{"z", 1}, {"Y", 2}})}, {"é", 3}, {"A", 4}, {"f", 5}});
    EXPECT_EQ(VexlyJsonExtensions::ToJson(table), R"({"b":{"z":1, "Y":2}, "\u00e9":3, "A":4, "f":5})");
    // Sorting reaches nested tables too and is not by character code, which would put é after f.
    // Without it, the keys keep the order of insertion.
    EXPECT_EQ(VexlyJsonExtensions::ToJson(table, true), R"({"A":4, "b":{"Y":2, "z":1}, "\u00e9":3, "f":5})");
}

TEST(VexlyJsonTest, FormatsInIndentedLines) {
    // The first text ends in an escaped backslash, so the quotation mark after it closes; in the
    // second the mark is escaped and does not. Confusing them would break lines inside a text.
    EXPECT_EQ(VexlyJson::JSONFormat(R"({"a":1, "b":["{ , \\", "\": "]})"), R"({
    "a": 1,
    "b": [
        "{ , \\",
        "\": "
    ]
})");
    EXPECT_EQ(VexlyJson::JSONFormat("{}"), "{\n    \n}");
}

}  // namespace
}  // namespace Vexly::Json
