/*
 * Lets a test run the network's module several times over, at chosen moments, on one temporary
 * device. A test writes its document first and then calls Start, which drops the running objects,
 * sets the clock and initialises the module on what is saved. The recorder in Heard collects the
 * events. Much of what is changed here is static, so the destructor puts it back for the next
 * test.
 */
#pragma once

#include "core/Core.h"
#include "core/analytics/RecordingTelemetryService.h"
#include "core/configurations/DataServerClient.h"
#include "core/saving/SaveManager.h"
#include "engine/Fixture.h"
#include "engine/base/Clock.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/Preferences.h"
#include "engine/files/TemporaryFolder.h"
#include "network/Network.h"
#include "network/service/VexlyNetworkInitializer.h"
#include "network/service/VexlyNetworkService.h"
#include "online/cloud/PersistentData.h"

namespace Vexly::VexlyNetwork {

/// A device on which the network's module starts as often as a test wants. No server answers; the document
/// that a test writes stands for its answer.
class NetworkTest : public Engine::WorldTest {
protected:
    NetworkTest() {
        Core::RegisterCoreTypes();
        RegisterNetworkTypes();
        Engine::Resources::SetRoot(Folder / "content");
        Configurations::DataServerClient::IsOffline = true;
        // The recorder has to be added before the services are updated, or it wouldn't be among
        // those made active.
        Analytics::Services::TelemetryServiceManager::Add(Heard);
        Analytics::Services::TelemetryServiceManager::UpdateActiveServices({}, true);
    }
    // This body runs before the members are destroyed, so Folder and _oldRoot can still be used in
    // it.
    ~NetworkTest() override {
        using Recorder = Analytics::Services::RecordingTelemetryService;
        Analytics::Services::TelemetryServiceManager::DestroyService<Recorder>();
        Configurations::DataServerClient::IsOffline = false;
        Engine::DeviceInfo::InstalledApps.clear();
        Engine::Clock::Pretend(std::nullopt);
        Engine::Preferences::Open({});
        Engine::Resources::SetRoot(_oldRoot);
    }

    // What is already loaded is cleared, so that the next load reads this text and not an older
    // one. The module takes it in at the next Start.
    void WriteDocument(const std::string& text) {
        Folder.Write("content/Configs/VexlyNetwork.json", text);
        Engine::Resources::Clear();
    }
    /// The program starts at this time, on what the last run has saved.
    void Start(const char* time, const std::string& projectID = "XYZ") {
        // Preferences are saved before anything is torn down, since the next run has to find them.
        // The home folder stays the same from run to run, which is what makes a second Start a
        // second launch.
        Engine::Preferences::Save();
        Engine::Resources::Clear();
        Engine::Lifecycle::DestroyEverything();
        Saving::Cloud::PersistentData::Forget();
        Engine::Application::UseHome(Folder / "home");
        // The clock is set before the module is initialised, because the dates of installation and
        // launch are taken from it.
        Engine::Clock::Pretend(Engine::Clock::Parse(time, "%Y-%m-%d %H:%M:%S"));
        // The settings are written at each start, so that one test can use another project. The id
        // is put into the JSON as it is and must have no quotes in it.
        Folder.Write("content/Settings.json",
                     R"({"type": "VexlyNetworkSettings", "m_ProjectID": ")" + projectID + "\"}");
        Folder.Write("content/Initialization/FrameworkSettings.json",
                     R"({"type": "FrameworkSettings", "_settings": ["Settings"]})");
        Initializer = Engine::CreateAsset<Initialization::VexlyNetworkInitializer>();
        Initializer->Initialize();
        Heard->LogInitEvents();
    }
    // The record belongs to the user of the present run, so it is fetched again after each Start
    // and not kept.
    static Telemetry::VexlyNetworkTracking& GetRecord() {
        return Services::VexlyNetworkService::GetUser()->GetUserTelemetry();
    }

    // Declared first and therefore destroyed last, after the objects that may still use its files.
    Engine::TemporaryFolder Folder;
    Engine::Ref<Initialization::VexlyNetworkInitializer> Initializer;
    std::shared_ptr<Analytics::Services::RecordingTelemetryService> Heard =
        std::make_shared<Analytics::Services::RecordingTelemetryService>();

private:
    // Though declared last, it is set before the constructor's body changes the root, and so holds
    // the former one.
    const Engine::Path _oldRoot = Engine::Resources::GetRoot();
};

}  // namespace Vexly::VexlyNetwork
