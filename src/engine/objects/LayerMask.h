/*
 * Holds a set of layers as one bit per layer number and reads it from a list of layer names.
 */
#pragma once

#include "engine/objects/Fields.h"
#include "engine/objects/Layers.h"

namespace Engine {

/// A set of layers.
struct LayerMask {
    // Every layer is in the set until content says otherwise.
    unsigned bits = ~0u;

    constexpr bool Contains(int layer) const { return bits >> layer & 1u; }
    constexpr bool operator==(const LayerMask&) const = default;
};

/// Content writes a list of layer names.
template <>
struct FieldTraits<LayerMask> {
    static void Read(LayerMask& field, const Value& value, FieldReader&) {
        unsigned bits = 0;
        for (const Value& name : FieldReading::ListOf(value)) {
            int layer = Layers::IndexOf(FieldReading::Text(name));
            if (layer < 0) throw FormatError("there is no layer \"" + FieldReading::Text(name) + "\"");
            // "Default" and "UI" give 1 | 32 = 33, and an empty list gives 0. The field is written
            // only after the loop, so an unknown name leaves it unchanged.
            bits |= 1u << layer;
        }
        field.bits = bits;
    }
};

}  // namespace Engine
