#pragma once

#include "engine/canvas/EventSystem.h"

namespace Vexly::UI::Navigation {

/// Beside an event system: puts a copy of its template on the control that the keys have selected. Fingers
/// need no mark and leave none.
class SelectionMark : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("_markTemplate", _markTemplate); }
    void OnAfterFrame() override;
    void OnDisabled() override { Mark(nullptr); }

private:
    void Mark(Engine::SceneObject* control);

    Engine::Ref<Engine::SceneObject> _markTemplate;
    Engine::Ref<Engine::SceneObject> _mark;
};

}  // namespace Vexly::UI::Navigation
