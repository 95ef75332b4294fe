/*
 * Plays the start of the program on the real content in a child process and compares what a
 * telemetry service heard with the expected text. The child registers the core, loads the first
 * scene, plays on, saves, and writes the recording to a file in a temporary home; the parent waits
 * for it and reads that file. Both launches of the test use the same home, so the second finds
 * what the first has saved, and the events of a first launch must be missing from it.
 */
#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include "core/Core.h"
#include "core/analytics/RecordingTelemetryService.h"
#include "core/analytics/TelemetrySources.h"
#include "core/analytics/VexlyTelemetry.h"
#include "core/analytics/launch/LaunchTelemetryAction.h"
#include "core/saving/SaveManager.h"
#include "engine/Fixture.h"
#include "engine/base/Clock.h"
#include "engine/content/FirstScene.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/Preferences.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Analytics {
namespace {

using Services::RecordingTelemetryService;

/// Whole runs of the core on the real content, each in a process of its own. Tests with such a name come
/// before all others, whose threads wouldn't be there in the new process.
class LaunchDeathTest : public Engine::WorldTest {
protected:
    /// What a service has heard, a line for each event and then for each property.
    std::string PlayRun(const char* time) {
        // The child works on a copy of this process's memory, so its hooks, services and pretended
        // clock never reach the parent. The files in the home are the way back.
        pid_t child = fork();
        if (child == 0) {
            Play(time);
            // Skips destructors and exit handlers; otherwise the child could delete the temporary
            // folder that the parent is about to read.
            std::_Exit(0);
        }
        waitpid(child, nullptr, 0);
        return Engine::Files::ReadText(_home / "heard.txt");
    }

private:
    void Play(const char* time) {
        Core::RegisterCoreTypes();
        Core::RegisterCoreHooks();
        Engine::Resources::SetRoot("content");
        Engine::DeviceInfo::SetNetwork(Engine::NetworkState::None);
        Engine::Clock::Pretend(Engine::Clock::Parse(time, "%Y-%m-%d %H:%M"));
        Engine::Application::UseHome(_home.GetPath());
        // These two answers return in the expected events as result=fr-CA and result=Off, while
        // the sources that are left alone give On.
        TelemetrySources::LocaleId = [] { return "fr-CA"; };
        TelemetrySources::IsMusicEnabled = [] { return false; };
        Vexly::Initialization::Launch::Analytics::LaunchTelemetryAction::Launched.Add(
            [] { VexlyTelemetry::LogEvent("Network.Launch"); });
        auto service = std::make_shared<RecordingTelemetryService>();
        Services::TelemetryServiceManager::Add(service);
        Engine::FirstScene::Load("Initialization");
        WorldTest::Play(60);
        service->LogInitEvents();
        // What is still in memory has to reach the disk here, because the process ends right after
        // and the next run starts from these files.
        Saving::SaveManager::GetInstance().OnAppQuit();
        Engine::Preferences::Save();
        std::string heard;
        for (const std::string& event : service->TakeEvents()) heard += event + "\n";
        for (const auto& [key, value] : service->Properties) heard += key + ": " + value + "\n";
        Engine::Files::Replace(_home / "heard.txt", heard);
    }

    Engine::TemporaryFolder _home;
};

TEST_F(LaunchDeathTest, TheFirstLaunchAndTheInstallationAreToldOnce) {
    const std::string launch =
        "start Timer.AppLaunchToHome\n"
        "Settings.Settings_Language result=fr-CA\n"
        "Settings.Settings_Music result=Off\n"
        "Settings.Settings_SoundEffects result=On\n"
        "Settings.Settings_VoiceOvers result=On\n"
        "Network.Launch\n";
    std::string first = PlayRun("2026-06-15 20:00");
    EXPECT_THAT(first, testing::StartsWith(launch + "FirstLaunch FIRST_LAUNCH_DATE=15/06/2026\n"
                                                    "NewInstall NEW_INSTALL_DATE=15/06/2026\n"
                                                    "APP_VERSION: 1.0.0\n"));
    // The line break at the end pins the whole value: without it, a property that ends in 0 would
    // also match a longer value that begins so.
    for (const char* property :
         {"BUILD_NUMBER: dev", "CONFIG_TELEMETRY: dataServer", "DATA_SERVER_COUNTRY: XX",
          "DEVICE_LOCATION: Unknown", "IS_MUSIC_ENABLED: False", "LANGUAGE: fr-CA", "LOCATION: XXX",
          "NB_DAYS_SINCE_LAST_LOGIN: 0", "PACKAGE_COM.VEXLY.ANALYTICS.AMPLITUDE: 2.23.2_1.2.0-dev"})
        EXPECT_THAT(first, testing::HasSubstr(std::string(property) + "\n"));
    std::string second = PlayRun("2026-06-17 08:00");
    // APP_VERSION follows the launch events directly, so neither FirstLaunch nor NewInstall was
    // told again.
    EXPECT_THAT(second, testing::StartsWith(launch + "APP_VERSION: 1.0.0\n"));
    // From 20:00 on the 15th to 08:00 on the 17th are 36 hours. That counts as one full day,
    // although the date has changed twice.
    EXPECT_THAT(second, testing::HasSubstr("NB_DAYS_SINCE_LAST_LOGIN: 1\n"));
}

}  // namespace
}  // namespace Vexly::Analytics
