/*
 * Runs one time request at a time from the frame callback of UpdateRunner. RequestInternetTime
 * creates the request and subscribes OnFrame, which polls it until it is answered or has failed,
 * then unsubscribes and raises the matching event.
 */
#include "core/ntp/NtpClient.h"

#include <utility>

#include "core/debugging/Devevid.h"
#include "core/projects/DeploymentSettings.h"
#include "core/utilities/UpdateRunner.h"
#include "engine/base/Workers.h"

namespace Vexly::Ntp {

using Utilities::UpdateRunner;

void NtpClient::RequestInternetTime(float timeout) {
    const auto& settings = Projects::DeploymentSettings::Get();
    // Runs that have to repeat exactly can't listen to the world.
    if (_activeRequest || settings.TimeHost.empty() || Engine::Workers::IsRepeatable()) return;
    _activeRequest = std::make_unique<NtpClientRequest>(
        settings.TimeHost, static_cast<std::uint16_t>(settings.TimePort), timeout);
    UpdateRunner::CreateInstance();
    UpdateRunner::UpdateCallback.Add(this, &NtpClient::OnFrame);
}

void NtpClient::OnFrame() {
    NtpClientRequest::State state = _activeRequest->Update();
    if (state == NtpClientRequest::State::Waiting) return;
    // A handler may ask again.
    auto request = std::move(_activeRequest);
    // Has to come before the events: a handler that asks again subscribes OnFrame anew, and
    // removing it afterwards would leave that request without updates.
    UpdateRunner::UpdateCallback.Remove(this, &NtpClient::OnFrame);
    if (state == NtpClientRequest::State::Answered) {
        _hasToldTrouble = false;
        ResponseReceived(request->GetResult());
    } else {
        TellTrouble(request->GetTrouble());
        TimeoutElapsed();
    }
}

void NtpClient::TellTrouble(const std::string& trouble) {
    // A time-out without a known cause stops at the first test, so it doesn't use up the one
    // message allowed until the next answer.
    if (trouble.empty() || std::exchange(_hasToldTrouble, true)) return;
    Debugging::Devevid::LogError("NtpClient", "NTP server query: " + trouble);
}

}  // namespace Vexly::Ntp
