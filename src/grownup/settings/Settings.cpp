/*
 * Makes the settings' types known to the engine's type registry and links the player's audio
 * preferences to telemetry. The two functions are independent of each other: one fills the
 * registry group by group, the other assigns three static sources.
 */
#include "grownup/settings/Settings.h"

#include "core/analytics/TelemetrySources.h"
#include "engine/objects/Types.h"
#include "grownup/settings/InfoMenuButton.h"
#include "grownup/settings/LanguageSection.h"
#include "grownup/settings/ResetSection.h"
#include "grownup/settings/SettingsButtonEffects.h"
#include "grownup/settings/SettingsInitializer.h"
#include "grownup/settings/SettingsView.h"
#include "grownup/settings/SettingsWidgets.h"
#include "grownup/settings/SwitchSections.h"
#include "grownup/settings/TextSections.h"
#include "grownup/settings/VexlySettingsNavigationLayout.h"

namespace Vexly::Settings {

// A new configuration, view, section or effect needs its entry in one of these groups to be
// registered along with the rest.
void RegisterSettingsTypes() {
    Engine::Types::Register<Initialization::SettingsInitializer, Configurations::SettingsConfiguration>();
    // The three text documents are listed one by one; their common base has a protected
    // constructor and can't be made by itself.
    Engine::Types::Register<
        Credits::CreditsConfiguration, Help::HelpConfiguration, LocalizedTextFile::HelpAndFaqConfiguration,
        LocalizedTextFile::PrivacyPolicyConfiguration, LocalizedTextFile::UserAgreementConfiguration>();
    Engine::Types::Register<Views::SettingsView, Views::SettingsHeader, Views::SettingsVersionText,
                            Views::SettingsNotchDodger, Views::InternalDeviceText, Views::ESRBTag,
                            Views::InfoMenuButton, Navigation::VexlySettingsNavigationLayout,
                            Languages::LanguageToggleButton>();
    namespace Sections = Views::Sections;
    Engine::Types::Register<Sections::SettingsSection, Sections::MusicSection, Sections::SoundEffectsSection,
                            Sections::VoiceoversSection, Sections::AdvertisementsSection,
                            Sections::ResetSection, Sections::CreditsSection, Sections::HowToPlaySection,
                            Sections::LanguageSection>();
    // AgeGateButtonEffect and UrlAltPopupButtonEffect are left out, the first being abstract and
    // the second having a protected constructor. OpenUrlButtonEffect is a base as well, but
    // complete enough to stand on a button.
    Engine::Types::Register<ButtonEffects::OpenUrlButtonEffect, ButtonEffects::PrivacyPolicyButtonEffect,
                            ButtonEffects::UserAgreementButtonEffect,
                            ButtonEffects::HelpAndFaqOpenUrlButtonEffect, ButtonEffects::ESRBButtonEffect,
                            ButtonEffects::MoreAppsButtonEffect, ButtonEffects::RateThisAppButtonEffect>();
}

// Plain assignments, so a second call replaces the three sources and nothing piles up.
void ConnectTelemetry() {
    using Analytics::TelemetrySources;
    using Configurations::UserPreferences;
    TelemetrySources::IsMusicEnabled = UserPreferences::IsMusicEnabled;
    TelemetrySources::IsSoundEffectsEnabled = UserPreferences::AreSoundEffectsEnabled;
    TelemetrySources::IsVoiceoverEnabled = UserPreferences::AreVoiceoversEnabled;
}

}  // namespace Vexly::Settings
