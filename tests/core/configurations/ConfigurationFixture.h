/*
 * Gives tests of configurations a program whose content and saved files lie in one temporary
 * folder, and a sample configuration that notes errors and changes of version. Ship puts a
 * document into the content, and Restart destroys the running program but keeps the folder, so a
 * test can see what is read back from disk.
 */
#pragma once

#include "core/configurations/DataServerClient.h"
#include "core/configurations/FilterableConfiguration.h"
#include "core/saving/SaveManager.h"
#include "engine/Fixture.h"
#include "engine/device/Application.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Configurations {

/// Reads one number, and counts what happens to it.
class SampleConfiguration : public Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "Sample"; }
    void ReadFields(ConfigurationReader& read) override {
        read("Number", Number);
        read("Names", Names);
    }
    void OnServerResponseError(DataServerRequest& request) override { Errors.push_back(request.ErrorType); }
    void OnVersionChanged(const Projects::Version& previous, const Projects::Version& current) override {
        Versions += previous.ToString() + ">" + current.ToString() + " ";
    }

    // Stays -1 until a document brings a number, which shows that nothing was applied.
    int Number = -1;
    std::vector<std::string> Names = {"Leo"};
    std::vector<DataServerRequestError> Errors;
    std::string Versions;
};

/// Content and saved files of its own, and a program that starts anew as often as a test wants.
class ConfigurationTest : public Engine::WorldTest {
protected:
    ConfigurationTest() {
        Engine::Resources::SetRoot(Folder / "content");
        Restart();
    }
    ~ConfigurationTest() override {
        DataServerClient::IsOffline = false;
        DataServerClient::GetLocale() = {};
        Engine::Resources::SetRoot(_oldRoot);
    }

    // Everything is destroyed before the home is set, and SaveManager is asked for last, so that
    // it begins with the files of that home.
    void Restart() {
        Engine::Resources::Clear();
        Engine::Lifecycle::DestroyEverything();
        Engine::Application::UseHome(Folder / "home");
        DataServerClient::GetLocale() = {};
        Vexly::Saving::SaveManager::GetInstance();
    }
    void Ship(const std::string& key, const std::string& document) {
        Folder.Write("content/Configs/" + key + ".json", document);
        // Resources that are already loaded would hide the new document.
        Engine::Resources::Clear();
    }

    Engine::TemporaryFolder Folder;

private:
    // Read while the members are initialised, before the constructor sets another root.
    const Engine::Path _oldRoot = Engine::Resources::GetRoot();
};

}  // namespace Vexly::Configurations
