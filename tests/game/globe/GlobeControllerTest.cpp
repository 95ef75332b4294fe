/*
 * Turns the globe by finger, by speed and by request, and checks where animals end up and which
 * markers are hidden. Places are world positions: an animal in front has an x near 0 and a z below
 * -600. The last tests add the camera, whose zoom decides about an animal's neighbours and reports
 * when it is finished.
 */
#include "game/globe/GlobeCameraManager.h"
#include "game/globe/GlobeFixture.h"

namespace Vexly::Gameplay {
namespace {

using enum eAnimal;

class GlobeControllerTest : public GlobeTest {
protected:
    GlobeControllerTest() { OpenMenu(); }

    // An up vector with a y of 0.99 leans by about 8 degrees, so a slight tilt still passes.
    static bool IsUpright() { return FindObject("Globe")->GetTransform().GetUp().y > 0.99f; }
    // A hidden marker is recognised by its button, which is switched off.
    static bool IsHidden(eAnimal animal) {
        return !Marker(animal).GetObject().Get<AnimalMarkerButton>()->IsActive();
    }
};

TEST_F(GlobeControllerTest, TurnsInTheFrameInWhichTheFingerMoves) {
    FindComponent<GlobeRotationTouchComponent>()->RegisterTouchComponent();
    Play(1);
    Input::Press(1, {500, 400});
    Play(1);
    // Taken after the press, so the difference is due to the move and the single frame after it.
    float before = PlaceOf(ELEPHANT).x;
    Input::Move(1, {520, 400});
    Play(1);
    EXPECT_GT(PlaceOf(ELEPHANT).x, before + 5) << "it follows the finger to the right";
    Input::Release(1, {520, 400});
}

TEST_F(GlobeControllerTest, ComesToRestUprightAfterAWildSwipe) {
    Globe().SetLinearVelocity({90'000, 40'000});
    Play(1);
    EXPECT_FALSE(Globe().IsAtRest());
    PlaySeconds(10);
    EXPECT_TRUE(Globe().IsAtRest());
    EXPECT_TRUE(IsUpright());
}

TEST_F(GlobeControllerTest, AnimalsOfTheFarNorthStayInReachAfterASwipe) {
    Globe().SnapToBillboard(Globe().GetBillboard(FOX));
    // A speed this small hardly moves the globe, but sets it going, so it has to come to rest
    // again. That must not carry the fox out at the top.
    Globe().SetLinearVelocity({0, 1});
    PlaySeconds(2);
    const Camera* camera = GlobeCameraManager::GetInstance().GetGlobeCamera();
    EXPECT_LT(camera->WorldToViewport(Marker(FOX).GetTransform().GetPosition()).y, 0.9f);
}

TEST_F(GlobeControllerTest, BringsAnAnimalToTheFrontAndSaysSoOnce) {
    std::vector<GlobeBillboard*> arrived;
    GlobeBillboard* tiger = Globe().GetBillboard(TIGER);
    Globe().RotateToBillboard(tiger, 60, [&](GlobeBillboard& billboard) { arrived.push_back(&billboard); });
    PlaySeconds(4);
    // One entry means one call, and it has to name the billboard that was asked for.
    EXPECT_THAT(arrived, testing::ElementsAre(tiger));
    EXPECT_NEAR(PlaceOf(TIGER).x, 0, 1);
    EXPECT_NEAR(PlaceOf(TIGER).y, -112, 1) << "a little below the middle, with room for the animal";
    EXPECT_LT(PlaceOf(TIGER).z, -600);
}

TEST_F(GlobeControllerTest, AFingerEndsATurnSilently) {
    bool hasArrived = false;
    Globe().RotateToBillboard(Globe().GetBillboard(TIGER), 60, [&](auto&) { hasArrived = true; });
    PlaySeconds(0.5f);
    // Takes over while the turn is under way. The test above sees the same turn arrive within 4
    // seconds, so 4.5 are enough to notice a late callback.
    Globe().SetLinearVelocity({500, 0});
    PlaySeconds(4);
    EXPECT_FALSE(hasArrived);
}

TEST_F(GlobeControllerTest, ATappedAnimalStaysInFrontOfAGlobeThatWasRightingItself) {
    // Three frames after a strong push upwards, the globe is tilted and still busy. Snapping has
    // to end that motion, or it would carry the lion away from its place.
    Globe().SetLinearVelocity({0, 30'000});
    Play(3);
    Globe().SnapToBillboard(Globe().GetBillboard(LION));
    PlaySeconds(2);
    EXPECT_NEAR(PlaceOf(LION).y, -112, 1);
}

TEST_F(GlobeControllerTest, HidesWhatStandsBehindIt) {
    Globe().SnapToBillboard(Globe().GetBillboard(ELEPHANT));
    EXPECT_FALSE(IsHidden(ELEPHANT));
    EXPECT_FALSE(IsHidden(LION));
    EXPECT_TRUE(IsHidden(OCTOPUS));
    Globe().SnapToBillboard(Globe().GetBillboard(OCTOPUS));
    EXPECT_TRUE(IsHidden(ELEPHANT));
    EXPECT_FALSE(IsHidden(OCTOPUS));
}

TEST_F(GlobeControllerTest, NeighboursOfAnAnimalComeBackWhenTheCameraLeavesIt) {
    auto& cameras = GlobeCameraManager::GetInstance();
    cameras.ChangeCameraZoomLevel(GlobeCameraManager::eZoomLevel::ZOOMED_IN, true, TIGER);
    Globe().SnapToBillboard(Globe().GetBillboard(TIGER));
    EXPECT_FALSE(IsHidden(TIGER));
    // The panda is hidden because of the close view of the tiger.
    EXPECT_TRUE(IsHidden(PANDA));
    cameras.ChangeCameraZoomLevel(GlobeCameraManager::eZoomLevel::ZOOMED_OUT, false, NONE);
    // Zooming takes up to 1.1 seconds, as the next test shows, and the neighbours are back by
    // then.
    PlaySeconds(1.1f);
    EXPECT_FALSE(IsHidden(PANDA));
}

TEST_F(GlobeControllerTest, TheCameraAimsAtTheAnimalThatItGoesTo) {
    auto& cameras = GlobeCameraManager::GetInstance();
    Globe().SnapToBillboard(Globe().GetBillboard(ELEPHANT));
    int reports = 0;
    // The callback is static and refers to a local variable, so it has to be cleared before the
    // test ends.
    GlobeCameraManager::m_OnZoomFinished = [&] { ++reports; };
    cameras.ChangeCameraZoomLevel(GlobeCameraManager::eZoomLevel::ZOOMED_OUT, false, NONE);
    // No frame has passed: a zoom to the level already reached reports at once.
    EXPECT_EQ(reports, 1) << "it is there already";
    cameras.ChangeCameraZoomLevel(GlobeCameraManager::eZoomLevel::ZOOMED_IN, false, ELEPHANT);
    PlaySeconds(0.9f);
    EXPECT_EQ(reports, 1);
    PlaySeconds(0.2f);
    // More than one further report is allowed; what counts is that none came in the first 0.9
    // seconds.
    EXPECT_GT(reports, 1);
    GlobeCameraManager::m_OnZoomFinished.Clear();
    Vector3 seen = cameras.GetGlobeCamera()->WorldToViewport(Marker(ELEPHANT).GetTransform().GetPosition());
    // In the viewport 0.5 is the middle. Height gets more leeway than width.
    EXPECT_NEAR(seen.x, 0.5f, 0.05f);
    EXPECT_NEAR(seen.y, 0.5f, 0.15f);
    EXPECT_EQ(cameras.GetGlobeCamera()->GetFieldOfView(), 10);
}

}  // namespace
}  // namespace Vexly::Gameplay
