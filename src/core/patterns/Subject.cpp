#include "core/patterns/Subject.h"

#include <algorithm>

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
    Observers told;
    auto findNext = [&] {
        return std::ranges::find_if(
            _observers, [&](const auto& observer) { return observer && !Contains(told, observer.Get()); });
    };
    for (auto next = findNext(); next != _observers.end(); next = findNext()) {
        told.push_back(*next);
        told.back()->OnNotify(_subject, args);
    }
}

}  // namespace Vexly::Patterns::Observer
