/*
 * Starts the configurations module: it checks the app keys, sets up the client of the data server
 * and then lets ConfigurationManager load. Without keys it fails before either is touched.
 */
#include "core/configurations/ConfigurationsInitializer.h"

#include "core/configurations/ConfigurationManager.h"
#include "core/configurations/DataServerClient.h"
#include "core/debugging/Devevid.h"

namespace Vexly::Configurations::Initialization {

void ConfigurationsInitializer::InitializeModule() {
    if (!Settings->HasAppKeys()) {
        Debugging::Devevid::LogError(
            "ConfigurationsInitializer",
            "DataServerClient: No app keys for the current platform exist. Please make sure that the "
            "configurations settings asset contains the app keys for the current platform.");
        return OnFailure();
    }
    // Set before the client and the configuration load, since a request looks at it to choose
    // between server and shipped copy.
    DataServerClient::IsOffline = Settings->IsOffline();
    DataServerClient::GetInstance().Initialize(*Settings, "", DataServerCallbackMode::Single);
    ConfigurationManager::GetInstance().LoadConfiguration();
    OnSuccess();
}

bool ConfigurationsInitializer::IsModuleInitialized() {
    return !DataServerClient::IsInstanceNull() && !ConfigurationManager::IsInstanceNull();
}

}  // namespace Vexly::Configurations::Initialization
