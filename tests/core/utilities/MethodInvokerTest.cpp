/*
 * Calls operations of a component by a part of their name. MethodInvoker finds them through the
 * names given in Fields, and Done records which ran and in what order.
 */
#include "core/utilities/MethodInvoker.h"

#include "engine/Fixture.h"
#include "engine/objects/Fields.h"

namespace Vexly::Utilities {
namespace {

class Robot : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override {
        f.Operation("RaiseArm", this, &Robot::RaiseArm);
        // Stands between the two Raise operations, so the search has to go on past a name that
        // doesn't match.
        f.Operation("Say", this, &Robot::Say);
        f.Operation("RaiseLeg", this, &Robot::RaiseLeg);
    }
    void RaiseArm() { Done += "arm "; }
    void RaiseLeg() { Done += "leg "; }
    void Say(const std::string& text) { Done += text; }
    std::string Done;
};

using MethodInvokerTest = Engine::WorldTest;

TEST_F(MethodInvokerTest, EveryOperationWithThePartInItsNameIsCalled) {
    auto& robot = Engine::SceneObject::Create("Robot").Add<Robot>();
    MethodInvoker::CallMethodWithNameContaining(robot, "Raise");
    // The part may lie anywhere in the name, and the argument is handed on to the operation.
    MethodInvoker::CallMethodWithNameContaining(robot, "ay", "hello");
    EXPECT_EQ(robot.Done, "arm leg hello");
}

}  // namespace
}  // namespace Vexly::Utilities
