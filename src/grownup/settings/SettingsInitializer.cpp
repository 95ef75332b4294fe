/*
 * Brings up the settings at startup: it loads the configuration, keeps it for GetConfiguration,
 * passes later updates on to ConfigurationUpdated, and applies the saved preferences.
 */
#include "grownup/settings/SettingsInitializer.h"

#include "core/saving/ICloudSaving.h"
#include "core/services/CoreServices.h"
#include "flow_ui/effects/VUIConfiguration.h"
#include "grownup/settings/UserPreferences.h"
#include "video_device/webviews/NativeWebViewManager.h"

namespace Vexly::Settings::Initialization {

using Configurations::SettingsUrlType;
using Configurations::UserPreferences;

void SettingsInitializer::InitializeModule() {
    auto& configuration = UI::Initialization::VUIInitializer::Load<SettingsConfiguration>(ConfigurationPath);
    s_configuration = configuration;
    WebViews::NativeWebViewTelemetry::PrivacyPolicyUrl = configuration.GetUrl(SettingsUrlType::PrivacyPolicy);
    // Updated hands over the base type, so the cast picks out settings and lets anything else pass
    // silently.
    configuration.Updated.Add([](Vexly::Configurations::DynamicConfiguration& updated) {
        if (auto* settings = dynamic_cast<SettingsConfiguration*>(&updated)) ConfigurationUpdated(*settings);
    });
    // Runs even where no cloud service exists, so the local choices take effect either way.
    UserPreferences::Load();
    // The player may have chosen something on another device.
    if (auto cloud = Core::CoreServices::Get<Saving::Cloud::ICloudSaving>())
        cloud->ReadComplete([] { UserPreferences::Load(); });
    OnSuccess();
}

}  // namespace Vexly::Settings::Initialization
