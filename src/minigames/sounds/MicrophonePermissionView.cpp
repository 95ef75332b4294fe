/*
 * Adds a button for the privacy settings to a dialog, but hides it on loading and moves the yes
 * button to x = 0; both references may be unset.
 */
#include "minigames/sounds/MicrophonePermissionView.h"

#include "video_device/permissions/Permissions.h"

namespace Vexly::Gameplay::Sounds {

using Flow::Prompts::DialogView;

void MicrophonePermissionView::Fields(Engine::FieldVisitor& f) {
    DialogView::Fields(f);
    f("m_PrivacySettingsButton", m_PrivacySettingsButton);
    f("m_YesButtonTransform", m_YesButtonTransform);
}

void MicrophonePermissionView::OnViewLoaded(const Engine::TablePtr& parameters) {
    DialogView::OnViewLoaded(parameters);
    if (m_PrivacySettingsButton) {
        m_PrivacySettingsButton->RegisterObserver(*this);
        // This device's system has no such page.
        m_PrivacySettingsButton->GetObject().SetActive(false);
    }
    if (!m_YesButtonTransform) return;
    Engine::Transform& button = m_YesButtonTransform->GetTransform();
    // Only x changes; height and depth stay as they were.
    button.SetPosition({0, button.GetPosition().y, button.GetPosition().z});
}

// Notices from all observed buttons arrive here, so IsFired has to pick out those of the privacy
// button.
void MicrophonePermissionView::OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) {
    DialogView::OnNotify(subject, args);
    if (m_PrivacySettingsButton && m_PrivacySettingsButton->IsFired(subject, args))
        Permissions::Permissions::GoToPrivacySettings();
}

}  // namespace Vexly::Gameplay::Sounds
