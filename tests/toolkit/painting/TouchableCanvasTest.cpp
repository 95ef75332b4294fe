/*
 * Drives canvases with simulated fingers and checks where paint appears. Press, Move and Release
 * come from the touch fixture and use places counted from the middle, so a canvas of 256 texels
 * ends at 128 on each side. CreateTouchable connects the canvas to the camera and lets a frame
 * pass before the first touch. One test calls the touch handlers directly, and the last ones
 * concern canvases with zones.
 */
#include "toolkit/painting/TouchableCanvas.h"

#include "toolkit/painting/PaintingFixture.h"
#include "toolkit/painting/ZoneCanvas.h"

namespace Vexly::Gameplay::Drawing {
namespace {

using Engine::Vector2;
using TouchInput::Components::TouchableComponentState;

class TouchableCanvasTest : public PaintingTest {
protected:
    template <class T = TouchableCanvas>
    T& CreateTouchable(const std::function<void(T&)>& prepare = {}) {
        T& canvas = CreateCanvas<T>(256, prepare);
        canvas.Camera = Camera;
        // Otherwise a second finger could end the stroke of the first, and the tests with several
        // fingers need both.
        canvas.CancelPreviousTouches = false;
        Play(1);
        return canvas;
    }
};

TEST_F(TouchableCanvasTest, InkAppearsInTheFrameOfThePress) {
    auto& canvas = CreateTouchable();
    Press(0, {30, 0});
    // The brush reaches 8 texels to each side, so a dot at 30 covers x = 30 but stays clear of 50.
    EXPECT_TRUE(IsPainted(canvas, {30, 0}));
    EXPECT_FALSE(IsPainted(canvas, {50, 0}));
    long dot = CountPainted(canvas);
    Release(0, {30, 0});
    // Lifting the finger where it was pressed adds no paint.
    EXPECT_EQ(CountPainted(canvas), dot);
}

TEST_F(TouchableCanvasTest, EachFingerPaintsAStrokeOfItsOwn) {
    auto& canvas = CreateTouchable();
    Press(0, {-60, 50});
    Press(1, {-60, -50});
    Move(0, {60, 50});
    Move(1, {60, -50});
    EXPECT_TRUE(IsPainted(canvas, {0, 50}));
    EXPECT_TRUE(IsPainted(canvas, {0, -50}));
    // Were the two fingers taken for one stroke, a line between their places would cross the
    // middle.
    EXPECT_FALSE(IsPainted(canvas, {0, 0}));
}

TEST_F(TouchableCanvasTest, AStrokeReachesTheBorderWhereItLeavesAndComesBack) {
    auto& canvas = CreateTouchable();
    Press(0, {0, 0});
    Move(0, {300, 0});
    // The finger is already far outside, but the piece up to the border still has to be painted.
    EXPECT_TRUE(IsPainted(canvas, {120, 0}));
    // This move lies wholly outside and leaves nothing. Only the next one, coming back in, paints
    // from the border at the height of 100.
    Move(0, {300, 100});
    EXPECT_FALSE(IsPainted(canvas, {120, 100}));
    Move(0, {50, 100});
    EXPECT_TRUE(IsPainted(canvas, {120, 100}));
}

TEST_F(TouchableCanvasTest, SwitchedOffItEndsItsStrokesAndRefusesNewOnes) {
    auto& canvas = CreateTouchable();
    Press(0, {0, 0});
    canvas.SetTouchEnabled(false);
    // Switching off has ended the stroke, so neither this move nor the later press may leave
    // paint.
    Move(0, {60, 0});
    Release(0, {60, 0});
    Press(0, {0, 60});
    EXPECT_FALSE(IsPainted(canvas, {40, 0}));
    EXPECT_FALSE(IsPainted(canvas, {0, 60}));
}

TEST_F(TouchableCanvasTest, PaintsBesideTheFingerWithAnOffset) {
    auto& canvas = CreateTouchable();
    canvas.TouchOffset = {0, 40};
    Press(0, {0, 0});
    EXPECT_TRUE(IsPainted(canvas, {0, 40}));
    EXPECT_FALSE(IsPainted(canvas, {0, 0}));
}

// Keeps the states in the order in which they arrive. The argument of a notification has to hold a
// TouchableComponentState.
class Listener : public Patterns::Observer::Observer {
public:
    std::vector<TouchableComponentState> States;

    void OnNotify(Patterns::Observer::ISubject&, const Engine::Value& args) override {
        States.push_back(args.Get<TouchableComponentState>());
    }
};

TEST_F(TouchableCanvasTest, ObserversHearOfEveryTouchEvenOfFingersTooMany) {
    auto& canvas = CreateTouchable();
    auto& listener = Engine::SceneObject::Create("Listener").Add<Listener>();
    canvas.RegisterObserver(listener);
    // Finger 7 is one more than the canvas has strokes for, yet observers are told of it just like
    // finger 0. The handlers are called directly to choose the finger's number freely.
    for (int finger : {0, 7}) {
        TouchInput::TouchEvent touch;
        touch.FingerId = finger;
        canvas.OnTouchBegan(touch);
        canvas.OnTouchMoved(touch);
        canvas.OnTouchEnded(touch);
    }
    using enum TouchableComponentState;
    EXPECT_EQ(listener.States,
              (std::vector{TouchBegan, TouchMoved, TouchEnded, TouchBegan, TouchMoved, TouchEnded}));
}

TEST_F(TouchableCanvasTest, TheCompanionOfAPictureWithoutZonesKeepsItsMask) {
    auto& source = CreateTouchable<ZoneCanvas>();
    auto mask = std::make_shared<Engine::Texture>(1, 1);
    source.Renderer->GetMaterial()->SetTexture("_SrcTex", mask);
    auto& companion = CreateTouchable<ZoneCanvas>();
    companion.ApplyCanvasProperties(source);
    // Neither canvas has been given zones, so the texture already set on the source's material
    // must arrive as the very same object.
    EXPECT_EQ(companion.Renderer->GetMaterial()->GetTexture("_SrcTex"), mask);
}

TEST_F(TouchableCanvasTest, AStrokeStaysInTheZoneWhereItBegan) {
    auto zones = std::make_shared<Engine::Texture>(256, 256);
    // The zones meet at texel 128, the middle, and differ by a single step of green. Telling 100
    // from 101 leaves no room for a tolerance or for blended values.
    for (int i = 0; i < 256 * 256; ++i)
        zones->SetPixel(i % 256, i / 256, {0, static_cast<std::uint8_t>(i % 256 < 128 ? 100 : 101), 0});
    // Brush and zones are set before the canvas becomes active. The custom brush needs the zone
    // shader, which can hold the paint back at the border.
    auto& canvas = CreateTouchable<ZoneCanvas>([&](ZoneCanvas& prepared) {
        auto brush = std::make_shared<Engine::Material>(Engine::Shader::Find(CanvasCamera::ZoneBrushShader));
        brush->SetMainTexture(MakeBrush(16, false));
        prepared.SetCustomBrush(brush);
        prepared.SetDrawingZones(zones);
    });
    Press(0, {-50, 0});
    Move(0, {50, 0});
    // These are texels 126 and 130, close to either side of the border: the stroke fills its own
    // zone up to the edge and stops there.
    EXPECT_TRUE(IsPainted(canvas, {-2, 0}));
    EXPECT_FALSE(IsPainted(canvas, {2, 0}));
    Release(0, {50, 0});
    Press(0, {50, 0});
    EXPECT_TRUE(IsPainted(canvas, {50, 0}));
    // The press in the right zone leaves the paint of the left one alone.
    EXPECT_TRUE(IsPainted(canvas, {-2, 0}));
}

}  // namespace
}  // namespace Vexly::Gameplay::Drawing
