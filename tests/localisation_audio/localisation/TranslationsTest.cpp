/*
 * Checks the real content of the program instead of documents made for a test: each language is
 * compared with English, key by key, and long documents with the list of supported locales. Paths
 * are relative, so the tests have to run from the folder that holds "content" and "tools".
 */
#include <gtest/gtest.h>

#include <map>
#include <regex>
#include <set>

#include "engine/files/Files.h"
#include "engine/files/Json.h"
#include "engine/xml/Xml.h"

namespace Vexly::Localization {
namespace {

using Engine::Files::ReadText;

const Engine::Path Tables = "content/XML/LocalizedStrings";

/// What is read. The narrator doesn't speak every language, and the names of languages are the same in all.
std::map<std::string, std::string> ReadTexts(const Engine::Path& language) {
    std::map<std::string, std::string> texts;
    for (const auto& table : std::filesystem::directory_iterator(language)) {
        if (table.path().stem() == "Narrator" || table.path().stem() == "Languages") continue;
        auto document = Engine::XmlElement::Parse(ReadText(table.path()));
        for (const auto& text : document.GetDescendants("LocalizedString"))
            texts[text.GetChild("Key").GetText()] = text.GetChild("Value").GetText();
    }
    return texts;
}

// A multiset, because a translation may change the order of placeholders but not how often one
// occurs: "{0} of {1}" matches "{1}: {0}" but not "{0}: {0}".
std::multiset<std::string> FindPlaceholders(const std::string& text) {
    // Finds numbered places with or without a format, names in square brackets, and line breaks
    // written as backslash and n. The iterators refer to the expression, so it has to outlive
    // them.
    static const std::regex placeholder(R"(\{\d+[^}]*\}|\[[A-Z_]+\]|\\n)");
    return {std::sregex_token_iterator(text.begin(), text.end(), placeholder), {}};
}

TEST(TranslationsTest, EveryLanguageHasEveryTextWithItsPlaceholders) {
    const auto english = ReadTexts(Tables / "EN");
    for (const auto& language : std::filesystem::directory_iterator(Tables)) {
        SCOPED_TRACE(language.path().filename());
        auto texts = ReadTexts(language);
        for (const auto& [key, text] : english) {
            // Looking up a missing key adds it with an empty text, which fails here.
            EXPECT_FALSE(texts[key].empty()) << key;
            EXPECT_EQ(FindPlaceholders(texts[key]), FindPlaceholders(text)) << key;
        }
        // By now the missing keys have been added, so a difference means extra ones. With 3
        // English texts, a language that has 2 of them and 1 of its own counts 4.
        EXPECT_EQ(texts.size(), english.size()) << "It has texts that English doesn't have";
    }
}

TEST(TranslationsTest, EveryDocumentIsWrittenForEveryLocale) {
    const Engine::Path configurations = "content/Configs";
    auto settings = Engine::ParseJson(ReadText(configurations / "Localization.json"));
    const auto& locales = **settings.Get<Engine::TablePtr>()->Find("SupportedLocales")->As<Engine::ListPtr>();
    // The privacy policy exists twice, in the program and on the server, and both copies need each
    // locale.
    for (const Engine::Path& file :
         {configurations / "HelpAndFaq.json", configurations / "PrivacyPolicy.json",
          configurations / "UserAgreement.json",
          Engine::Path("tools/server/content/configurations/PrivacyPolicy.json")}) {
        auto document = Engine::ParseJson(ReadText(file)).Get<Engine::TablePtr>();
        for (const Engine::Value& locale : locales)
            EXPECT_TRUE(document->Find(locale.Get<std::string>()))
                << file << " " << locale.Get<std::string>();
    }
}

}  // namespace
}  // namespace Vexly::Localization
