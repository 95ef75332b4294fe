/*
 * Offers the advertisement switch to the settings and starts AdvertisementHelper. OnSuccess
 * follows as soon as the request is under way, so whoever needs the server's configuration has to
 * go by IsModuleInitialized instead.
 */
#pragma once

#include "ads/helper/AdvertisementSwitch.h"
#include "core/initialization/ModuleInitializer.h"
#include "core/services/CoreServices.h"

namespace Vexly::Advertising::Initialization {

class AdvertisementHelperSettings : public Vexly::Initialization::ModuleSettings {};

/// Counts as initialised only once the server has answered.
class AdvertisementHelperInitializer
    : public Vexly::Initialization::ModuleInitializer<AdvertisementHelperSettings> {
protected:
    void InitializeModule() override {
        // Registered first, so the switch is already there for whatever Initialize sets off.
        Core::CoreServices::Set<Settings::IAdvertisementSwitch>(
            std::make_shared<Helpers::AdvertisementSwitch>());
        Helpers::AdvertisementHelper::Initialize();
        OnSuccess();
    }
    bool IsModuleInitialized() override { return Helpers::AdvertisementHelper::IsInitialized(); }
};

}  // namespace Vexly::Advertising::Initialization
