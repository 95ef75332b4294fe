/*
 * Opens the question popup through the flow, handing over the picture, the place that asked and
 * the kind of asset in a table under Keys, which VexlyNetworkHubUserInterestView reads back by the
 * same names.
 */
#include "crosspromo/hub/VexlyNetworkHubUserInterestService.h"

#include "flow_ui/flow/FlowManager.h"

namespace Vexly::VexlyNetwork::Hub {

void VexlyNetworkHubUserInterestService::PresentPopup(const AppPictures::Picture& appImage,
                                                      UserInterestLocation location,
                                                      TappableHubAsset::eType assetType) {
    using Engine::Value;
    auto& flow = Flow::FlowManager::GetInstance();
    if (flow.IsBusy()) return;
    // Keys::Mask gets no entry here; the image sets a mask only when there is one.
    flow.TriggerAction("GO_TO_USER_INTEREST_POPUP",
                       Engine::MakeTable({{Keys::Image, Value::Object(appImage)},
                                          {Keys::Location, Value::Object(location)},
                                          {Keys::AssetType, Value::Object(assetType)}}));
}

}  // namespace Vexly::VexlyNetwork::Hub
