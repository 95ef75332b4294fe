/*
 * Checks that the bounds of a line follow from its points as given, whatever the transform of its
 * object.
 */
#include "engine/drawing/LineRenderer.h"

#include "engine/drawing/DrawingFixture.h"

namespace Engine {
namespace {

class LineRendererTest : public DrawingTest {};

TEST_F(LineRendererTest, ABandLeadsThroughItsPointsInTheWorld) {
    SceneObject& object = SceneObject::Create("Line");
    object.GetTransform().SetPosition({100, 100, 0});
    object.GetTransform().SetLocalScale({2, 2, 1});
    auto& line = object.Add<LineRenderer>();
    line.SetPositions({{0, 0, -7}, {30, 0, -7}, {60, 0, -7}});
    const Bounds bounds = line.GetBounds();
    EXPECT_EQ(bounds.Center(), (Vector3{30, 0, -7}));
    // The points span 60 in x and the band adds its width of 1 in y. Neither the position of 100
    // nor the scale of 2 may show here.
    EXPECT_EQ(bounds.Size(), (Vector3{60, 1, 0}));
    // One whose ends meet has no width, and still a place.
    line.SetPositions({{5, 5, 0}, {5, 5, 0}});
    EXPECT_EQ(line.GetBounds().Center(), (Vector3{5, 5, 0}));
}

}  // namespace
}  // namespace Engine
