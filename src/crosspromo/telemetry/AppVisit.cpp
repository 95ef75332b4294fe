/*
 * Gathers what happens during a visit and turns it into telemetry. NamedTexts keeps pairs of name
 * and text in order of arrival. AppVisit holds the tapped app, positions and campaign tokens,
 * which DescribeTaps folds into Values, and LogEvent picks the wanted keys out of Values.
 * DescribeTaps therefore has to run before LogEvent for the taps to appear in an event.
 */
#include "crosspromo/telemetry/AppVisit.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "core/analytics/VexlyTelemetry.h"
#include "network/service/VexlyNetworkService.h"
#include "network/user/AppFilter.h"

namespace Vexly::VexlyNetwork::Hub {

std::string JoinOr(const std::vector<std::string>& texts, const std::string& none) {
    // The texts a and b give "a,b"; an empty list gives the second argument.
    return texts.empty() ? none : fmt::format("{}", fmt::join(texts, ","));
}

std::string GetListOfInstalledApps() {
    auto* user = VexlyNetwork::Services::VexlyNetworkService::GetUser();
    return user ? user->GetUserTelemetry().ListOfInstalledApps : "";
}

void NamedTexts::Set(const std::string& name, std::string text) {
    // A known name gets its new text in its old place, so the order of arrival stays.
    auto entry = std::ranges::find(_entries, name, [](const auto& known) { return known.first; });
    if (entry == _entries.end())
        _entries.emplace_back(name, std::move(text));
    else
        entry->second = std::move(text);
}

std::string NamedTexts::JoinNames(const std::string& none) const {
    std::vector<std::string> names;
    for (const auto& [name, text] : _entries) names.push_back(name);
    return JoinOr(names, none);
}

std::vector<std::string> NamedTexts::GetTexts() const {
    std::vector<std::string> texts;
    for (const auto& [name, text] : _entries) texts.push_back(text);
    return texts;
}

std::string NamedTexts::JoinTexts(const std::string& none) const {
    return JoinOr(GetTexts(), none);
}

int NamedTexts::CountInstalled() const {
    return static_cast<int>(std::ranges::count_if(
        _entries, [](const auto& entry) { return Extensions::IsAppInstalled(entry.first); }));
}

void AppVisit::Tap(const std::string& appName, const std::string& pictureName) {
    // Cleared first, so after several taps only the last app is left and Count gives 1.
    Tapped.Clear();
    Tapped.Set(appName, pictureName);
}

void AppVisit::DescribeTaps(const char* appKey, const char* pictureKey) {
    Values[appKey] = Tapped.JoinNames(NoTap);
    Values[pictureKey] = Tapped.JoinTexts(NoTap);
    Values[Keys::NbIconsTappedOwned] = std::to_string(Tapped.CountInstalled());
    // Unlike the tapped app, positions and tokens pile up: taps at 2 and 5 give "2,5".
    Values[Keys::PositionGameTapped] = JoinOr(TappedPositions, NoTap);
    Values[Keys::CampaignName] = JoinOr(CampaignTokens, NoTap);
}

void AppVisit::LogEvent(const char* event, std::initializer_list<const char*> keys,
                        const char* missing) const {
    // Built from the listed keys alone, so other entries in Values stay out of the event.
    Analytics::TelemetryParameters parameters;
    for (const char* key : keys) {
        auto value = Values.find(key);
        if (value != Values.end())
            parameters.insert(*value);
        else if (missing)
            parameters[key] = missing;
    }
    Analytics::VexlyTelemetry::LogEvent(event, parameters);
}

}  // namespace Vexly::VexlyNetwork::Hub
