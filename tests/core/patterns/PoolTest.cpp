/*
 * Tests pools that hand out objects, take them back and make some in advance: a plain pool of
 * shared pointers, then a scene pool that parks free objects under a container. The scene fixture
 * gives its template and its pool different positions, and counts runs of the get action in gets.
 * That action also runs for objects made in advance, so filling raises the count too.
 */
#include "core/patterns/Pool.h"

#include "core/patterns/SceneNodePool.h"
#include "engine/Fixture.h"
#include "engine/canvas/Rectangle.h"

namespace Vexly::Patterns::Pooling {
namespace {

TEST(PoolTest, TheLastToComeBackIsTheFirstToGo) {
    Generic::Pool<std::shared_ptr<int>> pool([] { return std::make_shared<int>(); });
    auto first = pool.Get();
    auto second = pool.Get();
    EXPECT_EQ(pool.GetCountActive(), 2);
    // The null is skipped. Since second goes back before first, the next Get returns first.
    pool.Release(std::vector<std::shared_ptr<int>>{nullptr, second, first});
    EXPECT_EQ(pool.GetCountInactive(), 2);
    EXPECT_THROW(pool.Release(first), Engine::Error);
    EXPECT_EQ(pool.Get(), first);
    // One object, second, is already free at this point, so filling up to one makes nothing and
    // the total stays 2.
    pool.Fill(1);
    EXPECT_EQ(pool.GetCountAll(), 2);
}

class SceneNodePoolTest : public Engine::WorldTest {
protected:
    void SetUp() override {
        // An instance is expected to be called plain Ball, without the suffix its template
        // carries.
        auto& original = Engine::SceneObject::Create("Ball(Clone)");
        original.GetTransform().SetPosition({5, 5, 5});
        pool.ObjectTemplate = original;
        pool.GetTransform().SetPosition({1, 2, 3});
        pool.ActionOnGet.Add([this](const auto& instance) {
            EXPECT_TRUE(instance->IsActiveInScene());
            ++gets;
        });
    }
    SceneNodePool& pool = Engine::SceneObject::Create("Pool").Add<SceneNodePool>();
    int gets = 0;
};

TEST_F(SceneNodePoolTest, FreeObjectsWaitInTheContainerAndGoBackByTheirTag) {
    pool.SetContainerName("Balls");
    pool.Fill(2);
    Engine::SceneObject* container = pool.GetObject().FindChild("Balls");
    ASSERT_EQ(container->GetChildren().size(), 2u);
    EXPECT_FALSE(container->GetChildren().front()->IsActive());

    auto ball = pool.Get();
    EXPECT_EQ(ball->GetName(), "Ball");
    EXPECT_EQ(ball->GetParent(), nullptr);
    // The object starts at the origin, neither at the template's 5, 5, 5 nor at the pool's 1, 2,
    // 3.
    EXPECT_EQ(ball->GetTransform().GetPosition(), Engine::Vector3());
    // The tag leads back to the pool, so whoever holds the object can release it without knowing
    // that pool.
    ball->Get<SceneNodePoolTag>()->Release();
    EXPECT_EQ(ball->GetParent(), container);
    EXPECT_EQ(gets, 3);

    pool.Clear();
    Play(1);
    EXPECT_FALSE(ball);
    // Clearing destroyed even the object that was handed out, and two new ones were made by the
    // next frame: 3 + 2 = 5.
    EXPECT_EQ(gets, 5);
    EXPECT_EQ(pool.GetCountAll(), 2);
}

TEST_F(SceneNodePoolTest, WithoutATemplateAPoolInACanvasMakesRectangles) {
    Engine::SceneObject& canvas = Engine::SceneObject::Create("Canvas");
    canvas.Add<Engine::Rectangle>();
    EXPECT_TRUE(canvas.Add<SceneNodePool>().Get()->Get<Engine::Rectangle>());
    EXPECT_TRUE(canvas.GetChildren().front()->Get<Engine::Rectangle>()) << "free ones are laid out, too";
    pool.ObjectTemplate = nullptr;
    EXPECT_FALSE(pool.Get()->Get<Engine::Rectangle>());
}

TEST_F(SceneNodePoolTest, GradualFillingMakesOneObjectInEachInterval) {
    pool.TemporalFill(3, 0.25f);
    Play(2, 0.25f);
    EXPECT_EQ(pool.GetCountAll(), 2);
    // This call replaces the unfinished one. Were the first still running, the next quarter second
    // would already bring a third object.
    pool.TemporalFill(1, 0.5f);
    Play(1, 0.25f);
    EXPECT_EQ(pool.GetCountAll(), 2);
    Play(9, 2);
    EXPECT_EQ(pool.GetCountAll(), 3);
}

}  // namespace
}  // namespace Vexly::Patterns::Pooling
