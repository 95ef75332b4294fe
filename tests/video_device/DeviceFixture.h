#pragma once

#include <utility>

#include "core/Core.h"
#include "engine/Fixture.h"
#include "engine/device/Application.h"
#include "engine/device/Preferences.h"
#include "engine/files/TemporaryFolder.h"
#include "video_device/VideoDevice.h"

namespace Vexly::VideoDevice {

/// A device of its own, which saves below "home". The program's files lie beside that.
class DeviceTest : public Engine::WorldTest {
protected:
    DeviceTest() {
        Core::RegisterCoreTypes();
        RegisterVideoDeviceTypes();
        Engine::Resources::SetRoot(Folder.GetPath());
        Engine::Application::UseHome(Folder / "home");
    }
    ~DeviceTest() override {
        Engine::Preferences::Open({});
        Engine::Application::AssetsFolder = _packaged;
    }

    /// The fields are those of the module's settings asset, in JSON.
    void WriteSettings(const std::string& type, const std::string& fields) {
        Engine::Resources::Clear();
        Folder.Write("Settings.json", R"({"type": ")" + type + "\", " + fields + "}");
        Folder.Write("Initialization/FrameworkSettings.json",
                     R"({"type": "FrameworkSettings", "_settings": ["Settings"]})");
    }

    Engine::TemporaryFolder Folder;

private:
    const Engine::Path _packaged = std::exchange(Engine::Application::AssetsFolder, Folder.GetPath());
};

}  // namespace Vexly::VideoDevice
