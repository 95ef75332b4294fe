/*
 * Keeps alerts in a queue whose front is the one shown. Show adds at the back, and Press or
 * Dismiss removes, which brings up the next.
 */
#include "engine/device/Alerts.h"

#include <algorithm>
#include <deque>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

namespace Engine::Alerts {

namespace {

std::deque<Alert> Waiting;

}  // namespace

int Show(Alert alert) {
    static int lastId = 0;
    Log::Message("Alert: " + alert.Title + ": " + alert.Message);
    // Something has to close it.
    if (alert.Buttons.empty()) alert.Buttons = {"OK"};
    alert.Id = ++lastId;
    Waiting.push_back(std::move(alert));
    return lastId;
}

void Dismiss(int id) {
    std::erase_if(Waiting, [=](const Alert& alert) { return alert.Id == id; });
}

const Alert* GetShown() {
    // The pointer holds only until the next Press or Dismiss.
    return Waiting.empty() ? nullptr : &Waiting.front();
}

void Press(const std::string& button) {
    if (Waiting.empty()) throw ArgumentError("No alert is shown that has a button \"" + button + "\"");
    const auto& buttons = Waiting.front().Buttons;
    auto place = std::ranges::find(buttons, button);
    if (place == buttons.end()) throw ArgumentError("The alert has no button \"" + button + "\"");
    // The place is worked out before the move empties the alert. The alert leaves the queue before
    // its answer runs, so the answer may itself show or press another.
    auto index = static_cast<int>(place - buttons.begin());
    Alert answered = std::move(Waiting.front());
    Waiting.pop_front();
    answered.Answer(index);
}

}  // namespace Engine::Alerts
