/*
 * Registers the program's layers in one fixed sequence, from the engine through the core and the
 * shared layers to the game and its minigames. The main function calls it once, before it plays
 * the program.
 */
#include "app/Modules.h"

#include "ads/Ads.h"
#include "core/Core.h"
#include "crosspromo/CrossPromo.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/platform/EngineModules.h"
#include "flow_ui/FlowUi.h"
#include "game/Game.h"
#include "grownup/Grownup.h"
#include "localisation_audio/LocalisationAudio.h"
#include "minigames/Minigames.h"
#include "network/Network.h"
#include "online/Online.h"
#include "toolkit/Toolkit.h"
#include "touch_ui/TouchUi.h"
#include "video_device/VideoDevice.h"

void RegisterModules() {
    Engine::RegisterEngineModules();
    Engine::RegisterCanvas();
    // Where a layer has both types and hooks, its types are registered first; a new layer should
    // keep to that.
    Vexly::Core::RegisterCoreTypes();
    Vexly::Core::RegisterCoreHooks();
    Vexly::Toolkit::RegisterToolkitTypes();
    Vexly::LocalisationAudio::RegisterLocalisationAudioTypes();
    Vexly::LocalisationAudio::RegisterLocalisationAudioHooks();
    Vexly::FlowUi::RegisterFlowUiTypes();
    Vexly::FlowUi::RegisterFlowUiHooks();
    Vexly::TouchUi::RegisterTouchUiTypes();
    Vexly::VideoDevice::RegisterVideoDeviceTypes();
    Vexly::Online::RegisterOnlineTypes();
    Vexly::Online::RegisterOnlineHooks();
    Vexly::Grownup::RegisterGrownupTypes();
    Vexly::Grownup::RegisterGrownupHooks();
    Vexly::VexlyNetwork::RegisterNetworkTypes();
    Vexly::VexlyNetwork::RegisterNetworkHooks();
    Vexly::Advertising::RegisterAdsTypes();
    // Cross-promotion has a header folder of its own but shares the network's namespace.
    Vexly::VexlyNetwork::RegisterCrossPromoTypes();
    Vexly::Gameplay::RegisterGameTypes();
    Vexly::Gameplay::RegisterMinigameTypes();
}
