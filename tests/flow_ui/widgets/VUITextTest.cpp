/*
 * Checks how a text follows the language, how line breaks are moved so that punctuation doesn't
 * begin a line, and how long content is split into pooled texts and pictures. A stub takes the
 * place of the localisation service in CoreServices before each test and is taken out afterwards.
 * Speak changes the stub's locale, which tells its listeners, and the tests then read the text's
 * value and font style.
 */
#include "flow_ui/widgets/VUIText.h"

#include "core/services/CoreServices.h"
#include "flow_ui/FieldSetter.h"
#include "flow_ui/widgets/TextLineBreakFormatter.h"
#include "flow_ui/widgets/VUITextContent.h"
#include "flow_ui/widgets/WidgetFixture.h"

namespace Vexly::UI {

using Localization::Services::ILocalizationService;

namespace {

/// Has one text in each language.
class TextsStub : public ILocalizationService {
public:
    const std::optional<Locale>& GetLocale() const override { return _locale; }
    void SetLocale(const Locale& locale) override {
        // Stored before the event goes out, because listeners ask FindText during the call and
        // must get the new language.
        _locale = locale;
        LocaleUpdated(locale);
    }
    void SetPreferredLocale(const std::optional<Locale>&) override {}
    const std::optional<Locale>& GetDefaultLocale() const override { return _locale; }
    const std::vector<Locale>& GetSupportedLocales() const override { return _none; }
    std::optional<Locale> GetSystemLocale() const override { return _locale; }
    std::vector<Locale> GetFallbacks(const Locale&) const override { return {}; }
    std::optional<std::string> FindText(std::string_view key) const override {
        // The locale is set from the start and only ever replaced, so it can be read without a
        // test. Japanese has no text at all, and what is neither Japanese nor English gets the
        // Chinese one with a zero-width space in it.
        if (key != "HELLO" || _locale->GetID() == "ja") return std::nullopt;
        return _locale->GetID() == "en" ? "Hello" : "你\u200B好";
    }
    const Localization::Assets::LocalizedFont* GetFont(const Locale&,
                                                       const std::shared_ptr<Engine::Font>&) const override {
        return nullptr;
    }
    std::string FormatCurrency(const Locale&, double) const override { return ""; }

private:
    std::optional<Locale> _locale = Locale::Parse("en");
    std::vector<Locale> _none;
};

}  // namespace

class VUITextTest : public WidgetTest {
protected:
    void SetUp() override {
        WidgetTest::SetUp();
        Texts = std::make_shared<TextsStub>();
        Core::CoreServices::Set<ILocalizationService>(Texts);
    }
    void TearDown() override {
        // CoreServices outlives the test, so the stub is replaced by an empty pointer.
        Core::CoreServices::Set<ILocalizationService>(std::shared_ptr<ILocalizationService>());
        WidgetTest::TearDown();
    }
    // The parsed locale is used unchecked, so the code has to be a valid one.
    void Speak(const char* locale) { Texts->SetLocale(*Localization::Locales::Locale::Parse(locale)); }
    VUIText& AddText(Engine::Vector2 size) { return AddBox(Root(), {}, size).GetObject().Add<VUIText>(); }

    std::shared_ptr<TextsStub> Texts;
};

TEST_F(VUITextTest, ItFollowsTheLanguage) {
    VUIText& text = AddText({60, 20});
    text.SetStyle(Engine::FontStyle::Bold);
    text.SetLocalizationKey("HELLO");
    EXPECT_EQ(text.GetValue(), "Hello");
    Speak("zh");
    EXPECT_EQ(text.GetValue(), "你好");
    EXPECT_EQ(text.GetFontStyle(), Engine::FontStyle::Normal);
    // A missing text leaves the one before.
    Speak("ja");
    EXPECT_EQ(text.GetValue(), "你好");
    Speak("en");
    // Chinese showed the text in normal style, but the bold that was asked for is remembered and
    // comes back.
    EXPECT_EQ(text.GetFontStyle(), Engine::FontStyle::Bold);
    text.SetEnabled(false);
    // A disabled text ignores the change of language. A value set directly still gets through, and
    // its zero-width space is dropped for "zh" but turned into a space for "zh-Hans".
    Speak("zh");
    EXPECT_EQ(text.GetValue(), "Hello");
    text.SetValue("a\u200Bb");
    EXPECT_EQ(text.GetValue(), "ab");
    Speak("zh-Hans");
    text.SetValue("a\u200Bb");
    EXPECT_EQ(text.GetValue(), "a b");
}

TEST_F(VUITextTest, LinesDontBeginWithPunctuation) {
    struct Row {
        std::string content;
        // Offsets in bytes into the content as it was before any break was put in, so a full-width
        // mark counts as three.
        std::vector<std::size_t> lineStarts;
        std::string expected;
    };
    // In "abcd,ef" the second line would begin with the comma at 4, so the break moves before the
    // d. Several marks in a row are passed over together. Nothing changes if no letter can be
    // carried over, if the line above would be left empty, or if a line break already stands
    // there.
    const Row rows[] = {
        {"abcd,ef", {0, 4}, "abc\nd,ef"},
        {"ab\xE3\x80\x82", {0, 2}, "a\nb\xE3\x80\x82"},
        {"ab\xEF\xBC\x89,", {0, 5}, "a\nb\xEF\xBC\x89,"},
        {",,,,", {0, 2}, ",,,,"},
        {"a,", {0, 1}, "a,"},
        {"ab\n,c", {0, 3}, "ab\n,c"},
        {"abc,def,", {0, 3, 7}, "ab\nc,de\nf,"},
    };
    // A copy, because GenerateText rewrites the content it is given. It returns true just when it
    // changed nothing.
    for (Row row : rows) {
        std::string before = row.content;
        bool isSettled = TextLineBreakFormatter::GenerateText(row.lineStarts, row.content);
        EXPECT_EQ(row.content, row.expected);
        EXPECT_EQ(isSettled, row.content == before);
    }
    Speak("zh");
    VUIText& text = AddText({40, 60});
    // A long run of marks offers no good place for a break within it. Laying it out must still
    // come to an end and leave the first words together.
    text.SetValue("（一二三四五六七八九十，，，，，，，，，，，，，，，，一二三四五");
    Play(2);
    EXPECT_NE(text.GetValue().find("一二"), std::string::npos);
}

TEST_F(VUITextTest, LongTextsConsistOfLinesAndPictures) {
    auto& pool = Engine::SceneObject::Create("Pool").Add<Utilities::Pooling::VUITextPool>();
    auto& object = AddBox(Root(), {}, {60, 60}).GetObject();
    auto& content = object.Add<VUITextContent>();
    Engine::SetField(content, "_textPool", Engine::Ref(pool));
    int layouts = 0;
    content.LayoutCompleted.Add([&] { ++layouts; });
    content.SetContent("One\n\nsee <IMG SRC='Missing.png' /> here\nTwo");
    std::string lines;
    for (auto* text : object.GetAllBelow<VUIText>()) lines += text->GetValue() + "|";
    // The empty line becomes a single space, and the line with the picture adds no VUIText, so
    // three texts are found. The same three are back in the pool once the content is empty.
    EXPECT_EQ(lines, "One| |Two|");
    Play(1);
    EXPECT_EQ(layouts, 1);
    content.SetContent("");
    EXPECT_TRUE(object.GetChildren().empty());
    EXPECT_EQ(pool.GetCountInactive(), 3);
}

}  // namespace Vexly::UI
