/*
 * Draws two strokes in one run, each after a tap at a different end of the same crayon, and
 * compares a pixel of one with a pixel of the other in the picture that the script leaves.
 */
#include "PlayedScript.h"
#include "engine/drawing/Image.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

TEST(ColoringRunTest, ACrayonIsTakenByItsTipAndByItsEnd) {
    TemporaryFolder folder;
    const PlayedScript run(folder.Write("script.txt", R"(# Options: --next Lion
        expect "View MAIN_MENU: Opened" 10
        wait 8
        tap @LionMarker
        expect "View FUN_FACTS: Closed" 30
        wait 1
        tap 820 606 the tip
        drag 380 180 420 180 0.3
        tap 900 340 another crayon
        tap 1010 606 the end
        drag 380 140 420 140 0.3
        wait 0.5
        shot strokes)"));
    ASSERT_EQ(run.Status, 0) << run.GetLog();
    const Image picture = DecodeImage(run.GetResults()["strokes.png"]);
    // Both drags run from x 380 to 420, so 400 is their middle.
    EXPECT_EQ(picture.Get(400, 180), picture.Get(400, 140));
}

}  // namespace
}  // namespace Engine
