/*
 * Checks how a path of cubic segments is measured, divided into points, travelled and edited.
 * Neighbouring segments share an anchor, so one has 4 points and two have 7. PreCalculatePoints
 * fills the line of points from the chosen definition and PointDistance, so the tests call it
 * again after changing either, before they read that line.
 */
#include "toolkit/geometry/BezierPath.h"

#include "engine/Fixture.h"

namespace Vexly::Curves {
namespace {

using Engine::Vector3;

constexpr CurveDefinition AllDefinitions[] = {CurveDefinition::Legacy, CurveDefinition::Segment,
                                              CurveDefinition::Distance};

class BezierPathTest : public Engine::WorldTest {
protected:
    /// A bow from the origin to (1, 0).
    BezierPath& Path = Engine::SceneObject::Create("Path").Add<BezierPath>();
};

TEST_F(BezierPathTest, EachDefinitionMakesItsOwnLineOfPoints) {
    EXPECT_NEAR(Path.GetLength(), 1.8776f, 1e-4f);
    Path.PointDistance = 0.1f;
    // The order counts: PointDistance ends up as 1.8776 / 50 = 0.03755, so Distance must have its
    // turn while it is still 0.1 to get 21 points. The unknown definition 7 leaves just two.
    for (auto [definition, count] : {std::pair(CurveDefinition::Legacy, 51u),
                                     {CurveDefinition::Distance, 21u},
                                     {CurveDefinition::Segment, 52u},
                                     {static_cast<CurveDefinition>(7), 2u}}) {
        Path.SetCurveDefinition(definition);
        Path.PreCalculatePoints();
        EXPECT_EQ(Path.GetPathPoints().size(), count) << Engine::NameOf(definition);
    }
    EXPECT_NEAR(Path.PointDistance, 0.03755f, 1e-5f);
}

TEST_F(BezierPathTest, EvenStepsHaveOneLengthAcrossSegments) {
    // Two straight segments of length 3 meet at a corner. Steps of 0.7 give nine points up to 5.6,
    // and the end makes ten. Point 4 is at 2.8 before the corner, and point 5 at 3.5, which is 0.5
    // beyond it.
    Path.GetPoints() = {{0, 0}, {1, 0}, {2, 0}, {3, 0}, {3, 1}, {3, 2}, {3, 3}};
    Path.SetCurveDefinition(CurveDefinition::Distance);
    Path.PointDistance = 0.7f;
    Path.PreCalculatePoints();
    const auto& points = Path.GetPathPoints();
    ASSERT_EQ(points.size(), 10u);
    EXPECT_NEAR(points[4].x, 2.8f, 1e-4f);
    EXPECT_NEAR(points[5].y, 0.5f, 1e-4f);
    EXPECT_NEAR(points[8].y, 2.6f, 1e-4f);
}

TEST_F(BezierPathTest, SomethingMovesFromOneEndToTheOther) {
    Path.GetTransform().SetLocalPosition({10, 0, 0});
    for (CurveDefinition definition : AllDefinitions) {
        Path.SetCurveDefinition(definition);
        Path.PointDistance = 0.1f;
        Path.PreCalculatePoints();
        // Places outside 0 to 1 are held at the ends.
        EXPECT_EQ(Path.GetPointOnPath(-1, Space::Local), Vector3(0, 0));
        EXPECT_EQ(Path.GetPointOnPath(1, Space::World), Vector3(11, 0));
        // Half of the stored length, which is a little less than the whole way.
        EXPECT_NEAR(Path.GetPointOnPath(0.5f, Space::World).x, 10.48f, 0.01f);
        EXPECT_NEAR(Distance(Path.GetPointOnPath(0.999f, Space::Local), {1, 0}), 0.03f, 0.01f);
        EXPECT_NEAR(Path.GetPointDistance(0.5f, 0.01f), Path.GetLength() / 2, 0.01f);
        // The result is a place along the way between 0 and 1, not a position.
        EXPECT_NEAR(Path.GetNearestPoint({10.5f, 5}, 0.01f, Space::World), 0.51f, 0.021f);
    }
}

TEST_F(BezierPathTest, AStoredLengthIsKept) {
    // Despite its name this is the original's object; Instantiate makes the copy, which must keep
    // the 5 and not measure its points again.
    auto& copy = Path.GetObject();
    Path.SetLength(5);
    EXPECT_EQ(Instantiate(copy).Get<BezierPath>()->GetLength(), 5);
}

TEST_F(BezierPathTest, ANewAnchorKeepsTheShape) {
    Path.SetCurveDefinition(CurveDefinition::Distance);
    Path.PointDistance = 0.1f;
    Path.PreCalculatePoints();
    auto before = Path.GetPathPoints();
    // The one segment is split in two, adding an anchor and two control points. With even
    // distances, points of the same index can be compared before and after.
    Path.Add({0.3f, 0.6f});
    ASSERT_EQ(Path.GetPoints().size(), 7u);
    Path.PreCalculatePoints();
    ASSERT_EQ(Path.GetPathPoints().size(), before.size());
    for (std::size_t i = 0; i < before.size(); ++i)
        EXPECT_LT(Distance(Path.GetPathPoints()[i], before[i]), 1e-3f) << i;
}

TEST_F(BezierPathTest, GrowsAndShrinksAtItsEnd) {
    Path.Extend();
    ASSERT_EQ(Path.GetPoints().size(), 7u);
    Vector3 ahead = Vector3(0.25f, -1).Normalized();
    EXPECT_EQ(Path.GetPoints()[6], Vector3(1, 0) + ahead * 3 - Vector3(2, 0));
    EXPECT_GT(Path.GetLength(), 3);
    Path.Reduce();
    // The second call has nothing to take away, as the last segment always stays.
    Path.Reduce();
    EXPECT_EQ(Path.GetPoints().size(), 4u);
    EXPECT_NEAR(Path.GetLength(), 1.8776f, 1e-4f);

    Path.PreCalculatePoints();
    Vector3 middle = Path.GetPointOnPath(0.5f, Space::Local);
    // With a place given, the new anchor is set into the path there instead of beyond its end.
    Path.Extend(0.5f);
    ASSERT_EQ(Path.GetPoints().size(), 7u);
    EXPECT_EQ(Path.GetPoints()[3], middle);
}

TEST_F(BezierPathTest, NodesMakeAnArc) {
    Path.Extend();
    // Two nodes get a middle one, raised by the height to (1, 1). Each control point lies two
    // thirds of the way from its end to the middle: (2/3, 2/3) and (4/3, 2/3).
    Path.GenerateFourPointBezier({{0, 0}, {2, 0}}, 1, Space::Local);
    EXPECT_EQ(Path.GetPoints(),
              (std::vector<Vector3>{{0, 0}, {2 / 3.0f, 2 / 3.0f}, {4 / 3.0f, 2 / 3.0f}, {2, 0}}));
    Path.GetTransform().SetLocalPosition({1, 1});
    // Less the path's own position, the nodes are (0, 0), (3, 3) and (0, 6), so the control points
    // are (2, 2) and (2, 4).
    Path.GenerateFourPointBezier({{1, 1}, {4, 4}, {1, 7}}, 0, Space::World);
    EXPECT_EQ(Path.GetPoints(), (std::vector<Vector3>{{0, 0}, {2, 2}, {2, 4}, {0, 6}}));
    for (std::size_t count : {1, 4})
        Path.GenerateFourPointBezier(std::vector<Vector3>(count), 0, Space::Local);
    // One node or four are refused with a problem each, and the path stays as it was.
    EXPECT_EQ(Path.GetPoints()[3], Vector3(0, 6));
    EXPECT_EQ(Logged.Problems.size(), 2u);
}

}  // namespace
}  // namespace Vexly::Curves
