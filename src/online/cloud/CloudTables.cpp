/*
 * Sorts the player's values into three sets of tables: _declared, with what the cloud is believed
 * to have, _waiting, with changes still to send, and _beingSent. A saved value goes from TakeSaved
 * through Queue into _waiting, and TakeWaiting moves it on to _beingSent. Confirm or TakeBack must
 * follow, since its table's name stays blocked until then. An answer from the cloud passes Resolve
 * first and then Merge or MergeBehind, which save it here or queue the device's own value. While
 * the class itself saves, _isSaving makes TakeSaved ignore the call.
 */
#include "online/cloud/CloudTables.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "core/saving/SaveManager.h"
#include "core/utilities/Busy.h"
#include "engine/culture/Format.h"
#include "engine/culture/Numbers.h"
#include "engine/culture/Unicode.h"
#include "online/cloud/CloudRequest.h"

namespace Vexly::Saving::Cloud {

using Debugging::Devevid;
using Engine::NumberStyle;
using Engine::Numbers::Parse;
using Engine::Unicode::Split;
using KeyValue = TableKey::KeyValue;
using Utilities::Busy;

namespace {

constexpr std::string_view TablesTag = "CloudSaving";
/// In a table. Patterns stand for any number of keys, and each costs time with every save.
constexpr std::size_t MostKeys = 1000;

// Null when no table has the name. The pointer is const if the tables are, and it holds only until
// their vector grows or shrinks.
template <class Tables>
auto* FindTable(Tables& tables, const std::string& name) {
    auto table = std::ranges::find(tables, name, &TableKey::TableName);
    return table == tables.end() ? nullptr : &*table;
}

template <class Tables>
auto* FindEntry(Tables& tables, const std::string& name, const std::string& key) {
    auto* table = FindTable(tables, name);
    return table ? table->GetKeyValue(key) : nullptr;
}

/// Older versions wrote numbers in the form of their device's language.
std::optional<float> ReadFloat(std::string text) {
    // "1,5" is read as 1.5, and "1,234" as 1.234. With a point as well, as in "1,234.5", or with
    // two commas, the text keeps a comma and gives no number.
    if (std::ranges::count(text, ',') == 1 && text.find('.') == text.npos) text[text.find(',')] = '.';
    return text.find(',') == text.npos ? Parse<float>(text, NumberStyle::Decimal) : std::nullopt;
}

/// Where a table says what the key is, by its name or by a pattern; none when it doesn't.
const KeyValue* FindDeclaration(const TableKey& table, const std::string& key) {
    // A key that is spelled like a pattern itself is refused, so that an answer can't put a value
    // on the pattern's own entry.
    if (const KeyValue* entry = table.GetKeyValue(key)) return entry->IsWildcard ? nullptr : entry;
    // The list of such keys is written with these signs.
    bool isName = key.find_first_of("*~|") == key.npos && !key.ends_with(CloudTables::IsSentKeySuffix);
    // An ending like that of the flags is refused too, or an answer could overwrite the mark of
    // another key.
    return isName ? table.GetWildcardKeyValue(key) : nullptr;
}

/// "Table*key~key|Table*key", and one more key.
std::string AddToList(const std::string& list, const std::string& table, const std::string& key) {
    std::string longer;
    bool isAdded = false;
    for (std::string part : Split(list, '|')) {
        // The star belongs to the comparison, so that table "A" isn't found in "AB*x". Adding z to
        // A turns "A*x|B*y" into "A*x~z|B*y", adding it to C gives "A*x|B*y|C*z", and a key that
        // is already listed changes nothing.
        if (part.starts_with(table + "*")) {
            if (std::ranges::count(Split(part.substr(table.size() + 1), '~'), key) == 0) part += "~" + key;
            isAdded = true;
        }
        longer += (longer.empty() ? "" : "|") + part;
    }
    return isAdded ? longer : longer + (longer.empty() ? "" : "|") + table + "*" + key;
}

}  // namespace

CloudTables::CloudTables(const CloudKeys& keys) : _declared(keys.GetKeys()) {
    for (const ICloudKey& key : keys.GetICloudKeys())
        SaveManager::GetInstance().AddCloudKey(key.KeyName, key.IsEncrypted);
    // Has to come before the loop, which then reads and queues the restored keys like all others.
    RestoreWildcardKeys();
    for (TableKey& table : _declared) {
        for (KeyValue& entry : table.SaveKeys) {
            if (entry.IsWildcard) continue;
            ReadLocalValue(entry);
            // A key without a flag counts as sent. Its value isn't queued here, but QueueMissing
            // can still find it later.
            bool isSent = SaveManager::GetInstance().Load(entry.KeyName + IsSentKeySuffix, true);
            if (!isSent) QueueAgain(table.TableName, entry);
        }
    }
}

std::size_t CloudTables::CountWaiting() const {
    std::size_t count = 0;
    for (const TableKey& table : _waiting) count += table.SaveKeys.size();
    return count;
}

// Asks the same as TakeWaiting does, so true means that TakeWaiting would return at least one
// table.
bool CloudTables::CanSend() const {
    return std::ranges::any_of(
        _waiting, [this](const TableKey& table) { return !FindTable(_beingSent, table.TableName); });
}

/// Secure keys count as known even before they have a value.
bool CloudTables::HasLocalValue(const KeyValue& entry) {
    const auto& manager = SaveManager::GetInstance();
    return entry.IsEncrypted ? manager.ContainsEncryptedKey(entry.KeyName)
                             : manager.ContainsKey(entry.KeyName);
}

void CloudTables::ReadLocalValue(KeyValue& entry) {
    auto& manager = SaveManager::GetInstance();
    // The key is made known as encrypted before it is looked up or loaded.
    if (entry.IsEncrypted) manager.AddEncryptedKey(entry.KeyName);
    entry.Undeclared = !HasLocalValue(entry);
    if (entry.Undeclared) return;
    if (entry.Type == "INT")
        entry.Value = Engine::TextOf(manager.Load(entry.KeyName, 0));
    else if (entry.Type == "FLOAT")
        entry.Value = Engine::TextOf(manager.Load(entry.KeyName, 0.0f));
    else if (entry.Type == "STRING")
        entry.Value = manager.Load(entry.KeyName, "");
}

void CloudTables::SaveFlag(const std::string& key, bool isSent) {
    Busy own(_isSaving);
    SaveManager::GetInstance().Save(key + IsSentKeySuffix, isSent);
}

/// False when the value is none of its type.
bool CloudTables::SaveLocally(const KeyValue& entry) {
    auto& manager = SaveManager::GetInstance();
    // Takes an optional, so a number that can't be parsed saves nothing and gives false. The text
    // of a STRING goes through unparsed.
    auto save = [&](const auto& value) {
        if (value) manager.Save(entry.KeyName, *value);
        return value.has_value();
    };
    Busy own(_isSaving);
    if (entry.IsEncrypted) manager.AddEncryptedKey(entry.KeyName);
    if (entry.Type == "INT") return save(Parse<std::int32_t>(*entry.Value, NumberStyle::Whole));
    if (entry.Type == "FLOAT") return save(ReadFloat(*entry.Value));
    return entry.Type == "STRING" && save(entry.Value);
}

void CloudTables::RestoreWildcardKeys() {
    for (const std::string& part : Split(SaveManager::GetInstance().Load(WildcardKeysSaveKey, ""), '|')) {
        auto pieces = Split(part, '*');
        TableKey* table = pieces.size() == 2 ? FindTable(_declared, pieces[0]) : nullptr;
        if (!table) continue;
        for (const std::string& key : Split(pieces[1], '~')) {
            const KeyValue* wildcard = table->GetWildcardKeyValue(key);
            if (!wildcard || table->ContainsKey(key)) continue;
            // A copy, because push_back below may move the entries that wildcard points into.
            KeyValue entry = *wildcard;
            entry.KeyName = key;
            entry.IsWildcard = entry.ForceSend = false;
            entry.CanBeUploaded = true;
            table->SaveKeys.push_back(entry);
        }
    }
}

/// From now on the table has this key, which one of its patterns stands for.
KeyValue& CloudTables::TakeIn(TableKey& table, KeyValue entry) {
    // The list is saved along with the entry, so that RestoreWildcardKeys finds the key at the
    // next start. The reference that is returned, and older pointers into SaveKeys, hold only
    // until the table grows.
    std::string list = SaveManager::GetInstance().Load(WildcardKeysSaveKey, "");
    Busy own(_isSaving);
    SaveManager::GetInstance().Save(WildcardKeysSaveKey, AddToList(list, table.TableName, entry.KeyName));
    return table.SaveKeys.emplace_back(std::move(entry));
}

const KeyValue* CloudTables::TakeSaved(const std::string& key, const std::string& value) {
    if (_isSaving) return nullptr;
    for (TableKey& table : _declared) {
        if (KeyValue* entry = table.GetKeyValue(key)) {
            // Compares with what the cloud has, not with what waits. If the cloud has 5 and the
            // player saves 7 and then 5 again, the waiting 7 is dropped and nothing needs to be
            // sent.
            if (!entry->IsDifferent(value)) {
                Cancel(table.TableName, key);
                return nullptr;
            }
            entry->Undeclared = false;
            return Queue(table.TableName, *entry, value);
        }
        // A broad pattern could match the name of a flag, which would then get a flag of its own.
        if (key.ends_with(IsSentKeySuffix)) continue;
        if (const KeyValue* wildcard = table.GetWildcardKeyValue(key)) {
            KeyValue entry{key, wildcard->Type, value, wildcard->IsEncrypted, false, wildcard->CancelRead};
            // Queued without a comparison, since nothing is known yet of what the cloud has under
            // this key.
            return Queue(table.TableName, TakeIn(table, entry), value);
        }
    }
    return nullptr;
}

const KeyValue* CloudTables::Queue(const std::string& tableName, KeyValue& entry, const std::string& value) {
    if (!entry.CanBeUploaded) {
        entry.ForceSend = false;
        return nullptr;
    }
    TableKey* table = FindTable(_waiting, tableName);
    if (!table) table = &_waiting.emplace_back(TableKey{tableName, {}});
    // Saving 1, 2 and 3 in a row leaves one waiting entry with 3. Only the first of them writes
    // the flag and returns an entry.
    if (KeyValue* waiting = table->GetKeyValue(entry.KeyName)) {
        waiting->Value = value;
        return nullptr;
    }
    KeyValue& waiting = table->SaveKeys.emplace_back(entry);
    waiting.Value = value;
    SaveFlag(entry.KeyName, false);
    Devevid::LogFormat(
        TablesTag,
        "-CloudSaving- Key is different, marking for upload. Key: {0} from value: {1} to value: "
        "{2} force send: {3}",
        {entry.KeyName, entry.Value.value_or("null"), value, entry.ForceSend});
    return &waiting;
}

/// The device's value if there is one, unless a newer one waits already.
void CloudTables::QueueAgain(const std::string& tableName, KeyValue& entry) {
    if (!entry.Value || FindEntry(_waiting, tableName, entry.KeyName)) return;
    // Set before the call, because Queue copies the entry with this mark. Queue clears it again if
    // the key can't be uploaded.
    entry.ForceSend = true;
    Queue(tableName, entry, *entry.Value);
}

/// Drops a waiting change whose value is again what the cloud has.
void CloudTables::Cancel(const std::string& tableName, const std::string& key) {
    TableKey* table = FindTable(_waiting, tableName);
    if (!table || !table->ContainsKey(key)) return;
    table->Remove(key);
    // An empty table left here would make CanSend true and be handed out for sending.
    if (table->SaveKeys.empty())
        std::erase_if(_waiting, [&](const TableKey& each) { return each.TableName == tableName; });
    // What is still on its way may get lost.
    if (!FindEntry(_beingSent, tableName, key)) SaveFlag(key, true);
}

std::vector<TableKey> CloudTables::TakeWaiting() {
    auto isReady = [this](const TableKey& table) { return !FindTable(_beingSent, table.TableName); };
    std::vector<TableKey> taken;
    // Both passes run before _beingSent grows. Otherwise the second would judge by other names and
    // leave tables waiting that were already taken.
    std::ranges::copy_if(_waiting, std::back_inserter(taken), isReady);
    std::erase_if(_waiting, isReady);
    for (const TableKey& table : taken) {
        for (const KeyValue& entry : table.SaveKeys) {
            // Never null: what waits was queued from an entry of _declared, and no entry is
            // removed from there.
            KeyValue* declared = FindEntry(_declared, table.TableName, entry.KeyName);
            declared->ForceSend = false;
            // From now on changes are compared with the value on its way. If 7 is being sent,
            // saving 7 again adds nothing, while saving 5 waits for its turn.
            declared->Value = entry.Value;
        }
        _beingSent.push_back(table);
    }
    return taken;
}

void CloudTables::Confirm(const TableKey& sent) {
    std::erase_if(_beingSent, [&](const TableKey& table) { return table.TableName == sent.TableName; });
    for (const KeyValue& entry : sent.SaveKeys) {
        // If a newer value waits, the flag stays false, so that this value isn't forgotten when
        // the program ends before it is sent.
        if (!FindEntry(_waiting, sent.TableName, entry.KeyName)) SaveFlag(entry.KeyName, true);
    }
}

void CloudTables::TakeBack(const TableKey& sent, bool sendsAgain) {
    std::erase_if(_beingSent, [&](const TableKey& table) { return table.TableName == sent.TableName; });
    for (const KeyValue& entry : sent.SaveKeys) {
        KeyValue* declared = FindEntry(_declared, sent.TableName, entry.KeyName);
        // Nobody knows any more what the cloud has, so the next change counts in any case.
        declared->ForceSend = true;
        // The entry still holds the value that TakeWaiting put there, so that one is queued,
        // unless a newer one waits. Without a repeat the flag stays false, and the constructor
        // queues the key at the next start.
        if (sendsAgain) QueueAgain(sent.TableName, *declared);
    }
}

/// Leaves only what was declared, of the declared kind. Nothing else that is saved here is the service's to
/// change.
void CloudTables::Resolve(TableKey& answer) {
    TableKey* table = FindTable(_declared, answer.TableName);
    std::vector<KeyValue> known;
    for (const KeyValue& entry : answer.SaveKeys) {
        const KeyValue* source = table ? FindDeclaration(*table, entry.KeyName) : nullptr;
        const bool isNew = source && !table->ContainsKey(entry.KeyName);
        // The limit holds back only new keys. A table with 999 entries takes in one more from the
        // answer and skips further new ones, but values for keys it has still get through.
        if (!source || (isNew && table->SaveKeys.size() >= MostKeys)) continue;
        known.push_back(
            {entry.KeyName, source->Type, entry.Value, source->IsEncrypted, false, source->CancelRead});
        auto& value = known.back().Value;
        if (entry.Type == "UNKNOWN" && source->Type == "STRING") value = DeserializeByteString(*value);
        if (source->Type == "FLOAT") {
            // Written anew in the form that ReadLocalValue uses, so that "1,5" and "1.5" don't
            // count as different. Text that is no number stays as it is, and SaveLocally refuses
            // it later.
            if (auto number = ReadFloat(*value)) value = Engine::TextOf(*number);
        }
        // Comes last, because the table may move its entries, and source points to one of them.
        if (isNew) TakeIn(*table, known.back());
    }
    answer.SaveKeys = std::move(known);
}

/// A change of the player's wins over what arrives. It need not be sent when both are the same.
bool CloudTables::IsNewerHere(const std::string& tableName, const KeyValue& answered) {
    const KeyValue* waiting = FindEntry(_waiting, tableName, answered.KeyName);
    if (!waiting) return false;
    if (waiting->IsDifferent(answered.Value)) return true;
    Cancel(tableName, answered.KeyName);
    return false;
}

void CloudTables::TakeFromCloud(const std::string& tableName, const KeyValue& answered) {
    KeyValue* declared = FindEntry(_declared, tableName, answered.KeyName);
    // A value that couldn't be saved leaves both marks as they were.
    if (SaveLocally(answered) && declared) declared->Undeclared = declared->ForceSend = false;
}

void CloudTables::Merge(TableKey answer) {
    Resolve(answer);
    Devevid::Log(TablesTag, "-CloudSaving- Read received a table key with values: " + answer.ToString());
    Devevid::Log(TablesTag, "-CloudSaving- Saving cloud data to disk from table: " + answer.ToString());
    for (const KeyValue& entry : answer.SaveKeys) {
        // Done even if the player's change wins. If 7 waits and the cloud answers 9, 9 is noted
        // here and 7 is still sent; saving 9 after that would cancel it.
        if (KeyValue* declared = FindEntry(_declared, answer.TableName, entry.KeyName))
            declared->Value = entry.Value;
        if (!IsNewerHere(answer.TableName, entry)) TakeFromCloud(answer.TableName, entry);
    }
    QueueMissing(answer);
}

void CloudTables::MergeBehind(TableKey answer) {
    Resolve(answer);
    Devevid::Log(TablesTag,
                 "-CloudSaving- Read UseLocalData received a table key with values: " + answer.ToString());
    for (const KeyValue& entry : answer.SaveKeys) {
        KeyValue* declared = FindEntry(_declared, answer.TableName, entry.KeyName);
        if (declared && HasLocalValue(*declared)) {
            // The cloud's value isn't noted in the entry, because QueueAgain sends what the entry
            // holds. With 7 here and 9 in the cloud, 7 is sent.
            if (declared->IsDifferent(entry.Value)) QueueAgain(answer.TableName, *declared);
        } else {
            if (declared) declared->Value = entry.Value;
            TakeFromCloud(answer.TableName, entry);
        }
    }
    QueueMissing(answer);
}

/// Sends what the cloud's answer lacks: values that the player saved before there was an account.
void CloudTables::QueueMissing(const TableKey& answer) {
    TableKey* table = FindTable(_declared, answer.TableName);
    if (!table) return;
    for (KeyValue& entry : table->SaveKeys) {
        // Patterns have no value of their own. A key that waits already keeps its newer value, as
        // QueueAgain leaves it alone.
        if (!entry.IsWildcard && HasLocalValue(entry) && !answer.ContainsKey(entry.KeyName))
            QueueAgain(table->TableName, entry);
    }
}

void CloudTables::QueueAll() {
    // An answer without keys lacks all of them, so each value that the device has counts as
    // missing.
    for (const TableKey& table : _declared) QueueMissing({table.TableName, {}});
}

}  // namespace Vexly::Saving::Cloud
