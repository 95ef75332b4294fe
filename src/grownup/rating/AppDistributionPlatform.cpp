/*
 * Opens an app's page in a store. Create() hands out the Google Play one. Stores that take the app
 * identifier in the query go straight through Open(), while the App Store first asks a web service
 * for the product's number, in a routine that RateThisAppManager runs. The caller's ExitPass
 * travels along to OpenUrl() on both ways.
 */
#include "grownup/rating/AppDistributionPlatform.h"

#include <regex>

#include "core/debugging/Devevid.h"
#include "engine/base/Errors.h"
#include "engine/device/Application.h"
#include "engine/network/Http.h"
#include "grownup/rating/RateThisAppManager.h"

namespace Vexly::Ratings::Distribution {

std::unique_ptr<AppDistributionPlatform> AppDistributionPlatform::Create(
    const std::string& baseProductPageUri) {
    if (baseProductPageUri.empty()) throw Engine::ArgumentNullError("baseProductPageUri");
    return std::make_unique<GooglePlay>(baseProductPageUri);
}

std::string AppDistributionPlatform::ToQueryString(const Parameters& parameters) {
    std::string query;
    // The map sorts by key, so the order is not that in which a caller added the parameters.
    for (const auto& [key, value] : parameters) query += (query.empty() ? "?" : "&") + key + "=" + value;
    return query;
}

void AppDistributionPlatform::Open(const char* identifierKey, const std::string& appIdentifier,
                                   const Engine::ExitPass& pass, Parameters parameters) const {
    if (appIdentifier.empty()) throw Engine::ArgumentNullError("appIdentifier");
    // Replaces whatever the caller put under the same key.
    parameters[identifierKey] = appIdentifier;
    Engine::Application::OpenUrl(BaseProductPageUri + ToQueryString(parameters), pass);
}

void AppleAppStore::OpenProductPage(const std::string& appIdentifier, const Engine::ExitPass& pass,
                                    Parameters parameters) const {
    if (appIdentifier.empty()) throw Engine::ArgumentNullError("appIdentifier");
    if (s_activeAppIdentifiers.contains(appIdentifier)) {
        return Debugging::Devevid::LogWarning(
            "AppDistributionPlatform",
            "Cannot open " + appIdentifier + " product page due to it already opening or being open.");
    }
    if (RateThisAppManager::IsInstanceNull()) return;
    parameters["bundleId"] = appIdentifier;
    RateThisAppManager::GetInstance().Start(
        LookUp(BaseProductPageUri, appIdentifier, ToQueryString(parameters), pass));
}

// Takes its arguments by value, since the routine outlives the call that started it.
Engine::Routine AppleAppStore::LookUp(std::string baseUri, std::string appIdentifier, std::string query,
                                      Engine::ExitPass pass) {
    s_activeAppIdentifiers.insert(appIdentifier);
    // A shared_ptr runs its deleter even for a null pointer, so every end of the routine, early or
    // not, frees the identifier for another try.
    const std::shared_ptr<void> whateverComes(nullptr,
                                              [=](void*) { s_activeAppIdentifiers.erase(appIdentifier); });
    auto answer = Engine::Http::Send({.url = LookupUri + query});
    co_await answer;
    static const std::regex trackId(R"re("trackId"\s*:\s*(\d+))re");
    std::smatch match;
    if (answer->IsNetworkError() || !std::regex_search(answer->GetBody(), match, trackId)) co_return;
    // With "trackId": 123 in the answer and a base that ends in "/id", this opens
    // "…/id123?bundleId=…".
    Engine::Application::OpenUrl(baseUri + match.str(1) + query, pass);
    // Keeps the identifier taken for half a second more, so that a second tap in that time ends at
    // the warning.
    co_await Engine::Seconds{0.5f};
}

}  // namespace Vexly::Ratings::Distribution
