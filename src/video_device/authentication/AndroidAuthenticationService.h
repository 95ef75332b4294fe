#pragma once

#include <optional>

#include "core/services/IAuthenticationService.h"
#include "engine/crypto/Certificate.h"
#include "engine/device/Bridge.h"

namespace Vexly::Authentication::Android {

/// A test device holds a file that the maker has signed. Only there, the device's plug-in is asked, and has
/// the last word.
class AndroidAuthenticationService : public Services::IAuthenticationService, public Engine::BridgeProxy {
public:
    /// What is signed.
    static constexpr std::string_view Payload = "This device tests games of Vexly";

    explicit AndroidAuthenticationService(std::string trustedKey);

    bool IsAuthenticated() const override { return _isAuthenticated; }
    /// A damaged file is a FormatError.
    void Refresh() override;

    /// Where a test device has its file.
    static Engine::Path GetSignatureFilePath();
    /// Whether the file holds the trusted key, an RSAKeyValue element, and that key's signature of the
    /// payload. Without a trusted key no file does.
    static bool VerifyFile(const Engine::Path& filePath, std::string_view payload,
                           const std::string& trustedKey);

    // For the maker, who has the private key.

    static Engine::Path GetPfxFilePath();
    /// None without the file.
    static std::optional<Engine::Certificate> LoadCertificateFromPfxFile(const Engine::Path& filePath,
                                                                         const std::string& password);
    /// Does nothing without the private key.
    static void CreateFile(const Engine::Path& filePath, std::string_view payload,
                           const std::string& password);

    void OnPluginCall(const std::string& method, const Engine::List& arguments) override;

private:
    void OnStatusRefreshed(bool isAuthenticated);

    Engine::BridgeObject _plugin;
    std::string _trustedKey;
    bool _isAuthenticated = false;
};

}  // namespace Vexly::Authentication::Android
