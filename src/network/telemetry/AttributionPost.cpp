/*
 * Posts the attribution token to the network's server until one post has been answered with status
 * 200. The address is derived from the configured API address, the body from the token and the
 * event's parameters. The answer arrives in OnAnswer, which saves the flag that stops later calls.
 */
#include "network/telemetry/AttributionPost.h"

#include "core/debugging/Devevid.h"
#include "core/json/VexlyJson.h"
#include "core/saving/SaveManager.h"
#include "engine/base/Url.h"
#include "engine/network/Http.h"
#include "network/service/VexlyNetworkService.h"

namespace Vexly::VexlyNetwork::Telemetry {

using Saving::SaveManager;

namespace {

constexpr const char* SentKey = "AttributionTokenSent";
/// The project under which the maker tries things out.
constexpr const char* DevelopmentProjectID = "DEV";

/// On the server of the network's API; empty when there is none.
std::string GetAddress(const std::string& vexlyID, const std::string& projectID) {
    const auto* configuration = Services::VexlyNetworkService::GetConfiguration();
    std::string api = configuration ? configuration->BaseAPIURL : "";
    std::size_t host = api.find("://");
    if (host == std::string::npos) return {};
    std::string server = api.substr(0, api.find('/', host + 3));
    std::string stage = projectID == DevelopmentProjectID ? "dev" : "live";
    return server + "/" + stage + "/v1/ios-search-ads-attribution?id=" + Engine::PercentEncode(vexlyID) +
           "&app=" + Engine::PercentEncode(projectID);
}

std::string MakeBody(const std::string& token, const Analytics::TelemetryParameters& source) {
    auto body = Engine::MakeTable({{"token", token}, {"is_dev", "False"}});
    // The source must hold each of these keys, as "at" throws for a missing one.
    for (const char* key : {"icloud_enabled", "vexlyID", "projectID", "type", "source", "total_nb_install",
                            "reinstall", "install_date"})
        body->Set(key, source.at(key));
    return Json::VexlyJson::JSONEncode(body);
}

void OnAnswer(Engine::HttpTransfer& transfer) {
    // A failure is only logged and leaves the flag unset, so a later call sends the token again.
    // The same goes for a successful status other than 200.
    if (transfer.IsNetworkError() || transfer.IsHttpError())
        Debugging::Devevid::LogNative("AdServices", transfer.GetError());
    else if (transfer.GetStatus() == 200)
        SaveManager::GetInstance().Save(SentKey, true);
}

}  // namespace

void PostAttributionTokenEvent(const std::string& token, const Analytics::TelemetryParameters& source) {
    if (SaveManager::GetInstance().Load(SentKey, false)) return;
    // Both ids are read before the address is checked, so they are needed even when nothing is
    // configured.
    std::string address = GetAddress(source.at("vexlyID"), source.at("projectID"));
    if (address.empty()) return;
    Engine::Http::Send({.url = address,
                        .method = Engine::HttpMethod::Post,
                        .headers = {{"Content-Type", "application/json"}},
                        .body = MakeBody(token, source)})
        ->Finished.Add(OnAnswer);
}

}  // namespace Vexly::VexlyNetwork::Telemetry
