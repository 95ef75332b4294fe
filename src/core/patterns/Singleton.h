#pragma once

#include <memory>

#include "engine/base/Ref.h"

namespace Vexly::Patterns::Singleton {

/// A plain object that exists once and is made on first use.
template <class T>
class Singleton : public Engine::Tracked {
public:
    static T& GetInstance() {
        CreateInstance();
        return *s_instance;
    }
    /// Never makes one.
    static bool IsInstanceNull() { return !s_instance || s_isCleared; }
    static void PrewarmInstance() { CreateInstance(); }
    static void CreateInstance() {
        if (!IsInstanceNull()) return;
        s_instance = std::make_unique<T>();
        s_isCleared = false;
        s_instance->Initialize();
    }

    /// The next use makes a new instance. This one lives until then, as its own code may be running.
    virtual void Clear() { s_isCleared = true; }
    virtual void Initialize() {}

private:
    static inline std::unique_ptr<T> s_instance;
    static inline bool s_isCleared = false;
};

}  // namespace Vexly::Patterns::Singleton
