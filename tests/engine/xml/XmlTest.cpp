/*
 * Parses small documents held in strings and checks what the element tree gives back: lookups by
 * name and depth, the report of unread names, the text written out again, and the errors for
 * damaged input. Each test builds its own root and shares nothing with the others.
 */
#include "engine/xml/Xml.h"

#include <gtest/gtest.h>

#include "engine/base/Errors.h"

namespace Engine {
namespace {

TEST(XmlTest, ReadsElementsByNameAndDepth) {
    XmlElement root = XmlElement::Parse(R"(<?xml version="1.0" encoding="utf-8"?><!-- texts -->
        <texts lang="de"><text id="1">B&#228;r &amp; <b>Wolf</b></text>
            <group><text id="2"><![CDATA[<3>]]></text></group><text/></texts>)");
    EXPECT_EQ(root.GetTag(), "texts");
    EXPECT_EQ(root.GetAttribute("lang"), "de");
    EXPECT_FALSE(root.HasAttribute("Lang"));
    // The text of the nested b element is joined in, and both kinds of entity are decoded.
    EXPECT_EQ(root.GetChild("text").GetText(), "Bär & Wolf");
    EXPECT_EQ(root.GetChildren("text").size(), 2u);
    EXPECT_EQ(root.GetChildren().size(), 3u);
    auto texts = root.GetDescendants("text");
    ASSERT_EQ(texts.size(), 3u);
    EXPECT_EQ(texts[1].GetText(), "<3>");
    EXPECT_FALSE(root.GetChild("missing"));
    // A missing child is an empty element that can be asked further, so a chain of lookups needs
    // no check in between.
    EXPECT_EQ(root.GetChild("missing").GetChild("text").GetAttribute("id"), "");
}

TEST(XmlTest, WhatNobodyAsksForIsToldWithItsLine) {
    XmlElement root = XmlElement::Parse(R"(<animals land="Peru">
        <animal name="Owl"
                colour="brown"/>
        <anmal name="Fox"/>
        <!-- all -->
    </animals>)");
    root.GetAttribute("land");
    EXPECT_EQ(root.GetChildren("animal").at(0).GetAttribute("name"), "Owl");
    EXPECT_EQ(root.FindUnread(), (std::vector<std::string>{"line 2: nothing reads \"colour\"",
                                                           "line 4: nothing reads \"anmal\""}));
}

TEST(XmlTest, WritesWhatItReads) {
    XmlElement root = XmlElement::Create("a");
    root.SetAttribute("b", "<\"1\">");
    root.AddChild("c").SetText("x < y");
    EXPECT_EQ(root.ToText(), R"(<a b="&lt;&quot;1&quot;>"><c>x &lt; y</c></a>)");
    EXPECT_EQ(XmlElement::Parse(root.ToDocumentText()).ToText(), root.ToText());
}

TEST(XmlTest, DamageIsAnErrorThatNamesTheLine) {
    for (const char* damaged : {"", "text", "<a>", "<a></b>", "<a b=1/>"}) {
        EXPECT_THROW(XmlElement::Parse(damaged), FormatError) << damaged;
    }
    try {
        // The wrong closing tag is on the third line, though the element it fails to close was
        // opened on the second.
        XmlElement::Parse("<a>\n<b>\n</c></a>");
        FAIL();
    } catch (const FormatError& error) {
        EXPECT_NE(std::string(error.what()).find("line 3"), std::string::npos) << error.what();
    }
}

TEST(XmlTest, DeclaredEntitiesAreNotReplaced) {
    XmlElement root =
        XmlElement::Parse(R"(<!DOCTYPE a [<!ENTITY e SYSTEM "file:///etc/hostname">]><a>&e;</a>)");
    // The reference stays in the text as it was written, so nothing from the file it names gets
    // in.
    EXPECT_EQ(root.GetText(), "&e;");
}

}  // namespace
}  // namespace Engine
