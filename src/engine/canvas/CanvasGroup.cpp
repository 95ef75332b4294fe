/*
 * Tells whether groups forbid the use of an object or let pointers through it, by walking from the
 * object itself up through its parents. One enabled group that says so is enough, so an inner
 * group can't lift what an outer one forbids. Controls below are updated when the group is
 * switched on or off or SetInteractable is called.
 */
#include "engine/canvas/CanvasGroup.h"

#include "engine/canvas/Selectable.h"

namespace Engine {

namespace {

template <class Test>
bool AnyGroupAround(const SceneObject& object, Test test) {
    for (const SceneObject* at = &object; at; at = at->GetParent()) {
        const auto* group = at->Get<CanvasGroup>();
        if (group && group->IsEnabled() && test(*group)) return true;
    }
    return false;
}

}  // namespace

void CanvasGroup::Fields(FieldVisitor& f) {
    f("blocksRaycasts", _blocksRaycasts);
    f("interactable", _isInteractable);
}

void CanvasGroup::SetInteractable(bool isInteractable) {
    // Set before the controls update, so that they find the new value.
    _isInteractable = isInteractable;
    UpdateControls();
}

void CanvasGroup::UpdateControls() const {
    for (Selectable* control : GetObject().GetAllBelow<Selectable>()) control->UpdateState();
}

bool CanvasGroup::IsInteractionForbidden(const SceneObject& object) {
    return AnyGroupAround(object, [](const CanvasGroup& group) { return !group.IsInteractable(); });
}

bool CanvasGroup::IsReachable(const SceneObject& object) {
    return !AnyGroupAround(object, [](const CanvasGroup& group) { return !group.BlocksRaycasts(); });
}

}  // namespace Engine
