#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/EnumNames.h"
#include "flow_ui/flow/ViewComponent.h"

namespace Vexly::Analytics {
class TelemetryContext;
}

namespace Vexly::Flow {

/// The numbers are those that observers store. Gaining the focus is an opening, too.
enum class ViewStateId { Loaded, Opening, Opened, Closing, Closed, FocusLosing, FocusLost };
constexpr auto EnumNames(ViewStateId) {
    using enum ViewStateId;
    return std::to_array<Engine::EnumName<ViewStateId>>({{Loaded, "Loaded"},
                                                         {Opening, "Opening"},
                                                         {Opened, "Opened"},
                                                         {Closing, "Closing"},
                                                         {Closed, "Closed"},
                                                         {FocusLosing, "FocusLosing"},
                                                         {FocusLost, "FocusLost"}});
}

/// A screen of the game: a component on the object, in a scene of its own, that the flow graph names. The
/// flow manager takes it through its states; the view passes every step on to its components, tells its
/// observers, and reports when it has opened, closed, gained or lost the focus. Nothing else happens in the
/// flow before it does.
class View : public Patterns::Observer::SubjectObserver {
public:
    /// In the flow graph. Known from OnViewLoading on.
    std::string Key;
    /// While it is set, the view isn't shown yet.
    bool IsLoading = false;

    ViewStateId GetState() const { return _state; }
    /// From its loading until it loses the focus or closes.
    bool HasFocus() const { return _state <= ViewStateId::Opened; }
    /// For whoever wants something on this screen alone: alive until the player leaves it, though it may be
    /// shown again.
    Engine::LifeToken GetVisit() const { return Engine::LifeToken(_visit ? &*_visit : nullptr); }
    /// It closes, or has closed.
    bool IsLeaving() const { return _state == ViewStateId::Closing || _state == ViewStateId::Closed; }
    /// The view that was current, and the action that was used, when this one was loaded.
    const std::string& GetFromViewKey() const { return _fromViewKey; }
    const std::string& GetFromActionKey() const { return _fromActionKey; }
    /// What the latest step brought along; none before the first.
    const Engine::TablePtr& GetParameters() const { return _parameters; }
    /// None when it is missing.
    Engine::Value GetParameter(const std::string& parameterKey) const;
    /// None before the view has opened.
    const std::shared_ptr<Analytics::TelemetryContext>& GetTelemetryContext() const {
        return _telemetryContext;
    }
    const std::vector<Engine::Ref<ViewComponent>>& GetViewComponents() const { return _components; }

    void StartLoading() { IsLoading = true; }
    void StopLoading() { IsLoading = false; }
    /// Finds the components anew, those on inactive objects too.
    void InitViewComponents();

    void OnCreated() override;

    /// Whether actions that waited for their turn are carried out on this view.
    virtual bool HandlesQueuedActions() const { return true; }

    // What the flow manager calls.

    /// The view's object was found, and isn't on the screen yet.
    virtual void OnViewLoading(const Engine::TablePtr& parameters);
    virtual void OnViewLoaded(const Engine::TablePtr& parameters);
    virtual void OpenView(const Engine::TablePtr& parameters);
    virtual void GainFocus(const Engine::TablePtr& parameters);
    virtual void CloseView(const Engine::TablePtr& parameters);
    virtual void LoseFocus(const Engine::TablePtr& parameters);
    /// Instead of opening, when an action leads to the view that is on top already.
    virtual void HandleAction(const std::string& action, const Engine::TablePtr& parameters);
    /// Before any action while this view is current. False keeps it from happening.
    virtual bool OnTriggerAction(const std::string& action, const Engine::TablePtr& parameters);

    // A view with a transition of its own overrides one of these four, and calls what stands behind it when
    // the transition has ended.

    virtual void StartOpeningSequence();       // OnViewOpened
    virtual void StartFocusGainingSequence();  // OnFocusGain
    virtual void StartClosingSequence();       // OnViewClosed
    virtual void StartFocusLosingSequence();   // OnFocusLost

    virtual void OnViewOpened();
    virtual void OnFocusGain();
    virtual void OnViewClosed();
    virtual void OnFocusLost();

protected:
    /// Whether the view has work to do before it can be shown.
    virtual bool GetInitialLoadingState() const { return false; }

private:
    void Enter(ViewStateId state);
    void Enter(ViewStateId state, const Engine::TablePtr& parameters);
    /// Calls the same step of every component that still exists.
    template <class... Parameters, class... Arguments>
    void Forward(void (ViewComponent::*step)(Parameters...), const Arguments&... arguments);

    void StartTelemetry();
    void EndTelemetry();

    ViewStateId _state = ViewStateId::Closed;
    std::optional<Engine::Tracked> _visit;
    Engine::TablePtr _parameters;
    std::vector<Engine::Ref<ViewComponent>> _components;
    std::shared_ptr<Analytics::TelemetryContext> _telemetryContext;
    std::string _fromViewKey;
    std::string _fromActionKey;
};

}  // namespace Vexly::Flow
