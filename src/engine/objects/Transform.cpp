/*
 * Stores placement relative to the parent and derives world values by walking up the parents.
 * World setters convert to local values and go through the local setters, which mark cached
 * matrices as stale; GetMatrix rebuilds them when next asked.
 */
#include "engine/objects/Transform.h"

#include <cstring>
#include <utility>

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

namespace {

/// Whether that changes anything. A hair counts, too, as slow motion adds up.
template <class T>
bool Replace(T& value, const T& next) {
    // Compares bytes, so -0 in place of 0 counts as a change, while the same NaN again does not.
    bool isNew = std::memcmp(&value, &next, sizeof value) != 0;
    value = next;
    return isNew;
}

}  // namespace

void Transform::Fields(FieldVisitor& f) {
    f("position", _position);
    f("rotation", _rotation);
    f("scale", _scale);
}

const Transform* Transform::GetParent() const {
    const SceneObject* parent = GetObject().GetParent();
    return parent ? &parent->GetTransform() : nullptr;
}

// A current matrix implies current ones all the way up. Nothing below a stale one can be current,
// so the walk ends there, and repeated moves between two reads cost little.
void Transform::Moved() {
    // Whoever asks for a child's matrix brings its parents' up to date, too.
    if (!std::exchange(_isMatrixCurrent, false)) return;
    for (SceneObject* child : GetObject().GetChildren()) child->GetTransform().Moved();
}

void Transform::SetLocalPosition(Vector3 position) {
    if (Replace(_position, position)) Moved();
}

void Transform::SetLocalRotation(Quaternion rotation) {
    if (Replace(_rotation, rotation.Normalized())) Moved();
}

void Transform::SetLocalScale(Vector3 scale) {
    if (Replace(_scale, scale)) Moved();
}

void Transform::SetPosition(Vector3 position) {
    const Transform* parent = GetParent();
    // With an unturned, unscaled parent at x = 10, world x = 12 becomes local x = 2.
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

Quaternion Transform::GetRotation() const {
    const Transform* parent = GetParent();
    return parent ? parent->GetRotation() * _rotation : _rotation;
}

void Transform::SetRotation(Quaternion rotation) {
    const Transform* parent = GetParent();
    // Solves parent * local = wanted for local, so the inverse must stand on the left.
    SetLocalRotation(parent ? parent->GetRotation().Inverse() * rotation : rotation);
}

Vector3 Transform::GetWorldScale() const {
    const Transform* parent = GetParent();
    return parent ? Scale(parent->GetWorldScale(), _scale) : _scale;
}

void Transform::Rotate(Vector3 localAxis, float degrees) {
    // Multiplied on the right, the turn is about the object's own axis, not the parent's.
    SetLocalRotation(_rotation * Quaternion::FromAxis(localAxis, degrees));
}

const Matrix& Transform::GetMatrix() const {
    if (!_isMatrixCurrent) {
        _matrix = Matrix::FromPlacement(_position, _rotation, _scale);
        if (const Transform* parent = GetParent()) _matrix = parent->GetMatrix() * _matrix;
        _isMatrixCurrent = true;
    }
    return _matrix;
}

}  // namespace Engine
