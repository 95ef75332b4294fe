/*
 * Gathers the texts of one locale out of the files in its folder. The base class loads the files,
 * sets their order and reports errors, while the derived classes name the folder and parse a
 * single document into the shared table.
 */
#include "localisation_audio/localisation/ContentProvider.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/content/Resources.h"
#include "engine/culture/Unicode.h"
#include "engine/files/Json.h"
#include "engine/xml/Xml.h"

namespace Vexly::Localization::IO {

using Locales::Locale;

Texts IContentProvider::GetStrings(const Locale& locale) const {
    std::string folder = GetFolder(locale);
    auto files = Engine::Resources::LoadTexts(folder);
    // For XML a later file overwrites the keys of earlier ones, so "strings" has to come last. The
    // stable form keeps the other files in the order in which they were loaded.
    std::ranges::stable_partition(files, [](const auto& file) { return file->name != "strings"; });
    Texts texts;
    for (const auto& file : files) {
        if (file->text.empty()) continue;
        try {
            Read(file->text, texts);
        } catch (const Engine::Error& error) {
            // The parser sees the text alone, so folder and file are named here. One bad file ends
            // the whole load, and no partial table is returned.
            throw Engine::FormatError(folder + "/" + file->name + ": " + error.what());
        }
    }
    return texts;
}

std::string XmlContentProvider::GetVexlyLocaleID(const Locale& locale) {
    auto language = locale.GetLanguage().Alpha2;
    if (language == "ZH" && locale.GetScript().Alpha4 == "HANS") return "ZH";
    if (language == "ES" && locale.GetRegion().Numeric == "_419") return "ES_LA";
    // "pt-BR" becomes "PT_BR" and "zh-Hant" becomes "ZH_HANT".
    std::string id = Engine::Unicode::ToUpper(locale.GetID());
    std::ranges::replace(id, '-', '_');
    return id;
}

std::string XmlContentProvider::GetFolder(const Locale& locale) const {
    return "XML/LocalizedStrings/" + GetVexlyLocaleID(locale);
}

void XmlContentProvider::Read(const std::string& document, Texts& texts) const {
    for (const auto& element : Engine::XmlElement::Parse(document).GetDescendants("LocalizedString")) {
        std::string key = element.GetChild("Key").GetText();
        auto value = element.GetChild("Value");
        if (key.empty() || !value) continue;
        std::string text = value.GetText();
        ReplaceAll(text, "\\n", "\n");
        // Of entries with the same key, the last one stays.
        texts[key] = text;
    }
}

std::string JsonContentProvider::GetFolder(const Locale& locale) const {
    return "Configs/Localization/" + locale.GetID();
}

void JsonContentProvider::Read(const std::string& document, Texts& texts) const {
    AddTexts(texts, *Engine::ParseJson(document).Get<Engine::TablePtr>());
}

}  // namespace Vexly::Localization::IO
