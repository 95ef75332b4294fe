#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <typeindex>

#include "core/projects/ProjectMetadata.h"
#include "engine/base/Event.h"

namespace Vexly::Configurations {

class DynamicConfiguration;

/// What a document says of itself, and which of the framework's modules a kind of configuration belongs to.
class Metadata {
public:
    static constexpr std::string_view Key = "Metadata";
    struct Keys {
        static constexpr std::string_view SdkVersion = "SdkVersion";
        static constexpr std::string_view Version = "Version";
    };

    /// From the second version on: the one before and the new one.
    Engine::Event<const Projects::Version&, const Projects::Version&> VersionChanged;

    const Projects::Version& GetVersion() const { return _version; }
    void SetVersion(const Projects::Version& version);
    /// Takes the version from a document's metadata section, if it has one.
    void Load(const Engine::TablePtr& document);

    /// By the configuration's class name. An unknown one is logged and belongs to no module.
    static std::optional<std::string> GetModuleName(std::string_view configurationType);
    template <class T>
    static std::optional<std::string> GetModuleName() {
        static_assert(std::is_base_of_v<DynamicConfiguration, T>);
        return GetModuleName(Engine::ShortTypeName(typeid(T)));
    }
    /// None when the project lacks the module.
    static const Projects::ModuleMetadata* GetModuleMetadata(std::string_view configurationType);
    static std::optional<Projects::Version> GetSdkVersion(std::string_view configurationType);
    static std::optional<Projects::Version> GetModuleVersion(std::string_view configurationType);
    /// The metadata section for a document of this type.
    static Engine::TablePtr CreateHashtable(std::string_view configurationType);

private:
    Projects::Version _version;
};

}  // namespace Vexly::Configurations
