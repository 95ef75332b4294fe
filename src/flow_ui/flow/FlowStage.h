#pragma once

#include "engine/content/SceneLoader.h"
#include "flow_ui/flow/FlowCovers.h"
#include "flow_ui/flow/ViewStack.h"

namespace Vexly::Flow {

/// Everything that the flow has on the screen: the views, one upon the other, and what covers them.
class FlowStage {
public:
    FlowStage(Engine::SceneObject& parent, const FlowOptions& options) : Covers(parent), _options(options) {}

    FlowCovers Covers;

    const ViewStack& GetViews() const { return _views; }
    View* GetTop() const { return _views.Peek(); }
    bool IsOnTop(const std::string& viewKey) const { return GetTop() && GetTop()->Key == viewKey; }

    /// Takes the upper views off the stack. They stay to be seen until ClearRemoved.
    void Remove(std::size_t remainingViews);
    /// Removed views leave the screen now, and their scenes the memory at the end of the frame.
    void ClearRemoved();
    /// Loads the view's scene and puts the view on top. When that fails, it says so in the log and the stack
    /// stays as it is.
    Engine::Routine Load(ViewNode node, ActionNode action, Engine::LoadMode mode,
                         Engine::TablePtr parameters);
    /// Places the overlay behind the view on top, as its node wants it, if any view asks for one.
    void RefreshOverlay(const ViewNode* node);

private:
    /// From the object of that name in the scene.
    static View* FindView(const Engine::Scene& scene, const std::string& name);
    void Place(View& view, const ActionNode& action) const;

    const FlowOptions& _options;
    ViewStack _views;
    std::vector<Engine::Ref<View>> _removedViews;
};

}  // namespace Vexly::Flow
