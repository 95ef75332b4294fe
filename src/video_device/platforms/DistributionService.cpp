/*
 * Builds the address of a program's store page and has the system open it. A subclass supplies
 * only the page and the key, while the query is put together here from the caller's parameters and
 * the identifier.
 */
#include "video_device/platforms/DistributionService.h"

#include "engine/base/Errors.h"
#include "engine/base/Url.h"
#include "engine/device/Application.h"

namespace Vexly::Platforms::Distribution {

void DistributionService::OpenProductPage(const std::string& appIdentifier, const Engine::ExitPass& pass,
                                          Parameters parameters) {
    if (appIdentifier.empty()) throw Engine::ArgumentNullError("appIdentifier");
    // Entries under the store's own key give way, so the identifier comes exactly once, and last:
    // with the key "id", the parameters id=x and a=1 for the program "app" give "a=1&id=app".
    std::erase_if(parameters, [this](const Parameter& parameter) { return parameter.Name == _key; });
    parameters.push_back({_key, appIdentifier});
    Engine::Application::OpenUrl(_page + "?" + ToQueryString(parameters), pass);
}

std::string DistributionService::ToQueryString(const Parameters& parameters) {
    std::string query;
    for (const auto& [name, value] : parameters) {
        query +=
            (query.empty() ? "" : "&") + Engine::PercentEncode(name) + "=" + Engine::PercentEncode(value);
    }
    return query;
}

}  // namespace Vexly::Platforms::Distribution
