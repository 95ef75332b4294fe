/*
 * Checks how an outline becomes triangles, and how a Polygon component passes its shape on to its
 * mesh, its collider and its answers about points. The triangulation is called directly with plain
 * lists, while the other tests share the L that Create builds. Tests that change the polygon's
 * fields call Refresh before they look at the results.
 */
#include "toolkit/geometry/Polygon.h"

#include <cmath>

#include "engine/Fixture.h"
#include "engine/physics/MeshCollider.h"

namespace Vexly::Mathematics {
namespace {

using Engine::Vector2;
using Engine::Vector3;

TEST(TriangulationTest, CoversAnySimpleOutlineWithClockwiseTriangles) {
    struct Case {
        std::vector<Vector2> outline;
        std::vector<int> triangles;
    };
    // The lists are compared exactly, so the order of the triangles counts too. The first square
    // runs counterclockwise and yields 3, 2, 1, which is (0, 1), (1, 1), (1, 0) and therefore
    // clockwise. Six corners give 6 - 2 = 4 triangles.
    const Case cases[] = {
        {{{0, 0}, {1, 0}, {1, 1}, {0, 1}}, {3, 2, 1, 1, 0, 3}},
        {{{0, 0}, {0, 1}, {1, 1}, {1, 0}}, {0, 1, 2, 2, 3, 0}},
        {{{0, 0}, {2, 0}, {2, 1}, {1, 1}, {1, 2}, {0, 2}}, {0, 5, 3, 3, 2, 0, 5, 4, 3, 2, 1, 0}},
        {{{0, 0}, {1, 1}, {2, 2}}, {}},
        {{{0, 0}, {1, 1}, {1, 0}, {0, 1}}, {}},
        {{{0, 0}, {1, 1}}, {}},
    };
    for (const Case& c : cases) EXPECT_EQ(Polygon::Triangulate(c.outline), c.triangles);
}

class PolygonTest : public Engine::WorldTest {
protected:
    /// An L whose notch is at the top right.
    Polygon& Create() {
        auto& object = Engine::SceneObject::Create("Polygon");
        object.Add<Engine::MeshFilter>();
        object.Add<Engine::MeshRenderer>();
        object.Add<Engine::MeshCollider>();
        auto& polygon = object.Add<Polygon>();
        polygon.Vertices = {{0, 0}, {4, 0}, {4, 1}, {1, 1}, {1, 2}, {0, 2}};
        polygon.Refresh();
        return polygon;
    }
    static const Engine::Mesh& MeshOf(const Polygon& polygon) {
        return *polygon.GetObject().Get<Engine::MeshFilter>()->GetSharedMesh();
    }
};

TEST_F(PolygonTest, KnowsWhatLiesInsideWhereverItStands) {
    Polygon& polygon = Create();
    polygon.ProjectedPlane = PlaneType::Xz;
    // The turn lays the outline's y along the world's z, and the height plays no part: (13, 7,
    // 0.5) becomes (3, 0.5), in the foot of the L.
    polygon.GetTransform().SetLocalEuler({90, 0, 0});
    polygon.GetTransform().SetLocalPosition({10, 0, 0});
    polygon.Refresh();
    EXPECT_TRUE(polygon.IsInside({13, 7, 0.5f}));
    EXPECT_TRUE(polygon.IsInside({10.5f, -7, 1.5f}));
    EXPECT_TRUE(polygon.IsInside({12, 0, 0})) << "on the outline";
    EXPECT_FALSE(polygon.IsInside({13, 0, 1.5f})) << "in the notch";
    for (int i = 0; i < 100; ++i) {
        Vector2 point = polygon.GetRandomPoint();
        EXPECT_TRUE(polygon.IsInside({point.x, 0, point.y})) << point.x << ", " << point.y;
    }
}

TEST_F(PolygonTest, TheTextureKeepsItsProportionsUnlessItIsStretched) {
    Polygon& polygon = Create();
    // One scale serves both axes: corner (4, 1) of the 4 x 2 outline gives (4 / 2, 1 / 2).
    EXPECT_EQ(MeshOf(polygon).GetUvs()[2], Vector2(2, 0.5f));
    polygon.StretchUV = true;
    polygon.InvertV = true;
    polygon.Refresh();
    // Now each axis has its own scale, 4 / 4 and 1 / 2. Inverting leaves a v of 0.5 unchanged, so
    // the corner at v = 0 has to show it.
    EXPECT_EQ(MeshOf(polygon).GetUvs()[2], Vector2(1, 0.5f));
    EXPECT_EQ(MeshOf(polygon).GetUvs()[0], Vector2(0, 1));
}

TEST_F(PolygonTest, AColliderWithDepthIsAClosedBody) {
    Polygon& polygon = Create();
    auto& collider = *polygon.GetObject().Get<Engine::MeshCollider>();
    EXPECT_EQ(collider.GetSharedMesh().get(), &MeshOf(polygon));
    polygon.UseColliderDepth = true;
    polygon.ColliderDepth = 3;
    polygon.Refresh();
    EXPECT_EQ(collider.GetSharedMesh()->GetVertexCount(), 12u);
    // Four triangles in front, four behind and two for each of the six sides.
    EXPECT_EQ(collider.GetSharedMesh()->GetTriangles().size(), (4u + 4 + 12) * 3);
    auto hit = collider.HitBy({{0.5f, 0.5f, -10}, {0, 0, 1}});
    ASSERT_TRUE(hit);
    // The ray starts at z = -10 and meets the front at -1.5: the depth of 3 lies half on either
    // side of the plane.
    EXPECT_FLOAT_EQ(hit->distance, 8.5f);
    EXPECT_TRUE(collider.HitBy({{-10, 0.5f, 1}, {1, 0, 0}})) << "from the side";
}

TEST_F(PolygonTest, AnOutlineThatCrossesItselfKeepsTheLastGoodShape) {
    Polygon& polygon = Create();
    polygon.Vertices = {{0, 0}, {1, 1}, {1, 0}, {0, 1}};
    polygon.Refresh();
    EXPECT_FALSE(polygon.IsValid());
    // Six vertices are those of the L; the refused outline has only four.
    EXPECT_EQ(MeshOf(polygon).GetVertexCount(), 6u);
    EXPECT_TRUE(std::isnan(polygon.GetRandomPoint().x));
}

}  // namespace
}  // namespace Vexly::Mathematics
