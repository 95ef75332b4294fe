/*
 * Runs a showing of the hub's button from sliding in to sliding out, and changes its icons
 * meanwhile. ShowButton picks the icon, starts the cycle and has the panel slide; the panel
 * reports its stages back through SetCurrentStatus. WaitAndFlipImage puts on the current icon,
 * waits, moves the index on and starts the effect, whose SWITCH_ICON starts the routine again for
 * the new icon. The index is in the static s_cycle, which all buttons share, and is saved at the
 * end of a showing only with ResumeCycle.
 */
#include "crosspromo/button/VexlyNetworkHubButton.h"

#include "ads/helper/AdvertisementHelper.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "crosspromo/apps/AppIcons.h"
#include "crosspromo/button/HubButtonEffects.h"
#include "crosspromo/button/VexlyNetworkHubButtonManager.h"
#include "engine/culture/Numbers.h"
#include "engine/culture/Unicode.h"
#include "engine/drawing/Renderer.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::VexlyNetwork::Hub::Button {

using Engine::Vector2;
using Engine::Vector3;
using Manager = VexlyNetworkHubButtonManager;

namespace {

/// "10,0" as shares; what is no number is 0.
Vector2 ParsePercentages(const std::string& text) {
    const std::size_t comma = std::min(text.find(','), text.size());
    auto parse = [](std::string_view number) {
        return Engine::Numbers::Parse<float>(number, Engine::NumberStyle::Any).value_or(0) / 100;
    };
    // Without a comma, the first number is the whole text, and the min keeps substr from starting
    // past the end, which would throw; the second share is then 0. "10,5,3" gives 0.1 and 0.05, as
    // a third number is left out.
    const std::string_view second = std::string_view(text).substr(std::min(comma + 1, text.size()));
    return {parse(std::string_view(text).substr(0, comma)), parse(second.substr(0, second.find(',')))};
}

const AppList& GetApps() {
    return Manager::GetInstance().GetConfiguration().Apps;
}

}  // namespace

void VexlyNetworkHubButton::Fields(Engine::FieldVisitor& f) {
    f("m_Button", m_Button);
    f("m_VexlyNetworkHubButtonUIPanel", m_Panel);
}

void VexlyNetworkHubButton::OnCreated() {
    m_Effect = GetObject().Get<VexlyNetworkHubButtonUIEffect>();
}

// The share is taken of the present position, so a second call would shift the button again. From
// (-200, 100), "10,0" gives a way of (-20, 0) and a new place of (-180, 100). The panel gets the
// same way, to make up for it in its hidden place.
void VexlyNetworkHubButton::InitializeButton(const LocationEntry& entry) {
    m_LocationEntry = entry;
    const Vector3 place = GetTransform().GetLocalPosition();
    const Vector2 share = ParsePercentages(entry.ButtonOffsetPercentage);
    const Vector2 way{share.x * place.x, share.y * place.y};
    m_Panel->MoveIn(way);
    GetTransform().SetLocalPosition(place - Vector3(way));
}

std::string VexlyNetworkHubButton::GetCurrentImage() const {
    // A negative index becomes a huge one here, so the one comparison covers both ends. An empty
    // list ends up in the same case.
    const auto index = static_cast<std::size_t>(s_cycle.Index);
    return index < GetApps().size() ? GetApps()[index] : "";
}

void VexlyNetworkHubButton::ShowButton() {
    s_cycle.Type = Manager::GetInstance().GetConfiguration().CycleType;
    s_cycle.Load(static_cast<int>(GetApps().size()));
    if (!AppIcons::IsThere(GetCurrentImage())) SetNextImageIndex();
    // The cycle starts afresh even if the button is sliding or there is no internet; only the
    // slide depends on the checks below.
    RestartCycle();
    if (!m_Button->IsEnabled() || IsSliding()) return;
    if (!Networking::VexlyInternetReachability::GetInstance().IsInternetReachable()) return;
    SlideIn();
    Manager::GetInstance().LogShowButtonTelemetry();
    Manager::GetInstance().LogTelemetryEventWithLocation("VexlyNetworkHubButton.ButtonServed");
}

void VexlyNetworkHubButton::SlideIn() {
    if (std::ranges::none_of(GetApps(), AppIcons::IsThere)) {
        // Listeners hear the reason first. HideImmediately then has the panel set HIDDEN, and that
        // is the status that stays.
        SetCurrentStatus(eStatus::NO_APP_ICONS_FOUND);
        return HideImmediately();
    }
    if (m_CurrentStatus == eStatus::DISPLAYED) return;
    SetCurrentStatus(eStatus::WILL_DISPLAY);
    m_Panel->Show(true, true, Manager::GetInstance().UseUnscaledTime());
    m_Effect->PlaySlideEffect();
}

void VexlyNetworkHubButton::Hide() {
    if (m_CurrentStatus != eStatus::HIDDEN) {
        m_Effect->StopEffect(false);
        m_Panel->Hide(true, true, Manager::GetInstance().UseUnscaledTime());
    }
    EndShowing();
}

void VexlyNetworkHubButton::HideImmediately() {
    m_Effect->StopEffect(true);
    m_Panel->HideImmediate(true);
    m_IsVisible = false;
    EndShowing();
}

// Clearing m_InitialWaitDone gives the next showing its start delay again, and keeps a late
// SWITCH_ICON from restarting the cycle.
void VexlyNetworkHubButton::EndShowing() {
    StopRoutines();
    if (s_cycle.Type == VexlyNetworkHubCycle::eType::ResumeCycle) s_cycle.Save();
    m_InitialWaitDone = false;
}

void VexlyNetworkHubButton::SetCurrentStatus(eStatus status) {
    // A wish, and no state: the button is where it was.
    if (status != eStatus::SWITCH_ICON) m_CurrentStatus = status;
    StatusChanged(status);
    // An effect may outlast the showing.
    if (status == eStatus::SWITCH_ICON && m_InitialWaitDone) RestartCycle();
}

void VexlyNetworkHubButton::SetVisible(bool isVisible) {
    m_IsVisible = isVisible;
    m_Button->SetActive(isVisible);
}

void VexlyNetworkHubButton::SetNextImageIndex() {
    const int count = static_cast<int>(GetApps().size());
    // One step for each app at most, so the search ends even when no app has an icon. An empty
    // list leaves the index alone.
    for (int i = 0; i < count; ++i) {
        s_cycle.MoveOn(count);
        if (AppIcons::IsThere(GetCurrentImage())) return;
    }
}

Engine::Vector3 VexlyNetworkHubButton::GetButtonResolution() {
    return IconResolution::Get(Manager::GetInstance().GetConfiguration().StandardImageResolution);
}

void VexlyNetworkHubButton::RestartCycle() {
    // A routine that is still waiting has to go first, or two of them would move the shared index
    // on.
    StopRoutines();
    Start(WaitAndFlipImage());
}

Engine::Routine VexlyNetworkHubButton::WaitAndFlipImage() {
    const bool isRealtime = Manager::GetInstance().UseUnscaledTime();
    PutOnIcon();
    if (!m_IsVisible) co_await Engine::NextFrame{};
    // The flag is set before the wait begins, so later rounds of the same showing skip it. With
    // the default 10 and 5 seconds, the first icon stays for 15 and the next ones for 5, plus what
    // the effect takes.
    if (!std::exchange(m_InitialWaitDone, true))
        co_await WaitForSeconds(static_cast<float>(m_LocationEntry.CycleStartDelayInSecs), isRealtime);
    // The maker's own sign doesn't stay.
    const bool isSign = Engine::Unicode::ToLower(GetCurrentImage()).find("vexlyicon") != std::string::npos;
    co_await WaitForSeconds(isSign ? 0 : static_cast<float>(m_LocationEntry.AppCycleTimeInSecs), isRealtime);
    SetNextImageIndex();
    // The effect asks for the icon when nobody sees it change.
    if (m_LocationEntry.AppCycleTimeInSecs > 0) m_Effect->StartEffect();
}

void VexlyNetworkHubButton::PutOnIcon() {
    auto* renderer = m_Button->GetObject().Get<Engine::Renderer>();
    const auto& manager = Manager::GetInstance();
    auto icon = Manager::GetTexture(GetCurrentImage());
    // An icon that isn't there leaves the former picture, mask and outline on the button.
    if (!renderer || !renderer->GetMaterial() || !icon) return;
    Engine::Material& material = *renderer->GetMaterial();
    material.SetMainTexture(icon);
    if (auto mask = manager.GetMaskTexture()) material.SetTexture("_MaskTex", mask);
    if (auto outline = manager.GetOutlineTexture()) material.SetTexture("_OutlineTex", outline);
}

void VexlyNetworkHubButtonUI::OnButtonFire() {
    if (Advertising::Helpers::AdvertisementHelper::IsAttemptingToShowAd()) return;
    UIButton::OnButtonFire();
    Manager::GetInstance().OpenVexlyNetworkHub();
    TouchInput::TouchManager::GetInstance().CancelAllTouches();
}

void VexlyNetworkHubButtonUIPanel::Fields(Engine::FieldVisitor& f) {
    UIPanel::Fields(f);
    f("m_CustomSlideAxis", m_CustomSlideAxis);
    f("m_VexlyNetworkHubButton", m_VexlyNetworkHubButton);
}

// Adds the way to the hidden offset, but keeps only the part along the slide axis. A horizontal
// offset of (-100, 0) with a way of (-20, 10) becomes (-120, 0): the button hides as far out as
// before, at the height where it is now shown.
void VexlyNetworkHubButtonUIPanel::MoveIn(Vector2 way) {
    const Vector3 hidden = HiddenPositionDiff + Vector3(way);
    const bool isVertical = m_CustomSlideAxis == eSlideAxis::VERTICAL;
    HiddenPositionDiff = {isVertical ? 0 : hidden.x, isVertical ? hidden.y : 0, hidden.z};
}

void VexlyNetworkHubButtonUIPanel::Show(bool playSFX, bool canPause, bool useUnscaledTime) {
    UIPanel::Show(playSFX, canPause, useUnscaledTime);
    m_VexlyNetworkHubButton->SetCurrentStatus(eVexlyNetworkHubButtonStatus::SLIDING_IN);
    m_VexlyNetworkHubButton->SetVisible(false);
}

void VexlyNetworkHubButtonUIPanel::Hide(bool playSFX, bool canPause, bool useUnscaledTime) {
    UIPanel::Hide(playSFX, canPause, useUnscaledTime);
    m_VexlyNetworkHubButton->SetCurrentStatus(eVexlyNetworkHubButtonStatus::SLIDING_OUT);
}

void VexlyNetworkHubButtonUIPanel::HideImmediate(bool stopAnimation) {
    UIPanel::HideImmediate(stopAnimation);
    m_VexlyNetworkHubButton->SetCurrentStatus(eVexlyNetworkHubButtonStatus::HIDDEN);
}

// Slides in both directions end here, and IsHidden tells which one it was. Only now does a button
// that slid in become active again, after Show had switched it off.
void VexlyNetworkHubButtonUIPanel::InterpolationCompleteDelegate(Engine::SceneObject& panel) {
    UIPanel::InterpolationCompleteDelegate(panel);
    m_VexlyNetworkHubButton->SetCurrentStatus(IsHidden() ? eVexlyNetworkHubButtonStatus::HIDDEN
                                                         : eVexlyNetworkHubButtonStatus::DISPLAYED);
    m_VexlyNetworkHubButton->SetVisible(!IsHidden());
}

}  // namespace Vexly::VexlyNetwork::Hub::Button
