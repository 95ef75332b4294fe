/*
 * Keeps the version that a configuration's document states, and finds the versions of the module
 * that the configuration's class belongs to. Load reads the version out of the document's metadata
 * section and passes it to SetVersion, which raises VersionChanged when it replaces an earlier
 * one. The static functions form a separate chain: class name to module name through a fixed
 * table, module name to the project's metadata, and from there to the versions that
 * CreateHashtable writes into a section.
 */
#include "core/configurations/Metadata.h"

#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"

namespace Vexly::Configurations {

using Projects::Version;

namespace {

struct ModuleOfType {
    std::string_view type;
    std::string_view module;
};

// Searched from the start for the exact class name, without a namespace. Several classes may share
// a module. A configuration class that is not listed here gets a logged error and no module
// versions.
constexpr ModuleOfType Modules[] = {
    {"ABTestConfiguration", "com.vexly.abtest"},
    {"AmplitudeConfiguration", "com.vexly.analytics.amplitude"},
    {"AdvertisementHelperConfiguration", "AdvertisementHelper"},
    {"AgeGateConfiguration", "com.vexly.age-gates"},
    {"VexlyNetworkConfiguration", "com.vexly.vexlynetwork"},
    {"VexlyNetworkCreativesConfiguration", "com.vexly.vexlynetwork.crosspromotion"},
    {"VexlyNetworkDistributionConfiguration", "com.vexly.vexlynetwork"},
    {"VexlyNetworkHubButtonConfiguration", "com.vexly.vexlynetwork.hub"},
    {"VexlyNetworkHubCampaignConfiguration", "com.vexly.vexlynetwork.hub"},
    {"VexlyNetworkHubLayoutConfiguration", "com.vexly.vexlynetwork.hub"},
    {"VexlyTelemetryWrapperConfiguration", "com.vexly.analytics"},
    {"VexlyUIConfiguration", "com.vexly.ui"},
    {"ConfigurationManagerConfiguration", "com.vexly.configurations"},
    {"CreditsConfiguration", "com.vexly.settings"},
    {"CrossPromoConfiguration", "com.vexly.vexlynetwork.drawer"},
    {"DataServerClientConfiguration", "com.vexly.configurations"},
    {"HelpAndFaqConfiguration", "com.vexly.settings"},
    {"HelpConfiguration", "com.vexly.settings"},
    {"LegalPopupConfiguration", "com.vexly.legal"},
    {"LocalizationConfiguration", "com.vexly.localization"},
    {"LocalizationManagerConfiguration", "com.vexly.localization"},
    {"NativeWebViewConfiguration", "com.vexly.web-views"},
    {"OverridesConfiguration", "com.vexly.localization"},
    {"PathsConfiguration", "com.vexly.downloads"},
    {"PrivacyPolicyConfiguration", "com.vexly.settings"},
    {"RateThisAppConfiguration", "com.vexly.ratings"},
    {"SaveManagerConfiguration", "com.vexly.saving"},
    {"SettingsConfiguration", "com.vexly.settings"},
    {"StructureConfiguration", "com.vexly.downloads"},
    {"UpdatesConfiguration", "com.vexly.updates"},
    {"UserAgreementConfiguration", "com.vexly.settings"},
    {"ValidatedTimeConfiguration", "com.vexly.ntp"},
};

/// Stands for a version text that is none.
const Version& Unreadable() {
    static const Version version({0, 0, 0});
    return version;
}

Version ParseVersion(const std::string& text) {
    try {
        return Version::Parse(text);
    } catch (const Engine::FormatError&) {
        // Unreadable text becomes version 0.0.0 instead of an exception. SetVersion treats it like
        // any other version, so going from 1.2.0 to such a text raises VersionChanged with 1.2.0
        // and 0.0.0.
        return Unreadable();
    }
}

}  // namespace

void Metadata::SetVersion(const Version& version) {
    if (version == _version) return;
    // The new version is stored before the event is raised, so a handler that calls GetVersion
    // already sees it.
    Version previous = std::exchange(_version, version);
    // A default version means that none was set before. Setting 1.0, 1.0 and 1.1 in turn raises
    // one event, with 1.0 and 1.1.
    if (previous != Version()) VersionChanged(previous, version);
}

void Metadata::Load(const Engine::TablePtr& document) {
    using Vexly::Extensions::GetValue;
    auto section = document ? GetValue<Engine::TablePtr>(document, Key, nullptr) : nullptr;
    std::string version = section ? GetValue(section, Keys::Version, "") : "";
    // A document without a section or version leaves the earlier version in place, with no event.
    if (!version.empty()) SetVersion(ParseVersion(version));
}

std::optional<std::string> Metadata::GetModuleName(std::string_view configurationType) {
    auto place = std::ranges::find(Modules, configurationType, &ModuleOfType::type);
    if (place != std::end(Modules)) return std::string(place->module);
    Debugging::Devevid::LogErrorFormat(
        Key, "Unable to locate module name \"{0}\" in the type-to-module-name-map.", {configurationType});
    return {};
}

const Projects::ModuleMetadata* Metadata::GetModuleMetadata(std::string_view configurationType) {
    auto name = GetModuleName(configurationType);
    auto* project = Projects::ProjectMetadata::GetInstance();
    // None has three causes: the class is not in the table, there is no project metadata, or the
    // project lacks the module.
    return name && project ? project->GetModuleMetadata(*name) : nullptr;
}

std::optional<Version> Metadata::GetSdkVersion(std::string_view configurationType) {
    auto* module = GetModuleMetadata(configurationType);
    // A module may be present without stating an SDK version; that also gives none.
    return module && module->GetSdkVersion() ? module->GetSdkVersion()->ToVersion() : std::nullopt;
}

std::optional<Version> Metadata::GetModuleVersion(std::string_view configurationType) {
    auto* module = GetModuleMetadata(configurationType);
    return module ? module->GetVersion().ToVersion() : std::nullopt;
}

// An unknown SDK version is left out of the section, but "Version" is always written, as "0" if
// need be. For a class that is not in the table the error is logged twice, because both lookups go
// through GetModuleName.
Engine::TablePtr Metadata::CreateHashtable(std::string_view configurationType) {
    auto table = Engine::MakeTable();
    if (auto version = GetSdkVersion(configurationType)) table->Set(Keys::SdkVersion, version->ToString());
    auto version = GetModuleVersion(configurationType);
    table->Set(Keys::Version, version ? version->ToString() : "0");
    return table;
}

}  // namespace Vexly::Configurations
