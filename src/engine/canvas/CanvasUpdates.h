#pragma once

namespace Engine {

enum class CanvasStage { BeforeLayout, Layout, AfterLayout };

/// Wants to hear of one pass of the canvases.
class CanvasElement {
public:
    virtual void Rebuild(CanvasStage stage) = 0;
    virtual void LayoutComplete() = 0;

protected:
    ~CanvasElement() = default;
};

/// The one pass of each frame that brings all canvases up to date, before the cameras draw.
namespace CanvasUpdates {

/// For the next pass alone.
void Register(CanvasElement& element);
void Unregister(CanvasElement& element);

/// At once, for who can't wait until the end of the frame. Does nothing from within a pass.
void Run();

}  // namespace CanvasUpdates

/// Makes the canvas known to content and gives it its places in the frame.
void RegisterCanvas();

}  // namespace Engine
