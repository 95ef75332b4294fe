#pragma once

#include "flow_ui/flow/ViewComponent.h"

namespace Vexly::Gameplay {

/// Makes the dialog that it stands on ask whether all progress is to be forgotten. The flow's action then
/// tells the answer.
class ResetPopup : public Flow::ViewComponent {
public:
    void OnViewLoading(const Engine::TablePtr& parameters) override;
};

}  // namespace Vexly::Gameplay
