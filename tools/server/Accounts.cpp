#include "Accounts.h"

#include "engine/crypto/Guid.h"

namespace OwnServer {

using nlohmann::json;
namespace Files = Engine::Files;

Accounts::Accounts(Engine::Path file)
    : _file(std::move(file)),
      _accounts(Files::Exists(_file) ? json::parse(Files::ReadText(_file)) : json::object()) {}

std::string Accounts::Validate(const std::string& userId, const std::string& privateId, bool mayAssign) {
    json& names = _accounts["names"];
    if (!names.contains(privateId)) {
        if (userId.empty() && !mayAssign) return "";
        names[privateId] = userId.empty() ? Engine::MakeGuid() : userId;
        Save();
    }
    return names[privateId];
}

std::string Accounts::Answer(const std::string& body) {
    const json request = json::parse(body);
    const json asked = json::parse(request.at("content").get<std::string>());
    json& table = _accounts["tables"][request.at("userId").get<std::string>()]
                           [asked.at("TableName").get<std::string>()];
    if (table.is_null()) table = json::object();
    json entries = json::array();
    if (request.at("operation") == "update") {
        entries = asked.at("SaveKeys");
        for (const json& entry : entries) table[entry.at("KeyName").get<std::string>()] = entry;
        Save();
    } else if (asked.at("SaveKeys").empty()) {
        for (const json& entry : table) entries.push_back(entry);
    } else {
        for (const json& entry : asked.at("SaveKeys")) {
            auto kept = table.find(entry.at("KeyName").get<std::string>());
            if (kept != table.end()) entries.push_back(*kept);
        }
    }
    return json{{"TableName", asked.at("TableName")}, {"SaveKeys", entries}}.dump();
}

void Accounts::Save() {
    Files::Replace(_file, _accounts.dump(1));
}

}  // namespace OwnServer
