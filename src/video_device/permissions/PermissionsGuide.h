#pragma once

#include "engine/physics/BoxCollider.h"
#include "flow_ui/flow/View.h"

namespace Vexly::Flow::Prompts {

/// Explains the system's question for the camera, in texts around it, and has it asked. Closes itself once
/// there is an answer.
class PermissionsGuide : public View {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;

    virtual void RequestMicPermission();
    /// The system's answer calls this by name.
    virtual void OnPermissionsComplete();

private:
    using Area = Engine::Ref<Engine::BoxCollider>;

    void PlaceTexts(const Engine::Bounds& popup);
    void PointAt(const Engine::Bounds& okButton);

    Engine::Ref<Engine::SceneObject> _arrow;
    Area _topText;
    Area _leftText;
    Area _rightText;
    Area _bottomText;
};

}  // namespace Vexly::Flow::Prompts
