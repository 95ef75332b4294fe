/*
 * Registers services under an interface and looks them up again, once as shared objects and once
 * as a component that the scene owns. The register outlives a single test, so TearDown takes the
 * greeter out again.
 */
#include "core/services/CoreServices.h"

#include "engine/Fixture.h"

namespace Vexly::Core {
namespace {

class IGreeter {
public:
    virtual ~IGreeter() = default;
};
class IPainter {
public:
    virtual ~IPainter() = default;
};
// Has both interfaces, so a lookup that went by the object's own type would wrongly find it as a
// painter.
class Polite : public IGreeter, public IPainter {};
class GreeterComponent : public Engine::Component, public IGreeter {};

class CoreServicesTest : public Engine::WorldTest {
protected:
    void TearDown() override {
        CoreServices::Set<IGreeter>(nullptr);
        WorldTest::TearDown();
    }
};

TEST_F(CoreServicesTest, AServiceIsFoundOnlyUnderTheInterfaceItWasRegisteredWith) {
    EXPECT_EQ(CoreServices::Get<IGreeter>(), nullptr);
    auto first = std::make_shared<Polite>();
    auto second = std::make_shared<Polite>();
    CoreServices::Set<IGreeter>(first);
    CoreServices::Set<IGreeter>(second);
    EXPECT_EQ(CoreServices::Get<IGreeter>(), second);
    EXPECT_EQ(CoreServices::Get<IPainter>(), nullptr);
    CoreServices::Set<IGreeter>(nullptr);
    EXPECT_EQ(CoreServices::Get<IGreeter>(), nullptr);
}

TEST_F(CoreServicesTest, ADestroyedComponentIsNoLongerAService) {
    auto& greeter = Engine::SceneObject::Create("Greeter").Add<GreeterComponent>();
    CoreServices::Set<IGreeter>(greeter);
    EXPECT_EQ(CoreServices::Get<IGreeter>().get(), &greeter);
    // The register was given a reference, and must notice by itself that the component behind it
    // has gone.
    DestroyNow(greeter);
    EXPECT_EQ(CoreServices::Get<IGreeter>(), nullptr);
}

}  // namespace
}  // namespace Vexly::Core
