/*
 * Fills the notice's dialog when it loads: one row for each link, and the logo shown or hidden as
 * the configuration says. It also notes the multi-touch setting then and puts it back when
 * disabled.
 */
#include "grownup/legal/LegalPromptView.h"

#include "engine/platform/Input.h"

namespace Vexly::Legal {

void LegalPromptView::Fields(Engine::FieldVisitor& f) {
    DialogPromptView::Fields(f);
    f("_linkParent", _linkParent);
    f("_linkAnchor", _linkAnchor);
    f("_linkTemplate", _linkTemplate);
    f("_esrbLogo", _esrbLogo);
}

void LegalPromptView::OnViewLoaded(const TablePtr& parameters) {
    DialogPromptView::OnViewLoaded(parameters);
    const Engine::Value value = GetParameter(ConfigurationParameter);
    const auto* configuration = value.As<Engine::Ref<LegalPopupConfiguration>>();
    // Without a configuration the dialog keeps its links and logo as the scene has them.
    if (configuration && *configuration) {
        SetupElements((*configuration)->GetLinks());
        if (_esrbLogo) _esrbLogo->GetObject().SetActive((*configuration)->GetEsrbLogo().Show);
    }
    _wasMultiTouchEnabled = Engine::Input::IsMultiTouchEnabled();
}

void LegalPromptView::OnDisabled() {
    // Empty if the view is disabled before it was loaded; then nothing is changed.
    if (_wasMultiTouchEnabled) Engine::Input::SetMultiTouchEnabled(*_wasMultiTouchEnabled);
}

void LegalPromptView::SetupElements(const std::vector<LegalPopupConfiguration::PopupItem>& items) {
    if (items.empty() && _linkParent) _linkParent->SetActive(false);
    for (const auto& item : items) {
        if (_linkTemplate) Engine::Instantiate(*_linkTemplate, _linkAnchor.Get()).Setup(item);
    }
}

void LegalPromptView::OnCloseButtonReleased(IVUIButton&) {
    // Closes without SaveLastShown, so the notice stays due.
    Flow::Prompts::DialogBuilder::TriggerFlowAction(CloseAction);
}

}  // namespace Vexly::Legal
