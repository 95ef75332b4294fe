/*
 * Builds locales from codes or from ids, and writes their parts as tags and as readable
 * descriptions. Parse finds the codes and hands them to the constructor, which completes them from
 * the reference data and joins the tags into the id. Locales are compared by that id, so it has to
 * be built the same way for each of them.
 */
#include "localisation_audio/localisation/Locale.h"

#include "core/extensions/StringExtensions.h"
#include "engine/culture/Format.h"
#include "engine/culture/Unicode.h"
#include "localisation_audio/localisation/ReferenceData.h"

namespace Vexly::Localization::Locales {

using Engine::Format;

namespace {

// The name of the first argument that is a code. The fold stops there, so callers pass the codes
// in order of preference; if none is set, the name stays empty.
template <class... Code>
std::string_view FirstName(const Code&... codes) {
    std::string_view name;
    ((name = codes.GetName(), !name.empty()) || ...);
    return name;
}

template <class Code>
std::string_view NameOrNone(const Code& code) {
    return code ? code.GetName() : "None";
}

template <class Code>
bool IsShared(const Code& a, const Code& b) {
    // Two missing codes are equal to each other. Without the first test, any two languages that
    // lack a terminology code would count as the same.
    return a && a == b;
}

}  // namespace

std::string Language::GetTag() const {
    return Engine::Unicode::ToLower(FirstName(Alpha2, Alpha3B, Alpha3T));
}

std::string Language::ToString() const {
    return Format("Language (Alpha2={0}, Alpha3B={1}, Alpha3T={2}, Name=\"{3}\")",
                  {NameOrNone(Alpha2), NameOrNone(Alpha3B), NameOrNone(Alpha3T), Name});
}

bool Language::operator==(const Language& other) const {
    return IsShared(Alpha2, other.Alpha2) || IsShared(Alpha3B, other.Alpha3B) ||
           IsShared(Alpha3T, other.Alpha3T) || (GetTag().empty() && other.GetTag().empty());
}

std::string Region::GetTag() const {
    std::string_view name = FirstName(Alpha2, Alpha3, Numeric);
    // The list has "_419", while tags have "419". Parse puts the prefix back.
    if (name.starts_with(Locale::NumericPrefix)) name.remove_prefix(1);
    return std::string(name);
}

std::string Region::ToString() const {
    return Format("Region (Alpha2={0}, Alpha3={1}, Name=\"{2}\", Numeric={3})",
                  {NameOrNone(Alpha2), NameOrNone(Alpha3), Name, NameOrNone(Numeric)});
}

bool Region::operator==(const Region& other) const {
    return IsShared(Alpha2, other.Alpha2) || IsShared(Alpha3, other.Alpha3) ||
           IsShared(Numeric, other.Numeric) || (GetTag().empty() && other.GetTag().empty());
}

std::string Script::GetTag() const {
    // Codes are named in upper case, so "HANS" becomes "Hans".
    return Extensions::ToTitleCaseInvariant(Alpha4.GetName(), ' ').value_or("");
}

std::string Script::ToString() const {
    return Format("Script (Alpha4={0}, Name=\"{1}\")", {NameOrNone(Alpha4), Name});
}

Locale::Locale(Language language, Region region, Script script)
    : _language(std::move(language)), _region(std::move(region)), _script(std::move(script)) {
    if (_language.GetTag().empty()) throw Engine::ArgumentError("A locale needs a language with a code");
    // Must come before the id is built: GetTag prefers the two-letter code, which may be filled in
    // only here.
    ReferenceData::Get().Complete(_language, _region, _script);
    _id = _language.GetTag();
    // The script goes before the region, as in "zh-Hant-TW". A part without a code adds no hyphen.
    for (const std::string& tag : {_script.GetTag(), _region.GetTag()}) {
        if (!tag.empty()) _id += "-" + tag;
    }
}

std::optional<Locale> Locale::Parse(std::string_view value) {
    std::size_t end = std::min(value.find('-'), value.size());
    Language language{.Alpha2 = LanguageCodes::ISO6391::Alpha2::Find(value.substr(0, end))};
    // Only two-letter codes are looked up, so "fil-PH" gives no locale.
    if (!language.Alpha2) return {};
    Region region;
    Script script;
    // At each turn, value begins with the part just handled and end is where that part stops.
    // "zh-Hant-TW" is cut to "Hant-TW", then to "TW", where end equals the size and the loop is
    // over.
    while (end < value.size()) {
        value.remove_prefix(end + 1);
        end = std::min(value.find('-'), value.size());
        std::string part(value.substr(0, end));
        // Numeric codes are listed with the prefix, and Find accepts only a text of the full
        // length.
        if (!part.empty() && part[0] >= '0' && part[0] <= '9') part.insert(0, 1, NumericPrefix);
        // The first part that is a script code is used up here. After that, parts are tried as
        // regions only.
        if (!script.Alpha4 && (script.Alpha4 = ScriptCodes::ISO15924::Alpha4::Find(part))) continue;
        // The first region wins. A part that was neither kind of region leaves both codes empty,
        // so a later part can still fill them.
        if (region.Alpha2 || region.Numeric) continue;
        region.Alpha2 = RegionCodes::ISO31662::Alpha2::Find(part);
        region.Numeric = RegionCodes::Unm49::Numeric::Find(part);
    }
    return Locale(std::move(language), std::move(region), std::move(script));
}

std::string Locale::ToString() const {
    return Format("Locale (ID=\"{0}\", Language={1}, Region={2}, Script={3})",
                  {_id, _language.ToString(), _region.ToString(), _script.ToString()});
}

}  // namespace Vexly::Localization::Locales

void Engine::FieldTraits<std::vector<Vexly::Localization::Locales::Locale>>::Read(
    std::vector<Vexly::Localization::Locales::Locale>& field, const Value& value, FieldReader& reader) {
    // The list read replaces what the field had. An id that doesn't parse is reported and not
    // added; repeated ids are kept.
    field.clear();
    for (const Value& element : FieldReading::ListOf(value)) {
        const std::string& id = FieldReading::Text(element);
        if (auto locale = Vexly::Localization::Locales::Locale::Parse(id))
            field.push_back(std::move(*locale));
        else
            reader.Complain("\"" + id + "\" is no locale");
    }
}
