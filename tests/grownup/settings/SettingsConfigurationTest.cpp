/*
 * Ships small documents and translations, loads the settings' configurations from them and checks
 * what comes out for links, logo, legal texts, help, credits and language names. Many documents
 * hold entries of the wrong type on purpose, to fix which ones are skipped and which leave earlier
 * values alone. The last tests go beyond documents: one moves a saved preference and applies it to
 * the audio manager, the other wires a row by hand and follows a switch to the advertisement
 * service. The locale is shared by the helpers, so a text is read for the locale that was spoken
 * last.
 */
#include <gmock/gmock.h>

#include "engine/device/Preferences.h"
#include "engine/sound/Sound.h"
#include "flow_ui/FieldSetter.h"
#include "grownup/settings/IAdvertisementSwitch.h"
#include "grownup/settings/Languages.h"
#include "grownup/settings/SettingsConfiguration.h"
#include "grownup/settings/SwitchSections.h"
#include "grownup/settings/TextSections.h"
#include "grownup/settings/UserPreferences.h"
#include "localisation_audio/LocalisationAudio.h"
#include "localisation_audio/audio/AudioManager.h"
#include "localisation_audio/localisation/LocalizationFixture.h"

namespace Vexly::Settings::Configurations {
namespace {

using Vexly::Configurations::DynamicConfiguration;

class SettingsConfigurationTest : public Localization::LocalizationTest {
protected:
    SettingsConfigurationTest() {
        // The supported locales are shipped before the start, so that "fr" and "fr-CA" are known
        // when a test switches to them.
        Ship("Localization", R"({"SupportedLocales": ["en", "fr", "fr-CA"]})");
        Start("en-US");
    }

    static void Speak(const char* locale) {
        Core::CoreServices::Get<Localization::Services::ILocalizationService>()->SetLocale(
            *Locale::Parse(locale));
    }
    template <class T>
    T& Load(const std::string& document) {
        // A temporary object is asked for the key, so that the document lies under the right name
        // before the real configuration loads.
        Ship(T().GetKey(), document);
        auto& configuration = DynamicConfiguration::Create<T>();
        configuration.Load();
        return configuration;
    }
};

TEST_F(SettingsConfigurationTest, ADocumentHidesRowsAndKeepsTheLinksThatItDoesntName) {
    // The 5 among the sections is passed over, and "yes" is no boolean, so the age gate stays on.
    auto& settings = Load<SettingsConfiguration>(
        R"({"DisabledSections": ["RESET", 5], "ShouldUseAgeGate": "yes", "FacebookUrl": "https://face",
            "PrivacyPolicyUrl": {"DEFAULT": "https://privacy", "fr-CA": "https://vie-privee"}})");
    EXPECT_FALSE(settings.IsSectionEnabled("RESET"));
    EXPECT_TRUE(settings.IsSectionEnabled("LANGUAGE"));
    EXPECT_TRUE(settings.IsSectionEnabled(""));
    EXPECT_TRUE(settings.ShouldUseAgeGate());
    // A second load treats its values differently: the hidden sections start anew and "RESET" is
    // back, while links that the document doesn't name stay.
    settings.LoadFromJsonString(R"({"ShouldUseAgeGate": false})");
    EXPECT_TRUE(settings.IsSectionEnabled("RESET"));
    EXPECT_FALSE(settings.ShouldUseAgeGate());
    EXPECT_EQ(settings.GetUrl(SettingsUrlType::Facebook), "https://face");
    EXPECT_EQ(settings.GetUrl(SettingsUrlType::PrivacyPolicy), "https://privacy");
    // The address is chosen when it is asked for, so a change of locale needs no new load.
    Speak("fr-CA");
    EXPECT_EQ(settings.GetUrl(SettingsUrlType::PrivacyPolicy), "https://vie-privee");
}

TEST_F(SettingsConfigurationTest, TheLogoIsATextOfItsOwnInTheDocument) {
    // Two kinds of absence differ here. In a readable inner text a missing field means false, so
    // "{}" hides the logo. With no inner text, an object in its place or a broken one, both fields
    // stay true; that is why {"Show": false} as a plain object still shows it.
    struct {
        const char* document;
        bool isShown;
        bool isTapped;
    } cases[] = {
        {R"({"ESRB": "{\"Show\": true}"})", true, false},
        {R"({"ESRB": "{}"})", false, false},
        {R"({"ESRB": {"Show": false}})", true, true},
        {R"({"ESRB": "{Show"})", true, true},
        {R"({"Other": 1})", true, true},
    };
    for (const auto& [document, isShown, isTapped] : cases) {
        const ExternalLogo& logo = Load<SettingsConfiguration>(document).GetESRBLogo();
        EXPECT_EQ(logo.Show, isShown) << document;
        EXPECT_EQ(logo.CanTap, isTapped) << document;
    }
}

TEST_F(SettingsConfigurationTest, ATextIsThereForExactlyThePlayersLocaleOrElseInEnglish) {
    auto& policy = Load<LocalizedTextFile::PrivacyPolicyConfiguration>(
        R"({"en": {"Content": ["Line 1", 7, "Line 3"]}, "fr": {"Content": ["Ligne"]}})");
    // The 7 is no text but keeps its place as an empty line, and each line ends with a break.
    EXPECT_EQ(policy.GetText(), "Line 1\n\nLine 3\n");
    Speak("fr");
    EXPECT_EQ(policy.GetText(), "Ligne\n");
    Speak("fr-CA");
    // "fr-CA" has no text of its own and gets the English one, although there is one for "fr".
    EXPECT_EQ(policy.GetText(), "Line 1\n\nLine 3\n");
    // A page that isn't JSON is reported and leaves the texts of the last good load.
    policy.LoadFromJsonString("<html>No such page</html>");
    EXPECT_TRUE(Logged.HasProblem("Could not load PrivacyPolicy from config file."));
    EXPECT_EQ(policy.GetText(), "Line 1\n\nLine 3\n");
}

TEST_F(SettingsConfigurationTest, HelpShowsOnceWhatIsForThisPlatform) {
    // Two of the six entries remain in the list, and only one of them is written out. "BOTH"
    // appears with its first answer and isn't repeated for the second.
    auto& help = Load<Help::HelpConfiguration>(R"({"HowToPlay": [
        {"Question": "PHONE", "Answer": "A", "Platforms": ["IOS"]},
        {"Question": "BOTH", "Answer": "A", "Platforms": ["IOS", "ANDROID"]},
        {"Question": "BOTH", "Answer": "B", "Platforms": ["ANDROID"]},
        {"Question": "EMPTY", "Answer": "", "Platforms": ["ANDROID"]}, 3,
        {"Question": "LAST", "Answer": "A", "Platforms": ["GOOGLEPLAY"]}]})");
    // The fixture has started once already, so it starts again to pick up the texts shipped here.
    // The backslash and n in the translation become a real line break.
    ShipXml("EN", "BOTH", "Two\\nlines");
    ShipXml("EN", "A", "Answer");
    Start("en-US");
    EXPECT_EQ(help.GetHowToPlay().size(), 2u);
    // A question of two lines gets a pair of bold tags for each line.
    EXPECT_EQ(Views::Sections::HowToPlaySection::ToString(help.GetHowToPlay()),
              "<b>Two</b>\n<b>lines</b>\nAnswer");
}

TEST_F(SettingsConfigurationTest, CreditsAreGroupsWithinGroups) {
    auto& credits =
        Load<Credits::CreditsConfiguration>(R"({"Credits": [{"Name": "Music", "Entries": ["A", "B"],
        "Children": [{"Name": "Drums", "Entries": ["C"]}]}]})");
    // The outer name is followed by an empty line, the inner one isn't, and a group's own entries
    // come before its children.
    EXPECT_EQ(credits.GetContent(), "Music\n\nA\nB\nDrums\nC\n\n\n");
    // "Credits" must be a list; an object in its place changes nothing.
    credits.LoadFromJsonString(R"({"Credits": {"Name": "No list"}})");
    EXPECT_EQ(credits.GetContent(), "Music\n\nA\nB\nDrums\nC\n\n\n");
}

TEST_F(SettingsConfigurationTest, LanguagesAreNamedInThemselves) {
    ShipXml("EN", "LANGUAGE_NAME_FR", "Français");
    ShipXml("EN", "LANGUAGE_FR_CA", "Français (Canada)");
    Start("en-US");
    // A qualified name is looked up by language and region, LANGUAGE_FR_CA, and a plain one by
    // language, LANGUAGE_NAME_FR. With no such text, as for "en-US", the result is empty.
    auto nameOf = [](const char* id, bool isQualified) {
        return Languages::LanguageData::GetEndonym(*Locale::Parse(id), isQualified);
    };
    EXPECT_EQ(nameOf("fr-CA", true), "Français (Canada)");
    EXPECT_EQ(nameOf("fr-CA", false), "Français");
    EXPECT_EQ(nameOf("en-US", true), "");
}

TEST_F(SettingsConfigurationTest, WhatOlderVersionsSavedIsMovedAndApplied) {
    // The audio types are registered by hand, because this fixture, unlike the audio tests' own,
    // doesn't do it and loading the preferences reaches the audio manager.
    Engine::RegisterSoundTypes();
    LocalisationAudio::RegisterLocalisationAudioTypes();
    Engine::Preferences::SetInt("isMusicOn", 0);
    // Loading takes over the value under the old key, deletes that key and mutes the music at
    // once.
    UserPreferences::Load();
    EXPECT_FALSE(Engine::Preferences::Has("isMusicOn"));
    EXPECT_FALSE(UserPreferences::IsMusicEnabled());
    EXPECT_TRUE(Audio::AudioManager::GetInstance()->IsMusicMuted());
    UserPreferences::SetMusicEnabled(true);
    // The second load shows that the old value doesn't come back over the player's later choice.
    UserPreferences::Load();
    EXPECT_TRUE(UserPreferences::IsMusicEnabled());
    EXPECT_FALSE(Audio::AudioManager::GetInstance()->IsMusicMuted());
}

// Stands in for the advertisement service: it records what it is told, and the test decides
// whether the player may choose.
struct Advertisements : IAdvertisementSwitch {
    void SetAdvertisementsEnabled(bool areEnabled) override { AreEnabled = areEnabled; }
    bool IsAttemptingToShowAd() const override { return false; }
    bool CanToggleAdvertisement() const override { return CanToggle; }

    bool AreEnabled = true;
    bool CanToggle = false;
};

TEST_F(SettingsConfigurationTest, AdvertisementsHaveASwitchOnlyWhileThePlayerMayChoose) {
    auto advertisements = std::make_shared<Advertisements>();
    Core::CoreServices::Set<IAdvertisementSwitch>(advertisements);
    auto& row = Engine::SceneObject::Create("Row");
    // Both fields are filled while the row is inactive, so the section has its switch and
    // container when the row is activated.
    row.SetActive(false);
    auto& toggle = row.Add<UI::VUIToggleSwitch>();
    auto& section = row.Add<Views::Sections::AdvertisementsSection>();
    Engine::SetField(section, "_toggleSwitch", Engine::Ref(toggle));
    // The container is the row itself, so hiding the section makes the whole row inactive, which
    // the test can see.
    Engine::SetField(section, "SectionContainer", Engine::Ref(row.GetOrAdd<Engine::Rectangle>()));
    row.SetActive(true);
    section.SetConfiguration(Load<SettingsConfiguration>(R"({"ShowESRB": false})"));
    EXPECT_FALSE(row.IsActive());
    advertisements->CanToggle = true;
    // The service doesn't announce that its answer changed; the section is told to ask again.
    section.UpdateEnabledStatus();
    EXPECT_TRUE(row.IsActive());
    // One move of the switch has to reach both the service and the saved preference.
    toggle.SetOn(false);
    EXPECT_FALSE(advertisements->AreEnabled);
    EXPECT_FALSE(UserPreferences::AreAdvertisementsEnabled());
    Core::CoreServices::Set<IAdvertisementSwitch>(nullptr);
}

}  // namespace
}  // namespace Vexly::Settings::Configurations
