/*
 * Works the console by simulated touches and judges it by the pixels it draws, not by its data.
 * The fixture opens a headless window, adds the console, plays a frame and taps near the lower
 * left corner; the tests then log messages, play a frame so that they are drawn, and count the
 * rows that show text.
 */
#include "game/ui/InAppConsoleDisplay.h"

#include "core/debugging/Devevid.h"
#include "engine/drawing/Display.h"
#include "toolkit/touch/TouchFixture.h"

namespace Vexly::Gameplay {
namespace {

using Debugging::Devevid;
using Engine::Vector2;

/// Places are in pixels from the upper left corner of the screen.
class InAppConsoleDisplayTest : public TouchInput::TouchWorldTest {
protected:
    InAppConsoleDisplayTest() {
        Engine::Display::Open({.title = "Test", .width = 1024, .height = 768, .isHeadless = true});
        Engine::SceneObject::Create("Console").Add<InAppConsoleDisplay>();
        Play(1);
        Tap({50, 750});
    }

    static void Drag(Vector2 from, Vector2 to) {
        // The whole gesture happens before the one frame that is played, so a tap is a drag that
        // goes nowhere.
        Press(1, ToWorld(from));
        Move(1, ToWorld(to));
        Release(1, ToWorld(to));
        Play(1);
    }
    static void Tap(Vector2 place) { Drag(place, place); }

    /// How many lines below each other have a text, from this one on.
    static int CountLines(float top) {
        // Counting ends at the first row without text. With the title at 0 and one message at
        // 25.5, the row at 51 is blank and the result is 2.
        int count = 0;
        while (HasText(top + static_cast<float>(count) * LineHeight)) ++count;
        return count;
    }

    static constexpr float LineHeight = 25.5f;
    static constexpr float FirstLine = LineHeight;
    static constexpr Vector2 Title{500, 12};
    static constexpr Vector2 Collapse{960, 364};

private:
    // World places start at the centre and grow upwards: (50, 750) becomes (-462, -366).
    static Vector2 ToWorld(Vector2 place) { return {place.x - 512, 384 - place.y}; }
    static bool HasText(float top) {
        // `GetPixel` counts rows from the bottom. For a top of 25.5 this gives 717, and rows 721
        // to 738 are looked at, which leaves out the edges where a neighbouring line could reach
        // in.
        const int bottom = 768 - static_cast<int>(top + LineHeight);
        for (int y = bottom + 4; y < bottom + 22; ++y) {
            for (int x = 0; x < 1024; ++x) {
                if (Engine::Display::GetScreen().GetPixel(x, y).r > 150) return true;
            }
        }
        return false;
    }
};

TEST_F(InAppConsoleDisplayTest, ItsTitleMovesIt) {
    Devevid::Log("A message");
    Play(1);
    EXPECT_EQ(CountLines(0), 2);
    Drag(Title, Title + Vector2{30, 200});
    EXPECT_EQ(CountLines(0), 0);
    // Title and message have both moved down by the 200 pixels of the drag.
    EXPECT_EQ(CountLines(200), 2);
}

TEST_F(InAppConsoleDisplayTest, ATapOnAMessageShowsTheCallsThatLedToIt) {
    Devevid::LogError("An error");
    Play(1);
    EXPECT_EQ(CountLines(FirstLine), 1);
    Tap({100, FirstLine + 10});
    // The calls are listed in rows of their own below the message, and a second tap folds them
    // away.
    EXPECT_GT(CountLines(FirstLine), 5);
    Tap({100, FirstLine + 10});
    EXPECT_EQ(CountLines(FirstLine), 1);
}

TEST_F(InAppConsoleDisplayTest, CollapsedItShowsEqualMessagesOnce) {
    for (int i = 0; i < 3; ++i) Devevid::LogWarning("Again");
    Play(1);
    EXPECT_EQ(CountLines(FirstLine), 3);
    Tap(Collapse);
    EXPECT_EQ(CountLines(FirstLine), 1);
}

TEST_F(InAppConsoleDisplayTest, LongMessagesTakeSeveralLines) {
    Devevid::Log("First\nsecond " + std::string(150, 'm'));
    Play(1);
    // The line break alone makes two rows, so more than three means that the long part was wrapped
    // too.
    EXPECT_GT(CountLines(FirstLine), 3);
}

}  // namespace
}  // namespace Vexly::Gameplay
