#include "flow_ui/flow/ViewComponent.h"

#include "flow_ui/flow/View.h"

namespace Vexly::Flow {

void ViewComponent::SetCurrentView(View* view) {
    _view = view;
}

}  // namespace Vexly::Flow
