#pragma once

#include "engine/base/Bounds.h"
#include "engine/objects/Component.h"

namespace Engine {

/// Where a scene object is. Left-handed: y up, +z away from the viewer; angles in degrees.
class Transform : public Component {
public:
    void Fields(FieldVisitor& f) override;

    Vector3 GetLocalPosition() const { return _position; }
    void SetLocalPosition(Vector3 position);
    Quaternion GetLocalRotation() const { return _rotation; }
    void SetLocalRotation(Quaternion rotation);
    Vector3 GetLocalEuler() const { return _rotation.ToEuler(); }
    void SetLocalEuler(Vector3 degrees) { SetLocalRotation(Quaternion::FromEuler(degrees)); }
    Vector3 GetLocalScale() const { return _scale; }
    void SetLocalScale(Vector3 scale);

    Vector3 GetPosition() const { return GetMatrix().Column(3); }
    void SetPosition(Vector3 position);
    Quaternion GetRotation() const;
    void SetRotation(Quaternion rotation);
    Vector3 GetEuler() const { return GetRotation().ToEuler(); }
    void SetEuler(Vector3 degrees) { SetRotation(Quaternion::FromEuler(degrees)); }
    /// Of the whole chain of parents; exact while no parent is both turned and scaled unevenly.
    Vector3 GetWorldScale() const;

    Vector3 GetRight() const { return GetRotation() * Vector3{1, 0, 0}; }
    Vector3 GetUp() const { return GetRotation() * Vector3{0, 1, 0}; }
    Vector3 GetForward() const { return GetRotation() * Vector3{0, 0, 1}; }
    /// Turns about an axis of its own.
    void Rotate(Vector3 localAxis, float degrees);

    /// From local to world.
    const Matrix& GetMatrix() const;
    Vector3 ToWorld(Vector3 localPoint) const { return GetMatrix().Point(localPoint); }
    Vector3 ToLocal(Vector3 worldPoint) const { return GetMatrix().Inverse().Point(worldPoint); }
    Vector3 VectorToWorld(Vector3 localVector) const { return GetMatrix().Direction(localVector); }
    Vector3 VectorToLocal(Vector3 worldVector) const { return GetMatrix().Inverse().Direction(worldVector); }

private:
    friend class SceneObject;
    const Transform* GetParent() const;
    void Moved();

    Vector3 _position;
    Quaternion _rotation;
    Vector3 _scale{1, 1, 1};
    mutable Matrix _matrix;
    mutable bool _isMatrixCurrent = false;
};

}  // namespace Engine
