#include "crosspromo/CrossPromo.h"

#include "crosspromo/hub/MoreVexlyCreativeView.h"
#include "crosspromo/hub/VexlyNetworkHubAdHandler.h"
#include "crosspromo/hub/VexlyNetworkHubConfiguration.h"
#include "crosspromo/hub/VexlyNetworkHubMoreVexly.h"
#include "crosspromo/hub/VexlyNetworkHubUserInterestView.h"
#include "crosspromo/hub/VexlyNetworkHubWrapper.h"
#include "engine/objects/Types.h"

namespace Vexly::VexlyNetwork {

void RegisterCrossPromoTypes() {
    Engine::Types::Register<Hub::VexlyNetworkHubInitializer, Hub::VexlyNetworkHubAdHandler,
                            Hub::Configurations::VexlyNetworkHubConfiguration,
                            Hub::Configurations::VexlyNetworkHubCampaignConfiguration>();
    Engine::Types::Register<Hub::Services::VexlyNetworkHubMoreVexly, Hub::Services::MoreVexlyHubIcons,
                            Hub::Services::MoreVexlyCreativeView, Hub::VexlyNetworkVideoPlayer, Hub::UIIcon,
                            Hub::UILocalizedAdText, Hub::UIMoreVexlyHeader, Hub::UIShineEffect>();
    Engine::Types::Register<Hub::VexlyNetworkHubUserInterestView, Hub::UIUserInterestAsset>();
}

}  // namespace Vexly::VexlyNetwork
