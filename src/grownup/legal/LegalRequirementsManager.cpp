/*
 * Decides whether the notice is due, by comparing the program's version and the message key with
 * those saved at the last confirmation. Initialize has to come before SaveLastShown, which uses
 * the configuration without a check.
 */
#include "grownup/legal/LegalRequirementsManager.h"

#include "core/saving/SaveManager.h"
#include "engine/device/Application.h"
#include "flow_ui/widgets/VUIText.h"

namespace Vexly::Legal {

using Engine::Application::Version;
using Saving::SaveManager;

void LegalRequirementsManager::Initialize() {
    s_configuration = LegalPopupConfiguration::Create<LegalPopupConfiguration>();
    s_configuration->Load();
}

bool LegalRequirementsManager::ShouldShowPopup() {
    // The configuration is tested first because the later conditions read it.
    return s_configuration && s_configuration->IsPopupEnabled() &&
           HasLocalizedString(s_configuration->GetMessageKey()) && ShouldShowCurrentPopup();
}

bool LegalRequirementsManager::ShouldShowCurrentPopup() {
    SaveManager& saves = SaveManager::GetInstance();
    // One difference is enough: the same message is due again after an update from 1.0 to 1.1.
    return saves.Load(SaveKeys::LastShownAppVersion, "") != Version ||
           saves.Load(SaveKeys::LastShownConfigKey, "") != s_configuration->GetMessageKey();
}

void LegalRequirementsManager::SaveLastShown() {
    SaveManager& saves = SaveManager::GetInstance();
    saves.Save(SaveKeys::LastShownAppVersion, Version);
    saves.Save(SaveKeys::LastShownConfigKey, s_configuration->GetMessageKey());
}

bool LegalRequirementsManager::HasLocalizedString(const std::string& key) {
    std::string text = key.empty() ? "" : Vexly::UI::VUIText::GetLocalizedText(key, {});
    // A text equal to its key counts as untranslated.
    return !text.empty() && text != key;
}

}  // namespace Vexly::Legal
