#include "online/cloud/CloudInitializer.h"

#include "core/debugging/Devevid.h"
#include "core/services/CoreServices.h"
#include "engine/content/Resources.h"
#include "online/cloud/CloudSaving.h"

namespace Vexly::Saving::Cloud::Initialization {

void CloudInitializer::InitializeModule() {
    const CloudKeys* keys = Engine::Resources::Load<CloudKeys>(CloudSaving::SaveKeysPath);
    if (!keys) {
        Debugging::Devevid::LogError(
            "CloudSaving",
            std::string("Unable to locate the CloudKeys which should be in the resources folder: ") +
                CloudSaving::SaveKeysPath);
        return OnFailure();
    }
    Core::CoreServices::Set<ICloudSaving>(std::make_shared<CloudSaving>(*keys));
    OnSuccess();
}

}  // namespace Vexly::Saving::Cloud::Initialization
