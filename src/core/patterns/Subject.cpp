#include "core/patterns/Subject.h"

#include <algorithm>
#include <unordered_map>

#include "engine/base/Errors.h"

namespace Vexly::Patterns::Observer {

namespace {

bool Contains(const std::vector<Engine::Ref<IObserver>>& observers, const IObserver* observer) {
    return std::ranges::any_of(observers, [&](const auto& other) { return other == observer; });
}

}  // namespace

void BaseSubject::RegisterObserver(IObserver& observer) {
    if (Contains(_observers, &observer)) return;
    std::erase(_observers, nullptr);
    _observers.emplace_back(observer);
    if (!_observers.back()) throw Engine::ArgumentError("An observer has to be a tracked object");
}

void BaseSubject::UnregisterObserver(IObserver& observer) {
    std::erase(_observers, &observer);
}

void BaseSubject::NotifyObservers(const Engine::Value& args) {
    std::unordered_map<const IObserver*, Engine::Ref<IObserver>> told;
    for (std::size_t next = 0; next < _observers.size();) {
        const auto observer = _observers[next++];
        // A dead one may have had the address of one that has come since.
        if (!observer || told[observer.Get()]) continue;
        told[observer.Get()] = observer;
        observer->OnNotify(_subject, args);
        // Those who come stand at the end; only when somebody has left may others have taken an earlier
        // place.
        if (next > _observers.size() || _observers[next - 1] != observer) next = 0;
    }
}

}  // namespace Vexly::Patterns::Observer
