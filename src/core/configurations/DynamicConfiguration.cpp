#include "core/configurations/DynamicConfiguration.h"

#include "core/configurations/DataServerClient.h"
#include "core/configurations/JsonFileExtensions.h"
#include "core/debugging/Devevid.h"
#include "core/services/IAuthenticationService.h"
#include "engine/base/Try.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Configurations {

namespace {

constexpr std::string_view Tag = "DynamicConfiguration";

const char* NameOf(DynamicConfiguration::Location location) {
    using enum DynamicConfiguration::Location;
    return location == Local ? "local" : location == DataServer ? "dataServer" : "abTest";
}

}  // namespace

void DynamicConfiguration::OnEnabled() {
    DataServerClient::OnDataServerInitialized.AddOnce(this,
                                                      &DynamicConfiguration::OnDataServerClientInitialized);
    _metadata.VersionChanged.AddOnce(this, &DynamicConfiguration::OnVersionChanged);
}

void DynamicConfiguration::Load(const std::string& key) {
    if (!IsCacheEnabled()) DataServerClient::DeleteFromCache(key);
    const bool usesCopy = IsCacheEnabled() && DataServerClient::IsInstanceNull();
    auto path = usesCopy ? DataServerClient::GetLocalFilePath(key) : std::nullopt;
    if (!path) return OnDataServerClientInitialized();
    auto document = std::make_shared<Json::JsonFile>();
    document->Initialize(*path);
    ReloadStored(document);
}

/// A copy from the server that can't be read would be in the way at every start, so the document that ships
/// with the program takes its place.
void DynamicConfiguration::ReloadStored(const Json::JsonFilePtr& document) {
    try {
        return Reload(document);
    } catch (const std::exception& error) {
        if (DataServerClient::GetCache().Read(GetKey()).empty()) throw;
        Debugging::Devevid::LogExceptionFormat(Tag, "The server's copy of \"{0}\" can't be used: {1}",
                                               {GetKey(), error.what()});
    }
    DataServerClient::DeleteFromCache(GetKey());
    Reload(DataServerClient::CachedJsonFileForKey(GetKey()));
}

void DynamicConfiguration::OnDataServerClientInitialized() {
    IsGdprComplianceRequired = DataServerClient::IsGdprComplianceRequired(GetKey());
    DataServerRequestCallback answered;
    answered.Add(this, &DynamicConfiguration::OnDataServerResponse);
    Json::JsonFilePtr document = DataServerClient::GetJsonFileForKey(GetKey(), answered);
    if (IsCacheEnabled()) ReloadStored(document);
}

void DynamicConfiguration::OnDataServerResponse(DataServerRequest& request) {
    _didReceiveServerResponse = true;
    IsGdprComplianceRequired = request.IsGdprComplianceRequired;
    if (request.DidError()) return OnServerResponseError(request);
    _location = Location::DataServer;
    LoadFromJsonString(request.Data);
    ServerResponseReceived(*this);
}

void DynamicConfiguration::LoadFromJsonString(const std::string& text) {
    if (text.empty()) return;
    auto document = std::make_shared<Json::JsonFile>();
    document->SetFileKey(GetKey());
    document->ParseFromString(text);
    Reload(document);
}

void DynamicConfiguration::Reload(const Json::JsonFilePtr& document) {
    if (!document || document->GetValues()->Count() == 0) return;
    Preprocess(document);
    UpdateUserProperties();
    if (Extensions::IsEqualByValue(document, Configuration)) return;
    Configuration = document;
    _metadata.Load(Configuration->GetValues());
    LoadFromJsonFile(Configuration);
    Debugging::Devevid::LogFormat(Tag, "Updated configuration: \"{0}\".", {GetKey()});
    WriteDebugCopy();
    Updated(*this);
}

void DynamicConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    ConfigurationReader read(document->GetValues(), _defaults);
    ReadFields(read);
}

void DynamicConfiguration::UpdateUserProperties() {
    if (_location == _reportedLocation) return;
    _reportedLocation = _location;
    if (UserProperties && _location != Location::None)
        UserProperties->SetUserProperty(Engine::Unicode::ToUpper("CONFIG_" + GetKey()), NameOf(_location));
}

/// So that the maker's testers can see what applies on their device.
void DynamicConfiguration::WriteDebugCopy() const {
    if (!Authentication::Services::IAuthenticationService::IsDeviceAuthenticated()) return;
    if (auto path = DataServerClient::GetDebugFilePath(GetKey()))
        Engine::Try("The copy for testers", [&] { Extensions::WriteFile(Configuration, *path); });
}

}  // namespace Vexly::Configurations
