/*
 * Sets up localization at start-up and keeps the display title in the active language.
 * InitializeModule has CompleteFonts add a Hindi font where the settings name none, builds the
 * service from that list and puts it into CoreServices. Later changes of locale reach telemetry
 * and the title through LocaleUpdated.
 */
#include "localisation_audio/localisation/LocalizationInitializer.h"

#include <algorithm>

#include "core/analytics/TelemetrySources.h"
#include "core/debugging/Devevid.h"
#include "core/services/CoreServices.h"
#include "engine/content/Resources.h"
#include "engine/device/Application.h"
#include "engine/drawing/Display.h"
#include "localisation_audio/localisation/LocalizationService.h"

namespace Vexly::Localization::Initialization {

using Assets::LocalizedFont;
using Core::CoreServices;
using Services::ILocalizationService;

namespace {

constexpr const char* HindiFont = "Fonts/hi/Kruti Dev 010 Regular (Shift-0xD000)";

/// Few fonts write Hindi, so there is always one for it.
void CompleteFonts(std::vector<LocalizedFont>& fonts) {
    const Locales::Language hindi{.Alpha2 = "HI"};
    for (const LocalizedFont& font : fonts) {
        for (const auto& locale : font.Locales) {
            if (locale.GetLanguage() == hindi) return;
        }
    }
    LocalizedFont font;
    font.Font = Engine::Resources::Load<Engine::Font>(HindiFont);
    // Other languages can still be read.
    if (!font.Font)
        return Debugging::Devevid::LogErrorFormat(
            Services::LocalizationService::DebugTag,
            "Hindi can't be written: LocalizationSettings names no font for it, and there is no \"{0}\"",
            {HindiFont});
    // With ReplacedFonts left empty, this entry can replace any font.
    font.Locales.emplace_back(hindi);
    fonts.push_back(std::move(font));
}

void ShowTitle() {
    Engine::Display::SetTitle(ILocalizationService::GetActiveText("APP_TITLE", Engine::Application::Name));
}

}  // namespace

void LocalizationInitializer::InitializeModule() {
    // A copy, so that the added font doesn't end up in the settings.
    auto fonts = Settings->Fonts;
    CompleteFonts(fonts);
    auto service = std::make_shared<Services::LocalizationService>(fonts);
    // The service chose its locale in its constructor, so these handlers hear only of later
    // changes.
    service->LocaleUpdated.Add([](const Locales::Locale&) { Analytics::TelemetrySources::Changed(); });
    service->LocaleUpdated.Add([](const Locales::Locale&) { ShowTitle(); });
    CoreServices::Set<ILocalizationService>(service);
    // The first locale raised no event here, so its title is set by hand, after Set has made the
    // service available.
    ShowTitle();
    OnSuccess();
}

bool LocalizationInitializer::IsModuleInitialized() {
    return CoreServices::Get<ILocalizationService>() != nullptr;
}

}  // namespace Vexly::Localization::Initialization
