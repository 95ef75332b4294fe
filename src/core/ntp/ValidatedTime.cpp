/*
 * Keeps a UTC clock as a reference time plus the device's uptime since that was taken, so a
 * changed calendar doesn't move it in between. Refresh sets the reference from the device until
 * this run has accepted a network answer, and asks the server when the internet is reachable. An
 * accepted answer becomes the new reference and is saved with a drift of zero, to which OnFrame
 * adds the running time. Trust compares the clock with the saved server time, and the drift with
 * the same margin.
 */
#include "core/ntp/ValidatedTime.h"

#include "core/debugging/Devevid.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "core/saving/SavedNumber.h"
#include "engine/base/Time.h"

namespace Vexly::Ntp {

using Networking::VexlyInternetReachability;
using Saving::SaveManager;
using std::chrono::seconds;
namespace Clock = Engine::Clock;

namespace {

constexpr const char* DateFormat = "%m/%d/%Y %H:%M:%S";
constexpr float AttemptTimeout = 1;

std::string LoadText(const char* key) {
    return SaveManager::IsInstanceNull() ? "" : SaveManager::GetInstance().Load(key, "");
}

void SaveText(const char* key, const std::string& value) {
    if (!SaveManager::IsInstanceNull()) SaveManager::GetInstance().SaveThreadSafe(key, value);
}

/// A time that is near no other one, when there has never been an answer.
Clock::Instant LoadServerTime() {
    constexpr Clock::Instant never = std::chrono::sys_days(std::chrono::year(1) / 1 / 1);
    return Clock::Parse(LoadText(ValidatedTime::SaveManagerKeys::UtcServerTime), DateFormat).value_or(never);
}

seconds LoadDrift() {
    return seconds(
        Saving::ReadNumber(LoadText(ValidatedTime::SaveManagerKeys::SecondsSinceServerResponse), 0));
}

void SaveDrift(seconds drift) {
    SaveText(ValidatedTime::SaveManagerKeys::SecondsSinceServerResponse, std::to_string(drift.count()));
}

}  // namespace

void ValidatedTime::Initialize() {
    SingletonComponent::Initialize();
    _configuration = Configurations::DynamicConfiguration::Create<ValidatedTimeConfiguration>();
    _ntpClient.ResponseReceived.Add(this, &ValidatedTime::OnInternetTimeReceived);
    if (!SaveManager::IsInstanceNull()) {
        SaveManager::GetInstance().AddEncryptedKey(SaveManagerKeys::SecondsSinceServerResponse);
        SaveManager::GetInstance().AddEncryptedKey(SaveManagerKeys::UtcServerTime);
    }
    // Comes last, since it may send a request whose answer needs the subscription and the
    // configuration set up above.
    Refresh();
}

void ValidatedTime::OnEnabled() {
    if (!VexlyInternetReachability::IsInstanceNull())
        VexlyInternetReachability::GetInstance().ReachabilityChanged.AddOnce(
            this, &ValidatedTime::OnReachabilityChanged);
}

void ValidatedTime::OnDisabled() {
    if (!VexlyInternetReachability::IsInstanceNull())
        VexlyInternetReachability::GetInstance().ReachabilityChanged.Remove(
            this, &ValidatedTime::OnReachabilityChanged);
}

void ValidatedTime::OnReachabilityChanged(bool isReachable) {
    if (isReachable) Refresh();
}

void ValidatedTime::OnAppPaused(bool isPaused) {
    if (!isPaused) Refresh();
}

void ValidatedTime::OnFrame() {
    int interval = _configuration->RefreshInterval;
    if (interval > 0) {
        // With an interval of 300, 650 seconds of running give 2, and the drift grows by 300
        // whenever this number changes. As _lastInterval starts at -1, the first frame counts too,
        // so short runs also add to the drift.
        int current = static_cast<int>(Engine::Time::UnscaledNow()) / interval;
        if (current == _lastInterval) return;
        _lastInterval = current;
        SaveDrift(LoadDrift() + seconds(interval));
    }
    // Looked at once per interval, or in each frame when the interval is 0; no drift is added in
    // that case.
    if (!IsTrusted()) Refresh();
}

void ValidatedTime::Refresh() {
    // Once an answer has been accepted, the device's calendar no longer touches the reference in
    // this run.
    if (!_hasReceivedServerResponse) SetUtcTime(Clock::UtcNow());
    if (VexlyInternetReachability::GetInstance().IsInternetReachable())
        _ntpClient.RequestInternetTime(AttemptTimeout);
}

void ValidatedTime::OnInternetTimeReceived(Instant time) {
    Debugging::Devevid::LogFormat("ValidatedTime", "NTP Time Received: {0}",
                                  {Clock::Format(time, DateFormat)});
    // An answer that isn't later than the saved one changes nothing, so accepted answers only move
    // the saved server time forward.
    if (time <= LoadServerTime()) return;
    // Has to be asked before the reference and the saved values change, or there would be nothing
    // to compare with below.
    bool wasTrusted = IsTrusted();
    _hasReceivedServerResponse = true;
    SaveDrift(seconds(0));
    SaveText(SaveManagerKeys::UtcServerTime, Clock::Format(time, DateFormat));
    // Comes before the check below, which measures the distance from GetUtcTime and would
    // otherwise still use the old reference.
    SetUtcTime(time);
    // Passes the new values on, as those just saved can't be read back before the next frames.
    bool isTrusted = IsClientTimeTrusted(time, seconds(0));
    if (isTrusted != wasTrusted) TrustChanged(isTrusted);
}

ValidatedTime::Instant ValidatedTime::GetUtcTime() {
    // Without an instance the device's time is given, though IsTrusted then says no.
    if (IsInstanceNull()) return Clock::UtcNow();
    const ValidatedTime& clock = GetInstance();
    std::chrono::duration<double> elapsed(Clock::Uptime() - clock._referenceTimestamp);
    return clock._referenceTime + std::chrono::round<Instant::duration>(elapsed);
}

void ValidatedTime::SetUtcTime(Instant time) {
    _referenceTime = time;
    _referenceTimestamp = Clock::Uptime();
}

bool ValidatedTime::IsTrusted() {
    return !IsInstanceNull() && GetInstance().IsClientTimeTrusted(LoadServerTime(), LoadDrift());
}

bool ValidatedTime::IsClientTimeTrusted(Instant serverTime, seconds drift) const {
    seconds margin = _configuration->GetErrorMargin();
    // With a margin of 6 hours, or 21600 seconds, and steps of 300, a drift of 21300 still passes
    // and 21600 doesn't. The distance between the clocks may equal the margin.
    return std::chrono::abs(GetUtcTime() - serverTime) <= margin && drift < margin;
}

std::string ValidatedTime::ToString() const {
    return Engine::Format(
        R"(IsTrusted="{0}", LocalTime="{1}", UtcTime="{2}")",
        {IsTrusted(), Clock::Format(GetLocalTime(), DateFormat), Clock::Format(GetUtcTime(), DateFormat)});
}

}  // namespace Vexly::Ntp
