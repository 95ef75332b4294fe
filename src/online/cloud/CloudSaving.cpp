#include "online/cloud/CloudSaving.h"

#include <algorithm>

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "core/utilities/UpdateRunner.h"
#include "engine/culture/Format.h"
#include "engine/device/Preferences.h"
#include "online/cloud/PersistentData.h"

namespace Vexly::Saving::Cloud {

using Debugging::Devevid;
using Networking::VexlyInternetReachability;

namespace {

constexpr std::string_view SavingTag = "CloudSaving";

const CloudRequestError UnreachableInternet{"Unreachable Internet", true, 200};

bool LoadFlag(const char* key) {
    return SaveManager::GetInstance().Load(key, false);
}
void SaveFlag(const char* key, bool isSet) {
    SaveManager::GetInstance().Save(key, isSet);
}

/// A device that is killed mustn't know less than the cloud: it never reads again.
void SaveToDisk() {
    SaveManager::GetInstance().Save();
    Engine::Preferences::Save();
}

}  // namespace

void RetryTimer::Start(std::function<void()> retry) {
    if (_timer.IsStarted()) return;
    _delay = std::min(_delay + TimeBetweenRequestAttempts, MaxRequestAttemptTime);
    _timer.OnDone = std::move(retry);
    _timer.Start(_delay);
}

CloudSaving::CloudSaving(const CloudKeys& keys)
    : _tables(keys), _sendsLocalData(LoadFlag(SendLocalDataOnLaunchKey)) {
    auto& reachability = VexlyInternetReachability::GetInstance();
    _isInternetReachable = reachability.IsInternetReachable();
    reachability.ReachabilityChanged.Add(this, &CloudSaving::OnReachabilityChanged);
    Utilities::UpdateRunner::UpdateCallback.Add(this, &CloudSaving::OnFrame);
    PersistentData::LoadData();
    _askedId = PersistentData::GetPublicId();
    _formerIds = PersistentData::LoadFormerPublicIds();
    for (const TableKey& table : _tables.GetWaiting())
        std::ranges::for_each(table.SaveKeys, [this](const auto& entry) { CancelReadFor(entry); });
    _configuration = Configurations::DynamicConfiguration::Create<CloudConfiguration>();
    _configuration->ServerResponseReceived.Add(this, &CloudSaving::OnConfigurationReceived);
    _configuration->Load();
    _batchTimer.OnDone.Add(this, &CloudSaving::SendChangedValues);
    _batchTimer.Start(_configuration->GetBatchTime());
}

void CloudSaving::OnConfigurationReceived(Configurations::DynamicConfiguration&) {
    _configuration->ServerResponseReceived.Remove(this, &CloudSaving::OnConfigurationReceived);
    _isConfigurationReceived = true;
    ValidateUser();
}

void CloudSaving::OnFrame() {
    _batchTimer.Update();
    if (_batchTimer.IsDone()) _batchTimer.Restart();
    _validationRetry.Update();
    _readRetry.Update();
}

void CloudSaving::OnReachabilityChanged(bool isReachable) {
    _isInternetReachable = isReachable;
    if (!isReachable) return;
    if (std::exchange(_validatesOnInternetReturn, false))
        ValidateUser();
    else if (std::exchange(_readsOnInternetReturn, false))
        ReadCloudData();
    else
        SendChangedValues();
}

bool CloudSaving::IsReadComplete() {
    return LoadFlag(ReadHasOccurredSaveKey);
}

void CloudSaving::ReadComplete(std::function<void()> handler, const Engine::Tracked* owner) {
    IsReadComplete() ? handler() : static_cast<void>(_readComplete.Add(std::move(handler), owner));
}

void CloudSaving::Save(const std::string& key, int value, bool) {
    OnSaved(key, Engine::TextOf(value));
}
void CloudSaving::Save(const std::string& key, float value, bool) {
    OnSaved(key, Engine::TextOf(value));
}
void CloudSaving::Save(const std::string& key, const std::string& value, bool) {
    OnSaved(key, value);
}

void CloudSaving::OnSaved(const std::string& key, const std::string& value) {
    const TableKey::KeyValue* changed = _tables.TakeSaved(key, value);
    if (!changed) return;
    CancelReadFor(*changed);
    SendFullBatch();
}

/// What a player does first on a new device may count for more than what they did elsewhere.
void CloudSaving::CancelReadFor(const TableKey::KeyValue& changed) {
    if (_isUserValidated || !changed.CancelRead || IsReadComplete()) return;
    Devevid::Log(
        SavingTag,
        "-CloudSaving- A request has been made and a read will no longer occur. A force sync of data "
        "has been requested. A force sync will not occur if the user is new.");
    SaveFlag(ReadHasOccurredSaveKey, true);
    SaveFlag(ForceSyncRequestedSaveKey, true);
}

void CloudSaving::SendFullBatch() {
    if (GetCurrentBatchCount() >= _configuration->GetBatchLimit()) SendChangedValues();
}

void CloudSaving::SendChangedValues() {
    if (!_tables.CanSend()) return;
    if (!_isUserValidated) return ValidateUser([this] { SendChangedValues(); });
    if (_isReading || !_isInternetReachable) {
        std::string details = _isReading ? "A read is in progress. " : "";
        if (!_isInternetReachable) details += "Internet is unreachable.";
        return Devevid::Log(
            SavingTag,
            "-CloudSaving- Attempted to send changed values but send was cancelled. Details: " + details);
    }
    SaveToDisk();
    for (const TableKey& table : _tables.TakeWaiting()) Send(table);
}

void CloudSaving::Send(const TableKey& table) {
    auto completed = [this, table](const TableKey&) {
        _tables.Confirm(table);
        Engine::Preferences::SaveBeside();
        SendFullBatch();
    };
    auto failed = [this](const CloudRequestError& error) {
        _tables.TakeBack(error.TableKeyUsed, HandleFailure(CloudOperation::Update, error));
    };
    _request.Update(GetAccount(), table, completed, failed);
}

CloudAccount CloudSaving::GetAccount() const {
    return {_configuration->GetTargetUrl(), PersistentData::GetPublicId(), PersistentData::GetPrivateId(),
            _configuration->GetAccountTable()};
}

bool CloudSaving::CanValidate() const {
    return !_isUserValidated && !_isValidating && _isConfigurationReceived && _configuration->IsEnabled() &&
           (!PersistentData::GetPublicId().empty() || LoadFlag(CloudSavingActiveSaveKey));
}

void CloudSaving::ValidateUser(const std::function<void()>& continuation) {
    _validationRetry.Stop();
    if (!CanValidate()) return;
    _isValidating = true;
    CloudAccount account = GetAccount();
    account.UserId = _askedId;
    _request.Validate(
        account, _configuration->DistributesNewIDs(),
        [=, this](const std::string& userId) { OnValidated(userId, continuation); },
        [=, this](const CloudRequestError& error) { OnValidationFailed(error, continuation); });
}

void CloudSaving::OnValidated(const std::string& userId, const std::function<void()>& continuation) {
    if (!_isInternetReachable) return OnValidationFailed(UnreachableInternet, continuation);
    if (userId.empty()) return OnUnknown(continuation);
    _isValidating = false;
    _isUserValidated = true;
    const bool isNew = userId != PersistentData::GetPublicId() && !PersistentData::IsFormerPublicId(userId);
    if (userId != PersistentData::GetPublicId()) TakeId(userId);
    ConfirmId();
    Devevid::Log(SavingTag, std::string("-CloudSaving- User ID is ") + (isNew ? "new: " : "NOT new: ") +
                                PersistentData::Shorten(userId) + " Matching private ID is: " +
                                PersistentData::Shorten(PersistentData::GetPrivateId()));
    IsReadComplete() ? SyncIfRequested(isNew) : ReadCloudData();
    if (continuation) continuation();
}

/// All that the player did before goes to the account, too.
void CloudSaving::TakeId(const std::string& userId) {
    SaveFlag(ForceSyncRequestedSaveKey, true);
    PersistentData::SavePublicId(userId);
    SaveFlag(ReadHasOccurredSaveKey, true);
}

/// A service in trouble may call everybody the same, but it has no tables.
void CloudSaving::ConfirmId() {
    if (PersistentData::LoadFormerPublicIds().empty()) return;
    for (const TableKey& table : _tables.GetDeclared())
        _request.Read(
            GetAccount(), {table.TableName, {}},
            [](const TableKey&) { PersistentData::ForgetFormerPublicIds(); }, [](const auto&) {});
}

/// Who has no account, and gets none, isn't asked for again in this run.
void CloudSaving::OnUnknown(const std::function<void()>& continuation) {
    if (!AskForFormerId()) return;
    _isValidating = false;
    _validationRetry.Start([=, this] { ValidateUser(continuation); });
}

/// The present name may be no name: a service in trouble says all kinds of things. It stays the player's
/// until the service answers to another. False when all have been tried.
bool CloudSaving::AskForFormerId() {
    const bool isLeft = !_formerIds.empty();
    _askedId = isLeft ? _formerIds.back() : PersistentData::GetPublicId();
    if (isLeft) _formerIds.pop_back();
    return isLeft;
}

void CloudSaving::SyncIfRequested(bool isNewId) {
    if (!LoadFlag(ForceSyncRequestedSaveKey)) return;
    Vexly::Analytics::VexlyTelemetry::LogEvent("CloudSavingReadCancelled");
    SaveFlag(ForceSyncRequestedSaveKey, false);
    ForceSyncLocalData(isNewId, !isNewId);
}

void CloudSaving::OnValidationFailed(const CloudRequestError& error,
                                     const std::function<void()>& continuation) {
    _isValidating = false;
    if (!HandleFailure(CloudOperation::Validation, error)) return;
    if (error.ResponseCode == 404) AskForFormerId();
    if (error.IsNetworkError && !_isInternetReachable)
        _validatesOnInternetReturn = true;
    else
        _validationRetry.Start([=, this] { ValidateUser(continuation); });
}

void CloudSaving::ReadCloudData() {
    _readRetry.Stop();
    if (_isReading) return;
    _isReading = true;
    for (const TableKey& table : _tables.GetDeclared()) {
        Devevid::Log(SavingTag, "-CloudSaving- Read being performed for table: " + table.TableName);
        _request.Read(
            GetAccount(), {table.TableName, {}},
            [this, keeps = _sendsLocalData](const TableKey& answer) { OnRead(answer, keeps); },
            [this](const CloudRequestError& error) { OnReadFailed(error); });
    }
}

void CloudSaving::OnRead(const TableKey& answer, bool keepsLocalData) {
    if (!_isInternetReachable) return OnReadFailed(UnreachableInternet);
    _isReading = false;
    keepsLocalData ? _tables.MergeBehind(answer) : _tables.Merge(answer);
    if (_sendsLocalData) SetSendsLocalData(false);
    SaveFlag(ReadHasOccurredSaveKey, true);
    SaveToDisk();
    OnReadComplete();
    SendFullBatch();
}

void CloudSaving::OnReadFailed(const CloudRequestError& error) {
    _isReading = false;
    if (!HandleFailure(CloudOperation::Read, error)) return;
    if (error.IsNetworkError && !_isInternetReachable)
        _readsOnInternetReturn = true;
    else
        _readRetry.Start([this] { ReadCloudData(); });
}

void CloudSaving::ForceSyncLocalData(bool sendExistingLocalData, bool sendExistingRemoteData) {
    Devevid::LogFormat(SavingTag,
                       "-CloudSaving- Forcing a sync of local data to the cloud. sendExistingLocalData: {0} "
                       "sendExistingRemoteData: {1}",
                       {sendExistingLocalData, sendExistingRemoteData});
    if (!sendExistingRemoteData) {
        _tables.QueueAll();
        return SendFullBatch();
    }
    for (const TableKey& table : _tables.GetDeclared()) {
        auto completed = [this](const TableKey& answer) {
            _tables.MergeBehind(answer);
            SaveToDisk();
            SendFullBatch();
        };
        auto failed = [this](const CloudRequestError& error) {
            Devevid::LogError(SavingTag,
                              "-CloudSaving- An error has occurred when reading data from table: " +
                                  error.TableKeyUsed.TableName +
                                  " during the force sync process. Syncing all local data. "
                                  "Error: " +
                                  error.ErrorMessage);
            _tables.QueueAll();
            SendFullBatch();
        };
        _request.Read(GetAccount(), table, completed, failed);
    }
}

void CloudSaving::SetSendsLocalData(bool isSending) {
    _sendsLocalData = isSending;
    SaveFlag(SendLocalDataOnLaunchKey, isSending);
}

bool CloudSaving::HandleFailure(CloudOperation operation, const CloudRequestError& error) {
    const CloudReaction reaction = ReactTo(operation, error);
    if (reaction.IsServerError) SetSendsLocalData(true);
    return reaction.IsRepeated;
}

}  // namespace Vexly::Saving::Cloud
