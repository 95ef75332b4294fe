/*
 * Checks in what order an Event calls its handlers, what changes during a raise do and when
 * handlers vanish. Speakers add their letters to the fixture's text, which Raise clears first, so
 * the result lists the calls of one raise in order.
 */
#include "engine/base/Event.h"

#include <gtest/gtest.h>

#include <string>

namespace Engine {
namespace {

struct Speaker : Tracked {
    Speaker(std::string& text, char letter) : said(text), voice(letter) {}
    void Speak() { said += voice; }

    std::string& said;
    char voice;
};

class EventTest : public testing::Test {
protected:
    std::string Raise() {
        _said.clear();
        Happened();
        return _said;
    }

    Event<> Happened;
    std::string _said;
    Speaker _a{_said, 'a'};
    Speaker _b{_said, 'b'};
};

TEST_F(EventTest, OfEqualHandlersTheLatestGoesFirst) {
    Happened.Add(&_a, &Speaker::Speak);
    Happened.Add(&_b, &Speaker::Speak);
    Happened.Add(&_a, &Speaker::Speak);
    EXPECT_EQ(Raise(), "aba");
    // From aba the last a goes, then the first; the third removal finds none and changes nothing.
    for (const char* left : {"ab", "b", "b"}) {
        Happened.Remove(&_a, &Speaker::Speak);
        EXPECT_EQ(Raise(), left);
    }
}

TEST_F(EventTest, WhatAHandlerChangesCountsFromTheNextRaiseOn) {
    HandlerId first = Happened.Add([&] {
        _said += '1';
        Happened.Remove(first);
        Happened.Remove(&_a, &Speaker::Speak);
        Happened.Add(&_b, &Speaker::Speak);
    });
    Happened.Add(&_a, &Speaker::Speak);
    // _a was removed during this raise and is still called, while _b has to wait for the next.
    EXPECT_EQ(Raise(), "1a");
    EXPECT_EQ(Raise(), "b");
}

TEST_F(EventTest, HandlersDieWithTheirObjects) {
    for (int i = 0; i < 20; ++i) {
        Speaker passing(_said, 'c');
        Happened.Add(&passing, &Speaker::Speak);
        Happened.Add([&] { passing.Speak(); }, &passing);
    }
    EXPECT_FALSE(Happened.HasHandlers());
    Happened.Add(&_a, &Speaker::Speak);
    EXPECT_EQ(Raise(), "a");
}

}  // namespace
}  // namespace Engine
