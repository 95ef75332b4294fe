#include "crosspromo/button/HubButtonEffects.h"

#include "core/debugging/Devevid.h"
#include "crosspromo/button/VexlyNetworkHubButtonManager.h"
#include "engine/base/Time.h"

namespace Vexly::VexlyNetwork::Hub::Button {

using Engine::Routine;
using Engine::Vector3;

namespace {

bool UseUnscaledTime() {
    return VexlyNetworkHubButtonManager::GetInstance().UseUnscaledTime();
}

}  // namespace

void VexlyNetworkHubButtonUIEffect::OnCreated() {
    m_VexlyNetworkHubButton = GetObject().Get<VexlyNetworkHubButton>();
    if (!m_VexlyNetworkHubButton)
        Debugging::Devevid::LogException("VexlyNetworkHubButtonUIEffect", "Cannot find component");
}

void VexlyNetworkHubButtonUIEffect::StopEffect(bool stopAnimation) {
    if (stopAnimation) m_CurrentTween.Kill();
}

Delay VexlyNetworkHubButtonUIEffect::WaitForSeconds(float duration) {
    return VexlyNetworkHubButton::WaitForSeconds(duration, UseUnscaledTime());
}

void VexlyNetworkHubButtonUIEffect::ChangeIcon() {
    if (CanSwitchIcon() && m_VexlyNetworkHubButton)
        m_VexlyNetworkHubButton->SetCurrentStatus(eVexlyNetworkHubButtonStatus::SWITCH_ICON);
}

void VexlyNetworkHubButtonUIBlurb::Fields(Engine::FieldVisitor& f) {
    f("m_Animation", m_Animation);
}

void VexlyNetworkHubButtonUIBlurb::StartEffect() {
    StopRoutines();
    Start(ChangeIcons());
}

void VexlyNetworkHubButtonUIBlurb::PlaySlideEffect() {
    Start(SlideIn());
}

void VexlyNetworkHubButtonUIBlurb::StopEffect(bool stopAnimation) {
    VexlyNetworkHubButtonUIEffect::StopEffect(stopAnimation);
    stopAnimation ? m_Animation->Stop() : static_cast<void>(Play("Out"));
}

float VexlyNetworkHubButtonUIBlurb::Play(const char* clip) const {
    m_Animation->Play(clip);
    return m_Animation->GetLength(clip);
}

Routine VexlyNetworkHubButtonUIBlurbBalloon::SlideIn() {
    co_await WaitForSeconds(Play("In") + 0.75f);
    co_await WaitForSeconds(Play("Idle_01"));
    Play("Idle_02");
}

Routine VexlyNetworkHubButtonUIBlurbBalloon::ChangeIcons() {
    co_await WaitForSeconds(2);
    ChangeIcon();
    co_await WaitForSeconds(Play("Idle_01"));
    co_await WaitForSeconds(Play("Idle_02"));
}

void VexlyNetworkHubButtonUIBlurbWave::Fields(Engine::FieldVisitor& f) {
    VexlyNetworkHubButtonUIBlurb::Fields(f);
    f("m_IntroSparkles", m_IntroSparkles);
}

void VexlyNetworkHubButtonUIBlurbWave::StopEffect(bool stopAnimation) {
    VexlyNetworkHubButtonUIBlurb::StopEffect(stopAnimation);
    if (stopAnimation && m_IntroSparkles) m_IntroSparkles->Stop();
}

Routine VexlyNetworkHubButtonUIBlurbWave::SlideIn() {
    const float length = Play("In");
    co_await WaitForSeconds(0.75f);
    if (m_IntroSparkles) m_IntroSparkles->Stop();
    co_await WaitForSeconds(length);
    Play("Still");
    co_await WaitForSeconds(1.5f);
    Play("Idle_02");
}

Routine VexlyNetworkHubButtonUIBlurbWave::ChangeIcons() {
    const float length = Play("ChangeIcons");
    co_await WaitForSeconds(0.5f);
    ChangeIcon();
    co_await WaitForSeconds(length - 0.5f);
    Play("Still");
    co_await WaitForSeconds(1.5f);
    Play("Idle_02");
}

void VexlyNetworkHubButtonUISpinner::Fields(Engine::FieldVisitor& f) {
    f("m_SpinScaleThreshold", m_SpinScaleThreshold);
    f("m_Duration", m_Duration);
}

void VexlyNetworkHubButtonUISpinner::OnFirstFrame() {
    m_OriginalScale = GetTransform().GetLocalScale();
}

void VexlyNetworkHubButtonUISpinner::ScaleTo(Vector3 scale, std::function<void()> done) {
    m_CurrentTween = Engine::Tweens::Scale(GetObject(), scale, m_Duration)
                         .SetUnscaled(UseUnscaledTime())
                         .OnDone(std::move(done));
}

void VexlyNetworkHubButtonUISpinner::StartEffect() {
    m_IsSpinning = true;
    ScaleTo({m_SpinScaleThreshold, m_OriginalScale.y, m_OriginalScale.z}, [this] {
        ChangeIcon();
        ScaleTo(m_OriginalScale, {});
    });
}

void VexlyNetworkHubButtonUISpinner::StopEffect(bool) {
    GetTransform().SetLocalScale(m_OriginalScale);
    m_IsSpinning = false;
}

bool VexlyNetworkHubButtonUISpinner::CanSwitchIcon() {
    return m_SpinScaleThreshold >= GetTransform().GetLocalScale().x && std::exchange(m_IsSpinning, false);
}

void VexlyNetworkHubButtonUIPunchScale::Fields(Engine::FieldVisitor& f) {
    VexlyNetworkHubButtonUISpinner::Fields(f);
    f("m_MaxScaleUp", m_MaxScaleUp);
}

void VexlyNetworkHubButtonUIPunchScale::StartEffect() {
    const auto all = [](float size) { return Vector3{size, size, size}; };
    m_IsSpinning = true;
    ScaleTo(all(m_SpinScaleThreshold), [this, all] {
        ChangeIcon();
        ScaleTo(m_OriginalScale + all(m_MaxScaleUp), [this] { ScaleTo(m_OriginalScale, {}); });
    });
}

void VexlyNetworkHubButtonUIShine::Fields(Engine::FieldVisitor& f) {
    f("m_Renderer", m_Renderer);
    f("m_ShiningTime", m_ShiningTime);
}

Engine::Material* VexlyNetworkHubButtonUIShine::GetMaterial() const {
    return m_Renderer ? m_Renderer->GetMaterial().get() : nullptr;
}

void VexlyNetworkHubButtonUIShine::StartEffect() {
    if (!m_Sweep.IsRunning()) m_Sweep = Start(Sweep("_ShineLocation", 2));
}

Routine VexlyNetworkHubButtonUIShine::Sweep(const char* property, float end) {
    for (float time = 0; GetMaterial() && time <= m_ShiningTime;) {
        time += UseUnscaledTime() ? Engine::Time::UnscaledDelta() : Engine::Time::Delta();
        m_ShineLerp = end * std::min(time / m_ShiningTime, 1.0f);
        GetMaterial()->SetNumber(property, m_ShineLerp);
        ChangeIcon();
        OnStep();
        co_await Engine::NextFrame{};
    }
}

void VexlyNetworkHubButtonUISparkle::Fields(Engine::FieldVisitor& f) {
    VexlyNetworkHubButtonUIShine::Fields(f);
    f("m_SparkleParticleSystem", m_SparkleParticleSystem);
}

void VexlyNetworkHubButtonUISparkle::StartEffect() {
    StopRoutines();
    Start(Flash());
}

Routine VexlyNetworkHubButtonUISparkle::Flash() {
    Engine::Routine sweep = Sweep("_FlashAmount", 0.7f);
    co_await std::move(sweep);
    if (GetMaterial()) GetMaterial()->SetNumber("_FlashAmount", 0);
}

void VexlyNetworkHubButtonUISparkle::OnStep() {
    if (m_SparkleParticleSystem && !m_SparkleParticleSystem->IsPlaying()) m_SparkleParticleSystem->Play();
}

}  // namespace Vexly::VexlyNetwork::Hub::Button
