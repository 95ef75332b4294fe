/*
 * Looks for spoken lines in the player's language, among shipped recordings and in bundles,
 * through three kinds of voiceover and the narrator. A test records silent files whose length
 * stands for their words, changes the language through the registered service and measures the
 * clip it gets. When nothing is recorded for a locale, the search moves on to a more general one,
 * and at last to the folder without a language.
 */
#include "core/initialization/FrameworkSettings.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundFiles.h"
#include "localisation_audio/LocalisationAudio.h"
#include "localisation_audio/audio/Narrator.h"
#include "localisation_audio/catalog_assets/SyncCatalogAssets.h"
#include "localisation_audio/localisation/LocalizationFixture.h"
#include "localisation_audio/voiceovers/AssetBundleVoiceover.h"
#include "localisation_audio/voiceovers/CataloguedVoiceover.h"
#include "localisation_audio/voiceovers/Voiceover.h"

namespace Vexly::Audio::Voiceovers::Assets {
namespace {

/// Spoken lines are told apart by their length: one sample for each letter.
class SpokenLanguageTest : public Localization::LocalizationTest {
protected:
    // Once for the suite, since the documents below name their types and can be read only when
    // those are registered.
    static void SetUpTestSuite() {
        Engine::RegisterSoundTypes();
        Engine::Types::Register<Vexly::Initialization::FrameworkSettings>();
        LocalisationAudio::RegisterLocalisationAudioTypes();
    }
    SpokenLanguageTest() {
        CatalogAssets::SyncCatalogAssets::Init();
        // "fr-CA" is supported itself, so the player's locale keeps its region, while the
        // recordings are filed under "fr".
        Ship("Localization", R"({"SupportedLocales": ["fr-CA", "es", "en"]})");
        Start("fr-CA");
    }

    void Record(const std::string& path, const std::string& words) const {
        Engine::Path file = Folder / (path + ".wav");
        Engine::Files::CreateFolder(file.parent_path());
        // The length is counted in bytes, so "ñ" and "ó" make two samples each in UTF-8 and "el
        // pequeño león" has 17, not 15. ExpectWords counts the same way. Lines in one test need
        // different lengths: here 4, 7 and 17.
        Engine::WriteWavFile(file, {"", static_cast<int>(words.size()), 1, 48000});
    }
    static void ChangeLanguage(const std::string& id) {
        using Localization::Services::ILocalizationService;
        Core::CoreServices::Get<ILocalizationService>()->SetLocale(*Locale::Parse(id));
    }
    static void ExpectWords(const Clip& clip, const std::string& words) {
        // Leaves just this helper when there is no clip; the test itself goes on.
        ASSERT_TRUE(clip) << words;
        EXPECT_EQ(clip->GetSampleCount(), words.size()) << words;
    }
};

TEST_F(SpokenLanguageTest, LinesThatShipFollowThePlayersLanguage) {
    Record("content/Audio/VO/fr/Lion", "le lion");
    Record("content/Audio/VO/es/Lion", "el pequeño león");
    Record("content/Audio/VO/Lion", "lion");
    auto& plain = Engine::CreateAsset<Voiceover>();
    auto& catalogued = Engine::CreateAsset<CataloguedVoiceover>();
    for (ClipVoiceover* line : std::initializer_list<ClipVoiceover*>{&plain, &catalogued}) {
        line->SetName("Lion");
        ChangeLanguage("fr-CA");
        ExpectWords(line->GetAudioClip(), "le lion");
        ChangeLanguage("es");
        ExpectWords(line->GetAudioClip(), "el pequeño león");
        ChangeLanguage("en");
        ExpectWords(line->GetAudioClip(), "lion");
        line->LocaleOverride = "fr";
        // The line is ended before it is asked again, so that the clip for the override is looked
        // up afresh. The override wins over the player's "en".
        line->OnEnded();
        ExpectWords(line->GetAudioClip(), "le lion");
    }
    // The narrator goes by the player's language, still "en", and not by the override set on the
    // lines above.
    ExpectWords(Narrator::FindVO("Lion", true), "lion");
    ChangeLanguage("fr-CA");
    ExpectWords(Narrator::FindVO("Lion", true), "le lion");
    ExpectWords(Narrator::FindCataloguedVO("Lion", true)->GetAudio(), "le lion");
}

TEST_F(SpokenLanguageTest, ADownloadedBundleComesBeforeThePackagedOne) {
    // The folder is global, so the old one is kept and put back at the end for the tests that
    // follow.
    Engine::Path packaged = std::exchange(Engine::Application::AssetsFolder, Folder / "packaged");
    // The framework's settings lead to those for voiceovers, which are shipped without values of
    // their own.
    ShipFile("Initialization/FrameworkSettings.json",
             R"({"type": "FrameworkSettings", "_settings": ["Initialization/Speech"]})");
    ShipFile("Initialization/Speech.json", R"({"type": "VoiceoversSettings"})");
    Record("packaged/Bundles/Android/voiceovers.fr.bundle/Lion", "le lion");
    auto& line = Engine::CreateAsset<AssetBundleVoiceover>();
    line.SetName("Lion");
    ExpectWords(line.GetAudioClip(), "le lion");

    // Ends the line so that the next request looks for a bundle again and meets the downloaded
    // one.
    line.OnEnded();
    auto downloaded = Engine::Application::DataFolder / "Bundles/Android/voiceovers.fr.bundle";
    Engine::Files::CreateFolder(downloaded);
    Engine::Files::Replace(downloaded / "Lion.wav", "damaged on its way");
    // The damaged download is found first and the search stops there: no clip comes back, although
    // the packaged recording is still good. The log names the line.
    EXPECT_FALSE(line.GetAudioClip());
    EXPECT_TRUE(Logged.HasProblem("Lion"));
    Engine::Application::AssetsFolder = packaged;
}

}  // namespace
}  // namespace Vexly::Audio::Voiceovers::Assets
