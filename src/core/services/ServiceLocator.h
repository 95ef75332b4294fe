#pragma once

#include <memory>
#include <typeindex>
#include <unordered_map>

#include "engine/base/Ref.h"

namespace Vexly::Patterns::Services {

/// Service objects by the interface they were registered under.
class ServiceLocator {
public:
    /// None when nothing is registered under exactly T.
    template <class T>
    std::shared_ptr<T> Get() const {
        auto place = _services.find(typeid(T));
        if (place == _services.end() || !place->second.IsAlive()) return nullptr;
        return std::static_pointer_cast<T>(place->second.service);
    }

    /// Replaces an earlier service of T. None takes it out.
    template <class T>
    void Set(std::type_identity_t<std::shared_ptr<T>> service) {
        if (service) {
            auto tracked = dynamic_cast<const Engine::Tracked*>(service.get());
            _services.insert_or_assign(typeid(T), Entry{service, Engine::LifeToken(tracked)});
        } else {
            _services.erase(typeid(T));
        }
    }
    /// For a component, which its scene object owns. Once destroyed it counts as not registered.
    template <class T>
    void Set(std::type_identity_t<T>& component) {
        Set<T>(std::shared_ptr<T>(std::shared_ptr<void>(), &component));
    }

private:
    struct Entry {
        std::shared_ptr<void> service;
        Engine::LifeToken life;

        bool IsAlive() const { return !life.IsSet() || life.IsAlive(); }
    };

    std::unordered_map<std::type_index, Entry> _services;
};

}  // namespace Vexly::Patterns::Services
