#pragma once

#include <array>

#include "engine/objects/SceneObject.h"

namespace Engine {

enum class Axis { Horizontal, Vertical };

constexpr float& Along(Vector2& v, Axis axis) {
    return axis == Axis::Horizontal ? v.x : v.y;
}
constexpr float Along(const Vector2& v, Axis axis) {
    return axis == Axis::Horizontal ? v.x : v.y;
}

/// A transform with a size, held by anchors: places in the rectangle of the parent, in shares from its bottom
/// left. It follows its own setters at once; what stands in it follows when the canvas is laid out. Moving
/// the transform moves the rectangle.
class Rectangle : public Component {
public:
    void Fields(FieldVisitor& f) override;
    void OnEnabled() override { MarkForLayout(); }
    void OnDisabled() override { MarkForLayout(); }

    Vector2 GetAnchorMin() const { return _anchorMin; }
    Vector2 GetAnchorMax() const { return _anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    /// The point, in shares of the rectangle, that stands on the object's position.
    Vector2 GetPivot() const { return _pivot; }
    void SetPivot(Vector2 pivot);
    /// From the pivot's place between the anchors to the pivot.
    Vector2 GetOffset() const;
    void SetOffset(Vector2 offset);

    Vector2 GetSize() const;
    float GetWidth() const { return GetSize().x; }
    float GetHeight() const { return GetSize().y; }
    /// Keep the anchors.
    void SetSize(Vector2 size);
    void SetWidth(float width) { SetSize({width, GetHeight()}); }
    void SetHeight(float height) { SetSize({GetWidth(), height}); }
    /// Beyond the space between the anchors.
    Vector2 GetExtraSize() const { return _extraSize; }
    void SetExtraSize(Vector2 size) { SetSize(GetSize() + size - _extraSize); }

    /// In the object's own space, around the pivot.
    Rect GetRect() const;
    /// Bottom left, top left, top right, bottom right.
    std::array<Vector3, 4> GetWorldCorners() const;
    Bounds GetWorldBounds() const;

    Rectangle* GetParent() const;
    /// Whoever changes what a layout depends on calls this.
    void MarkForLayout() const;

    // For layouts alone.

    /// Takes over where somebody moved the transform.
    void AdoptMove() { _offset = GetOffset(); }
    /// Puts one axis at a distance from the parent's left or top edge.
    void PlaceAlong(Axis axis, float start, float length);
    void Follow(const Rectangle* parent);
    /// Whether it has another size than at the last call.
    bool WasResized();

private:
    Vector2 GetAnchorPoint(const Rect& room) const;
    bool WasMoved() const;
    void Changed();

    Vector2 _anchorMin{0.5f, 0.5f};
    Vector2 _anchorMax{0.5f, 0.5f};
    Vector2 _pivot{0.5f, 0.5f};
    Vector2 _offset;
    Vector2 _extraSize{100, 100};

    bool _isPlaced = false;
    Vector2 _place;
    /// Only to compare.
    const Rectangle* _followed = nullptr;
    Vector2 _size;
    Vector2 _reportedSize{-1, -1};
};

/// For components beside a rectangle.
class RectangleListener {
public:
    /// The layout has given the rectangle another size.
    virtual void OnSizeChanged() = 0;

protected:
    ~RectangleListener() = default;
};

}  // namespace Engine
