#pragma once

#include "core/services/CoreServices.h"
#include "engine/base/Event.h"

namespace Vexly::Authentication::Services {

/// Recognises the maker's own test devices. The module that can registers itself.
class IAuthenticationService : public Engine::Tracked {
public:
    /// Raised when the answer has changed.
    Engine::Event<IAuthenticationService&> Updated;

    virtual bool IsAuthenticated() const = 0;
    virtual void Refresh() = 0;

    /// What the registered service says; false while there is none.
    static bool IsDeviceAuthenticated() {
        auto service = Core::CoreServices::Get<IAuthenticationService>();
        return service && service->IsAuthenticated();
    }
};

}  // namespace Vexly::Authentication::Services
