#pragma once

namespace Vexly::UI::Components {

/// How content follows a finger along one axis, and drifts on after a flick. Every operation tells how far
/// the content moves.
class DragDrift {
public:
    void Begin(float position);
    /// The first pixels of a drag move nothing: the finger may still mean a tap.
    float Move(float position);
    /// A quick finger lets the content drift.
    void End();
    float Drift(float seconds);
    void StopDrift() { _isDrifting = false; }

    bool IsDragging() const { return _isDragging; }
    bool IsDrifting() const { return _isDrifting; }

    /// Screens so dense that a finger's way counts half.
    static bool IsRunning4XResolution();

private:
    float _lastPosition = 0;
    double _lastTime = 0;
    /// In units each second.
    float _speed = 0;
    bool _isDragging = false;
    bool _isDrifting = false;
};

}  // namespace Vexly::UI::Components
