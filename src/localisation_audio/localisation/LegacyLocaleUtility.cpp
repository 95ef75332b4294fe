/*
 * Turns the language names of early versions into ids of today, and tells whether a name begins
 * with a known language code in upper case.
 */
#include "localisation_audio/localisation/LegacyLocaleUtility.h"

#include "engine/culture/Unicode.h"
#include "localisation_audio/localisation/Code.h"

namespace Vexly::Localization::Locales {

std::string LegacyLocaleUtility::GetProperLanguageString(std::string_view oldLanguageId) {
    if (Engine::Unicode::Trim(oldLanguageId).empty()) return "";
    std::string id = Engine::Unicode::ToLower(oldLanguageId);
    auto has = [&](const char* part) { return id.find(part) != std::string::npos; };
    if (has("es") && has("la")) return "es-419";
    // Other parts are dropped here: "zh_CN" gives "zh".
    if (has("zh")) return has("hans") ? "zh-Hans" : has("hant") ? "zh-Hant" : "zh";
    std::size_t language = id.find('_');
    // True without an underscore, as npos is the largest value, and for one at the very end. The
    // id isn't empty here, so the subtraction can't wrap.
    if (language >= id.size() - 1) return id;
    std::size_t region = language + 1;
    return id.substr(0, language) + "-" +
           Engine::Unicode::ToUpper(id.substr(region, id.find('_', region) - region));
}

bool LegacyLocaleUtility::IsLegacyLanguageCode(std::string_view language) {
    std::string_view code = language.substr(0, language.find('_'));
    // GetName is in upper case, so "EN" and "ES_LA" pass, but "en" doesn't.
    return !code.empty() && LanguageCodes::ISO6391::Alpha2::Find(code).GetName() == code;
}

}  // namespace Vexly::Localization::Locales
