#pragma once

#include <set>
#include <string>
#include <vector>

#include "core/configurations/FilterableConfiguration.h"
#include "core/services/IAuthenticationService.h"
#include "localisation_audio/localisation/StoreLocalization.h"
#include "online/abtesting/ABTestUserGroup.h"

namespace Vexly::ABTesting::Configurations {

/// What the configuration server is told about the player, and the groups into which it puts them. Telemetry
/// hears of all of it.
class ABTestConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    static constexpr const char* IsUserNewSaveKey = "ABTestIsUserNew";
    static constexpr const char* IsUserEligibleSaveKey = "ABTestIsUserEligible";

    struct TelemetryUserPropertyKeys {
        static constexpr const char* StoreLocation = "ABTEST_STORE_LOCATION";
        static constexpr const char* Language = "ABTEST_LANGUAGE";
        static constexpr const char* IsUserNew = "ABTEST_IS_USER_NEW";
        static constexpr const char* IsUserEligible = "ABTEST_IS_USER_ELIGIBLE";
        static constexpr const char* IsInternal = "ABTEST_IS_INTERNAL";
        static constexpr const char* IsUserReinstall = "ABTEST_IS_USER_REINSTALL";
        static constexpr const char* TestName = "ABTEST_NAME";
        static constexpr const char* VariantName = "ABTEST_VARIANT";
        static constexpr const char* AffectedConfigs = "ABTEST_AFFECTED_CONFIGS";
        static constexpr const char* DeviceLocation = "ABTEST_DEVICE_LOCATION";
    };

    std::string GetKey() const override { return "ABTest"; }
    bool IsCacheEnabled() const override { return false; }

    const std::string& GetStoreLocation() const { return _storeLocation; }
    const std::string& GetLanguage() const { return _language; }
    bool IsUserNew() const { return _isUserNew; }
    bool IsUserEligible() const { return _isUserEligible; }
    bool IsInternal() const { return _isInternal; }
    bool IsUserReinstall() const { return _isUserReinstall; }
    const std::vector<ABTestUserGroup>& GetUserGroups() const { return _userGroups; }

    /// Sets the facts that the device knows without asking the server.
    void SetLocalValues(int installCount);
    /// Answers whether that is news.
    bool SetIsUserEligible(bool isEligible);
    /// The store and the device's recognition have both reported since the start.
    bool IsAbInformationAvailable() const { return _isStoreLocationSet && _isInternalSet; }
    bool IsInitialDataServerRequestReceived() const { return _isAnswered; }
    /// The next run takes the player for somebody of whom nothing is known.
    void ClearSavedData();

protected:
    void ReadFields(Vexly::Configurations::ConfigurationReader& read) override;
    void OnServerResponseError(Vexly::Configurations::DataServerRequest& request) override;

private:
    static void AddSecureKeys();
    /// Answers whether the value is news.
    bool SetText(std::string& fact, const std::string& value, const char* property);
    bool SetFlag(bool& fact, bool value, const char* property, const char* saveKey = nullptr);
    bool ReadFacts(const Engine::TablePtr& document);
    /// Whether the player has joined their first group.
    bool ReadGroups(const Engine::List& groups);
    void TakeGroup(const ABTestUserGroup& group);
    void TakeStoreLocale(const Purchasing::Localization::StoreLocale& locale);
    void TakeRecognition(const Authentication::Services::IAuthenticationService& service);
    void OnStoreLocaleChanged(const Purchasing::Localization::StoreLocale& locale);
    void OnDeviceRecognised(Authentication::Services::IAuthenticationService& service);
    void OnAnswered(DynamicConfiguration&) { _isAnswered = true; }

    std::string _storeLocation = "XX";
    std::string _language = "XX";
    bool _isUserNew = true;
    bool _isUserEligible = true;
    bool _isInternal = false;
    bool _isUserReinstall = false;
    bool _isStoreLocationSet = false;
    bool _isInternalSet = false;
    bool _isAnswered = false;
    /// The server has confirmed the group of earlier runs.
    bool _isExistingGroup = false;
    std::string _existingGroupName;
    std::vector<ABTestUserGroup> _userGroups;
    std::set<std::string> _affectedConfigs;
};

}  // namespace Vexly::ABTesting::Configurations
