#pragma once

#include <compare>
#include <cstddef>
#include <type_traits>
#include <utility>

#include "engine/base/Errors.h"

namespace Engine {

class Tracked;

/// Tells whether a tracked object still lives. Main thread only.
class LifeToken {
public:
    LifeToken() = default;
    explicit LifeToken(const Tracked* target);
    LifeToken(const LifeToken& other) : _record(other._record) { Hold(); }
    LifeToken(LifeToken&& other) noexcept : _record(std::exchange(other._record, nullptr)) {}
    LifeToken& operator=(LifeToken other) noexcept {
        std::swap(_record, other._record);
        return *this;
    }
    ~LifeToken() { Release(); }

    bool IsAlive() const { return _record && _record->isAlive; }
    bool IsSet() const { return _record != nullptr; }

private:
    friend class Tracked;
    struct Record {
        bool isAlive = true;
        int holders = 0;
    };

    void Hold() {
        if (_record) ++_record->holders;
    }
    void Release() {
        if (_record && --_record->holders == 0) delete _record;
    }

    Record* _record = nullptr;
};

/// Base of everything that references and event handlers may outlive.
class Tracked {
public:
    Tracked() = default;
    Tracked(const Tracked&) {}
    Tracked& operator=(const Tracked&) { return *this; }
    virtual ~Tracked() { EndLife(); }

protected:
    bool HasEnded() const { return _life.IsSet() && !_life.IsAlive(); }
    /// From here on every reference reads as none, though the memory may live a little longer.
    void EndLife() {
        if (!_life._record) {
            _life._record = new LifeToken::Record;
            _life.Hold();
        }
        _life._record->isAlive = false;
    }

private:
    friend class LifeToken;
    mutable LifeToken _life;
};

inline LifeToken::LifeToken(const Tracked* target) {
    if (!target) return;
    if (!target->_life._record) {
        target->_life._record = new Record;
        target->_life.Hold();
    }
    _record = target->_life._record;
    Hold();
}

/// An answer for somebody who may have stopped waiting when it comes, and which then does nothing:
///     Download(url, WhileAlive(this, [this] { Show(); }));
/// For a state there is WhileRunning.
template <class F>
auto WhileAlive(const Tracked* asker, F answer) {
    return [life = LifeToken(asker), answer = std::move(answer)](auto&&... arguments) {
        if (life.IsAlive()) answer(std::forward<decltype(arguments)>(arguments)...);
    };
}

/// Refers to something that somebody else owns, and reads as none once that is destroyed.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : _target(target), _life(AsTracked(target)) {}
    Ref(T& target) : Ref(&target) {}
    template <class U>
    requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>) Ref(const Ref<U>& other)
        : Ref(static_cast<T*>(other.Get())) {}

    T* Get() const { return _life.IsAlive() ? _target : nullptr; }
    /// An ObjectDestroyedError when there is none: a mistake in content or code costs one call, not the game.
    T& operator*() const {
        if (T* target = Get()) return *target;
        throw ObjectDestroyedError("Something was used that isn't there, or not any more");
    }
    T* operator->() const { return &**this; }
    explicit operator bool() const { return Get() != nullptr; }
    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return Get() == nullptr; }

private:
    static const Tracked* AsTracked(T* target) {
        if constexpr (std::is_base_of_v<Tracked, T>)
            return target;
        else
            return dynamic_cast<const Tracked*>(target);
    }

    T* _target = nullptr;
    LifeToken _life;
};

}  // namespace Engine
