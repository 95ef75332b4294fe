/*
 * Decides which rules of a document hold on this device at this moment, and collects the values
 * that they replace. CreateFilter looks a filter up by name and makes a new object, whose Process
 * walks the list of rules and asks AreRequirementsMet about each one that has overrides. The
 * filters differ in that test: they read the clock, the authentication service, the system
 * version, the client's place or the saved values. Only InternalDeviceFilter also extends Process,
 * so that a later change of its answer reaches the configuration.
 */
#include "core/configurations/Filters.h"

#include <functional>

#include "core/configurations/CountryCodes.h"
#include "core/configurations/DataServerClient.h"
#include "core/configurations/FilterableConfiguration.h"
#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "core/saving/SaveManager.h"
#include "core/services/CoreServices.h"
#include "engine/base/Clock.h"
#include "engine/device/DeviceInfo.h"

namespace Vexly::Configurations::Filtering {

using Authentication::Services::IAuthenticationService;
using Debugging::Devevid;
using Engine::List;
using Engine::ListPtr;
using Engine::Table;
using Engine::TablePtr;
using Engine::Value;
using Vexly::Extensions::GetValue;

void IFilter::Process(FilterableConfiguration&, const List& rules, Table& overrides) {
    for (const Value& rule : rules) {
        auto table = rule.As<TablePtr>();
        auto values = table ? GetValue<TablePtr>(*table, "Overrides", nullptr) : nullptr;
        // A rule that is no table or has no "Overrides" is dropped before its requirements are
        // tested, since it could not change anything.
        if (!values || !AreRequirementsMet(*table)) continue;
        for (const auto& [key, value] : *values) {
            if (!key.empty()) overrides.Set(key, value);
        }
    }
}

namespace {

// A missing list contains nothing. The comparison is by exact text, case included.
bool Contains(const ListPtr& texts, std::string_view text) {
    return texts &&
           std::ranges::any_of(*texts, [&](const Value& one) { return Engine::TextOf(one) == text; });
}

/// Holds from one moment to another, both included.
class DateTimeFilter : public IFilter {
    bool AreRequirementsMet(const TablePtr& rule) const override {
        // The clock is read once and handed to both calls. GetTime gives this same moment back for
        // a missing limit, so the comparison becomes now <= now and that side stays open; a second
        // reading could differ and break this.
        auto now = Engine::Clock::UtcNow();
        return GetTime(*rule, "StartTime", now) <= now && GetTime(*rule, "EndTime", now) >= now;
    }

    static Engine::Clock::Instant GetTime(const Table& rule, std::string_view key,
                                          Engine::Clock::Instant now) {
        const Value* value = rule.Find(key);
        if (!value) return now;
        auto text = value->As<std::string>();
        // The month comes before the day. Text in another form, or a value that is no text, is
        // logged and then treated like a missing limit.
        auto time = text ? Engine::Clock::Parse(*text, "%m/%d/%Y %H:%M:%S") : std::nullopt;
        if (!time)
            Devevid::LogWarningFormat(
                "DateTimeFilter",
                "Unable to parse a date time to the format '{0}'. The parse was attempted on "
                "'{1}'. Returning UTC Time instead of config filter value.",
                {"MM/dd/yyyy HH:mm:ss", Engine::TextOf(*value)});
        return time.value_or(now);
    }
};

/// Holds on the maker's own test devices.
class InternalDeviceFilter : public IFilter {
public:
    void Process(FilterableConfiguration& configuration, const List& rules, Table& overrides) override {
        // Subscribes whatever the present answer is, so that a device recognised only later still
        // gets its overrides through a new load.
        if (_authentication) configuration.WatchDevice(*_authentication);
        IFilter::Process(configuration, rules, overrides);
    }

private:
    bool AreRequirementsMet(const TablePtr&) const override {
        // The rule's own content plays no part: either all rules of this filter hold or none does.
        // Without the service none does.
        return _authentication && _authentication->IsAuthenticated();
    }

    std::shared_ptr<IAuthenticationService> _authentication =
        Core::CoreServices::Get<IAuthenticationService>();
};

// Compares the system's version with a list of exact versions and with up to four limits. What a
// rule leaves out does not restrict it, so a rule with none of these keys holds on every device.
class OSVersionFilter : public IFilter {
    using Version = Projects::Version;

    bool AreRequirementsMet(const TablePtr& rule) const override {
        const auto* any = rule->FindAs<ListPtr>("AnyOSVersion");
        // Compared as text, without the parsing that the limits get: a device that reports "10"
        // matches "10" in the list but not "10.0". A value that is no list makes the rule fail.
        if (rule->Contains("AnyOSVersion") && !(any && Contains(*any, GetDeviceVersion()))) return false;
        // The limits are joined by "and", which allows ranges: "GreaterThanOrEqual" 9 with
        // "LessThan" 11 holds for version 10.
        return Holds(*rule, "GreaterThan", std::greater<Version>()) &&
               Holds(*rule, "GreaterThanOrEqual", std::greater_equal<Version>()) &&
               Holds(*rule, "LessThan", std::less<Version>()) &&
               Holds(*rule, "LessThanOrEqual", std::less_equal<Version>());
    }

    static bool Holds(const Table& rule, std::string_view key,
                      const std::function<bool(const Version&, const Version&)>& compare) {
        const Value* target = rule.Find(key);
        // A missing limit passes, but one that is present and empty or unreadable fails, so a
        // mistyped limit does not widen the rule.
        if (!target) return true;
        std::string text = Engine::TextOf(*target);
        if (text.empty()) return false;
        auto device = Parse(GetDeviceVersion(), "Unable to parse Hardware Manager OS version: {0}");
        auto wanted = Parse(text, "Unable to parse target OS version: {0}");
        // The device's version stands on the left: with "GreaterThan" 9 on version 10 this asks
        // whether 10.0 > 9.0.
        return device && wanted && compare(*device, *wanted);
    }

    /// The system tells more than its version: "Android OS 10 / …".
    static std::string GetDeviceVersion() {
        std::string system = Engine::DeviceInfo::GetOperatingSystem();
        for (std::string_view prefix : {"Android OS ", "Mac OS X ", "iOS ", "iPhone OS "}) {
            if (!system.starts_with(prefix)) continue;
            std::string version = system.substr(prefix.size());
            // For Android the text after the prefix is cut at the first space, so "10 / …" becomes
            // "10"; without a space the whole rest is kept.
            return prefix == "Android OS " ? version.substr(0, version.find(' ')) : version;
        }
        return system;
    }

    static std::optional<Version> Parse(const std::string& text, const char* problem) {
        try {
            // A lone number gets a second part, so that "10" and "10.0" are read as the same
            // version.
            return Version::Parse(text.find('.') == std::string::npos ? text + ".0" : text);
        } catch (const Engine::FormatError&) {
            Devevid::LogErrorFormat("OSVersionFilter", problem, {text});
            return {};
        }
    }
};

class RegionFilter : public IFilter {
    bool AreRequirementsMet(const TablePtr& rule) const override {
        auto countries = GetValue<ListPtr>(rule, "Countries", nullptr);
        auto regions = GetValue<ListPtr>(rule, "Regions", nullptr);
        // The star is tested before the country is asked for, so it also covers clients whose
        // country is unknown, and "Regions" is then ignored.
        if (Contains(countries, "*")) return true;
        std::string country = DataServerClient::GetClientCountryCode();
        // An unknown country fails even if the list names it. A rule without "Countries" never
        // holds.
        if (country == Constants::CountryCodes::Unknown || !Contains(countries, country)) return false;
        // No regions means the whole country. Regions are not tied to one country: with two
        // countries listed, a listed region code counts in both.
        return !regions || regions->empty() || Contains(regions, "*") ||
               Contains(regions, DataServerClient::GetClientRegionCode());
    }
};

/// Holds while saved values are as expected: one of some, all of others.
class SaveManagerFilter : public IFilter {
    bool AreRequirementsMet(const TablePtr& rule) const override {
        auto any = GetValue<ListPtr>(rule, "AnyKeyValuePairs", nullptr);
        auto all = GetValue<ListPtr>(rule, "AllKeyValuePairs", nullptr);
        bool hasAny = any && !any->empty();
        bool hasAll = all && !all->empty();
        // An empty list counts as a missing one, and a rule with neither list never holds. With
        // both, one pair of the first and all pairs of the second have to match. Entries that are
        // no tables are passed over in the second list but match nothing in the first.
        return (hasAny || hasAll) && (!hasAny || std::ranges::any_of(*any, IsExpected)) &&
               (!hasAll || std::ranges::all_of(*all, [](const Value& pair) {
                   return !pair.As<TablePtr>() || IsExpected(pair);
               }));
    }

    enum class EValueTypes { Int, Float, Bool, String };
    // As a friend this is found through the enum's type, although the enum itself is private to
    // the class.
    friend constexpr auto EnumNames(EValueTypes) {
        return std::to_array<Engine::EnumName<EValueTypes>>({{EValueTypes::Int, "Int"},
                                                             {EValueTypes::Float, "Float"},
                                                             {EValueTypes::Bool, "Bool"},
                                                             {EValueTypes::String, "String"}});
    }

    static bool IsExpected(const Value& value) {
        auto pair = value.As<TablePtr>();
        if (!pair) return false;
        std::string key = GetValue(*pair, "Key", "");
        auto& saved = Saving::SaveManager::GetInstance();
        // A key that was never saved fails here. Otherwise Load would return its default, and a
        // missing number would match an expected 0.
        if (key.empty() || (!saved.ContainsKey(key) && !saved.ContainsEncryptedKey(key))) return false;
        // Without a "ValueType" the pair is compared as Int.
        switch (GetValue(*pair, "ValueType", EValueTypes::Int)) {
            case EValueTypes::Float:
                return saved.Load(key, 0.0f) == GetValue(*pair, "ExpectedValue", 0.0f);
            case EValueTypes::Bool:
                return saved.Load(key, false) == GetValue(*pair, "ExpectedValue", false);
            case EValueTypes::String: {
                // A missing "ExpectedValue" fails for texts, whereas for the other types it stands
                // for 0 or false.
                auto expected = GetValue<std::optional<std::string>>(*pair, "ExpectedValue", {});
                return expected && saved.Load(key, "") == *expected;
            }
            default:
                return saved.Load(key, 0) == GetValue(*pair, "ExpectedValue", 0);
        }
    }
};

// Gives every filter class a maker of the same signature, so that plain function pointers fit into
// the table below.
template <class T>
std::unique_ptr<IFilter> Make() {
    return std::make_unique<T>();
}

// A new filter needs an entry here; the name is what documents write as the key in "Filters".
constexpr struct {
    std::string_view name;
    std::unique_ptr<IFilter> (*make)();
} Kinds[] = {
    {"DateTimeFilter", Make<DateTimeFilter>},       {"InternalDeviceFilter", Make<InternalDeviceFilter>},
    {"OSVersionFilter", Make<OSVersionFilter>},     {"RegionFilter", Make<RegionFilter>},
    {"SaveManagerFilter", Make<SaveManagerFilter>},
};

}  // namespace

std::unique_ptr<IFilter> CreateFilter(std::string_view name) {
    for (const auto& kind : Kinds) {
        if (kind.name == name) return kind.make();
    }
    Devevid::LogExceptionFormat("FilterConfiguration", "Invalid filter type: \"{0}\".",
                                {"Vexly.Configurations.Filtering." + std::string(name)});
    return nullptr;
}

}  // namespace Vexly::Configurations::Filtering
