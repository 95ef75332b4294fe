/*
 * Asks the data server for configuration documents and answers from a cached or shipped copy in
 * the meantime. Request puts a request in the queue; ProcessQueuedRequests waits a moment,
 * DispatchQueuedRequests takes a batch of keys, and RequestData sends them as one query. ParseData
 * updates the country, then shares the answer out among the waiting requests. Failures from the
 * connection, the server or the clock meet in HandleSendingError. Initialize has to run before a
 * queued request is sent.
 */
#include "core/configurations/DataServerClient.h"

#include "core/configurations/CountryCodes.h"
#include "core/configurations/DataServerClientConfiguration.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/projects/UniqueProjectIdentifier.h"
#include "core/utilities/Busy.h"
#include "engine/base/Time.h"
#include "engine/base/Try.h"
#include "engine/base/Url.h"
#include "engine/device/Application.h"
#include "engine/network/Http.h"

namespace Vexly::Configurations {

using Engine::ListPtr;
using Engine::TablePtr;
using Engine::Value;
using Json::JsonFile;
using Json::VexlyJson;
using Networking::VexlyInternetReachability;
using Vexly::Extensions::GetValue;

namespace {

constexpr const char* NoInternet = "DataServerClient: No Internet";

}  // namespace

DataServerClientLocale& DataServerClient::GetLocale() {
    static DataServerClientLocale locale;
    return locale;
}

DataServerClientCache& DataServerClient::GetCache() {
    static Engine::Path path;
    static std::optional<DataServerClientCache> cache;
    Engine::Path wanted = Engine::Application::DataFolder / "DataServerClient";
    // Made anew when the data folder changes, since the cache is built for one folder.
    if (!cache || path != wanted) cache.emplace(path = wanted, GetLocale());
    return *cache;
}

bool DataServerClient::IsGdprComplianceRequired(std::string_view key) {
    // In doubt the answer is yes: for an unknown country, and also when a code kept for this key
    // is on the list, say "DE" for a player who is now in "US".
    std::string country = GetClientCountryCode();
    return DataServerClientLocale::IsUnknownCountryCode(country) ||
           Constants::CountryCodes::IsGDPR(country) ||
           std::ranges::any_of(GetCache().GetUsedCountryCodes(key), Constants::CountryCodes::IsGDPR);
}

std::optional<std::string> DataServerClient::GetResourcesFilePath(const std::string& key) {
    return JsonFile::DefaultPathWithKey(key, true);
}

std::optional<std::string> DataServerClient::GetLocalFilePath(const std::string& key) {
    if (key.empty()) return {};
    // An empty cached text counts as no copy, so the shipped file takes its place.
    return GetCache().Read(key).empty() ? GetResourcesFilePath(key) : GetCache().GetFilePath(key)->string();
}

std::optional<Engine::Path> DataServerClient::GetDebugFilePath(const std::string& key) {
    auto path = GetCache().GetFilePath(key);
    return path ? std::optional(path->replace_extension(".debug.json")) : std::nullopt;
}

void DataServerClient::Initialize(const Initialization::ConfigurationsSettings& settings,
                                  const std::string& url, DataServerCallbackMode callbackMode) {
    if (!_configuration) {
        _configuration = DynamicConfiguration::Create<DataServerClientConfiguration>();
        _configuration->Updated.Add(this, &DataServerClient::OnConfigurationUpdated);
        _configuration->Load();
        // Called directly as well, so that _serverUrl is set from here on whether or not Load has
        // raised Updated.
        OnConfigurationUpdated(*_configuration);
    }
    // After the configuration, so that a given URL wins over the configured one until the next
    // update.
    if (!url.empty()) _serverUrl = url;
    using Engine::PercentEncode;
    _parameters =
        "v=" + PercentEncode(Engine::Application::Version) + "&b=" + PercentEncode(settings.GetBrandName()) +
        "&a=" + PercentEncode(settings.GetAppName()) +
        "&p=" + PercentEncode("GooglePlay" + Projects::UniqueProjectIdentifier::GetGlobalIdentifier());
    if (!VexlyInternetReachability::IsInstanceNull())
        VexlyInternetReachability::GetInstance().ReachabilityChanged.AddOnce(
            this, &DataServerClient::OnReachabilityChanged);
    GetCache().CheckVersion();
    _callbackMode = callbackMode;
    _isInitialized = true;
    OnDataServerInitialized();
}

void DataServerClient::OnConfigurationUpdated(DynamicConfiguration&) {
    _serverUrl = _configuration->GetProductionURL();
}

void DataServerClient::Clear() {
    SingletonComponent::Clear();
    StopRoutines();
    _requests.Clear();
}

/// The server's last copy if it is sound, else none. Either way the server is asked for a newer one.
Json::JsonFilePtr DataServerClient::RequestDocument(const std::string& key,
                                                    const DataServerRequestCallback& callback) {
    auto request = std::make_shared<DataServerRequest>(key);
    request->RequestCallback = callback;
    request->WriteToDisk = true;
    Json::JsonFilePtr document;
    if (std::string cached = GetCache().Read(key); !cached.empty()) {
        document = std::make_shared<JsonFile>();
        document->SetFileKey(key);
        document->ParseFromString(cached);
        request->Hash = document->GetHash();
        request->Data = cached;
    }
    request->Send();
    return document;
}

Json::JsonFilePtr DataServerClient::GetJsonFileForKey(const std::string& key, const std::string& defaultPath,
                                                      const DataServerRequestCallback& callback) {
    Json::JsonFilePtr copy = IsOffline ? nullptr : RequestDocument(key, callback);
    if (copy) return copy;
    auto document = std::make_shared<JsonFile>();
    document->Initialize(defaultPath);
    // Offline the callback runs before this method returns. Online it waits for the server, and
    // the default document bridges the time when there is no copy.
    if (IsOffline) {
        DataServerRequest answer("");
        answer.Data = document->ToJson();
        callback(answer);
    }
    return document;
}

std::string DataServerClient::GetFilePathForKey(const std::string& key, const std::string& defaultPath,
                                                const DataServerRequestCallback& callback) {
    bool hasCopy = !IsOffline && RequestDocument(key, callback);
    return hasCopy ? GetCache().GetFilePath(key)->string() : defaultPath;
}

Json::JsonFilePtr DataServerClient::CachedJsonFileForKey(const std::string& key) {
    auto path = GetLocalFilePath(key);
    if (!path) return nullptr;
    auto document = std::make_shared<JsonFile>();
    document->Initialize(*path);
    return document;
}

void DataServerClient::Add(IParameterProvider& provider) {
    // Twice in the list, a provider would put its parameter into the URL twice.
    if (std::ranges::find(_parameterProviders, Engine::Ref(provider)) == _parameterProviders.end())
        _parameterProviders.push_back(provider);
}

void DataServerClient::Remove(IParameterProvider& provider) {
    std::erase(_parameterProviders, Engine::Ref(provider));
}

void DataServerClient::Request(const std::shared_ptr<DataServerRequest>& request) {
    _requests.Add(request, _callbackMode);
    // Before Initialize the request just waits in the queue, as the URL and parameters aren't
    // ready.
    if (_isInitialized && _requests.HasUnsent()) Start(ProcessQueuedRequests());
}

/// Requests come in bursts: one query a second later takes them all.
Engine::Routine DataServerClient::ProcessQueuedRequests() {
    co_await Engine::Seconds{BatchTime};
    if (DispatchQueuedRequests() && _requests.HasUnsent()) Start(ProcessQueuedRequests());
}

/// False when it makes no sense to go on before something changes.
bool DataServerClient::DispatchQueuedRequests() {
    if (IsOffline || !_requests.HasUnsent()) return false;
    if (!_isInternetReachable) {
        HandleSendingError(DataServerRequestError::NoInternet, NoInternet);
        StopRoutines();
        return false;
    }
    // Nothing is sent while an answer is being handed out; true makes the routine come back for
    // the rest.
    if (_isProcessingAnswer) return true;
    ListPtr keys = _requests.TakeUnsent(BatchRequestSize);
    if (keys->empty()) return false;
    if (!VexlyInternetReachability::IsInstanceNull() &&
        !VexlyInternetReachability::GetInstance().IsInternetReachable()) {
        HandleSendingError(DataServerRequestError::NoInternet, NoInternet);
        return false;
    }
    Start(RequestData(GetQueryUrl(keys)));
    return true;
}

std::string DataServerClient::GetQueryUrl(const ListPtr& keys) const {
    std::string list = VexlyJson::JSONEncode(keys);
    // Shortens the list: ["A", "B"] becomes ["A","B"]. Spaces inside a key would go as well, so
    // keys must do without them.
    std::erase(list, ' ');
    std::string url = _serverUrl + "query?" + _parameters + "&s=" + Engine::PercentEncode(list);
    for (const auto& provider : _parameterProviders) {
        // A provider that is gone, or has no key or value at the moment, is left out of the query.
        if (!provider || provider->GetKey().empty()) continue;
        if (auto value = provider->GetValue()) url += "&" + provider->GetKey() + "=" + *value;
    }
    return url;
}

Engine::Routine DataServerClient::RequestData(std::string url) {
    const double timeout = Engine::Time::Now() + RequestTimeout;
    // The deadline also marks the query as open: sent at 100 with a RequestTimeout of 10, it is
    // 110, and it stays in the set until an answer or a failure takes it out.
    _timeouts.insert(timeout);
    Engine::HttpRequest request{.url = url};
    std::shared_ptr<Engine::HttpTransfer> transfer = Engine::Http::Send(request);
    std::shared_ptr<Engine::Waitable> answer = transfer;
    co_await answer;
    // A late answer counts, but a late failure has been told already.
    const auto mine = _timeouts.find(timeout);
    const bool isLate = mine == _timeouts.end();
    if (!isLate) _timeouts.erase(mine);
    if (transfer->GetError().empty())
        ParseData(transfer->GetBody());
    else if (!isLate)
        HandleSendingError(
            DataServerRequestError::ServerError,
            "DataServerClient: Received error response from Data Server: " + transfer->GetError());
}

void DataServerClient::OnFrame() {
    // The latest deadline decides: with 110 and 114 in the set, no timeout is told until after
    // 114, and then for both at once.
    if (!_timeouts.empty() && Engine::Time::Now() > *_timeouts.rbegin())
        HandleSendingError(DataServerRequestError::Unknown, "DataServerClient: Request timeout:10");
}

void DataServerClient::OnReachabilityChanged(bool isReachable) {
    _isInternetReachable = isReachable;
    if (isReachable && _requests.HasUnsent()) DispatchQueuedRequests();
}

void DataServerClient::HandleSendingError(DataServerRequestError type, const std::string& message) {
    // Without deadlines OnFrame doesn't report again, and a query still under way can tell that
    // its failure is known.
    _timeouts.clear();
    _requests.Fail(type, message);
}

void DataServerClient::ParseData(const std::string& body) {
    // Keeps DispatchQueuedRequests from sending until this method is left, also by an early
    // return.
    Utilities::Busy busy(_isProcessingAnswer);
    Value document = VexlyJson::JSONDecode(body);
    if (!document.As<TablePtr>())
        return HandleSendingError(DataServerRequestError::ServerError, DataServerRequest::InvalidData);
    TablePtr answer = document.Get<TablePtr>();
    // Comes before the requests, so that their compliance check and callbacks go by the new
    // country.
    UpdateLocale(answer);
    auto query = GetValue<TablePtr>(answer, "query", nullptr);
    auto keys = query ? GetValue<ListPtr>(query, "s", nullptr) : nullptr;
    if (!keys) return;
    for (const Value& key : *keys) {
        auto name = key.As<std::string>();
        auto request = name ? _requests.Find(*name) : nullptr;
        // A key that isn't text, or that nobody waits for, is skipped; the rest of the answer
        // still counts.
        if (!request) continue;
        const Value* part = answer->Find(*name);
        // A key that was asked for but has no part in the answer takes an empty Value: with "A"
        // and "B" asked and just "A" answered, "B" still completes.
        request->TakeAnswer(part ? *part : Value());
        request->IsGdprComplianceRequired = IsGdprComplianceRequired(*name);
        // Removed before its callback, which may ask for the same key again.
        _requests.Remove(request);
        request->RequestComplete();
    }
}

void DataServerClient::UpdateLocale(const TablePtr& answer) {
    // IPLocationInfo goes before ClientCountryCode, even if its own code is empty. The region
    // comes from it alone; with the plain code the region is emptied.
    auto location = GetValue<TablePtr>(answer, "IPLocationInfo", nullptr);
    std::string country =
        location ? GetValue(location, "country_iso_code", "") : GetValue(answer, "ClientCountryCode", "");
    // An answer without a country leaves the known one in place.
    if (country.empty()) return;
    GetLocale().SetCountryCode(country);
    GetLocale().SetRegionCode(location ? GetValue(location, "subdivision_1_name", "") : "");
    // Inside Try, as the requests of this answer are still to be completed.
    Engine::Try("Whoever follows the country", [] { LocaleUpdated(GetLocale()); });
}

}  // namespace Vexly::Configurations
