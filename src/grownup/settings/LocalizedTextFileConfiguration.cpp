/*
 * Keeps one text for each locale of a JSON document and hands out the one for the active locale.
 * Loading joins a locale's list of lines into a single string, stored under the locale's id, and
 * GetText looks that id up. The title doesn't come from the document but from the game's localized
 * texts.
 */
#include "grownup/settings/LocalizedTextFileConfiguration.h"

#include "core/debugging/Devevid.h"
#include "flow_ui/widgets/VUIText.h"

namespace Vexly::Settings::LocalizedTextFile {

using Debugging::Devevid;

namespace {

constexpr const char* Tag = "LocalizedTextFileConfiguration";
constexpr const char* DefaultLanguageCode = "en";

/// An element that is no text becomes an empty line.
std::string JoinLines(const Engine::Table& entry) {
    const auto* lines = entry.FindAs<Engine::ListPtr>("Content");
    std::string joined;
    if (!lines) return joined;
    for (const Engine::Value& line : **lines) {
        if (const auto* text = line.As<std::string>()) joined += *text;
        // The last line gets its break too: ["a", 5, "b"] becomes "a\n\nb\n".
        joined += '\n';
    }
    return joined;
}

}  // namespace

void LocalizedTextFileConfiguration::Reload(const Json::JsonFilePtr& document) {
    // No values although there was raw text counts as a failure; a document that was empty from
    // the start isn't logged.
    if (document && document->GetValues()->Count() == 0 && !document->LastJsonDataBeforeParse.empty())
        Devevid::LogErrorFormat(Tag, "Could not load {0} from config file.", {GetKey()});
    FilterableConfiguration::Reload(document);
}

void LocalizedTextFileConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    // Cleared first, or a locale that the new document lacks would keep its old text.
    _content.clear();
    for (const auto& [locale, value] : *document->GetValues()) {
        if (const auto* entry = value.As<Engine::TablePtr>()) _content[locale] = JoinLines(**entry);
    }
}

std::string LocalizedTextFileConfiguration::GetTitle() const {
    return UI::VUIText::GetLocalizedText(_titleLocalizationKey, "");
}

std::string LocalizedTextFileConfiguration::GetText() const {
    std::string locale = Localization::Services::ILocalizationService::GetActiveLocaleID();
    // Only the whole id matches: for "fr-CA", a document with "fr" and "en" gives the English
    // text.
    auto content = _content.find(locale);
    if (content == _content.end()) {
        Devevid::LogWarningFormat(Tag, "No localized content found for \"{0}\"; defaulting to \"{1}\".",
                                  {locale, DefaultLanguageCode});
        content = _content.find(DefaultLanguageCode);
    }
    if (content != _content.end()) return content->second;
    Devevid::LogErrorFormat(Tag, "No content found for {0}", {DefaultLanguageCode});
    return "";
}

}  // namespace Vexly::Settings::LocalizedTextFile
