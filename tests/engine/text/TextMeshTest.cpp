/*
 * Checks that a TextMesh keeps its bounds in step with its text, size, scale, anchor and font,
 * without a frame in between, and that a camera draws it the right way up. Show puts a text on a
 * new object; the content test loads one from JSON instead.
 */
#include "engine/text/TextMesh.h"

#include "engine/Fixture.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Display.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/text/Text.h"

namespace Engine {
namespace {

class TextMeshTest : public WorldTest {
protected:
    static TextMesh& Show(const std::string& text) {
        TextMesh& mesh = SceneObject::Create("Text").Add<TextMesh>();
        mesh.SetText(text);
        return mesh;
    }
};

TEST_F(TextMeshTest, BoundsFollowEveryChangeAtOnce) {
    TextMesh& mesh = Show("a");
    float width = mesh.GetBounds().Size().x;
    EXPECT_GT(width, 0.4f * TextMesh::UnitsPerEm);
    EXPECT_LT(width, 0.8f * TextMesh::UnitsPerEm);
    mesh.SetText("aaa");
    EXPECT_NEAR(mesh.GetBounds().Size().x, 3 * width, 0.001f);
    mesh.SetCharacterSize(2);
    mesh.GetTransform().SetLocalScale({0.5f, 3, 1});
    // The character size of 2 and the horizontal scale of 0.5 cancel out; the vertical scale of 3
    // must not touch the width.
    EXPECT_NEAR(mesh.GetBounds().Size().x, 3 * width, 0.001f);
    // Bounds have to follow the text even while the object is inactive.
    mesh.GetObject().SetActive(false);
    mesh.SetText("a");
    EXPECT_NEAR(mesh.GetBounds().Size().x, width, 0.001f);
    mesh.SetText("");
    EXPECT_EQ(mesh.GetBounds().Size(), Vector3());
}

TEST_F(TextMeshTest, TheAnchorStandsOnTheObject) {
    TextMesh& mesh = Show("two\nlines");
    mesh.GetTransform().SetPosition({10, 20, 30});
    mesh.SetAnchor(TextAnchor::MiddleLeft);
    EXPECT_NEAR(mesh.GetBounds().min.x, 10, 0.001f);
    // With two lines, the middle is that of the whole block, not of the first line.
    EXPECT_NEAR(mesh.GetBounds().Center().y, 20, 0.001f);
    mesh.SetAnchor(TextAnchor::LowerRight);
    EXPECT_NEAR(mesh.GetBounds().max.x, 10, 0.001f);
    EXPECT_NEAR(mesh.GetBounds().min.y, 20, 0.001f);
}

TEST_F(TextMeshTest, ContentNamesItsFontAndStyle) {
    TemporaryFolder root;
    root.Write("Serif.font", R"({"files": ["truetype/noto/NotoSerif-Regular.ttf"]})");
    root.Write("Broken.font", R"({"files": "all"})");
    root.Write("Label.json", R"({"name": "Label", "components": [{"type": "TextMesh",
        "text": "Lion", "font": "Serif", "characterSize": 3, "anchor": "LowerCenter", "color": [0, 0, 1]}]})");
    Resources::SetRoot(root.GetPath());
    RegisterText();
    auto* mesh = Resources::Load<TextMesh>("Label");
    ASSERT_TRUE(mesh);
    // Has to be checked before the broken font is loaded below, which logs a problem on purpose.
    EXPECT_TRUE(Logged.Problems.empty());
    // The label must share the font that Resources hands out, not hold a second copy.
    EXPECT_EQ(mesh->GetFont(), Resources::Load<Font>("Serif"));
    EXPECT_EQ(mesh->GetAnchor(), TextAnchor::LowerCenter);
    float width = mesh->GetBounds().Size().x;
    // Without a font of its own the mesh falls back to another, seen by letters of a different
    // width than the serif ones.
    mesh->SetFont(nullptr);
    EXPECT_NE(mesh->GetBounds().Size().x, width);
    EXPECT_EQ(Resources::Load<Font>("Broken"), nullptr);
    EXPECT_TRUE(Logged.HasProblem("Broken"));
}

TEST_F(TextMeshTest, ACameraSeesTheLettersUpright) {
    Display::Open({.title = "Test", .width = 64, .height = 64, .isHeadless = true});
    Camera& camera = SceneObject::Create("Camera").Add<Camera>();
    camera.SetTargetTexture(std::make_shared<RenderTexture>(64, 64));
    camera.SetOrthographicSize(32);
    camera.GetTransform().SetPosition({0, 0, -10});
    TextMesh& mesh = Show("L");
    mesh.SetAnchor(TextAnchor::MiddleCenter);
    mesh.SetCharacterSize(12);
    mesh.SetColor({1, 0, 0});
    camera.Render();

    int ink[2][2] = {};
    const Texture& picture = *camera.GetTargetTexture();
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            Color32 pixel = picture.GetPixel(x, y);
            EXPECT_EQ(pixel.g, 0);
            // Counts clearly red pixels by quarter of the picture, the row first; row 0 is the
            // lower half.
            ink[y / 32][x / 32] += pixel.r > 128;
        }
    }
    // The stem of the L fills both left quarters and its foot reaches the lower right. Upside down
    // or mirrored, the letter would put ink in the upper right, which must stay empty.
    EXPECT_GT(ink[1][0], 50);
    EXPECT_GT(ink[0][0], ink[1][0] / 2);
    EXPECT_GT(ink[0][1], 10);
    EXPECT_EQ(ink[1][1], 0);
}

}  // namespace
}  // namespace Engine
