#pragma once

#include <vector>

#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/Selectable.h"
#include "engine/platform/Input.h"

namespace Engine {

/// How the direction keys repeat while they are held; beside an event system.
class InputModule : public Component {
public:
    void Fields(FieldVisitor& f) override;

    float GetActionsPerSecond() const { return _actionsPerSecond; }
    float GetRepeatDelay() const { return _repeatDelay; }

private:
    float _actionsPerSecond = 10;
    float _repeatDelay = 0.5f;
};

/// Brings fingers and keys to the canvases. Every canvas screen has its own; the one enabled last works.
class EventSystem : public Component {
public:
    /// Something is selected from now on, on whichever screen.
    inline static Event<SceneObject&> Selected;

    void Fields(FieldVisitor& f) override;
    /// Whoever steers with keys goes on where they left.
    void OnEnabled() override;
    /// Pointers that are down leave what they hold without using it.
    void OnDisabled() override;

    /// None when no event system is enabled.
    static EventSystem* GetCurrent();
    /// A finger that comes now was meant for the screen that has just closed: children tap twice.
    static bool HasJustClosed();

    /// The object whose control the keys use.
    SceneObject* GetSelected() const { return _selected.Get(); }
    /// Tells the old control and the new one; none clears the selection.
    void SetSelected(SceneObject* object);
    /// The keys begin there when nothing is selected.
    void SetFirstSelected(SceneObject* object) { _firstSelected = object; }
    int GetPixelDragThreshold() const { return _pixelDragThreshold; }
    void SetPixelDragThreshold(int pixels) { _pixelDragThreshold = pixels; }

    /// Controls that the keys could select now.
    static std::vector<Selectable*> FindReachable();
    /// The frontmost graphic that takes a pointer there, or none.
    static CanvasGraphic* FindAt(Vector2 screenPosition);

    /// Takes in what fingers and keys do in this frame.
    void Advance();

private:
    struct Pointer {
        PointerEvent event;
        Ref<Selectable> pressed;
        Ref<Component> dragged;
        bool isInside = false;
        /// Until something else takes the pointer over.
        bool canClick = true;
    };

    void Follow(const Touch& touch);
    void Press(const Touch& touch);
    /// A control belongs to the first finger on it.
    bool IsHeld(const Selectable* control) const;
    void Move(Pointer& pointer, Vector2 position);
    void BeginDrag(Pointer& pointer);
    void Release(Pointer& pointer);
    void Cancel(Pointer& pointer);
    void SetInside(Pointer& pointer, bool isInside);
    void FollowKeys();
    void PressDirection(SelectableDirection direction);
    /// Where the keys begin while nothing is selected.
    SceneObject* FindStart() const;

    Ref<SceneObject> _selected;
    Ref<SceneObject> _lastSelected;
    Ref<SceneObject> _firstSelected;
    int _pixelDragThreshold = 10;
    /// In seconds. Fingers that come sooner press nothing: they were meant for what was there before.
    float _pressDelay = 0;
    double _pressableFrom = 0;
    /// Since it was enabled. What is made ready out of sight never does.
    bool _hasWorked = false;
    std::vector<Pointer> _pointers;
    float _heldSeconds = 0;
};

}  // namespace Engine
