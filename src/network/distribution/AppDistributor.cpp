/*
 * Opens the page of a program in one of three stores, each with its own form of link.
 * ShowProductPage chooses between preloading, opening and opening what was preloaded. None of the
 * three stores here overrides the preloading methods, so for them preloading does nothing and
 * opening a preloaded page is a plain open. The exit pass goes along to the call that leaves the
 * game.
 */
#include "network/distribution/AppDistributor.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "engine/base/Url.h"
#include "engine/device/Application.h"
#include "network/utilities/VexlyNetworkNativeUtilities.h"
#include "video_device/platforms/DistributionService.h"

namespace Vexly::VexlyNetwork::Distribution {

using Platforms::Distribution::DistributionService;
using Utilities::VexlyNetworkNativeUtilities;

namespace {

std::string GetGooglePlayLink(const std::string& appIdentifier, const StoreParameters& parameters) {
    DistributionService::Parameters query{{"id", appIdentifier}};
    // All three names must be among the parameters, since at() throws std::out_of_range for a
    // missing one.
    for (const char* name : {"utm_campaign", "utm_medium", "utm_source"})
        query.push_back({name, parameters.at(name)});
    return "https://play.google.com/store/apps/details?" + DistributionService::ToQueryString(query);
}

}  // namespace

void IAppDistributor::ShowProductPage(const std::string& appIdentifier, const StoreParameters& parameters,
                                      eStoreLoading loadType, const Engine::ExitPass& pass) {
    // Takes no exit pass, because preloading doesn't leave the game.
    if (loadType == eStoreLoading::PRELOAD_STORE) return PreloadProductPage(appIdentifier, parameters);
    if (loadType == eStoreLoading::OPEN_STORE) return OpenProductPage(appIdentifier, parameters, pass);
    OpenPreloadedProductPage(appIdentifier, parameters, pass);
}

void GooglePlay::OpenProductPage(const std::string& appIdentifier, const StoreParameters& parameters,
                                 const Engine::ExitPass& pass) {
    // Checked before the link is built, so that neither the log nor the store gets a link with an
    // empty "id".
    if (appIdentifier.empty())
        return Debugging::Devevid::LogError("GooglePlay", "A program without an identifier has no page");
    std::string link = GetGooglePlayLink(appIdentifier, parameters);
    Analytics::VexlyTelemetry::LogDebug("DEBUG", {{"url", link}});
    VexlyNetworkNativeUtilities::OpenGoogleStore(link, pass);
}

void AmazonAppStore::OpenProductPage(const std::string& appIdentifier, const StoreParameters&,
                                     const Engine::ExitPass& pass) {
    // Encoding keeps the identifier a single value: "a&b" becomes "a%26b" and can't begin another
    // parameter. The store parameters aren't used here.
    VexlyNetworkNativeUtilities::OpenAmazonStore(
        "amzn://apps/android?p=" + Engine::PercentEncode(appIdentifier), pass);
}

// The identifier passed in is ignored; the page is found by parameters "id", which must be
// present, or at() throws std::out_of_range.
void AppleAppStore::OpenProductPage(const std::string&, const StoreParameters& parameters,
                                    const Engine::ExitPass& pass) {
    // "8" stands for programs.
    Engine::Application::OpenUrl(
        "https://apps.apple.com/app/id" + Engine::PercentEncode(parameters.at("id")) + "?" +
            DistributionService::ToQueryString({{"mt", "8"}, {"pt", _providerToken}}),
        pass);
}

}  // namespace Vexly::VexlyNetwork::Distribution
