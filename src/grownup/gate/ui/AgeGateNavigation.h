#pragma once

#include "flow_ui/navigation/NavigationLayout.h"
#include "grownup/gate/AgeGateTypes.h"

namespace Vexly::AgeGates {

/// Leads the direction keys through whichever keypad is shown, and from its top row to the close button.
class AgeGateNavigationLayout : public Vexly::UI::Navigation::NavigationLayout {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void UpdateNavigationLinks() override;

private:
    using NavigationGroup = Vexly::UI::Navigation::NavigationGroup;

    void LinkCloseButton(const NavigationGroup& group) const;

    std::vector<Engine::Ref<NavigationGroup>> _navigationGroups;
    Engine::Ref<Engine::Selectable> _closeButton;
};

namespace Initialization {

/// Lets the keys begin on the keypad that is shown.
class AgeGateEventSystemInitializer : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void Initialize(AgeGateChallengeType type);

private:
    Engine::Ref<Engine::EventSystem> _eventSystem;
    Engine::Ref<Engine::SceneObject> _defaultFirstSelected;
    Engine::Ref<Engine::SceneObject> _shapeGateFirstSelected;
};

}  // namespace Initialization

}  // namespace Vexly::AgeGates
