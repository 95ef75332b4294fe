#pragma once

#include "engine/drawing/Clipping.h"
#include "engine/objects/Component.h"

namespace Engine {

/// Shows what stands below it only within the shape of the graphic beside it. The shape itself is not seen
/// when that graphic is disabled.
class CanvasMask : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override { OnEnabled(); }

    // For the canvas alone.

    /// What cuts the objects below.
    const std::shared_ptr<Clipping>& ClipWithin(std::shared_ptr<const Clipping> outer);
    /// Follows the mask as it moves. Outer masks come first.
    virtual void UpdateClipping();

protected:
    const Clipping* GetOuter() const { return _outer.get(); }
    Clipping& GetInner() const { return *_inner; }

private:
    std::shared_ptr<const Clipping> _outer;
    std::shared_ptr<Clipping> _inner;
};

/// Shows what stands below it only within its rectangle.
class CanvasRectMask : public CanvasMask {
public:
    void UpdateClipping() override;
};

}  // namespace Engine
