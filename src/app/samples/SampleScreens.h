#pragma once

#include "flow_ui/flow/ViewComponent.h"

/// The screens that stand in for the game's own until those are there.
namespace SampleScreens {

/// Its object grows out of nothing when the screen opens. A clip player beside it plays after that.
class PopIn : public Vexly::Flow::ViewComponent {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OpenView(const Engine::TablePtr& parameters) override;

private:
    float _seconds = 0.5f;
};

void Register();

}  // namespace SampleScreens
