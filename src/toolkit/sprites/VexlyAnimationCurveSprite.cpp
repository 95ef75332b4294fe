/*
 * Carries animated numbers over to the sprite after each frame, since writing a field alone
 * changes nothing on the screen. Each flag switches one of the three transfers on.
 */
#include "toolkit/sprites/VexlyAnimationCurveSprite.h"

#include <cmath>

namespace Vexly::Sprites {

void VexlyAnimationCurveSprite::Fields(Engine::FieldVisitor& f) {
    VexlySprite::Fields(f);
    f("EnabledThreshold", EnabledThreshold);
    f("_isAnimatingSpriteId", IsAnimatingSpriteId);
    f("_animationSpriteId", _animationSpriteId);
    f("_isAnimatingAlpha", IsAnimatingAlpha);
    f("_isAnimatingRenderer", IsAnimatingRenderer);
    f("_isRendererEnabled", _isRendererEnabled);
}

void VexlyAnimationCurveSprite::OnAfterFrame() {
    // Rounds, so that a curve's 2.9999 selects picture 3 and not 2.
    if (IsAnimatingSpriteId) SetSpriteId(static_cast<int>(std::lrint(_animationSpriteId)));
    // The comparison spares the vertex colours an update in frames where the alpha stands still.
    if (IsAnimatingAlpha && _previousAlpha != _alpha) {
        _previousAlpha = _alpha;
        SetAlpha(_alpha);
    }
    if (IsAnimatingRenderer) SetRendererEnabled(_isRendererEnabled);
}

void VexlyAnimationCurveSprite::SetAnimationSpriteId(float id) {
    _animationSpriteId = id;
    SetSpriteId(static_cast<int>(id));
}

void VexlyAnimationCurveSprite::SetRendererEnabled(float visibility) {
    _isRendererEnabled = visibility;
    GetMeshRenderer().SetEnabled(visibility >= EnabledThreshold);
}

}  // namespace Vexly::Sprites
