/*
 * Small parts of the settings screen that fill themselves in when created: the title, the version,
 * the device notice and the rating's mark. The header also gets its colours and the home button's
 * action from outside, through SetStyle and SetConfiguration. The rating's mark instead subscribes
 * to the configuration itself and reads it afresh on each update. Missing references are skipped,
 * so a scene may leave parts out.
 */
#include "grownup/settings/SettingsWidgets.h"

#include "core/services/IApplicationService.h"
#include "core/services/IAuthenticationService.h"
#include "core/services/IHardwareService.h"
#include "engine/culture/Unicode.h"
#include "grownup/settings/SettingsInitializer.h"

namespace Vexly::Settings::Views {

using Core::CoreServices;
using Initialization::SettingsInitializer;

void SettingsHeader::Fields(Engine::FieldVisitor& f) {
    f("_background", _background);
    f("_titleText", _titleText);
    f("_landscapeLocalizationKey", _landscapeLocalizationKey);
    f("_portraitLocalizationKey", _portraitLocalizationKey);
    f("_homeButtonFlowEffect", _homeButtonFlowEffect);
}

void SettingsHeader::OnCreated() {
    auto display = Hardware::IDisplay::GetFirst();
    // Without a display the landscape title is used. An empty key leaves the title as it is in the
    // scene.
    const std::string& key =
        display && display->IsPortrait() ? _portraitLocalizationKey : _landscapeLocalizationKey;
    if (_titleText && !key.empty()) _titleText->SetLocalizationKey(key);
}

void SettingsHeader::SetStyle(UI::Styles::VUIStyleResource* style) {
    if (!style) return;
    if (_background) _background->SetColor(Engine::Color(style->NeutralColor));
    if (_titleText) _titleText->SetColor(Engine::Color(style->PrimaryColor));
}

void SettingsHeader::SetConfiguration(Configurations::SettingsConfiguration& configuration) {
    if (_homeButtonFlowEffect) _homeButtonFlowEffect->SetAction(configuration.GetHomeButtonFlowAction());
}

void SettingsVersionText::OnCreated() {
    if (_text) _text->SetValue(GetAppVersion());
}

std::string SettingsVersionText::GetAppVersion() {
    auto application = CoreServices::Get<Platforms::Applications::IApplicationService>();
    if (!application) return "dev";
    std::string version = application->GetVersion();
    std::string revision = application->GetRevision();
    // Both parts must hold more than white space: "1.2" and "345" give "1.2 345", but "1.2" with a
    // blank revision gives "dev".
    bool isKnown = !Engine::Unicode::Trim(version).empty() && !Engine::Unicode::Trim(revision).empty();
    return isKnown ? version + " " + revision : "dev";
}

void InternalDeviceText::OnCreated() {
    if (!_text) return;
    const std::string info = GetDeviceInfo();
    _text->SetValue(info);
    if (info.empty()) GetObject().SetActive(false);
}

std::string InternalDeviceText::GetDeviceInfo() {
    return IsDeviceAuthenticated() ? "This is an internal device" : "";
}

bool InternalDeviceText::IsDeviceAuthenticated() {
    return Authentication::Services::IAuthenticationService::IsDeviceAuthenticated();
}

void ESRBTag::OnCreated() {
    if (auto* configuration = SettingsInitializer::GetConfiguration())
        configuration->Updated.Add(this, &ESRBTag::OnConfigurationUpdated);
    // Sets the mark at once, since the event reports only later changes. Without a configuration
    // it stays as the scene has it.
    UpdateTag();
}

void ESRBTag::UpdateTag() {
    const auto* configuration = SettingsInitializer::GetConfiguration();
    if (_tag && configuration) _tag->GetObject().SetActive(configuration->ShowESRB());
}

}  // namespace Vexly::Settings::Views
