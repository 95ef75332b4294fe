#pragma once

#include "engine/canvas/CanvasGraphic.h"
#include "engine/canvas/Layout.h"
#include "engine/drawing/Sprite.h"

namespace Engine {

/// A sprite that fills its rectangle. Without one it is a plain area.
class CanvasImage : public CanvasGraphic, public LayoutSource {
public:
    CanvasImage();

    void Fields(FieldVisitor& f) override;

    const std::shared_ptr<Sprite>& GetSprite() const { return _sprite; }
    void SetSprite(std::shared_ptr<Sprite> sprite);
    /// Whether the sprite keeps its proportions within the rectangle.
    void SetPreservesAspect(bool preservesAspect) { _preservesAspect = preservesAspect; }

    const Mesh* GetMesh() const override;
    const Texture* GetTexture() const override { return _sprite ? _sprite->GetTexture().get() : nullptr; }
    /// The sprite's pixels.
    float GetPreferredSize(Axis axis) const override;

private:
    struct Look {
        Rect place;
        std::shared_ptr<Sprite> sprite;
        float corner = 0;

        bool operator==(const Look&) const = default;
    };
    Rect GetPlace() const;
    void UpdateMesh() const;

    std::shared_ptr<Sprite> _sprite;
    bool _preservesAspect = false;
    /// Above 0 the quarters of the sprite become corners of this size, and its middle lines are drawn out
    /// between them: a disc makes a box with round corners.
    float _cornerSize = 0;
    mutable Look _shown;
    mutable Mesh _mesh;
};

}  // namespace Engine
