#include "core/debugging/Devevid.h"

#include <execinfo.h>

#include <algorithm>
#include <array>
#include <cstdlib>

#include "engine/culture/Format.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Debugging {

namespace {

std::string StackTrace() {
    std::array<void*, 64> calls;
    int count = backtrace(calls.data(), static_cast<int>(calls.size()));
    std::unique_ptr<char*, decltype(&std::free)> names(backtrace_symbols(calls.data(), count), &std::free);
    std::string trace;
    for (int i = 0; names && i < count; ++i) trace.append(names.get()[i]).append("\n");
    return trace;
}

}  // namespace

std::string Devevid::Formatted(std::string_view format, Parameters parameters) {
    return Engine::Format(format, parameters);
}

void Devevid::Write(Engine::LogSeverity severity, std::string_view tags, std::string_view message) {
    Log(tags, message, DevevidLogger ? StackTrace() : std::string(), severity);
}

void Devevid::Log(std::string_view tags, std::string_view message, const std::string& stackTrace,
                  Engine::LogSeverity severity) {
    Engine::Log::Write(severity, message);
    if (DevevidLogger) DevevidLogger(Deserialize(tags), std::string(message), stackTrace);
}

void Devevid::LogNative(std::string_view tags, std::string_view message) {
    if (s_nativeLogger) s_nativeLogger->Log(tags, message);
}

std::vector<std::string> Devevid::Deserialize(std::string_view tags) {
    std::vector<std::string> list;
    while (!tags.empty()) {
        std::size_t end = std::min(tags.find_first_of(" ,;"), tags.size());
        if (auto tag = Engine::Unicode::Trim(tags.substr(0, end)); !tag.empty()) list.emplace_back(tag);
        tags.remove_prefix(std::min(end + 1, tags.size()));
    }
    return list;
}

std::string Devevid::Serialize(const std::vector<std::string>& tags) {
    std::string text;
    for (const std::string& tag : tags) {
        if (auto trimmed = Engine::Unicode::Trim(tag); !trimmed.empty()) text.append(trimmed).append(",");
    }
    return text;
}

bool Devevid::Contains(const std::vector<std::string>& tags, const std::vector<std::string>& within) {
    return std::ranges::find_first_of(tags, within) != tags.end();
}

}  // namespace Vexly::Debugging
