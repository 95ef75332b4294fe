/*
 * Turns the "Filters" section of a document into replaced values before the fields are read from
 * it. ApplyFilters sorts the filters by priority, lets each add to one shared table of overrides,
 * then writes that table into the document and loads the fields. It is reached from Preprocess for
 * a new document and from ReloadOverrides for the one that applies. FilterStatusHandler triggers
 * ReloadOverrides, while a change reported by a watched authentication service leads to a whole
 * new Load.
 */
#include "core/configurations/FilterableConfiguration.h"

#include <map>

#include "core/configurations/Filters.h"
#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"

namespace Vexly::Configurations::Filtering {

using Authentication::Services::IAuthenticationService;
using Debugging::Devevid;
using Engine::ListPtr;
using Engine::TablePtr;
using Vexly::Extensions::GetValue;

namespace {

constexpr std::string_view Tag = "FilterConfiguration";

/// Names of filters by priority. Where two want the same, the later one gets the next lower.
std::map<std::int64_t, std::string> SortFilters(const Engine::Table& filters, const std::string& document) {
    std::map<std::int64_t, std::string> sorted;
    for (const auto& [name, block] : filters) {
        if (name.empty() || block.IsNone()) continue;
        std::int64_t priority = 0;
        if (auto table = block.As<TablePtr>())
            priority = GetValue(*table, FilterableConfiguration::PriorityKey, 0);
        else
            Devevid::LogWarning(
                Tag,
                Engine::Format("Old format of filter detected for JSON: {0}. This may still work but filter "
                               "priorities or content could be wrong when dealing with multiple filters.",
                               {document}));
        while (sorted.contains(priority)) --priority;
        // The map holds one name for each number, so without moving equal priorities apart a
        // filter would be lost. Priorities 5, 5 and 4, met in that order, end up as 5, 4 and 3.
        sorted[priority] = name;
    }
    return sorted;
}

/// The filter's list of rules, which in old documents is the block itself.
ListPtr GetRules(const Engine::Value& block, const std::string& document) {
    auto table = block.As<TablePtr>();
    if (!table) return block.As<ListPtr>() ? block.Get<ListPtr>() : Engine::MakeList();
    auto content = GetValue<ListPtr>(*table, FilterableConfiguration::ContentKey, nullptr);
    if (!content)
        Devevid::LogErrorFormat(
            Tag,
            "Incorrect format of filter 'Content' detected within JSON: {0}. Filter overrides "
            "will not be applied.",
            {document});
    return content;
}

/// What all rules together replace: those of the highest priority have the last word.
TablePtr CollectOverrides(const Json::JsonFilePtr& document, FilterableConfiguration& configuration) {
    TablePtr overrides = Engine::MakeTable();
    auto filters = GetValue<TablePtr>(document->GetValues(), FilterableConfiguration::RootJsonKey, nullptr);
    if (!filters) return overrides;
    const std::string& name = document->GetFileKey();
    // The map runs from the lowest number up, so a filter of priority 2 overwrites what one of
    // priority 1 has set under the same key.
    for (const auto& [priority, filterName] : SortFilters(*filters, name)) {
        // The names come from this same table, so Find has an entry to return.
        ListPtr rules = GetRules(*filters->Find(filterName), name);
        if (!rules) continue;
        if (auto filter = CreateFilter(filterName))
            filter->Process(configuration, *rules, *overrides);
        else
            Devevid::LogErrorFormat(
                Tag,
                "The Filter Type '{0}' could not be found. This filter was requested by the json "
                "file '{1}'. You might have a spelling mistake in the filter name or an out of "
                "date module.",
                {filterName, name});
    }
    return overrides;
}

}  // namespace

void FilterableConfiguration::OnEnabled() {
    DynamicConfiguration::OnEnabled();
    FilterStatusHandler::ReloadRequired.AddOnce(this, &FilterableConfiguration::ReloadOverrides);
}

void FilterableConfiguration::ApplyFilters(const Json::JsonFilePtr& document) {
    // With no overrides at all the fields are still read. Before the first document there is
    // nothing to filter and the call does nothing.
    if (document) ApplyOverrides(document, CollectOverrides(document, *this));
}

void FilterableConfiguration::ApplyOverrides(const Json::JsonFilePtr& document, const TablePtr& overrides) {
    for (const auto& [key, value] : *overrides) document->GetValues()->Set(key, value);
    LoadFromJsonFile(document);
}

void FilterableConfiguration::WatchDevice(IAuthenticationService& service) {
    service.Updated.AddOnce(this, &FilterableConfiguration::OnDeviceRecognised);
}

void FilterableConfiguration::OnDeviceRecognised(IAuthenticationService& service) {
    // Has to come before Load: when loading runs an InternalDeviceFilter again, that filter
    // subscribes anew, and a removal afterwards would drop the new subscription.
    service.Updated.Remove(this, &FilterableConfiguration::OnDeviceRecognised);
    Load();
}

}  // namespace Vexly::Configurations::Filtering
