#pragma once

#include "engine/drawing/Renderer.h"

namespace Vexly::UI::Components {

/// A box of any length: two ends, and between them a piece that is stretched or repeated.
class ScalableBox : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;

    /// Makes the box as long as this and a little longer.
    void UpdateBoxSize(float contentSize);

private:
    float GetLength(const Engine::SceneObject& piece) const;

    /// By which the box is longer than its content, as a share.
    float _extraPct = 0.2f;
    /// The content's length before the first frame, unless 0.
    float _defaultSize = 0;
    Engine::Ref<Engine::SceneObject> _leftPiece;
    Engine::Ref<Engine::SceneObject> _middlePiece;
    Engine::Ref<Engine::SceneObject> _rightPiece;
    /// Lies on the middle piece, where that ends; there the moving end is put.
    Engine::Ref<Engine::Transform> _expendAnchor;
    bool _isExpendingRight = true;
    bool _stretchTexture = false;
    bool _expandVertically = false;

    float _endsLength = 0;
    float _middleLength = 0;
};

}  // namespace Vexly::UI::Components
