#pragma once

#include <functional>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/base/Event.h"

namespace Vexly::Patterns::Pooling::Generic {

/// Keeps used instances for the next who needs one; the last to come back is the first to go. T is a handle
/// that may be none: a Ref or a shared pointer.
template <class T>
class Pool {
public:
    using Factory = std::function<T()>;

    explicit Pool(Factory factory) : _factory(std::move(factory)) {}
    virtual ~Pool() = default;

    Engine::Event<const T&> ActionOnCreate;
    Engine::Event<const T&> ActionOnGet;
    Engine::Event<const T&> ActionOnRelease;

    /// All instances that were ever made, free or in use.
    int GetCountAll() const { return _countAll; }
    int GetCountInactive() const { return static_cast<int>(_free.size()); }
    int GetCountActive() const { return GetCountAll() - GetCountInactive(); }

    /// Makes one more instance, which waits for its first use.
    void Create() {
        T instance = _factory();
        _free.push_back(instance);
        ++_countAll;
        ActionOnCreate(instance);
    }

    T Get() {
        if (_free.empty()) Create();
        T instance = std::move(_free.back());
        _free.pop_back();
        ActionOnGet(instance);
        return instance;
    }
    std::vector<T> Get(int count) {
        std::vector<T> instances;
        for (int i = 0; i < count; ++i) {
            if (T instance = Get()) instances.push_back(std::move(instance));
        }
        return instances;
    }

    /// None is ignored. Giving an instance back twice in a row is an error.
    void Release(const T& instance) {
        if (!instance) return;
        if (!_free.empty() && _free.back() == instance)
            throw Engine::Error("Attempted to release an object that is already released to Pool.");
        T kept = instance;
        ActionOnRelease(kept);
        _free.push_back(std::move(kept));
    }
    void Release(const std::vector<T>& instances) {
        for (const T& instance : instances) Release(instance);
    }

    /// Makes sure that at least `count` instances are free.
    void Fill(int count) { Release(Get(count)); }
    /// Forgets the free ones.
    virtual void Clear() { _free.clear(); }

private:
    Factory _factory;
    std::vector<T> _free;
    int _countAll = 0;
};

}  // namespace Vexly::Patterns::Pooling::Generic
