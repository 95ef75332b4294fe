#pragma once

#include "flow_ui/flow/ViewComponent.h"

namespace Vexly::Flow {

/// Its object grows out of nothing when the screen opens. A clip player beside it plays after that.
class PopIn : public ViewComponent {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OpenView(const Engine::TablePtr& parameters) override;

private:
    float _seconds = 0.5f;
};

}  // namespace Vexly::Flow
