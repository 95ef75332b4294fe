#pragma once

#include <vector>

#include "engine/base/Color.h"
#include "engine/objects/Fields.h"

namespace Engine {

/// Colours that run into each other along a line from 0 to 1.
class Gradient {
public:
    struct Key {
        float place = 0;
        Color color;

        void Fields(FieldVisitor& f);
    };

    Gradient() = default;
    explicit Gradient(std::vector<Key> keys) : _keys(std::move(keys)) {}

    void Fields(FieldVisitor& f);

    /// Beyond the outermost keys their colours go on. White without any key.
    Color Evaluate(float place) const;

private:
    /// From the lowest place to the highest.
    std::vector<Key> _keys;
};

}  // namespace Engine
