/*
 * Makes the components and settings of the advertising module known to the engine's type registry
 * through one function, so a new type of the module has a single place to join. Initializers are
 * registered together with their settings; views, age gates and debugging tools follow in calls of
 * their own.
 */
#include "ads/Ads.h"

#include "ads/debugging/VNWDebug.h"
#include "ads/initialization/AdvertisementHelperInitializer.h"
#include "ads/initialization/VexlyNetworkCrossPromotionInitializer.h"
#include "ads/views/AdvertisementAgeGate.h"
#include "ads/views/AdvertisementIntroView.h"
#include "ads/views/AdvertisementWarningView.h"
#include "engine/objects/Types.h"

namespace Vexly::Advertising {

void RegisterAdsTypes() {
    Engine::Types::Register<Initialization::AdvertisementHelperInitializer,
                            Initialization::AdvertisementHelperSettings>();
    Engine::Types::Register<VexlyNetwork::Initialization::VexlyNetworkCrossPromotionInitializer,
                            VexlyNetwork::Initialization::VexlyNetworkCrossPromotionSettings>();
    Engine::Types::Register<Views::AdvertisementAgeGate, Views::AdvertisementIntroView,
                            Views::AdvertisementWarningView>();
    using namespace AgeGates::Legacy::Views;
    // The directive above ends with this function, so these short names don't spread into the rest
    // of the namespace.
    Engine::Types::Register<BirthYearAgeGateView, MultiplicationAgeGateView, SequenceAgeGateView,
                            YearsAgeOldGateView>();
    Engine::Types::Register<Debugging::AdvertisementConsole, Debugging::ToggleAdvertisementConsoleButton,
                            VexlyNetwork::VNWDebug>();
}

}  // namespace Vexly::Advertising
