#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/base/Value.h"

namespace Vexly::Flow {

/// Leads from the current view to another one.
struct ActionNode {
    /// What every view is told: the view before it, and the action that led to it.
    static constexpr const char* FromParam = "FROM";
    static constexpr const char* ActionParam = "ACTION";

    std::string Key;
    /// Where it leads; without a view it closes the one on top.
    std::optional<std::string> View;
    /// Behind a loading screen, with as much free memory as possible.
    bool Loading = false;
    /// Over the current view instead of in its place.
    bool Popup = false;
    /// With a fresh copy of the view, even if it is open.
    bool Reload = false;
    /// Puts the view at its depth; else it stays where its scene has it.
    bool Reposition = true;
    /// A popup dims what lies behind it.
    bool Overlay = true;
    /// A popup first closes all others, or the one on top.
    bool UnstackAllPopup = false;
    bool UnstackPreviousPopup = false;
    /// Waits for its turn when it comes during another change.
    bool Queue = false;
    Engine::Table Parameters;

    /// The first value of a key stays.
    void AddParameter(const std::string& key, Engine::Value value);
    /// The view's key, or an empty one.
    std::string GetDestination() const { return View.value_or(""); }
};

/// One screen of the game, which lives in a scene of its own.
struct ViewNode {
    std::string Key;
    /// Of the scene, and of the object in it that carries the view.
    std::string Name;
    /// From the view to the overlay behind it.
    float OverlayOffset = 1;
    /// What the back key does.
    std::string DefaultAction;
    /// The back key leaves the game.
    bool ExitsOnBack = false;
    bool TrackTelemetry = true;
    /// Nothing that waited for its turn is left once this view is open.
    bool ClearActionQueue = false;
    /// For telemetry.
    std::string ContextName;
    Engine::Table Parameters;
    /// Possible only from this view.
    std::map<std::string, ActionNode> Actions;

    const ActionNode* GetAction(const std::string& key) const;
    /// The first of a key stays.
    void AddAction(const ActionNode& action);
    void AddParameter(const std::string& key, Engine::Value value);
};

/// What holds for all views. Depths are z positions; the nearer is the lower.
struct FlowOptions {
    bool ClearActionQueue = true;
    float LoadingDepth = -75;
    /// The overlay is never farther away than this.
    float OverlayDepth = -2.9f;
    float PopupDepth = -3;
    /// For each view below a popup.
    float PopupDepthOffset = -1;
    /// From a view to the overlay when a popup over it has closed and others still want one. Without it the
    /// overlay is then at its farthest.
    bool HasOverlayOffset = false;
    float OverlayOffset = 0;
};

/// The screens of the game and how they are connected.
struct FlowManagerXMLData {
    std::map<std::string, ViewNode> Views;
    /// Possible from everywhere.
    std::map<std::string, ActionNode> FlowActions;
    FlowOptions Options;

    /// Options that the document doesn't mention are taken from `options`. None, with a logged error, for a
    /// document that can't be read.
    static std::optional<FlowManagerXMLData> Load(const std::string& path, const FlowOptions& options = {});
};

}  // namespace Vexly::Flow
