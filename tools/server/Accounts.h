#pragma once

#include <nlohmann/json.hpp>

#include "engine/files/Files.h"

namespace OwnServer {

/// What players keep in the cloud: for each, tables of saved values. Every change is on the disk before it is
/// answered, so that the server can be killed at any moment.
class Accounts {
public:
    explicit Accounts(Engine::Path file);

    /// The player's public name: the one under which their device came first, or a new one if they have none
    /// and may get one, else empty.
    std::string Validate(const std::string& userId, const std::string& privateId, bool mayAssign);
    /// The answer to a request's body.
    std::string Answer(const std::string& body);

private:
    void Save();

    const Engine::Path _file;
    nlohmann::json _accounts;
};

}  // namespace OwnServer
