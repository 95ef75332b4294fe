#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "core/patterns/SingletonComponent.h"
#include "engine/device/Screen.h"
#include "flow_ui/flow/BackButton.h"
#include "flow_ui/flow/CloudSyncListener.h"
#include "flow_ui/flow/FlowStage.h"
#include "toolkit/touch/TouchLock.h"

namespace Vexly::Flow {

namespace Prompts {

/// Asks the player, and acts on the answer itself.
class IConfirmationDialog {
public:
    virtual ~IConfirmationDialog() = default;
    virtual void Show() = 0;
};

}  // namespace Prompts

/// Leads from screen to screen. Whoever wants to go somewhere names an action, and the flow graph says where
/// it leads from here:
///     FlowManager::GetInstance().TriggerAction("GO_TO_SETTINGS");
/// The views that have to go are closed first; then the new one is loaded, put on the stack of views and
/// opened. One change happens at a time. Observers get the parameters of each view that was displayed.
class FlowManager : public Patterns::Singleton::SingletonComponent<FlowManager> {
public:
    /// Called when the view that an action led to is open.
    using OnViewDisplayed = std::function<void()>;
    using LoadMode = Engine::LoadMode;

    /// Where the program starts.
    static constexpr std::string_view StartSceneName = "Initialization";

    /// While anybody listens, the back key does nothing else.
    Engine::Event<> BackButtonReleased;
    Engine::Event<Engine::ScreenOrientation> OrientationChanged;
    /// Handlers may write another destination: the key of a view, or nothing to close the one on top.
    Engine::Event<const ActionNode&, std::string&> RedirectAction;
    /// Each time that a loading screen is fully shown, or hidden.
    std::function<void()> OnLoadingScreenShown;
    std::function<void()> OnLoadingScreenHidden;
    /// Shown by the back key on views that leave the game.
    std::shared_ptr<Prompts::IConfirmationDialog> AppQuitConfirmationDialog;
    /// Fingers count for nothing while the screens change.
    bool IsIgnoringTouches = true;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    /// Takes the graph in, and notes the view that the game begins with. False, with a logged error, when the
    /// graph can't be read.
    bool Initialize(const std::string& path, const std::string& initialViewKey);
    /// Displays the first view.
    void Launch();
    /// The same, or, when the program was started in the scene of a view, that view.
    void LaunchFromScene(Engine::Scene& scene);
    /// Begins anew with another graph, and goes on from its first view by an action, if there is one.
    void LaunchWithAction(const std::string& path, const std::string& initialViewKey, bool clearViews,
                          const OnViewDisplayed& onViewDisplayed, const std::string& actionOnLoaded,
                          const Engine::TablePtr& actionParameters);

    /// True when the change begins. During another one the action waits for its turn if the graph allows
    /// that, else it is forgotten.
    bool TriggerAction(const std::string& actionKey, const Engine::TablePtr& parameters = {},
                       const OnViewDisplayed& onViewDisplayed = {},
                       LoadMode loadingMode = LoadMode::Additive);
    bool IsBusy() const;

    /// The one on top, or none.
    View* GetCurrentView() const { return _stage->GetTop(); }
    /// The same for whoever may run without a screen flow, and then finds none.
    static View* FindCurrentView() { return IsInstanceNull() ? nullptr : GetInstance().GetCurrentView(); }
    const ViewNode* GetCurrentViewNode() const;
    bool IsViewOnTheStack(const std::string& viewKey) const;
    /// The view that was current when the latest change began.
    const std::string& GetLastActiveViewKey() const { return _lastActiveViewKey; }
    /// The latest action that was known, whether it was carried out or not.
    const std::string& GetLastUsedActionKey() const { return _lastUsedActionKey; }

    /// The loading screen and the overlay.
    FlowCovers& GetCovers() { return _stage->Covers; }
    Platforms::IButton* GetBackButton() const { return _backButton.Get(); }
    void SetBackButton(Platforms::IButton* button);
    static bool IsTouchInputEnabled();
    void SetCloudSyncOnSceneChangeEnabled(bool isEnabled);

    /// New objects are made in the view's scene from now on, or in the start scene again.
    static void SetActiveScene(const View& view);
    static void ResetActiveScene();

    // What views report.

    void OnViewClosedOrFocusLost(const Engine::TablePtr& parameters);
    void OnViewOpenedOrFocusGained();

private:
    /// An action that was accepted.
    struct Change {
        ActionNode Action;
        OnViewDisplayed Callback;
        LoadMode Mode = LoadMode::Single;
        /// The view that was current then.
        std::string ViewKey;
        int Number = 0;
    };
    /// An action that waits for its turn.
    struct QueuedAction {
        std::string Key;
        Engine::TablePtr Parameters;
        OnViewDisplayed Callback;
        LoadMode Mode;
        /// The only view from which it is possible; empty when there is no such limit.
        std::string ViewKey;
    };
    /// How the view on top came to be there.
    enum class Arrival { Loaded, Uncovered, OnTopBefore };
    using ViewStep = void (View::*)(const Engine::TablePtr&);

    bool LoadGraph(const std::string& path);
    const ViewNode* FindViewNode(const std::string& key) const;
    const ActionNode* FindAction(const std::string& key, const ViewNode* node) const;
    /// Why the action can't be carried out; empty when it can.
    std::string FindObstacle(const ActionNode& action, const Engine::TablePtr& parameters) const;
    /// A flow without a view could take no further action.
    bool WouldCloseLastView(const ActionNode& action) const;
    void QueueAction(QueuedAction action);
    void ReplayQueuedActions();
    void CheckForQueuedActions();

    /// Begins with the view that this action leads to, so that it is there when it is wanted.
    void ReadAhead(const ActionNode& action) const;
    /// So that it is there at once, wherever the player goes from here.
    void PrepareWayOn();
    /// What follows a view by itself, as the screens behind a film.
    std::vector<const ActionNode*> GetWayOn(const ViewNode* node) const;
    /// Without anything to show.
    void BeginAnew(const std::string& missingViewKey);
    void CloseViews(const Engine::TablePtr& parameters);
    void Close(View& view, ViewStep step, const Engine::TablePtr& parameters);
    void Open(View& view, ViewStep step, const Engine::TablePtr& parameters);
    void OnLoadingSequenceCompleted();

    void Display(const std::string& viewKey, const OnViewDisplayed& onViewDisplayed, LoadMode mode);
    Engine::Routine DisplayView(Change change, Engine::TablePtr parameters);
    /// Whether the view on top has to get the focus back, now that others may have gone.
    bool WasUncovered(std::size_t viewsBefore) const;
    /// After views have gone, on the way to the next one.
    void TidyUp(const std::string& destination);
    Engine::Routine MakeRoom(ActionNode action, std::string destination, Engine::TablePtr parameters);
    Engine::Routine HandOver(Change change, Engine::TablePtr parameters, Arrival arrival);
    /// Whether another change has begun since.
    bool IsOutdated(const Change& change) const { return change.Number != _change.Number; }
    /// Whether the view that this change shows wasn't taken away by another one.
    bool IsStillOpen(const View* view, const Change& change) const;
    /// Instead, when the destination isn't there.
    Engine::Routine Recover(ActionNode action, Engine::TablePtr parameters, std::string destination);
    Engine::Routine Relaunch(Engine::Ref<Engine::Scene> scene, std::string viewKey);

    /// What a camera shows may depend on the view.
    static void RefreshCameras(const std::string& viewKey);
    std::string GetDestination(const ActionNode& action) const;
    Engine::TablePtr MakeViewParameters(const Engine::TablePtr& parameters) const;

    void OnBackButtonReleased();
    void OnOrientationChange(std::string message);

    /// During a change.
    TouchInput::TouchLock _noTouches{TouchInput::TouchLock::Reach::EveryScreen};
    FlowManagerXMLData _graph;
    std::string _initialViewKey;

    std::unique_ptr<FlowStage> _stage;

    Change _change;
    bool _isTriggeringAction = false;
    bool _isLoading = false;
    int _unfinishedChanges = 0;
    /// How many views still have to report.
    int _nbClosingViews = 0;
    int _nbOpeningViews = 0;
    /// For the views that have opened in the meantime, once nothing happens any more.
    Engine::Event<> _whenOpened;
    /// Counts all reports.
    int _reports = 0;
    std::vector<std::shared_ptr<QueuedAction>> _queuedActions;
    bool _isReplaying = false;

    Engine::Ref<Platforms::IButton> _backButton;
    Engine::Ref<CloudSyncListener> _cloudSyncListener;
    std::string _lastActiveViewKey;
    std::string _lastUsedActionKey;
};

}  // namespace Vexly::Flow
