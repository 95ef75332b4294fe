#pragma once

#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "core/configurations/ConfigurationsSettings.h"
#include "core/configurations/DataServerClientCache.h"
#include "core/configurations/IParameterProvider.h"
#include "core/configurations/RequestTable.h"
#include "core/patterns/SingletonComponent.h"

namespace Vexly::Configurations {

class DataServerClientConfiguration;

/// Asks the configuration server for documents, many at a time, and trusts only what the maker has signed.
class DataServerClient : public Patterns::Singleton::SingletonComponent<DataServerClient> {
public:
    static constexpr float BatchTime = 1.0f;
    static constexpr std::size_t BatchRequestSize = 200;
    static constexpr float RequestTimeout = 10.0f;

    /// Nothing leaves the device; the documents that ship with the program answer at once.
    static inline bool IsOffline = false;
    /// The client can be asked from now on.
    static inline Engine::Event<> OnDataServerInitialized;
    /// The server has told where the device is.
    static inline Engine::Event<DataServerClientLocale&> LocaleUpdated;

    /// An empty address means the one of the client's own configuration.
    void Initialize(const Initialization::ConfigurationsSettings& settings, const std::string& url,
                    DataServerCallbackMode callbackMode);

    /// The document as it is now, which without a copy from the server is the one at the default path. The
    /// callback hears what the server says later.
    static Vexly::Json::JsonFilePtr GetJsonFileForKey(const std::string& key, const std::string& defaultPath,
                                                      const DataServerRequestCallback& callback);
    static Vexly::Json::JsonFilePtr GetJsonFileForKey(const std::string& key,
                                                      const DataServerRequestCallback& callback) {
        return GetJsonFileForKey(key, GetResourcesFilePath(key).value_or(""), callback);
    }
    /// The same for those who read the document themselves.
    static std::string GetFilePathForKey(const std::string& key, const std::string& defaultPath,
                                         const DataServerRequestCallback& callback);
    /// Without asking the server; none when there is no such document.
    static Vexly::Json::JsonFilePtr CachedJsonFileForKey(const std::string& key);
    /// Takes the request in. Its answer comes in a later frame.
    void Request(const std::shared_ptr<DataServerRequest>& request);

    void Add(IParameterProvider& provider);
    void Remove(IParameterProvider& provider);

    static DataServerClientLocale& GetLocale();
    static std::string GetClientCountryCode() { return GetLocale().GetCountryCode(); }
    static std::string GetClientRegionCode() { return GetLocale().GetRegionCode(); }
    /// For all countries of which there are copies, and while the country is unknown.
    static bool IsGdprComplianceRequired(std::string_view key);

    static DataServerClientCache& GetCache();
    static void DeleteFromCache(const std::string& key) { GetCache().Delete(key); }
    /// The copy that ships with the program, or none.
    static std::optional<std::string> GetResourcesFilePath(const std::string& key);
    /// The server's last copy if it is sound, else the one that ships with the program, else none.
    static std::optional<std::string> GetLocalFilePath(const std::string& key);
    static std::optional<Engine::Path> GetDebugFilePath(const std::string& key);

    void OnFrame() override;

protected:
    void Clear() override;

private:
    static Vexly::Json::JsonFilePtr RequestDocument(const std::string& key,
                                                    const DataServerRequestCallback& callback);

    Engine::Routine ProcessQueuedRequests();
    bool DispatchQueuedRequests();
    std::string GetQueryUrl(const Engine::ListPtr& keys) const;
    Engine::Routine RequestData(std::string url);

    void ParseData(const std::string& body);
    void UpdateLocale(const Engine::TablePtr& answer);
    void HandleSendingError(DataServerRequestError type, const std::string& message);
    void OnReachabilityChanged(bool isReachable);
    void OnConfigurationUpdated(class DynamicConfiguration&);

    Engine::Ref<DataServerClientConfiguration> _configuration;
    std::string _serverUrl;
    std::string _parameters;
    DataServerCallbackMode _callbackMode = DataServerCallbackMode::Single;
    RequestTable _requests;
    std::vector<Engine::Ref<IParameterProvider>> _parameterProviders;
    /// When each query that is under way times out, in game time.
    std::multiset<double> _timeouts;
    bool _isInternetReachable = true;
    bool _isInitialized = false;
    bool _isProcessingAnswer = false;
};

}  // namespace Vexly::Configurations
