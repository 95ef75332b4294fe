/*
 * Slides the tray's panel and its two strips in and out, and keeps handle, close button, colours,
 * size and advertisement text in step with them. State and place are read from the controller,
 * while taps, openings, closings and changes of scale go out as events. Show and Hide start the
 * slides, and OnPanelAnimationComplete tidies up once the panel has gone. Being open is separate
 * from m_IsVisible: an open tray can be out of sight until SetVisible brings it back. Configure
 * has to run before the tray is shown.
 */
#include "crosspromo/drawer/CrossPromoUI.h"

#include "core/debugging/Devevid.h"
#include "crosspromo/telemetry/DrawerUserActivity.h"
#include "engine/device/Screen.h"
#include "engine/text/TextMesh.h"
#include "flow_ui/styles/VUIStyle.h"
#include "flow_ui/styles/VUIStyleResource.h"
#include "localisation_audio/audio/AudioManager.h"
#include "toolkit/colours/ColorExtensions.h"

namespace Vexly::CrossPromo {

using Engine::Vector3;
using VexlyNetwork::Hub::DrawerUserActivity;
using Keys = DrawerUserActivity::Keys;

namespace {

/// Nothing happens to what a template doesn't have.
template <class T>
void SetActive(const Engine::Ref<T>& part, bool isActive) {
    if constexpr (std::is_same_v<T, Engine::SceneObject>) {
        if (part) part->SetActive(isActive);
    } else {
        if (part) part->GetObject().SetActive(isActive);
    }
}

}  // namespace

void CrossPromoUI::Fields(Engine::FieldVisitor& f) {
    f("m_Background", m_Background);
    f("m_DarkenedBackgrounds", m_DarkenedBackgrounds);
    f("m_AdvertisementText", m_AdvertisementText);
    f("m_AdvertisementTextBackground", m_AdvertisementTextBackground);
    f("m_Root", m_Root);
    f("m_TopScreenAnchor", m_TopScreenAnchor);
    f("m_BottomScreenAnchor", m_BottomScreenAnchor);
    f("m_TouchBlocker", m_TouchBlocker);
    f("m_Panel", m_Panel);
    f("m_TopPanel", m_TopPanel);
    f("m_BottomPanel", m_BottomPanel);
    f("m_ScrollLimitParent", m_ScrollLimitParent);
    f("m_TrayButtonParent", m_TrayButtonParent);
    f("m_AdvertisementTextResize", m_AdvertisementTextResize);
    f("m_HideButtonResize", m_HideButtonResize);
    f("m_AdTextWithButtonPosition", m_AdTextWithButtonPosition);
    f("m_AdTextNoButtonPosition", m_AdTextNoButtonPosition);
    f("m_HideButtonAnchor", m_HideButtonAnchor);
    f("m_HideOffscreenAnchor", m_HideOffscreenAnchor);
    f("m_TopShowTrayButton", m_TopShowTrayButton);
    f("m_TopHideTrayButton", m_TopHideTrayButton);
    f("m_BottomShowTrayButton", m_BottomShowTrayButton);
    f("m_BottomHideTrayButton", m_BottomHideTrayButton);
    f("m_HideButtonTop", m_HideButtonTop);
    f("m_HideButtonBottom", m_HideButtonBottom);
}

// The controller is fetched first because UpdateTrayButton asks it. The anchor is chosen before
// that call too, since the position decides which handle is used.
void CrossPromoUI::OnCreated() {
    m_Controller = GetObject().Get<CrossPromoController>();
    SetActive(m_HideOffscreenAnchor, false);
    SetActive(m_HideButtonAnchor, false);
    for (auto& button :
         {m_TopShowTrayButton, m_TopHideTrayButton, m_BottomShowTrayButton, m_BottomHideTrayButton})
        if (button) button->ButtonFiredResponse.Add([this] { TrayButtonFired(); }, this);
    for (auto& button : {m_HideButtonTop, m_HideButtonBottom})
        if (button) button->ButtonFiredResponse.Add([this] { HideButtonFired(); }, this);
    m_Panel->PanelAnimationComplete.Add(this, &CrossPromoUI::OnPanelAnimationComplete);
    m_TimeSpentInView.OnDone.Add([this] { OnTimerDone(); });
    SetToAnchor(eScreenPosition::BOTTOM);
    HideStrips(true);
    UpdateTrayButton();
    SetupBackground();
}

void CrossPromoUI::SetupBackground() const {
    auto* styles = UI::Styles::VUIStyle::GetInstance();
    auto* style = styles ? styles->GetStyle() : nullptr;
    if (!style)
        return Debugging::Devevid::LogWarning(
            "CrossPromoDrawer",
            "There currently is no Style set to choose material colours with for your tray. Is your VUIStyle "
            "scriptable asset missing a reference?");
    auto paint = [](const auto& part, Engine::Color color) {
        if (part && part->GetMaterial()) part->GetMaterial()->SetColor(color);
    };
    const Engine::Color color(style->PrimaryColor);
    paint(m_Background, color);
    for (const auto& part : m_DarkenedBackgrounds) paint(part, Colors::Darken(color, 0.5f));
}

// The scale comes before the text, because the plate behind the text is sized with
// m_InverseTrayScaler.
void CrossPromoUI::Configure(CrossPromoConfiguration& configuration) {
    m_Configuration = configuration;
    UpdateSlideTime();
    UpdateTrayScale();
    UpdateAdvertisementText();
}

/// What is out of sight can't slide, and is in its place at once.
void CrossPromoUI::UpdateSlideTime() const {
    // m_IsVisible is read at the moment of the call, so it has to be changed beforehand. While it
    // is true, a configuration must be there.
    for (const Panel& panel : {m_Panel, m_TopPanel, m_BottomPanel})
        panel->AnimationDuration = m_IsVisible ? m_Configuration->TrayPopUpTime : 0;
}

/// On the screen that it was drawn for the tray has its own size. Else it stays as wide as the screen.
void CrossPromoUI::UpdateTrayScale() {
    const auto [shorter, longer] = std::minmax({Engine::Screen::Width, Engine::Screen::Height});
    // Turning the device changes nothing, as the longer side is always divided by the shorter. A
    // screen of 2000 by 1000 with a TrayScaler of 1 and a target of 1.6 gives an aspect of 2, a
    // scale of 1.25 and an inverse of 0.8.
    const float aspect = static_cast<float>(longer) / static_cast<float>(shorter);
    // A zero in either would lead to a division by zero. The tray keeps its present scale then,
    // and no event is raised.
    if (m_Configuration->TrayScaler == 0 || m_Configuration->TrayTargetAspectRatio == 0) return;
    const float scale = m_Configuration->TrayScaler * aspect / m_Configuration->TrayTargetAspectRatio;
    m_InverseTrayScaler = 1 / scale;
    m_Root->GetTransform().SetLocalScale({scale, scale, 1});
    m_ScrollLimitParent->GetTransform().SetLocalScale({m_InverseTrayScaler, m_InverseTrayScaler, 1});
    // Scale times inverse is 1, so a part below m_Root keeps its drawn width. Only the width is
    // corrected here, whereas m_ScrollLimitParent gets the inverse in both directions.
    for (const Anchor& anchor : {m_TrayButtonParent, m_AdvertisementTextResize, m_HideButtonResize}) {
        if (!anchor) continue;
        anchor->Scaler = {m_InverseTrayScaler, 1};
        anchor->ForceRefresh();
    }
    KeepAtEdge();
    TrayScaleChange(scale);
}

/// Where a tray that isn't as high as it was drawn would end elsewhere.
void CrossPromoUI::KeepAtEdge() const {
    if (!m_Background) return;
    // Half of what the scale adds to the height. An inverse of 0.8 and a background height of 200
    // give 0.25 * 200 / 2 = 25, which moves the root up at the bottom edge and down at the top.
    const float growth = (1 / m_InverseTrayScaler - 1) * m_Background->GetTransform().GetLocalScale().y / 2;
    m_Root->GetTransform().SetLocalPosition(
        {0, m_CurrentPosition == eScreenPosition::TOP ? -growth : growth, 0});
}

void CrossPromoUI::SetToAnchor(eScreenPosition screenPosition) {
    constexpr float hiddenPositionDifference = 160;
    // Stored first, as KeepAtEdge reads it. The hidden place lies 160 units above the shown one at
    // the top and below it at the bottom. The panel goes there at once, so the tray is hidden
    // after a change of anchor.
    m_CurrentPosition = screenPosition;
    const bool isTop = screenPosition == eScreenPosition::TOP;
    m_Panel->HiddenPositionDiff = {0, isTop ? hiddenPositionDifference : -hiddenPositionDifference, 0};
    m_Panel->HideImmediate(true);
    m_Root->SetParent((isTop ? m_TopScreenAnchor : m_BottomScreenAnchor).Get(), Engine::KeepPlace::Local);
    KeepAtEdge();
}

void CrossPromoUI::Show() {
    // A panel that is already out ends the call, so TrayOpened and the telemetry come once for
    // each opening.
    if (!m_Panel->IsHidden()) return;
    TrayOpened();
    DrawerUserActivity::OpenVNDrawer();
    DrawerUserActivity::AddTelemetry(Keys::DrawerDisplayed, "true");
    UpdateAdvertisementText();
    SetCloseButtonVisible(true);
    UpdateTrayButton();
    if (m_IsVisible) {
        SetActive(m_HideOffscreenAnchor, true);
        SetActive(m_TrayButtonParent, true);
        SetActive(m_TouchBlocker, true);
    }
    Audio::AudioManager::PlayEffect("VXL_CP_TrayIN");
    for (const Panel& panel : {m_Panel, m_TopPanel, m_BottomPanel}) panel->Show(true, true, false);
    m_TimeSpentInView.Restart();
}

void CrossPromoUI::OnTimerDone() {
    // Counts full runs of the timer and carries on from one opening to the next. Hide stops the
    // timer, so a run cut short adds nothing.
    DrawerUserActivity::AddTelemetry(Keys::Duration, std::to_string(++m_TotalTimeSpent));
    m_TimeSpentInView.Restart();
}

void CrossPromoUI::Hide(bool hideImmediately, bool hideTrayButton, bool trayHasContent) {
    // Asked before the panel is moved, so that closing a tray which is already hidden raises no
    // event.
    if (!m_Panel->IsHidden()) TrayClosed();
    m_TimeSpentInView.Stop();
    if (hideImmediately) {
        SetActive(m_HideOffscreenAnchor, false);
        UpdateTrayButton();
        m_Panel->HideImmediate(true);
    } else {
        Audio::AudioManager::PlayEffect("VXL_CP_TrayOUT");
        m_Panel->Hide(true, true, false);
        // Out of sight the slide has no duration, so the tidying up at its end is called directly.
        if (!m_IsVisible) OnPanelAnimationComplete(true);
    }
    if (hideTrayButton) return HideStrips(hideImmediately);
    if (!trayHasContent) return;
    if (m_IsVisible) SetActive(m_TrayButtonParent, true);
    for (const Panel& strip : {m_TopPanel, m_BottomPanel}) strip->Show(true, true, false);
}

void CrossPromoUI::HideStrips(bool immediately) {
    if (immediately) SetActive(m_TouchBlocker, false);
    for (const Panel& strip : {m_TopPanel, m_BottomPanel})
        immediately ? strip->HideImmediate(true) : strip->Hide(true, true, false);
}

void CrossPromoUI::OnPanelAnimationComplete(bool isHidden) {
    if (!isHidden) return;
    UpdateTrayButton();
    SetActive(m_HideOffscreenAnchor, false);
    SetActive(m_HideButtonAnchor, false);
}

void CrossPromoUI::UpdateTrayButton() {
    // The controller's state counts, not the panel's, so the controller has to change it before it
    // calls Show. A tray at the bottom uses the Top pair: in the state SHOW only
    // m_TopShowTrayButton is on, otherwise only m_TopHideTrayButton. If no handle is wanted, all
    // four are off.
    const bool isHandleWanted = m_Controller->IsHandleWanted();
    const bool isOpen = m_Controller->GetCurrentState() == CrossPromoController::eState::SHOW;
    const bool isTop = m_CurrentPosition == eScreenPosition::TOP;
    SetActive(m_TopShowTrayButton, isHandleWanted && !isTop && isOpen);
    SetActive(m_TopHideTrayButton, isHandleWanted && !isTop && !isOpen);
    SetActive(m_BottomShowTrayButton, isHandleWanted && isTop && isOpen);
    SetActive(m_BottomHideTrayButton, isHandleWanted && isTop && !isOpen);
}

bool CrossPromoUI::CanClose() const {
    return m_Controller->GetCurrentLocation() && m_Controller->GetCurrentLocation()->AllowTrayToClose;
}

void CrossPromoUI::SetCloseButtonVisible(bool isVisible) {
    SetActive(m_HideButtonAnchor, isVisible && m_IsVisible && CanClose());
    SetActive(m_HideButtonTop, m_CurrentPosition == eScreenPosition::BOTTOM);
    SetActive(m_HideButtonBottom, m_CurrentPosition == eScreenPosition::TOP);
}

void CrossPromoUI::UpdateAdvertisementText() {
    if (!m_AdvertisementText || !m_Configuration) return;
    const bool isRight = m_Configuration->AdTextPosition == CrossPromoConfiguration::eAdTextPosition::RIGHT;
    auto* mesh = m_AdvertisementText->GetObject().Get<Engine::TextMesh>();
    if (mesh) mesh->SetAnchor(isRight ? Engine::TextAnchor::MiddleRight : Engine::TextAnchor::MiddleLeft);
    // Only text on the right makes room for the close button, and its x is mirrored: -40 becomes
    // 40. Show refreshes the text again because CanClose depends on the current place.
    Vector3 place = isRight && CanClose() ? m_AdTextWithButtonPosition : m_AdTextNoButtonPosition;
    if (isRight) place.x = -place.x;
    m_AdvertisementTextResize->SetStartPosition(place);
    m_AdvertisementTextResize->ForceRefresh();
    m_AdvertisementText->DefaultText = m_Configuration->AdText;
    m_AdvertisementText->SetKey(m_Configuration->AdTextLocalizationKey);
    m_AdvertisementText->RefreshText();
    if (!mesh || !m_AdvertisementTextBackground) return;
    // Measured after RefreshText, since the bounds depend on the text. A text of 100 by 20 at an
    // inverse of 0.8 gives a plate of 125 * 0.8 = 100 by 30 * 0.8 = 24.
    const Engine::Bounds text = mesh->GetBounds();
    Engine::Transform& plate = m_AdvertisementTextBackground->GetTransform();
    plate.SetPosition({text.Center().x, text.Center().y, plate.GetPosition().z});
    plate.SetLocalScale({(25 + text.Size().x) * m_InverseTrayScaler,
                         (10 + text.Size().y) * m_InverseTrayScaler, plate.GetLocalScale().z});
}

void CrossPromoUI::SetVisible(bool isVisible, bool instant) {
    // Set first, because UpdateSlideTime and SetCloseButtonVisible read it.
    m_IsVisible = isVisible;
    UpdateSlideTime();
    m_Root->SetActive(isVisible);
    if (!isVisible) {
        SetActive(m_HideButtonAnchor, false);
        SetActive(m_HideOffscreenAnchor, false);
        SetActive(m_TrayButtonParent, false);
    } else if (instant) {
        if (m_Controller->GetCurrentState() == CrossPromoController::eState::SHOW) {
            SetCloseButtonVisible(true);
            SetActive(m_HideOffscreenAnchor, true);
        }
        SetActive(m_TrayButtonParent, true);
    } else {
        // Puts all three in their hidden place, so that a following Show passes its IsHidden test
        // and can slide them in.
        for (const Panel& panel : {m_Panel, m_TopPanel, m_BottomPanel}) panel->HideImmediate(true);
    }
    VisibilityChanged(isVisible, instant);
    // Comes after the event and so overrules what a listener did to the blocker, such as a Hide
    // that switched it off.
    SetActive(m_TouchBlocker, isVisible);
}

}  // namespace Vexly::CrossPromo
