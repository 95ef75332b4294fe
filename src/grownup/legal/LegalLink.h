/*
 * A link row whose text and button are filled from one configuration item, by the prompt view that
 * creates the row.
 */
#pragma once

#include "flow_ui/widgets/VUIText.h"
#include "grownup/legal/LegalButtonEffects.h"
#include "grownup/legal/LegalPopupConfiguration.h"

namespace Vexly::Legal {

/// A row of the notice that leads to a page.
class LegalLink : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override {
        f("_text", _text);
        f("_buttonEffect", _buttonEffect);
    }

private:
    friend class LegalPromptView;
    // Both references must be set in the template. The address is chosen here once and kept as
    // plain text for later presses.
    void Setup(const LegalPopupConfiguration::PopupItem& item) {
        _text->SetLocalizationKey(item.TextKey);
        _buttonEffect->_url = item.UrlMap.GetUrl();
        _buttonEffect->_useAgeGate = item.UseAgeGate;
    }

    Engine::Ref<Vexly::UI::VUIText> _text;
    Engine::Ref<OpenLinkButtonEffect> _buttonEffect;
};

}  // namespace Vexly::Legal
