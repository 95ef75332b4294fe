/*
 * Reads the settings document into addresses, switches and hidden sections, and answers questions
 * about them. Load runs the base class's loading first, then loads the parts that have documents
 * of their own, and finally copies the preference keys to UserPreferences. Values bound by Fields
 * are the starting point, which LoadFromJsonFile replaces where the document has something to say.
 */
#include "grownup/settings/SettingsConfiguration.h"

#include "grownup/settings/UserPreferences.h"

namespace Vexly::Settings::Configurations {

using Engine::TablePtr;
using Extensions::GetValue;

namespace {

const ExternalLogo BuiltInLogo{.Show = true, .CanTap = true};

}  // namespace

void SettingsConfiguration::Fields(Engine::FieldVisitor& f) {
    f("_ageGateFlowAction", _ageGateFlowAction);
    f("_homeButtonFlowAction", _homeButtonFlowAction);
    f("_moreAppsUrl", _moreAppsUrl);
    f("_vexlyUrl", _vexlyUrl);
    f("_facebookUrl", _facebookUrl);
    f("_youtubeUrl", _youtubeUrl);
    f("_privacyPolicyUrl", _privacyPolicyUrl);
    f("_userAgreementUrl", _userAgreementUrl);
    f("_mobileDataPreferenceKey", _mobileDataPreferenceKey);
    f("_musicPreferenceKey", _musicPreferenceKey);
    f("_soundEffectsPreferenceKey", _soundEffectsPreferenceKey);
    f("_voiceoversPreferenceKey", _voiceoversPreferenceKey);
    f("_customButtons", _customButtons);
    // For the parts the name differs from the member; the visitor gets the string, so renaming a
    // member needn't change it.
    f("_creditsConfiguration", _credits);
    f("_helpConfiguration", _help);
    f("_privacyPolicyConfiguration", _privacyPolicy);
    f("_userAgreementConfiguration", _userAgreement);
    f("_helpAndFaqConfiguration", _helpAndFaq);
}

void SettingsConfiguration::Load() {
    FilterableConfiguration::Load();
    LoadCreditsConfiguration();
    LoadHelpConfiguration();
    // LoadPart would make a missing part, so these three are loaded only if they are already set.
    // Credits and help are made in any case.
    if (_privacyPolicy) LoadPrivacyPolicyConfiguration();
    if (_userAgreement) LoadUserAgreementConfiguration();
    if (_helpAndFaq) LoadHelpAndFaqConfiguration();
    // These keys are shared by the whole program, so the configuration that was loaded last
    // decides them.
    UserPreferences::MobileDataEnabledKey = _mobileDataPreferenceKey;
    UserPreferences::MusicEnabledKey = _musicPreferenceKey;
    UserPreferences::SoundEffectsEnabledKey = _soundEffectsPreferenceKey;
    UserPreferences::VoiceoversEnabledKey = _voiceoversPreferenceKey;
}

void SettingsConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    const TablePtr& values = document->GetValues();
    auto readUrls = [&](std::string_view key, Vexly::Configurations::Json::UrlMap& urls) {
        // A missing table leaves the addresses as they are.
        if (auto table = GetValue<TablePtr>(values, key, nullptr)) urls.Load(table);
    };
    readUrls("PrivacyPolicyUrl", _privacyPolicyUrl);
    readUrls("UserAgreementUrl", _userAgreementUrl);
    readUrls("VexlyUrl", _vexlyUrl);
    readUrls("MoreAppsUrl", _moreAppsUrl);
    // The present value is its own fallback, so a document without "FacebookUrl" changes nothing.
    // The switches below differ: without "ShowESRB" the value is true again, even if an earlier
    // document said false.
    _facebookUrl = GetValue(values, "FacebookUrl", _facebookUrl);
    _youtubeUrl = GetValue(values, "YoutubeUrl", _youtubeUrl);
    _shouldUseAgeGate = GetValue(values, "ShouldUseAgeGate", true);
    _showESRB = GetValue(values, "ShowESRB", true);
    _esrbLogo = ExternalLogo::Read(values, BuiltInLogo);
    // Stands before the early return, so a document without the list shows again what an earlier
    // one hid.
    _disabledSectionIds.clear();
    auto disabled = GetValue<Engine::ListPtr>(values, "DisabledSections", nullptr);
    if (!disabled) return;
    for (const Engine::Value& id : *disabled) {
        if (const auto* text = id.As<std::string>()) _disabledSectionIds.insert(*text);
    }
}

bool SettingsConfiguration::IsSectionEnabled(std::string_view id) const {
    // Either set is enough to hide a section. Ids are compared whole: "AUDIO" in a set doesn't
    // make this return false for "AUDIO_MUSIC".
    return id.empty() || (!_disabledSectionIds.contains(id) && !CustomDisabledSectionIds.contains(id));
}

std::string SettingsConfiguration::GetUrl(SettingsUrlType type) const {
    using enum SettingsUrlType;
    switch (type) {
        case Vexly:
            return _vexlyUrl.GetUrl();
        case Facebook:
            return _facebookUrl;
        case MoreApps:
            return _moreAppsUrl.GetUrl();
        case MoreFaq:
            return GetMoreFaqUrl();
        case PrivacyPolicy:
            return _privacyPolicyUrl.GetUrl();
        case UserAgreement:
            return _userAgreementUrl.GetUrl();
        case Youtube:
            return _youtubeUrl;
        // Listed in place of a default, which lets a compiler warn about a type without a case.
        case None:
            break;
    }
    return "";
}

std::vector<Help::HelpConfiguration::QuestionAnswerPair> SettingsConfiguration::GetHowToPlay() const {
    return _help ? _help->GetHowToPlay() : std::vector<HelpConfiguration::QuestionAnswerPair>();
}

}  // namespace Vexly::Settings::Configurations
