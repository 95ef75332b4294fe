#pragma once

#include "core/configurations/DynamicConfiguration.h"
#include "core/initialization/ModuleInitializer.h"

namespace Vexly::VexlyNetwork::Initialization {

class VexlyNetworkCrossPromotionSettings : public Vexly::Initialization::ModuleSettings {};

/// Brings up advertisements and what promotes the maker's other apps, as soon as the game is online. Each
/// step waits for the one before: the apps' creatives, where they are available, the advertisements, and when
/// those are ready, the modules that content lists. Whatever shows advertisements has to be registered
/// before, by a module that the start scene lists itself.
class VexlyNetworkCrossPromotionInitializer
    : public Vexly::Initialization::ModuleInitializer<VexlyNetworkCrossPromotionSettings> {
public:
    void Fields(Engine::FieldVisitor& f) override;

protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override { return m_CreativesConfiguration != nullptr; }

private:
    using DynamicConfiguration = Configurations::DynamicConfiguration;

    void LoadCreativesConfig(bool isReachable);
    void LoadDistributionConfig(DynamicConfiguration&);
    void OnServerResponseReceivedForDistribution();
    void InitializeCrossPromoModules();

    Engine::Ref<DynamicConfiguration> m_CreativesConfiguration;
    Engine::Ref<ModuleInitializer<>> m_VexlyNetworkInitializer;
    Engine::Ref<ModuleInitializer<>> m_AdvertisementHelperInitializer;
    List m_CrossPromoInitializers;
};

}  // namespace Vexly::VexlyNetwork::Initialization
