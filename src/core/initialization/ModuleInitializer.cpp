/*
 * Wraps a module's own work in the checks that come before it. Failed checks and standard
 * exceptions from InitializeModule meet in one handler, which logs them and reports the failure.
 */
#include "core/initialization/ModuleInitializer.h"

#include <fmt/ranges.h>

#include "core/debugging/Devevid.h"
#include "engine/objects/Types.h"

namespace Vexly::Initialization {

void ModuleInitializer<>::Fields(Engine::FieldVisitor& f) {
    ScriptableInitializer::Fields(f);
    f("Dependencies", Dependencies);
}

void ModuleInitializer<>::Initialize() {
    try {
        // Dependencies come first, so even a module that is already initialized fails while one of
        // them isn't.
        List missing = GetUninitialized(Dependencies);
        if (!missing.empty())
            Fail(fmt::format("Uninitialized dependencies ({}).", fmt::join(GetTypeNames(missing), ", ")));
        // A repeated call reports success without doing the work again, even if the module has
        // been disabled since.
        if (IsInitialized()) return OnSuccess();
        if (!IsEnabled()) Fail("Module is disabled.");
        InitializeModule();
    } catch (const std::exception& error) {
        if (HaltOnFailure())
            Debugging::Devevid::LogException("ModuleInitializer", error);
        else
            Debugging::Devevid::LogWarning("ModuleInitializer", error.what());
        OnFailure();
    }
}

void ModuleInitializer<>::Fail(const std::string& reason) const {
    // The type is looked up at run time, so the message names the derived initializer and not this
    // base.
    std::string name = Engine::ShortTypeName(typeid(*this));
    throw Engine::Error(reason.empty() ? name : name + ": " + reason);
}

ModuleInitializer<>::List ModuleInitializer<>::GetUninitialized(const List& initializers) {
    List uninitialized;
    for (const auto& initializer : initializers) {
        // IsInitialized also asks the module itself, so an earlier success alone is not enough.
        if (initializer && !initializer->IsInitialized()) uninitialized.push_back(initializer);
    }
    return uninitialized;
}

std::vector<std::string> ModuleInitializer<>::GetTypeNames(const List& initializers) {
    std::vector<std::string> names;
    for (const auto& initializer : initializers) {
        if (initializer) names.push_back(Engine::ShortTypeName(typeid(*initializer)));
    }
    return names;
}

}  // namespace Vexly::Initialization
