/*
 * Makes the CameraManager, then the overlay objects if the settings want them, and reports success
 * last. IsModuleInitialized looks at the manager alone, so it says nothing about the overlay.
 */
#include "toolkit/cameras/CamerasInitializer.h"

#include "core/initialization/InitializerUtility.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Cameras::Initialization {

namespace InitializerUtility = Vexly::Initialization::InitializerUtility;

void CamerasInitializer::InitializeModule() {
    CameraManager::Init();
    if (Settings->IsOverlayEnabled()) {
        InitializerUtility::KeepAcrossScenes(
            InitializerUtility::Instantiate(Settings->GetOverlayObjectTemplates()));
    }
    OnSuccess();
}

bool CamerasInitializer::IsModuleInitialized() {
    return !CameraManager::IsInstanceNull();
}

}  // namespace Vexly::Cameras::Initialization
