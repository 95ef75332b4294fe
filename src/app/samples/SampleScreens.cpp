#include "app/samples/SampleScreens.h"

#include "core/utilities/DelayCall.h"
#include "engine/frame/ClipPlayer.h"
#include "engine/frame/Tween.h"
#include "flow_ui/flow/FlowManager.h"

namespace SampleScreens {

using namespace Engine;
using Vexly::Flow::FlowManager;
using Vexly::Utilities::DelayCall;

void Welcome::Fields(FieldVisitor& f) {
    ViewComponent::Fields(f);
    f("seconds", _seconds);
}

void Welcome::OnViewOpened() {
    DelayCall::BySeconds(
        _seconds, [] { FlowManager::GetInstance().TriggerAction("GO_TO_MAIN_MENU"); }, this);
}

void PopIn::Fields(FieldVisitor& f) {
    ViewComponent::Fields(f);
    f("seconds", _seconds);
}

void PopIn::OnViewLoaded(const TablePtr&) {
    GetTransform().SetLocalScale({0.01f, 0.01f, 1});
}

void PopIn::OpenView(const TablePtr&) {
    Tweens::Scale(GetObject(), {1, 1, 1}, _seconds).SetEase(Ease::OutBack).OnDone([this] {
        if (auto* player = GetObject().Get<ClipPlayer>()) player->Play();
    });
}

void Register() {
    Types::Register<Welcome, PopIn>();
}

}  // namespace SampleScreens
