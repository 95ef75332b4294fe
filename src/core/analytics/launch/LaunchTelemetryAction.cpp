/*
 * Sets the player's properties for telemetry and logs how the settings stand. Invoke hands over a
 * table of getters, then two fixed values, starts a timed event, logs the settings and finally
 * raises Launched. One getter also writes: the day count saves the date of this launch for the
 * next run.
 */
#include "core/analytics/launch/LaunchTelemetryAction.h"

#include "core/analytics/TelemetryServiceManager.h"
#include "core/analytics/TelemetrySources.h"
#include "core/analytics/VexlyTelemetry.h"
#include "core/saving/SaveManager.h"
#include "core/services/CoreServices.h"
#include "core/services/IApplicationService.h"
#include "core/services/IAuthenticationService.h"
#include "engine/base/Clock.h"
#include "engine/culture/Format.h"
#include "engine/device/Application.h"

namespace Vexly::Initialization::Launch::Analytics {

using Authentication::Services::IAuthenticationService;
using Core::CoreServices;
using Vexly::Analytics::TelemetrySources;
using Vexly::Analytics::VexlyTelemetry;
using Vexly::Analytics::Services::TelemetryServiceManager;
namespace Clock = Engine::Clock;

namespace {

std::string Or(const std::string& text, const char* unknown) {
    return text.empty() ? unknown : text;
}

std::string GetLocaleIdentifier() {
    return Or(TelemetrySources::LocaleId(), "Unknown");
}

std::string GetRevision() {
    auto service = CoreServices::Get<Platforms::Applications::IApplicationService>();
    // Without the service the text is empty as well, so both cases end as "dev".
    return Or(service ? service->GetRevision() : "", "dev");
}

/// Also notes this launch.
int CountDaysSinceLastLaunch() {
    constexpr const char* key = "DefaultDynamicUserProperties.LastLaunchDate";
    constexpr const char* format = "%m/%d/%Y %H:%M:%S";
    auto& saved = Saving::SaveManager::GetInstance();
    Clock::Instant now = Clock::LocalNow();
    // With no date saved, or one that doesn't parse, the last launch counts as 0 days ago. Days
    // are cut to whole ones: 47 hours give 1.
    Clock::Instant last = Clock::Parse(saved.Load(key, ""), format).value_or(now);
    saved.Save(key, Clock::Format(now, format));
    return std::chrono::duration_cast<std::chrono::days>(now - last).count();
}

/// Asked again and again, it answers for this run.
std::string GetDaysSinceLastLaunch() {
    // The count saves the present date, so a second one in the same run would find that and give
    // 0. The static keeps the first result.
    static const std::string days = std::to_string(CountDaysSinceLastLaunch());
    return days;
}

constexpr struct {
    const char* key;
    std::string (*get)();
} ComputedProperties[] = {
    {"DEVICE_LOCATION", [] { return Or(TelemetrySources::DeviceRegion(), "Unknown"); }},
    {"INTERNAL_DEVICE", [] { return Engine::TextOf(IAuthenticationService::IsDeviceAuthenticated()); }},
    {"IS_MUSIC_ENABLED", [] { return Engine::TextOf(TelemetrySources::IsMusicEnabled()); }},
    {"IS_VOICEOVER_ENABLED", [] { return Engine::TextOf(TelemetrySources::IsVoiceoverEnabled()); }},
    {"LANGUAGE", GetLocaleIdentifier},
    {"LOCATION", [] { return Or(TelemetrySources::StoreCurrency(), "XXX"); }},
    {"NB_DAYS_SINCE_LAST_LOGIN", GetDaysSinceLastLaunch},
    {"PLATFORM", [] { return std::string("Google"); }},
};

void LogSetting(const std::string& name, const std::string& result) {
    VexlyTelemetry::LogEvent("Settings.Settings_" + name, {{"result", result}});
}

void LogSetting(const std::string& name, bool isOn) {
    // The std::string is needed: a bare "On" is a const char*, which turns into bool sooner than
    // into std::string, and this overload would call itself without end.
    LogSetting(name, std::string(isOn ? "On" : "Off"));
}

}  // namespace

void LaunchTelemetryAction::Invoke() {
    // The getter goes along, not its result, so it may be asked later and more than once.
    for (const auto& [key, get] : ComputedProperties) TelemetryServiceManager::SetUserProperty(key, get);
    TelemetryServiceManager::SetUserProperty("APP_VERSION", Engine::Application::Version);
    TelemetryServiceManager::SetUserProperty("BUILD_NUMBER", GetRevision());
    VexlyTelemetry::StartTimedEvent("Timer.AppLaunchToHome");
    LogSetting("Language", GetLocaleIdentifier());
    LogSetting("Music", TelemetrySources::IsMusicEnabled());
    LogSetting("SoundEffects", TelemetrySources::IsSoundEffectsEnabled());
    LogSetting("VoiceOvers", TelemetrySources::IsVoiceoverEnabled());
    // Last, so that listeners find the properties set and the settings logged.
    Launched();
}

bool LaunchTelemetryAction::IsAdvertisementHelperEnabled() {
    return Saving::SaveManager::GetInstance().Load("AdvertisementPromoKey", false);
}

}  // namespace Vexly::Initialization::Launch::Analytics
