#pragma once

#include <functional>

#include "engine/canvas/CanvasGraphic.h"
#include "engine/frame/Tween.h"

namespace Vexly::UI::Utilities {

/// Fades graphics in and out together. Unless told otherwise, they take fingers only while they are seen.
class GraphicFader : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;

    void FadeIn();
    void FadeOut();
    void CrossFadeAlpha(float targetAlpha, float duration, Engine::Ease easeType,
                        const std::function<void()>& onComplete);

    /// Of the first graphic; 0 when there is none.
    float GetAlpha() const;
    void SetAlpha(float alpha);
    void SetTargetGraphicRaycastsEnabled(bool isEnabled);

private:
    std::vector<Engine::Ref<Engine::CanvasGraphic>> _targetGraphics;
    Engine::Ease _easeInType = Engine::Ease::InQuad;
    Engine::Ease _easeOutType = Engine::Ease::OutQuad;
    bool _isVisibleOnAwake = true;
    bool _toggleRaycastTarget = true;
    float _easeInDuration = 0.25f;
    float _easeOutDuration = 0.25f;
    float _maxAlpha = 1;
    float _minAlpha = 0;
};

}  // namespace Vexly::UI::Utilities
