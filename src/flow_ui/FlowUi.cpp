#include "flow_ui/FlowUi.h"

#include "engine/objects/Types.h"
#include "flow_ui/flow/AnimatedLoadingScreen.h"
#include "flow_ui/flow/CloudSyncListener.h"
#include "flow_ui/flow/FlowInitializer.h"
#include "flow_ui/flow/FlowManager.h"
#include "flow_ui/flow/ScreenBufferLoadingScreen.h"

namespace Vexly::FlowUi {

void RegisterFlowUiTypes() {
    Engine::Types::Register<Flow::FlowManager, Flow::CloudSyncListener, Flow::View, Flow::ViewComponent>();
    Engine::Types::Register<Flow::LoadingScreen, Flow::AnimatedLoadingScreen,
                            Flow::ScreenBufferLoadingScreen>();
    Engine::Types::Register<Flow::Initialization::FlowSettings, Flow::Initialization::FlowInitializer,
                            Flow::Initialization::FlowPostInitializationAction>();
}

}  // namespace Vexly::FlowUi
