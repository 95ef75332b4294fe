#pragma once

#include <string>

#include "core/initialization/ModuleSettings.h"

namespace Vexly::Authentication::Initialization {

/// How the maker's own test devices are recognised. Without these settings, none is.
class AuthenticationSettings : public Vexly::Initialization::ModuleSettings {
public:
    void Fields(Engine::FieldVisitor& f) override {
        ModuleSettings::Fields(f);
        f("_trustedKey", _trustedKey);
        f("_internalHost", _internalHost);
        f("_internalHostKey", _internalHostKey);
    }

    /// The public half of the key that signs the files of test devices, as an RSAKeyValue element.
    const std::string& GetTrustedKey() const { return _trustedKey; }
    /// Answers only in the maker's own network.
    const std::string& GetInternalHost() const { return _internalHost; }
    /// The public key of its certificate, in upper-case hex digits.
    const std::string& GetInternalHostKey() const { return _internalHostKey; }

private:
    std::string _trustedKey;
    std::string _internalHost;
    std::string _internalHostKey;
};

}  // namespace Vexly::Authentication::Initialization
