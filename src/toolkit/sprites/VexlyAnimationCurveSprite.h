#pragma once

#include <limits>

#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Sprites {

/// A sprite for animation clips, which can write numbers but call nothing: after every frame it takes over
/// those that are animated.
class VexlyAnimationCurveSprite : public VexlySprite {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnAfterFrame() override;

    bool IsAnimatingSpriteId = false;
    bool IsAnimatingAlpha = false;
    bool IsAnimatingRenderer = false;
    /// From this visibility on it is seen.
    float EnabledThreshold = 0.5f;

    float GetAnimationSpriteId() const { return _animationSpriteId; }
    void SetAnimationSpriteId(float id);
    /// 1 when it is seen, else 0.
    float GetRendererEnabled() const { return GetMeshRenderer().IsEnabled() ? 1 : 0; }
    void SetRendererEnabled(float visibility);

private:
    float _animationSpriteId = 0;
    float _isRendererEnabled = 1;
    /// Not a number at first, so that the first alpha counts as a change.
    float _previousAlpha = std::numeric_limits<float>::quiet_NaN();
};

}  // namespace Vexly::Sprites
