#pragma once

#include <functional>

#include "engine/base/Event.h"
#include "engine/base/Value.h"
#include "engine/objects/Component.h"

namespace Vexly::Flow {

/// Covers a change of screens. It is busy until it is fully shown, and again until it is fully hidden. This
/// one needs no time for either.
class LoadingScreen : public Engine::Component {
public:
    using Callback = std::function<void()>;

    /// Once each, when it is next fully shown, or hidden.
    Engine::Event<> ShowDelegate;
    Engine::Event<> HideDelegate;

    void Fields(Engine::FieldVisitor& f) override;

    virtual void Show(const Callback& show, const Engine::TablePtr& flowParameters);
    virtual void Hide(const Callback& hide);

    bool IsBusy() const { return _isBusy; }
    bool IsDestroyedOnHidden() const { return _destroyOnHidden; }
    void SetDestroyOnHidden(bool destroyOnHidden) { _destroyOnHidden = destroyOnHidden; }
    void SetDeactivateAfterLoading(bool deactivate) { _deactivateAfterLoading = deactivate; }
    /// Of the action that showed it.
    const Engine::TablePtr& GetFlowParameters() const { return _flowParameters; }

protected:
    void SetIsBusy(bool isBusy) { _isBusy = isBusy; }
    /// An override calls OnShown when the screen is fully shown.
    virtual void StartShowSequence() { OnShown(); }
    /// An override calls OnHidden when the screen is gone.
    virtual void StartHideSequence() { OnHidden(); }
    virtual void OnShown();
    virtual void OnHidden();

private:
    bool _destroyOnHidden = false;
    bool _deactivateAfterLoading = true;
    bool _isBusy = false;
    Engine::TablePtr _flowParameters;
};

}  // namespace Vexly::Flow
