#include "core/configurations/DataServerClient.h"

#include "core/configurations/CountryCodes.h"
#include "core/configurations/DataServerClientConfiguration.h"
#include "core/configurations/PublicKey.h"
#include "core/debugging/Devevid.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/projects/UniqueProjectIdentifier.h"
#include "engine/base/Time.h"
#include "engine/crypto/Base64.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Application.h"
#include "engine/device/Preferences.h"
#include "engine/network/Url.h"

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
constexpr const char* InvalidData = "DataServerClient: Invalid data received from server";
constexpr const char* UnchangedAnswer = ":hash:same";
constexpr const char* VersionPreference = "CONFIG_VERSION";

Engine::RsaKey& GetPublicKey() {
    static Engine::RsaKey key = Engine::RsaKey::FromXml(PublicKey);
    return key;
}

/// Documents are signed in ASCII, with a question mark for everything else.
std::string ToAscii(const std::string& text) {
    std::string ascii;
    for (char16_t unit : Engine::Unicode::ToUtf16(text)) ascii += unit < 128 ? static_cast<char>(unit) : '?';
    return ascii;
}

class Busy {
public:
    explicit Busy(bool& flag) : _flag(flag) { _flag = true; }
    ~Busy() { _flag = false; }
    Busy(const Busy&) = delete;
    Busy& operator=(const Busy&) = delete;

private:
    bool& _flag;
};

}  // namespace

DataServerClientLocale& DataServerClient::GetLocale() {
    static DataServerClientLocale locale;
    return locale;
}

DataServerClientCache& DataServerClient::GetCache() {
    static Engine::Path path;
    static std::optional<DataServerClientCache> cache;
    Engine::Path wanted = Engine::Application::DataFolder / "DataServerClient";
    if (!cache || path != wanted) cache.emplace(path = wanted, GetLocale());
    return *cache;
}

bool DataServerClient::IsGdprComplianceRequired(std::string_view key) {
    std::string country = GetClientCountryCode();
    return DataServerClientLocale::IsUnknownCountryCode(country) ||
           Constants::CountryCodes::IsGDPR(country) ||
           std::ranges::any_of(GetCache().GetUsedCountryCodes(key), Constants::CountryCodes::IsGDPR);
}

std::optional<std::string> DataServerClient::GetResourcesFilePath(const std::string& key) {
    return JsonFile::DefaultPathWithKey(key, true);
}

std::optional<std::string> DataServerClient::GetLocalFilePath(const std::string& key) {
    auto cached = GetCache().GetFilePath(key);
    if (!cached) return {};
    return Engine::Files::Exists(*cached) ? cached->string() : GetResourcesFilePath(key);
}

std::optional<Engine::Path> DataServerClient::GetDebugFilePath(const std::string& key) {
    auto path = GetCache().GetFilePath(key);
    return path ? std::optional(path->replace_extension(".debug.json")) : std::nullopt;
}

void DataServerClient::SetPublicKey(Engine::RsaKey key) {
    GetPublicKey() = std::move(key);
}

bool DataServerClient::VerifyData(const std::string& signedDocument) {
    std::size_t zero = signedDocument.find('\0');
    if (zero == std::string::npos) return false;
    auto signature = Engine::FromBase64(signedDocument.substr(zero + 1));
    return signature && GetPublicKey().Verify(ToAscii(signedDocument.substr(0, zero)), *signature);
}

/// The copies of another version of the program may mean something else.
void DataServerClient::CheckConfigVersion(const std::string& version) {
    if (version.empty()) return;
    if (Engine::Preferences::GetText(VersionPreference) != version) GetCache().Delete();
    Engine::Preferences::SetText(VersionPreference, version);
    Engine::Preferences::Save();
}

void DataServerClient::Initialize(const Initialization::ConfigurationsSettings& settings,
                                  const std::string& url, DataServerCallbackMode callbackMode) {
    if (!_configuration) {
        _configuration = DynamicConfiguration::Create<DataServerClientConfiguration>();
        _configuration->Updated.Add(this, &DataServerClient::OnConfigurationUpdated);
        _configuration->Load();
        OnConfigurationUpdated(*_configuration);
    }
    if (!url.empty()) _serverUrl = url;
    using Engine::PercentEncode;
    const std::string& version = Engine::Application::Version;
    _parameters = "v=" + PercentEncode(version) + "&b=" + PercentEncode(settings.GetBrandName()) +
                  "&a=" + PercentEncode(settings.GetAppName()) + "&p=" +
                  PercentEncode("GooglePlay" + Projects::UniqueProjectIdentifier::GetGlobalIdentifier());
    if (!VexlyInternetReachability::IsInstanceNull())
        VexlyInternetReachability::GetInstance().ReachabilityChanged.AddOnce(
            this, &DataServerClient::OnReachabilityChanged);
    CheckConfigVersion(version);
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
    _requests.clear();
}

/// The server's last copy if it is sound, else none. Either way the server is asked for a newer one.
Json::JsonFilePtr DataServerClient::RequestDocument(const std::string& key,
                                                    const DataServerRequestCallback& callback) {
    auto request = std::make_shared<DataServerRequest>(key);
    request->RequestCallback = callback;
    request->WriteToDisk = true;
    Json::JsonFilePtr document;
    std::string cached = GetCache().Read(key);
    if (VerifyData(cached)) {
        document = std::make_shared<JsonFile>();
        document->SetFileKey(key);
        document->ParseFromString(cached);
        request->Hash = document->GetHash();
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
    if (std::ranges::find(_parameterProviders, Engine::Ref(provider)) == _parameterProviders.end())
        _parameterProviders.push_back(provider);
}

void DataServerClient::Remove(IParameterProvider& provider) {
    std::erase(_parameterProviders, Engine::Ref(provider));
}

DataServerRequest* DataServerClient::FindRequest(std::string_view key) const {
    auto place = std::ranges::find(_requests, key, [](const auto& request) { return request->Key; });
    return place == _requests.end() ? nullptr : place->get();
}

bool DataServerClient::HasUnsentRequests() const {
    return std::ranges::any_of(_requests, [](const auto& request) { return !request->IsSent; });
}

void DataServerClient::RemoveCanceledRequests() {
    std::erase_if(_requests, [](const auto& request) { return request->IsCanceled; });
}

void DataServerClient::Request(std::shared_ptr<DataServerRequest> request) {
    DataServerRequest* waiting = FindRequest(request->Key);
    if (!waiting) {
        _requests.push_back(std::move(request));
    } else if (_callbackMode == DataServerCallbackMode::Additive) {
        waiting->RequestCallback.Add(
            [also = request->RequestCallback](DataServerRequest& answer) { also(answer); });
    } else {
        request->SetError(DataServerRequestError::Duplicate,
                          "DataServerClient: Duplicate Request Already in Queue: " + request->Key);
        request->RequestComplete();
    }
    if (_isInitialized && HasUnsentRequests()) Start(ProcessQueuedRequests());
}

/// Requests come in bursts: one query a second later takes them all.
Engine::Routine DataServerClient::ProcessQueuedRequests() {
    co_await Engine::Seconds{BatchTime};
    if (DispatchQueuedRequests() && HasUnsentRequests()) Start(ProcessQueuedRequests());
}

/// False when it makes no sense to go on before something changes.
bool DataServerClient::DispatchQueuedRequests() {
    if (!HasUnsentRequests()) return false;
    if (!_isInternetReachable) {
        HandleSendingError(DataServerRequestError::NoInternet, NoInternet);
        StopRoutines();
        return false;
    }
    if (_isProcessingAnswer) return true;
    RemoveCanceledRequests();
    ListPtr keys = Engine::MakeList();
    for (const auto& request : _requests) {
        if (request->IsSent) continue;
        if (keys->size() == BatchRequestSize) break;
        keys->push_back(request->Hash.empty() ? request->Key : request->Key + ":" + request->Hash);
        request->IsSent = true;
    }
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
    std::erase(list, ' ');
    std::string url = _serverUrl + "query?" + _parameters + "&s=" + Engine::PercentEncode(list);
    for (const auto& provider : _parameterProviders) {
        if (!provider || provider->GetKey().empty()) continue;
        if (auto value = provider->GetValue()) url += "&" + provider->GetKey() + "=" + *value;
    }
    return url;
}

Engine::Routine DataServerClient::RequestData(std::string url) {
    const double timeout = Engine::Time::Now() + RequestTimeout;
    _timeouts.insert(timeout);
    Engine::HttpRequest request{.url = url};
    std::shared_ptr<Engine::HttpTransfer> transfer = Engine::Http::Send(request);
    std::shared_ptr<Engine::Waitable> answer = transfer;
    co_await answer;
    // Not there any more when the answer is late.
    if (auto mine = _timeouts.find(timeout); mine != _timeouts.end()) _timeouts.erase(mine);
    if (transfer->GetError().empty())
        ParseData(transfer->GetBody());
    else
        HandleSendingError(
            DataServerRequestError::ServerError,
            "DataServerClient: Received error response from Data Server: " + transfer->GetError());
}

void DataServerClient::OnFrame() {
    if (!_timeouts.empty() && Engine::Time::Now() > *_timeouts.rbegin())
        HandleSendingError(DataServerRequestError::Unknown, "DataServerClient: Request timeout:10");
}

void DataServerClient::OnReachabilityChanged(bool isReachable) {
    _isInternetReachable = isReachable;
    if (isReachable && HasUnsentRequests()) DispatchQueuedRequests();
}

/// One listener's trouble must not cost the others their answers.
void DataServerClient::Complete(DataServerRequest& request) {
    try {
        request.RequestComplete();
    } catch (const std::exception& error) {
        Debugging::Devevid::LogException("DataServerClient", error);
    }
}

/// Every request fails and, if somebody waits for it, is sent again with the next ones.
void DataServerClient::HandleSendingError(DataServerRequestError type, const std::string& message) {
    _timeouts.clear();
    RemoveCanceledRequests();
    for (const auto& request : std::vector(_requests)) {
        request->Reset();
        request->SetError(type, message);
        Complete(*request);
    }
    RemoveCanceledRequests();
}

void DataServerClient::ParseData(const std::string& body) {
    Busy busy(_isProcessingAnswer);
    Value document = VexlyJson::JSONDecode(body);
    if (!document.As<TablePtr>()) return HandleSendingError(DataServerRequestError::ServerError, InvalidData);
    TablePtr answer = document.Get<TablePtr>();
    UpdateLocale(answer);
    auto query = GetValue<TablePtr>(answer, "query", nullptr);
    auto keys = query ? GetValue<ListPtr>(query, "s", nullptr) : nullptr;
    if (!keys) return;
    for (const Value& key : *keys) {
        auto name = key.As<std::string>();
        auto place =
            std::ranges::find_if(_requests, [&](const auto& one) { return name && one->Key == *name; });
        if (place == _requests.end()) continue;
        std::shared_ptr<DataServerRequest> request = *place;
        const Value* part = answer->Find(*name);
        ProcessAnswer(*request, part ? *part : Value());
        request->IsGdprComplianceRequired = IsGdprComplianceRequired(*name);
        std::erase(_requests, request);
        Complete(*request);
    }
}

void DataServerClient::UpdateLocale(const TablePtr& answer) {
    auto location = GetValue<TablePtr>(answer, "IPLocationInfo", nullptr);
    std::string country =
        location ? GetValue(location, "country_iso_code", "") : GetValue(answer, "ClientCountryCode", "");
    if (country.empty()) return;
    GetLocale().SetCountryCode(country);
    GetLocale().SetRegionCode(location ? GetValue(location, "subdivision_1_name", "") : "");
    LocaleUpdated(GetLocale());
}

void DataServerClient::ProcessAnswer(DataServerRequest& request, const Value& answer) {
    if (auto text = answer.As<std::string>()) return ProcessDocument(request, *text);
    auto table = answer.As<TablePtr>();
    if (!table) return request.SetError(DataServerRequestError::ServerError, InvalidData);
    std::string error = GetValue(*table, "error", "");
    request.SetError(error.empty() ? DataServerRequestError::Ok : DataServerRequestError::Invalid, error);
}

void DataServerClient::ProcessDocument(DataServerRequest& request, const std::string& text) {
    request.SetError(DataServerRequestError::Ok, "");
    if (text == UnchangedAnswer) {
        request.Data = GetCache().Read(request.Key);
    } else if (VerifyData(text)) {
        if (request.WriteToDisk) GetCache().Write(request.Key, text);
        request.Data = text;
    } else {
        request.SetError(DataServerRequestError::VerificationError,
                         "DataServerClient: Could not verify data for Key: " + request.Key);
    }
}

}  // namespace Vexly::Configurations
