/*
 * Measures how long the game was in the background and logs a "ResumeLaunch" event if that reached
 * the configured interval. Init subscribes to the pause event; going to the background notes the
 * time, and coming back takes it and compares. The event carries what a launch tells, plus the
 * minutes away and the place the player returns to.
 */
#include "network/telemetry/ResumeLaunch.h"

#include <algorithm>

#include "core/analytics/VexlyTelemetry.h"
#include "engine/culture/Format.h"
#include "flow_ui/flow/FlowManager.h"
#include "network/service/SceneBehaviourHelper.h"
#include "network/service/VexlyNetworkService.h"
#include "network/telemetry/VexlyNetworkTelemetry.h"
#include "network/utilities/MathExtensions.h"
#include "online/downloads/Timestamp.h"

namespace Vexly::VexlyNetwork::Telemetry {

using Services::VexlyNetworkService;

namespace {

// Views by their keys, with the names told for them. Two views share "LandingPage"; a view that
// isn't listed counts as "GameLoop".
constexpr struct {
    const char* view;
    const char* name;
} EntryPoints[] = {{"CROSS_PROMO_DRAWER", "LandingPage"},
                   {"LANDING_PAGE", "LandingPage"},
                   {"SETTINGS", "Settings"},
                   {"AGE_GATE", "AgeGate"}};

double GetCurrentDate() {
    auto now = Downloads::Requests::Timestamp::GetUTCDateTime().time_since_epoch();
    return std::chrono::duration<double>(now).count();
}

/// Where the player comes back to.
std::string GetEntryPoint() {
    const Flow::View* view = Flow::FlowManager::FindCurrentView();
    // Without a current view no row matches, which also gives "GameLoop".
    auto known = [&](const auto& row) { return view && view->Key == row.view; };
    auto row = std::ranges::find_if(EntryPoints, known);
    return row == std::end(EntryPoints) ? "GameLoop" : row->name;
}

}  // namespace

void ResumeLaunch::Init() {
    // The static is initialized once, so calling Init again doesn't add a second handler and log
    // events twice.
    [[maybe_unused]] static const Engine::HandlerId watching =
        Utilities::SceneBehaviourHelper::OnApplicationPaused.Add(OnApplicationPaused);
}

void ResumeLaunch::OnApplicationPaused(bool isPaused) {
    if (isPaused) {
        s_toBackground = GetCurrentDate();
    } else if (s_toBackground > 0) {
        // The time is taken and reset in one step, so a second resume without a pause between them
        // is ignored. It is gone even if no configuration is there yet.
        double seconds = GetCurrentDate() - std::exchange(s_toBackground, 0);
        const auto* configuration = VexlyNetworkService::GetConfiguration();
        // The interval itself is enough: with 3600, a stay of 3600 seconds is logged and one of
        // 3599 isn't.
        if (configuration && seconds >= configuration->ResumeLaunchInterval) LogTelemetry(seconds);
    }
}

void ResumeLaunch::LogTelemetry(double secondsInBackground) {
    auto* user = VexlyNetworkService::GetUser();
    if (!user) return;
    // The count of launches is told as it stands; coming back doesn't raise it.
    auto parameters = VexlyNetworkTelemetry::DescribeLaunch(user->GetUserTelemetry());
    // 5400 seconds make 90 minutes.
    float minutes = Extensions::TruncateToTwoDecimals(static_cast<float>(secondsInBackground / 60));
    parameters["duration_minimized"] = Engine::TextOf(minutes);
    parameters["resume_entry_point"] = GetEntryPoint();
    Analytics::VexlyTelemetry::LogEvent("ResumeLaunch", parameters);
}

}  // namespace Vexly::VexlyNetwork::Telemetry
