/*
 * Takes objects from a pool, hands two back and checks which one comes out next and in what state.
 * The pool is read from JSON because it names its template by a path within the scene, and it is
 * attached to the active scene before use.
 */
#include "game/ui/ResourcePool.h"

#include "engine/Fixture.h"
#include "engine/content/SceneReader.h"
#include "engine/files/Json.h"
#include "engine/objects/Types.h"

namespace Vexly::Gameplay {
namespace {

using Engine::SceneObject;

class ResourcePoolTest : public Engine::WorldTest {};

TEST_F(ResourcePoolTest, WhatWasFreeForLongestIsUsedAgain) {
    Engine::Types::Register<ResourcePool>();
    auto document = Engine::ParseJson(R"({"name": "Pool", "transform": {"position": [0, 100, 0]},
        "components": [{"type": "ResourcePool", "m_ObjectTemplate": "#Pool/Fly"}], "children": [{"name": "Fly"}]})");
    SceneObject* object = Engine::SceneReader::ReadObject(document, "Pool");
    Engine::Lifecycle::Attach({object}, Engine::Scenes::GetActive());
    ResourcePool& pool = *object->Get<ResourcePool>();
    // This one stays in use, so just the second and third can come back.
    pool.GetResource(true);
    SceneObject& second = pool.GetResource(true);
    SceneObject& third = pool.GetResource(true);
    third.GetTransform().SetLocalScale({2, 2, 2});

    // The third goes back first and is therefore the next one out, with the pool's position and
    // its scale reset to 1.
    pool.RecycleResource(third, false);
    pool.RecycleResource(second, false);
    EXPECT_FALSE(third.IsActive());
    EXPECT_EQ(&pool.GetResource(true), &third);
    EXPECT_TRUE(third.IsActive());
    EXPECT_EQ(third.GetTransform().GetPosition(), Engine::Vector3(0, 100));
    EXPECT_EQ(third.GetTransform().GetLocalScale(), Engine::Vector3(1, 1, 1));
}

}  // namespace
}  // namespace Vexly::Gameplay
