/*
 * Fades four sets of renderers and turns the sun, all from one ratio between 0 and 1. SetRatio
 * rounds that ratio separately for light and sun, and touches the alphas only when the rounded
 * light has changed. OnCreated sets the alphas for 0 itself, because m_ShownRatio starts at 0 and
 * a first SetRatio(0) would change nothing.
 */
#include "minigames/feeding/FeedingMinigameBackground.h"

#include <algorithm>
#include <cmath>

#include "core/debugging/Devevid.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

// From day to night. They are too small to be seen, and each draws a part of the screen anew: the light all
// of it, the sun the sky around it.
constexpr float LightSteps = 120;
constexpr float SunSteps = 360;

// With 120 steps, 0.503 becomes 60 / 120 = 0.5; with 360 steps it becomes 181 / 360, about 0.5028.
float ToStep(float ratio, float steps) {
    return std::round(ratio * steps) / steps;
}

void SetAlpha(const std::vector<Ref<Renderer>>& renderers, float alpha) {
    for (const auto& renderer : renderers) {
        // At alpha 0 the renderer is switched off altogether. Only the alpha of its colour is
        // replaced.
        renderer->SetEnabled(alpha > 0);
        const auto& material = renderer->GetMaterial();
        Color color = material->GetColor();
        color.a = alpha;
        material->SetColor(color);
    }
}

}  // namespace

void FeedingMinigameBackground::Fields(FieldVisitor& f) {
    f("m_DayToNightRenderers", m_DayToNightRenderers);
    f("m_DayRenderers", m_DayRenderers);
    f("m_DayToDuskRenderers", m_DayToDuskRenderers);
    f("m_DuskToNightRenderers", m_DuskToNightRenderers);
    f("m_SunPivot", m_SunPivot);
    f("m_InitialAngle", m_InitialAngle);
    f("m_FinalAngle", m_FinalAngle);
}

void FeedingMinigameBackground::OnCreated() {
    SetAlphas(0);
    if (m_SunPivot) m_SunPivot->SetLocalRotation({});
}

// At 0.25 the day is at 0.5 and the dusk at 0.5. At 0.5 only the dusk is full, with the night
// still at 0, and at 0.75 dusk and night are at 0.5 each. The day-to-night set simply follows the
// ratio.
void FeedingMinigameBackground::SetAlphas(float ratio) {
    SetAlpha(m_DayToNightRenderers, ratio);
    SetAlpha(m_DayRenderers, 1 - std::min(1.0f, 2 * ratio));
    SetAlpha(m_DayToDuskRenderers, std::min(2 - 2 * ratio, 2 * ratio));
    SetAlpha(m_DuskToNightRenderers, std::max(0.0f, (ratio - 0.5f) * 2));
}

void FeedingMinigameBackground::SetRatio(float ratio) {
    const float light = ToStep(ratio, LightSteps);
    if (std::exchange(m_ShownRatio, light) != light) SetAlphas(light);
    // The light is set by now, so a landscape without a pivot still darkens.
    if (!m_SunPivot)
        return Debugging::Devevid::LogError("FeedingMinigameBackground",
                                            GetName() + " has no pivot for its sun");
    const auto turned = [](float degrees) { return Quaternion::FromAxis({0, 0, 1}, degrees); };
    m_SunPivot->SetLocalRotation(
        Slerp(turned(m_InitialAngle), turned(m_FinalAngle), ToStep(ratio, SunSteps)));
}

}  // namespace Vexly::Gameplay
