#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace Engine {

enum class LogSeverity { Message, Warning, Error, Exception };

/// The one log of the program. Any thread may write to it.
namespace Log {

void Message(std::string_view text);
void Warning(std::string_view text);
void Error(std::string_view text);
/// An error that ended a call: `where` says whose.
void Exception(std::string_view where, const std::exception& error);
void Write(LogSeverity severity, std::string_view text);

using Sink = std::function<void(LogSeverity, const std::string& text)>;

/// Receives every line, on the thread that wrote it, until it is destroyed.
class Subscription {
public:
    explicit Subscription(Sink sink);
    ~Subscription();
    Subscription(const Subscription&) = delete;
    Subscription& operator=(const Subscription&) = delete;

private:
    friend void Write(LogSeverity, std::string_view);
    Sink _sink;
};

}  // namespace Log

}  // namespace Engine
