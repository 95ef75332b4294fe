#pragma once

#include <algorithm>
#include <array>
#include <bit>
#include <cstring>
#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <set>

#include "engine/base/Ref.h"

namespace Engine {

/// Names a handler.
using HandlerId = std::uint64_t;

/// A list of callbacks. Handlers run in the order they were added, over the list as it stood when the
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
        if (!_handlers) return;
        const Key key = KeyOf(target, operation);
        auto after = _handlers->ids.upper_bound({key, std::numeric_limits<HandlerId>::max()});
        if (after != _handlers->ids.begin() && std::prev(after)->first == key)
            Remove(std::prev(after)->second);
    }

    /// For functions without an object; with an owner they die with it.
    HandlerId Add(Function function, const Tracked* owner = nullptr) {
        if (!function) return 0;
        return Append({std::move(function), {}, LifeToken(owner), owner != nullptr});
    }
    void Remove(HandlerId id) {
        if (!_handlers || !_handlers->all.contains(id)) return;
        Handlers& handlers = Writable();
        Erase(handlers, handlers.all.find(id));
    }

    /// Replaces all handlers.
    Event& operator=(Function function) {
        Clear();
        Add(std::move(function));
        return *this;
    }
    void Clear() { _handlers = nullptr; }

    bool HasHandlers() const {
        if (!_handlers) return false;
        return std::ranges::any_of(_handlers->all, [](const auto& entry) { return entry.second.IsAlive(); });
    }
    explicit operator bool() const { return HasHandlers(); }

    void operator()(Args... args) const {
        auto snapshot = _handlers;
        if (!snapshot) return;
        for (const auto& [id, handler] : snapshot->all) {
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
    struct Handlers {
        /// Later ones have higher numbers.
        std::map<HandlerId, Handler> all;
        std::set<std::pair<Key, HandlerId>> ids;
    };

    template <class T, class Operation>
    static Key KeyOf(T* target, Operation operation) {
        static_assert(sizeof(operation) + sizeof(void*) <= sizeof(Key));
        const void* object = static_cast<const Tracked*>(target);
        Key key{};
        std::memcpy(key.data(), &object, sizeof object);
        std::memcpy(key.data() + sizeof object, &operation, sizeof operation);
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
    HandlerId Append(Handler handler) {
        static HandlerId lastId = 0;
        Handlers& handlers = Writable();
        // Looking each time would take long where there are many.
        if (std::has_single_bit(handlers.all.size())) EraseDead(handlers);
        handlers.ids.emplace(handler.key, ++lastId);
        handlers.all.emplace_hint(handlers.all.end(), lastId, std::move(handler));
        return lastId;
    }
    static auto Erase(Handlers& handlers, typename std::map<HandlerId, Handler>::iterator place) {
        handlers.ids.erase({place->second.key, place->first});
        return handlers.all.erase(place);
    }
    static void EraseDead(Handlers& handlers) {
        for (auto place = handlers.all.begin(); place != handlers.all.end();)
            place = place->second.IsAlive() ? std::next(place) : Erase(handlers, place);
    }

    std::shared_ptr<Handlers> _handlers;
};

}  // namespace Engine
