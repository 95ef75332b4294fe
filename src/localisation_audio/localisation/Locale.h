#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Fields.h"
#include "localisation_audio/localisation/Code.h"

namespace Vexly::Localization::Locales {

/// Equal to another one when they share a code, or when neither has any: a language known by one code alone
/// equals its full record. Two that equal a third may still differ.
struct Language {
    LanguageCodes::ISO6391::Alpha2 Alpha2{};
    LanguageCodes::ISO6392::Alpha3B Alpha3B{};
    LanguageCodes::ISO6392::Alpha3T Alpha3T{};
    std::string Name{};

    /// "en", "fil"; empty without a code.
    std::string GetTag() const;
    std::string ToString() const;
    bool operator==(const Language& other) const;
};

/// A country or a larger area; none without a code. Equal to others as languages are.
struct Region {
    RegionCodes::ISO31662::Alpha2 Alpha2{};
    RegionCodes::ISO31662::Alpha3 Alpha3{};
    RegionCodes::Unm49::Numeric Numeric{};
    std::string Name{};

    /// "US", "419"; empty without a code.
    std::string GetTag() const;
    std::string ToString() const;
    bool operator==(const Region& other) const;
};

/// None without a code.
struct Script {
    ScriptCodes::ISO15924::Alpha4 Alpha4{};
    std::string Name{};

    /// "Hans"; empty without a code.
    std::string GetTag() const;
    std::string ToString() const;
    bool operator==(const Script& other) const { return Alpha4 == other.Alpha4; }
};

/// A language as it is written and spoken somewhere. Its id names whatever exists once for each language:
/// texts, sounds, addresses.
class Locale {
public:
    /// Stands in front of the codes that are numbers.
    static constexpr char NumericPrefix = '_';

    /// Each part needs one code only; names and further codes are added.
    explicit Locale(Language language, Region region = {}, Script script = {});
    /// From an id in any letter case. Parts that mean nothing are left out, but without a two-letter language
    /// there is no locale.
    static std::optional<Locale> Parse(std::string_view value);

    /// "en", "es-419", "zh-Hant-TW"
    const std::string& GetID() const { return _id; }
    const Language& GetLanguage() const { return _language; }
    const Region& GetRegion() const { return _region; }
    const Script& GetScript() const { return _script; }
    std::string ToString() const;

    bool operator==(const Locale& other) const { return _id == other._id; }

private:
    Language _language;
    Region _region;
    Script _script;
    std::string _id;
};

}  // namespace Vexly::Localization::Locales

namespace Engine {

/// Content names locales by their ids.
template <>
struct FieldTraits<std::vector<Vexly::Localization::Locales::Locale>> {
    static void Read(std::vector<Vexly::Localization::Locales::Locale>& field, const Value& value,
                     FieldReader& reader);
};

}  // namespace Engine
