/*
 * Reads the flow graph and displays a first view without a triggered action. The routes to a view
 * end in Display, which builds an action from the view's key and hands it straight to DisplayView,
 * past CloseViews and the checks of TriggerAction. Launch needs a first view named by Initialize.
 */
#include <algorithm>

#include "core/debugging/Devevid.h"
#include "flow_ui/flow/FlowManager.h"

namespace Vexly::Flow {

using Debugging::Devevid;
using Engine::NextFrame;
using Engine::Routine;
using Engine::TablePtr;

bool FlowManager::Initialize(const std::string& path, const std::string& initialViewKey) {
    // An empty key keeps the earlier one, and an empty path keeps the graph. Relaunch relies on
    // this to change just the first view.
    if (!initialViewKey.empty()) _initialViewKey = initialViewKey;
    return path.empty() || LoadGraph(path);
}

bool FlowManager::LoadGraph(const std::string& path) {
    auto graph = FlowManagerXMLData::Load(path, _graph.Options);
    bool isRead = graph.has_value();
    _graph.Views.clear();
    _graph.FlowActions.clear();
    if (graph) _graph = std::move(*graph);
    // DisplayView gives up while _isLoading is set, so a load begun under the old graph would
    // otherwise block the next launch.
    _isTriggeringAction = false;
    _isLoading = false;
    _nbClosingViews = 0;
    _nbOpeningViews = 0;
    return isRead;
}

void FlowManager::Launch() {
    if (_initialViewKey.empty())
        Devevid::LogError("FlowManager",
                          "Cannot launch flow. m_InitialViewKey is null/empty. Was Initialize() called?");
    else
        Display(_initialViewKey, {}, LoadMode::Additive);
}

void FlowManager::LaunchFromScene(Engine::Scene& scene) {
    if (scene.GetName() == StartSceneName) return Launch();
    auto place =
        std::ranges::find(_graph.Views, scene.GetName(), [](const auto& view) { return view.second.Name; });
    if (place != _graph.Views.end())
        Start(Relaunch(scene, place->first));
    else
        RefreshCameras(scene.GetName());
}

Routine FlowManager::Relaunch(Engine::Ref<Engine::Scene> scene, std::string viewKey) {
    // The wait lasts until the reference is empty, so the old scene is gone before Launch displays
    // its view anew.
    Engine::Scenes::Unload(*scene);
    while (scene) co_await NextFrame{};
    Initialize({}, viewKey);
    Launch();
}

void FlowManager::LaunchWithAction(const std::string& path, const std::string& initialViewKey,
                                   bool clearViews, const OnViewDisplayed& onViewDisplayed,
                                   const std::string& actionOnLoaded, const TablePtr& actionParameters) {
    LoadGraph(path);
    if (clearViews) {
        _stage->Remove(0);
        _stage->ClearRemoved();
        _stage->Covers.HideOverlay();
    }
    // Captures copies, as it may run long after this call has returned.
    auto goOn = [=, this] {
        if (onViewDisplayed) onViewDisplayed();
        if (!actionOnLoaded.empty()) TriggerAction(actionOnLoaded, actionParameters);
    };
    Display(initialViewKey, goOn, _change.Mode);
}

void FlowManager::Display(const std::string& viewKey, const OnViewDisplayed& onViewDisplayed, LoadMode mode) {
    if (!FindViewNode(viewKey))
        return Devevid::LogError("FlowManager", "There is no view " + viewKey + " to begin with");
    ActionNode action;
    action.View = viewKey;
    // With an empty view key, actions queued during the launch aren't tied to a view that was
    // left.
    Start(DisplayView({action, onViewDisplayed, mode, {}, _change.Number + 1}, {}));
}

}  // namespace Vexly::Flow
