#pragma once

#include "flow_ui/flow/ViewComponent.h"

/// What the screens of several samples are made of.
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

/// Gives a sample's scene the camera layout of a view with its name, as the game's screens have it.
class SampleView : public Engine::Component {
public:
    void OnFirstFrame() override;
};

void Register();

}  // namespace SampleScreens
