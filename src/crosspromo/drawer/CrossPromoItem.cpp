/*
 * Shows one app's pictures and turns a tap into a visit to its store page. OnButtonFired announces
 * and logs the tap, then may go one of three ways: a popup for an app that doesn't exist yet, the
 * store at once if an exit pass is at hand, or the gate, whose answer comes back through
 * OnAgeGateClosed. Both ways to the store end in OpenProductPage. A pass can be kept in the
 * drawer, where other items find it too.
 */
#include "crosspromo/drawer/CrossPromoItem.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/services/UngatedExits.h"
#include "crosspromo/drawer/CrossPromoDrawer.h"
#include "crosspromo/hub/VexlyNetworkHubUserInterestService.h"
#include "crosspromo/telemetry/DrawerUserActivity.h"
#include "flow_ui/flow/FlowManager.h"
#include "grownup/gate/AgeGateTelemetry.h"
#include "network/service/VexlyNetworkService.h"

namespace Vexly::CrossPromo {

using AgeGates::AgeGateTelemetry;
using Engine::ExitPass;
using Creatives = Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;
using VexlyNetwork::Distribution::eStoreLoading;
using VexlyNetwork::Hub::DrawerUserActivity;
using VexlyNetwork::Hub::ExitGate;
using VexlyNetwork::Services::VexlyNetworkService;
using Keys = DrawerUserActivity::Keys;

void CrossPromoItem::Fields(Engine::FieldVisitor& f) {
    f("m_Button", m_Button);
    f("m_Image", m_Image);
    f("m_Highlight", m_Highlight);
}

void CrossPromoItem::OnCreated() {
    if (m_Button) m_Button->ButtonFiredResponse.Add(this, &CrossPromoItem::OnButtonFired);
}

void CrossPromoItem::SetTextures(const Picture& icon, const Picture& mask, const Picture& highlight) {
    // A missing renderer, material or picture leaves that slot alone. Icon and mask go into two
    // slots of the same material.
    auto set = [](const Engine::Ref<Engine::MeshRenderer>& renderer, const char* slot,
                  const Picture& picture) {
        if (renderer && renderer->GetMaterial() && picture)
            renderer->GetMaterial()->SetTexture(slot, picture);
    };
    // OnButtonFired tests this to see whether the icon is loaded, and the popup and the gate get
    // it as their picture.
    m_Icon = icon;
    set(m_Image, "_MainTex", icon);
    set(m_Image, "_SrcTex", mask);
    set(m_Highlight, "_MainTex", highlight);
    if (m_Highlight && highlight) m_Highlight->GetObject().SetActive(true);
}

void CrossPromoItem::OnButtonFired() {
    const auto& drawer = CrossPromoDrawer::GetInstance();
    const CrossPromoConfiguration& configuration = drawer.GetConfiguration();
    auto app = Creatives::GetAppMetadata(m_App);
    // An app code without metadata ends here, before a listener or the telemetry hears of the tap.
    if (!app || (configuration.DisableAppButtonUntilLoaded && !m_Icon)) return;
    ButtonFired(m_App);
    const std::string iconPath = app->IconURIInfo.WeightSelectedURI;
    TellTap(iconPath);
    // The app doesn't exist yet.
    if (app->CheckUserInterest)
        return VexlyNetwork::Hub::VexlyNetworkHubUserInterestService::PresentPopup(
            m_Icon, VexlyNetwork::Hub::UserInterestLocation::Drawer,
            VexlyNetwork::Hub::TappableHubAsset::eType::Ico);
    // With ShowAgeGate only the pass kept in the drawer spares the question. Otherwise
    // UngatedExits is asked for one, and if it has none the gate is still shown.
    const std::optional<ExitPass> pass =
        configuration.ShowAgeGate ? drawer.Pass : Core::UngatedExits::GetPass();
    if (pass) return OpenProductPage(eStoreLoading::OPEN_STORE, *pass);
    // A busy flow would forget the gate.
    if (!Flow::FlowManager::GetInstance().IsBusy()) AskGrownUp(iconPath);
}

void CrossPromoItem::TellTap(const std::string& iconPath) const {
    // Takes what lies between the last slash and the first underscore: icons/puzzle_512.png gives
    // puzzle. Without a slash, npos + 1 wraps round to 0 and the whole path is used; without an
    // underscore the name runs to the end.
    const std::string file = iconPath.substr(iconPath.rfind('/') + 1);
    DrawerUserActivity::AddTelemetry(Keys::AppName, file.substr(0, file.find('_')));
    DrawerUserActivity::AddTelemetry(Keys::AppNameDetails, iconPath);
    Analytics::VexlyTelemetry::LogEvent("TapIconCrossPromoDrawer", {{"app", m_App}});
    DrawerUserActivity::IconTapped(m_App, iconPath);
}

void CrossPromoItem::AskGrownUp(const std::string& iconPath) {
    using AgeGates::ChallengeParameters;
    const auto& drawer = CrossPromoDrawer::GetInstance();
    const std::string& location = drawer.GetCurrentLocationName();
    // Held in a member so that the gate outlives this call, as its callback comes back to this
    // item. Another question replaces the gate before it.
    m_AgeGate = std::make_unique<ExitGate>();
    auto& gate = m_AgeGate->Builder;
    gate.FlowParameters->Set(AgeGates::AgeGateParameters::FiringLocation, location);
    Engine::Table& question = *gate.ChallengeParameters;
    if (drawer.GetConfiguration().ShowAgeGateImage)
        question.Set(ChallengeParameters::Image, Engine::Value::Object(m_Icon));
    question.Set(ChallengeParameters::MessageDisplayDelay,
                 drawer.GetConfiguration().AgeGateMessageDisplayDelay);
    // The metadata is used unchecked because OnButtonFired has already made sure that it is there.
    question.Set(ChallengeParameters::AppName, Creatives::GetAppMetadata(m_App)->EndCardText);
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::EntryPoint, "Drawer");
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::EntryPointDetails, location);
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::CreativeName, iconPath);
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::AppName, m_App);
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::HubType, "Drawer");
    m_AgeGate->Show([this](const auto& pass) { OnAgeGateClosed(pass); });
}

void CrossPromoItem::OnAgeGateClosed(const std::optional<ExitPass>& pass) {
    if (!pass) return;
    OpenProductPage(eStoreLoading::OPEN_STORE, *pass);
    auto& drawer = CrossPromoDrawer::GetInstance();
    // With SuppressExitGate later taps in the drawer skip the question, until Disable drops the
    // pass.
    if (drawer.GetConfiguration().SuppressExitGate) drawer.Pass = pass;
}

Engine::Vector3 CrossPromoItem::GetButtonResolution() {
    return VexlyNetwork::Hub::IconResolution::Get(
        CrossPromoDrawer::GetInstance().GetConfiguration().StandardImageResolution);
}

void CrossPromoItem::OpenProductPage(eStoreLoading loadType, const ExitPass& pass) const {
    auto* store = VexlyNetworkService::GetDistributor();
    auto* user = VexlyNetworkService::GetUser();
    auto app = Creatives::GetAppMetadata(m_App);
    if (!store || !user || !app || app->StoreKey.empty()) return;
    // A prefix P, the tiers A and B and the place LandingPage give P_A_B_Ico_Dra_LandingPage.
    const std::string token = VexlyNetwork::VexlyNetworkConfiguration::GetCampaignTokenPrefix() + "_" +
                              user->GetPlayerTierByLocale() + "_" + user->GetPlayerSpendingTier() +
                              "_Ico_Dra_" + CrossPromoDrawer::GetInstance().GetCurrentLocationName();
    // A preload isn't reported as a store prompt, but the request to the store below is made
    // either way.
    if (loadType != eStoreLoading::PRELOAD_STORE) {
        DrawerUserActivity::PromptStore(token);
        DrawerUserActivity::OpenVNPromptDrawer();
    }
    store->ShowProductPage(app->StoreKey,
                           {{"utm_campaign", token}, {"utm_medium", "Ico"}, {"utm_source", "Drawer"}},
                           loadType, pass);
}

}  // namespace Vexly::CrossPromo
