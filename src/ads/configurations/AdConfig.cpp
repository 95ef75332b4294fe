/*
 * Turns an advertisement entry into a table or a list and back, and checks it against the player's
 * saved values. One array pairs keys with members, and both directions walk it: std::visit opens
 * the member pointer, and when reading, its type picks the Read overload. Flags and numbers that
 * don't fit throw, while texts and tables of another kind become empty. ToList builds on
 * ToHashtable and sets its own order.
 */
#include "ads/configurations/AdConfig.h"

#include <algorithm>
#include <limits>
#include <variant>

#include "core/extensions/Convert.h"
#include "core/saving/SaveManager.h"
#include "engine/culture/Format.h"

namespace Vexly::Advertising {

using Engine::NumberStyle;
using Engine::TablePtr;
using Engine::Value;
using Saving::SaveManager;
using AdEntry = AdConfig::AdEntry;

namespace {

/// A field of an entry under its key.
struct Field {
    std::string_view Key;
    std::variant<bool AdEntry::*, int AdEntry::*, std::string AdEntry::*, TablePtr AdEntry::*> Member;
    // False for a field that is written to tables but not taken from them, as with EntryPoint.
    bool IsRead = true;
};

using Keys = AdConfig::Keys;
// A member missing here is neither read nor written: UseAgeGate and ShowExitGate are left out, so
// a table can't set them and they keep their defaults until code assigns them.
const Field Fields[] = {{Keys::ENABLED, &AdEntry::Enabled},
                        {Keys::ID, &AdEntry::Id},
                        {Keys::ORIENTATION, &AdEntry::Orientation},
                        {Keys::CLOSE_BUTTON_TIMER, &AdEntry::CloseButtonTimer},
                        {Keys::TYPE, &AdEntry::Type},
                        {Keys::LOCATION_PREFIX, &AdEntry::LocationPrefix},
                        {Keys::LOCATION, &AdEntry::Location},
                        {Keys::PRIORITY, &AdEntry::Priority},
                        {Keys::IS_WHITE_LISTED, &AdEntry::IsWhiteListed},
                        {Keys::PAID_FREQUENCY, &AdEntry::PaidFrequency},
                        {Keys::UNPAID_FREQUENCY, &AdEntry::UnpaidFrequency},
                        {Keys::SECONDS_BETWEEN_INTERSTITIALS, &AdEntry::SecondsBetweenInterstitials},
                        {Keys::SHOW_CLOSE_BUTTON, &AdEntry::ShowCloseButton},
                        {Keys::CLOSE_AUTOMATICALLY, &AdEntry::CloseAutomatically},
                        {Keys::USE_BUMPER_PAGE, &AdEntry::UseBumperPage},
                        {Keys::CONFIG_LOCATION, &AdEntry::ConfigLocation},
                        {Keys::CAN_SMALL_CLICK, &AdEntry::CanSmallClick},
                        {Keys::REQUIRED_KEYS, &AdEntry::RequiredKeys},
                        {Keys::ENTRY_POINT, &AdEntry::EntryPoint, false},
                        {Keys::CURRENCY_VALUE, &AdEntry::CurrencyValue},
                        {Keys::CURRENCY_TYPE, &AdEntry::CurrencyType},
                        {Keys::MAX_ADS_PER_DAY, &AdEntry::MaxAdsPerDay},
                        {Keys::SHOW_REWARD_GATE, &AdEntry::ShowRewardGate}};

// Each key here must also stand in Fields, because ToList dereferences what it finds without a
// check. A new field needs a line in both arrays to appear in the list.
constexpr std::string_view ListOrder[] = {Keys::ENABLED,
                                          Keys::LOCATION_PREFIX,
                                          Keys::LOCATION,
                                          Keys::ID,
                                          Keys::ORIENTATION,
                                          Keys::CLOSE_BUTTON_TIMER,
                                          Keys::TYPE,
                                          Keys::IS_WHITE_LISTED,
                                          Keys::UNPAID_FREQUENCY,
                                          Keys::PAID_FREQUENCY,
                                          Keys::SECONDS_BETWEEN_INTERSTITIALS,
                                          Keys::SHOW_CLOSE_BUTTON,
                                          Keys::CLOSE_AUTOMATICALLY,
                                          Keys::USE_BUMPER_PAGE,
                                          Keys::CONFIG_LOCATION,
                                          Keys::CAN_SMALL_CLICK,
                                          Keys::PRIORITY,
                                          Keys::REQUIRED_KEYS,
                                          Keys::ENTRY_POINT,
                                          Keys::CURRENCY_VALUE,
                                          Keys::CURRENCY_TYPE,
                                          Keys::MAX_ADS_PER_DAY,
                                          Keys::SHOW_REWARD_GATE};

[[noreturn]] void Refuse(std::string_view key, const Value& value) {
    throw Engine::FormatError("\"" + std::string(key) + "\" can't be " + value.KindName());
}

// Nothing is converted for a flag: the text "true" or the number 1 throws, and so does a none
// value.
void Read(std::string_view key, const Value& value, bool& flag) {
    const bool* given = value.As<bool>();
    if (!given) Refuse(key, value);
    flag = *given;
}
void Read(std::string_view key, const Value& value, int& number) {
    // A none value keeps the default of any number, but an empty text does so for Priority alone;
    // under other keys it goes on to the conversion.
    bool isEmptyPriority = key == Keys::PRIORITY && Engine::TextOf(value).empty();
    if (value.IsNone() || isEmptyPriority) return;
    auto given = Extensions::Convert<int>(value);
    if (!given) Refuse(key, value);
    number = *given;
}
// Doesn't throw, but a value of another kind erases the default too. A Type given as a number
// becomes "" instead of staying "Video", and AdType then refuses the entry.
void Read(std::string_view, const Value& value, std::string& text) {
    const std::string* given = value.As<std::string>();
    text = given ? *given : "";
}
// Anything but a table gives null, which CheckRequiredKeys takes as nothing being required.
void Read(std::string_view, const Value& value, TablePtr& table) {
    const TablePtr* given = value.As<TablePtr>();
    table = given ? *given : nullptr;
}

// The kind under which the value was saved isn't known here, so text, flag, whole number and
// decimal are tried in turn and one match is enough. A required text "3" is met by the saved text
// "3" as well as by the saved number 3.
bool HasRequired(const Engine::Table::Entry& required) {
    SaveManager& saved = SaveManager::GetInstance();
    const auto& [key, value] = required;
    if (!saved.ContainsKey(key)) return false;
    std::string text = Engine::TextOf(value);
    if (value.As<std::string>() && !text.empty() && saved.Load(key, "") == text) return true;
    // The fallback is the opposite of what is required, so it can't pass for a match: when true is
    // required, a load that falls back gives false.
    if (const bool* flag = value.As<bool>(); flag && saved.Load(key, !*flag) == *flag) return true;
    auto whole = Engine::Numbers::Parse<std::int32_t>(text, NumberStyle::Any);
    if (whole && saved.Load(key, std::numeric_limits<int>::min()) == *whole) return true;
    auto decimal = Engine::Numbers::Parse<float>(text, NumberStyle::Any);
    return decimal && saved.Load(key, std::numeric_limits<float>::lowest()) == *decimal;
}

}  // namespace

const AdEntry AdEntry::Empty;

AdEntry AdEntry::FromHashtable(const TablePtr& table) {
    // Starting from the defaults lets keys that the table lacks keep them. The copy also takes
    // over the pointer to the shared table of required keys, so changing that table in place would
    // change other entries.
    AdEntry entry = Empty;
    if (!table) return entry;
    for (const Field& field : Fields) {
        const Value* value = field.IsRead ? table->Find(field.Key) : nullptr;
        // The first value that is refused ends the whole conversion with an exception; no
        // half-read entry is returned.
        if (value) std::visit([&](auto member) { Read(field.Key, *value, entry.*member); }, field.Member);
    }
    return entry;
}

TablePtr AdEntry::ToHashtable() const {
    TablePtr table = Engine::MakeTable();
    for (const Field& field : Fields)
        table->Set(field.Key, std::visit([&](auto member) { return Value(this->*member); }, field.Member));
    return table;
}

std::vector<Engine::Table::Entry> AdEntry::ToList() const {
    TablePtr table = ToHashtable();
    std::vector<Engine::Table::Entry> list;
    // Find can't come back empty here, since ToHashtable sets every key of Fields, whatever the
    // member holds.
    for (std::string_view key : ListOrder) list.push_back({std::string(key), *table->Find(key)});
    return list;
}

bool AdEntry::CheckRequiredKeys() const {
    // All required keys must match. Both a null and an empty table pass, as all_of is true for an
    // empty range.
    return !RequiredKeys || std::all_of(RequiredKeys->begin(), RequiredKeys->end(), HasRequired);
}

AdConfig::AdType AdExtensions::AdType(const AdEntry& adEntry) {
    // Names are compared exactly, so "video" doesn't match "Video". "None" is a valid name and
    // doesn't throw.
    for (const auto& type : EnumNames(AdConfig::AdType{})) {
        if (type.name == adEntry.Type) return type.value;
    }
    throw Engine::ArgumentError("There is no kind of advertisement \"" + adEntry.Type + "\"");
}

}  // namespace Vexly::Advertising
