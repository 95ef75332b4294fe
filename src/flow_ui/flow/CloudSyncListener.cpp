/*
 * Registers with the flow manager on the first frame, if there is one, and pushes the cloud values
 * when a notification from it carries the view before, provided that pushing is allowed.
 */
#include "flow_ui/flow/CloudSyncListener.h"

#include "core/saving/SaveManager.h"
#include "flow_ui/flow/FlowManager.h"

namespace Vexly::Flow {

void CloudSyncListener::OnFirstFrame() {
    Observer::OnFirstFrame();
    if (!FlowManager::IsInstanceNull()) FlowManager::GetInstance().RegisterObserver(*this);
}

void CloudSyncListener::OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) {
    bool isViewChange = dynamic_cast<FlowManager*>(&subject) && args.Find(ActionNode::FromParam);
    if (AllowPushCloudValues && isViewChange) Saving::SaveManager::GetInstance().PushCloudValues();
}

}  // namespace Vexly::Flow
