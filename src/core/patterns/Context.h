#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/patterns/State.h"

namespace Vexly::Patterns::States {

/// A state machine: runs one of its states at a time. It begins when its owner sets the first state and stops
/// when a state names a successor that the list doesn't hold.
class Context : public Observer::SubjectObserver {
public:
    std::vector<Engine::Ref<State>> States;

    void Fields(Engine::FieldVisitor& f) override;

    /// Leaves the current state and begins the first one of that id.
    virtual void SetCurrentState(std::string_view stateId);
    State* GetCurrentState() const { return _currentState.Get(); }
    /// The id of the state that was left last.
    const std::string& GetPreviousStateId() const { return _previousStateId; }
    /// None when no state has the id.
    virtual State* GetState(std::string_view stateId) const;

    /// Holds all machines at once. PauseManager sets it.
    static bool IsPaused() { return s_isPaused; }
    static void SetPaused(bool isPaused) { s_isPaused = isPaused; }

    void OnCreated() override { AssignContextToAllStates(); }
    void OnFrame() override;
    void OnAfterFrame() override;

protected:
    virtual void AssignContextToAllStates();

private:
    Engine::Ref<State> _currentState;
    std::string _previousStateId;
    static inline bool s_isPaused = false;
};

}  // namespace Vexly::Patterns::States
