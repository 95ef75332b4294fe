/*
 * Runs the game against a local server, both of which keep their files in one temporary folder.
 * Serve writes the documents that the server hands out, and StartDevice ends the run before and
 * begins another in the home folder of the named device. The folder outlives the runs, so a device
 * started twice finds what it has saved.
 */
#pragma once

#include "core/configurations/DataServerClient.h"
#include "core/configurations/RsaVerifier.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "core/utilities/UpdateRunner.h"
#include "engine/Fixture.h"
#include "engine/device/Application.h"
#include "engine/device/Preferences.h"
#include "engine/files/TemporaryFolder.h"
#include "online/Online.h"
#include "online/cloud/PersistentData.h"
#include "server/Server.h"

namespace Vexly::Online {

/// Devices that ask the game's own server, which has content of its own.
class ServerTest : public Engine::WorldTest {
protected:
    ServerTest() {
        RegisterOnlineTypes();
        Engine::Resources::SetRoot(Folder / "content");
        // Members are built before this body runs, so Server already exists when the key is read
        // from its folder.
        Configurations::RsaVerifier::SetPublicKey(
            Engine::RsaKey::FromXml(Engine::Files::ReadText(Folder / "server/signing.public.xml")));
        Serve("../location", R"({"country_iso_code": "CA"})");
    }
    ~ServerTest() override {
        // Derived parts are gone by now, so a derived class whose End does more must call it in
        // its own destructor.
        ServerTest::End();
        // Something may still be written to the folder on another thread.
        Engine::Preferences::Save();
        Engine::Resources::SetRoot(_oldRoot);
    }

    /// As if the battery had been taken out.
    virtual void End() {
        Saving::Cloud::PersistentData::Forget();
        Configurations::DataServerClient::GetLocale() = {};
        Engine::Resources::Clear();
        Engine::Lifecycle::DestroyEverything();
    }
    void StartDevice(const std::string& name) {
        End();
        Engine::Application::UseHome(Folder / name);
        Utilities::UpdateRunner::CreateInstance();
        Networking::VexlyInternetReachability::GetInstance();
        Configurations::DataServerClient::GetInstance().Initialize(
            {}, Server.GetUrl(), Configurations::DataServerCallbackMode::Single);
    }
    void Serve(const std::string& key, const std::string& document) {
        // The key may lead out of the folder: "../location" becomes served/location.json.
        Folder.Write("served/configurations/" + key + ".json", document);
    }
    static Saving::SaveManager& Saved() { return Saving::SaveManager::GetInstance(); }

    // Must stay above Server, whose paths are made from it and which is destroyed first.
    Engine::TemporaryFolder Folder;
    OwnServer::Server Server{{Folder / "served", Folder / "server"}};

private:
    const Engine::Path _oldRoot = Engine::Resources::GetRoot();
};

}  // namespace Vexly::Online
