/*
 * Points the game at the server described by a folder: its signing key and certificate are
 * installed at once, its address when the first scene loads.
 */
#include "app/OwnServer.h"

#include "core/configurations/ConfigurationsSettings.h"
#include "core/configurations/RsaVerifier.h"
#include "core/initialization/FrameworkSettings.h"
#include "core/projects/DeploymentSettings.h"
#include "engine/content/FirstScene.h"
#include "engine/files/Files.h"
#include "engine/network/Http.h"

using namespace Vexly;

void UseServer(const Engine::Path& folder) {
    Configurations::RsaVerifier::SetPublicKey(
        Engine::RsaKey::FromXml(Engine::Files::ReadText(folder / "signing.public.xml")));
    Engine::Http::Trust(folder / "certificate.pem");
    // The address is read now and kept in the callback, so loading doesn't read the folder again.
    Engine::FirstScene::Loading.Add([address = Engine::Files::ReadText(folder / "address")] {
        Projects::DeploymentSettings::Get().ConfigurationURL = address;
        auto* settings = Initialization::FrameworkSettings::GetInstance();
        // Without settings only the URL is changed.
        if (auto* own =
                settings ? settings->Get<Configurations::Initialization::ConfigurationsSettings>() : nullptr)
            own->SetOffline(false);
    });
}
