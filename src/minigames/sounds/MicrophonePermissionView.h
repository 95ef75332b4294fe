#pragma once

#include "flow_ui/dialogs/DialogView.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// A dialog about the microphone. Where the system has a page for that, a third button leads there.
class MicrophonePermissionView : public Flow::Prompts::DialogView {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoaded(const Engine::TablePtr& parameters) override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

private:
    Engine::Ref<UI::Components::UIButton> m_PrivacySettingsButton;
    Engine::Ref<Engine::SceneObject> m_YesButtonTransform;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
