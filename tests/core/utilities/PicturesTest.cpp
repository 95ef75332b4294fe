/*
 * Draws small scenes on a headless display and checks the pixels, files and materials that come
 * out. NewSquare supplies a red square with a material of its own, to which the tests add a camera
 * or the component they are about. Pictures make the full round from camera to disk and back.
 */
#include "core/utilities/EditorOnly.h"
#include "core/utilities/ImageManager.h"
#include "core/utilities/RendererRatioToUV.h"
#include "core/utilities/ShaderSwitcher.h"
#include "engine/Fixture.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Utilities {
namespace {

using Engine::Color32;

class PicturesTest : public Engine::WorldTest {
protected:
    void SetUp() override {
        Engine::Display::Open({.title = "Test", .width = 64, .height = 64, .isHeadless = true});
        Engine::RegisterDrawing();
    }

    Engine::SceneObject& NewSquare(Engine::Vector3 scale) {
        auto& square = Engine::SceneObject::Create("Square");
        // Moved forward so that it lies in front of a camera left at the origin.
        square.GetTransform().SetLocalPosition({0, 0, 5});
        square.GetTransform().SetLocalScale(scale);
        square.Add<Engine::MeshFilter>().SetSharedMesh(Engine::Mesh::Quad());
        auto material = std::make_shared<Engine::Material>(Engine::Shader::Find("Vexly/Unlit Transparent"));
        material->SetColor({1, 0, 0, 1});
        square.Add<Engine::MeshRenderer>().SetSharedMaterial(material);
        return square;
    }
};

TEST_F(PicturesTest, ACamerasViewIsKeptAsAFile) {
    NewSquare({2, 2, 1});
    auto& camera = Engine::SceneObject::Create("Camera").Add<Engine::Camera>();
    camera.SetOrthographicSize(2);
    camera.SetBackground({0, 0, 1});
    auto picture = ImageManager::RenderToTexture(&camera, 8, 4, {.RespectAspect = true});
    // The square is in the middle of the picture, so (4, 2) falls on its red and (1, 2) on the
    // blue background to its left.
    EXPECT_EQ(picture->GetPixel(4, 2), Color32(255, 0, 0));
    EXPECT_EQ(picture->GetPixel(1, 2), Color32(0, 0, 255));
    // The camera was lent for one picture and must not go on drawing into it.
    EXPECT_EQ(camera.GetTargetTexture(), nullptr);

    Engine::TemporaryFolder folder;
    // Neither folder exists yet, so saving has to create both.
    std::string directory = folder / "new/deep";
    ImageManager::SaveTextureToDisk(directory, "picture", *picture);
    ImageManager::RenameFileFromDisk(directory, "picture", directory, "renamed");
    EXPECT_EQ(ImageManager::LoadTextureFromDisk(directory, "picture"), nullptr);
    auto loaded = ImageManager::LoadTextureFromDisk(directory, "renamed");
    ASSERT_TRUE(loaded);
    // Whole pictures can be compared, because the way through the file must not lose anything.
    EXPECT_EQ(loaded->GetPixels(), picture->GetPixels());
    ImageManager::DeleteFileFromDisk(directory, "renamed");
    EXPECT_EQ(ImageManager::LoadTextureFromDisk(directory, "renamed"), nullptr);
}

TEST_F(PicturesTest, WithoutACameraThePictureStaysAsItIs) {
    auto picture = std::make_shared<Engine::Texture>(2, 2);
    // With no camera the given destination comes back untouched, and without a destination there
    // is nothing to return.
    EXPECT_EQ(ImageManager::RenderToTexture(nullptr, 8, 8, {.Destination = picture}), picture);
    EXPECT_EQ(ImageManager::RenderToTexture(nullptr, 8, 8), nullptr);
}

TEST_F(PicturesTest, TexturesStaySquareOnStretchedObjects) {
    // Each side is divided by the longer one: 4 by 2 gives 1 and 0.5. A size of zero must not lead
    // to a division by zero and gives 1 and 1.
    const std::pair<Engine::Vector3, Engine::Vector2> cases[] = {
        {{4, 2, 1}, {1, 0.5f}}, {{2, 4, 1}, {0.5f, 1}}, {{3, 3, 1}, {1, 1}}, {{0, 0, 1}, {1, 1}}};
    for (const auto& [size, tiling] : cases) {
        auto& square = NewSquare(size);
        square.Add<RendererRatioToUV>();
        // No frame is played in between, so the tiling has to be set as soon as the component is
        // added.
        EXPECT_EQ(square.Get<Engine::Renderer>()->GetMaterial()->GetTextureScale("_MainTex"), tiling);
    }
}

TEST_F(PicturesTest, ASwitchedShaderAndItsColourStay) {
    auto& square = NewSquare({1, 1, 1});
    auto& switcher = square.Add<ShaderSwitcher>();
    // The names are filled in after Add, before the first frame is played.
    switcher.OriginalShaderName = "Vexly/Unlit Transparent";
    switcher.NewShaderName = "Sprites/Blend Alpha";
    switcher.MainColor = {0, 1, 0};
    auto* renderer = square.Get<Engine::Renderer>();
    // Each round ends by undoing the shader and the colour. A switcher that acted just once would
    // fail in the second round.
    for (int frame = 0; frame < 2; ++frame) {
        Play(1);
        EXPECT_EQ(renderer->GetMaterial()->GetShader()->GetName(), "Sprites/Blend Alpha");
        EXPECT_EQ(renderer->GetMaterial()->GetColor(), switcher.MainColor);
        renderer->GetMaterial()->SetShader(Engine::Shader::Find("Vexly/Unlit Transparent"));
        renderer->GetMaterial()->SetColor(Engine::Color::White);
    }
}

TEST_F(PicturesTest, HelpersOfTheEditorAreGoneAtOnce) {
    auto& object = Engine::SceneObject::Create("Helper");
    // Inactive while the component is added, so that activating the object is what removes it.
    // Afterwards it is looked up by name, as the reference may no longer be used.
    object.SetActive(false);
    object.Add<EditorOnly>();
    object.SetActive(true);
    EXPECT_FALSE(Engine::FindObject("Helper"));
}

}  // namespace
}  // namespace Vexly::Utilities
