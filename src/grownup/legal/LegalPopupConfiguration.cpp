/*
 * Reads the notice's switch, text keys, logo and links from the configuration's values. Links are
 * rebuilt from nothing at each reading.
 */
#include "grownup/legal/LegalPopupConfiguration.h"

namespace Vexly::Legal {

using Extensions::GetValue;

void LegalPopupConfiguration::ReadFields(Configurations::ConfigurationReader& read) {
    read("Enabled", _enabled);
    read("TitleKey", _titleKey);
    read("MessageKey", _messageKey);
    read("ShowCloseButton", _showCloseButton);
    _esrbLogo = Settings::ExternalLogo::Read(read.GetValues(), BuiltInLogo);
    ReadLinks(read.GetValues());
}

void LegalPopupConfiguration::ReadLinks(const Engine::TablePtr& values) {
    // Without this, a second Load would list each link twice.
    _links.clear();
    auto links = GetValue<Engine::ListPtr>(values, "Links", nullptr);
    if (!links) return;
    for (const Engine::Value& value : *links) {
        const auto* link = value.As<Engine::TablePtr>();
        // Entries that aren't tables are skipped, the others kept in order.
        if (!link) continue;
        _links.push_back(
            {GetValue(*link, "Text", ""),
             Localization::Configurations::LocalizedUrl(GetValue<Engine::TablePtr>(*link, "URL", nullptr)),
             GetValue(*link, "UseAgeGate", true)});
    }
}

}  // namespace Vexly::Legal
