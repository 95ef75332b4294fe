#pragma once

#include "flow_ui/flow/View.h"

namespace Vexly::Gameplay {

/// The first screen. It shows itself for a moment and goes on by itself.
class SplashView : public Flow::View {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnViewOpened() override;

private:
    float _seconds = 0.3f;
};

}  // namespace Vexly::Gameplay
