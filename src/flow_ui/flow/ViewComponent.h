#pragma once

#include <string>

#include "core/patterns/Observer.h"

namespace Vexly::Flow {

class View;

/// A part of a screen, on the view's object or below it, that lives through the same steps as the view.
class ViewComponent : public Patterns::Observer::SubjectObserver {
public:
    View* GetCurrentView() const { return _view.Get(); }
    void SetCurrentView(View* view);

    /// False keeps the action from happening.
    virtual bool OnTriggerAction(const std::string& /*action*/, const Engine::TablePtr& /*parameters*/) {
        return true;
    }
    virtual void HandleAction(const std::string& /*action*/, const Engine::TablePtr& /*parameters*/) {}

    virtual void OnViewLoading(const Engine::TablePtr& /*parameters*/) {}
    virtual void OnViewLoaded(const Engine::TablePtr& /*parameters*/) {}
    virtual void OpenView(const Engine::TablePtr& /*parameters*/) {}
    virtual void GainFocus(const Engine::TablePtr& /*parameters*/) {}
    virtual void CloseView(const Engine::TablePtr& /*parameters*/) {}
    virtual void LoseFocus(const Engine::TablePtr& /*parameters*/) {}

    // The view doesn't wait for what these start.

    virtual void StartOpeningSequence() {}
    virtual void StartFocusGainingSequence() {}
    virtual void StartClosingSequence() {}
    virtual void StartFocusLosingSequence() {}

    virtual void OnViewOpened() {}
    virtual void OnFocusGain() {}
    virtual void OnViewClosed() {}
    virtual void OnFocusLost() {}

private:
    Engine::Ref<View> _view;
};

}  // namespace Vexly::Flow
