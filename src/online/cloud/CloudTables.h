#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "online/cloud/CloudKeys.h"

namespace Vexly::Saving::Cloud {

/// The player's values that belong to the cloud: which of them still have to go there, and how those from
/// there join the device's own. A flag beside each saved value remembers over all ends of the program that
/// the value still has to go.
class CloudTables {
public:
    using KeyValue = TableKey::KeyValue;

    static constexpr const char* WildcardKeysSaveKey = "com.vexly.saving.cloud.WildcardKeys";
    static constexpr const char* IsSentKeySuffix = "IsSent";

    /// What the last run couldn't send waits again.
    explicit CloudTables(const CloudKeys& keys);

    const std::vector<TableKey>& GetDeclared() const { return _declared; }
    const std::vector<TableKey>& GetWaiting() const { return _waiting; }
    std::size_t CountWaiting() const;
    bool CanSend() const;

    /// The game has saved a value. Answers the key if its value has to be sent now and hadn't before; else
    /// none.
    const KeyValue* TakeSaved(const std::string& key, const std::string& value);

    /// What is to be sent now. A table that is on its way holds back a later one of its name, so that they
    /// arrive in order. Each ends in one of the next two.
    std::vector<TableKey> TakeWaiting();
    void Confirm(const TableKey& sent);
    /// Unless it is sent again, it waits for the next run.
    void TakeBack(const TableKey& sent, bool sendsAgain);

    // Values that the cloud's answer lacks are sent to it.

    /// The cloud's values replace the device's, except those that the player has changed since.
    void Merge(TableKey answer);
    /// The cloud's values fill gaps, and the device's own are sent where they differ.
    void MergeBehind(TableKey answer);
    /// All that the device has, whatever the cloud has.
    void QueueAll();

private:
    static bool HasLocalValue(const KeyValue& entry);
    static void ReadLocalValue(KeyValue& entry);
    void SaveFlag(const std::string& key, bool isSent);
    bool SaveLocally(const KeyValue& entry);

    void RestoreWildcardKeys();
    KeyValue& TakeIn(TableKey& table, KeyValue entry);
    void Resolve(TableKey& answer);

    const KeyValue* Queue(const std::string& tableName, KeyValue& entry, const std::string& value);
    void QueueMissing(const TableKey& answer);
    void QueueAgain(const std::string& tableName, KeyValue& entry);
    void Cancel(const std::string& tableName, const std::string& key);
    bool IsNewerHere(const std::string& tableName, const KeyValue& answered);
    void TakeFromCloud(const std::string& tableName, const KeyValue& answered);

    /// With the values that the cloud has, as far as is known here.
    std::vector<TableKey> _declared;
    std::vector<TableKey> _waiting;
    std::vector<TableKey> _beingSent;
    /// What this class saves is no change of the player's.
    bool _isSaving = false;
};

}  // namespace Vexly::Saving::Cloud
