/*
 * Holds the static state of the network module: the user, the configuration and the store's
 * distributor. LoadProfile creates the user, then Initialize starts its telemetry, the
 * configuration and the distributor. When the configuration is updated, the list of installed apps
 * is worked out again.
 */
#include "network/service/VexlyNetworkService.h"

#include "core/configurations/DataServerClient.h"
#include "core/networking/VexlyInternetReachability.h"
#include "grownup/gate/AgeGateTelemetry.h"
#include "network/distribution/AppDistributor.h"
#include "network/service/SceneBehaviourHelper.h"
#include "online/cloud/PersistentData.h"

namespace Vexly::VexlyNetwork::Services {

using Saving::Cloud::PersistentData;

namespace {

/// Configurations may depend on who plays.
class VexlyNetworkParameterProvider : public Vexly::Configurations::IParameterProvider {
public:
    std::string GetKey() const override { return "uuid"; }
    std::optional<std::string> GetValue() const override {
        std::string id = VexlyNetworkService::GetUserID();
        // Without a loaded id there is no value at all, rather than an empty one.
        return id.empty() ? std::nullopt : std::optional(id);
    }
};

}  // namespace

std::string VexlyNetworkService::GetUserID() {
    return PersistentData::GetPrivateId();
}

bool VexlyNetworkService::IsNewUUIDCreated() {
    return PersistentData::IsNewPrivateId();
}

void VexlyNetworkService::LoadProfile() {
    s_user = std::make_unique<Data::VexlyNetworkUser>();
    auto& tracking = s_user->GetUserTelemetry();
    // The callback writes into the record by reference, so s_user mustn't be replaced before it
    // has run.
    PersistentData::LoadData([&] { tracking.VexlyIDCreated = IsNewUUIDCreated(); });
    tracking.ListOfInstalledApps = AppsQueryService::GetListOfInstalledApps();
    s_user->SetVexlyNetworkID(GetUserID());
    AgeGates::AgeGateTelemetry::SetListOfInstalledApps(tracking.ListOfInstalledApps);
}

void VexlyNetworkService::Initialize(const std::string& projectID) {
    Networking::VexlyInternetReachability::GetInstance().ReachabilityChanged.AddOnce(
        this, &VexlyNetworkService::OnInternetStatusChanged);
    s_user->InitializeUserTelemetry(projectID);
    CreateConfiguration();
    s_distributor = std::make_shared<Distribution::GooglePlay>();
    Utilities::SceneBehaviourHelper::Init();
}

void VexlyNetworkService::CreateConfiguration() {
    // Initialize and each report of a reachable network can lead here; the check keeps it to one
    // configuration and one handler.
    if (s_configuration) return;
    s_configuration = Configurations::DynamicConfiguration::Create<VexlyNetworkConfiguration>();
    // The handler is added before Load, so that an update raised while loading isn't missed.
    s_configuration->Updated.Add(this, &VexlyNetworkService::OnConfigUpdated);
    s_configuration->Load();
    // Being static, the provider outlives this call, and a reference kept by the client stays
    // valid.
    static VexlyNetworkParameterProvider provider;
    if (!Configurations::DataServerClient::IsInstanceNull())
        Configurations::DataServerClient::GetInstance().Add(provider);
}

void VexlyNetworkService::OnInternetStatusChanged(bool isReachable) {
    if (isReachable) CreateConfiguration();
}

void VexlyNetworkService::OnConfigUpdated(Configurations::DynamicConfiguration&) {
    // An update may have added package codes, so apps unknown when the profile was loaded can now
    // be found.
    if (s_user)
        s_user->GetUserTelemetry().ListOfInstalledApps =
            AppsQueryService::QuerySchemeToAppAcronym(VexlyNetworkConfiguration::GetPackageIdMap());
}

void VexlyNetworkService::SaveUserData() {
    if (s_user) s_user->SaveTelemetry();
}

}  // namespace Vexly::VexlyNetwork::Services
