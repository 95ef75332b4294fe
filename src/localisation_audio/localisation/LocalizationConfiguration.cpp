/*
 * Reads the supported locales, the default and two tables of fallbacks from a JSON document, and
 * derives from them the order in which locales stand in for one another. The overrides are a
 * configuration of their own, created and loaded when this one is created. GetFallbacks relies on
 * what LoadFromJsonFile stored.
 */
#include "localisation_audio/localisation/LocalizationConfiguration.h"

#include <algorithm>
#include <set>

#include "engine/culture/Unicode.h"

namespace Vexly::Localization::Configurations {

using Engine::ListPtr;
using Engine::TablePtr;
using Locales::Locale;

namespace {

/// The value of the member when it is a T, else none. Documents in the field differ in the letter case of
/// their members.
template <class T>
std::optional<T> FindMember(const Engine::Table& document, std::string_view name) {
    for (const Engine::Table::Entry& member : document) {
        const T* found = member.value.As<T>();
        // Name and type must both fit. A member with the right name but another type is passed
        // over, and the search goes on.
        if (found && Engine::Unicode::EqualIgnoringCase(member.key, name)) return *found;
    }
    return {};
}

Texts FindTexts(const Engine::Table& document, std::string_view name) {
    Texts texts;
    if (auto table = FindMember<TablePtr>(document, name)) AddTexts(texts, **table);
    return texts;
}

void AddNew(std::vector<Locale>& chain, const std::optional<Locale>& locale) {
    // Keeps the first place of a locale that turns up again, and ignores a text that was no
    // locale.
    if (locale && std::ranges::find(chain, *locale) == chain.end()) chain.push_back(*locale);
}

}  // namespace

void LocalizationConfiguration::OnCreated() {
    _overrides = Create<OverridesConfiguration>();
    // Connected before Load, so that an update raised while loading isn't missed.
    _overrides->Updated.Add(this, &LocalizationConfiguration::OnOverridesUpdated);
    _overrides->Load();
}

void LocalizationConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    const Engine::Table& values = *document->GetValues();
    std::vector<Locale> supported;
    const auto ids = FindMember<ListPtr>(values, Keys::SupportedLocales).value_or(Engine::MakeList());
    for (const Engine::Value& id : *ids) {
        if (auto text = id.As<std::string>()) AddNew(supported, Locale::Parse(*text));
    }
    // A missing list counts as an empty one. The members are assigned only after this test, so a
    // document without a usable list leaves the earlier settings in place.
    if (supported.empty()) throw Engine::ArgumentNullError(std::string(Keys::SupportedLocales));
    _supportedLocales = std::move(supported);
    // The built-in default stands in for a missing member only. One that is present but doesn't
    // parse leaves no default locale.
    _defaultLocale =
        Locale::Parse(FindMember<std::string>(values, Keys::DefaultLocale).value_or(Defaults::DefaultLocale));
    _localeFallbacks = FindTexts(values, Keys::LocaleFallbacks);
    _customFallbacks = FindTexts(values, Keys::CustomFallbacks);
}

bool LocalizationConfiguration::IsSupported(const Locale& locale) const {
    return std::ranges::find(_supportedLocales, locale) != _supportedLocales.end();
}

// From the most to the least specific: without configured entries, "zh-Hant-TW" gives
// "zh-Hant-TW", "zh-Hant", "zh-TW", "zh". For plain "en" the three shortened forms are the same
// locale, and the chain stays at one.
std::vector<Locale> LocalizationConfiguration::GetFallbacks(const Locale& locale) const {
    std::vector<Locale> chain{locale};
    AddConfiguredFallbacks(chain);
    AddNew(chain, Locale(locale.GetLanguage(), {}, locale.GetScript()));
    AddNew(chain, Locale(locale.GetLanguage(), locale.GetRegion()));
    AddNew(chain, Locale(locale.GetLanguage()));
    AddCustomFallbacks(chain);
    return chain;
}

/// Each entry leads on to the next by its text, also where that is no locale.
void LocalizationConfiguration::AddConfiguredFallbacks(std::vector<Locale>& chain) const {
    std::set<std::string> visited;
    auto next = _localeFallbacks.find(chain.front().GetID());
    // The set ends circles: with "pt-BR" leading to "pt-PT" and back, the second visit to "pt-BR"
    // fails to insert and the walk stops.
    while (next != _localeFallbacks.end() && visited.insert(next->first).second) {
        AddNew(chain, Locale::Parse(next->second));
        next = _localeFallbacks.find(next->second);
    }
}

void LocalizationConfiguration::AddCustomFallbacks(std::vector<Locale>& chain) const {
    // The chain grows during the loop, so that added locales get their own custom fallbacks too.
    // An index stays valid when the vector reallocates, which iterators wouldn't. The loop ends
    // because AddNew takes no locale twice and the table is finite.
    for (std::size_t i = 0; i < chain.size(); ++i) {
        auto fallback = _customFallbacks.find(chain[i].GetID());
        if (fallback != _customFallbacks.end()) AddNew(chain, Locale::Parse(fallback->second));
    }
}

}  // namespace Vexly::Localization::Configurations
