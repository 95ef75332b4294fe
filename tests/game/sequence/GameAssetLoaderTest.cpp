#include "game/sequence/GameAssetLoader.h"

#include "game/GameFixture.h"

namespace Vexly::Gameplay {
namespace {

TEST_F(GameTest, TemplatesAreCopiedAndAtlasesShared) {
    Write("Prefabs/Sea/Fish.json", R"({"name": "Fish", "components": [{"type": "VexlySpriteAtlasData"}]})");
    using Atlas = Sprites::VexlySpriteAtlasData;
    using Engine::SceneObject;
    Atlas* atlas = GameAssetLoader::LoadAsset<Atlas>("Fish", "Sea");
    ASSERT_TRUE(atlas);
    EXPECT_EQ(GameAssetLoader::LoadAsset<Atlas>("Fish", "Sea"), atlas);
    EXPECT_NE(GameAssetLoader::LoadAsset<SceneObject>("Fish", "Sea"), &atlas->GetObject());
    EXPECT_EQ(GameAssetLoader::LoadAsset<SceneObject>("Koala", "Trees"), nullptr);
    EXPECT_TRUE(Logged.HasProblem("Prefabs/Trees/Koala"));
}

}  // namespace
}  // namespace Vexly::Gameplay
