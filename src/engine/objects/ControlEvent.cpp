/*
 * Shows a call's fields to visitors, and raises an event by sending each call's operation and
 * argument to its target.
 */
#include "engine/objects/ControlEvent.h"

namespace Engine {

void ControlCall::Fields(FieldVisitor& f) {
    f("target", Target);
    f("operation", Operation);
    f("argument", Argument);
}

void Raise(const ControlEvent& event) {
    for (const ControlCall& call : event) {
        if (call.Target) SendMessage(*call.Target, call.Operation, call.Argument);
    }
}

}  // namespace Engine
