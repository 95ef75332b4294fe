#include "online/cloud/CloudRequest.h"

#include <nlohmann/json.hpp>

#include "core/debugging/Devevid.h"
#include "engine/base/Url.h"
#include "engine/crypto/Base64.h"
#include "engine/culture/Format.h"
#include "engine/culture/Unicode.h"
#include "engine/network/Http.h"

namespace Vexly::Saving::Cloud {

using Debugging::Devevid;
using Engine::HttpTransfer;
using Engine::PercentEncode;
using KeyValue = TableKey::KeyValue;
/// Keeps the order of its members, which the service relies on.
using CloudJson = nlohmann::ordered_json;

namespace {

std::string Write(const CloudJson& json) {
    return json.dump(-1, ' ', false, CloudJson::error_handler_t::replace);
}

CloudJson EmptyValue(const KeyValue& entry) {
    if (entry.Type == "STRING") return "";
    if (entry.Type == "INT") return 0;
    if (entry.Type == "FLOAT") return 0.0;
    return entry.Value ? CloudJson(*entry.Value) : CloudJson();
}

CloudJson SentValue(const KeyValue& entry) {
    if (entry.Type == "STRING") return Engine::ToBase64(entry.Value.value_or(""));
    return entry.Value ? CloudJson(*entry.Value) : CloudJson();
}

std::string WriteTable(const TableKey& table, bool isRead) {
    CloudJson entries = CloudJson::array();
    for (const KeyValue& entry : table.SaveKeys) {
        if (entry.IsWildcard) continue;
        entries.push_back({{"KeyName", entry.KeyName},
                           {"Type", entry.Type},
                           {"Value", isRead ? EmptyValue(entry) : SentValue(entry)},
                           {"IsEncrypted", entry.IsEncrypted},
                           {"ForceSend", entry.ForceSend},
                           {"CancelRead", entry.CancelRead},
                           {"Undeclared", entry.Undeclared},
                           {"IsWildcard", entry.IsWildcard},
                           {"CanBeUploaded", entry.CanBeUploaded}});
    }
    return Write({{"TableName", table.TableName}, {"SaveKeys", entries}});
}

/// Whatever the case of its name; none when the object lacks it.
CloudJson Member(const CloudJson& object, std::string_view name) {
    for (const auto& [key, value] : object.items()) {
        if (Engine::Unicode::EqualIgnoringCase(key, name)) return value;
    }
    return {};
}

void Take(const CloudJson& object, std::string_view name, std::string& field) {
    if (CloudJson value = Member(object, name); value.is_string()) field = value;
}
void Take(const CloudJson& object, std::string_view name, bool& field) {
    if (CloudJson value = Member(object, name); value.is_boolean()) field = value;
}

KeyValue ReadEntry(const CloudJson& object) {
    KeyValue entry;
    Take(object, "KeyName", entry.KeyName);
    Take(object, "Type", entry.Type);
    Take(object, "IsEncrypted", entry.IsEncrypted);
    Take(object, "ForceSend", entry.ForceSend);
    Take(object, "CancelRead", entry.CancelRead);
    Take(object, "Undeclared", entry.Undeclared);
    Take(object, "IsWildcard", entry.IsWildcard);
    Take(object, "CanBeUploaded", entry.CanBeUploaded);
    CloudJson value = Member(object, "Value");
    if (value.is_string())
        entry.Value = value;
    else if (value.is_number_integer())
        entry.Value = value.dump();
    else if (value.is_number())
        entry.Value = Engine::TextOf(value.get<double>());
    if (entry.Type == "STRING" && entry.Value) entry.Value = DeserializeByteString(*entry.Value);
    return entry;
}

/// Without the entries that hold nothing. None when the text is no table.
std::optional<TableKey> ReadTable(const std::string& text, const std::string& operation) {
    const CloudJson json = CloudJson::parse(text, nullptr, false);
    if (!json.is_object()) return {};
    TableKey table;
    Take(json, "TableName", table.TableName);
    for (const CloudJson& object : Member(json, "SaveKeys")) {
        KeyValue entry = ReadEntry(object);
        if (entry.Value)
            table.SaveKeys.push_back(std::move(entry));
        else
            Devevid::LogWarning("CloudSaving", "-CloudSaving- The operation '" + operation +
                                                   "' was processed with an invalid type for key: " +
                                                   entry.KeyName + " and its type: " + entry.Type);
    }
    return table;
}

/// What a log-in page or a server in trouble writes is no name.
bool IsName(const std::string& text) {
    return Engine::Unicode::Trim(text).find_first_of(" \t\r\n<{") == std::string_view::npos;
}

CloudRequestError ErrorOf(const HttpTransfer& transfer, const TableKey& table = {}) {
    return {transfer.GetError(), transfer.IsNetworkError(), transfer.GetStatus(), table};
}

}  // namespace

void CloudRequest::Validate(const CloudAccount& account, bool canAssignNewId,
                            std::function<void(const std::string&)> completed, Failed failed) const {
    if (account.UserId.empty() && !canAssignNewId) return completed("");
    auto answered = [completed, failed](const std::string& answer) {
        IsName(answer) ? completed(answer) : failed({"The answer is no name", true});
    };
    // The service knows the address with two of these signs in a row.
    GetWebRequest(account, "validate",
                  "&privateId=" + PercentEncode(account.PrivateId) +
                      "&accountTable=" + PercentEncode(account.AccountTable) +
                      "&canAssignNewID=" + Engine::TextOf(canAssignNewId),
                  answered, failed);
}

void CloudRequest::GetWebRequest(const CloudAccount& account, const std::string& operation,
                                 const std::string& customParameters,
                                 std::function<void(const std::string&)> completed, Failed failed) const {
    const std::string url = account.Url + "?userId=" + PercentEncode(account.UserId) +
                            "&operation=" + operation + "&" + customParameters;
    auto finished = [completed, failed](HttpTransfer& transfer) {
        transfer.GetError().empty() ? completed(transfer.GetBody()) : failed(ErrorOf(transfer));
    };
    Engine::Http::Send({.url = url})->Finished.Add(finished, _owner);
}

void CloudRequest::Read(const CloudAccount& account, const TableKey& table, TableReceived completed,
                        Failed failed) const {
    PutWebRequest({account.Url, account.UserId, "", ""}, "read", table, std::move(completed),
                  std::move(failed));
}

void CloudRequest::Update(const CloudAccount& account, const TableKey& table, TableReceived completed,
                          Failed failed) const {
    PutWebRequest(account, "update", table, std::move(completed), std::move(failed));
}

void CloudRequest::PutWebRequest(const CloudAccount& account, const std::string& operation,
                                 const TableKey& table, TableReceived completed, Failed failed) const {
    std::string body = Write({{"operation", operation},
                              {"userId", account.UserId},
                              {"privateId", account.PrivateId},
                              {"accountTable", account.AccountTable},
                              {"tableName", table.TableName},
                              {"content", WriteTable(table, operation == "read")}});
    auto finished = [operation, table, completed, failed](HttpTransfer& transfer) {
        if (!transfer.GetError().empty()) return failed(ErrorOf(transfer, table));
        auto answer = ReadTable(transfer.GetBody(), operation);
        if (answer && answer->TableName == table.TableName) return completed(std::move(*answer));
        Debugging::Devevid::LogError(
            "CloudRequest", "Server received table key data is unable to be deserialized. Raw data is: " +
                                transfer.GetBody());
        failed({"The answer is no table", true, transfer.GetStatus(), table});
    };
    Engine::Http::Send({account.Url, Engine::HttpMethod::Put, {{"Content-Type", "application/json"}}, body})
        ->Finished.Add(finished, _owner);
}

std::string DeserializeByteString(const std::string& text) {
    auto bytes = Engine::FromBase64(text);
    return bytes ? std::string(Engine::ByteView(*bytes).AsText()) : "";
}

}  // namespace Vexly::Saving::Cloud
