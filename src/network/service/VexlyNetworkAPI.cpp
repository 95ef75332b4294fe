/*
 * Sends a player's properties to the web API as JSON and reports the outcome through Completed.
 * RequestUserProperty checks its arguments and the configuration first; a refusal goes through
 * LogAPIError, a sent request ends in OnRequestCompleted. Both raise Completed, so a caller waits
 * on one event only.
 */
#include "network/service/VexlyNetworkAPI.h"

#include "core/debugging/Devevid.h"
#include "core/json/VexlyJson.h"
#include "core/services/IAuthenticationService.h"
#include "engine/base/Url.h"
#include "engine/network/Http.h"
#include "network/service/VexlyNetworkService.h"

namespace Vexly::VexlyNetwork::Services {

bool VexlyNetworkAPI::IsDeviceAuthenticated() {
    return Authentication::Services::IAuthenticationService::IsDeviceAuthenticated();
}

void VexlyNetworkAPI::RequestUserProperty(const Engine::TablePtr& userProperty, const std::string& vexlyID,
                                          const std::string& appName) {
    if (!userProperty) return LogAPIError("user property not assigned");
    if (vexlyID.empty()) return LogAPIError("Vexly ID not assigned");
    if (appName.empty()) return LogAPIError("AppName not assigned");
    // This is written into the caller's own table, and stays there even if one of the checks below
    // refuses the request.
    userProperty->Set("is_dev", IsDeviceAuthenticated() ? "true" : "false");
    const auto* configuration = VexlyNetworkService::GetConfiguration();
    if (!configuration || configuration->BaseAPIURL.empty()) return LogAPIError("url unassigned");
    if (configuration->APIKey.empty()) return LogAPIError("apiKey unassigned");
    // Both values are encoded, since a "&" or "=" inside them would otherwise split the query.
    std::string query = "?app=" + Engine::PercentEncode(appName) + "&id=" + Engine::PercentEncode(vexlyID);
    Engine::Http::Send(
        {.url = configuration->BaseAPIURL + query,
         .method = Engine::HttpMethod::Post,
         .headers = {{"Content-Type", "application/json"}, {"x-api-key", configuration->APIKey}},
         .body = Json::VexlyJson::JSONEncode(userProperty)})
        ->Finished.Add(this, &VexlyNetworkAPI::OnRequestCompleted);
}

void VexlyNetworkAPI::OnRequestCompleted(Engine::HttpTransfer& transfer) {
    // A transfer that failed passes on its error text instead of its body, so listeners have to
    // tell a text from a decoded answer.
    bool hasFailed = transfer.IsNetworkError() || transfer.IsHttpError();
    Completed(hasFailed ? Engine::Value(transfer.GetError())
                        : Json::VexlyJson::JSONDecode(transfer.GetBody()));
}

// Completed is raised before RequestUserProperty returns, so listeners must be added before that
// call.
void VexlyNetworkAPI::LogAPIError(const char* message) {
    Debugging::Devevid::LogError("VexlyNetworkAPI", message);
    Completed("{}");
}

}  // namespace Vexly::VexlyNetwork::Services
