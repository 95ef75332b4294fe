#pragma once

#include <vector>

#include "core/initialization/ModuleSettings.h"
#include "core/patterns/ScriptableSingleton.h"

namespace Vexly::Initialization {

/// The settings of all modules.
class FrameworkSettings : public Patterns::Singleton::ScriptableSingleton<FrameworkSettings> {
public:
    static constexpr std::string_view ResourcePath = "Initialization/FrameworkSettings";

    std::vector<Engine::Ref<ModuleSettings>> Settings;

    void Fields(Engine::FieldVisitor& f) override { f("_settings", Settings); }

    /// The first settings of that type, or none.
    template <class T>
    T* Get() const {
        for (const auto& settings : Settings) {
            if (T* found = dynamic_cast<T*>(settings.Get())) return found;
        }
        return nullptr;
    }
};

}  // namespace Vexly::Initialization
