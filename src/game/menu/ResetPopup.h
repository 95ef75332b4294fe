#pragma once

#include "flow_ui/flow/ViewComponent.h"

namespace Vexly::Gameplay {

/// Makes the dialog that it stands on ask whether all progress is to be forgotten. The flow's action then
/// tells the answer.
class ResetPopup : public Flow::ViewComponent {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoading(const Engine::TablePtr& parameters) override;

private:
    /// Children are asked in other words than grown-ups.
    std::string _messageKey = "RESET_ALL_CONFIRM_MSG";
};

}  // namespace Vexly::Gameplay
