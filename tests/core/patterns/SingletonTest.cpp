/*
 * Tests single instances that are made on first use, one a scene component and one a plain object.
 * The component goes to the kept scene, or onto an existing object that bears the class's name. A
 * component added later takes over as the instance.
 */
#include "core/patterns/Singleton.h"

#include "core/patterns/SingletonComponent.h"
#include "engine/Fixture.h"

namespace Vexly::Patterns::Singleton {
namespace {

class Manager : public SingletonComponent<Manager> {};

class Counter : public Singleton<Counter> {
public:
    void Initialize() override { ++Initializations; }
    static inline int Initializations = 0;
};

using SingletonTest = Engine::WorldTest;

TEST_F(SingletonTest, AManagerIsMadeOnFirstUseAndSurvivesSceneChanges) {
    EXPECT_TRUE(Manager::IsInstanceNull());
    Manager& manager = Manager::GetInstance();
    EXPECT_EQ(manager.GetName(), "Manager");
    EXPECT_EQ(manager.GetObject().GetScene(), Engine::Scenes::FindKept());
    EXPECT_EQ(&Manager::GetInstance(), &manager);

    Manager& later = Engine::SceneObject::Create("Other").Add<Manager>();
    EXPECT_EQ(&Manager::GetInstance(), &later);
    // Destroying the replaced manager must not clear the instance, which is later by now.
    DestroyNow(manager);
    EXPECT_EQ(&Manager::GetInstance(), &later);
    DestroyNow(later.GetObject());
    // Asking whether the instance is null does not create one.
    EXPECT_TRUE(Manager::IsInstanceNull());
}

TEST_F(SingletonTest, AManagerTakesTheObjectThatBearsItsName) {
    auto& parent = Engine::SceneObject::Create("Managers");
    auto& object = Engine::SceneObject::Create("Manager", &parent);
    EXPECT_EQ(&Manager::GetInstance().GetObject(), &object);
    EXPECT_EQ(object.GetParent(), &parent);
}

TEST_F(SingletonTest, AClearedPlainObjectIsMadeAnew) {
    // The count is static and outlives a test, so the check compares it with its starting value.
    const int before = Counter::Initializations;
    EXPECT_TRUE(Counter::IsInstanceNull());
    Counter::GetInstance().Clear();
    EXPECT_TRUE(Counter::IsInstanceNull());
    // The first Clear dropped the object, so this call makes and initializes a second one.
    Counter::GetInstance().Clear();
    EXPECT_EQ(Counter::Initializations, before + 2);
}

}  // namespace
}  // namespace Vexly::Patterns::Singleton
