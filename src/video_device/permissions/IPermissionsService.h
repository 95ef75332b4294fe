#pragma once

#include <string>

#include "engine/base/Event.h"

namespace Vexly::Permissions {

/// Names something that the player may refuse.
class Permission {
public:
    explicit Permission(std::string id) : _id(std::move(id)) {}

    const std::string& GetId() const { return _id; }
    bool operator==(const Permission&) const = default;

private:
    std::string _id;
};

namespace Services {

/// Asks the player. The permissions' module registers one.
class IPermissionsService : public Engine::Tracked {
public:
    /// The player has answered: IsAllowed tells how. One answer may raise it for both permissions.
    Engine::Event<const Permission&> Updated;

    virtual const Permission& GetCamera() const = 0;
    virtual const Permission& GetMicrophone() const = 0;
    virtual bool IsAllowed(const Permission& permission) const = 0;
    /// Nothing happens when it is allowed already.
    virtual void Request(const Permission& permission) = 0;
};

}  // namespace Services

}  // namespace Vexly::Permissions
