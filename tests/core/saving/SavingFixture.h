/*
 * Gives the saving tests a temporary home folder and lets them restart the program on it. Restart
 * destroys everything, empties the telemetry queue, sets the home folder and then asks for a
 * manager, which therefore starts from what is on the disk. References to an earlier manager are
 * dead after that.
 */
#pragma once

#include "core/saving/SaveManager.h"
#include "core/saving/SaveManagerTelemetry.h"
#include "engine/Fixture.h"
#include "engine/culture/Culture.h"
#include "engine/device/Application.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Saving {

/// A home folder of its own, and a program that starts on it as often as a test wants.
class SavingTest : public Engine::WorldTest {
protected:
    SavingTest() { Restart(); }
    ~SavingTest() override {
        // The culture and the telemetry queue are global, so they are reset for whichever test
        // follows.
        Engine::Culture::SetCurrent(Engine::Culture::Invariant());
        Analytics::SaveManagerTelemetry::QueuedEvents.clear();
    }

    /// The program starts on what lies on the disk.
    SaveManager& Restart() {
        Engine::Lifecycle::DestroyEverything();
        Analytics::SaveManagerTelemetry::QueuedEvents.clear();
        Engine::Application::UseHome(Home.GetPath());
        auto& manager = SaveManager::GetInstance();
        for (const char* key : {"Stars", "Name", "Ratio"}) manager.AddEncryptedKey(key);
        return manager;
    }
    static void SaveValues(int stars, const std::string& name) {
        auto& manager = SaveManager::GetInstance();
        manager.Save("Stars", stars);
        manager.Save("Name", name);
        // The two calls above set values, while this one without arguments writes them out.
        manager.Save();
    }
    static std::vector<std::string> GetQueuedTypes() {
        std::vector<std::string> types;
        for (const auto& event : Analytics::SaveManagerTelemetry::QueuedEvents)
            types.push_back(event.Parameters.at("eventType"));
        return types;
    }

    // This must stay above the three paths, since members are initialized in order of declaration
    // and the paths are built from it.
    Engine::TemporaryFolder Home;
    const Engine::Path File = Home / "files/SaveManager/appSaveFile.ssf";
    const Engine::Path Backup = Home / "files/SaveManager/appSaveFile.ssfbackup";
    const Engine::Path OldFile = Home / "files/SaveManager/appSaveFile.vxesf";
};

}  // namespace Vexly::Saving
