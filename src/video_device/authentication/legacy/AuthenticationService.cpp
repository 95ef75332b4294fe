/*
 * Offers the legacy Device check as a service. Refresh starts the check; when Device reports its
 * end, OnFileRequestComplete compares the new answer with the remembered one and raises Updated if
 * they differ.
 */
#include "video_device/authentication/legacy/AuthenticationService.h"

#include <utility>

#include "core/services/CoreServices.h"
#include "video_device/authentication/legacy/Device.h"

namespace Vexly::Authentication::Legacy {

using Core::CoreServices;
using Services::IAuthenticationService;

namespace Services {

// The answer is read at once, so the first report has something to be compared with.
AuthenticationService::AuthenticationService() : _isInternalDevice(Device::IsInternal()) {
    Device::FileRequestComplete.Add(this, &AuthenticationService::OnFileRequestComplete);
}

bool AuthenticationService::IsAuthenticated() const {
    // A remembered yes holds until the next report. After a no the device is asked again, so a yes
    // can show here before Updated is raised.
    return _isInternalDevice || Device::IsInternal();
}

void AuthenticationService::Refresh() {
    Device::UpdateStatus();
}

void AuthenticationService::OnFileRequestComplete() {
    bool isInternal = Device::IsInternal();
    if (std::exchange(_isInternalDevice, isInternal) != isInternal) Updated(*this);
}

}  // namespace Services

namespace Initialization {

void LegacyAuthenticationInitializer::InitializeModule() {
    CoreServices::Set<IAuthenticationService>(std::make_shared<Services::AuthenticationService>());
    OnSuccess();
}

bool LegacyAuthenticationInitializer::IsModuleInitialized() {
    return CoreServices::Get<IAuthenticationService>() != nullptr;
}

}  // namespace Initialization

}  // namespace Vexly::Authentication::Legacy
