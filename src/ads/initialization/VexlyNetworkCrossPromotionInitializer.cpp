/*
 * Runs a chain of steps, each started by the answer to the one before: a connection, the
 * creatives' configuration, the distribution's, the advertisement helper, and at last the listed
 * modules. InitializeModule only sets the chain going and reports success at once. Offline,
 * IsModuleInitialized stays false until ReachabilityChanged brings a connection.
 */
#include "ads/initialization/VexlyNetworkCrossPromotionInitializer.h"

#include "ads/helper/AdvertisementHelper.h"
#include "core/networking/VexlyInternetReachability.h"
#include "network/creatives/VexlyNetworkCreativesConfiguration.h"
#include "network/distribution/VexlyNetworkDistributionConfiguration.h"

namespace Vexly::VexlyNetwork::Initialization {

using Advertising::Helpers::AdvertisementHelper;
using Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;
using Networking::VexlyInternetReachability;
using Vexly::Initialization::ScriptableInitializer;

void VexlyNetworkCrossPromotionInitializer::Fields(Engine::FieldVisitor& f) {
    ModuleInitializer::Fields(f);
    f("m_VexlyNetworkInitializer", m_VexlyNetworkInitializer);
    f("m_AdvertisementHelperInitializer", m_AdvertisementHelperInitializer);
    f("m_CrossPromoInitializers", m_CrossPromoInitializers);
}

void VexlyNetworkCrossPromotionInitializer::InitializeModule() {
    auto& internet = VexlyInternetReachability::GetInstance();
    LoadCreativesConfig(internet.IsInternetReachable());
    internet.ReachabilityChanged.AddOnce(this, &VexlyNetworkCrossPromotionInitializer::LoadCreativesConfig);
    OnSuccess();
}

void VexlyNetworkCrossPromotionInitializer::LoadCreativesConfig(bool isReachable) {
    // The configuration also marks that the chain has begun, so losing the connection and finding
    // it again doesn't start it twice.
    if (!isReachable || m_CreativesConfiguration) return;
    m_CreativesConfiguration = DynamicConfiguration::Create<VexlyNetworkCreativesConfiguration>();
    // Subscribed before Load, in case the answer comes within the call.
    m_CreativesConfiguration->ServerResponseReceived.AddOnce(
        this, &VexlyNetworkCrossPromotionInitializer::LoadDistributionConfig);
    m_CreativesConfiguration->Load();
}

void VexlyNetworkCrossPromotionInitializer::LoadDistributionConfig(DynamicConfiguration&) {
    // The callback captures this and may come late; WhileAlive ties it to the life of this object.
    auto goOn = Engine::WhileAlive(
        this, [this](DynamicConfiguration&) { OnServerResponseReceivedForDistribution(); });
    Utilities::VexlyNetworkDistributionUtility::LoadConfiguration(goOn);
}

void VexlyNetworkCrossPromotionInitializer::OnServerResponseReceivedForDistribution() {
    // Both subscriptions come before Initialize, which may raise the events within the call. The
    // network initializer is optional, the advertisement helper's is not.
    AdvertisementHelper::AdvertisementsReady.AddOnce(
        this, &VexlyNetworkCrossPromotionInitializer::InitializeCrossPromoModules);
    if (m_VexlyNetworkInitializer)
        AdvertisementHelper::OnServerResponseReceivedCallback.AddOnce(m_VexlyNetworkInitializer.Get(),
                                                                      &ScriptableInitializer::Initialize);
    m_AdvertisementHelperInitializer->Initialize();
}

void VexlyNetworkCrossPromotionInitializer::InitializeCrossPromoModules() {
    // AdvertisementsReady may come again, and so may the server's answer. Unsubscribing before the
    // loop keeps later ones from initialising the modules a second time.
    AdvertisementHelper::AdvertisementsReady.Remove(
        this, &VexlyNetworkCrossPromotionInitializer::InitializeCrossPromoModules);
    if (m_VexlyNetworkInitializer)
        AdvertisementHelper::OnServerResponseReceivedCallback.Remove(m_VexlyNetworkInitializer.Get(),
                                                                     &ScriptableInitializer::Initialize);
    for (const auto& initializer : m_CrossPromoInitializers) {
        if (initializer) initializer->Initialize();
    }
}

}  // namespace Vexly::VexlyNetwork::Initialization
