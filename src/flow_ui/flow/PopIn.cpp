#include "flow_ui/flow/PopIn.h"

#include "engine/frame/ClipPlayer.h"
#include "engine/frame/Tween.h"

namespace Vexly::Flow {

void PopIn::Fields(Engine::FieldVisitor& f) {
    ViewComponent::Fields(f);
    f("seconds", _seconds);
}

void PopIn::OnViewLoaded(const Engine::TablePtr&) {
    GetTransform().SetLocalScale({0.01f, 0.01f, 1});
}

void PopIn::OpenView(const Engine::TablePtr&) {
    Engine::Tweens::Scale(GetObject(), {1, 1, 1}, _seconds).SetEase(Engine::Ease::OutBack).OnDone([this] {
        if (auto* player = GetObject().Get<Engine::ClipPlayer>()) player->Play();
    });
}

}  // namespace Vexly::Flow
