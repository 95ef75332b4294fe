/*
 * Leads on from a welcome screen after some seconds, and lets a friend pop in and then bob without
 * end.
 */
#include "app/SampleScreens.h"

#include "core/utilities/DelayCall.h"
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
    auto goOn = [] {
        FlowManager& flow = FlowManager::GetInstance();
        // The second action is triggered only if the first returns true.
        if (flow.TriggerAction("GO_TO_MAIN_MENU")) flow.TriggerAction("GO_TO_FRIEND");
    };
    DelayCall::BySeconds(_seconds, goOn, this);
}

void Friend::Fields(FieldVisitor& f) {
    ViewComponent::Fields(f);
    f("delay", _delay);
}

void Friend::OpenView(const TablePtr&) {
    GetTransform().SetLocalScale({0.6f, 0.6f, 1});
    // The delay lengthens the tween: 0.2 makes it last 0.7 seconds.
    Tweens::Scale(GetObject(), {1, 1, 1}, 0.5f + _delay).SetEase(Ease::OutBack).OnDone([this] { Bob(); });
}

void Friend::Bob() {
    Tweens::Value(*this, 0, 1, 2.4f, [this](float way) {
        // At way 0.25 the height is 1.02 and the width 0.98, at 0.75 the reverse; 0 and 1 both
        // give 1, so rounds join without a jump.
        float size = 1 + 0.02f * std::sin(way * 6.2831853f);
        GetTransform().SetLocalScale({2 - size, size, 1});
    })
        .SetEase(Ease::Linear)
        .OnDone([this] { Bob(); });
}

void Register() {
    Types::Register<Welcome, Friend, SampleGame>();
}

}  // namespace SampleScreens
