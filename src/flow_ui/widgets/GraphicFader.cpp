/*
 * Fades a list of graphics by running one alpha value and writing it to all of them. FadeIn and
 * FadeOut pass their limit, duration and easing to CrossFadeAlpha, which starts from the alpha of
 * the first graphic. Raycasts are switched in the callback for the end of the fade, so graphics
 * that fade out still take them until then.
 */
#include "flow_ui/widgets/GraphicFader.h"

namespace Vexly::UI::Utilities {

void GraphicFader::Fields(Engine::FieldVisitor& f) {
    f("_targetGraphics", _targetGraphics);
    f("_easeInType", _easeInType);
    f("_easeOutType", _easeOutType);
    f("_isVisibleOnAwake", _isVisibleOnAwake);
    f("_toggleRaycastTarget", _toggleRaycastTarget);
    f("_easeInDuration", _easeInDuration);
    f("_easeOutDuration", _easeOutDuration);
    f("_maxAlpha", _maxAlpha);
    f("_minAlpha", _minAlpha);
}

void GraphicFader::OnFirstFrame() {
    // Graphics that start visible keep the alpha and the raycast setting they already have.
    if (_isVisibleOnAwake) return;
    SetAlpha(_minAlpha);
    if (_toggleRaycastTarget) SetTargetGraphicRaycastsEnabled(false);
}

void GraphicFader::FadeIn() {
    CrossFadeAlpha(_maxAlpha, _easeInDuration, _easeInType, [this] {
        if (_toggleRaycastTarget) SetTargetGraphicRaycastsEnabled(true);
    });
}

void GraphicFader::FadeOut() {
    CrossFadeAlpha(_minAlpha, _easeOutDuration, _easeOutType, [this] {
        if (_toggleRaycastTarget) SetTargetGraphicRaycastsEnabled(false);
    });
}

void GraphicFader::CrossFadeAlpha(float targetAlpha, float duration, Engine::Ease easeType,
                                  const std::function<void()>& onComplete) {
    // An earlier fade has to stop first, or two tweens would write the alpha in turn. The new one
    // goes on from the current value: turned round at 0.4, a fade in runs from 0.4 to 1 and still
    // takes its full duration.
    Engine::Tweens::Kill(*this);
    Engine::Tweens::Value(*this, GetAlpha(), targetAlpha, duration, [this](float alpha) { SetAlpha(alpha); })
        .SetEase(easeType)
        .OnDone(onComplete);
}

float GraphicFader::GetAlpha() const {
    bool hasAny = !_targetGraphics.empty() && _targetGraphics.front();
    return hasAny ? _targetGraphics.front()->GetColor().a : 0;
}

void GraphicFader::SetAlpha(float alpha) {
    for (const auto& graphic : _targetGraphics) {
        // Empty entries in the list are allowed and skipped.
        if (!graphic) continue;
        Engine::Color color = graphic->GetColor();
        graphic->SetColor({color.r, color.g, color.b, alpha});
    }
}

void GraphicFader::SetTargetGraphicRaycastsEnabled(bool isEnabled) {
    for (const auto& graphic : _targetGraphics) {
        if (graphic) graphic->SetRaycastTarget(isEnabled);
    }
}

}  // namespace Vexly::UI::Utilities
