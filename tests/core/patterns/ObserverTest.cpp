/*
 * Tests how a subject passes notifications to its observers, above all when a reaction changes the
 * registrations in the middle of a round. A Listener adds its object's name to the shared Calls
 * list, then runs its optional Reaction, then throws if the argument is none. Calls thus shows who
 * was reached and in what order, and SetUp empties it because it outlives the fixture.
 */
#include "core/patterns/Observer.h"

#include "core/patterns/Notification.h"
#include "engine/Fixture.h"

namespace Vexly::Patterns::Observer {
namespace {

std::vector<std::string> Calls;

class Listener : public Observer {
public:
    void OnNotify(ISubject&, const Engine::Value& args) override {
        // The name is recorded first, so a listener still counts as called when its reaction
        // destroys something or the argument makes it throw.
        Calls.push_back(GetName());
        if (Reaction) Reaction();
        if (args.IsNone()) throw Engine::ArgumentError("nothing new");
    }
    std::function<void()> Reaction;
};

class ObserverTest : public Engine::WorldTest {
protected:
    void SetUp() override { Calls.clear(); }

    Listener& NewListener(const std::string& name) {
        auto& listener = Engine::SceneObject::Create(name).Add<Listener>();
        subject.RegisterObserver(listener);
        return listener;
    }

    SubjectObserver& subject = Engine::SceneObject::Create("Subject").Add<SubjectObserver>();
};

using Names = std::vector<std::string>;

TEST_F(ObserverTest, ContentConnectsObserversBeforeTheirFirstFrame) {
    auto& listener = Engine::SceneObject::Create("A").Add<Listener>();
    // The null entry must be skipped and the repeated subject must connect once, as a single
    // notification may yield one call.
    listener.SubjectsList = {nullptr, subject, subject};
    Play(1);
    subject.NotifyObservers(1);
    EXPECT_EQ(Calls, Names{"A"});
}

TEST_F(ObserverTest, ARoundCallsEveryoneStillRegisteredExactlyOnce) {
    Listener& first = NewListener("first");
    Listener& second = NewListener("second");
    Listener& third = NewListener("third");
    NewListener("fourth");
    // While the round runs, first leaves, second leaves and returns, third is destroyed before its
    // turn and late joins. The same round must then reach second once, third not at all, and late
    // as well.
    first.Reaction = [&] {
        subject.UnregisterObserver(first);
        subject.UnregisterObserver(second);
        subject.RegisterObserver(second);
        DestroyNow(third);
        NewListener("late");
    };
    subject.NotifyObservers(1);
    std::ranges::sort(Calls);
    EXPECT_EQ(Calls, (Names{"first", "fourth", "late", "second"}));
}

TEST_F(ObserverTest, AnObserverWhoLeavesAndComesBackDuringARoundIsCalled) {
    Listener& first = NewListener("first");
    Listener& second = NewListener("second");
    Listener& third = NewListener("third");
    first.Reaction = [&] { subject.UnregisterObserver(second); };
    // By now the turn of second has passed without a call, so its return puts it at the end:
    // first, third, second.
    third.Reaction = [&] { subject.RegisterObserver(second); };
    subject.NotifyObservers(1);
    EXPECT_EQ(Calls, (Names{"first", "third", "second"}));
}

TEST_F(ObserverTest, ARoundEndsWithAnErrorOrWithItsSubject) {
    Listener& first = NewListener("first");
    NewListener("second");
    // The empty argument makes first throw after recording itself, which ends the round before
    // second. The next round ends when first destroys the subject, so Calls holds first twice.
    EXPECT_THROW(subject.NotifyObservers({}), Engine::ArgumentError);
    first.Reaction = [&] { DestroyNow(subject); };
    subject.NotifyObservers(1);
    EXPECT_EQ(Calls, (Names{"first", "first"}));
}

TEST_F(ObserverTest, NotificationsAreEqualOnlyWithTheSameList) {
    auto args = Engine::MakeList({1});
    EXPECT_EQ((Notification{"ENDED", args}), (Notification{"ENDED", args}));
    // Two lists with equal contents are still different lists, so the notifications differ.
    EXPECT_NE((Notification{"ENDED", args}), (Notification{"ENDED", Engine::MakeList({1})}));
    Engine::Value value = Notification{"ENDED", args};
    EXPECT_EQ(value.Get<Notification>().Key, "ENDED");
}

}  // namespace
}  // namespace Vexly::Patterns::Observer
