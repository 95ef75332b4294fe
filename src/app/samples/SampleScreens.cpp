/*
 * Lets objects pop in when their screen opens, and asks for the cameras that belong to a sample's
 * scene. Loading the view shrinks the object and opening it starts the growth, so the two calls
 * have to come in this order.
 */
#include "app/samples/SampleScreens.h"

#include "engine/frame/ClipPlayer.h"
#include "engine/frame/Tween.h"
#include "toolkit/cameras/CameraManager.h"

namespace SampleScreens {

using namespace Engine;

void PopIn::Fields(FieldVisitor& f) {
    ViewComponent::Fields(f);
    f("seconds", _seconds);
}

void PopIn::OnViewLoaded(const TablePtr&) {
    // The tween in OpenView starts from this size; at full size there would be nothing to see of
    // it.
    GetTransform().SetLocalScale({0.01f, 0.01f, 1});
}

void PopIn::OpenView(const TablePtr&) {
    Tweens::Scale(GetObject(), {1, 1, 1}, _seconds).SetEase(Ease::OutBack).OnDone([this] {
        if (auto* player = GetObject().Get<ClipPlayer>()) player->Play();
    });
}

void SampleView::OnFirstFrame() {
    if (auto* setup = Vexly::Cameras::CameraManager::GetInstance().GetCameraSetup())
        setup->RefreshCamerasForScene(GetName());
}

void Register() {
    Types::Register<PopIn, SampleView>();
}

}  // namespace SampleScreens
