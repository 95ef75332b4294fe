#include "core/patterns/State.h"

#include "core/patterns/Context.h"

namespace Vexly::Patterns::States {

void State::Fields(Engine::FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("_stateId", _stateId);
    f("_nextStateID", _nextStateID);
}

void State::AssignContext(Context& context) {
    _currentContext = context;
}

void State::OnBegin() {
    OnStateBegin(*this);
    _run.emplace();
    _isDone = false;
}

void State::OnEnd() {
    _run.reset();
    OnStateDone();
    OnStateDone.Clear();
}

}  // namespace Vexly::Patterns::States
