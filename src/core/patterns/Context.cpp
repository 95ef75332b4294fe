/*
 * Runs one state at a time: each frame asks whether the current one is done, moves on to the
 * successor it names, and updates whichever is then current.
 */
#include "core/patterns/Context.h"

namespace Vexly::Patterns::States {

void Context::Fields(Engine::FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("States", States);
}

void Context::AssignContextToAllStates() {
    // Empty entries go first, because the loop below calls each state unchecked.
    std::erase(States, nullptr);
    for (const auto& state : States) state->AssignContext(*this);
}

State* Context::GetState(std::string_view stateId) const {
    for (const auto& state : States) {
        if (state && state->GetStateId() == stateId) return state.Get();
    }
    return nullptr;
}

void Context::SetCurrentState(std::string_view stateId) {
    // The id may belong to the state that is about to change.
    std::string id(stateId);
    if (_currentState) {
        _currentState->OnEnd();
        // Tested again because OnEnd may itself have changed the current state.
        _previousStateId = _currentState ? _currentState->GetStateId() : "";
    }
    _currentState = GetState(id);
    if (_currentState) _currentState->OnBegin();
}

void Context::OnFrame() {
    if (s_isPaused || !_currentState) return;
    // A new state gets its first update in this same frame. An unknown successor leaves none,
    // hence the second test.
    if (_currentState->IsDone()) SetCurrentState(_currentState->GetNextStateId());
    if (_currentState) _currentState->UpdateState();
}

void Context::OnAfterFrame() {
    if (!s_isPaused && _currentState) _currentState->LateUpdateState();
}

}  // namespace Vexly::Patterns::States
