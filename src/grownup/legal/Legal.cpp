/*
 * Registers the legal notice's types with the engine: first the initializer, configuration, views,
 * link row and button effects, then the layout helpers, the pressed picture effect and the text
 * adjuster. A new component of the notice belongs in one of the two lists.
 */
#include "grownup/legal/Legal.h"

#include "engine/objects/Types.h"
#include "grownup/legal/AdjustTextBasedOnLocale.h"
#include "grownup/legal/LegalInitializer.h"
#include "grownup/legal/LegalLayout.h"
#include "grownup/legal/LegalPromptView.h"
#include "grownup/legal/LegalView.h"

namespace Vexly::Legal {

void RegisterLegalTypes() {
    Engine::Types::Register<Initialization::LegalInitializer, LegalPopupConfiguration, LegalView,
                            LegalPromptView, LegalLink, OpenLinkButtonEffect, LegalESRBButtonEffect,
                            TelemetryEventButtonEffect>();
    Engine::Types::Register<UI::AspectRatioHeightScaler, UI::RelativeHeightScaler, UI::UIScaleToParent,
                            UI::UnderlineResizer, UI::PressedImageButtonEffect,
                            LegalRequirements::Popup::AdjustTextBasedOnLocale>();
}

}  // namespace Vexly::Legal
