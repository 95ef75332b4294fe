#pragma once

#include "core/Core.h"
#include "core/utilities/UpdateRunner.h"
#include "engine/Fixture.h"
#include "engine/device/Application.h"
#include "engine/files/TemporaryFolder.h"
#include "online/Online.h"

namespace Vexly {

/// For as long as it lives, of all that is written only the first byte reaches the disk.
class FullDisk : public Engine::FileSystem {
public:
    FullDisk() { Use(this); }
    ~FullDisk() override { Use(nullptr); }
    void Write(const Engine::Path& file, Engine::ByteView content) override { WriteOne(file, content); }
    void Append(const Engine::Path& file, Engine::ByteView content) override { WriteOne(file, content); }

private:
    void WriteOne(const Engine::Path& file, Engine::ByteView content) {
        FileSystem::Write(file, content.first(1));
        throw Engine::IoError("The disk is full");
    }
};

/// A device with nothing saved, and files of the program that a test writes.
class OnlineTest : public Engine::WorldTest {
protected:
    OnlineTest() {
        Core::RegisterCoreTypes();
        Online::RegisterOnlineTypes();
        Engine::Resources::SetRoot(Folder / "assets");
        Engine::Application::UseHome(Folder / "home");
        Engine::Application::AssetsFolder = Folder / "assets";
        Utilities::UpdateRunner::CreateInstance();
    }

    Engine::TemporaryFolder Folder;
};

}  // namespace Vexly
