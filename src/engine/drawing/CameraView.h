#pragma once

#include <tuple>
#include <vector>

#include "engine/drawing/Camera.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/Renderer.h"

namespace Engine {

/// A renderer that a camera sees, with its turn.
struct Seen {
    const Renderer* renderer;
    int queue;
    long distance;
    int sortingOrder;
    std::size_t age;
    /// Where it may be on the target.
    PixelRect place;
    Matrix toCamera;

    auto Turn() const { return std::tuple(queue, -distance, sortingOrder, age); }
};

/// A camera with what it sees, in drawing order.
struct CameraView {
    Ref<Camera> camera;
    std::vector<Seen> seen;
};

CameraView LookThrough(Camera& camera);
/// What cameras draw one after the other.
Picture Describe(const std::vector<CameraView>& views);

}  // namespace Engine
