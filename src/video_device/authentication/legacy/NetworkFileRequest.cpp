/*
 * Finds out whether the maker's internal server can be reached, by asking it for a file over
 * HTTPS. Send checks the kind of network, DownloadInternalFile starts the transfer and OnFinished
 * judges it. Failures found early are reported from within Send, so listeners must be added before
 * it is called.
 */
#include "video_device/authentication/legacy/NetworkFileRequest.h"

#include "core/initialization/FrameworkSettings.h"
#include "engine/crypto/Certificate.h"
#include "engine/device/DeviceInfo.h"
#include "video_device/authentication/AuthenticationSettings.h"

namespace Vexly::Authentication::Legacy {

using Vexly::Initialization::FrameworkSettings;

bool CertificateHandler::ValidateCertificate(Engine::ByteView data) const {
    // The hex texts are compared as they are, so a key in lower case wouldn't match.
    return !_publicKey.empty() && Engine::ToHex(Engine::ReadCertificate(data).PublicKey) == _publicKey;
}

void NetworkFileRequest::Send() {
    if (Engine::DeviceInfo::GetNetwork() == Engine::NetworkState::Lan)
        DownloadInternalFile();
    else
        RequestComplete(false);
}

void NetworkFileRequest::DownloadInternalFile() {
    auto* framework = FrameworkSettings::GetInstance();
    auto* settings = framework ? framework->Get<Initialization::AuthenticationSettings>() : nullptr;
    if (!settings) return RequestComplete(false);
    CertificateHandler handler(settings->GetInternalHostKey());
    Engine::HttpRequest request{"https://" + settings->GetInternalHost() + "/internaldevice.json"};
    // The handler is captured by value because the check can run after this function has returned.
    request.acceptsServer = [=](Engine::ByteView data) { return handler.ValidateCertificate(data); };
    _transfer = Engine::Http::Send(request);
    _transfer->Finished.Add(this, &NetworkFileRequest::OnFinished);
}

void NetworkFileRequest::OnFinished(Engine::HttpTransfer& transfer) {
    // Any other status, such as 404, counts as not found.
    RequestComplete(!transfer.IsNetworkError() && transfer.GetStatus() == 200);
}

}  // namespace Vexly::Authentication::Legacy
