#pragma once

#include "core/patterns/Subject.h"
#include "engine/objects/Fields.h"

namespace Vexly::TouchInput::Components {

/// Base of what reacts to touches and can be observed. Subclasses own a touch component and implement its
/// interface.
class BaseTouchable : public Patterns::Observer::Subject {
public:
    void Fields(Engine::FieldVisitor& f) override {
        f("_isActive", _isActive);
        f("ActiveStateOverride", _isActiveStateOverride);
        f("GroupKey", _groupKey);
        f("ObjKey", _objKey);
    }

    /// An inactive one ignores touches.
    bool IsActive() const { return _isActive; }
    void SetIsActive(bool isActive) { _isActive = isActive; }
    /// Changes nothing while the override is on.
    void SetActive(bool isActive) {
        if (!_isActiveStateOverride) _isActive = isActive;
    }
    bool IsActiveStateOverride() const { return _isActiveStateOverride; }
    void SetActiveStateOverride(bool isOn) { _isActiveStateOverride = isOn; }

    /// For the owner of several; -1 when it belongs to nobody.
    int GetGroupKey() const { return _groupKey; }
    void SetGroupKey(int key) { _groupKey = key; }
    int GetObjKey() const { return _objKey; }
    void SetObjKey(int key) { _objKey = key; }

    /// Noted by subclasses while they are pressed.
    bool IsTouchLocked() const { return _isTouchLocked; }
    void SetTouchLocked(bool isLocked) { _isTouchLocked = isLocked; }

private:
    bool _isActive = true;
    bool _isActiveStateOverride = false;
    int _groupKey = -1;
    int _objKey = -1;
    bool _isTouchLocked = false;
};

}  // namespace Vexly::TouchInput::Components
