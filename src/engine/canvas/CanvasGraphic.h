#pragma once

#include "engine/canvas/Rectangle.h"
#include "engine/drawing/Clipping.h"

namespace Engine {

class UICanvas;

/// Something that a canvas shows: in its rectangle, in its own colour times a tint that fades over.
class CanvasGraphic : public Renderer {
public:
    void Fields(FieldVisitor& f) override;
    void OnCreated() override { GetObject().GetOrAdd<Rectangle>(); }
    void OnEnabled() override;
    void OnDisabled() override;

    Color GetColor() const { return _color; }
    void SetColor(Color color) { _color = color; }
    Color GetCrossFadeTint() const { return _tint; }
    /// Also while time stands still.
    void CrossFadeColor(Color tint, float seconds);
    /// Whether it takes fingers that come down on it.
    bool IsRaycastTarget() const { return _isRaycastTarget; }
    void SetRaycastTarget(bool isRaycastTarget) { _isRaycastTarget = isRaycastTarget; }

    Rectangle& GetRectangle() const;

    Color GetTint() const override { return _color * _tint; }
    Bounds GetLocalBounds() const override;
    Vector3 GetDrawingPlace() const override;
    const Clipping* GetClipping() const override { return _clipping.get(); }

    /// For the canvas alone.
    void JoinCanvas(UICanvas& canvas, std::shared_ptr<const Clipping> clipping);

private:
    Color _color = Color::White;
    bool _isRaycastTarget = true;
    Color _tint = Color::White;
    Color _wantedTint = Color::White;
    mutable Ref<Rectangle> _rectangle;
    Ref<UICanvas> _canvas;
    std::shared_ptr<const Clipping> _clipping;
};

}  // namespace Engine
