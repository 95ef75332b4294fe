#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Ref.h"

namespace Engine {

/// Names a handler that has no object and member function of its own.
using HandlerId = std::uint64_t;

/// The one list of callbacks. Handlers run in the order they were added, over the list as it stood when the
/// raise began, so a handler may add, remove or destroy anything. An error in a handler ends that raise and
/// reaches the caller.
template <class... Args>
class Event {
public:
    using Function = std::function<void(Args...)>;

    Event() = default;
    Event(Function function) { Add(std::move(function)); }

    /// The handler dies with its object. Added twice it runs twice.
    template <class T, class Base>
    void Add(T* target, void (Base::*operation)(Args...)) {
        static_assert(std::is_base_of_v<Tracked, T>, "handlers belong to tracked objects");
        Append({[target, operation](Args... args) { (target->*operation)(std::forward<Args>(args)...); },
                KeyOf(target, operation), LifeToken(target), true});
    }
    template <class T, class Base>
    void AddOnce(T* target, void (Base::*operation)(Args...)) {
        Remove(target, operation);
        Add(target, operation);
    }
    /// Takes away one of the handlers that equal this one, the latest first.
    template <class T, class Base>
    void Remove(T* target, void (Base::*operation)(Args...)) {
        RemoveKey(KeyOf(target, operation));
    }

    /// For functions without an object; with an owner they die with it.
    HandlerId Add(Function function, const Tracked* owner = nullptr) {
        if (!function) return 0;
        static HandlerId lastId = 0;
        HandlerId id = ++lastId;
        Append({std::move(function), KeyOf(id), LifeToken(owner), owner != nullptr});
        return id;
    }
    void Remove(HandlerId id) { RemoveKey(KeyOf(id)); }

    /// Replaces all handlers.
    Event& operator=(Function function) {
        Clear();
        Add(std::move(function));
        return *this;
    }
    void Clear() { _handlers = nullptr; }

    bool HasHandlers() const {
        if (!_handlers) return false;
        for (const Handler& handler : *_handlers) {
            if (handler.IsAlive()) return true;
        }
        return false;
    }
    explicit operator bool() const { return HasHandlers(); }

    void operator()(Args... args) const {
        auto snapshot = _handlers;
        if (!snapshot) return;
        for (const Handler& handler : *snapshot) {
            if (handler.IsAlive()) handler.function(args...);
        }
    }

private:
    using Key = std::array<unsigned char, 3 * sizeof(void*)>;
    struct Handler {
        Function function;
        Key key;
        LifeToken life;
        bool hasOwner;

        bool IsAlive() const { return !hasOwner || life.IsAlive(); }
    };
    using Handlers = std::vector<Handler>;

    template <class T, class Operation>
    static Key KeyOf(T* target, Operation operation) {
        static_assert(sizeof(operation) + sizeof(void*) <= sizeof(Key));
        const void* object = static_cast<const Tracked*>(target);
        Key key{};
        std::memcpy(key.data(), &object, sizeof object);
        std::memcpy(key.data() + sizeof object, &operation, sizeof operation);
        return key;
    }
    static Key KeyOf(HandlerId id) {
        Key key{};
        std::memcpy(key.data() + sizeof(void*), &id, sizeof id);
        return key;
    }

    /// A raise that is under way keeps the list it began with.
    Handlers& Writable() {
        if (!_handlers)
            _handlers = std::make_shared<Handlers>();
        else if (_handlers.use_count() > 1)
            _handlers = std::make_shared<Handlers>(*_handlers);
        return *_handlers;
    }
    void Append(Handler handler) {
        Handlers& handlers = Writable();
        std::erase_if(handlers, [](const Handler& old) { return !old.IsAlive(); });
        handlers.push_back(std::move(handler));
    }
    void RemoveKey(const Key& key) {
        if (!_handlers) return;
        Handlers& handlers = Writable();
        for (auto it = handlers.rbegin(); it != handlers.rend(); ++it) {
            if (it->key != key) continue;
            handlers.erase(std::next(it).base());
            return;
        }
    }

    std::shared_ptr<Handlers> _handlers;
};

}  // namespace Engine
