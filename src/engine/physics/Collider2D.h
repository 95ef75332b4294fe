#pragma once

#include <vector>

#include "engine/physics/Collider.h"

namespace Engine {

/// A flat shape in the x-y plane. Its depth doesn't matter when it is looked for.
class Collider2D : public Collider {
public:
    void Fields(FieldVisitor& f) override;

    Vector2 GetOffset() const { return _offset; }
    void SetOffset(Vector2 offset) { _offset = offset; }

private:
    Vector2 _offset;
};

class CorneredCollider2D : public Collider2D {
public:
    bool Covers(Vector2 point) const override;
    Bounds GetWorldBounds() const override;

private:
    /// In the object's own space, without the offset.
    virtual std::vector<Vector2> GetCorners() const = 0;
    std::vector<Vector3> GetWorldCorners() const;
};

class BoxCollider2D final : public CorneredCollider2D {
public:
    void Fields(FieldVisitor& f) override;

    Vector2 GetSize() const { return _size; }
    void SetSize(Vector2 size) { _size = size; }

private:
    std::vector<Vector2> GetCorners() const override;

    Vector2 _size{1, 1};
};

class PolygonCollider2D final : public CorneredCollider2D {
public:
    void Fields(FieldVisitor& f) override;

    const std::vector<Vector2>& GetPoints() const { return _points; }
    void SetPoints(std::vector<Vector2> points) { _points = std::move(points); }

private:
    std::vector<Vector2> GetCorners() const override { return _points; }

    std::vector<Vector2> _points;
};

/// Stays round on an object that is scaled unevenly: the larger scale counts.
class CircleCollider2D final : public Collider2D {
public:
    void Fields(FieldVisitor& f) override;

    void SetRadius(float radius) { _radius = radius; }

    bool Covers(Vector2 point) const override;
    Bounds GetWorldBounds() const override;

private:
    float GetWorldRadius() const;

    float _radius = 0.5f;
};

}  // namespace Engine
