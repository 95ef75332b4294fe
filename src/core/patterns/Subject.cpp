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
    Observers round = _observers;
    for (std::size_t i = 0; i < round.size(); ++i) {
        IObserver* observer = round[i].Get();
        if (observer && Contains(_observers, observer)) observer->OnNotify(_subject, args);
        if (i + 1 < round.size()) continue;
        for (const auto& late : _observers) {
            if (!Contains(round, late.Get())) round.push_back(late);
        }
    }
}

}  // namespace Vexly::Patterns::Observer
