/*
 * Reads tables of language, region and script codes from JSON resources and uses them to fill in
 * partly known values. Get loads the tables, ReadRecords turns each resource into records through
 * the matching read function, and Complete looks up the three parts of a locale independently. A
 * part without a record stays as it was.
 */
#include "localisation_audio/localisation/ReferenceData.h"

#include <algorithm>

#include "core/extensions/IDictionaryExtensions.h"
#include "engine/base/Try.h"
#include "engine/content/Resources.h"
#include "engine/files/Json.h"

namespace Vexly::Localization::Locales {

using Engine::ListPtr;
using Engine::TablePtr;
using Extensions::GetValue;

namespace {

/// The records of a resource that have a code we know.
template <class T>
std::vector<T> ReadRecords(std::string_view path, std::string_view member, T (*read)(const TablePtr&)) {
    std::vector<T> records;
    auto text = Engine::Resources::Load<Engine::TextAsset>(path);
    // A missing resource gives an empty list, which IsLoaded counts as not loaded.
    if (!text) return records;
    Engine::Try("The codes of " + std::string(path), [&] {
        auto document = Engine::ParseJson(text->text).Get<TablePtr>();
        auto elements = GetValue<ListPtr>(document, member, Engine::MakeList());
        for (const Engine::Value& element : *elements) {
            T record = read(element.Get<TablePtr>());
            // A record without a usable code could not be told from others, so it is dropped.
            if (!record.GetTag().empty()) records.push_back(std::move(record));
        }
    });
    return records;
}

template <class Code>
void ReadCode(const TablePtr& record, std::string_view member, Code& code) {
    // The type of the field selects the Find: "Alpha2" is looked up as a language code for a
    // Language and as a region code for a Region.
    code = Code::Find(GetValue(record, member, ""));
}

Language ReadLanguage(const TablePtr& record) {
    Language language;
    ReadCode(record, "Alpha2", language.Alpha2);
    ReadCode(record, "Alpha3B", language.Alpha3B);
    ReadCode(record, "Alpha3T", language.Alpha3T);
    language.Name = GetValue(record, "Name", "");
    return language;
}

Region ReadRegion(const TablePtr& record) {
    Region region;
    ReadCode(record, "Alpha2", region.Alpha2);
    ReadCode(record, "Alpha3", region.Alpha3);
    ReadCode(record, "Numeric", region.Numeric);
    region.Name = GetValue(record, "Name", "");
    return region;
}

Script ReadScript(const TablePtr& record) {
    Script script;
    ReadCode(record, "Alpha4", script.Alpha4);
    script.Name = GetValue(record, "Name", "");
    return script;
}

/// Where several records match, the last one counts.
template <class T>
void CompleteFrom(const std::vector<T>& records, T& value) {
    // Searching from the end makes the last match win. The whole value is replaced, its name and
    // other codes included.
    auto record = std::find(records.rbegin(), records.rend(), value);
    if (record != records.rend()) value = *record;
}

}  // namespace

const ReferenceData& ReferenceData::Get() {
    static ReferenceData data;
    // Tried again at each call for as long as one of the three lists is empty.
    if (!data.IsLoaded()) data.Load();
    return data;
}

void ReferenceData::Load() {
    _languages = ReadRecords("Configs/Localization/ISO-639", "ISO-639", ReadLanguage);
    _regions = ReadRecords("Configs/Localization/ISO-3166", "ISO-3166", ReadRegion);
    _scripts = ReadRecords("Configs/Localization/ISO-15924", "ISO-15924", ReadScript);
    for (Region& area : ReadRecords("Configs/Localization/UN-M49", "UN-M.49", ReadRegion)) {
        // Its list also has the countries.
        if (std::ranges::find(_regions, area) == _regions.end()) _regions.push_back(std::move(area));
    }
}

void ReferenceData::Complete(Language& language, Region& region, Script& script) const {
    CompleteFrom(_languages, language);
    CompleteFrom(_regions, region);
    CompleteFrom(_scripts, script);
}

}  // namespace Vexly::Localization::Locales
