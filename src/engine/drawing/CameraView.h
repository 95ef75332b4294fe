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
    /// Less for what is further away.
    long nearness;
    int sortingOrder;
    std::size_t age;
    /// Where it may be on the target.
    PixelRect place;
    Matrix toCamera;
    /// One number for everything that its look depends on, but for edits of its main texture.
    std::uint64_t look;

    auto Turn() const { return std::tuple(queue, nearness, sortingOrder, age); }
};

/// A camera with what it sees, in drawing order.
struct CameraView {
    Ref<Camera> camera;
    std::vector<Seen> seen;
    /// Goes on where another view of the camera ended, and wipes nothing away.
    bool isContinued = false;
};

CameraView LookThrough(Camera& camera);
/// What cameras draw one after the other.
Picture Describe(const std::vector<CameraView>& views);
/// Draws a part of what the cameras see, and nothing outside of it.
void DrawPart(RenderTexture& target, const std::vector<CameraView>& views, const PixelRect& part);

}  // namespace Engine
