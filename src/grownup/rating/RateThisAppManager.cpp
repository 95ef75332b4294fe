/*
 * Decides when to ask for a rating and carries out the answer. The game reports each finished loop
 * to TriggerPopup(), which counts it, checks the rules and shows the dialog; the dialog comes back
 * through HandleRateItPressed() with a pass for the store. The lifetime count and the rated mark
 * live in SaveManager, the session counts in this object. Initialize() has to run first, as the
 * rules and the address come from _config.
 */
#include "grownup/rating/RateThisAppManager.h"

#include <fmt/format.h>

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "core/services/CoreServices.h"
#include "core/services/IPlatformService.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Application.h"
#include "grownup/rating/AppDistributionPlatform.h"
#include "grownup/rating/RateThisAppDialogBuilder.h"
#include "localisation_audio/localisation/StoreLocalization.h"

namespace Vexly::Ratings {

using Distribution::AppDistributionPlatform;
using Saving::SaveManager;

void RateThisAppManager::Initialize() {
    SingletonComponent::Initialize();
    _config = Configurations::RateThisAppConfiguration::Create<Configurations::RateThisAppConfiguration>();
    _config->Load();
}

int RateThisAppManager::GetGameLoopsCompletedLifetime() {
    return SaveManager::GetInstance().Load(SaveManagerKeys::GameLoopsCompletedLifetime, 0);
}

void RateThisAppManager::SetGameLoopsCompletedLifetime(int count) {
    SaveManager::GetInstance().Save(SaveManagerKeys::GameLoopsCompletedLifetime, count);
}

bool RateThisAppManager::IsAppRated() {
    return SaveManager::GetInstance().Load(SaveManagerKeys::IsAppRated, false);
}

void RateThisAppManager::SetAppRated(bool isRated) {
    SaveManager::GetInstance().Save(SaveManagerKeys::IsAppRated, isRated);
}

// Counts before it checks, so the loop just finished is included. With minimums of 2 and 6, a
// session count of 1 and a lifetime count of 5 become 2 and 6, and the question may come.
bool RateThisAppManager::TriggerPopup() {
    ++GameLoopsCompletedThisSession;
    SetGameLoopsCompletedLifetime(GetGameLoopsCompletedLifetime() + 1);
    const bool isShown = ShouldShowRateThisApp();
    if (isShown) TriggerRateThisApp();
    return isShown;
}

// All conditions must hold, and they are checked from left to right, so
// HasCompletedInitialCondition is not called while offline. It must hold a function, as calling an
// empty one throws. The minimums are inclusive, while MaxPerSession is the number allowed: with 1,
// the first question makes 1 < 1 false. Without a store address the question would lead nowhere.
bool RateThisAppManager::ShouldShowRateThisApp() const {
    return Networking::VexlyInternetReachability::GetInstance().IsInternetReachable() &&
           HasCompletedInitialCondition() && GetGameLoopsCompletedLifetime() >= _config->MinLoopsLifetime &&
           GameLoopsCompletedThisSession >= _config->MinLoopsSession &&
           TriggersThisSession < _config->MaxPerSession && !IsAppRated() && !_config->GetUrl().empty();
}

// Skips the rules but still counts, so a question forced this way uses up one of MaxPerSession.
void RateThisAppManager::TriggerRateThisApp() {
    RateThisAppDialogBuilder dialog;
    dialog._useAgeGate = _config->UseAgeGate;
    dialog.Show();
    ++TriggersThisSession;
}

void RateThisAppManager::HandleRateItPressed(const Engine::ExitPass& pass) {
    // Create() throws on an empty address; leaving here also keeps the app from being marked as
    // rated.
    if (_config->GetUrl().empty()) return;
    OpenRateThisAppUrl(pass);
    // Means that the store was asked for, not that a rating was given. It ends the questions from
    // TriggerPopup(). If opening throws, the mark is not set.
    SetAppRated(true);
    Analytics::VexlyTelemetry::LogEvent(EventName);
}

void RateThisAppManager::OpenRateThisAppUrl(const Engine::ExitPass& pass) const {
    AppDistributionPlatform::Create(_config->GetUrl())
        ->OpenProductPage(Engine::Application::Identifier, pass);
}

std::string RateThisAppManager::ToString() const {
    return fmt::format(
        "[RateThisAppManager:\nGameLoopsCompletedLifetime={}\nGameLoopsCompletedThisSession={}\n"
        "TriggersThisSession={}]",
        GetGameLoopsCompletedLifetime(), GameLoopsCompletedThisSession, TriggersThisSession);
}

std::optional<std::string> RateThisAppManager::GetStoreRegionCode() {
    using Purchasing::Localization::StoreLocalization;
    const std::string& code = StoreLocalization::GetLocale().GetCountryCode();
    if (code == StoreLocalization::UnknownCountryCode) return {};
    return Engine::Unicode::ToLower(code);
}

// False also when no platform service is registered, so it does not prove that the app is absent.
bool RateThisAppManager::IsInstalled(const std::string& id) {
    if (id.empty()) throw Engine::ArgumentNullError("id");
    const auto platform = Core::CoreServices::Get<Platforms::IPlatformService>();
    return platform && platform->IsInstalled(id);
}

void RateThisAppManager::RequestReview() {
    Debugging::Devevid::Log(EventName, "RequestReview is only supported on iOS");
}

}  // namespace Vexly::Ratings
