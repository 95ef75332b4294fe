#pragma once

#include "engine/base/Event.h"

namespace Vexly::Authentication::Services {

/// Recognises the maker's own test devices. The module that can registers itself.
class IAuthenticationService : public Engine::Tracked {
public:
    /// Raised when the answer has changed.
    Engine::Event<IAuthenticationService&> Updated;

    virtual bool IsAuthenticated() const = 0;
    virtual void Refresh() = 0;
};

}  // namespace Vexly::Authentication::Services
