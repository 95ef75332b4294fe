/*
 * Carries an action from its trigger to the display of the next view, and ends the change once
 * that view has reported. TriggerAction checks the action against the graph and the current view,
 * numbers the change in _change and calls CloseViews. The last closing report starts DisplayView;
 * the last opening report leads to OnLoadingSequenceCompleted, which runs the waiting callbacks
 * and releases the touches. Meanwhile the flags and counters behind IsBusy keep a second change
 * out. What is triggered then may be queued, and is replayed after the last unfinished change.
 */
#include "flow_ui/flow/FlowManager.h"

#include <algorithm>
#include <utility>

#include "core/debugging/Devevid.h"
#include "core/extensions/Convert.h"
#include "core/utilities/Busy.h"
#include "engine/base/Try.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Flow {

using Debugging::Devevid;
using Engine::Table;
using Engine::TablePtr;
using Engine::Value;
using TouchInput::TouchManager;

namespace {

// Used for the log alone: a value that can't be converted to text appears as the name of its kind.
std::string ToText(const Value& value) {
    return Extensions::Convert<std::string>(value).value_or(value.KindName());
}

/// The first value of a key stays.
void AddParameter(Table& parameters, const std::string& key, const Value& value) {
    if (const Value* old = parameters.Find(key)) {
        Devevid::Log("FlowManager", "Tried to add the parameter " + key + " twice with the values \"" +
                                        ToText(*old) + "\" and \"" + ToText(value) + "\"");
    } else {
        parameters.Set(key, value);
    }
}

void AddParameters(Table& parameters, const Table& others) {
    for (const auto& [key, value] : others) AddParameter(parameters, key, value);
}

}  // namespace

void FlowManager::Fields(Engine::FieldVisitor& f) {
    SingletonComponent::Fields(f);
    f.Operation("OnOrientationChange", this, &FlowManager::OnOrientationChange);
}

void FlowManager::OnCreated() {
    SingletonComponent::OnCreated();
    TouchInput::TouchLock::FindScreen = FindCurrentView;
    _stage = std::make_unique<FlowStage>(GetObject(), _graph.Options);
    _cloudSyncListener = GetObject().Add<CloudSyncListener>();
}

void FlowManager::SetCloudSyncOnSceneChangeEnabled(bool isEnabled) {
    if (_cloudSyncListener) _cloudSyncListener->AllowPushCloudValues = isEnabled;
}

// False again between the end of loading and the opening of the view, although the change isn't
// finished. This lets a view trigger the next change from OnViewLoaded.
bool FlowManager::IsBusy() const {
    return _isTriggeringAction || _isLoading || _nbClosingViews > 0 || _nbOpeningViews > 0;
}

const ViewNode* FlowManager::FindViewNode(const std::string& key) const {
    auto place = _graph.Views.find(key);
    return place == _graph.Views.end() ? nullptr : &place->second;
}

const ViewNode* FlowManager::GetCurrentViewNode() const {
    const View* view = GetCurrentView();
    return view ? FindViewNode(view->Key) : nullptr;
}

bool FlowManager::IsViewOnTheStack(const std::string& viewKey) const {
    return std::ranges::count(_stage->GetViews().GetKeys(), viewKey) > 0;
}

// An action of the view itself hides a flow action with the same key. Without a node just the flow
// actions are searched.
const ActionNode* FlowManager::FindAction(const std::string& key, const ViewNode* node) const {
    if (const ActionNode* action = node ? node->GetAction(key) : nullptr) return action;
    auto place = _graph.FlowActions.find(key);
    return place == _graph.FlowActions.end() ? nullptr : &place->second;
}

bool FlowManager::TriggerAction(const std::string& actionKey, const TablePtr& parameters,
                                const OnViewDisplayed& onViewDisplayed, LoadMode loadingMode) {
    if (IsBusy()) {
        QueueAction({actionKey, parameters, onViewDisplayed, loadingMode, {}});
        return false;
    }
    auto refuse = [&](const std::string& reason) {
        Devevid::Log("FlowManager", "Can't trigger the action " + actionKey + " " + reason);
        return false;
    };
    // Covers the calls into views further down, so an action they trigger meanwhile is treated as
    // one that comes during a change. If loading ends within this call, DisplayView clears the
    // flag itself.
    Utilities::Busy busy(_isTriggeringAction);
    const ViewNode* node = GetCurrentViewNode();
    if (!node) return refuse("as the current view is null");
    const ActionNode* found = FindAction(actionKey, node);
    if (!found) return refuse("as it isn't defined in the view " + node->Key);
    const ActionNode action = *found;
    _lastUsedActionKey = action.Key;
    if (WouldCloseLastView(action)) {
        Devevid::LogWarning("FlowManager", "The action " + actionKey + " can't close the last view");
        return false;
    }
    // A copy, so that the caller's table stays as it was. The caller's values go in first and win:
    // with level = 3 from the caller and level = 1 from the graph, 3 stays.
    auto allParameters = parameters ? std::make_shared<Table>(*parameters) : Engine::MakeTable();
    AddParameters(*allParameters, action.Parameters);
    std::string obstacle = FindObstacle(action, allParameters);
    if (!obstacle.empty()) return refuse(obstacle);

    if (IsIgnoringTouches) _noTouches.Hold();
    // Once change 5 replaces change 4, IsOutdated is true for the routine that still finishes 4.
    // The view key is noted before anything closes, as QueueAction later ties actions to the view
    // that is being left.
    _change = {action, onViewDisplayed, loadingMode, node->Key, _change.Number + 1};
    ReadAhead(action);
    CloseViews(allParameters);
    return true;
}

std::string FlowManager::FindObstacle(const ActionNode& action, const TablePtr& parameters) const {
    std::string destination = action.GetDestination();
    if (!destination.empty() && !FindViewNode(destination))
        return "as the view " + destination + " isn't defined";
    View& view = *GetCurrentView();
    // Stays true when OnTriggerAction throws before it answers, so a failing view doesn't stop the
    // action.
    bool isAllowed = true;
    Engine::Try("The view " + view.Key, [&] { isAllowed = view.OnTriggerAction(action.Key, parameters); });
    if (isAllowed) return {};
    return "as the current view " + view.Key + " canceled it in the virtual function OnTriggerAction";
}

// A handler of RedirectAction may still supply a destination, so while there is one the action is
// let through.
bool FlowManager::WouldCloseLastView(const ActionNode& action) const {
    return !RedirectAction.HasHandlers() && action.GetDestination().empty() &&
           _stage->GetViews().GetEntries().size() == 1;
}

void FlowManager::QueueAction(QueuedAction queued) {
    // An action that the view being left defines itself is possible only there, so it is tied to
    // that view. Otherwise it is looked up from the view now on top and the flow actions, and gets
    // no tie. Without the Queue mark it is dropped.
    const ViewNode* origin = FindViewNode(_change.ViewKey);
    const ActionNode* action = origin ? origin->GetAction(queued.Key) : nullptr;
    if (action)
        queued.ViewKey = origin->Key;
    else
        action = FindAction(queued.Key, GetCurrentViewNode());
    if (action && action->Queue) _queuedActions.push_back(std::make_shared<QueuedAction>(std::move(queued)));
}

// Runs over a copy, as TriggerAction can change the list. With A and B waiting, A may start a
// change that lasts; B is then taken out, finds the flow busy and is queued again as a new entry
// that the copy doesn't hold. Entries tied to another view stay in the list.
void FlowManager::ReplayQueuedActions() {
    Utilities::Busy busy(_isReplaying);
    // What has to wait once more during this pass doesn't get another turn in it.
    for (const auto& queued : std::vector(_queuedActions)) {
        const View* view = GetCurrentView();
        if (!view || !view->HandlesQueuedActions()) break;
        if (!queued->ViewKey.empty() && queued->ViewKey != view->Key) continue;
        if (std::erase(_queuedActions, queued) == 0) continue;
        TriggerAction(queued->Key, queued->Parameters, queued->Callback, queued->Mode);
    }
}

void FlowManager::CheckForQueuedActions() {
    // From here on the view that was left no longer counts, and newly queued actions are looked up
    // from the current one.
    _change.ViewKey.clear();
    const Change change = _change;
    ReplayQueuedActions();
    // A change that is over already has a pass of its own in the next frame.
    if (IsOutdated(change) && !IsBusy()) return;
    const ViewNode* node = GetCurrentViewNode();
    if (_graph.Options.ClearActionQueue || (node && node->ClearActionQueue)) _queuedActions.clear();
}

void FlowManager::ReadAhead(const ActionNode& action) const {
    const ViewNode* node = FindViewNode(action.GetDestination());
    bool isOpen = node && IsViewOnTheStack(node->Key) && !action.Reload;
    // A loading screen first makes room in memory.
    if (node && !isOpen && !action.Loading) Engine::SceneLoader::ReadAhead(node->Name);
}

void FlowManager::CloseViews(const TablePtr& parameters) {
    const auto& entries = _stage->GetViews().GetEntries();
    ClosingStep step = PlanClosingStep(_stage->GetViews().GetKeys(), _change.Action);
    std::vector<Engine::Ref<View>> views;
    for (std::size_t place : step.ClosingViews) views.push_back(entries[place].View);
    if (views.empty() && !step.IsFocusLost) {
        Start(DisplayView(_change, parameters));
        return;
    }
    // Set in full before the first call, as a view may report at once. Two views count 2, 1, 0 and
    // start DisplayView once; counted up one by one, the first report would already reach zero.
    _nbClosingViews = step.IsFocusLost ? 1 : static_cast<int>(views.size());
    if (step.IsFocusLost) return Close(*GetCurrentView(), &View::LoseFocus, parameters);
    for (const auto& view : views) {
        // Closing one view may destroy another.
        if (view)
            Close(*view, &View::CloseView, parameters);
        else
            OnViewClosedOrFocusLost(parameters);
    }
}

// A step that fails without a report would leave the count above zero and the flow busy, so the
// report is made in its place. Comparing _reports prevents a second one when the view failed after
// reporting.
void FlowManager::Close(View& view, ViewStep step, const TablePtr& parameters) {
    int reports = _reports;
    bool isWell = Engine::Try("The view " + view.Key, [&] { (view.*step)(parameters); });
    if (!isWell && _reports == reports) OnViewClosedOrFocusLost(parameters);
}

void FlowManager::Open(View& view, ViewStep step, const TablePtr& parameters) {
    ++_nbOpeningViews;
    int reports = _reports;
    bool isWell = Engine::Try("The view " + view.Key, [&] { (view.*step)(parameters); });
    if (!isWell && _reports == reports) OnViewOpenedOrFocusGained();
}

void FlowManager::OnViewClosedOrFocusLost(const TablePtr& parameters) {
    ++_reports;
    if (_nbClosingViews == 0) return Devevid::Log("FlowManager", "A view has closed that nobody waited for");
    if (--_nbClosingViews == 0) Start(DisplayView(_change, parameters));
}

void FlowManager::OnViewOpenedOrFocusGained() {
    ++_reports;
    if (_nbOpeningViews == 0) return Devevid::Log("FlowManager", "A view has opened that nobody waited for");
    if (--_nbOpeningViews == 0) OnLoadingSequenceCompleted();
}

void FlowManager::OnLoadingSequenceCompleted() {
    // Another change has begun, and will come to its own end.
    if (IsBusy()) return;
    // The list is emptied before it runs, so what is added for the next change meanwhile waits for
    // the end of that one.
    Engine::Try("What waits for a view", std::exchange(_whenOpened, {}));
    // What waited may have begun the next change.
    if (!IsBusy()) _noTouches.Release();
}

// The order sets the precedence: first the key of the view that was left, then what the action
// carried, then the parameters of the view's node. A FromParam passed by the caller therefore has
// no effect.
TablePtr FlowManager::MakeViewParameters(const TablePtr& parameters) const {
    TablePtr all = Engine::MakeTable({{ActionNode::FromParam, _lastActiveViewKey}});
    if (parameters) AddParameters(*all, *parameters);
    if (const ViewNode* node = GetCurrentViewNode()) AddParameters(*all, node->Parameters);
    return all;
}

void FlowManager::SetActiveScene(const View& view) {
    Engine::Scenes::SetActive(*view.GetObject().GetScene());
}

void FlowManager::ResetActiveScene() {
    if (auto* scene = Engine::Scenes::Find(StartSceneName)) Engine::Scenes::SetActive(*scene);
}

bool FlowManager::IsTouchInputEnabled() {
    return !TouchManager::IsInstanceNull() && TouchManager::GetInstance().IsHandlingTouches();
}

// The old button is detached first, so setting the same one twice leaves a single handler. Null
// just detaches.
void FlowManager::SetBackButton(Platforms::IButton* button) {
    if (_backButton) _backButton->Released.Remove(this, &FlowManager::OnBackButtonReleased);
    _backButton = button;
    if (button) button->Released.AddOnce(this, &FlowManager::OnBackButtonReleased);
}

void FlowManager::OnBackButtonReleased() {
    const ViewNode* node = GetCurrentViewNode();
    if (!IsTouchInputEnabled() || !node) return;
    if (BackButtonReleased)
        BackButtonReleased();
    else if (node->ExitsOnBack && AppQuitConfirmationDialog)
        AppQuitConfirmationDialog->Show();
    else if (!node->ExitsOnBack && !node->DefaultAction.empty())
        TriggerAction(std::string(node->DefaultAction));
}

// Whatever isn't exactly PORTRAIT counts as LandscapeLeft, an empty message included.
void FlowManager::OnOrientationChange(std::string message) {
    using enum Engine::ScreenOrientation;
    OrientationChanged(message == "PORTRAIT" ? Portrait : LandscapeLeft);
}

}  // namespace Vexly::Flow
