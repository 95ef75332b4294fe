#include "minigames/sounds/MicrophonePermissionView.h"

namespace Vexly::Gameplay::Sounds {

using Flow::Prompts::DialogView;

void MicrophonePermissionView::Fields(Engine::FieldVisitor& f) {
    DialogView::Fields(f);
    f("m_PrivacySettingsButton", m_PrivacySettingsButton);
    f("m_YesButtonTransform", m_YesButtonTransform);
}

void MicrophonePermissionView::OnViewLoaded(const Engine::TablePtr& parameters) {
    DialogView::OnViewLoaded(parameters);
    // This device's system has no such page.
    if (m_PrivacySettingsButton) m_PrivacySettingsButton->GetObject().SetActive(false);
    if (!m_YesButtonTransform) return;
    Engine::Transform& button = m_YesButtonTransform->GetTransform();
    button.SetPosition({0, button.GetPosition().y, button.GetPosition().z});
}

}  // namespace Vexly::Gameplay::Sounds
