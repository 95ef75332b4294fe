/*
 * Checks how a label's text, font, size and position follow the language, with a small service
 * that the tests can switch. The fixture registers the service before MakeLabel loads a label, and
 * takes it out again at the end. Tests change the locale, the key or the mesh's text and read the
 * result back, with a frame in between where the text was written past the label.
 */
#include "core/services/CoreServices.h"
#include "touch_ui/TouchUiFixture.h"
#include "touch_ui/text/LocalizedFontText.h"
#include "touch_ui/text/LocalizedSprite.h"

namespace Vexly::UI::Components::Text {
namespace {

using Localization::Assets::LocalizedFont;
using Localization::Locales::Locale;
using Localization::Services::ILocalizationService;

/// Knows one text in two languages; Hindi has a font of its own.
class TwoLanguages : public ILocalizationService {
public:
    TwoLanguages() { Hindi.Font = std::make_shared<Engine::Font>("Hindi"); }

    const std::optional<Locale>& GetLocale() const override { return Current; }
    void SetLocale(const Locale& locale) override {
        // Stored before the event is raised, so a listener that asks for a text or font already
        // gets the new language.
        Current = locale;
        LocaleUpdated(locale);
    }
    void SetPreferredLocale(const std::optional<Locale>&) override {}
    const std::optional<Locale>& GetDefaultLocale() const override { return Current; }
    const std::vector<Locale>& GetSupportedLocales() const override { return Supported; }
    std::optional<Locale> GetSystemLocale() const override { return Current; }
    std::vector<Locale> GetFallbacks(const Locale& locale) const override { return {locale}; }
    std::optional<std::string> FindText(std::string_view key) const override {
        // Any other key has no text, which leaves a label with its DefaultText.
        if (key != "LION") return {};
        return IsHindi() ? "शेर" : "A lion that has had enough of it";
    }
    const LocalizedFont* GetFont(const Locale&, const std::shared_ptr<Engine::Font>&) const override {
        // English has no font of its own. The pointer leads into this service and holds only as
        // long as the service lives.
        return IsHindi() ? &Hindi : nullptr;
    }
    std::string FormatCurrency(const Locale&, double) const override { return {}; }

    // Current has to hold a locale here. It starts as en-US, and SetLocale can only put another in
    // its place.
    bool IsHindi() const { return Current->GetID() == "hi"; }

    std::optional<Locale> Current = Locale::Parse("en-US");
    std::vector<Locale> Supported;
    LocalizedFont Hindi;
};

class LocalizedTextTest : public TouchUiTest {
protected:
    LocalizedTextTest() {
        // Half the size and 7 units up are easy to tell in the results: size 10 becomes 5, and a
        // height of 4 becomes 11.
        Service->Hindi.Scale = 0.5f;
        Service->Hindi.Offset = {0, 7, 0};
        Core::CoreServices::Set<ILocalizationService>(Service);
    }
    // The registration is shared beyond this fixture, so it is cleared for the tests that follow.
    ~LocalizedTextTest() override { Core::CoreServices::Set<ILocalizationService>(nullptr); }

    // The argument begins inside the quotes of LocalizedKey and must close them itself. Further
    // fields may follow after a comma, as IsMultiline does below.
    Engine::SceneObject& MakeLabel(const std::string& fields) {
        Engine::SceneObject& label =
            Load(R"({"name": "Label", "transform": {"position": [3, 4, 5]}, "components": [
            {"type": "TextMesh", "characterSize": 10}, {"type": "BoxCollider", "size": [200, 60, 1]},
            {"type": "LocalizedText", "DefaultText": "Nobody", "LocalizedKey": ")" +
                 fields + R"(}, {"type": "LocalizedFontText"}]})");
        Play(1);
        return label;
    }
    std::shared_ptr<TwoLanguages> Service = std::make_shared<TwoLanguages>();
};

TEST_F(LocalizedTextTest, FitsItsBoxInEveryLanguage) {
    Engine::SceneObject& label = MakeLabel("LION\"");
    Engine::TextMesh& mesh = *label.Get<Engine::TextMesh>();
    // The size at which the English text fills the box's width of 200. Coming back from Hindi must
    // give exactly this size again.
    float size = mesh.GetCharacterSize();
    EXPECT_NEAR(mesh.GetBounds().Size().x, 200, 0.1f);
    Service->SetLocale(*Locale::Parse("hi"));
    EXPECT_EQ(mesh.GetText(), "शेर");
    EXPECT_EQ(mesh.GetFont(), Service->Hindi.Font);
    EXPECT_EQ(mesh.GetCharacterSize(), 5);
    EXPECT_EQ(label.GetTransform().GetLocalPosition(), Engine::Vector3(3, 11, 5));
    // Setting the same language again must not apply scale and offset a second time, which would
    // give a size of 2.5 and a height of 18.
    Service->SetLocale(*Locale::Parse("hi"));
    EXPECT_EQ(mesh.GetCharacterSize(), 5);
    Service->SetLocale(*Locale::Parse("en-US"));
    EXPECT_EQ(mesh.GetCharacterSize(), size);
    EXPECT_EQ(label.GetTransform().GetLocalPosition(), Engine::Vector3(3, 4, 5));
}

TEST_F(LocalizedTextTest, WithoutATextShowsItsOwn) {
    // The service doesn't know this key, so DefaultText is shown. SetKey below changes the text at
    // once, with no frame in between.
    Engine::SceneObject& label = MakeLabel("TIGER\"");
    EXPECT_EQ(label.Get<LocalizedText>()->GetCurrentText(), "Nobody");
    label.Get<LocalizedText>()->SetKey("LION");
    EXPECT_EQ(label.Get<LocalizedText>()->GetCurrentText(), "A lion that has had enough of it");
}

TEST_F(LocalizedTextTest, FitsWhatOthersWriteIntoTheMesh) {
    Engine::SceneObject& label = MakeLabel(R"(LION", "IsMultiline": true)");
    Engine::TextMesh& mesh = *label.Get<Engine::TextMesh>();
    // Written straight into the mesh, past LocalizedText, so a frame is played before the bounds
    // are checked.
    mesh.SetText("Lions sleep for most of the day, and nobody wakes them up");
    Play(1);
    EXPECT_LE(mesh.GetBounds().Size().x, 200.1f);
    EXPECT_LE(mesh.GetBounds().Size().y, 60.1f);
    // Fitting starts from the label's own size of 10 and not from the size the long text was
    // shrunk to, so a short text gets the 10 back.
    mesh.SetText("Lions");
    Play(1);
    EXPECT_EQ(mesh.GetCharacterSize(), 10);
}

TEST_F(LocalizedTextTest, SpritesAreNamedAfterTheLanguage) {
    // With true, en-US is put in capitals with an underscore; with false the id is appended as it
    // is. Without a service only the prefix remains.
    EXPECT_EQ(LocalizedSprite::GetLocalizedName("Title_", true), "Title_EN_US");
    EXPECT_EQ(LocalizedSprite::GetLocalizedName("Title_", false), "Title_en-US");
    Core::CoreServices::Set<ILocalizationService>(nullptr);
    EXPECT_EQ(LocalizedSprite::GetLocalizedName("Title_", true), "Title_");
}

}  // namespace
}  // namespace Vexly::UI::Components::Text
