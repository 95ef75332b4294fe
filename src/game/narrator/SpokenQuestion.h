#pragma once

#include "flow_ui/flow/ViewComponent.h"

namespace Vexly::Gameplay {

/// Has the narrator say what its screen is about, for players who can't read.
class SpokenQuestion : public Flow::ViewComponent {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnViewOpened() override;
    void CloseView(const Engine::TablePtr& parameters) override;

private:
    std::string _voiceover;
};

}  // namespace Vexly::Gameplay
