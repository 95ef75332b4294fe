/*
 * Asks the camera setup, where there is one, to arrange its cameras for the name of this object.
 */
#include "samples/SampleScreens.h"

#include "engine/objects/Types.h"
#include "toolkit/cameras/CameraManager.h"

namespace SampleScreens {

void SampleView::OnFirstFrame() {
    if (auto* setup = Vexly::Cameras::CameraManager::GetInstance().GetCameraSetup())
        setup->RefreshCamerasForScene(GetName());
}

void Register() {
    Engine::Types::Register<SampleView>();
}

}  // namespace SampleScreens
