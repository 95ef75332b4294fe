#pragma once

#include <string>

#include "core/analytics/timed_events/TelemetryTimer.h"
#include "engine/base/Ref.h"
#include "engine/files/Files.h"

namespace Vexly::Analytics::TimedEvents {

/// Writes each event that it is given as a line of a table, among the game's files.
class TimedEventsLogger : public Engine::Tracked {
public:
    explicit TimedEventsLogger(const std::string& fileName)
        : _fileName(Engine::Path(Engine::Files::ToName(fileName)).replace_extension(".csv")) {}

    bool IsEnabled = true;

    Engine::Path GetLogFilePath() const;
    void LogEvent(const TelemetryTimer& timer);
    void DeleteLogFile() { Engine::Files::Delete(GetLogFilePath()); }

private:
    Engine::Path _fileName;
};

}  // namespace Vexly::Analytics::TimedEvents
