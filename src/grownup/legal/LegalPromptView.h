#pragma once

#include "flow_ui/dialogs/DialogPromptView.h"
#include "grownup/legal/LegalLink.h"

namespace Vexly::Legal {

/// The notice itself: a dialog with links, and the mark of the body that rated the game.
class LegalPromptView : public Flow::Prompts::DialogPromptView {
public:
    /// Holds the configuration.
    static constexpr const char* ConfigurationParameter = "LEGAL_CONFIG";
    static constexpr const char* CloseAction = "CLOSE_LEGAL_PROMPT";

    void Fields(Engine::FieldVisitor& f) override;
    void OnViewLoaded(const TablePtr& parameters) override;
    void OnDisabled() override;
    void OnCloseButtonReleased(IVUIButton& button) override;

private:
    void SetupElements(const std::vector<LegalPopupConfiguration::PopupItem>& items);

    Engine::Ref<Engine::SceneObject> _linkParent;
    Engine::Ref<Engine::SceneObject> _linkAnchor;
    Engine::Ref<LegalLink> _linkTemplate;
    Engine::Ref<Vexly::UI::VUIImage> _esrbLogo;
    /// The setting to restore, since pages that the notice opens may change it.
    std::optional<bool> _wasMultiTouchEnabled;
};

}  // namespace Vexly::Legal
