/*
 * Casts rays and looks up points in a small world built anew by each test, and checks which
 * colliders are found, in what order and with what measures. The base fixture supplies the world,
 * AddBox puts one box into it, and HitsAt turns the hits of a ray into a string of object names,
 * so that order and absence show in one comparison. Transforms, layers and activity are changed
 * between casts, and the next cast must already see the change.
 */
#include "engine/Fixture.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collider2D.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"

namespace Engine {
namespace {

class PhysicsTest : public WorldTest {
protected:
    static BoxCollider& AddBox(const std::string& name, Vector3 position, Vector3 size = {1, 1, 1}) {
        SceneObject& object = SceneObject::Create(name);
        object.GetTransform().SetPosition(position);
        auto& box = object.Add<BoxCollider>();
        box.SetSize(size);
        return box;
    }
    /// Names of what a ray along +z through this point hits, the nearest first.
    static std::string HitsAt(float x, float y, LayerMask layers = {}) {
        std::string names;
        // The direction is 3 long on purpose: distances must come out in world units, not in
        // multiples of the direction.
        for (const RayHit& hit : Physics::CastRay({{x, y, -10}, {0, 0, 3}}, layers))
            names += hit.collider->GetName();
        return names;
    }
};

TEST_F(PhysicsTest, ARayReportsEveryColliderInItsWayTheNearestFirst) {
    AddBox("C", {0, 0, 50});
    // Reaches from z = 4 to 6 and from x = -0.1 to 0.9, so the ray at x = 0 enters it at z = 4,
    // which is 14 from the start at -10.
    AddBox("A", {0.4f, 0, 5}, {1, 1, 2});
    // A box without any depth must still be hit.
    AddBox("B", {0, 0, 9}, {1, 1, 0});
    AddBox("Behind", {0, 0, -20});
    AddBox("Beside", {2, 0, 5});
    EXPECT_EQ(HitsAt(0, 0), "ABC");
    auto hits = Physics::CastRay({{0, 0, -10}, {0, 0, 3}});
    EXPECT_FLOAT_EQ(hits[0].distance, 14);
    EXPECT_EQ(hits[0].point, Vector3(0, 0, 4));
}

TEST_F(PhysicsTest, OnlyEnabledCollidersOfActiveObjectsOnTheLayersAreHit) {
    BoxCollider& box = AddBox("A", {});
    box.GetObject().SetLayer(8);
    EXPECT_EQ(HitsAt(0, 0, {1u << 8}), "A");
    EXPECT_EQ(HitsAt(0, 0, {~(1u << 8)}), "");
    box.SetEnabled(false);
    EXPECT_EQ(HitsAt(0, 0), "");
    box.SetEnabled(true);
    box.GetObject().SetActive(false);
    EXPECT_EQ(HitsAt(0, 0), "");
    box.GetObject().SetActive(true);
    EXPECT_EQ(HitsAt(0, 0), "A");
    DestroyNow(box);
    EXPECT_EQ(HitsAt(0, 0), "");
}

TEST_F(PhysicsTest, BoxesTurnMoveAndScaleWithTheirParentsAtOnce) {
    SceneObject& parent = SceneObject::Create("Parent");
    BoxCollider& box = AddBox("A", {2, 0, 0}, {4, 1, 1});
    box.GetObject().SetParent(&parent);
    parent.GetTransform().SetEuler({0, 0, 90});
    parent.GetTransform().SetLocalScale({2, 2, 2});
    // The parent's turn takes (2, 0, 0) to (0, 2, 0) and its scale doubles that. The size 4 x 1 x
    // 1 becomes 8 x 2 x 2 and then lies along y, so the box covers x from -1 to 1 and y from 0 to
    // 8.
    EXPECT_EQ(box.GetWorldBounds().Center(), Vector3(0, 4, 0));
    EXPECT_EQ(box.GetWorldBounds().Size(), Vector3(2, 8, 2));
    EXPECT_EQ(HitsAt(0.9f, 7.9f), "A");
    EXPECT_EQ(HitsAt(1.1f, 4), "");
    // A scale of zero can't be inverted, yet the box still covers an area that the ray crosses.
    parent.GetTransform().SetLocalScale({2, 2, 0});
    EXPECT_EQ(HitsAt(0.9f, 7.9f), "A") << "scaled flat";
    EXPECT_EQ(HitsAt(1.1f, 4), "") << "scaled flat";
    parent.GetTransform().SetLocalScale({0, 0, 0});
    EXPECT_EQ(HitsAt(0, 0), "") << "scaled to a point";
}

TEST_F(PhysicsTest, FlatCollidersAreFoundByThePointTheyCover) {
    SceneObject& object = SceneObject::Create("A");
    object.GetTransform().SetPosition({10, 0, 77});
    object.GetTransform().SetEuler({0, 0, 45});
    auto& box = object.Add<BoxCollider2D>();
    box.SetSize({2, 2});
    auto& circle = object.Add<CircleCollider2D>();
    circle.SetOffset({5, 5});
    auto& polygon = object.Add<PolygonCollider2D>();
    // An arrow head that points to the right, once the object is turned by 45 degrees.
    polygon.SetPoints({{10, -10}, {0, -10}, {4, -6}, {10, 0}});
    using Found = std::vector<Collider*>;
    float diagonal = std::sqrt(50.0f);
    EXPECT_EQ(Physics::FindAt({11.3f, 0}), Found{&box});
    // Within the bounds but outside the turned square: its corners are 1.41 from the centre along
    // the axes, and 0.9 + 0.9 is more than that.
    EXPECT_EQ(Physics::FindAt({10.9f, 0.9f}), Found{});
    // The offset (5, 5) turned by 45 degrees points straight up and is the square root of 50 long,
    // about 7.07.
    EXPECT_EQ(Physics::FindAt({10, diagonal + 0.4f}), Found{&circle});
    EXPECT_EQ(Physics::FindAt({10 + diagonal * 2 - 1, 0}), Found{&polygon});
    EXPECT_EQ(polygon.GetWorldBounds().max.x, 10 + diagonal * 2);
    EXPECT_EQ(circle.GetWorldBounds().Center(), Vector3(10, diagonal, 77));
    EXPECT_EQ(HitsAt(10, 0), "") << "rays look for solid colliders only";
}

TEST_F(PhysicsTest, ABoxFitsItselfToTheRendererBesideItUnlessGivenASize) {
    auto mesh = std::make_shared<Mesh>();
    mesh->SetVertices({{0, 0, 0}, {4, 0, 0}, {4, 2, 0}});
    SceneObject& object = SceneObject::Create("A");
    object.Add<MeshFilter>().SetSharedMesh(mesh);
    object.Add<MeshRenderer>();
    auto& box = object.Add<BoxCollider>();
    EXPECT_EQ(box.GetCenter(), Vector3(2, 1, 0));
    EXPECT_EQ(box.GetSize(), Vector3(4, 2, 0));
    EXPECT_EQ(HitsAt(3.9f, 0.1f), "A");

    box.SetSize({1, 1, 1});
    // The copied object has the mesh, too, so the copy would measure 4 x 2 x 0 if it fitted itself
    // again.
    EXPECT_EQ(Instantiate(box).GetSize(), Vector3(1, 1, 1));
    EXPECT_EQ(SceneObject::Create("B").Add<BoxCollider>().GetSize(), Vector3(1, 1, 1));
}

TEST_F(PhysicsTest, AMeshTellsTheTextureCoordinateOfTheNearestHit) {
    SceneObject& globe = SceneObject::Create("Globe");
    globe.GetTransform().SetPosition({100, 0, 0});
    globe.GetTransform().SetLocalScale({20, 20, 20});
    auto& collider = globe.Add<MeshCollider>();
    collider.SetSharedMesh(Mesh::Sphere());
    // A quarter of the globe's turn to the right, seen from there, towards its centre.
    auto hits = Physics::CastRay({{200, 0, 0}, {-1, 0, 0}});
    ASSERT_EQ(hits.size(), 1u);
    // The ball's radius is 10 after scaling, so its surface is 90 from the start. The far side is
    // crossed as well but gives no second hit.
    EXPECT_NEAR(hits[0].distance, 90, 0.1f);
    EXPECT_NEAR(hits[0].textureCoordinate.x, 0.75f, 1e-3f);
    EXPECT_NEAR(hits[0].textureCoordinate.y, 0.5f, 1e-3f);
    // The ray passes 14 from the centre, as 9.9 counts in both y and z, while the bounds reach 10
    // along each axis.
    EXPECT_EQ(Physics::CastRay({{200, 9.9f, 9.9f}, {-1, 0, 0}}).size(), 0u)
        << "inside the bounds, past the ball";
    collider.SetSharedMesh(nullptr);
    EXPECT_EQ(Physics::CastRay({{200, 0, 0}, {-1, 0, 0}}).size(), 0u);
}

}  // namespace
}  // namespace Engine
