/*
 * Checks what cameras put on a screen of 64 x 64 pixels, and when they may leave it undrawn. Tests
 * set up cameras and squares with the fixture, play frames and then read single pixels, or compare
 * the screen's version to learn whether it was drawn again. With the fixture's camera one unit is
 * one pixel and the origin lies at (32, 32), so a square of 20 reaches 10 pixels to each side.
 * Many tests guard the savings: still scenes, covered cameras, unwatched screens and pictures
 * renewed only in part.
 */
#include <random>

#include "engine/drawing/DrawingFixture.h"

namespace Engine {
namespace {

using CameraTest = DrawingTest;

TEST_F(CameraTest, PlacesOnTheScreenAndInTheWorldAgree) {
    Camera& camera = AddCamera();
    camera.SetViewport({0.5f, 0, 0.5f, 1});
    // Each pair is asked in both directions. The camera stands at z = -10, so a depth of 15 on the
    // screen is z = 5 in the world. (48, 32) is the middle of the viewport, and (64, 64) its
    // corner, 16 to the right and 32 up when one unit is one pixel.
    struct Case {
        bool isOrthographic;
        Vector3 screen;
        Vector3 world;
    };
    // The picture is 32 x 64 pixels, from x = 32 on.
    for (const Case& c : std::vector<Case>{{true, {48, 32, 15}, {0, 0, 5}},
                                           {true, {64, 64, 0}, {16, 32, -10}},
                                           {false, {48, 32, 15}, {0, 0, 5}},
                                           {false, {64, 64, 20}, {10, 20, 10}}}) {
        camera.SetOrthographic(c.isOrthographic);
        // At 90 degrees half the picture's height equals the depth: 20 away, the corner is 20 up
        // and, as the picture is half as wide, 10 to the right.
        camera.SetFieldOfView(90);
        EXPECT_LT(Distance(camera.ScreenToWorld(c.screen), c.world), 1e-4f);
        EXPECT_LT(Distance(camera.WorldToScreen(c.world), c.screen), 1e-4f);
    }
    // The last case left the camera in perspective. The ray is followed to z = 10, where it must
    // meet the corner found above.
    Ray ray = camera.ScreenToRay({64, 64});
    EXPECT_LT(
        Distance(ray.At(ray.direction.z == 0 ? 0 : (10 - ray.origin.z) / ray.direction.z), {10, 20, 10}),
        1e-3f);
}

TEST_F(CameraTest, ATurnedCameraLooksWhereItsObjectDoes) {
    Camera& camera = AddCamera();
    // Turned like this the camera looks along x, so a depth of 7 is x = 7. The right edge, 32 from
    // the middle, points to negative z: -10 - 32 = -42. The scale set next must not count.
    camera.GetTransform().SetLocalEuler({0, 90, 0});
    camera.GetTransform().SetLocalScale({5, 5, 5});
    EXPECT_LT(Distance(camera.ScreenToWorld({64, 32, 7}), {7, 0, -42}), 1e-3f);
}

TEST_F(CameraTest, AnAspectOfItsOwnCountsBeforeTheScreens) {
    Camera& camera = AddCamera();
    // Half the height stays 32 units, so twice that is the right edge, although the screen is
    // square.
    camera.SetAspect(2);
    EXPECT_FLOAT_EQ(camera.ScreenToWorld({64, 32, 0}).x, 64);
}

TEST_F(CameraTest, TransparentThingsAreDrawnFromFarToNear) {
    AddCamera();
    // The squares are made from near to far, so drawing them in that order would put green over
    // red. The distances 5 and 5.01 also demand that the sorting doesn't round.
    AddSquare({0, 0, 5}, 20, Red);
    AddSquare({0, 0, 5.01f}, 30, Green);
    AddSquare({0, 0, 6}, 40, Blue, "Unlit/Opaque");
    Play(1);
    // The half widths are 10, 15 and 20, so steps of 12, 18 and 22 from the middle meet the rim of
    // green, that of blue, and the bare background.
    EXPECT_EQ(ScreenAt(32, 32), Red);
    EXPECT_EQ(ScreenAt(32 + 12, 32), Green);
    EXPECT_EQ(ScreenAt(32 + 18, 32), Blue);
    EXPECT_EQ(ScreenAt(32 + 22, 32), Black);
}

TEST_F(CameraTest, OnlyWhatLiesInViewCountsAsThePicture) {
    Camera& camera = AddCamera();
    MeshRenderer& square = AddSquare({60, 0, 5}, 20, Red);
    for (bool isOrthographic : {true, false}) {
        camera.SetOrthographic(isOrthographic);
        camera.SetFieldOfView(isOrthographic ? 60 : 90);
        // The view ends 32 units from the middle, or in perspective 15, as the square is 15 away
        // and the angle is 90 degrees.
        float border = isOrthographic ? 32 : 15;
        square.GetTransform().SetLocalPosition({border + 20, 0, 5});
        Play(1);
        // The frame before has taken in the new kind of camera, so from here only the square's
        // move can raise the version.
        auto version = Display::GetScreen().GetVersion();
        // The square's near edge is now 5 units beyond the border. At border + 5 it would begin 5
        // units within, enough to cover column 63.
        square.GetTransform().SetLocalPosition({border + 15, 0, 5});
        Play(1);
        EXPECT_EQ(Display::GetScreen().GetVersion(), version) << "it moved outside the view";
        square.GetTransform().SetLocalPosition({border + 5, 0, 5});
        Play(1);
        EXPECT_EQ(ScreenAt(63, 32), Red);
    }
}

TEST_F(CameraTest, WhatIsDrawnAgainInPartEqualsAWholePicture) {
    // The fixed seed repeats the same steps in each run, so the step named by a failure can be
    // reached again.
    std::mt19937 chance(7);
    auto pick = [&](float low, float high) { return std::uniform_real_distribution(low, high)(chance); };
    auto grain = std::make_shared<Texture>(32, 32);
    grain->SetFilter(TextureFilter::Mipmapped);
    for (int i = 0; i < 32 * 32; ++i)
        grain->SetPixel(i % 32, i / 32, Color32(Color{pick(0, 1), pick(0, 1), pick(0, 1), pick(0, 1)}));
    Camera& lower = AddCamera();
    Camera& upper = AddCamera("Upper");
    upper.SetDepth(1);
    upper.SetClear(CameraClear::Depth);
    upper.SetOrthographic(false);
    upper.SetCullingMask({8});
    // Takes the picture to compare with. The cameras draw into it by hand, while the screen gets
    // its picture from the played frames.
    auto whole = std::make_shared<RenderTexture>(64, 64, RenderTexture::Depth::Buffered);
    std::vector<MeshRenderer*> squares;
    std::vector<std::shared_ptr<Texture>> papers;
    for (int i = 0; i < 16; ++i) {
        // Large ones fill much of the screen behind the others, or before them.
        squares.push_back(
            &AddSquare({}, i % 6 ? 10 : 90, Red, i % 5 ? "Vexly/Unlit Transparent" : "Unlit/Opaque"));
        auto paper = std::make_shared<Texture>(32, 32);
        // Numbers 0, 4, 8 and 12 get a paper of their own, which is painted on below; the rest
        // share the grain.
        squares.back()->GetMaterial()->SetMainTexture(i % 4 ? grain : papers.emplace_back(paper));
        squares.back()->GetMaterial()->SetTextureScale(Shader::MainTexture, {1, i % 3 ? 1 : 0.6f});
        squares.back()->GetObject().SetLayer(i % 3 ? 0 : 8);
    }
    for (int step = 0; step < 200; ++step) {
        // One to four squares change per step, as step % 4 may be zero and zero still counts.
        for (int moves = step % 4; moves >= 0; --moves) {
            MeshRenderer& square = *squares[chance() % squares.size()];
            square.GetTransform().SetLocalPosition({pick(-35, 35), pick(-35, 35), pick(-9, 9)});
            square.GetTransform().SetLocalEuler({pick(-60, 60), 0, pick(0, 90)});
            square.SetSortingOrder(static_cast<int>(chance() % 3));
            // This is false one time in four, so squares also vanish and come back.
            square.SetEnabled(chance() % 4);
        }
        for (int strokes = step % 3; strokes > 0; --strokes) {
            // The highest start is 28, so a stroke of three pixels stays within the 32 of the
            // paper.
            int x = static_cast<int>(chance() % 29);
            int y = static_cast<int>(chance() % 29);
            Texture& paper = *papers[chance() % papers.size()];
            Image& picture = paper.EditPart({x, y, x + 3, y + 3});
            for (int i = 0; i < 9; ++i)
                picture.Set(x + i % 3, y + i / 3, Color32(Color{pick(0, 1), 1, 0, 1}));
        }
        // What hasn't moved for long is remembered with the background.
        Play(step % 8 ? 1 : 70);
        // Drawing by hand doesn't sort the cameras, so they stand here in the order of their
        // depth. Each gets its target back afterwards, or the next frame would miss the screen.
        for (Camera* camera : {&lower, &upper}) {
            camera->SetTargetTexture(whole);
            camera->Render();
            camera->SetTargetTexture(nullptr);
        }
        // The pixels must be equal exactly. The first difference ends the test, since the steps
        // build on one another.
        ASSERT_EQ(whole->GetPixels(), Display::GetScreen().GetPixels()) << "step " << step;
    }
}

TEST_F(CameraTest, AtTheSameDistanceTheSortingOrderDecides) {
    AddCamera();
    // Red is made first and would lie beneath green; only its order lifts it. Once both have order
    // 1, the one made later is on top again.
    AddSquare({0, 0, 5}, 20, Red).SetSortingOrder(1);
    MeshRenderer& later = AddSquare({0, 0, 5}, 20, Green);
    Play(1);
    EXPECT_EQ(ScreenAt(32, 32), Red);
    later.SetSortingOrder(1);
    Play(1);
    EXPECT_EQ(ScreenAt(32, 32), Green);
}

TEST_F(CameraTest, OpaqueThingsHideWhatIsBehindThem) {
    AddCamera();
    AddSquare({0, 0, 5}, 20, Red, "Unlit/Opaque");
    // Green has no opaque material, so it isn't the sorting among transparent things that hides it
    // here but the depth that red has left.
    AddSquare({0, 0, 6}, 40, Green);
    Play(1);
    EXPECT_EQ(ScreenAt(32, 32), Red);
    EXPECT_EQ(ScreenAt(32 + 15, 32), Green);
}

TEST_F(CameraTest, CamerasDrawOverEachOtherByDepth) {
    // The upper camera is made first, so its depth alone must bring it on top.
    Camera& upper = AddCamera("Upper");
    upper.SetDepth(1);
    upper.SetCullingMask({1u << 8});
    // This keeps the lower camera's colours but forgets its distances, so green at z = 10 shows
    // over red at z = 0 although it is farther away.
    upper.SetClear(CameraClear::Depth);
    Camera& lower = AddCamera("Lower");
    lower.SetCullingMask({1u << 0});
    lower.SetBackground(Color(Blue));
    AddSquare({0, 0, 0}, 20, Red, "Unlit/Opaque");
    AddSquare({5, 0, 10}, 10, Green).GetObject().SetLayer(8);
    Play(1);
    EXPECT_EQ(ScreenAt(32 + 5, 32), Green);
    EXPECT_EQ(ScreenAt(32 - 5, 32), Red);
    EXPECT_EQ(ScreenAt(5, 5), Blue);
}

TEST_F(CameraTest, AViewportBoundsDrawingAndClearing) {
    AddCamera().SetBackground(Color(Blue));
    Camera& inset = AddCamera("Inset");
    inset.SetDepth(1);
    inset.SetViewport({0, 0, 0.5f, 0.5f});
    inset.SetBackground(Color(Green));
    // Far larger than the screen, it fills whatever a camera shows of it.
    AddSquare({0, 0, 0}, 200, Red).GetObject().SetLayer(8);
    inset.SetCullingMask({1u << 8});
    Play(1);
    // Column 31 is the last of the inset, and 32 the first that belongs to the other camera alone.
    EXPECT_EQ(ScreenAt(31, 31), Red);
    EXPECT_EQ(ScreenAt(32, 31), Red);
}

// Notes the middle pixel of the target each time its camera has finished. On a camera's object it
// also makes the picture wanted, which the tests of the unwatched screen make use of.
class Photographer : public Component, public CameraListener {
public:
    void OnCameraRendered(Camera& camera) override { Seen.push_back(camera.GetTarget().GetPixel(32, 32)); }
    std::vector<Color32> Seen;
};

TEST_F(CameraTest, ListenersSeeTheFinishedPicture) {
    Camera& camera = AddCamera();
    Photographer& photographer = camera.GetObject().Add<Photographer>();
    AddSquare({}, 20, Red);
    Play(2);
    // There are two entries although nothing moved in the second frame: a listener hears of each
    // frame.
    EXPECT_EQ(photographer.Seen, (std::vector{Red, Red}));
}

TEST_F(CameraTest, AnUnwatchedScreenIsDrawnForListenersAndWhereThePastShowsThrough) {
    Camera& camera = AddCamera();
    // Each call brings another colour than the last, so the pixel tells whether this frame was
    // drawn.
    auto drawsInNextFrame = [&](Color color) {
        camera.SetBackground(color);
        Play(1);
        return ScreenAt(32, 32) == Color32(color);
    };
    ASSERT_TRUE(drawsInNextFrame(Color(Blue)));
    Display::SetWatched(false);
    EXPECT_FALSE(drawsInNextFrame(Color(Red)));
    // No camera clears the strip above 0.9, so what was drawn there before stays visible. Leaving
    // out a frame could then change later pictures.
    camera.SetViewport({0, 0, 1, 0.9f});
    EXPECT_TRUE(drawsInNextFrame(Color(Green)));
    camera.SetViewport({0, 0, 1, 1});
    EXPECT_FALSE(drawsInNextFrame(Color(Blue)));
    camera.GetObject().Add<Photographer>();
    EXPECT_TRUE(drawsInNextFrame(Color(Red)));
    // The display is shared, so the next test would otherwise begin with an unwatched screen.
    Display::SetWatched(true);
}

TEST_F(CameraTest, ATextureIsDrawnWhenItsCameraOrTheScreenIsWanted) {
    Camera& screen = AddCamera();
    Camera& camera = AddCamera("Lens");
    auto texture = std::make_shared<RenderTexture>(8, 8);
    camera.SetTargetTexture(texture);
    auto drawsInNextFrame = [&](Color color) {
        camera.SetBackground(color);
        Play(1);
        return texture->GetPixel(4, 4) == Color32(color);
    };
    ASSERT_TRUE(drawsInNextFrame(Color(Blue)));
    Display::SetWatched(false);
    EXPECT_FALSE(drawsInNextFrame(Color(Red)));
    // It is the screen's camera that leaves a strip now. The screen has to be drawn again, and the
    // texture along with it, though nobody listens to the lens.
    screen.SetViewport({0, 0, 1, 0.9f});
    EXPECT_TRUE(drawsInNextFrame(Color(Green)));
    screen.SetViewport({0, 0, 1, 1});
    EXPECT_FALSE(drawsInNextFrame(Color(Blue)));
    camera.GetObject().Add<Photographer>();
    EXPECT_TRUE(drawsInNextFrame(Color(Red)));
    Display::SetWatched(true);
}

TEST_F(CameraTest, ACameraDrawsByHandIntoATexture) {
    Camera& camera = AddCamera();
    // Switched off, it draws in no played frame, but Render still works.
    camera.SetEnabled(false);
    AddSquare({-8, 0, 0}, 16, Red);
    auto texture = std::make_shared<RenderTexture>(32, 16);
    camera.SetTargetTexture(texture);
    camera.SetBackground(Color::Clear);
    // Half the height is 8 units, so one unit is one pixel and the texture shows x from -16 to 16.
    // The square reaches from -16 to 0 and fills columns 0 to 15.
    camera.SetOrthographicSize(8);
    camera.Render();
    EXPECT_EQ(texture->GetPixel(15, 8), Red);
    EXPECT_EQ(texture->GetPixel(16, 8), Color32(0, 0, 0, 0));
    camera.SetClear(CameraClear::Nothing);
    // The camera goes 16 to the left, so the square appears in columns 16 to 31. Column 15 keeps
    // its red from the first picture, as nothing is cleared.
    camera.GetTransform().SetLocalPosition({-16, 0, -10});
    camera.Render();
    EXPECT_EQ(texture->GetPixel(15, 8), Red);
    EXPECT_EQ(texture->GetPixel(16, 8), Red);
}

TEST_F(CameraTest, AScreenShowsWhatACameraFilmsInTheSameFrame) {
    Camera& filming = AddCamera("Filming");
    // By depth it would come after the screen's camera, yet it has to be drawn first, as a square
    // on the screen shows its texture.
    filming.SetDepth(5);
    filming.SetCullingMask({1u << 8});
    filming.SetTargetTexture(std::make_shared<RenderTexture>(8, 8));
    MeshRenderer& filmed = AddSquare({}, 100, Red);
    filmed.GetObject().SetLayer(8);
    AddCamera().SetCullingMask({1u << 0});
    AddSquare({}, 20, {255, 255, 255}).GetMaterial()->SetMainTexture(filming.GetTargetTexture());
    Play(1);
    EXPECT_EQ(ScreenAt(32, 32), Red);
    // Nothing that the screen's camera sees has moved; only the texture has a new content, and
    // that must be enough to draw the screen again.
    filmed.GetMaterial()->SetColor(Color(Green));
    Play(1);
    EXPECT_EQ(ScreenAt(32, 32), Green);
}

TEST_F(CameraTest, AStillSceneIsNotDrawnAgain) {
    AddCamera();
    MeshRenderer& square = AddSquare({}, 20, Red);
    auto texture = std::make_shared<Texture>(1, 1);
    square.GetMaterial()->SetMainTexture(texture);
    auto isDrawnAgain = [] {
        // The version is read just before the frame, so changes made earlier, such as the Clear
        // below, aren't mistaken for drawing.
        auto version = Display::GetScreen().GetVersion();
        Play(1);
        return Display::GetScreen().GetVersion() != version;
    };
    EXPECT_TRUE(isDrawnAgain());
    EXPECT_FALSE(isDrawnAgain());
    texture->SetPixel(0, 0, Red);
    EXPECT_TRUE(isDrawnAgain());
    EXPECT_FALSE(isDrawnAgain());
    square.GetTransform().SetLocalPosition({1, 0, 0});
    EXPECT_TRUE(isDrawnAgain());
    // The scene stands still, but its picture was painted over from elsewhere, so it has to be
    // drawn anew.
    Display::GetScreen().Clear(Color::White);
    EXPECT_TRUE(isDrawnAgain());
}

TEST_F(CameraTest, WhatALaterCameraCoversCostsNothing) {
    AddCamera();
    MeshRenderer& square = AddSquare({}, 20, Red);
    Camera& cover = AddCamera();
    cover.SetDepth(1);
    // With an empty mask it draws no objects; its background alone covers the whole picture below.
    cover.SetCullingMask({0});
    cover.SetBackground(Color(Blue));
    Play(1);
    EXPECT_EQ(ScreenAt(32, 32), Blue);
    auto version = Display::GetScreen().GetVersion();
    square.GetTransform().SetLocalPosition({1, 0, 0});
    Play(1);
    EXPECT_EQ(Display::GetScreen().GetVersion(), version);
    // Half the screen is free again, so the lower camera must make up for the move it was spared.
    // The square now reaches from 23 to 43, and column 34 shows it.
    cover.SetViewport({0, 0, 0.5f, 1});
    Play(1);
    EXPECT_EQ(ScreenAt(16, 32), Blue);
    EXPECT_EQ(ScreenAt(34, 32), Red);
}

TEST_F(CameraTest, TheMainCameraIsTheMarkedOneThatRuns) {
    EXPECT_EQ(Camera::GetMain(), nullptr);
    Camera& camera = AddCamera();
    // A camera doesn't become the main one by being alone; it must be marked.
    EXPECT_EQ(Camera::GetMain(), nullptr);
    camera.SetMain(true);
    EXPECT_EQ(Camera::GetMain(), &camera);
    // The mark remains, but an inactive object's camera doesn't count, so callers have to expect
    // null.
    camera.GetObject().SetActive(false);
    EXPECT_EQ(Camera::GetMain(), nullptr);
}

}  // namespace
}  // namespace Engine
