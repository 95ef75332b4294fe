#pragma once

#include <optional>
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
    bool IsRunning() const { return _run.has_value(); }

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

protected:
    /// An answer that finds nobody once this run has ended, though the state may run again.
    template <class F>
    auto WhileRunning(F answer) const {
        return Engine::WhileAlive(_run ? &*_run : nullptr, std::move(answer));
    }

private:
    std::string _stateId;
    std::string _nextStateID;
    Engine::Ref<Context> _currentContext;
    bool _isDone = false;
    std::optional<Engine::Tracked> _run;
};

}  // namespace Vexly::Patterns::States
