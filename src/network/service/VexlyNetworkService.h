#pragma once

#include <memory>
#include <string>

#include "engine/base/Ref.h"
#include "network/service/VexlyNetworkConfiguration.h"
#include "network/user/VexlyNetworkUser.h"

namespace Vexly::VexlyNetwork::Distribution {
class IAppDistributor;
}

namespace Vexly::VexlyNetwork::Services {

class IVexlyNetworkService : public Engine::Tracked {
public:
    virtual void LoadProfile() = 0;
    virtual void SaveUserData() = 0;
    virtual void Initialize(const std::string& projectID) = 0;
};

/// This game's place among the maker's apps: who plays, where their pictures lie, and who opens their pages
/// in the store. All of it is missing while the module hasn't started, or can't.
class VexlyNetworkService : public IVexlyNetworkService {
public:
    static Data::VexlyNetworkUser* GetUser() { return s_user.get(); }
    static VexlyNetworkConfiguration* GetConfiguration() { return s_configuration.Get(); }
    static Distribution::IAppDistributor* GetDistributor() { return s_distributor.get(); }

    /// The random name of this installation; empty until it was loaded.
    static std::string GetUserID();
    static bool IsNewUUIDCreated();

    void LoadProfile() override;
    void SaveUserData() override;
    void Initialize(const std::string& projectID) override;

private:
    void CreateConfiguration();
    void OnInternetStatusChanged(bool isReachable);
    void OnConfigUpdated(Configurations::DynamicConfiguration&);

    static inline std::unique_ptr<Data::VexlyNetworkUser> s_user;
    static inline Engine::Ref<VexlyNetworkConfiguration> s_configuration;
    static inline std::shared_ptr<Distribution::IAppDistributor> s_distributor;
};

}  // namespace Vexly::VexlyNetwork::Services
