#include "core/projects/ProjectMetadata.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/culture/Unicode.h"
#include "engine/objects/Fields.h"

namespace Vexly::Projects {

void ModuleMetadata::Fields(Engine::FieldVisitor& f) {
    f("Name", _name);
    f("SdkVersion", _sdkVersion);
    f("Version", _version);
}

void ProjectMetadata::Fields(Engine::FieldVisitor& f) {
    f("ModulesMetadata", ModulesMetadata);
}

const ModuleMetadata* ProjectMetadata::GetModuleMetadata(std::string_view name) const {
    if (name.empty()) throw Engine::ArgumentError("Parameter \"name\" is null or empty.");
    auto place = std::ranges::find_if(ModulesMetadata, [&](const ModuleMetadata& module) {
        return Engine::Unicode::EqualIgnoringCase(module.GetName(), name);
    });
    return place == ModulesMetadata.end() ? nullptr : &*place;
}

}  // namespace Vexly::Projects
