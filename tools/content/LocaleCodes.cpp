/*
 * Makes four JSON files with the codes of languages, countries, scripts and areas from the
 * system's iso-codes lists and from ICU. The Make functions give arrays of records, which Write
 * wraps in an object with a single member. All four belong to one step, so a change in one of the
 * lists or another ICU version makes them all again.
 */
#include "LocaleCodes.h"

#include <unicode/locid.h>
#include <unicode/region.h>
#include <unicode/strenum.h>
#include <unicode/uscript.h>
#include <unicode/uversion.h>

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

namespace ContentBuild {

namespace {

using nlohmann::json;

const Path Lists = "/usr/share/iso-codes/json";
const Path Folder = "Configs/Localization";

// The name serves twice: "iso_15924.json" holds its entries in the member "15924". A missing file
// or member throws.
json ReadList(const std::string& name) {
    return json::parse(ReadText(Lists / ("iso_" + name + ".json"))).at(name);
}

std::string ToUpper(std::string text) {
    // Taken as unsigned because toupper isn't defined for negative values other than EOF.
    std::ranges::transform(text, text.begin(), [](unsigned char c) { return std::toupper(c); });
    return text;
}

json MakeLanguages() {
    json records = json::array();
    for (const json& entry : ReadList("639-2")) {
        std::string terminology = entry.at("alpha_3");
        // German has "deu" and the bibliographic "ger", which gives Alpha3B "GER" and Alpha3T
        // "DEU". English has only "eng", which becomes Alpha3B, and no Alpha3T. A range such as
        // "qaa-qtz" is cut to "QAA".
        json record = {{"Name", entry.at("name")},
                       {"Alpha3B", ToUpper(entry.value("bibliographic", terminology.substr(0, 3)))}};
        if (entry.contains("alpha_2")) record["Alpha2"] = ToUpper(entry["alpha_2"]);
        if (entry.contains("bibliographic")) record["Alpha3T"] = ToUpper(terminology);
        records.push_back(record);
    }
    return records;
}

json MakeCountries() {
    json records = json::array();
    for (const json& entry : ReadList("3166-1")) {
        // The common name goes before the formal one where the list has both. The number stays a
        // text, so that its leading zeros last: "004" becomes "_004".
        records.push_back({{"Name", entry.value("common_name", entry.at("name"))},
                           {"Alpha2", entry.at("alpha_2")},
                           {"Alpha3", entry.at("alpha_3")},
                           {"Numeric", "_" + entry.at("numeric").get<std::string>()}});
    }
    return records;
}

json MakeScripts() {
    json records = json::array();
    std::set<std::string> known;
    // The first name for a code wins, so the list goes before ICU, which only fills the gaps.
    auto add = [&](const std::string& code, const std::string& name) {
        if (known.insert(code).second) records.push_back({{"Alpha4", ToUpper(code)}, {"Name", name}});
    };
    for (const json& entry : ReadList("15924")) add(entry.at("alpha_4"), entry.at("name"));
    // The list misses the newest ones.
    for (int i = 0; i < USCRIPT_CODE_LIMIT; ++i) {
        std::string name = uscript_getName(static_cast<UScriptCode>(i));
        // ICU writes "Old_Italic" where the list would have a space.
        std::ranges::replace(name, '_', ' ');
        add(uscript_getShortName(static_cast<UScriptCode>(i)), name);
    }
    return records;
}

/// Continents and their parts; countries have records of their own.
json MakeAreas() {
    json records = json::array();
    for (URegionType type : {URGN_WORLD, URGN_CONTINENT, URGN_SUBCONTINENT, URGN_GROUPING}) {
        UErrorCode status = U_ZERO_ERROR;
        std::unique_ptr<icu::StringEnumeration> codes(icu::Region::getAvailable(type, status));
        // Ends when there are no more codes or ICU reports an error; without an enumeration it
        // doesn't begin.
        while (const char* code = codes ? codes->next(nullptr, status) : nullptr) {
            // Leaves out groupings that have letters for a code.
            if (!std::isdigit(static_cast<unsigned char>(*code))) continue;
            icu::UnicodeString name;
            std::string text;
            // A locale with no language and the area as its country, "150" for instance, gives the
            // area's English name, "Europe".
            icu::Locale("", code).getDisplayCountry(icu::Locale::getEnglish(), name).toUTF8String(text);
            records.push_back({{"Name", text}, {"Numeric", std::string("_") + code}});
        }
    }
    return records;
}

// File and member are given apart because they differ for "UN-M49", whose member is "UN-M.49".
void Write(const Path& target, const std::string& file, const std::string& member, const json& records) {
    WriteText(target / Folder / (file + ".json"), json{{member, records}}.dump());
}

}  // namespace

Step PlanLocaleCodes() {
    Step step;
    // These have to be the names that Write gets below, or the finished files wouldn't be found
    // when they are moved.
    for (const char* name : {"ISO-639", "ISO-3166", "ISO-15924", "UN-M49"})
        step.outputs.push_back(Folder / (std::string(name) + ".json"));
    for (const char* name : {"iso_639-2.json", "iso_3166-1.json", "iso_15924.json"})
        step.fingerprint += FingerprintOf(Lists / name);
    // Scripts and areas come from ICU too, so its version counts like the lists.
    step.fingerprint += U_ICU_VERSION;
    step.make = [](const Path& target) {
        Write(target, "ISO-639", "ISO-639", MakeLanguages());
        Write(target, "ISO-3166", "ISO-3166", MakeCountries());
        Write(target, "ISO-15924", "ISO-15924", MakeScripts());
        Write(target, "UN-M49", "UN-M.49", MakeAreas());
    };
    return step;
}

}  // namespace ContentBuild
