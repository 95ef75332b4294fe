#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "engine/base/Event.h"

namespace Vexly::Authentication::Legacy {

namespace Services {

/// Recognises the maker's own devices in the way of older versions.
class IAuthenticationService : public Engine::Tracked {
public:
    /// Raised when the answer has changed.
    Engine::Event<IAuthenticationService&> Updated;

    virtual bool IsAuthenticated() const = 0;
    virtual void Refresh() = 0;
};

class AuthenticationService : public IAuthenticationService {
public:
    AuthenticationService();

    /// A new name or file of the device counts at once.
    bool IsAuthenticated() const override;
    void Refresh() override;

private:
    void OnFileRequestComplete();

    bool _isInternalDevice;
};

}  // namespace Services

namespace Initialization {

class LegacyAuthenticationInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;
};

}  // namespace Initialization

}  // namespace Vexly::Authentication::Legacy
