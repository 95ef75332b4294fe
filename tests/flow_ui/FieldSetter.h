/*
 * Lets a test write one field of a component by name, through a local visitor handed to the
 * component's own Fields.
 */
#pragma once

#include <string>

#include "engine/objects/Fields.h"

namespace Engine {

/// Sets fields as a scene does, by their names there:
///     SetField(fader, "_isVisibleOnAwake", false);
template <class Component, class T>
void SetField(Component& component, std::string_view name, T value) {
    struct Setter : FieldVisitor {
        std::string_view name;
        T& value;
        bool isFound = false;
        Setter(std::string_view name, T& value) : name(name), value(value) {}
        void Visit(std::string_view field, void* place, const FieldKind& kind) override {
            // Kinds are compared by address. A value of another kind skips the field and ends in
            // the error below, instead of being written through a wrong cast.
            if (field != name || &kind != &FieldKindOf<T>()) return;
            *static_cast<T*>(place) = value;
            isFound = true;
        }
    } setter(name, value);
    component.Fields(setter);
    if (!setter.isFound) throw Error("there is no field " + std::string(name) + " of this type");
}

}  // namespace Engine
