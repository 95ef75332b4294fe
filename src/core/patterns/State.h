#pragma once

#include <string>

#include "core/patterns/Observer.h"
#include "engine/base/Event.h"

namespace Vexly::Patterns::States {

class Context;

/// One state of a machine. It runs until it sets itself done; the context then goes on to the next one.
class State : public Observer::SubjectObserver {
public:
    void Fields(Engine::FieldVisitor& f) override;

    const std::string& GetStateId() const { return _stateId; }
    void SetStateId(std::string id) { _stateId = std::move(id); }
    void SetNextStateID(std::string id) { _nextStateID = std::move(id); }
    /// The state that follows. Override it to choose by what happened.
    virtual std::string GetNextStateId() { return _nextStateID; }

    bool IsDone() const { return _isDone; }
    void SetDone(bool isDone) { _isDone = isDone; }
    /// From OnBegin to OnEnd. Whether the component runs is Component::IsRunning.
    bool IsRunning() const { return _isRunning; }

    /// None until the context wakes.
    Context* GetCurrentContext() const { return _currentContext.Get(); }
    virtual void AssignContext(Context& context);

    /// Raised first of all, while the state still carries the flags of its last run.
    Engine::Event<State&> OnStateBegin;
    /// Raised once, when the state is left, and then forgotten.
    Engine::Event<> OnStateDone;

    // What the context calls.

    virtual void OnBegin();
    virtual void OnEnd();
    virtual void UpdateState() {}
    virtual void LateUpdateState() {}

private:
    std::string _stateId;
    std::string _nextStateID;
    Engine::Ref<Context> _currentContext;
    bool _isDone = false;
    bool _isRunning = false;
};

}  // namespace Vexly::Patterns::States
