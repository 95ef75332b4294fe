/*
 * Fills the telemetry settings from a configuration document and passes the choice of active
 * services on to TelemetryServiceManager. The constructor supplies the packages and the address
 * that hold until a document brings others.
 */
#include "core/analytics/VexlyTelemetryWrapperConfiguration.h"

#include "core/analytics/TelemetryServiceManager.h"
#include "core/projects/DeploymentSettings.h"

namespace Vexly::Analytics::Configurations {

namespace {

const std::vector<std::string> DefaultPackages = {
    "com.vexly.age-gates",    "com.vexly.analytics.amplitude", "com.amplitude.sdk",
    "com.vexly.settings",     "com.vexly.analytics",           "com.vexly.ab-testing",
    "com.vexly.vexlynetwork", "com.vexly.configurations",      "com.vexly.ratings",
};

}  // namespace

VexlyTelemetryWrapperConfiguration::VexlyTelemetryWrapperConfiguration()
    : PackagesUserProperties(DefaultPackages),
      EmailRecipient(Projects::DeploymentSettings::Get().TelemetryEmail) {}

void VexlyTelemetryWrapperConfiguration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    read("ShowConsoleWindow", IsConsoleEnabled);
    read("EnableServiceDebug", IsServiceDebuggingEnabled);
    read("EnableServiceLogging", IsServiceLoggingEnabled);
    read("EnableSearchAdsAttributes", IsSearchAdAttributesEnabled);
    read("AppTitleLocalizationKey", AppNameLocalizationKey);
    read("EmailRecipient", EmailRecipient);
    read("TimerCutoff", TimerCutoff);
    read("ListOfServices", ListOfServices);
    // The list starts from the defaults each time, so reading again doesn't pile up entries: two
    // more packages make 9 + 2 = 11, after a second reading too. Without the key the list stays as
    // it was.
    if (read.GetValues()->Contains("ModulesUserProperties")) {
        std::vector<std::string> morePackages;
        read("ModulesUserProperties", morePackages);
        PackagesUserProperties = DefaultPackages;
        PackagesUserProperties.insert(PackagesUserProperties.end(), morePackages.begin(), morePackages.end());
    }
    IsEventNameCollectionEnabled = false;
    // This comes after ListOfServices has been read, since it hands that list on. What counts is
    // whether the key is there, not whether the list has names: a document with an empty list
    // leaves no service active, while one without the key makes all of them active.
    Services::TelemetryServiceManager::UpdateActiveServices(ListOfServices,
                                                            !read.GetValues()->Contains("ListOfServices"));
}

}  // namespace Vexly::Analytics::Configurations
