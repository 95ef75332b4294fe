#include "online/cloud/CloudRequest.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "core/debugging/Devevid.h"
#include "engine/base/Url.h"
#include "engine/crypto/Base64.h"
#include "engine/culture/Format.h"
#include "engine/culture/Unicode.h"
#include "engine/files/Json.h"
#include "engine/network/Http.h"

namespace Vexly::Saving::Cloud {

using Debugging::Devevid;
using Engine::HttpTransfer;
using Engine::ListPtr;
using Engine::PercentEncode;
using Engine::TablePtr;
using Engine::Value;
using KeyValue = TableKey::KeyValue;
/// Keeps the order of its members, which the service relies on.
using CloudJson = nlohmann::ordered_json;

namespace {

/// Progress is small. A phone survives this, whatever it holds.
constexpr std::size_t LargestAnswer = 1u << 20;
constexpr int MostWarnings = 10;

/// Enough to see in the log what came.
std::string Beginning(const std::string& text) {
    return text.substr(0, 300);
}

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
Value Member(const Value& object, std::string_view name) {
    auto table = object.As<TablePtr>();
    if (!table) return {};
    for (const auto& [key, value] : **table) {
        if (Engine::Unicode::EqualIgnoringCase(key, name)) return value;
    }
    return {};
}

template <class T>
void Take(const Value& object, std::string_view name, T& field) {
    const Value value = Member(object, name);
    if (const T* found = value.As<T>()) field = *found;
}

KeyValue ReadEntry(const Value& object) {
    KeyValue entry;
    Take(object, "KeyName", entry.KeyName);
    Take(object, "Type", entry.Type);
    Take(object, "IsEncrypted", entry.IsEncrypted);
    Take(object, "ForceSend", entry.ForceSend);
    Take(object, "CancelRead", entry.CancelRead);
    Take(object, "Undeclared", entry.Undeclared);
    Take(object, "IsWildcard", entry.IsWildcard);
    Take(object, "CanBeUploaded", entry.CanBeUploaded);
    const Value value = Member(object, "Value");
    if (value.IsNumber() || value.As<std::string>()) entry.Value = Engine::TextOf(value);
    if (entry.Type == "STRING" && entry.Value) entry.Value = DeserializeByteString(*entry.Value);
    return entry;
}
/// None when the text is no object.
TablePtr ReadObject(const std::string& text) {
    try {
        const Value document = Engine::ParseJson(text);
        auto object = document.As<TablePtr>();
        return object ? *object : nullptr;
    } catch (const Engine::FormatError&) {
        return nullptr;
    }
}

/// Without the entries that hold nothing. None when the text is no table.
std::optional<TableKey> ReadTable(const std::string& text, const std::string& operation) {
    const TablePtr document = ReadObject(text);
    if (!document) return {};
    TableKey table;
    Take(document, "TableName", table.TableName);
    ListPtr entries = Engine::MakeList();
    Take(document, "SaveKeys", entries);
    int emptyCount = 0;
    for (const Value& object : *entries) {
        KeyValue entry = ReadEntry(object);
        if (entry.Value)
            table.SaveKeys.push_back(std::move(entry));
        else if (++emptyCount <= MostWarnings)
            Devevid::LogWarning("CloudSaving", "-CloudSaving- The operation '" + operation +
                                                   "' was processed with an invalid type for key: " +
                                                   Beginning(entry.KeyName) +
                                                   " and its type: " + Beginning(entry.Type));
    }
    return table;
}

/// A log-in page or a server in trouble answers, too. Whatever else such a server says is taken for a name
/// until it knows better: the former name is kept.
bool IsNewName(const std::string& text) {
    constexpr std::size_t longest = 128;
    constexpr std::string_view trouble[] = {"ok", "null", "none", "true", "false", "error"};
    auto isStrange = [](char c) {
        return static_cast<unsigned char>(c) <= ' ' ||
               std::string_view("\"'<>{}[]\\").find(c) != std::string_view::npos;
    };
    return text.size() <= longest && std::ranges::none_of(text, isStrange) &&
           std::ranges::find(trouble, Engine::Unicode::ToLower(text)) == std::end(trouble);
}

CloudRequestError ErrorOf(const HttpTransfer& transfer, const TableKey& table = {}) {
    return {transfer.GetError(), transfer.IsNetworkError(), transfer.GetStatus(), table};
}

}  // namespace

void CloudRequest::Validate(const CloudAccount& account, bool canAssignNewId,
                            std::function<void(const std::string&)> completed, Failed failed) const {
    if (account.UserId.empty() && !canAssignNewId) return completed("");
    auto answered = [known = account.UserId, completed, failed](const std::string& answer) {
        const std::string name(Engine::Unicode::Trim(answer));
        name == known || IsNewName(name) ? completed(name) : failed({"The answer is no name", true});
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
    Engine::Http::Send({.url = url, .largestBody = LargestAnswer, .staysWithHost = true})
        ->Finished.Add(finished, _owner);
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
        Devevid::LogError("CloudRequest",
                          "Server received table key data is unable to be deserialized. Raw data is: " +
                              Beginning(transfer.GetBody()));
        failed({"The answer is no table", true, transfer.GetStatus(), table});
    };
    Engine::Http::Send({.url = account.Url,
                        .method = Engine::HttpMethod::Put,
                        .headers = {{"Content-Type", "application/json"}},
                        .body = body,
                        .largestBody = LargestAnswer})
        ->Finished.Add(finished, _owner);
}

std::string DeserializeByteString(const std::string& text) {
    auto bytes = Engine::FromBase64(text);
    return bytes ? std::string(Engine::ByteView(*bytes).AsText()) : "";
}

}  // namespace Vexly::Saving::Cloud
