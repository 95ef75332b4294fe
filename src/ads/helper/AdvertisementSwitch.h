/*
 * Passes what the settings ask through IAdvertisementSwitch on to the static AdvertisementHelper.
 * The object has no state of its own, so it can be created before the helper is initialised.
 */
#pragma once

#include "ads/helper/AdvertisementHelper.h"
#include "grownup/settings/IAdvertisementSwitch.h"

namespace Vexly::Advertising::Helpers {

/// What the settings want to know of advertisements.
class AdvertisementSwitch : public Settings::IAdvertisementSwitch {
public:
    void SetAdvertisementsEnabled(bool areEnabled) override {
        AdvertisementHelper::SetAdvertisementsEnabled(areEnabled);
    }
    bool IsAttemptingToShowAd() const override { return AdvertisementHelper::IsAttemptingToShowAd(); }
    bool CanToggleAdvertisement() const override { return AdvertisementHelper::CanToggleAdvertisement(); }
};

}  // namespace Vexly::Advertising::Helpers
