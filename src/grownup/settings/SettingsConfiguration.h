/*
 * Gathers what the grown-ups' settings need in one object: addresses, switches, hidden sections,
 * preference keys, and parts such as credits and help that load themselves. LoadPart creates and
 * loads a part and subscribes to its Updated event, so a listener here can hear of changes in the
 * parts too. The getters that read a part check first that it is there. The reset handler and the
 * sections hidden by code are static, hence common to all configurations and untouched by loading.
 */
#pragma once

#include <set>

#include "grownup/settings/CreditsConfiguration.h"
#include "grownup/settings/ExternalLogo.h"
#include "grownup/settings/HelpConfiguration.h"
#include "grownup/settings/LocalizedTextFileConfiguration.h"
#include "grownup/settings/ResetHandler.h"

namespace Vexly::Settings::Configurations {

// Selects the address that GetUrl returns. A new value needs a name in EnumNames and a case in
// GetUrl; without the case its address is empty.
enum class SettingsUrlType {
    None,
    Vexly,
    Facebook,
    MoreApps,
    MoreFaq,
    PrivacyPolicy,
    UserAgreement,
    Youtube
};
// The parameter has no name because only its type counts: it selects the overload for this enum.
// The array takes its size from the entries, so adding one changes no number.
constexpr auto EnumNames(SettingsUrlType) {
    using enum SettingsUrlType;
    return std::to_array<Engine::EnumName<SettingsUrlType>>({{None, "None"},
                                                             {Vexly, "Vexly"},
                                                             {Facebook, "Facebook"},
                                                             {MoreApps, "MoreApps"},
                                                             {MoreFaq, "MoreFaq"},
                                                             {PrivacyPolicy, "PrivacyPolicy"},
                                                             {UserAgreement, "UserAgreement"},
                                                             {Youtube, "Youtube"}});
}

/// What the grown-ups' settings show, and where their links lead. Also raises Updated when one of the texts
/// that it owns has changed, with that one.
class SettingsConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    using CreditsConfiguration = Credits::CreditsConfiguration;
    using HelpConfiguration = Help::HelpConfiguration;
    using LocalizedUrl = Localization::Configurations::LocalizedUrl;
    using PlatformSpecificUrl = Vexly::Configurations::Json::PlatformSpecificUrl;
    using Template = Engine::Ref<Engine::SceneObject>;

    static constexpr const char* ConfigFilename = "Settings";
    /// The sections that "DisabledSections" may name.
    struct SectionIds {
        // The document's ids are compared with these letter by letter, so "reset" in the list
        // doesn't hide "RESET". Changing a string here would make documents that use the old one
        // lose their effect.
        static constexpr const char* Advertisements = "ADVERTISEMENTS";
        static constexpr const char* Audio = "AUDIO";
        static constexpr const char* AudioMusic = "AUDIO_MUSIC";
        static constexpr const char* AudioVoiceovers = "AUDIO_VOICEOVERS";
        static constexpr const char* Credits = "CREDITS";
        static constexpr const char* HelpAndFaq = "HELP_AND_FAQ";
        static constexpr const char* HowToPlay = "HOW_TO_PLAY";
        static constexpr const char* Language = "LANGUAGE";
        static constexpr const char* MoreVexly = "MORE_VEXLY";
        static constexpr const char* PrivacyPolicy = "PRIVACY_POLICY";
        static constexpr const char* RateThisApp = "RATE_THIS_APP";
        static constexpr const char* Reset = "RESET";
        static constexpr const char* SocialNetworking = "SOCIAL_NETWORKING";
        static constexpr const char* Social = "SOCIAL";
        static constexpr const char* SocialFacebook = "SOCIAL_FACEBOOK";
        static constexpr const char* SocialWebsite = "SOCIAL_WEBSITE";
        static constexpr const char* SocialYoutube = "SOCIAL_YOUTUBE";
        static constexpr const char* UserAgreement = "USER_AGREEMENT";
        static constexpr const char* Version = "VERSION";
    };

    /// The game's, once it has started.
    static inline std::shared_ptr<Configurations::ResetHandler> ResetHandler;
    /// Hidden by code, whatever the document says.
    static inline std::set<std::string, std::less<>> CustomDisabledSectionIds;

    void Fields(Engine::FieldVisitor& f) override;

    std::string GetKey() const override { return ConfigFilename; }
    void Load() override;

    // Each makes the part if there is none, and loads it.

    void LoadCreditsConfiguration() { LoadPart(_credits); }
    void LoadHelpConfiguration() { LoadPart(_help); }
    // Load calls this and the two below only for parts that are already set; calling one directly
    // adds a part that isn't.
    void LoadPrivacyPolicyConfiguration() { LoadPart(_privacyPolicy); }
    void LoadUserAgreementConfiguration() { LoadPart(_userAgreement); }
    void LoadHelpAndFaqConfiguration() { LoadPart(_helpAndFaq); }

    /// A section without an id always is.
    bool IsSectionEnabled(std::string_view id) const;
    /// Empty when there is no such page.
    std::string GetUrl(SettingsUrlType type) const;
    // Serves both as the MoreFaq address and as the end of the help text.
    std::string GetMoreFaqUrl() const { return _help ? _help->GetHelpAndFaqUrl() : ""; }

    // Empty while the configuration that has them isn't there.

    std::string GetCredits() const { return _credits ? _credits->GetContent() : ""; }
    // Returns a list of its own, which a later load of the help part can't change under the
    // caller.
    std::vector<HelpConfiguration::QuestionAnswerPair> GetHowToPlay() const;
    std::string GetPrivacyPolicyTitle() const { return GetTitle(_privacyPolicy); }
    // The text is looked up for the active locale at each call, so after a change of language it
    // has to be fetched again.
    std::string GetPrivacyPolicy() const { return GetText(_privacyPolicy); }
    std::string GetUserAgreementTitle() const { return GetTitle(_userAgreement); }
    std::string GetUserAgreement() const { return GetText(_userAgreement); }
    std::string GetHelpAndFaqTitle() const { return GetTitle(_helpAndFaq); }
    /// With the address of the help page behind it.
    std::string GetHelpAndFaq() const { return GetText(_helpAndFaq) + GetMoreFaqUrl(); }

    // Refers to the member itself, which the next loaded document overwrites; copy it to keep the
    // old state.
    const ExternalLogo& GetESRBLogo() const { return _esrbLogo; }
    // Kept apart from the logo's own Show, which is the one that ESRBButtonEffect goes by.
    bool ShowESRB() const { return _showESRB; }
    /// Whether the way into the settings leads through the parental gate.
    bool ShouldUseAgeGate() const { return _shouldUseAgeGate; }
    // Effects take this over in SetConfiguration; an entry for the single button may then put
    // another in its place.
    const std::string& GetAgeGateFlowAction() const { return _ageGateFlowAction; }
    const std::string& GetHomeButtonFlowAction() const { return _homeButtonFlowAction; }
    // Lasts through a reload, since LoadFromJsonFile doesn't touch this action. It isn't written
    // to any document.
    void SetHomeButtonFlowAction(const std::string& action) { _homeButtonFlowAction = action; }
    const std::string& GetMobileDataPreferenceKey() const { return _mobileDataPreferenceKey; }
    const std::string& GetMusicPreferenceKey() const { return _musicPreferenceKey; }
    const std::string& GetSoundEffectsPreferenceKey() const { return _soundEffectsPreferenceKey; }
    const std::string& GetVoiceoversPreferenceKey() const { return _voiceoversPreferenceKey; }
    /// Rows that the screen adds to its own.
    const std::vector<Template>& GetCustomButtons() const { return _customButtons; }

protected:
    // Reads only this object's own values; the parts get theirs through their own Load.
    void LoadFromJsonFile(const Json::JsonFilePtr& document) override;

private:
    template <class T>
    void LoadPart(Engine::Ref<T>& part) {
        if (!part) part = Create<T>();
        part->Load();
        // Subscribes after loading, so an Updated raised during a part's first Load isn't passed
        // on from here.
        part->Updated.AddOnce(this, &SettingsConfiguration::OnConfigurationUpdated);
    }
    // Each kind of text part has its own Ref type, from which T is deduced; it needs no more than
    // a GetTitle that returns a string.
    template <class T>
    static std::string GetTitle(const Engine::Ref<T>& file) {
        return file ? file->GetTitle() : "";
    }
    template <class T>
    static std::string GetText(const Engine::Ref<T>& file) {
        return file ? file->GetText() : "";
    }
    void OnConfigurationUpdated(DynamicConfiguration& part) { Updated(part); }

    // The same default as in AgeGateButtonEffect, whose own value counts only until
    // SetConfiguration copies this one over it.
    std::string _ageGateFlowAction = "GO_TO_AGE_GATE";
    std::string _homeButtonFlowAction = "CLOSE";
    // This address, the next and the two for the policies are read from tables in the document;
    // the Facebook and Youtube links are plain strings.
    PlatformSpecificUrl _moreAppsUrl;
    PlatformSpecificUrl _vexlyUrl;
    std::string _facebookUrl;
    std::string _youtubeUrl;
    LocalizedUrl _privacyPolicyUrl;
    LocalizedUrl _userAgreementUrl;
    // The four keys must differ, or two switches would share one stored preference. Changing one
    // makes the game look for the player's choice under a new name, where the old choice isn't
    // found.
    std::string _mobileDataPreferenceKey = "MobileDataEnabled";
    std::string _musicPreferenceKey = "MusicEnabled";
    std::string _soundEffectsPreferenceKey = "SoundEffectsEnabled";
    std::string _voiceoversPreferenceKey = "VoiceoversEnabled";
    std::vector<Template> _customButtons;
    // Null until a field supplies it or LoadPart makes it. After Load this one and the help part
    // are set, while the other three may still be null.
    Engine::Ref<CreditsConfiguration> _credits;
    Engine::Ref<HelpConfiguration> _help;
    Engine::Ref<LocalizedTextFile::PrivacyPolicyConfiguration> _privacyPolicy;
    Engine::Ref<LocalizedTextFile::UserAgreementConfiguration> _userAgreement;
    Engine::Ref<LocalizedTextFile::HelpAndFaqConfiguration> _helpAndFaq;
    // Equal to the fallback in LoadFromJsonFile, so the switch is the same before any document is
    // read and after one that doesn't mention it.
    bool _shouldUseAgeGate = true;
    bool _showESRB = true;
    ExternalLogo _esrbLogo;
    // Holds the document's ids alone, so that clearing it on a reload leaves those hidden by code
    // in place. With std::less<> a string_view can be looked up without first making a string.
    std::set<std::string, std::less<>> _disabledSectionIds;
};

}  // namespace Vexly::Settings::Configurations
