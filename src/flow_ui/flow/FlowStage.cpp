#include "flow_ui/flow/FlowStage.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "engine/base/Try.h"

namespace Vexly::Flow {

using Engine::NextFrame;
using Engine::Scenes::Unload;

void FlowStage::Remove(std::size_t remainingViews) {
    while (_views.GetEntries().size() > remainingViews) _removedViews.emplace_back(_views.Pop());
}

void FlowStage::ClearRemoved() {
    for (const auto& view : std::exchange(_removedViews, {})) {
        if (!view) continue;
        view->GetObject().SetActive(false);
        Unload(*view->GetObject().GetScene());
    }
}

Engine::Routine FlowStage::Load(ViewNode node, ActionNode action, Engine::LoadMode mode,
                                Engine::TablePtr parameters) {
    Engine::Ref<Engine::Scene> scene;
    // While a view is still seen, it must not stand still.
    if (!GetTop() && _removedViews.empty() && !action.Loading) {
        scene = Engine::SceneLoader::Load(node.Name, mode);
        co_await NextFrame{};
    } else {
        auto load = Engine::SceneLoader::LoadAsync(node.Name, mode);
        co_await load;
        scene = load->GetScene();
    }
    if (!scene) co_return;

    Engine::Ref<View> view = FindView(*scene, node.Name);
    if (!view) {
        Debugging::Devevid::LogError(
            "FlowManager",
            "No object with the name " + node.Name +
                " and a view was found in the scene. The name of the view must match its object's.");
        Unload(*scene);
        co_return;
    }
    view->Key = node.Key;
    bool isLoading = Engine::Try("The view " + node.Key, [&] { view->OnViewLoading(parameters); });
    while (isLoading && view && view->IsLoading) co_await NextFrame{};
    if (!view) co_return;
    Place(*view, action);
    _views.Push(*view, action.Popup && action.Overlay);
}

View* FlowStage::FindView(const Engine::Scene& scene, const std::string& name) {
    std::vector<View*> views;
    for (Engine::SceneObject* root : scene.GetRoots()) root->CollectBelow(views, Engine::Inactive::Excluded);
    auto place = std::ranges::find(views.rbegin(), views.rend(), name, &View::GetName);
    return place == views.rend() ? nullptr : *place;
}

void FlowStage::Place(View& view, const ActionNode& action) const {
    if (!action.Reposition) return;
    auto viewsBelow = static_cast<float>(_views.GetEntries().size());
    float depth = action.Popup ? _options.PopupDepth + _options.PopupDepthOffset * viewsBelow : 0;
    view.GetTransform().SetLocalPosition({0, 0, depth});
}

void FlowStage::RefreshOverlay(const ViewNode* node) {
    if (!std::ranges::any_of(_views.GetEntries(), &ViewStack::Entry::HasOverlay)) return Covers.HideOverlay();
    float depth = _options.OverlayDepth;
    if (node || _options.HasOverlayOffset) {
        float offset = node ? node->OverlayOffset : _options.OverlayOffset;
        depth = std::min(depth, GetTop()->GetTransform().GetLocalPosition().z + offset);
    }
    Covers.ShowOverlay(depth);
}

}  // namespace Vexly::Flow
