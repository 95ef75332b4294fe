#pragma once

#include "engine/content/Resources.h"

namespace Vexly::Patterns::Singleton {

/// A settings asset that exists once, at the path that its class names:
///     static constexpr std::string_view ResourcePath = "Initialization/FrameworkSettings";
template <class T>
class ScriptableSingleton : public Engine::SettingsAsset {
public:
    /// None when there is no such asset.
    static T* GetInstance() {
        if (!s_instance) s_instance = Engine::Resources::Load<T>(GetResourcePath());
        return s_instance.Get();
    }
    /// Never loads it.
    static bool IsInstanceNull() { return !s_instance; }
    static std::string_view GetResourcePath() { return T::ResourcePath; }

private:
    static inline Engine::Ref<T> s_instance;
};

}  // namespace Vexly::Patterns::Singleton
