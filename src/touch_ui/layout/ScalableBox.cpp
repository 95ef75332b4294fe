/*
 * Fits a three-piece box to its content. The first frame measures the pieces, and UpdateBoxSize
 * then gives the middle piece the length that the two ends leave over. It needs those
 * measurements, since it divides by the middle piece's length.
 */
#include "touch_ui/layout/ScalableBox.h"

#include <cmath>

namespace Vexly::UI::Components {

void ScalableBox::Fields(Engine::FieldVisitor& f) {
    f("ExtraPct", _extraPct);
    f("DefaultSize", _defaultSize);
    f("LeftPiece", _leftPiece);
    f("MiddlePiece", _middlePiece);
    f("RightPiece", _rightPiece);
    f("ExpendAnchor", _expendAnchor);
    f("IsExpendingRight", _isExpendingRight);
    f("StretchTexture", _stretchTexture);
    f("ExpandVertically", _expandVertically);
}

void ScalableBox::OnFirstFrame() {
    _endsLength = GetLength(*_leftPiece) + GetLength(*_rightPiece);
    _middleLength = GetLength(*_middlePiece);
    if (_defaultSize > 0) UpdateBoxSize(_defaultSize);
}

float ScalableBox::GetLength(const Engine::SceneObject& piece) const {
    Engine::Vector3 size = Engine::Ref(piece.GetBelow<Engine::Renderer>())->GetBounds().Size();
    return _expandVertically ? size.y : size.x;
}

void ScalableBox::UpdateBoxSize(float contentSize) {
    // With ends of 2 together, a middle of 4 and 0.2 extra, content of 10 gives (12 - 2) / 4 =
    // 2.5. Content shorter than the ends gives 0.
    float count = std::max(contentSize * (1 + _extraPct) - _endsLength, 0.0f) / _middleLength;
    if (!_stretchTexture && count > 0) {
        // Only whole repeats are shown, so 2.5 becomes 3 and the box gets longer than asked.
        count = std::ceil(count);
        auto material = Engine::Ref(_middlePiece->GetBelow<Engine::Renderer>())->GetMaterial();
        float rows = material->GetTextureScale(Engine::Shader::MainTexture).y;
        material->SetTextureScale(Engine::Shader::MainTexture, {count, rows});
    }
    Engine::Transform& middle = _middlePiece->GetTransform();
    Engine::Vector3 scale = middle.GetLocalScale();
    middle.SetLocalScale({count, scale.y, scale.z});
    const auto& end = _isExpendingRight ? _rightPiece : _leftPiece;
    // The anchor moves with the middle piece, so it is read after the scaling.
    end->GetTransform().SetPosition(_expendAnchor->GetPosition());
}

}  // namespace Vexly::UI::Components
