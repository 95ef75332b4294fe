/*
 * Gathers the facts that decide about a player's part in A/B tests and keeps telemetry and the
 * saved data in step with them. SetLocalValues starts with what the device, the store and earlier
 * runs know; ReadFields then lays the server's answer over it. The facts change through SetText
 * and SetFlag, which report the value and tell whether it is different. Groups from the server
 * pass through TakeGroup, which saves and reports them. Later events of the store and the
 * authentication service can still correct single facts.
 */
#include "online/abtesting/ABTestConfiguration.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/configurations/DataServerClient.h"
#include "core/saving/SaveManager.h"
#include "core/services/CoreServices.h"
#include "engine/culture/Format.h"
#include "engine/culture/Unicode.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::ABTesting::Configurations {

using Analytics::VexlyTelemetry;
using Authentication::Services::IAuthenticationService;
using Core::CoreServices;
using Extensions::GetValue;
using Purchasing::Localization::StoreLocalization;
using Saving::SaveManager;

namespace {

using Keys = ABTestConfiguration::TelemetryUserPropertyKeys;

/// Says of a returning player that they take no part.
constexpr const char* NotApplicable = "N/A";
// ReadFields overwrites these for players who take no part. A property that is missing here would
// keep the value it was given before.
constexpr const char* PlayerProperties[] = {
    Keys::DeviceLocation, Keys::IsInternal, Keys::IsUserEligible, Keys::IsUserNew,   Keys::IsUserReinstall,
    Keys::Language,       Keys::TestName,   Keys::StoreLocation,  Keys::VariantName, Keys::AffectedConfigs};

void TellGroup(const ABTestUserGroup& group) {
    VexlyTelemetry::SetUserProperty(Keys::TestName, group.Name);
    VexlyTelemetry::SetUserProperty(Keys::VariantName, group.Variant);
    VexlyTelemetry::SetUserProperty(Keys::AffectedConfigs, group.JoinConfigs());
}

}  // namespace

// Reports the value even if it is the same as before; the result alone tells of a change. The
// exchange returns the old text, so going from "en" to "fr" gives true and "fr" once more gives
// false.
bool ABTestConfiguration::SetText(std::string& fact, const std::string& value, const char* property) {
    VexlyTelemetry::SetUserProperty(property, value);
    return std::exchange(fact, value) != value;
}

// Without a key nothing is saved: whether the player is internal or has reinstalled is worked out
// again in each run.
bool ABTestConfiguration::SetFlag(bool& fact, bool value, const char* property, const char* saveKey) {
    if (saveKey) SaveManager::GetInstance().Save(saveKey, value);
    VexlyTelemetry::SetUserProperty(property, Engine::TextOf(value));
    return std::exchange(fact, value) != value;
}

bool ABTestConfiguration::SetIsUserEligible(bool isEligible) {
    return SetFlag(_isUserEligible, isEligible, Keys::IsUserEligible, IsUserEligibleSaveKey);
}

void ABTestConfiguration::SetLocalValues(int installCount) {
    auto& saved = SaveManager::GetInstance();
    ServerResponseReceived.AddOnce(this, &ABTestConfiguration::OnAnswered);
    StoreLocalization::LocaleChanged.AddOnce(this, &ABTestConfiguration::OnStoreLocaleChanged);
    TakeStoreLocale(StoreLocalization::GetLocale());
    // The keys are marked for encryption before the calls below save anything under them.
    AddSecureKeys();
    const std::string language = Vexly::Localization::Services::ILocalizationService::GetActiveLanguageTag();
    if (!language.empty()) SetText(_language, language, Keys::Language);
    // With 2 installations the player has reinstalled and, if nothing is saved, isn't new; with 0
    // or 1 it is the other way round.
    SetFlag(_isUserReinstall, installCount > 1, Keys::IsUserReinstall);
    // A saved answer goes before the count, so a player who began as new remains so in later runs
    // until the server says otherwise.
    SetFlag(_isUserNew, saved.Load(IsUserNewSaveKey, installCount < 2), Keys::IsUserNew, IsUserNewSaveKey);
    SetIsUserEligible(saved.Load(IsUserEligibleSaveKey, true));
    if (auto device = CoreServices::Get<IAuthenticationService>()) {
        device->Updated.AddOnce(this, &ABTestConfiguration::OnDeviceRecognised);
        // The service may have finished already, so its present state is taken as well as the
        // later event.
        TakeRecognition(*device);
    }
    if (!ABTestUserGroup::HasExistingData()) return;
    _userGroups = {ABTestUserGroup::Load()};
    // TakeGroup compares the server's groups with this name. It is kept apart because ReadGroups
    // empties the list first.
    _existingGroupName = _userGroups[0].Name;
    TellGroup(_userGroups[0]);
}

void ABTestConfiguration::AddSecureKeys() {
    for (const char* key : {IsUserNewSaveKey, IsUserEligibleSaveKey})
        SaveManager::GetInstance().AddEncryptedKey(key);
    ABTestUserGroup::AddSecureKeys();
}

// Removes what is saved and the groups in memory; the flags in memory keep their values.
void ABTestConfiguration::ClearSavedData() {
    for (const char* key : {IsUserNewSaveKey, IsUserEligibleSaveKey}) SaveManager::GetInstance().Remove(key);
    ABTestUserGroup::ClearSavedData();
    _userGroups.clear();
    // What was removed isn't secure any more, but what is saved next has to be.
    AddSecureKeys();
}

void ABTestConfiguration::TakeStoreLocale(const Purchasing::Localization::StoreLocale& locale) {
    SetText(_storeLocation, locale.GetCurrencyCode(), Keys::StoreLocation);
}

void ABTestConfiguration::OnStoreLocaleChanged(const Purchasing::Localization::StoreLocale& locale) {
    TakeStoreLocale(locale);
    // SetLocalValues takes the locale without setting this, so the flag shows that the store's
    // event has come.
    _isStoreLocationSet = true;
}

void ABTestConfiguration::TakeRecognition(const IAuthenticationService& service) {
    // Joined with the old value, so a device once found to be internal isn't turned back when the
    // service reports otherwise.
    SetFlag(_isInternal, _isInternal || service.IsAuthenticated(), Keys::IsInternal);
}

void ABTestConfiguration::OnDeviceRecognised(IAuthenticationService& service) {
    TakeRecognition(service);
    _isInternalSet = true;
}

void ABTestConfiguration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    const Engine::TablePtr& document = read.GetValues();
    VexlyTelemetry::SetUserProperty(Keys::DeviceLocation,
                                    Vexly::Configurations::DataServerClient::GetClientCountryCode());
    // The facts come before the groups, because ReadGroups checks the eligibility that this call
    // may just have taken away.
    bool isChanged = ReadFacts(document);
    // An answer without a list leaves the groups alone, while an empty list clears them.
    if (auto groups = GetValue<Engine::ListPtr>(document, "UserGroups", nullptr))
        isChanged |= ReadGroups(*groups);
    // A player who is merely back in the group known from an earlier run causes no event.
    if (isChanged && !_isExistingGroup && !_userGroups.empty())
        VexlyTelemetry::LogEvent("ABTest_DetailsUpdated");
    // New players and members of a group keep their properties; for the others they are
    // overwritten.
    if (_isUserNew || !_userGroups.empty()) return;
    for (const char* property : PlayerProperties) VexlyTelemetry::SetUserProperty(property, NotApplicable);
}

/// The server may know better. Eligible players can only lose that by its word, and test devices stay some.
bool ABTestConfiguration::ReadFacts(const Engine::TablePtr& document) {
    // "XX" stands for no answer. The test below then stops before SetText, and the local value
    // stays.
    const std::string store = GetValue(document, "StoreLocation", "XX");
    bool isChanged = store != "XX" && SetText(_storeLocation, store, Keys::StoreLocation);
    if (document->Contains("Language"))
        isChanged |= SetText(_language, GetValue(document, "Language", _language.c_str()), Keys::Language);
    if (document->Contains("IsUserNew"))
        isChanged |=
            SetFlag(_isUserNew, GetValue(document, "IsUserNew", true), Keys::IsUserNew, IsUserNewSaveKey);
    // The fallbacks here and in the next line are chosen so that a missing name changes nothing.
    if (!GetValue(document, "IsUserEligible", true)) isChanged |= SetIsUserEligible(false);
    if (GetValue(document, "IsInternal", false)) isChanged |= SetFlag(_isInternal, true, Keys::IsInternal);
    return isChanged;
}

bool ABTestConfiguration::ReadGroups(const Engine::List& groups) {
    // Noted before the list is emptied, since the result is true only for the step from no group
    // to at least one. Changing from one group to another gives false.
    const bool hadGroups = !_userGroups.empty();
    _userGroups.clear();
    for (const Engine::Value& element : groups) {
        auto table = element.As<Engine::TablePtr>();
        const ABTestUserGroup group = table ? ABTestUserGroup::Read(*table) : ABTestUserGroup();
        if (group.IsComplete()) TakeGroup(group);
    }
    bool hasJoined = !hadGroups && !_userGroups.empty();
    // The event is all that follows; the player stays in the group.
    if (hasJoined && !_isUserEligible) VexlyTelemetry::LogEvent("ABTest_JoinedWhileNotEligible");
    return hasJoined;
}

void ABTestConfiguration::TakeGroup(const ABTestUserGroup& group) {
    group.Save();
    _userGroups.push_back(group);
    TellGroup(group);
    for (const std::string& name : group.ConfigsAffected) {
        const std::string property = "CONFIG_" + Engine::Unicode::ToUpper(name);
        // A config named "shop" becomes "CONFIG_SHOP". The insertion succeeds only for a name that
        // isn't in the set yet, so a repeated answer doesn't report it again.
        if (_affectedConfigs.insert(property).second) VexlyTelemetry::SetUserProperty(property, "abTest");
    }
    if (!_existingGroupName.empty() && group.Name == _existingGroupName) _isExistingGroup = true;
}

/// Whoever the server couldn't place from the start would spoil the comparison.
void ABTestConfiguration::OnServerResponseError(Vexly::Configurations::DataServerRequest& request) {
    FilterableConfiguration::OnServerResponseError(request);
    // An error after an answer changes nothing here. Before one, the loss is saved as well and so
    // lasts into later runs, as ReadFacts never makes a player eligible again.
    if (!_isAnswered) SetIsUserEligible(false);
}

}  // namespace Vexly::ABTesting::Configurations
