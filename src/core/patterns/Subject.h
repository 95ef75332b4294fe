#pragma once

#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Value.h"
#include "engine/objects/Component.h"

namespace Vexly::Patterns::Observer {

/// Whoever has observers. Tell subjects apart by address or `dynamic_cast`.
class ISubject {
public:
    virtual ~ISubject() = default;
};

/// Observers are tracked objects, such as components: one that was destroyed is never called again.
class IObserver {
public:
    virtual ~IObserver() = default;
    /// `args` is whatever the subject tells; see Notification for news with a key.
    virtual void OnNotify(ISubject& subject, const Engine::Value& args) = 0;
};

/// The observers of one subject, each held once, in the order in which they came.
class BaseSubject {
public:
    explicit BaseSubject(ISubject& subject) : _subject(subject) {}

    void RegisterObserver(IObserver& observer);
    void UnregisterObserver(IObserver& observer);
    void UnregisterAll() { _observers.clear(); }
    /// Calls everyone who is registered exactly once, whoever comes or goes meanwhile; those who come are
    /// called last. An error in an observer ends the round and reaches the caller.
    void NotifyObservers(const Engine::Value& args);

private:
    using Observers = std::vector<Engine::Ref<IObserver>>;

    ISubject& _subject;
    Observers _observers;
};

/// A component that others can observe.
class Subject : public Engine::Component, public ISubject {
public:
    virtual void RegisterObserver(IObserver& observer) { _observers.RegisterObserver(observer); }
    virtual void UnregisterObserver(IObserver& observer) { _observers.UnregisterObserver(observer); }
    virtual void NotifyObservers(const Engine::Value& args) { _observers.NotifyObservers(args); }

    void OnDestroyed() override { _observers.UnregisterAll(); }

private:
    BaseSubject _observers{*this};
};

}  // namespace Vexly::Patterns::Observer
