/*
 * The parts of a component that need its object: names and the transform are the object's own,
 * while waking, resting and routines are passed on to Lifecycle and Routines.
 */
#include "engine/objects/Component.h"

#include "engine/base/Log.h"
#include "engine/objects/Lifecycle.h"

namespace Engine {

Transform& Component::GetTransform() const {
    return _object->GetTransform();
}

const std::string& Component::GetName() const {
    return _object->GetName();
}

void Component::SetName(std::string name) {
    _object->SetName(std::move(name));
}

void Component::SetEnabled(bool isEnabled) {
    if (_isEnabled == isEnabled) return;
    // Kept even while the object is inactive; only the waking is left out then.
    _isEnabled = isEnabled;
    if (!isEnabled)
        Lifecycle::Rest(*this);
    else if (_object->IsActiveInScene())
        Lifecycle::Wake(*this);
}

RoutineHandle Component::Start(Routine routine) {
    if (!_object->IsActiveInScene()) {
        Log::Error("A routine can't start on \"" + GetName() + "\", which is not active");
        // The caller gets an empty handle, not an exception.
        return {};
    }
    return Routines::Start(*this, std::move(routine));
}

void Component::StopRoutines() {
    Routines::StopAll(*this);
}

}  // namespace Engine
