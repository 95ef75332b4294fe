/*
 * Checks that a new scene replaces the old picture only when its own pictures have been read. A
 * red frame is shown first, then two sprites are prepared, one of them with a damaged file. The
 * red must stay until the green sprite can be seen, and the damaged file must not hold it up for
 * good.
 */
#include "engine/content/SceneLoader.h"
#include "engine/drawing/CameraDrawing.h"
#include "engine/drawing/DrawingFixture.h"
#include "engine/drawing/Sprite.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

using PictureReadingTest = DrawingTest;

TEST_F(PictureReadingTest, ANewScreenIsSeenWhenAllItsPicturesAreRead) {
    TemporaryFolder folder;
    Resources::SetRoot(folder.GetPath());
    Image green(8, 8);
    for (int i = 0; i < 64; ++i) green.Set(i % 8, i / 8, Green);
    folder.Write("Whole.png", EncodePng(green));
    Bytes damaged = EncodePng(green);
    // Takes away the closing chunk of 12 bytes and 8 bytes before it, but leaves the size at the
    // start readable.
    damaged.resize(damaged.size() - 20);
    folder.Write("Damaged.png", damaged);

    AddCamera();
    SceneObject& old = AddSquare({0, 0, 5}, 64, Red).GetObject();
    Play(1);
    old.SetActive(false);
    for (const char* name : {"Whole", "Damaged"}) {
        auto& renderer = SceneObject::Create(name).Add<SpriteRenderer>();
        renderer.SetSprite(std::make_shared<Sprite>(Resources::Load<Texture>(name), 1));
    }
    SceneLoader::Prepare(Scenes::GetActive().GetRoots());
    DrawCameras();
    // The red square is already inactive, so red here means that the last frame was left standing.
    EXPECT_EQ(ScreenAt(32, 32), Red);
    EXPECT_EQ(ScreenAt(2, 2), Red);
    EXPECT_TRUE(PlayUntil([] { return ScreenAt(32, 32) == Green; }));
    // The sprites reach only from pixel 28 to 36, so the corner shows the empty background once
    // the new frame is drawn.
    EXPECT_EQ(ScreenAt(2, 2), Black);
    EXPECT_TRUE(Logged.HasProblem("damaged"));
}

}  // namespace
}  // namespace Engine
