/*
 * Checks the life of scene objects and components: when hooks run, when destruction takes effect,
 * how copies and references behave, and how routines wait and end. Witness components write each
 * hook call into one shared list, and the tests compare that list after playing a number of
 * frames. Several tests destroy or stop things from inside the very hook or routine that is
 * running, which the engine's loops have to survive.
 */
#include "engine/Fixture.h"
#include "engine/objects/Fields.h"

namespace Engine {
namespace {

// Shared by all tests and filled with entries such as "A created"; SetUp empties it before each
// test.
std::vector<std::string> Calls;

class Witness : public Component {
public:
    // RunTime and ThrowsInFrame are left out on purpose of the copy test: what isn't named here
    // isn't copied. "Say" becomes callable by name through SendMessage.
    void Fields(FieldVisitor& f) override {
        f("friend", Friend);
        f("number", Number);
        f("numbers", Numbers);
        f.Operation("Say", this, &Witness::Say);
    }
    void OnCreated() override { Note("created"); }
    void OnEnabled() override { Note("enabled"); }
    void OnFirstFrame() override { Note("first frame"); }
    void OnFrame() override {
        Note("frame");
        if (ThrowsInFrame) throw Error("on purpose");
    }
    void OnAfterFrame() override { Note("after frame"); }
    void OnDisabled() override { Note("disabled"); }
    void OnDestroyed() override { Note("destroyed"); }
    void Say(const std::string& text) { Note(text); }
    void Note(const std::string& what) { Calls.push_back(GetName() + " " + what); }

    Ref<Witness> Friend;
    int Number = 0;
    std::vector<int> Numbers;
    bool ThrowsInFrame = false;
    int RunTime = 0;
};

class Silent : public Component {};

class ObjectsTest : public WorldTest {
protected:
    void SetUp() override { Calls.clear(); }
};

// Created and enabled come at once from Add, the others from played frames. After the second
// enabling there is no second "created" or "first frame". Destroy lets the object have one more
// frame before "disabled" and "destroyed".
TEST_F(ObjectsTest, HooksComeInOrderAndOnlyWhileRunning) {
    SceneObject& object = SceneObject::Create("A");
    auto& witness = object.Add<Witness>();
    EXPECT_EQ(Calls, (std::vector<std::string>{"A created", "A enabled"}));
    Play(1);
    witness.SetEnabled(false);
    Play(1);
    Calls.clear();
    witness.SetEnabled(true);
    Play(1);
    Destroy(object);
    Play(1);
    EXPECT_EQ(Calls, (std::vector<std::string>{"A enabled", "A frame", "A after frame", "A frame",
                                               "A after frame", "A disabled", "A destroyed"}));
}

// Even OnCreated waits until the object is active, and then comes within SetActive, without a
// frame in between.
TEST_F(ObjectsTest, AnInactiveObjectWakesWhenItsParentDoes) {
    SceneObject& parent = SceneObject::Create("Parent");
    parent.SetActive(false);
    SceneObject::Create("Child", &parent).Add<Witness>();
    Play(1);
    EXPECT_TRUE(Calls.empty());
    parent.SetActive(true);
    EXPECT_EQ(Calls, (std::vector<std::string>{"Child created", "Child enabled"}));
}

// A throwing hook costs neither the other component its frame nor its own component the later
// hooks. The log names class, hook and object.
TEST_F(ObjectsTest, AnErrorEndsOnlyItsOwnCall) {
    SceneObject::Create("A").Add<Witness>().ThrowsInFrame = true;
    SceneObject::Create("B").Add<Witness>();
    Play(1);
    EXPECT_TRUE(std::ranges::count(Calls, "B frame"));
    EXPECT_TRUE(std::ranges::count(Calls, "A after frame"));
    EXPECT_TRUE(Logged.HasProblem("Witness::OnFrame of \"A\": on purpose"));
}

// Destroy only schedules, so the reference holds until the frame is played. Afterwards it tests
// false, and using it throws instead of reaching freed memory. The child goes with its parent.
TEST_F(ObjectsTest, ReferencesHoldUntilTheDestructionIsDue) {
    SceneObject& parent = SceneObject::Create("Parent");
    Ref<Witness> witness = SceneObject::Create("Child", &parent).Add<Witness>();
    Destroy(parent);
    EXPECT_TRUE(witness);
    Play(1);
    EXPECT_FALSE(witness);
    EXPECT_THROW(witness->Say("hello"), ObjectDestroyedError);
    EXPECT_EQ(FindObject("Parent"), nullptr);
}

TEST_F(ObjectsTest, AComponentMayDestroyItselfAtOnceWhileItRuns) {
    class Suicidal : public Component {
        void OnFrame() override {
            DestroyNow(GetObject());
            // Writes to the component after its destruction, so its memory must last until the
            // hook returns.
            _touched = true;
        }
        bool _touched = false;
    };
    Ref<Suicidal> component = SceneObject::Create("A").Add<Suicidal>();
    SceneObject::Create("B").Add<Witness>();
    Play(2);
    EXPECT_FALSE(component);
    // B comes after the destroyed object and must not be skipped in either frame.
    EXPECT_EQ(std::ranges::count(Calls, "B frame"), 2);
}

/// Destroys something at once from one of its hooks.
class Destroyer : public Component {
public:
    void OnCreated() override { DestroyAt("created"); }
    void OnDisabled() override { DestroyAt("disabled"); }
    void OnDestroyed() override {
        Calls.push_back("destroyer destroyed");
        DestroyAt("destroyed");
    }
    void DestroyAt(std::string_view hook) {
        // The victim may be gone already when a later hook runs, so the reference is tested first.
        if (hook == When && Victim) DestroyNow(*Victim);
    }
    std::string When;
    Ref<Object> Victim;
};

// Runs all nine pairs of hook and victim. Whatever was created must be destroyed equally often,
// and the destroyer exactly once.
TEST_F(ObjectsTest, HooksMayDestroyAnythingAndNothingIsDestroyedTwice) {
    for (const char* when : {"created", "disabled", "destroyed"}) {
        for (const char* whom : {"itself", "child", "neighbour"}) {
            SCOPED_TRACE(std::string(whom) + " when " + when);
            Calls.clear();
            SceneObject& object = SceneObject::Create("A");
            // Inactive while it is built, so that OnCreated doesn't run before When and Victim are
            // set.
            object.SetActive(false);
            auto& destroyer = object.Add<Destroyer>();
            auto& neighbour = object.Add<Witness>();
            SceneObject& child = SceneObject::Create("Child", &object);
            child.Add<Witness>();
            destroyer.When = when;
            if (whom == std::string("itself")) destroyer.Victim = object;
            if (whom == std::string("child")) destroyer.Victim = child;
            if (whom == std::string("neighbour")) destroyer.Victim = neighbour;
            Ref<SceneObject> reference = object;
            object.SetActive(true);
            Play(1);
            // The reference may be empty by now, as when the object destroyed itself; Destroy has
            // to accept that.
            Destroy(reference);
            Play(2);
            EXPECT_FALSE(reference);
            EXPECT_EQ(std::ranges::count(Calls, "destroyer destroyed"), 1);
            // Compares the two counts instead of expecting 1, since a child destroyed before it
            // woke gets neither call.
            EXPECT_EQ(std::ranges::count(Calls, "Child created"),
                      std::ranges::count(Calls, "Child destroyed"));
            EXPECT_EQ(std::ranges::count(Calls, "A created"), std::ranges::count(Calls, "A destroyed"));
        }
    }
}

TEST_F(ObjectsTest, WhatIsBeingDestroyedNeverWakesAgain) {
    /// As it goes, it lets a child out and switches its object on again.
    class Stubborn : public Component {
        void OnDestroyed() override {
            // Once it has no parent, the child no longer belongs to what is being destroyed, so it
            // lives on and still gets its frames below.
            GetObject().FindChild("Child")->SetParent(nullptr);
            GetObject().SetActive(true);
        }
    };
    SceneObject& object = SceneObject::Create("A");
    object.Add<Stubborn>();
    object.Add<Witness>();
    SceneObject::Create("Child", &object).Add<Witness>();
    Destroy(object);
    Play(1);
    EXPECT_EQ(std::ranges::count(Calls, "A destroyed"), 1);
    Calls.clear();
    Play(1);
    EXPECT_EQ(Calls, (std::vector<std::string>{"Child frame", "Child after frame"}));
}

// Copying one component copies its whole object with the children. The reference to the child is
// turned to the copied child, while the one to Outside still leads to the original.
TEST_F(ObjectsTest, ACopyTakesFieldsAndRemapsReferencesInsideItself) {
    SceneObject& root = SceneObject::Create("Root");
    SceneObject& outside = SceneObject::Create("Outside");
    auto& first = root.Add<Witness>();
    auto& second = SceneObject::Create("Child", &root).Add<Witness>();
    first.Friend = second;
    second.Friend = outside.Add<Witness>();
    first.Numbers = {1, 2, 3};
    first.RunTime = 7;

    Witness& copy = Instantiate(first);
    ASSERT_TRUE(copy.Friend);
    EXPECT_EQ(copy.GetName(), "Root(Clone)");
    EXPECT_EQ(copy.Friend->GetObject().GetParent(), &copy.GetObject());
    EXPECT_EQ(copy.Friend->Friend->GetName(), "Outside");
    EXPECT_EQ(copy.Numbers, first.Numbers);
    // RunTime isn't among the fields, so the copy has its initial 0 and not 7.
    EXPECT_EQ(copy.RunTime, 0);
}

TEST_F(ObjectsTest, ReparentingKeepsTheWorldPlaceOrTheLocalOne) {
    SceneObject& parent = SceneObject::Create("Parent");
    parent.GetTransform().SetPosition({10, 0, 0});
    parent.GetTransform().SetEuler({0, 0, 90});
    parent.GetTransform().SetLocalScale({2, 2, 2});
    SceneObject& child = SceneObject::Create("Child");
    child.GetTransform().SetPosition({1, 2, 3});
    child.SetParent(&parent);
    EXPECT_EQ(child.GetTransform().GetPosition(), Vector3(1, 2, 3));
    EXPECT_NEAR(child.GetTransform().GetEuler().z, 0, 1e-3f);
    child.SetParent(nullptr);
    child.SetParent(&parent, KeepPlace::Local);
    // Unparenting kept the world place, so (1, 2, 3) is now taken as local. The parent's scale
    // makes it (2, 4, 6), its turn by 90 degrees about z (-4, 2, 6), and its position (6, 2, 6).
    EXPECT_EQ(child.GetTransform().GetPosition(), Vector3(10 - 4, 2, 6));
    // A parent can't become the child of its own child, as that would close a circle.
    EXPECT_THROW(parent.SetParent(&child), ArgumentError);
}

// An unknown operation and an unknown object both give false and don't throw.
TEST_F(ObjectsTest, MessagesFindOperationsByName) {
    SceneObject::Create("A").Add<Witness>();
    EXPECT_TRUE(SendMessage("A", "Say", "hello"));
    EXPECT_EQ(Calls.back(), "A hello");
    EXPECT_FALSE(SendMessage("A", "Sing"));
    EXPECT_FALSE(SendMessage("Nobody", "Say"));
}

TEST_F(ObjectsTest, TypesKnowWhichHooksTheirClassOverrides) {
    EXPECT_EQ(ComponentTypeOf<Silent>().hooks, 0u);
    EXPECT_EQ(ComponentTypeOf<Witness>().hooks, 3u);
    EXPECT_EQ(ComponentTypeOf<Witness>().name, "Witness");
}

Routine Inner(std::vector<int>& steps) {
    steps.push_back(2);
    co_await NextFrame{};
    steps.push_back(3);
}

// Waits for another routine, then for a time, and writes down each step. The numbers show the
// order in which both routines run.
Routine Outer(std::vector<int>& steps) {
    steps.push_back(1);
    Routine inner = Inner(steps);
    co_await std::move(inner);
    steps.push_back(4);
    co_await Seconds{0.5f};
    steps.push_back(5);
}

// Start runs up to the first real wait, which lies in the inner routine, so 1 and 2 come at once.
// The next frame ends the inner routine and resumes the outer one in the same frame. The half
// second isn't over after 0.4 but is after 0.4 + 0.2 = 0.6.
TEST_F(ObjectsTest, ARoutineStepsAtOnceThenAsItsWaitsEnd) {
    auto& owner = SceneObject::Create("A").Add<Silent>();
    std::vector<int> steps;
    RoutineHandle handle = owner.Start(Outer(steps));
    EXPECT_EQ(steps, (std::vector{1, 2}));
    Play(1);
    EXPECT_EQ(steps, (std::vector{1, 2, 3, 4}));
    Play(1, 0.4f);
    EXPECT_EQ(steps.size(), 4u);
    Play(1, 0.2f);
    EXPECT_EQ(steps.back(), 5);
    EXPECT_FALSE(handle.IsRunning());
}

// Stops itself before its first wait, while Start is still running it, so the second count is
// never reached.
Routine StopsItsOwner(Component& owner, int& steps) {
    ++steps;
    owner.StopRoutines();
    co_await NextFrame{};
    ++steps;
}

Routine Throws() {
    co_await NextFrame{};
    throw Error("inner trouble");
}

// The inner routine's error comes out of the co_await, where an ordinary catch takes it.
Routine Catches(std::string& caught) {
    Routine inner = Throws();
    try {
        co_await std::move(inner);
    } catch (const Error& error) {
        caught = error.what();
    }
}

TEST_F(ObjectsTest, RoutinesEndWithTheirOwnerAndMayStopThemselves) {
    auto& owner = SceneObject::Create("A").Add<Silent>();
    int steps = 0;
    EXPECT_FALSE(owner.Start(StopsItsOwner(owner, steps)).IsRunning());
    std::vector<int> more;
    RoutineHandle handle = owner.Start(Outer(more));
    // Disabling the component leaves its routine running; only deactivating the object ends it.
    owner.SetEnabled(false);
    Play(1);
    EXPECT_TRUE(handle.IsRunning());
    owner.GetObject().SetActive(false);
    Play(1);
    EXPECT_EQ(steps, 1);
    EXPECT_FALSE(handle.IsRunning());
}

// Its destructor runs when the routine's frame is destroyed, so stopping one routine calls
// StopRoutines in the middle of the clean-up.
struct StopsAllAtItsEnd {
    Component* owner;
    ~StopsAllAtItsEnd() { owner->StopRoutines(); }
};

Routine WaitGuarded(Component* owner) {
    StopsAllAtItsEnd guard{owner};
    co_await NextFrame{};
}

TEST_F(ObjectsTest, ARoutineMayStopOthersAsItIsCleanedUp) {
    auto& owner = SceneObject::Create("A").Add<Silent>();
    std::vector<RoutineHandle> handles;
    for (int i = 0; i < 4; ++i) handles.push_back(owner.Start(WaitGuarded(&owner)));
    // Cleaning up this one stops the others, whose guards call StopRoutines again. The owner's
    // list thus changes while it is being worked on, and no routine may be left running.
    handles[1].Stop();
    Play(3);
    for (const RoutineHandle& handle : handles) EXPECT_FALSE(handle.IsRunning());
}

/// Busy until its work ends, however that is.
class Worker : public Component {
public:
    ~Worker() override { Calls.push_back("worker gone"); }
    struct Task {
        ~Task() { Calls.push_back("task cleaned up"); }
    };
    static Routine Work() {
        Task task;
        // Far longer than the test plays, so the task can only be cleaned up by the owner's
        // destruction.
        co_await Seconds{1000};
    }
};

// A routine's locals may use their owner, so they have to be destroyed before the component's
// memory is.
TEST_F(ObjectsTest, ARoutineIsCleanedUpWhileItsOwnerIsStillInMemory) {
    auto& worker = SceneObject::Create("A").Add<Worker>();
    worker.Start(Worker::Work());
    Destroy(worker);
    Play(1);
    EXPECT_EQ(Calls, (std::vector<std::string>{"task cleaned up", "worker gone"}));
}

TEST_F(ObjectsTest, AnErrorOfAnInnerRoutineReachesTheOneThatWaits) {
    std::string caught;
    SceneObject::Create("A").Add<Silent>().Start(Catches(caught));
    // The inner routine waits for a frame before it throws, so the error can't be there right
    // after Start.
    Play(2);
    EXPECT_EQ(caught, "inner trouble");
}

}  // namespace
}  // namespace Engine
