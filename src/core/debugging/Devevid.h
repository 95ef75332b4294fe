#pragma once

#include <exception>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Log.h"
#include "engine/base/Value.h"

namespace Vexly::Debugging {

class ILogger {
public:
    virtual ~ILogger() = default;
    virtual void Log(std::string_view tag, std::string_view message) = 0;
};

/// The log that everything above the engine writes to. The tags say who speaks, usually the name of the
/// class:
///     Devevid::LogWarningFormat("CloudSaving", "No table for {0}", {key});
class Devevid {
public:
    using Parameters = std::initializer_list<Engine::Value>;
    static constexpr std::string_view DefaultTag = "DEFAULT";

    static void Log(std::string_view message) { Log(DefaultTag, message); }
    static void Log(std::string_view tags, std::string_view message) {
        Write(Engine::LogSeverity::Message, tags, message);
    }
    static void LogFormat(std::string_view tags, std::string_view format, Parameters parameters) {
        Log(tags, Formatted(format, parameters));
    }

    static void LogWarning(std::string_view message) { LogWarning(DefaultTag, message); }
    static void LogWarning(std::string_view tags, std::string_view message) {
        Write(Engine::LogSeverity::Warning, tags, message);
    }
    static void LogWarningFormat(std::string_view tags, std::string_view format, Parameters parameters) {
        LogWarning(tags, Formatted(format, parameters));
    }

    static void LogError(std::string_view message) { LogError(DefaultTag, message); }
    static void LogError(std::string_view tags, std::string_view message) {
        Write(Engine::LogSeverity::Error, tags, message);
    }
    static void LogErrorFormat(std::string_view tags, std::string_view format, Parameters parameters) {
        LogError(tags, Formatted(format, parameters));
    }

    static void LogException(std::string_view message) { LogException(DefaultTag, message); }
    static void LogException(std::string_view tags, std::string_view message) {
        Write(Engine::LogSeverity::Exception, tags, message);
    }
    static void LogExceptionFormat(std::string_view tags, std::string_view format, Parameters parameters) {
        LogException(tags, Formatted(format, parameters));
    }
    static void LogException(const std::exception& error) { LogException(DefaultTag, error.what()); }
    static void LogException(std::string_view tags, const std::exception& error) {
        LogException(tags, error.what());
    }

    // For whoever passes on what happened elsewhere, and knows the calls that led to it.

    static void Log(std::string_view tags, std::string_view message, const std::string& stackTrace,
                    Engine::LogSeverity severity);
    static void LogException(std::string_view tags, std::string_view message, const std::string& stackTrace) {
        Log(tags, message, stackTrace, Engine::LogSeverity::Exception);
    }
    static void LogException(std::string_view tags, const std::exception& error,
                             const std::string& stackTrace) {
        LogException(tags, error.what(), stackTrace);
    }

    /// Each hears every entry once, after the engine's log and on the thread that logged: tags, message,
    /// stack trace.
    class Sinks : Engine::Event<const std::vector<std::string>&, const std::string&, const std::string&> {
        friend Devevid;

    public:
        using Event::AddOnce;
        using Event::Remove;
    };
    static inline Sinks DevevidLogger;

    /// The calls that led here, a line each, the latest first.
    static std::string GetStackTrace();

    /// Speaks to the platform's own log alone, if there is one.
    static void LogNative(std::string_view tags, std::string_view message);
    static void SetNativeLogger(std::shared_ptr<ILogger> logger) { s_nativeLogger = std::move(logger); }
    static const std::shared_ptr<ILogger>& GetNativeLogger() { return s_nativeLogger; }

    /// Tags stand apart by blanks, commas and semicolons.
    static std::vector<std::string> Deserialize(std::string_view tags);
    /// Every tag with a comma behind it.
    static std::string Serialize(const std::vector<std::string>& tags);
    static bool Contains(const std::vector<std::string>& tags, const std::vector<std::string>& within);

private:
    static std::string Formatted(std::string_view format, Parameters parameters);
    static void Write(Engine::LogSeverity severity, std::string_view tags, std::string_view message);

    static inline std::shared_ptr<ILogger> s_nativeLogger;
};

}  // namespace Vexly::Debugging
