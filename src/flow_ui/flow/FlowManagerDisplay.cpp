/*
 * Shows the view that a change leads to, in routines that may last many frames. DisplayView
 * settles the destination, lets MakeRoom remove what has to go, loads the view unless it is on
 * top, and passes on to HandOver, or to Recover when there is nothing to show. The busy flags fall
 * when loading ends, so these routines can overlap; the number in _change tells an older one that
 * it was overtaken, and the last to finish replays the queue. PrepareWayOn then reads ahead along
 * the default actions.
 */
#include <algorithm>

#include "core/debugging/Devevid.h"
#include "engine/base/Try.h"
#include "engine/content/Resources.h"
#include "engine/content/SceneLoader.h"
#include "engine/device/Alerts.h"
#include "engine/device/Application.h"
#include "flow_ui/flow/FlowManager.h"
#include "flow_ui/widgets/VUIText.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Flow {

using Debugging::Devevid;
using Engine::NextFrame;
using Engine::Routine;
using Engine::TablePtr;

namespace {

/// Whether one of the ways from here leads past a loading screen.
bool NeedsLoadingScreen(const FlowManagerXMLData& graph, const ViewNode* here) {
    auto hasOne = [](const std::map<std::string, ActionNode>& actions) {
        return std::ranges::any_of(actions, [](const auto& entry) { return entry.second.Loading; });
    };
    return hasOne(graph.FlowActions) || (here && hasOne(here->Actions));
}

}  // namespace

void FlowManager::RefreshCameras(const std::string& viewKey) {
    if (Cameras::CameraManager::IsInstanceNull()) return;
    if (auto* setup = Cameras::CameraManager::GetInstance().GetCameraSetup())
        setup->RefreshCamerasForScene(viewKey);
}

// Takes its parameters by value, as the routine can outlive the call that started it. A start
// during another load ends at once without effect.
Routine FlowManager::DisplayView(Change change, TablePtr parameters) {
    if (_isLoading) co_return;
    _isLoading = true;
    ++_unfinishedChanges;
    _change = change;
    const std::string destination = GetDestination(change.Action);
    if (const ViewNode* node = GetCurrentViewNode()) _lastActiveViewKey = node->Key;

    std::size_t viewsBefore = _stage->GetViews().GetEntries().size();
    Routine cleared = MakeRoom(change.Action, destination, parameters);
    co_await std::move(cleared);
    // Has to be judged before Load adds a view. When B closes on top of A, the count falls from 2
    // to 1, so A counts as uncovered and gains the focus.
    Arrival arrival = WasUncovered(viewsBefore) ? Arrival::Uncovered : Arrival::OnTopBefore;
    if (!destination.empty() && !_stage->IsOnTop(destination)) {
        arrival = Arrival::Loaded;
        // The node isn't checked here: TriggerAction and Display look up the action's own
        // destination beforehand, GetDestination a redirected one.
        Routine loaded = _stage->Load(*FindViewNode(destination), change.Action, change.Mode, parameters);
        co_await std::move(loaded);
    }
    TidyUp(destination);
    // Cleared before HandOver, so that OnViewLoaded can begin the next change instead of having
    // its action queued.
    _isTriggeringAction = false;
    _isLoading = false;

    bool isShown = GetCurrentView() && (destination.empty() || _stage->IsOnTop(destination));
    Routine ended =
        isShown ? HandOver(change, parameters, arrival) : Recover(change.Action, parameters, destination);
    co_await std::move(ended);
    while (IsBusy() || _isReplaying) co_await NextFrame{};
    // A view can call for the next change before its own is finished. The last one looks after what waits.
    if (--_unfinishedChanges == 0) CheckForQueuedActions();
    PrepareWayOn();
    if (!isShown && !destination.empty() && !GetCurrentView()) BeginAnew(destination);
}

bool FlowManager::WasUncovered(std::size_t viewsBefore) const {
    // A redirection may lead back to the view that was just left.
    const View* top = GetCurrentView();
    return _stage->GetViews().GetEntries().size() < viewsBefore || (top && !top->HasFocus());
}

void FlowManager::TidyUp(const std::string& destination) {
    _stage->ClearRemoved();
    _stage->RefreshOverlay(FindViewNode(destination));
    Engine::Resources::ReleaseUnused();
}

void FlowManager::PrepareWayOn() {
    const ViewNode* node = GetCurrentViewNode();
    if (NeedsLoadingScreen(_graph, node)) _stage->Covers.PrepareLoadingScreen();
    for (const ActionNode* next : GetWayOn(node)) ReadAhead(*next);
}

// Follows the default actions from view to view until one has none that is known. If INTRO leads
// to MENU and MENU back to INTRO, the third step meets the first action again and stops; without
// that check the loop would never end.
std::vector<const ActionNode*> FlowManager::GetWayOn(const ViewNode* node) const {
    std::vector<const ActionNode*> way;
    while (const ActionNode* next = node ? FindAction(node->DefaultAction, node) : nullptr) {
        if (std::ranges::count(way, next) > 0) break;
        way.push_back(next);
        node = FindViewNode(next->GetDestination());
    }
    return way;
}

void FlowManager::BeginAnew(const std::string& missingViewKey) {
    auto leadsThere = [&](const ActionNode* next) { return next->GetDestination() == missingViewKey; };
    // If the missing view is the first one, or follows from it by default actions, another launch
    // would run into the same gap, so the player gets a message and the game quits. In other cases
    // the flow starts over.
    bool isBeginning = missingViewKey == _initialViewKey ||
                       std::ranges::any_of(GetWayOn(FindViewNode(_initialViewKey)), leadsThere);
    if (!isBeginning) return Launch();
    Devevid::LogError("FlowManager", "The game can't begin without the view " + missingViewKey);
    auto translate = [](const char* text) { return UI::VUIText::GetLocalizedText(text, text); };
    Engine::Alerts::Show({.Title = translate("Error"),
                          .Message = translate("A part of the game is missing."),
                          .Buttons = {translate("OK")},
                          .Answer = [](int) { Engine::Application::Quit(); }});
}

Routine FlowManager::MakeRoom(ActionNode action, std::string destination, TablePtr parameters) {
    if (action.Loading) {
        Routine shown =
            _stage->Covers.ShowLoadingScreen(OnLoadingScreenShown, parameters, _graph.Options.LoadingDepth);
        co_await std::move(shown);
    }
    // A view that sent the player on while it was being shown still has to report.
    while (_nbOpeningViews > 0) co_await NextFrame{};
    _stage->Remove(CountRemainingViews(_stage->GetViews().GetKeys(), action, destination));
    // Behind a loading screen the old views are cleared and a frame passes before the next one
    // loads, so that both needn't fit in memory together. Without one, DisplayView tidies up after
    // loading.
    if (!action.Loading) co_return;
    TidyUp(destination);
    co_await NextFrame{};
}

Routine FlowManager::HandOver(Change change, TablePtr parameters, Arrival arrival) {
    Engine::Ref<View> view = GetCurrentView();
    RefreshCameras(view->Key);
    TablePtr viewParameters = MakeViewParameters(parameters);
    if (arrival == Arrival::Loaded) {
        Engine::Try("The view " + view->Key, [&] { view->OnViewLoaded(viewParameters); });
        // It may have brought along more than its scene holds.
        if (view) Engine::SceneLoader::Prepare({&view->GetObject()});
    }
    // The view may have sent the player on at once, behind the same loading screen.
    bool isScreenInUse = IsOutdated(change) && IsBusy() && _change.Action.Loading;
    if (change.Action.Loading && !isScreenInUse) {
        Routine hidden = _stage->Covers.HideLoadingScreen(OnLoadingScreenHidden);
        co_await std::move(hidden);
    }
    if (IsStillOpen(view.Get(), change)) {
        _whenOpened.Add(change.Callback, view.Get());
        // The view kept its place and its focus, so it isn't opened and no opening report is
        // awaited. The end of the change is therefore called directly.
        if (arrival == Arrival::OnTopBefore) {
            Engine::Try("The view " + view->Key,
                        [&] { view->HandleAction(change.Action.Key, viewParameters); });
            OnLoadingSequenceCompleted();
        } else {
            Open(*view, arrival == Arrival::Loaded ? &View::OpenView : &View::GainFocus, viewParameters);
        }
    }
    Engine::Try("An observer of the flow", [&] { NotifyObservers(viewParameters); });
}

bool FlowManager::IsStillOpen(const View* view, const Change& change) const {
    // Without another change nothing can have closed it, whatever state it is in.
    if (!view || !IsOutdated(change)) return view;
    return !view->IsLeaving() && _stage->GetViews().Contains(*view);
}

// The callback of the change isn't called on this path. A view that is left regains the focus, and
// its report leads to the release of the touches. Without a view no report would come, so they are
// released here.
Routine FlowManager::Recover(ActionNode action, TablePtr parameters, std::string destination) {
    Devevid::LogError("FlowManager", destination.empty() ? "The last view was closed"
                                                         : "The view " + destination + " can't be displayed");
    if (action.Loading) {
        Routine hidden = _stage->Covers.HideLoadingScreen(OnLoadingScreenHidden);
        co_await std::move(hidden);
    }
    if (IsBusy()) co_return;
    if (View* view = GetCurrentView())
        Open(*view, &View::GainFocus, MakeViewParameters(parameters));
    else
        _noTouches.Release();
}

// Handlers write to a copy. If they turn MENU into SHOP and the graph has no SHOP, the error is
// logged and MENU stays. An empty text is accepted as it stands.
std::string FlowManager::GetDestination(const ActionNode& action) const {
    std::string destination = action.GetDestination();
    Engine::Try("A redirection", [&] { RedirectAction(action, destination); });
    if (destination.empty() || FindViewNode(destination)) return destination;
    Devevid::LogError("FlowManager", "The action " + action.Key + " can't lead to the view " + destination +
                                         " instead, as it isn't defined");
    return action.GetDestination();
}

}  // namespace Vexly::Flow
