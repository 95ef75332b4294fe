#pragma once

#include <functional>
#include <utility>

#include "core/saving/ICloudSaving.h"
#include "core/utilities/Timer.h"
#include "online/cloud/CloudConfiguration.h"
#include "online/cloud/CloudFailures.h"
#include "online/cloud/CloudTables.h"

namespace Vexly::Saving::Cloud {

/// Waits longer after each failure: 5 s, 10 s, up to a minute.
class RetryTimer {
public:
    static constexpr float TimeBetweenRequestAttempts = 5;
    static constexpr float MaxRequestAttemptTime = 60;

    /// Does nothing while an earlier retry is still waiting.
    void Start(std::function<void()> retry);
    void Stop() { _timer.Stop(); }
    void Update() { _timer.Update(); }

private:
    Utilities::Timer _timer;
    float _delay = 0;
};

/// Keeps the player's progress in their cloud account, so that it follows them to another device. It does
/// nothing until the configuration server allows it and the account service has recognised the player.
class CloudSaving : public ICloudSaving {
public:
    static constexpr const char* CloudSavingActiveSaveKey = "com.vexly.saving.cloud.CloudSavingActive";
    static constexpr const char* SaveKeysPath = "CloudSaving/CloudSaveKeys";
    static constexpr const char* SendLocalDataOnLaunchKey = "SendLocalCloudDataOnLaunch";
    static constexpr const char* ReadHasOccurredSaveKey = "CloudSaveReadHasOccurred";
    static constexpr const char* ForceSyncRequestedSaveKey = "CloudSavingForceSyncRequested";

    explicit CloudSaving(const CloudKeys& keys);

    void ReadComplete(std::function<void()> handler, const Engine::Tracked* owner) override;
    void Save(const std::string& key, int value, bool isEncrypted) override;
    void Save(const std::string& key, float value, bool isEncrypted) override;
    void Save(const std::string& key, const std::string& value, bool isEncrypted) override;

    /// Sends all that the device has. With remote data, what the cloud has is read first and fills gaps here.
    void ForceSyncLocalData(bool sendExistingLocalData, bool sendExistingRemoteData);

    /// Values that wait to be sent.
    int GetCurrentBatchCount() const { return static_cast<int>(_tables.CountWaiting()); }
    bool IsReading() const { return _isReading; }
    static bool IsReadComplete();
    /// Calls, once, who waits for it.
    void OnReadComplete() { std::exchange(_readComplete, {})(); }

private:
    CloudAccount GetAccount() const;
    bool CanValidate() const;
    void ValidateUser(const std::function<void()>& continuation = {});
    void OnValidated(const std::string& userId, const std::function<void()>& continuation);
    void OnValidationFailed(const CloudRequestError& error, const std::function<void()>& continuation);
    void OnUnknown(const std::function<void()>& continuation);
    bool AskForFormerId();
    void TakeId(const std::string& userId);
    void ConfirmId();
    void SyncIfRequested(bool isNewId);

    void ReadCloudData();
    void OnRead(const TableKey& answer, bool keepsLocalData);
    void OnReadFailed(const CloudRequestError& error);

    void OnSaved(const std::string& key, const std::string& value);
    void CancelReadFor(const TableKey::KeyValue& changed);
    void SendFullBatch();
    void SendChangedValues();
    void Send(const TableKey& table);

    /// Answers whether the request is worth repeating.
    bool HandleFailure(CloudOperation operation, const CloudRequestError& error);
    void SetSendsLocalData(bool isSending);
    void OnConfigurationReceived(Configurations::DynamicConfiguration&);
    void OnReachabilityChanged(bool isReachable);
    void OnFrame();

    CloudTables _tables;
    const CloudRequest _request{this};
    Engine::Ref<CloudConfiguration> _configuration;
    /// The public name under which the service is asked for the player, and those that are left to try if it
    /// doesn't know them.
    std::string _askedId;
    std::vector<std::string> _formerIds;
    Engine::Event<> _readComplete;
    Utilities::Timer _batchTimer;
    RetryTimer _validationRetry;
    RetryTimer _readRetry;
    bool _isConfigurationReceived = false;
    bool _isInternetReachable = true;
    bool _validatesOnInternetReturn = false;
    bool _readsOnInternetReturn = false;
    bool _isValidating = false;
    bool _isUserValidated = false;
    bool _isReading = false;
    /// The service had an error, so what it answers next may be older than what is here.
    bool _sendsLocalData = false;
};

}  // namespace Vexly::Saving::Cloud
