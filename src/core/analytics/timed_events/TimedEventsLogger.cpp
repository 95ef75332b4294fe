/*
 * Appends a reported timer as one CSV line to a file in the data folder: date, time of day, name,
 * seconds, id and parameters.
 */
#include "core/analytics/timed_events/TimedEventsLogger.h"

#include "engine/base/Clock.h"
#include "engine/culture/Format.h"
#include "engine/device/Application.h"

namespace Vexly::Analytics::TimedEvents {

Engine::Path TimedEventsLogger::GetLogFilePath() const {
    return Engine::Application::DataFolder / _fileName;
}

void TimedEventsLogger::LogEvent(const TelemetryTimer& timer) {
    if (!IsEnabled) return;
    // The moment brings its own quotes and fills two columns, which is why {0} stands unquoted
    // below.
    std::string moment = Engine::Clock::Format(Engine::Clock::LocalNow(), R"("%Y/%m/%d","%I:%M:%S")");
    Engine::Files::AppendLine(
        GetLogFilePath(),
        Engine::Format(R"({0},"{1}","{2}","{3}","{4}")", {moment, timer.EventName, timer.AccumulatedTime,
                                                          timer.EventId, timer.GetParametersString()}));
}

}  // namespace Vexly::Analytics::TimedEvents
