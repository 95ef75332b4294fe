#include "crosspromo/CrossPromo.h"

#include "crosspromo/apps/AppIconShader.h"
#include "crosspromo/button/HubButtonEffects.h"
#include "crosspromo/button/VexlyNetworkHubButtonAnchor.h"
#include "crosspromo/button/VexlyNetworkHubButtonInitializer.h"
#include "crosspromo/drawer/CrossPromoInitializer.h"
#include "crosspromo/drawer/CrossPromoScrollData.h"
#include "crosspromo/drawer/CrossPromoUI.h"
#include "crosspromo/drawer/CrossPromoView.h"
#include "crosspromo/hub/MoreVexlyCreativeView.h"
#include "crosspromo/hub/VexlyNetworkHubAdHandler.h"
#include "crosspromo/hub/VexlyNetworkHubConfiguration.h"
#include "crosspromo/hub/VexlyNetworkHubMoreVexly.h"
#include "crosspromo/hub/VexlyNetworkHubUserInterestView.h"
#include "crosspromo/hub/VexlyNetworkHubWrapper.h"
#include "engine/objects/Types.h"

namespace Vexly::VexlyNetwork {

namespace {

void RegisterButton() {
    using namespace Hub::Button;
    Engine::Types::Register<VexlyNetworkHubButton, VexlyNetworkHubButtonUI, VexlyNetworkHubButtonUIPanel,
                            VexlyNetworkHubButtonUIAnchorScale, VexlyNetworkHubButtonManager,
                            VexlyNetworkHubButtonSettings, VexlyNetworkHubButtonInitializer>();
    Engine::Types::Register<VexlyNetworkHubButtonUIBlurbBalloon, VexlyNetworkHubButtonUIBlurbWave,
                            VexlyNetworkHubButtonUISpinner, VexlyNetworkHubButtonUIPunchScale,
                            VexlyNetworkHubButtonUIShine, VexlyNetworkHubButtonUISparkle>();
    Hub::AddAppIconShader();
}

void RegisterDrawer() {
    using namespace CrossPromo;
    Engine::Types::Register<CrossPromoDrawer, CrossPromoController, CrossPromoUI, CrossPromoItem,
                            CrossPromoScrollData, CrossPromoView, CrossPromoConfiguration, CrossPromoSettings,
                            CrossPromoInitializer>();
}

}  // namespace

void RegisterCrossPromoTypes() {
    RegisterButton();
    RegisterDrawer();
    Engine::Types::Register<Hub::VexlyNetworkHubInitializer, Hub::VexlyNetworkHubAdHandler,
                            Hub::Configurations::VexlyNetworkHubConfiguration,
                            Hub::Configurations::VexlyNetworkHubCampaignConfiguration>();
    Engine::Types::Register<Hub::Services::VexlyNetworkHubMoreVexly, Hub::Services::MoreVexlyHubIcons,
                            Hub::Services::MoreVexlyCreativeView, Hub::VexlyNetworkVideoPlayer, Hub::UIIcon,
                            Hub::UIBanner, Hub::UIImageAlpha, Hub::UILocalizedAdText, Hub::UIMoreVexlyHeader,
                            Hub::UIShineEffect>();
    Engine::Types::Register<Hub::UIContentContainer, Hub::UIResizeScrollRect, Hub::UIIconGrid, Hub::UIScreen,
                            Hub::PlayerScreenLoader>();
    Engine::Types::Register<Hub::VexlyNetworkHubUserInterestView, Hub::UIUserInterestAsset>();
}

}  // namespace Vexly::VexlyNetwork
