/*
 * Prints each line with a prefix for its severity and passes it on to the living subscriptions.
 * All the entry points end in Write, which holds one lock throughout, so every sink sees the lines
 * in the same order.
 */
#include "engine/base/Log.h"

#include <algorithm>
#include <cstdio>
#include <exception>
#include <mutex>
#include <vector>

namespace Engine::Log {

namespace {

// Recursive, because a sink may log in its turn.
std::recursive_mutex& Mutex() {
    // Created on first use, so that globals in other files can log while they are being
    // constructed.
    static std::recursive_mutex mutex;
    return mutex;
}

std::vector<Subscription*>& Subscriptions() {
    static std::vector<Subscription*> subscriptions;
    return subscriptions;
}

// Indexed by LogSeverity, so the order has to match that enumeration.
constexpr const char* Prefixes[] = {"", "Warning: ", "Error: ", "Exception: "};

}  // namespace

void Message(std::string_view text) {
    Write(LogSeverity::Message, text);
}
void Warning(std::string_view text) {
    Write(LogSeverity::Warning, text);
}
void Error(std::string_view text) {
    Write(LogSeverity::Error, text);
}

void Exception(std::string_view where, const std::exception& error) {
    Write(LogSeverity::Exception, std::string(where) + ": " + error.what());
}

void Write(LogSeverity severity, std::string_view text) {
    std::string line(text);
    std::lock_guard lock(Mutex());
    std::fprintf(severity == LogSeverity::Message ? stdout : stderr, "%s%s\n",
                 Prefixes[static_cast<int>(severity)], line.c_str());
    // A log in a file is up to date, in order, and whole after a crash.
    std::fflush(stdout);
    // A copy, because a sink may add a Subscription, which could move the list during the loop.
    // The new one receives from the next line on.
    auto receivers = Subscriptions();
    for (Subscription* receiver : receivers) receiver->_sink(severity, line);
}

Subscription::Subscription(Sink sink) : _sink(std::move(sink)) {
    std::lock_guard lock(Mutex());
    Subscriptions().push_back(this);
}

Subscription::~Subscription() {
    // Waits for a write on another thread to end, so the sink is not destroyed while it runs
    // there.
    std::lock_guard lock(Mutex());
    std::erase(Subscriptions(), this);
}

}  // namespace Engine::Log
