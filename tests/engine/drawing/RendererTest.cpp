/*
 * Checks what renderers make of transforms, materials, sprites and meshes. Some tests only ask for
 * bounds or materials, without a frame; the others draw through a camera and look at pixels.
 */
#include "engine/drawing/DrawingFixture.h"
#include "engine/drawing/Sprite.h"

namespace Engine {
namespace {

using RendererTest = DrawingTest;

TEST_F(RendererTest, BoundsFollowEveryChangeAtOnce) {
    SceneObject& parent = SceneObject::Create("Parent");
    MeshRenderer& square = AddSquare({1, 2, 3}, 4, Red);
    square.GetObject().SetParent(&parent);
    parent.SetActive(false);
    parent.GetTransform().SetLocalPosition({10, 0, 0});
    // The centre is at 10 + 1 = 11 and the square is 4 wide, so x runs from 9 to 13, although the
    // parent is inactive and no frame has passed.
    EXPECT_EQ(square.GetBounds().min, Vector3(9, 0, 3));
    EXPECT_EQ(square.GetBounds().max, Vector3(13, 4, 3));
    parent.GetTransform().SetLocalScale({2, 1, 1});
    EXPECT_EQ(square.GetBounds().Size(), Vector3(8, 4, 0));
    // With the doubled x the square runs from 8 to 16, so this is its upper right corner, which is
    // (0.5, 0.5) on a quad of size 1.
    EXPECT_EQ(square.GetWorldToLocal().Point({16, 4, 3}), Vector3(0.5f, 0.5f, 0));
}

TEST_F(RendererTest, AnOwnMaterialIsACopyAndIsCopiedWithItsObject) {
    MeshRenderer& first = AddSquare({}, 1, Red);
    auto shared = first.GetSharedMaterial();
    first.GetMaterial()->SetColor(Color(Green));
    EXPECT_EQ(shared->GetColor(), Color(Red));
    // Once an own material exists, it is also what GetSharedMaterial returns.
    EXPECT_EQ(first.GetSharedMaterial(), first.GetMaterial());

    MeshRenderer& copy = Instantiate(first);
    copy.GetMaterial()->SetColor(Color(Blue));
    EXPECT_EQ(first.GetMaterial()->GetColor(), Color(Green));

    first.SetSharedMaterial(shared);
    // Asked before GetMaterial, which would put a new copy in its place. That copy is red again,
    // so the green one is gone.
    EXPECT_EQ(first.GetSharedMaterial(), shared);
    EXPECT_EQ(first.GetMaterial()->GetColor(), Color(Red));
}

TEST_F(RendererTest, ASpriteShowsItsPartOfTheTextureAroundItsPivot) {
    auto texture = std::make_shared<Texture>(4, 2);
    texture->SetFilter(TextureFilter::Nearest);
    texture->SetPixels(std::vector{Blue, Red, Green, Blue, Blue, Red, Green, Blue});
    AddCamera();
    auto& sprite = SceneObject::Create("Sprite").Add<SpriteRenderer>();
    // The rectangle leaves out the blue columns. Its 2 pixels at 0.1 per unit make 20 units,
    // centred in x and standing on the pivot in y.
    sprite.SetSprite(std::make_shared<Sprite>(texture, Rect{1, 0, 2, 2}, Vector2{0.5f, 0}, 0.1f));
    EXPECT_EQ(sprite.GetBounds().min, Vector3(-10, 0, 0));
    EXPECT_EQ(sprite.GetBounds().max, Vector3(10, 20, 0));
    sprite.SetColor({1, 1, 1, 0.5f});
    Play(1);
    // Half of 255 over black gives 128. Left of the pivot lies the red column and right of it the
    // green one.
    EXPECT_EQ(ScreenAt(32 - 5, 32 + 5), Color32(128, 0, 0));
    EXPECT_EQ(ScreenAt(32 + 5, 32 + 15), Color32(0, 128, 0));
    EXPECT_EQ(ScreenAt(32, 31), Black);
}

TEST_F(RendererTest, AMeshWithTrianglesOutOfNowhereIsLoggedAndNotDrawn) {
    AddCamera();
    auto mesh = std::make_shared<Mesh>();
    mesh->SetVertices({{-9, -9}, {-9, 9}, {9, 9}});
    // Three vertices have the numbers 0 to 2, so 3 points past the end. The mesh is mended in
    // place below and must then be drawn without being set again.
    mesh->SetTriangles({0, 1, 3});
    AddSquare({}, 1, Red).GetObject().Get<MeshFilter>()->SetSharedMesh(mesh);
    Play(1);
    EXPECT_TRUE(Logged.HasProblem("triangles without vertices"));
    mesh->SetTriangles({0, 1, 2});
    Play(1);
    EXPECT_EQ(ScreenAt(32 - 3, 32 + 3), Red);
}

}  // namespace
}  // namespace Engine
