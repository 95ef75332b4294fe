#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/patterns/ScriptableSingleton.h"
#include "core/projects/SerializableVersion.h"

namespace Vexly::Projects {

/// One of the framework's modules, for example "com.vexly.analytics".
class ModuleMetadata {
public:
    ModuleMetadata() = default;
    ModuleMetadata(std::string name, SerializableVersion version,
                   std::optional<SerializableVersion> sdkVersion = {})
        : _name(std::move(name)), _version(std::move(version)), _sdkVersion(std::move(sdkVersion)) {}

    void Fields(Engine::FieldVisitor& f);

    const std::string& GetName() const { return _name; }
    const SerializableVersion& GetVersion() const { return _version; }
    /// Of the platform SDK that the module wraps, if any.
    const std::optional<SerializableVersion>& GetSdkVersion() const { return _sdkVersion; }

private:
    std::string _name;
    SerializableVersion _version;
    std::optional<SerializableVersion> _sdkVersion;
};

/// Which of the framework's modules this project contains.
class ProjectMetadata : public Patterns::Singleton::ScriptableSingleton<ProjectMetadata> {
public:
    static constexpr std::string_view ResourcePath = "Metadata/ProjectMetadata";

    void Fields(Engine::FieldVisitor& f) override;

    /// Letter case is ignored; none for a module that the project lacks.
    const ModuleMetadata* GetModuleMetadata(std::string_view name) const;

    std::vector<ModuleMetadata> ModulesMetadata;
};

}  // namespace Vexly::Projects
