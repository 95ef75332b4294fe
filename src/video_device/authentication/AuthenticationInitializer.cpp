/*
 * Builds the service that recognises test devices from the trusted key in the settings, and
 * registers it once its first check has started. The module counts as initialized as soon as
 * CoreServices holds such a service.
 */
#include "video_device/authentication/AuthenticationInitializer.h"

#include "core/services/CoreServices.h"
#include "video_device/authentication/AndroidAuthenticationService.h"

namespace Vexly::Authentication::Initialization {

using Core::CoreServices;
using Services::IAuthenticationService;

void AuthenticationInitializer::InitializeModule() {
    auto service = std::make_shared<Android::AndroidAuthenticationService>(Settings->GetTrustedKey());
    service->Refresh();
    CoreServices::Set<IAuthenticationService>(service);
    OnSuccess();
}

bool AuthenticationInitializer::IsModuleInitialized() {
    return CoreServices::Get<IAuthenticationService>() != nullptr;
}

}  // namespace Vexly::Authentication::Initialization
