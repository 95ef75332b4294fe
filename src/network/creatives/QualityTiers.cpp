/*
 * Rewrites film addresses to the resolution that the player's country calls for. Tiers collect in
 * one table shared by the whole program, so they must be added before Apply runs; later additions
 * don't touch addresses already rewritten.
 */
#include "network/creatives/QualityTiers.h"

#include <algorithm>

#include "core/configurations/DataServerClient.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "localisation_audio/localisation/Texts.h"

namespace Vexly::Downloads::Requests::Configurations {

namespace {

Engine::Table s_tiers;

/// Empty where films stay as they are.
std::string GetResolution(const std::string& countryCode) {
    using Vexly::Extensions::GetValue;
    // The first tier in the table's order that lists the country decides, even if its resolution
    // is empty.
    for (const auto& [name, value] : s_tiers) {
        auto tier = value.As<Engine::TablePtr>();
        auto countries = tier ? GetValue<Engine::ListPtr>(*tier, "Countries", nullptr) : nullptr;
        if (countries && std::ranges::find(*countries, Engine::Value(countryCode)) != countries->end())
            return GetValue(*tier, "Resolution", "");
    }
    return "";
}

/// What stands between the last two of "_" and ".", or before the only one.
std::string GetSecondToLastPiece(const std::string& uri) {
    // In "Owl_720.mp4" the end is the dot at 7 and the start is 4, just after the "_", which gives
    // "720".
    std::size_t end = uri.find_last_of("_.");
    if (end == std::string::npos) return "";
    // A separator at 0 has nothing before it, and end - 1 would wrap round to a huge position.
    std::size_t start = end == 0 ? std::string::npos : uri.find_last_of("_.", end - 1);
    start = start == std::string::npos ? 0 : start + 1;
    return uri.substr(start, end - start);
}

}  // namespace

void QualityTiers::Add(const Engine::Table& tiers) {
    for (const auto& [name, tier] : tiers) s_tiers.Set(name, tier);
}

void QualityTiers::Apply(ConfigURIs& videos) {
    std::string resolution = GetResolution(Vexly::Configurations::DataServerClient::GetClientCountryCode());
    if (resolution.empty()) return;
    for (auto& creative : videos.Creatives) {
        std::string piece = GetSecondToLastPiece(creative.URI);
        // An address without a separator, or with nothing before its only one, gives an empty
        // piece and stays as it is.
        if (!piece.empty()) Localization::ReplaceAll(creative.URI, piece, resolution);
    }
}

}  // namespace Vexly::Downloads::Requests::Configurations
