#pragma once

#include "core/configurations/FilterableConfiguration.h"
#include "grownup/settings/ExternalLogo.h"
#include "localisation_audio/localisation/LocalizedUrl.h"

namespace Vexly::Legal {

/// The notice that grown-ups get to read before the game begins.
class LegalPopupConfiguration : public Configurations::Filtering::FilterableConfiguration {
public:
    struct PopupItem {
        std::string TextKey;
        Localization::Configurations::LocalizedUrl UrlMap;
        bool UseAgeGate = true;
    };

    std::string GetKey() const override { return "LegalPopup"; }

    bool IsPopupEnabled() const { return _enabled; }
    const std::string& GetTitleKey() const { return _titleKey; }
    /// Also tells one notice from another: a new one is shown again.
    const std::string& GetMessageKey() const { return _messageKey; }
    const std::vector<PopupItem>& GetLinks() const { return _links; }
    const Settings::ExternalLogo& GetEsrbLogo() const { return _esrbLogo; }
    bool ShowsCloseButton() const { return _showCloseButton; }

protected:
    void ReadFields(Configurations::ConfigurationReader& read) override;

private:
    /// The maker has no page of the rating body.
    static inline const Settings::ExternalLogo BuiltInLogo{.Show = true, .CanTap = true, .UseAgeGate = true};

    void ReadLinks(const Engine::TablePtr& values);

    bool _enabled = false;
    std::string _titleKey;
    std::string _messageKey;
    std::vector<PopupItem> _links;
    bool _showCloseButton = false;
    Settings::ExternalLogo _esrbLogo = BuiltInLogo;
};

}  // namespace Vexly::Legal
