#pragma once

#include <string>

#include "engine/base/Ref.h"

namespace Engine {

class FieldVisitor;

/// What scenes and documents name and the game destroys: scene objects, their components, settings assets.
class Object : public Tracked {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    virtual const std::string& GetName() const = 0;
    virtual void SetName(std::string name) = 0;

    /// The one list of what content may set and what a copy takes along.
    virtual void Fields(FieldVisitor&) {}

private:
    friend class Lifecycle;
    bool _isMarkedDestroyed = false;
};

/// Marks it. The object and all references to it stay valid until the end of the frame's updates; then every
/// reference reads as none.
void Destroy(Object& object);
inline void Destroy(Object* object) {
    if (object) Destroy(*object);
}
template <class T>
void Destroy(const Ref<T>& object) {
    Destroy(object.Get());
}

/// References read as none when this returns; code of the object that is still running finishes safely.
void DestroyNow(Object& object);

}  // namespace Engine
